import type { Locator, Page } from 'playwright-core';

/** The court screen of a running game. */
export class TrackingPage {
  readonly shareLink: Locator;
  readonly clock: Locator;

  constructor(private readonly page: Page) {
    this.shareLink = page.locator('app-sharelink-popover');
    this.clock = page.locator('app-score-board .time .digits');
  }

  async closeShareLink(): Promise<void> {
    await this.shareLink.getByRole('button', { name: 'Close' }).click();
    await this.shareLink.waitFor({ state: 'detached' });
  }

  /** Home and visitor, without their benches. */
  async playersOnCourt(): Promise<number[]> {
    const courts = await this.page.locator('app-field-player').all();
    return Promise.all(courts.map((court) => court.locator(':scope > .players button').count()));
  }
}

import type { Locator, Page } from 'playwright-core';
import { GameStatsView } from './game-stats-view';

/** A running game that somebody follows, by its share link or among the past games. */
export class FollowedGamePage extends GameStatsView {
  readonly refreshNow: Locator;
  readonly autoRefresh: Locator;
  readonly interval: Locator;

  constructor(page: Page) {
    super(page);
    this.refreshNow = page.getByRole('button', { name: 'Refresh now' });
    this.autoRefresh = page.getByRole('switch', { name: 'Auto refresh' });
    this.interval = page.locator('app-refresh-bar ng-select');
  }

  async chooseInterval(seconds: number): Promise<void> {
    await this.interval.click();
    await this.interval.getByRole('option', { name: `${seconds} sec.` }).click();
  }
}

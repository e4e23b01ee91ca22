import type { Page } from 'playwright-core';

export class SideMenu {
  constructor(private readonly page: Page) {}

  /** All that it offers for the selected team account, also what stands in closed groups. */
  entries(): Promise<string[]> {
    return this.page.locator('app-side-menu .pages .text').allTextContents();
  }

  /** Where an entry leads to. */
  target(entry: string): Promise<string | null> {
    return this.page.locator('app-side-menu a', { hasText: entry }).getAttribute('href');
  }

  async choose(group: string, entry: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Open menu' }).click();
    const menu = this.page.locator('app-side-menu.is-expanded nav');
    // Its rows move while it grows: a tap would begin on one and end on another.
    await menu.evaluate(async (nav) => void (await Promise.allSettled(nav.getAnimations().map((it) => it.finished))));
    const closedGroup = this.page.locator('app-side-menu details:not([open]) > summary', { hasText: group });
    if (await closedGroup.count()) await closedGroup.click();
    await this.page.getByRole('link', { name: entry }).click();
  }

  async signOut(): Promise<void> {
    await this.page.getByRole('button', { name: 'LogOut' }).click();
  }
}

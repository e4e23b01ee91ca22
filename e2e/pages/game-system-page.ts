/*
 * Drives the screen that lists a team account's categories and actions and adds to them. Both ways
 * of adding open a popup and hand the name to confirmName, which returns after its last click
 * without waiting for the popup to close or a list to grow.
 */
import type { Locator, Page } from 'playwright-core';

/** The tactical actions of a team account. */
export class GameSystemPage {
  readonly categories: Locator;
  readonly actions: Locator;
  readonly flag: Locator;
  private readonly popup: Locator;

  constructor(private readonly page: Page) {
    // Both lists sit in the same kind of element, so the text inside tells them apart; hasText
    // matches substrings and ignores case.
    this.categories = page.locator('app-stacked-page', { hasText: 'Categories' }).locator('li');
    this.actions = page.locator('app-stacked-page', { hasText: 'Actions' }).locator('li');
    this.flag = page.getByRole('checkbox', { name: 'Enable game system?' });
    this.popup = page.locator('ion-popover');
  }

  /** The first category of a team account that has none. */
  async createOwn(category: string): Promise<void> {
    const card = this.page.locator('.card', { hasText: 'Create Custom Game System' });
    await card.getByRole('button', { name: 'Create' }).click();
    await this.confirmName(category);
  }

  async addAction(name: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Add action' }).click();
    await this.confirmName(name);
  }

  /** Answers the popup that is open. */
  async confirmName(name: string): Promise<void> {
    await this.popup.getByRole('textbox').fill(name);
    await this.popup.getByRole('button', { name: 'Confirm' }).click();
  }
}

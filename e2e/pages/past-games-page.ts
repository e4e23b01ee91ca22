/*
 * Finds games by team or day, manages their folders and picks options for a single game. The
 * locators are resolved anew at each use, so folders and games follow the page as the filters
 * change. Renaming and deleting act on the folder that is open, so openFolder comes first;
 * creating and renaming both end in nameFolder.
 */
import type { Locator, Page } from 'playwright-core';

/** The games of a season and their folders. */
export class PastGamesPage {
  readonly folders: Locator;
  readonly games: Locator;

  constructor(private readonly page: Page) {
    // Told apart by position alone: the first card holds the folders, the second the games.
    const cards = page.locator('app-search-games app-stacked-page');
    this.folders = cards.first().locator('li');
    this.games = cards.nth(1).locator('li');
  }

  game(teams: string): Locator {
    return this.games.filter({ hasText: teams });
  }

  async openFolder(name: string): Promise<void> {
    await this.folders.getByText(name, { exact: true }).click();
  }

  async chooseTeam(name: string): Promise<void> {
    await this.page.getByRole('combobox', { name: 'Select Team' }).fill(name);
    await this.page.getByRole('option', { name, exact: true }).click();
  }

  async clearTeam(): Promise<void> {
    await this.page.locator('app-search-games .ng-clear-wrapper').click();
  }

  async chooseToday(): Promise<void> {
    await this.page.getByRole('button', { name: 'SELECT DATE' }).click();
    await this.page.locator('[aria-current=date]').click();
    await this.page.getByRole('button', { name: 'Confirm' }).click();
  }

  async clearDay(): Promise<void> {
    // Found by a name made of digits in the form year-month-day, so a day must be chosen first;
    // without one, the click waits until it times out.
    await this.page.getByRole('button', { name: /^\d{4}-\d\d-\d\d$/ }).click();
    await this.page.locator('ion-popover').getByRole('button', { name: 'Clear' }).click();
  }

  async createFolder(name: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Create', exact: true }).click();
    await this.page.getByText('Create Folder').click();
    await this.nameFolder(name);
  }

  /** Of the open one. */
  async renameFolder(name: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Edit Folder' }).click();
    await this.nameFolder(name);
  }

  async deleteFolder(): Promise<void> {
    await this.page.getByRole('button', { name: 'Delete Folder' }).click();
    await this.page.getByRole('button', { name: 'Confirm' }).click();
  }

  /** One after the other, from the three dots on. */
  async choose(game: Locator, ...options: string[]): Promise<void> {
    await game.getByRole('button', { name: 'Options' }).click();
    const menu = this.page.locator('app-game-options-popover');
    // The clicks stay within one menu, so several options lead down through its levels. The last
    // one has to close the menu, or the wait after the loop times out.
    for (const option of options) await menu.getByRole('button', { name: option, exact: true }).click();
    await menu.waitFor({ state: 'detached' });
  }

  async openMatchReport(game: Locator): Promise<void> {
    await game.getByRole('button', { name: 'Match Report' }).click();
  }

  private async nameFolder(name: string): Promise<void> {
    await this.page.getByLabel('Type the new folder name').fill(name);
    await this.page.getByRole('button', { name: 'Confirm' }).click();
    // A caller can use the name in openFolder right away, as the list already has it.
    await this.folders.getByText(name, { exact: true }).waitFor();
  }
}

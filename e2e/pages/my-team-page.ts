import type { Locator, Page } from 'playwright-core';

interface Player {
  firstName: string;
  email: string;
  position: string;
}

/** The library of a team account: its players, folders and who may open what. */
export class MyTeamPage {
  /** The rows of the table's page. */
  readonly players: Locator;
  readonly pager: Locator;
  /** The folders that the chosen player may open. */
  readonly sharedFolders: Locator;

  constructor(private readonly page: Page) {
    this.players = page.locator('app-players-table tbody tr');
    this.pager = page.locator('app-players-table nav');
    this.sharedFolders = page.locator('app-shared app-folder-tree .pick');
  }

  async press(button: string): Promise<void> {
    await this.page.getByRole('button', { name: button, exact: true }).click();
  }

  async openTab(name: string): Promise<void> {
    await this.page.getByRole('tab', { name }).click();
  }

  async addPlayer({ firstName, email, position }: Player): Promise<void> {
    await this.press('Add New Player');
    const form = this.page.locator('app-add-player-modal');
    await form.getByLabel('Email').fill(email);
    await form.getByLabel('First Name').fill(firstName);
    await form.getByLabel('Last Name').fill('Roca');
    await form.locator('ng-select').click();
    await this.page.getByRole('option', { name: position }).click();
    await this.press('Confirm');
    await form.waitFor({ state: 'detached' });
  }

  /** What the pencil, the lock or the bin asks is confirmed. */
  async choose(player: string, action: string): Promise<void> {
    await this.players.filter({ hasText: player }).getByRole('button', { name: action }).click();
    await this.press('Confirm');
  }

  /** The dialog that opens by itself then lets one player in. */
  async addFolder(name: string, player: string): Promise<void> {
    await this.press('Add new Folder');
    await this.page.getByLabel('Folder Name').fill(name);
    await this.press('Confirm');
    const access = this.page.locator('app-manage-folder-access-modal');
    await access.locator('ng-select').click();
    await this.page.getByRole('option', { name: player }).click();
    await access.getByText(`${player} - ${name}`).waitFor();
    await access.getByRole('button', { name: 'Close' }).click();
  }

  async chooseSharedPlayer(name: string): Promise<void> {
    await this.page.locator('app-shared li', { hasText: name }).click();
  }

  async removeAccess(folder: string): Promise<void> {
    await this.page.locator('app-shared .row', { hasText: folder }).getByRole('button', { name: 'Options' }).click();
    await this.press('Remove Access');
    await this.press('Confirm');
  }
}

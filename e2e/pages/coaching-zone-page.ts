/*
 * Operates the teams and their players for the tests: opening a team, creating, editing and
 * transferring members, and importing a CSV file. The constructor only describes where things are,
 * so the object can be built before any dialog is open. Selections in the dialogs go through
 * choose. Some methods wait until their dialog has closed and others return right after the last
 * click, which leaves the waiting to the caller.
 */
import type { Locator, Page } from 'playwright-core';

interface Member {
  /**
   * Left out for coaching staff; createMember takes its path through the dialog from this.
   */
  number?: number;
  name: string;
  position: string;
  status: string;
}

/** The teams, the players of the open one, and the dialogs that change them. */
export class CoachingZonePage {
  readonly teams: Locator;
  readonly players: Locator;
  readonly counters: Locator;
  readonly teamForm: Locator;
  readonly importMessages: Locator;

  private readonly memberForm: Locator;

  constructor(private readonly page: Page) {
    // Teams and players are told apart by the order of the cards alone: teams in the first,
    // players in the second.
    const cards = page.locator('app-team-select app-stacked-page');
    this.teams = cards.first().locator('li');
    this.players = cards.nth(1).locator('li');
    this.counters = page.locator('app-team-select app-team-counters');
    this.teamForm = page.locator('app-team-detail-form');
    this.importMessages = page.locator('app-message-popover-popover li');
    this.memberForm = page.locator('app-create-player-popup');
  }

  async openTeam(name: string): Promise<void> {
    await this.teams.filter({ hasText: name }).click();
  }

  /** Each row in one line. */
  async playerTexts(): Promise<string[]> {
    // Turns line breaks and runs of spaces into single spaces, so "7\n  Ana" can be compared as "7
    // Ana".
    return (await this.players.allInnerTexts()).map((text) => text.replace(/\s+/g, ' '));
  }

  /**
   * Looks for the field inside the given form but for the option in the whole page, as an open
   * list need not be drawn inside its form. The exact name keeps an option from being mistaken for
   * a longer one.
   */
  async choose(form: Locator, field: string, option: string): Promise<void> {
    const combobox = this.page.getByRole('combobox', { name: field });
    await form.locator('ng-select').filter({ has: combobox }).click();
    await this.page.getByRole('option', { name: option, exact: true }).click();
  }

  /** From the first question on; `button` is the one that saves. */
  async createMember(member: Member, button: string): Promise<void> {
    await this.memberForm.getByRole('button', { name: 'Create New Player' }).click();
    // Compared with undefined, so number 0 still counts as a player's and is typed in.
    if (member.number === undefined) await this.memberForm.getByRole('button', { name: 'Coaching staff' }).click();
    else await this.memberForm.getByLabel('Number').fill(String(member.number));
    await this.memberForm.getByLabel('Full Name').fill(member.name);
    // The same value answers differently named fields: Type for staff, Position for players.
    await this.choose(this.memberForm, member.number === undefined ? 'Type' : 'Position', member.position);
    await this.choose(this.memberForm, 'Status', member.status);
    // Doesn't wait for the dialog to close, so the caller has to look for whatever follows from
    // the button it named.
    await this.memberForm.getByRole('button', { name: button, exact: true }).click();
  }

  async renamePlayer(player: string, name: string): Promise<void> {
    // Clicks the name and not the middle of the row, which has buttons of its own, such as the one
    // for a transfer. The text has to fit one row, or the click is refused.
    await this.players.filter({ hasText: player }).getByText(player).click();
    await this.memberForm.getByLabel('Full Name').fill(name);
    await this.memberForm.getByRole('button', { name: 'Save' }).click();
    // Waiting here keeps the next step from meeting the old dialog.
    await this.memberForm.waitFor({ state: 'detached' });
  }

  async changeStatus(player: string, status: string): Promise<void> {
    await this.players.filter({ hasText: player }).getByText(player).click();
    // Shares the saving with tests that have already opened the dialog in another way.
    await this.saveStatus(status);
  }

  /** In the dialog of a player that is open already. */
  async saveStatus(status: string): Promise<void> {
    await this.choose(this.memberForm, 'Status', status);
    await this.memberForm.getByRole('button', { name: 'Save' }).click();
    await this.memberForm.waitFor({ state: 'detached' });
  }

  async transfer(player: string, team: string): Promise<void> {
    await this.players.filter({ hasText: player }).getByRole('button', { name: 'Transfer player' }).click();
    const question = this.page.locator('app-team-select-popup');
    await this.choose(question, 'Select Team', team);
    await question.getByRole('button', { name: 'Confirm' }).click();
  }

  /**
   * Takes a path, or a file made up in memory, which spares a test a fixture on disk.
   */
  async importFile(file: string | { name: string; mimeType: string; buffer: Buffer }): Promise<void> {
    await this.page.getByLabel('Upload CSV').last().setInputFiles(file);
  }

  async closeImport(): Promise<void> {
    await this.page.getByRole('dialog', { name: 'CSV Import' }).getByRole('button', { name: 'Close' }).click();
    // Resolves when no message is left, so the messages of one import can't be read as those of
    // the next.
    await this.importMessages.first().waitFor({ state: 'detached' });
  }
}

/*
 * Drives the game form: its teams, type, trackers and day, and the two buttons that submit it.
 * `mend` and `finishMending` work inside a popover that has to be open already, and `problems`
 * reads the list in it. Locators are resolved at each use, so this object can be made before the
 * popover exists.
 */
import { DateTime } from 'luxon';
import type { Locator, Page } from 'playwright-core';
import { pickInNextMonth } from './calendar';
import { CoachingZonePage } from './coaching-zone-page';

/** The form for a new game, started at once or scheduled, and the dialog that mends a team on the spot. */
export class StartGamePage {
  readonly problems: Locator;
  private readonly mending: Locator;

  constructor(private readonly page: Page) {
    this.mending = page.locator('app-start-game-edit-team-popover');
    this.problems = this.mending.locator('.problems li');
  }

  async chooseTeams(home: string, visitor: string): Promise<void> {
    for (const [field, team] of [
      ['Select home team', home],
      ['Select visitor team', visitor],
    ]) {
      await this.page.getByRole('combobox', { name: field }).fill(team);
      // Without `exact`, "Monte Olivo" would match "Monte Olivo Juniors" as well.
      await this.page.getByRole('option', { name: team, exact: true }).click();
    }
  }

  async chooseType(type: string): Promise<void> {
    await this.page.getByText(`${type}: `).click();
  }

  /** An impatient coach taps twice. */
  async start(): Promise<void> {
    await this.page.getByRole('button', { name: 'Start Game' }).dblclick();
  }

  async schedule(): Promise<void> {
    await this.page.getByRole('button', { name: 'Schedule Game' }).dblclick();
  }

  async mend(player: string, status: string): Promise<void> {
    const row = this.mending.locator('li', { hasText: player });
    await row.getByRole('button', { name: 'Edit Player' }).click();
    await new CoachingZonePage(this.page).saveStatus(status);
    await row.getByText(status).waitFor(); // as the back end has it now
    // The loading overlay would otherwise still be in the way of the next tap.
    await this.page.locator('ion-loading').waitFor({ state: 'detached' });
  }

  async finishMending(): Promise<void> {
    await this.mending.getByRole('button', { name: 'DONE' }).click();
    await this.mending.waitFor({ state: 'detached' });
  }

  async chooseAllTrackers(): Promise<void> {
    await this.page.getByRole('button', { name: 'Select Trackers' }).click();
    await this.page.getByRole('button', { name: 'Select all' }).click();
    await this.page.getByRole('button', { name: 'OK' }).click();
  }

  /** A day of the next month, at the present time. */
  async chooseDay(day: number): Promise<void> {
    await this.page.getByRole('button', { name: 'SELECT DATE' }).click();
    // `plus` clamps to the month's end, so 31 January becomes the last of February before the day
    // is set. The day itself must exist in that month: 31 in a month of thirty days runs over into
    // the one after.
    await pickInNextMonth(this.page, DateTime.now().plus({ months: 1 }).set({ day }));
  }
}

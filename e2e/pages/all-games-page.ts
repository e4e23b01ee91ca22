import { DateTime } from 'luxon';
import type { Locator, Page } from 'playwright-core';
import { pickInNextMonth } from './calendar';

/** The super-admin's tabs with games: all of them above, those of a chosen team account below. */
export class AllGamesPage {
  readonly games: Locator;
  readonly teamAccountGames: Locator;

  constructor(private readonly page: Page) {
    const tables = page.locator('app-admin-game-table');
    this.games = tables.first().locator('tbody tr');
    this.teamAccountGames = tables.nth(1).locator('tbody tr');
  }

  async chooseTeamAccount(name: string): Promise<void> {
    await this.page.getByRole('combobox', { name: 'Select an Account Equipo*' }).fill(name);
    await this.page.getByRole('option', { name, exact: true }).click();
  }

  async chooseToday(field: string): Promise<void> {
    await this.page.getByRole('button', { name: field }).click();
    await this.page.locator('[aria-current=date]').click();
    await this.page.getByRole('button', { name: 'Confirm' }).click();
    await this.page.locator('ion-popover').waitFor({ state: 'detached' });
  }

  /** The 15th of the next month. */
  async chooseNextMonth(field: string): Promise<void> {
    await this.page.getByRole('button', { name: field }).click();
    await pickInNextMonth(this.page, DateTime.now().plus({ months: 1 }).set({ day: 15 }));
  }

  /** To the 15th of the month after the game's, which it returns. */
  async changeDate(game: Locator): Promise<DateTime> {
    const [date] = (await game.innerText()).match(/\d{4}-\d\d-\d\d/)!;
    const changed = DateTime.fromISO(date).plus({ months: 1 }).set({ day: 15 });
    await game.getByRole('button', { name: 'Edit Date' }).click();
    await pickInNextMonth(this.page, changed);
    return changed;
  }
}

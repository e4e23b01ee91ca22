import { DateTime } from 'luxon';
import type { Locator, Page } from 'playwright-core';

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
    await this.confirmDate();
  }

  /** The 15th of the next month. */
  async chooseNextMonth(field: string): Promise<void> {
    await this.page.getByRole('button', { name: field }).click();
    await this.pickNextMonth();
  }

  /** To the 15th of the month after the game's, which it returns. */
  async changeDate(game: Locator): Promise<DateTime> {
    const [date] = (await game.innerText()).match(/\d{4}-\d\d-\d\d/)!;
    await game.getByRole('button', { name: 'Edit Date' }).click();
    await this.pickNextMonth();
    return DateTime.fromISO(date).plus({ months: 1 }).set({ day: 15 });
  }

  private async pickNextMonth(): Promise<void> {
    await this.page.getByRole('button', { name: 'Next month' }).click();
    await this.page.locator('.days button:not(.neighbour)').nth(14).click();
    await this.confirmDate();
  }

  private async confirmDate(): Promise<void> {
    await this.page.getByRole('button', { name: 'Confirm' }).click();
    await this.page.locator('ion-popover').waitFor({ state: 'detached' });
  }
}

import type { Locator, Page } from 'playwright-core';

/** The tables of tactical actions in the statistics of a game, the home team's first. */
export class GameSystemStatsView {
  /** Of the tab that is open. */
  readonly tables: Locator;
  readonly switches: Locator;
  private readonly view: Locator;

  constructor(page: Page) {
    this.view = page.locator('app-game-system-stats-container');
    this.tables = this.view.getByRole('table');
    this.switches = this.view.getByRole('switch', { name: 'Show all columns' });
  }

  async open(tab: 'TEAM' | 'INDIVIDUAL'): Promise<void> {
    await this.view.getByRole('tab', { name: tab }).click();
    await this.view.getByRole('tab', { name: tab, selected: true }).waitFor();
  }

  /** Category and number of plays in each row of a table. */
  async plays(table: number): Promise<[category: string, times: number][]> {
    const texts = await this.tables
      .nth(table)
      .locator('tr:has(td)')
      .evaluateAll((rows) =>
        rows.map((row) => [...row.querySelectorAll('td')].map((cell) => cell.textContent!.trim())),
      );
    return texts.map(([action, times]) => [action.split(' - ')[0], Number(times)]);
  }

  /** How many columns the tables show. */
  async widths(): Promise<number[]> {
    const tables = await this.tables.all();
    return Promise.all(tables.map((table) => table.getByRole('columnheader').count()));
  }
}

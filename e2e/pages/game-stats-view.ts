import type { Locator, Page } from 'playwright-core';

/** What there is to see on each tab of the advanced statistics, in their order. */
const CONTENTS = [
  'app-overview-stats td',
  'app-team-stats td',
  'app-timeline-stats canvas',
  'app-shots-stats svg.goal',
  'app-individual-stats ng-select',
  'app-game-system-stats-container td',
  'app-historic-play-by-play td',
];

/** The statistics of a game, on whichever page they are shown. */
export class GameStatsView {
  /** Of the advanced statistics. */
  readonly tabs: Locator;
  /** On the open tab. */
  readonly tables: Locator;
  readonly allColumns: Locator;
  readonly downloadPlayerScore: Locator;
  private readonly player: Locator;

  constructor(private readonly page: Page) {
    this.tabs = page.locator('app-advanced-stats > app-custom-tabs > .strip').getByRole('tab');
    this.tables = page.locator('app-advanced-stats').getByRole('table');
    this.allColumns = page.getByRole('switch', { name: 'Show all columns' });
    this.downloadPlayerScore = page.getByRole('button', { name: 'Download Player Score' });
    this.player = page.locator('app-individual-stats ng-select');
  }

  /** One tab after the other, from the outside to the inside. */
  async open(...names: string[]): Promise<void> {
    for (const name of names) await this.page.getByRole('tab', { name, exact: true }).first().click();
  }

  /** Waits for what the tab at this place shows. */
  async openFilled(index: number): Promise<void> {
    await this.tabs.nth(index).click();
    await this.page.locator(CONTENTS[index]).first().waitFor();
  }

  /** Both teams' parts of a row in the quick statistics: "1 / 2" for one goal in two attacks. */
  async quickFigures(name: string): Promise<string[]> {
    const row = this.page.locator('app-quick-stats tr').filter({ has: this.page.getByText(name, { exact: true }) });
    return row.locator('td span').allInnerTexts();
  }

  /** A table of the open tab, cell by cell. */
  async rows(table: number): Promise<string[][]> {
    const rows = await this.tables.nth(table).locator('tr:has(td)').all();
    return Promise.all(rows.map((row) => row.locator('td').allInnerTexts()));
  }

  async choosePlayer(name: string): Promise<void> {
    await this.player.click();
    await this.page.getByRole('option', { name }).click();
  }

  /** Of the chosen player: in the table, in the picture of the goal, and in the list of events. */
  async playerGoals(): Promise<number[]> {
    const view = this.page.locator('app-individual-stats');
    const total = view.locator('tr', { hasText: 'Total' }).locator('td').nth(1);
    const picture = await view.locator('svg.goal .goals').allTextContents();
    return [
      Number(await total.innerText()),
      picture.reduce((sum, goals) => sum + Number(goals), 0),
      await view.locator('app-stats-table').last().locator('tbody tr', { hasText: 'Goal' }).count(),
    ];
  }
}

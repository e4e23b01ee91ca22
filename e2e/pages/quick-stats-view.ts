import type { Locator, Page } from 'playwright-core';

/** The quick statistics of a game: both teams, or one team's players. */
export class QuickStatsView {
  /** Two for each team that is shown. */
  readonly doughnuts: Locator;
  private readonly overview: Locator;
  private readonly players: Locator;

  constructor(page: Page) {
    this.overview = page.locator('app-quick-stats');
    this.doughnuts = this.overview.getByRole('img', { name: 'GOALS' });
    this.players = page.locator('app-quick-stats-team');
  }

  /** What table, doughnuts and pictures tell, one text for each team that is shown. */
  async teams(): Promise<string[]> {
    const figures = await this.overview.locator('tr', { hasText: 'Shooting EFF %' }).locator('td').allInnerTexts();
    const doughnuts = await this.doughnuts.evaluateAll((all) => all.map(({ ariaLabel }) => ariaLabel));
    const pictures = await this.overview.locator('.pictures svg').allTextContents();
    return figures.map((figure, team) =>
      [figure, doughnuts.slice(2 * team, 2 * team + 2), pictures.slice(2 * team, 2 * team + 2)].join('; '),
    );
  }

  async choose(team: string): Promise<void> {
    await this.overview.getByRole('button', { name: team }).click();
  }

  /** The names of the icons that a player has in a part of the game. */
  async events(player: string, part: string): Promise<string[]> {
    const table = this.players.getByRole('table').first();
    const parts = await table.getByRole('columnheader').allInnerTexts();
    const cells = table.getByRole('row', { name: player }).getByRole('cell');
    const icons = await cells.nth(parts.indexOf(part)).getByRole('img').all();
    return Promise.all(icons.map(async (icon) => (await icon.getAttribute('alt'))!));
  }

  /** The last number that a team has under "GOAL BY GOAL". */
  async lastGoal(team: string): Promise<number> {
    const numbers = await this.players.locator('.goals tr', { hasText: team }).locator('.is-goal').allInnerTexts();
    return Number(numbers.at(-1));
  }
}

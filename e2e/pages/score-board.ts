import type { Locator, Page } from 'playwright-core';

/** At the top of every page of the running game. The page that was opened last counts. */
export class ScoreBoard {
  private readonly board: Locator;

  constructor(page: Page) {
    this.board = page.locator('app-score-board').last();
  }

  /** "1:0" */
  async score(): Promise<string> {
    return (await this.board.locator('.score .digits').innerText()).replace(/\s/g, '');
  }

  async open(page: 'Stats' | 'Game'): Promise<void> {
    await this.board.getByRole('button', { name: page, exact: true }).click();
  }
}

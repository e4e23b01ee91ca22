/*
 * Finds a listed game by the text of its row and confirms both questions that follow.
 */
import type { Locator, Page } from 'playwright-core';

export class TrackGamesPage {
  readonly games: Locator;

  constructor(private readonly page: Page) {
    this.games = page.locator('app-track-game-table tbody tr');
  }

  /** Through both questions of the referee check. */
  async track(game: string): Promise<void> {
    await this.games.filter({ hasText: game }).getByRole('button', { name: 'Track Game' }).click();
    const check = this.page.locator('app-teams-confirm');
    await check.getByRole('button', { name: 'Yes' }).click();
    // Both buttons are called "Yes", so without this wait the second tap could hit the first
    // question again.
    await check.getByText('Do you want to start the game now?').waitFor();
    await check.getByRole('button', { name: 'Yes' }).click();
  }
}

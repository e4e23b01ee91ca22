/*
 * While a game is running, its coach moves between the court, the statistics and the list of
 * events. Each test starts a game of its own, closes the share link and scores one goal, which the
 * other views must then show. All moves stay within the loaded app, because the running game lives
 * there.
 */
import { expect } from 'vitest';
import { GameStatsView } from './pages/game-stats-view';
import { ScoreBoard } from './pages/score-board';
import { test } from './velmora';

test('a coach looks at the figures of the running game and goes back to the same courts', async ({ user }) => {
  // The clock is replaced before the app loads, so that fastForward can later drive the timers
  // that the app sets.
  await user.page.clock.install();
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  const courts = () => Promise.all([game.home, game.visitor].map(({ field }) => field.allInnerTexts()));
  const before = await courts();
  const board = new ScoreBoard(user.page);
  const stats = new GameStatsView(user.page);

  await game.scoreGoal(game.home.player('Irene'));
  await board.open('Stats');
  // Right after the goal the score already says 1:0 while the efficiency still stands at 0 / 0.
  // Once the page's clock has moved on by 15,000 ms, the home team has 1 / 1 and the visitor is
  // unchanged.
  await expect.poll(() => stats.quickFigures('EFF %')).toEqual(['0 / 0', '0 / 0']);
  await expect.poll(() => board.score()).toBe('1:0');
  await user.page.clock.fastForward(15_000);
  await expect.poll(() => stats.quickFigures('EFF %')).toEqual(['1 / 1', '0 / 0']);

  await board.open('Game');
  await user.isAt('/account/1/game/manage/arena');
  await expect.poll(courts).toEqual(before);
  await stats.downloadPlayerScore.waitFor({ state: 'detached' }); // a hidden page would slow the taps down
});

test('a coach reads the events of the running game', async ({ user }) => {
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));
  await game.home.player('Lucía').click();
  // No button leads there, and a reload would end the game.
  await user.page.evaluate(() => {
    history.pushState(null, '', '/account/1/game/manage/play-by-play');
    // pushState changes the address without telling anybody; the event makes the router read it.
    dispatchEvent(new PopStateEvent('popstate'));
  });
  const events = user.page.locator('app-play-by-play tbody tr');
  // While the table is empty, at(-1) gives undefined, and the poll tries again.
  await expect.poll(async () => (await events.allInnerTexts()).at(-1)).toContain('GOAL');

  const board = new ScoreBoard(user.page);
  await board.open('Stats');
  await user.isAt('/account/1/game/manage/advanced-stats');
  await board.open('Game');
  await user.isAt('/account/1/game/manage/arena');
});

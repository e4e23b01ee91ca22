/*
 * Journeys that correct events of a game tracked from its video: during tracking, after the game
 * was left and reopened, and after the final whistle. A correction has to reach the event list,
 * the score and the stored game, without disturbing the times around it. Views of the page are
 * compared first, and the back end is read once saving is over.
 */
import { expect } from 'vitest';
import { GameStatsView } from './pages/game-stats-view';
import { PlayByPlayView } from './pages/play-by-play-view';
import { playingTimesOf, resultOf } from './stored-game';
import { test } from './velmora';

test('events of a video game are corrected while it is tracked and after a break', async ({ user, backEnd }) => {
  const { page } = user;
  await page.clock.install();
  const game = await user.startsVideoGame();
  await game.startGame('Alba Nord');
  for (const [index, player] of ['Irene', 'Lucía'].entries()) {
    // Puts the two goals at different moments, at seconds 10 and 20, so that their order in the
    // lists is certain.
    await game.watchUntil(10 * (index + 1));
    await game.scoreGoal(game.home.player(player));
  }
  await game.press(' ');

  // The same view, bound to the enlarged table, so that its rows are not mixed up with those of
  // the small list beside it.
  const allEvents = new PlayByPlayView(page, 'app-play-by-play-maximized-table');
  await game.event('Irene').getByRole('button', { name: 'Edit' }).click();
  await allEvents.choose('Phase', 'FAST BREAK');
  await allEvents.close('Save');
  await game.event('Irene').filter({ hasText: 'FAST BREAK' }).waitFor();

  await page.getByRole('button', { name: 'Show all events' }).click();
  // The newest event comes first here. The first row is therefore Lucía's goal, and deleting it
  // leaves Irene's corrected one and a score of 1:0.
  await expect.poll(() => allEvents.column('Event')).toEqual(['GOAL', 'GOAL', 'FIRST HALF START']);
  await expect
    .poll(() => allEvents.column('Phase'))
    .toEqual(['OFFENSE_POSITIONAL', 'FAST_BREAK', 'OFFENSE_POSITIONAL']);
  await allEvents.rows.first().getByRole('button', { name: 'Delete' }).click();
  await expect.poll(() => allEvents.column('Event')).toEqual(['GOAL', 'FIRST HALF START']);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => game.score()).toBe('1:0');
  await game.waitForSave();

  // Kept before leaving, because the getter goes by the latest answer that names a game, and the
  // pages opened next bring new answers.
  const { gameId } = user;
  page.on('dialog', (dialog) => dialog.accept()); // whether to leave the running game
  await user.reloads();
  await user.opens(`/account/1/game/${gameId}/stats`);
  await new GameStatsView(page).open('ADVANCED STATS', 'Play By Play');
  const stored = new PlayByPlayView(page);
  // The stored list runs the other way, oldest first and counted from 0, so row 1 is the goal.
  await expect.poll(() => stored.column('Phase')).toEqual(['OFFENSE_POSITIONAL', 'FAST_BREAK']);
  await stored.edit(1);
  await stored.choose('Phase', 'COUNTER GOAL');
  await stored.close('Save');
  await expect.poll(() => stored.column('Phase')).toEqual(['OFFENSE_POSITIONAL', 'COUNTER_GOAL']);
  // The table may show the new phase before it is stored, so the back end is read after the
  // loading overlay has gone.
  await page.locator('ion-loading').waitFor({ state: 'detached' });
  const saved = await backEnd.readGame(gameId);
  expect([resultOf(saved), saved.playByPlayDto.at(-1)!.phase]).toEqual(['saved 1:0', 'COUNTER_GOAL']);
});

test('a goal corrected after the final whistle takes nothing off the second half', async ({ user, backEnd }) => {
  const { page } = user;
  const game = await user.startsVideoGame();
  await game.startGame('Alba Nord');
  await game.watchUntil(10);
  await page.getByRole('button', { name: 'End 1st Half' }).click();
  await game.waitForPause();
  await game.startBoth();
  await game.watchUntil(20);
  await game.scoreGoal(game.home.player('Irene'));
  await game.watchUntil(60);
  // Two clicks make one change: Ana leaves the court and Elena takes her place.
  await game.home.player('Ana').click();
  await game.home.player('Elena').click(); // from the bench
  await game.watchUntil(80);
  await game.press(' ');
  await game.waitForPause();
  // The length of the second half as it stands at the whistle, the measure for everything after
  // the correction.
  const length = await game.gameSecond();

  await game.event('Irene').getByRole('button', { name: 'Edit' }).click();
  const form = new PlayByPlayView(page);
  await form.choose('Phase', 'FAST BREAK');
  await form.close('Save');
  // Correcting the goal takes the clock back to an earlier moment. Ending the game from there must
  // not make that moment the end of the half.
  await expect.poll(() => game.gameSecond()).toBeLessThan(length);
  await game.endGame();
  await user.isAt('/account/1/game/search');

  const saved = await backEnd.readGame(user.gameId);
  const { minutesSinceHalftime, secondsSinceHalftime } = saved.playByPlayDto.at(-1)!;
  // Minutes and seconds are stored apart, so 1 and 5 stand for 65. The last event has to carry the
  // full length from before the correction.
  expect(60 * minutesSinceHalftime + secondsSinceHalftime).toBe(length);
  // The times are sorted, so the two players of the change come first and the third value belongs
  // to somebody who played throughout.
  const [cameOn, wentOff, whole] = playingTimesOf(saved);
  expect(cameOn).toBeGreaterThan(0);
  // One replaced the other, so their times add up to the whole game: with a change at 60 of 80
  // seconds, 20 + 60 = 80. Time lost or counted twice would break the sum.
  expect(cameOn + wentOff).toBe(whole);
});

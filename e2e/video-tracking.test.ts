/*
 * Checks that the video, the game clock and the recorded events keep to the right times when a
 * user pauses, jumps, stops the clock or deletes an event. The journeys read the video second and
 * the game second while the video is paused, and work out from them what the page or the back end
 * must show later. Those that look at stored games wait for a save first, since changes reach the
 * back end with it.
 */
import { expect } from 'vitest';
import { formatMinutesSeconds } from '../src/app/stats-library/time-text';
import { eventsOf, resultOf } from './stored-game';
import { test } from './velmora';

test('a goal is recorded where the video was paused, and the video runs on', async ({ user }) => {
  const game = await user.startsVideoGame();
  await game.chooseFile();
  await user.page.locator('ion-progress-bar.ion-color-success').waitFor();
  await game.press('ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowLeft');
  // Second 13 is where the game will start, so from here on the game time is the video time less
  // 13.
  await expect.poll(() => game.videoSecond()).toBe(13);
  await game.startBoth();
  await game.answer('Alba Nord');

  await game.watchUntil(30);
  // The player is chosen while the video still runs, but the time expected below is that of the
  // pause.
  await game.home.player('Irene').click();
  await game.press(' ');
  await game.waitForPause();
  const second = await game.videoSecond();
  // On a phone too the event buttons take the place of the video.
  await user.page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(async () => (await user.page.locator('.events').boundingBox())!.height).toBeGreaterThan(400);
  await game.press(' '); // nobody would see the video play
  await game.waitForPause();
  await game.tell('Goal');
  await game.answer('Save');
  await expect.poll(() => game.score()).toBe('1:0');
  // A pause at video second 31 must give a goal at game second 18.
  const [gameTime, videoTime] = [second - 13, second].map(formatMinutesSeconds);
  // The goal is event 2, after the start of the half. The `s` flag lets the dots match the line
  // breaks between the parts of the row.
  const row = new RegExp(`^2\\s.*GOAL.*Irene.*${gameTime}\\s+Vid: ${videoTime}`, 's');
  await expect.poll(() => game.events.first().innerText()).toMatch(row);
  // Nobody presses play after saving, so this ends only if the video went on by itself.
  await game.watchUntil(second + 10);
});

test('the game clock stands while the video runs on, and both go back together', async ({ user }) => {
  const game = await user.startsVideoGame();
  await game.startGame('Costa Verde');
  await game.watchUntil(10);
  await game.press(' ');
  await game.waitForPause();
  await user.page.getByRole('button', { name: 'Stop the clock' }).click();
  const stopped = await game.gameSecond();
  const stop = await game.videoSecond();
  await game.press(' ');
  await user.sees('The video is running but the game time is not, you can start game time at top bar play button.');
  await game.watchUntil(stop + 10);
  expect(await game.gameSecond()).toBe(stopped);

  await user.page.getByRole('button', { name: 'Start the clock' }).click();
  // Twelve seconds with the clock running are more than the ten gone back below. With fewer, the
  // jump would reach into the stop, and the game time would fall by less than ten.
  await game.watchUntil((await game.videoSecond()) + 12);
  await game.press(' ');
  await game.waitForPause();
  const [furthest, time] = [await game.videoSecond(), await game.gameSecond()];
  await user.page.getByRole('button', { name: '<< 10s' }).click();
  await expect.poll(() => game.gameSecond()).toBe(time - 10);
  await user.page.getByRole('button', { name: '30s >>' }).click();
  // Going forward ends at the furthest second watched: from 40 back to 30, then 30 forward gives
  // 40 again and not 60.
  await expect.poll(() => game.videoSecond()).toBe(furthest);
});

test('a deleted goal is gone for good, and only that one', async ({ user, backEnd }) => {
  await user.page.clock.install();
  const game = await user.startsVideoGame();
  await game.startGame('Alba Nord');
  // The goals fall at about seconds 10, 20 and 30, so the deleted one lies between two that must
  // stay.
  for (const [index, player] of ['Irene', 'Lucía', 'Ana'].entries()) {
    await game.watchUntil(10 * (index + 1));
    await game.scoreGoal(game.home.player(player));
  }
  await game.waitForSave();
  expect(resultOf(await backEnd.readGame(user.gameId))).toBe('saved 3:0');

  await game.event('Lucía').getByRole('button', { name: 'Delete' }).click();
  await game.event('Lucía').waitFor({ state: 'detached' });
  const second = await game.videoSecond();
  await game.press(' ');
  // Playing on for a while and saving again gives the deleted goal a chance to return, on the page
  // or at the back end.
  await game.watchUntil(second + 5);
  await expect.poll(() => game.score()).toBe('2:0');
  // The newest event comes first, and the start of the half is last.
  expect(await game.events.allInnerTexts()).toEqual(['Ana', 'Irene', 'FIRST'].map((it) => expect.stringContaining(it)));
  await game.waitForSave();
  const saved = await backEnd.readGame(user.gameId);
  expect([resultOf(saved), eventsOf(saved)]).toEqual(['saved 2:0', ['FIRST_HALF_START', 'GOAL', 'GOAL']]);
});

test('without the suspension that stopped the clock, what followed is later', async ({ user, backEnd }) => {
  await user.page.clock.install();
  const game = await user.startsVideoGame();
  await game.startGame('Alba Nord');
  await game.watchUntil(10);
  await game.record(game.home.player('Berta'), '2MIN');
  const start = user.page.getByRole('button', { name: 'Start the clock' });
  await start.waitFor();
  await expect.poll(() => game.playersOnCourt()).toEqual([6, 7]);
  const stopped = await game.gameSecond();
  await game.watchUntil(30);
  await game.press(' ');
  await game.waitForPause();
  // How long the clock has stood by now: with the clock stopped at 12 and the video at 31, it is
  // 19 seconds. Both stand still here, so the difference is exact.
  const stop = (await game.videoSecond()) - stopped;
  await start.click();
  await game.press(' ');
  await game.watchUntil(50);
  await game.scoreGoal(game.home.player('Irene'));
  await game.waitForSave();
  const timeOfGoal = async () => (await backEnd.readGame(user.gameId)).playByPlayDto.at(-1)!.secondsSinceStartOfGame;
  const before = await timeOfGoal();

  await game.event('2 MIN').getByRole('button', { name: 'Delete' }).click();
  // Deleting the suspension asks for a player, and only with the answer is the home team back to
  // seven.
  await game.answer('Carla');
  await expect.poll(() => game.playersOnCourt()).toEqual([7, 7]);
  await game.waitForSave();
  // Without the suspension the clock never stopped, so a goal at game second 33 moves to 52 when
  // the stop lasted 19.
  expect(await timeOfGoal()).toBe(before + stop);
});

/*
 * Plays a game to 1:1 with a second window and a reload in between. The second window must offer
 * no sync while the game runs; after the reload, syncing delivers the game as ended.
 */
import { expect } from 'vitest';
import { resultOf } from './stored-game';
import { User } from './user';
import { test } from './velmora';

test('a game cut off by a reload reaches the back end with its last goal, and no other window ends it before', async ({
  user,
  backEnd,
}) => {
  const { page } = user;
  const game = await user.startsGame('Simple');
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));

  // Listening starts before the window opens, or its event could be missed.
  const opened = page.waitForEvent('popup');
  await page.evaluate('void open("/")');
  const window = new User(await opened);
  await window.isAt('/account/1/team/select');
  await window.sees('Monte Olivo');
  expect(await window.page.getByRole('button', { name: 'Sync Data' }).count()).toBe(0);
  await window.page.close();

  await game.scoreGoal(game.visitor.player('Dana'));
  await user.reloads();
  await user.header.syncData();
  await expect.poll(async () => resultOf(await backEnd.followGame(shareLink))).toBe('ended 1:1');
});

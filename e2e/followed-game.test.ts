/*
 * Two journeys of a guest who reads a running game through its share link while the user records
 * it. The user's taps go to the back end, and the guest's page gets them by a manual or a timed
 * refresh. Both tests therefore wait until the back end holds an event before they let the guest
 * refresh; otherwise a refresh could read the older state and nothing would call for another.
 */
import { expect } from 'vitest';
import { FollowedGamePage } from './pages/followed-game-page';
import { resultOf } from './stored-game';
import { test } from './velmora';

test('a guest follows a running game to its end', async ({ user, guest, backEnd }) => {
  const game = await user.startsGame();
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  const goals = async () => (await backEnd.followGame(shareLink)).playByPlayDto.filter(({ event }) => event === 'GOAL');

  // Installed before the page opens, so that the refresh timer runs on a clock the test can move.
  await guest.page.clock.install();
  await guest.opens(shareLink);
  const stats = new FollowedGamePage(guest.page);
  await expect.poll(() => stats.quickFigures('EFF %')).toEqual(['0 / 0', '0 / 0']);
  await expect.poll(() => stats.autoRefresh.isChecked()).toBe(true);
  await expect.poll(() => stats.interval.innerText()).toBe('60 sec.');

  await game.scoreGoal(game.home.player('Irene'));
  // The goal is complete only with this next tap; until then the back end need not have it.
  await game.home.player('Lucía').click();
  await expect.poll(goals).toHaveLength(1);
  await stats.refreshNow.click();
  await expect.poll(() => stats.quickFigures('EFF %')).toEqual(['1 / 1', '0 / 0']);

  await stats.chooseInterval(10);
  await game.home.player('Lucía').click();
  await game.scoreGoal(game.visitor.player('Dana'));
  await game.home.player('Lucía').click();
  await expect.poll(goals).toHaveLength(2);
  // One step of the chosen interval: 10 seconds are 10,000 ms. Both goals are stored by now, so a
  // single timed read has to bring 1 / 1 for each team.
  await guest.page.clock.fastForward(10_000);
  await expect.poll(() => stats.quickFigures('EFF %')).toEqual(['1 / 1', '1 / 1']);

  await game.endFirstHalf();
  await game.startClock();
  await game.endGame();
  await game.answer('No');
  await user.isAt('/account/1/game/search');
  await expect.poll(async () => resultOf(await backEnd.followGame(shareLink))).toBe('ended 1:1');
  // This tick lets the page learn that the game has ended, whereupon its refresh button goes away.
  await guest.page.clock.fastForward(10_000);
  await stats.refreshNow.waitFor({ state: 'detached' });
  const reads = () => guest.answers.filter((answer) => answer.includes('/token/'));
  const before = reads();
  // Unlike fastForward, which fires a due timer at most once, runFor fires each one on the way.
  // Five minutes hold 30 intervals of 10 seconds, so a timer left running would add to the reads.
  await guest.page.clock.runFor(300_000);
  expect(reads()).toEqual(before);
  expect(await stats.quickFigures('EFF %')).toEqual(['1 / 1', '1 / 1']);
});

test('a guest keeps his eye on one player', async ({ user, guest, backEnd }) => {
  const game = await user.startsGame();
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  const scoreOneMore = async (goals: number) => {
    await game.scoreGoal(game.home.player('Irene'), { cell: '5', position: 'Left 9M', assist: 'Lucía' });
    await game.visitor.player('Dana').click();
    // The list also holds the start of the half, so one goal makes two entries and two goals make
    // three.
    await expect.poll(async () => (await backEnd.followGame(shareLink)).playByPlayDto).toHaveLength(1 + goals);
    await game.visitor.player('Dana').click();
  };
  await scoreOneMore(1);

  await guest.opens(shareLink);
  const stats = new FollowedGamePage(guest.page);
  await stats.open('ADVANCED STATS');
  await expect.poll(() => stats.tabs.allInnerTexts()).toEqual(['SHOTS', 'INDIVIDUAL']);
  await guest.sees('Left 9M');
  await stats.open('INDIVIDUAL');
  await stats.choosePlayer('Alba Nord - 9: Irene');
  await expect.poll(() => stats.playerGoals()).toEqual([1, 1, 1]);

  // No player is chosen again after this: the refresh has to keep the choice and raise all three
  // figures from 1 to 2.
  await scoreOneMore(2);
  await stats.refreshNow.click();
  await expect.poll(() => stats.playerGoals()).toEqual([2, 2, 2]);
});

/*
 * Plays whole games without a video, from the start to the result at the back end: one with a step
 * back in the browser, one without a network, and one without benches. The page objects tap
 * through the game, and `readResult` then looks it up by its share link, as a follower would. The
 * link is therefore taken before the game starts. The results are polled, because they may arrive
 * after the page has moved on.
 */
import { expect } from 'vitest';
import type { BackEnd } from './back-end';
import { test } from './velmora';

/** How the game stands at the back end. */
async function readResult(backEnd: BackEnd, shareLink: string): Promise<string> {
  // Gives the mode, status and score in one text, such as "COMPLETE_MODE ended 2:1", so that one
  // poll waits for all of them together.
  const { gameStatus, gameType, goalsHome, goalsVisitor } = await backEnd.followGame(shareLink);
  return `${gameType} ${gameStatus} ${goalsHome}:${goalsVisitor}`;
}

test('a coach tracks a game to its end, and "Back" does not take him away from it', async ({ user, backEnd }) => {
  const results: { gameStatus?: string; lineupStatsDto?: object[] }[] = [];
  // Listens from before the game starts, so that no result sent during it is missed.
  user.page.on('request', (request) => {
    if (request.url().endsWith('/result')) results.push(request.postDataJSON());
  });
  const game = await user.startsGame();
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));
  await user.page.goBack();
  await user.isAt('/account/1/game/manage/arena');
  await game.endFirstHalf();
  await user.sees('Successfully saved First Half Game Stats on server!');

  await game.startClock();
  await game.scoreGoal(game.visitor.player('Dana'));
  await game.scoreGoal(game.home.player('Lucía'));
  await game.endGame();
  await user.sees('Do you want to download the full PDF now?');
  await game.answer('No');
  await user.isAt('/account/1/game/search');
  await expect.poll(() => readResult(backEnd, shareLink)).toBe('COMPLETE_MODE ended 2:1');
  const { teamStatsDto, playerStatsDto } = await backEnd.followGame(shareLink);
  expect([teamStatsDto.length, playerStatsDto.length]).toEqual([2, 28]);
  // Two results are sent: one after the first half, still without a status, and one at the end.
  expect(results.map(({ gameStatus }) => gameStatus)).toEqual([undefined, 'ended']);
  expect(results.at(-1)!.lineupStatsDto).not.toHaveLength(0);
});

test('a game goes on without a network and reaches the back end afterwards', async ({ user, backEnd }) => {
  const game = await user.startsGame();
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  // Cut off only after the start, so the goal, the suspension and both ends exist on the device
  // alone until the sync.
  await user.page.context().setOffline(true);
  await game.scoreGoal(game.home.player('Irene'));
  await game.record(game.visitor.player('Dana'), '2MIN');
  await game.endFirstHalf();
  await game.startClock();
  await game.endGame();
  await user.sees('Network Issues');

  // The network has to be back before the login, and the login comes before the sync that uploads
  // the game.
  await user.page.context().setOffline(false);
  await game.answer('Login');
  await user.signInPage.signIn('coach@albanord.example');
  await user.header.syncData();
  await expect.poll(() => readResult(backEnd, shareLink)).toBe('COMPLETE_MODE ended 1:0');
});

test('a whole game without benches', async ({ user, backEnd }) => {
  const game = await user.startsGame('Simple');
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));

  // These two taps give the home team a seventh field player. The answer "Goalkeeper back" takes
  // that back before the goal is told.
  await game.home.player('Marta').click();
  await game.home.player('Lucía').click();
  await expect.poll(() => game.home.situation.innerText()).toBe('SUPERIORITY-7vs6');
  await game.visitor.player('Dana').click();
  await game.answer('Goalkeeper back');
  await expect.poll(() => game.home.situation.innerText()).toBe('EQUALITY');
  // Dana is still the chosen player after the question, so the goal needs no second tap.
  await game.tell('Goal');
  await game.answer('Save');

  await game.record(game.visitor.player('Dana'), '2MIN');
  await expect.poll(() => game.visitor.suspended.allInnerTexts()).toEqual([expect.stringContaining('Dana')]);
  // Six against five shows that the suspension counts for the opponent's situation too.
  await expect.poll(() => game.home.situation.innerText()).toBe('SUPERIORITY-6vs5');
  await game.visitor.suspended.click();
  await game.answer('Save');
  await game.visitor.suspended.waitFor({ state: 'detached' });

  await game.endFirstHalf();
  await game.startClock();
  await game.scoreGoal(game.visitor.player('Nora'));
  await expect.poll(() => game.score()).toBe('1:2');
  await game.endGame();
  await game.answer('No');
  // A game of type "Simple" is stored as LITE_MODE, while the journeys above, which name no type,
  // get COMPLETE_MODE.
  await expect.poll(() => readResult(backEnd, shareLink)).toBe('LITE_MODE ended 1:2');
});

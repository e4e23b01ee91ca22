/*
 * Takes up games from the list of past games, one saved halfway and one still running on another
 * device. The first test reloads in the middle of a video game, continues it and checks the stored
 * result and events. The second lets a signed-in colleague follow a game that the user records,
 * until its end stops the refreshing.
 */
import { expect } from 'vitest';
import { FollowedGamePage } from './pages/followed-game-page';
import { GameStatsView } from './pages/game-stats-view';
import { PastGamesPage } from './pages/past-games-page';
import { VideoTrackingPage } from './pages/video-tracking-page';
import { eventsOf, resultOf } from './stored-game';
import { test } from './velmora';

test('a saved video game is taken up again and brought to its end', async ({ user, backEnd }) => {
  const { page } = user;
  await page.clock.install();
  page.on('dialog', (dialog) => dialog.accept()); // whether to leave the running game
  const list = new PastGamesPage(page);
  const begun = await user.startsVideoGame();
  await begun.chooseFile();
  await begun.startBoth();
  await begun.answer('Alba Nord');
  await begun.watchUntil(10);
  await begun.scoreGoal(begun.home.player('Irene'));
  // The reload throws away what the page holds in memory, so the goal has to be saved before it.
  await begun.waitForSave();
  const { gameId } = user;
  await user.reloads();

  await user.opens('/account/1/game/search');
  await list.games.filter({ hasText: 'saved' }).getByText('Costa Verde').click();
  await expect.poll(() => new GameStatsView(page).quickFigures('EFF %')).toEqual(['1 / 1', '0 / 0']);
  await page.getByRole('button', { name: 'Continue tracking game' }).click();
  await user.isAt('/account/1/game/manage/arena/post-live-video');

  const game = new VideoTrackingPage(page);
  // The video is chosen anew after the reload, while goal, score and position come back with the
  // saved game.
  await game.chooseFile();
  await game.event('Irene').waitFor();
  await expect.poll(() => game.score()).toBe('1:0');
  await expect.poll(() => game.videoSecond()).toBeGreaterThan(0); // where it was left
  await game.press(' ');
  // Counts from the position the video was left at: from second 12 it watches until 22.
  await game.watchUntil((await game.videoSecond()) + 10);
  await game.scoreGoal(game.visitor.player('Dana'));
  await page.getByRole('button', { name: 'End 1st Half' }).click();
  await game.waitForPause();
  await game.startBoth();
  await user.sees('2nd half');
  await game.endGame();
  await list.games.filter({ hasText: '1 : 1' }).waitFor();
  const saved = await backEnd.readGame(gameId);
  // Two goals and four half marks prove that continuing neither lost the first goal nor started
  // the half a second time.
  expect([resultOf(saved), eventsOf(saved)]).toEqual([
    'ended 1:1',
    ['FIRST_HALF_START', 'GOAL', 'GOAL', 'FIRST_HALF_END', 'SECOND_HALF_START', 'SECOND_HALF_END'],
  ]);
});

test('a colleague follows a running game to its end', async ({ user, guest: colleague }) => {
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));

  await colleague.page.clock.install();
  await colleague.signsInAsCoach();
  await colleague.menu.choose('Scouting & Analysis', 'Past Games');
  const list = new PastGamesPage(colleague.page);
  await list.games.filter({ hasText: 'live' }).getByText('Costa Verde').click();
  const stats = new FollowedGamePage(colleague.page);
  await stats.refreshNow.waitFor();
  // For a colleague the automatic refresh starts switched off, unlike for a guest with a link;
  // choosing an interval switches it on.
  expect(await stats.autoRefresh.isChecked()).toBe(false);
  await stats.chooseInterval(10);
  await expect.poll(() => stats.autoRefresh.isChecked()).toBe(true);

  await game.endFirstHalf();
  await game.startClock();
  await game.endGame();
  await game.answer('No');
  await user.isAt('/account/1/game/search');
  await colleague.page.clock.fastForward(10_000);
  await stats.refreshNow.waitFor({ state: 'detached' });
  await expect.poll(() => stats.quickFigures('EFF %')).toEqual(['1 / 1', '0 / 0']);
  // Matches reads of the game itself, such as /game/7, but not longer addresses such as
  // /game/7/stats.
  const reads = () => colleague.answers.filter((answer) => /\/game\/\d+$/.test(answer));
  const before = reads();
  // A minute is six intervals. The reads are compared only after going back to the list, so
  // leaving the page must not cause one either.
  await colleague.page.clock.fastForward(60_000);
  // The exact name keeps out other buttons whose names merely contain the word.
  await colleague.page.getByRole('button', { name: 'Back', exact: true }).click();
  await list.games.filter({ hasText: '1 : 0' }).waitFor();
  expect(reads()).toEqual(before);
});

/*
 * Two browsers track the same video game: one is left open with an old version while the other
 * goes on and saves. The test follows the question that the old page then asks, and checks in the
 * back end whose version remains.
 */
import { expect } from 'vitest';
import { PastGamesPage } from './pages/past-games-page';
import { VideoTrackingPage } from './pages/video-tracking-page';
import { resultOf } from './stored-game';
import { test } from './velmora';

test('a page that was left open asks before it replaces what a colleague has tracked', async ({
  user,
  guest: colleague,
  backEnd,
}) => {
  // Installed before the first page opens, so that the timers of the app run on this clock and can
  // be moved forward below.
  await user.page.clock.install();
  const left = await user.startsVideoGame();
  await left.startGame('Alba Nord');
  await left.watchUntil(10);
  await left.scoreGoal(left.home.player('Irene'));
  await left.waitForSave();

  await colleague.page.clock.install();
  await colleague.signsInAsCoach();
  await colleague.opens('/account/1/game/search');
  await new PastGamesPage(colleague.page).games.filter({ hasText: 'saved' }).getByText('Costa Verde').click();
  await colleague.page.getByRole('button', { name: 'Continue tracking game' }).click();
  const game = new VideoTrackingPage(colleague.page);
  await game.chooseFile();
  await game.event('Irene').waitFor();
  // A position above zero shows that the video goes on from the tracked place. The next goal is
  // therefore set relative to it.
  await expect.poll(() => game.videoSecond()).toBeGreaterThan(0);
  await game.press(' ');
  await game.watchUntil((await game.videoSecond()) + 10);
  await game.scoreGoal(game.home.player('Irene'));
  await game.waitForSave();

  await left.scoreGoal(left.visitor.player('Dana'));
  // Lets a minute pass at once for the page's timers, so that its own attempt to save comes due
  // and meets the newer version.
  await user.page.clock.fastForward(60_000);
  await user.sees('This game has meanwhile been tracked elsewhere, too. Keep your version?');
  await left.answer('No');
  await user.isAt('/account/1/game/search');
  // The old page stood at 1:1 after Dana's goal, the colleague's at 2:0. The answer 'No' has to
  // leave the latter in place.
  expect(resultOf(await backEnd.readGame(colleague.gameId))).toBe('saved 2:0');
});

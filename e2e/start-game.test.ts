/*
 * Journeys from a line-up or a schedule to a running game. They start games from the form and from
 * the list of open games, and look at what happens when a start is refused, comes too late or
 * loses its page on the way. The fresh back end already holds one open game, Ría Alta, which the
 * counts below include.
 */
import { expect } from 'vitest';
import { CoachingZonePage } from './pages/coaching-zone-page';
import { StartGamePage } from './pages/start-game-page';
import { TrackGamesPage } from './pages/track-games-page';
import { TrackingPage } from './pages/tracking-page';
import { test } from './velmora';

test('a coach mends a line-up on the spot and starts the game', async ({ user }) => {
  await user.signsInAsCoach();
  const zone = new CoachingZonePage(user.page);
  await zone.openTeam('Alba Nord');
  await zone.changeStatus('Rocío', 'Out');
  // The new status is awaited before the page is left, so that the form opened next meets the
  // changed line-up.
  await zone.players.filter({ hasText: 'Rocío' }).getByText('out', { exact: true }).waitFor();

  await user.menu.choose('Create Game', 'New Game');
  const form = new StartGamePage(user.page);
  await form.chooseTeams('Alba Nord', 'Costa Verde');
  await form.start();
  // Rocío was the goalkeeper in question: with her out, the first start is refused and the form
  // offers to mend the line-up.
  await expect.poll(() => form.problems.allInnerTexts()).toEqual(['Alba Nord has no Goalkeeper on bench!']);
  await form.mend('Rocío', 'Bench');
  await form.finishMending();
  await form.start();

  const game = new TrackingPage(user.page);
  await game.closeShareLink();
  await user.isAt('/account/1/game/manage/arena');
  await expect.poll(() => game.clock.innerText()).toBe('00:00');
  await expect.poll(() => game.playersOnCourt()).toEqual([7, 7]);
  // Start was pressed twice, but the refused try must not have created a game, so just one answer
  // may come from an address ending in '/game'.
  expect(user.answers.filter((answer) => answer.endsWith('/game'))).toHaveLength(1);
});

test('a scheduled game is started once, by whoever comes first', async ({ user, guest: colleague }) => {
  await user.signsInAsCoach();
  await user.menu.choose('Create Game', 'Schedule Game');
  const form = new StartGamePage(user.page);
  await form.chooseTeams('Costa Verde', 'Alba Nord');
  await form.chooseAllTrackers();
  await user.sees('1 Trackers');
  await form.chooseDay(15);
  await form.schedule();
  await user.sees('Successfully scheduled Game!');

  await colleague.signsInAsCoach();
  // Both lists are filled before either coach starts the game. The second one therefore acts on a
  // list that has gone stale.
  const lists = [user, colleague].map(({ page }) => new TrackGamesPage(page));
  for (const [index, { menu }] of [user, colleague].entries()) {
    await menu.choose('Create Game', 'Track Games');
    await expect.poll(() => lists[index].games.count()).toBe(2);
  }
  // The month is left open, because the test picks a day and the month depends on when it runs.
  expect(await lists[0].games.filter({ hasText: 'Costa Verde' }).innerText()).toMatch(/ 15, 20/);

  await lists[0].track('Costa Verde');
  await new TrackingPage(user.page).closeShareLink();
  await user.isAt('/account/1/game/manage/arena');

  await lists[1].track('Costa Verde');
  await colleague.sees('This game can no longer be started: somebody else has started or ended it.');
  // The refused start also brings the list up to date: the game that was taken disappears and Ría
  // Alta remains.
  await expect.poll(() => lists[1].games.allInnerTexts()).toEqual([expect.stringContaining('Ría Alta')]);
  await colleague.isAt('/account/1/game/track');
});

test('a scheduled game can still be started when its page could not be loaded', async ({ user }) => {
  await user.signsInAsCoach();
  await user.menu.choose('Create Game', 'Schedule Game');
  const form = new StartGamePage(user.page);
  await form.chooseTeams('Costa Verde', 'Alba Nord');
  await form.chooseType('Pre/Post Game');
  await form.schedule();
  await user.sees('Successfully scheduled Game!');
  await user.menu.choose('Create Game', 'Track Games');
  const list = new TrackGamesPage(user.page);
  await expect.poll(() => list.games.count()).toBe(2);

  // Just one script request fails, so the page that loads itself anew can fetch everything on the
  // second try.
  await user.page.route('**/chunk-*.js', (route) => route.abort(), { times: 1 });
  // The wait begins before the click and is awaited after it, since a load event that came earlier
  // would be missed.
  const reloaded = user.page.waitForEvent('load');
  await list.track('Costa Verde');
  await reloaded;
  await list.track('Costa Verde');
  await user.isAt('/account/1/game/manage/arena/post-live-video');
});

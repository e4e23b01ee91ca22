/*
 * Journeys of a super-admin through the games of the whole installation: finding them, moving
 * their dates, scheduling them, naming their trackers and counting their statistics anew. Where a
 * change matters to others, it is checked a second time from outside, through a coach in the
 * guest's browser or by reading the back end. Counts and game numbers rest on the nine games that
 * a fresh back end holds.
 */
import { expect } from 'vitest';
import { AllGamesPage } from './pages/all-games-page';
import { PastGamesPage } from './pages/past-games-page';
import { StartGamePage } from './pages/start-game-page';
import { SuperAdminPage } from './pages/super-admin-page';
import { TrackGamesPage } from './pages/track-games-page';
import { TrackingPage } from './pages/tracking-page';
import type { User } from './user';
import { test } from './velmora';

const coach = 'coach@albanord.example';

/**
 * Hands back two views of the same page: `area` for the controls that the tabs share, such as
 * search and buttons, and `tab` for the list of games.
 */
async function opensTab(user: User, name: 'Games' | 'Trackers') {
  await user.opensSuperAdminArea();
  const area = new SuperAdminPage(user.page);
  await area.openTab(name);
  return { area, tab: new AllGamesPage(user.page) };
}

test('a super-admin finds a game and puts its date right', async ({ user, guest }) => {
  const { area, tab } = await opensTab(user, 'Games');
  await expect.poll(() => tab.games.count()).toBe(9);
  await area.search('OLIVO');
  // The teams are written 'Monte Olivo', so the search has to ignore case.
  await expect.poll(() => tab.games.count()).toBe(3);
  await area.search('alba');
  await tab.chooseToday('From Date');
  // A start date alone still leaves all nine games. Once both ends are set, the list shrinks to
  // the scheduled one.
  await expect.poll(() => tab.games.count()).toBe(9);
  await tab.chooseNextMonth('To Date');
  await expect.poll(() => tab.games.allInnerTexts()).toEqual([expect.stringContaining('scheduled')]);

  await area.press('Clear');
  // Clear has to drop the search text and both dates together, or the list would stay short.
  await expect.poll(() => tab.games.count()).toBe(9);
  await area.search('monte olivo');
  await expect.poll(() => tab.games.count()).toBe(3);
  const game = tab.games.filter({ hasText: 'COMPLETE_MODE' }).last();
  // The date that was set comes back, because the two lists write it differently: 2031-03-05 for
  // the super-admin, Mar 5, 2031 for the coach.
  const date = await tab.changeDate(game);
  await user.sees('Successfully date change to Game from server!');
  await expect.poll(() => game.innerText()).toContain(date.toISODate());

  await guest.signsInAsCoach();
  await guest.menu.choose('Scouting & Analysis', 'Past Games');
  const pastGames = new PastGamesPage(guest.page);
  const shown = pastGames.game('Monte Olivo').first();
  await expect.poll(() => shown.innerText()).toContain(date.toFormat('LLL d, yyyy'));
});

test('a super-admin reads the games of a team account that he does not belong to', async ({ user }) => {
  const { area, tab } = await opensTab(user, 'Games');
  // Set up before the choice that causes the request, since an answer arriving in between would be
  // missed.
  const accountsAreRead = user.page.waitForResponse(/\/accounts\/user\/1$/);
  await area.chooseUser(coach);
  await accountsAreRead;
  // The loading overlay lies above the page and would catch the next click.
  await user.page.locator('ion-loading').waitFor({ state: 'detached' });
  await tab.chooseTeamAccount('Juniors');
  const games = [expect.stringContaining('Monte Olivo Juniors'), expect.stringContaining('Costa Verde Juniors')];
  await expect.poll(() => tab.teamAccountGames.allInnerTexts()).toEqual(games);
});

test('a super-admin schedules a game and says who tracks it', async ({ user, backEnd }) => {
  const { area, tab } = await opensTab(user, 'Trackers');
  await expect.poll(() => tab.games.count()).toBe(1);
  await area.press('Schedule new Game');
  const form = new StartGamePage(user.page);
  await form.chooseTeams('Alba Nord', 'Costa Verde');
  await form.chooseDay(15);
  await form.schedule();
  await user.sees('Successfully scheduled Game!');
  // The new game is not in the open tab yet. Leaving the tab and coming back, as below, fetches
  // it.
  expect(await tab.games.count()).toBe(1);

  await area.openTab('Games');
  await area.openTab('Trackers');
  const game = tab.games.filter({ hasText: 'Costa Verde' });
  const option = user.page.getByRole('option', { name: coach });
  await game.getByRole('button', { name: 'Edit Trackers' }).click();
  // The option is read before it is clicked and again after the list was reopened, so the second
  // value comes from the update and not from a default.
  expect(await option.getAttribute('aria-selected')).toBe('false');
  await option.click();
  await area.press('OK');
  await user.sees('Successfully updated trackers of the Game!');
  await game.getByRole('button', { name: 'Edit Trackers' }).click();
  expect(await option.getAttribute('aria-selected')).toBe('true');
  // Nine games were there before, so the scheduled one has number 10. The tracker is stored by
  // user number, here 1 for the coach.
  expect((await backEnd.readGame(10)).trackers).toEqual([1]);
});

test('stored games are counted anew, and none is harmed', async ({ user, guest, backEnd }) => {
  const scoresOf = async (gameId: number) =>
    (await backEnd.readGame(gameId)).playerStatsDto.map(({ playerScore }) => playerScore);
  const scores = await scoresOf(1);
  // Two kinds of damage: zeroed player scores in game 1, which the run can restore, and five
  // surplus goals per team in game 2, which it has to report.
  await backEnd.changeStatistics(1, ({ playerStatsDto }) => playerStatsDto.forEach((it) => (it.playerScore = 0)));
  await backEnd.changeStatistics(2, ({ teamStatsDto }) => teamStatsDto.forEach((it) => (it.goals += 5)));
  // Read after the damage and before the run, because a game that ends up among the errors has to
  // be left exactly as it was.
  const [spoilt, scheduled] = [await backEnd.readGame(2), await backEnd.readGame(7)];

  await user.opensSuperAdminArea();
  // The blank before the 7 must not spoil the number: game 7 has to turn up among the errors
  // below.
  await user.opens('/super-admin/regenerate-stats?gids=1,2, 7');
  await user.page.getByRole('button', { name: 'start' }).click();
  await user.sees('Progress: 100%');
  await user.sees('Errors: 2');
  expect(await user.page.getByLabel('Errors').locator('p').allInnerTexts()).toEqual(['2', '7']);
  expect(await scoresOf(1)).toEqual(scores);
  expect([await backEnd.readGame(2), await backEnd.readGame(7)]).toEqual([spoilt, scheduled]);

  await guest.signsInAsCoach();
  await guest.menu.choose('Create Game', 'Track Games');
  // The scheduled game must still start after the run, which shows that the failed count left it
  // usable.
  await new TrackGamesPage(guest.page).track('Ría Alta');
  await new TrackingPage(guest.page).closeShareLink();
});

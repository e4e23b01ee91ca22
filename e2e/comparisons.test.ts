/*
 * Checks the dashboards that set teams and players side by side: the comparison of two teams, the
 * totals and the player scores. openTab goes straight to a tab by its address, so a test has to
 * sign in first. Tables are then read as lists of trimmed texts through textsOf and column, and
 * compared with the back end, with a saved file or with their own sorted copy. Figures arrive
 * after a choice, so a test polls for a sign of the new state before it reads anything once.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { DashboardsPage } from './pages/dashboards-page';
import { download } from './saved-file';
import type { User } from './user';
import { test } from './velmora';

/**
 * The tab becomes the end of the address, so it may bring a query along, as 'totals?lang=es' does.
 */
async function openTab(user: User, tab: string, accountEquipo = 1): Promise<DashboardsPage> {
  await user.opens(`/account/${accountEquipo}/my-dashboards/${tab}`);
  return new DashboardsPage(user.page);
}

/**
 * allInnerTexts doesn't wait and gives an empty list if nothing matches, so callers poll or wait
 * for a cell first.
 */
const textsOf = async (cells: Locator) => (await cells.allInnerTexts()).map((text) => text.trim());

/** The cells of a column, top down. */
const column = (table: Locator, index: number) => textsOf(table.locator(`tbody td:nth-child(${index})`));

test('a coach sets his team beside the next opponent', async ({ user, backEnd }) => {
  await user.signsInAsCoach();
  const dashboards = await openTab(user, 'compare_teams');
  const [first, second] = [dashboards.side('TEAM 1'), dashboards.side('TEAM 2')];
  await expect.poll(() => dashboards.chosen('TYPE')).toBe('Complete Mode');
  await first.choose('TEAM 1', 'Alba Nord');
  await expect.poll(() => first.chosen('GAMES')).toBe('6 games');
  // Index 0 is the newest game, which has the id 6 at the back end. Hence the total is compared
  // with goalsOfAlbaNord([6]) further down.
  await first.chooseGames(0);
  await expect.poll(() => first.chosen('GAMES')).toBe('1 games');
  await second.choose('TEAM 2', 'Costa Verde');
  await expect.poll(() => second.chosen('GAMES')).toMatch(/^\d games$/);
  await dashboards.expandAll();
  // The heads are repeated in the sections, so a set compares just the different names.
  const names = async () => new Set(await textsOf(user.page.locator('app-team-head')));
  await expect.poll(names).toEqual(new Set(['ALBA NORD', 'COSTA VERDE']));
  // The expected sum is fetched once, before polling starts; the page is then read until it
  // agrees.
  await expect.poll(async () => dashboards.total('Goals')).toBe(await backEnd.goalsOfAlbaNord([6]));
  await first.chooseAll('GAMES');
  await expect.poll(async () => dashboards.total('Goals')).toBe(await backEnd.goalsOfAlbaNord());
});

test('names head their own figures, also after a look at a game and at another tab', async ({ user }) => {
  await user.signsInAsCoach();
  const dashboards = await openTab(user, 'compare_teams');
  const [first, second] = [dashboards.side('TEAM 1'), dashboards.side('TEAM 2')];
  await first.choose('TEAM 1', 'Alba Nord');
  await second.choose('TEAM 2', 'Costa Verde');
  await dashboards.expandAll();
  // expandAll has opened this section, so the toggle closes it. The four that stay open are
  // counted after the return from the game.
  await dashboards.toggle('OVERVIEW');
  const players = dashboards.section('PLAYERS').locator('.row');
  await players.first().getByRole('cell').first().waitFor();
  const former = await column(players.first(), 1);
  await first.choose('TEAM 1', 'Monte Olivo');
  // Waits for the new head, then reads the names once. If the head changed before its figures, a
  // former player would still be found below it.
  await expect.poll(() => textsOf(players.first().locator('app-team-head'))).toEqual(['MONTE OLIVO']);
  expect((await column(players.first(), 1)).filter((name) => former.includes(name))).toEqual([]);

  await user.page.getByRole('link', { name: 'Go to game' }).first().click();
  await user.sees('QUICK STATS');
  await user.page.goBack();
  await user.isAt('/account/1/my-dashboards/compare_teams');
  const chosen = () => Promise.all([first.chosen('TEAM 1'), second.chosen('TEAM 2')]);
  await expect.poll(chosen).toEqual(['Monte Olivo', 'Costa Verde']);
  await expect.poll(() => dashboards.openSections.count()).toBe(4);

  await dashboards.openTab('TOTALS');
  await dashboards.openTab('COMPARE TWO TEAMS');
  await first.choose('TEAM 1', 'Alba Nord');
  // The change of tabs has dropped both teams and closed the sections. One toggle therefore opens
  // PLAYERS, and the side without a team shows its placeholder and no data.
  await dashboards.toggle('PLAYERS');
  await expect
    .poll(() => textsOf(players.last().locator('app-team-head, .empty')))
    .toEqual(['TEAM 2', 'No data to display']);
});

test('figures that come late open no comparison that nobody chose', async ({ user }) => {
  await user.signsInAsCoach();
  const dashboards = await openTab(user, 'compare_teams');
  await expect.poll(() => dashboards.chosen('TYPE')).toBe('Complete Mode');
  // The hold must be set before the team is chosen, or the answer could arrive before the type
  // changes.
  const release = await user.holds('**/team/games*');
  await dashboards.side('TEAM 1').choose('TEAM 1', 'Alba Nord');
  await dashboards.choose('TYPE', 'Basic Mode');
  // The answer for the complete games arrives when Basic Mode is already chosen. It must neither
  // bring the team back nor open a section.
  release();
  await dashboards.isLoaded();
  expect([await dashboards.side('TEAM 1').chosen('TEAM 1'), await dashboards.sections.count()]).toEqual([
    'Select Team',
    0,
  ]);
});

test('a coach finds the best goalkeepers of the league', async ({ user }) => {
  await user.signsInAsCoach();
  const dashboards = await openTab(user, 'totals');
  await expect.poll(() => dashboards.chosen('TYPE')).toBe('Complete Mode');
  await dashboards.chooseAll('TEAM');
  await expect.poll(() => dashboards.chosen('TEAM')).toBe('4 teams');
  expect([await dashboards.sections.count(), await dashboards.openSections.count()]).toEqual([5, 0]);
  await dashboards.toggle('GOALKEEPERS');
  const players = dashboards.section('GOALKEEPERS').getByRole('table').nth(1);
  await players.getByRole('cell').first().waitFor();
  await dashboards.sortBy(players, 'Saves/Goals(%)');
  // parseInt stops at the first character that is no digit, so a text like '12/30' counts as 12.
  const saves = (await column(players, 3)).map((text) => parseInt(text, 10));
  expect(saves.length).toBeGreaterThan(3);
  // toSorted gives a copy. With sort the list would be reordered in place and compared with
  // itself.
  expect(saves).toEqual(saves.toSorted((a, b) => a - b));
  // The first column numbers the rows as they now stand, so it starts with 1, 2, 3 after sorting
  // too.
  expect((await column(players, 1)).slice(0, 3)).toEqual(['1', '2', '3']);
});

test('the marks of the charts stay in every language', async ({ user }) => {
  await user.signsInAsCoach();
  const dashboards = await openTab(user, 'totals?lang=es');
  await expect.poll(() => dashboards.chosen('TIPO')).toBe('Modo completo');
  await dashboards.chooseAll('EQUIPO');
  const title = 'PERFORMANCE ON THE DIFFERENT PHASES';
  await dashboards.toggle(title);
  const performance = dashboards.section(title);
  await performance.getByRole('tab', { name: 'CONTRAATAQUE' }).click();
  await performance.getByRole('tab', { name: '% Eficacia' }).click();
  // Closing and opening again shows that the chosen tabs outlast the section's content.
  await dashboards.toggle(title); // closed
  await dashboards.toggle(title);
  const marked = performance.locator('[role=tab][aria-selected=true]');
  await expect.poll(() => textsOf(marked)).toEqual(['CONTRAATAQUE', '% Eficacia']);
});

test('the super-admin saves the ranking of the players', async ({ user }) => {
  await user.opens('/');
  await user.signInPage.signIn('admin@velmora.example');
  await user.isAt('/account/1/game/search');
  const dashboards = await openTab(user, 'totals');
  await dashboards.chooseAll('TEAM');
  await dashboards.toggle('PLAYERS RANKING BASED ON TIME PLAYED & POSSESSIONS');
  const table = dashboards.section('PLAYERS RANKING BASED ON TIME PLAYED & POSSESSIONS').getByRole('table');
  await table.getByRole('cell').first().waitFor();
  await dashboards.hideColumn('Goals');
  await expect.poll(() => textsOf(table.getByRole('columnheader'))).not.toContain('Goals');
  // Names in their ranking order, kept before the table is sorted by name. The file has to follow
  // this order and not the one on the screen.
  const ranking = await column(table, 2);
  await dashboards.sortBy(table, 'Name Player');
  expect(await column(table, 2)).not.toEqual(ranking);
  const [keys, ...rows] = await download(user, 'Players Ranking.csv', () => dashboards.press('Download CSV'));
  expect(keys.split(',')).not.toContain('goals');
  // The file may have more rows than the table shows, so just as many are compared. Splitting at
  // commas works as long as the first two fields contain none.
  expect(rows.slice(0, ranking.length).map((row) => row.split(',')[1])).toEqual(ranking);
});

test('a coach sees whose form rises', async ({ user }) => {
  await user.signsInAsCoach();
  const dashboards = await openTab(user, 'player_score');
  await dashboards.chooseFromList('TEAM', 'Alba Nord');
  const table = (index: number) => user.page.getByRole('table').nth(index);
  await expect.poll(async () => (await column(table(0), 1)).length).toBeGreaterThan(10);
  // A text that is no number turns the sum into NaN, which fails the comparison below instead of
  // passing unnoticed.
  const sum = (texts: string[]) => texts.reduce((total, text) => total + Number(text), 0);
  const ofPlayers = sum(await column(table(0), 4));
  await user.page.getByRole('button', { name: 'Show Table' }).first().click();
  await expect.poll(() => column(table(1), 1)).toHaveLength(6);
  const games = await column(table(1), 1);
  // The part before the first ' - ' is the date of the game; the rows must run from the oldest to
  // the newest.
  const dates = games.map((game) => Date.parse(game.split(' - ')[0]));
  expect(dates).toEqual(dates.toSorted((a, b) => a - b));
  // The scores of the players and those of the six games add up to the same total, give or take
  // less than 1.
  expect(Math.abs(sum(await column(table(1), 2)) - ofPlayers)).toBeLessThan(1);

  // The former positions are cleared first, so that Goalkeeper is the single one chosen. An empty
  // table gives an empty set and doesn't pass.
  await dashboards.clear('POSITION');
  await dashboards.choose('POSITION', 'Goalkeeper');
  await expect.poll(async () => new Set(await column(table(0), 3))).toEqual(new Set(['gk']));

  await dashboards.openTab('TEAMS');
  await dashboards.chooseFromList('TEAM', 'Alba Nord', 'Costa Verde');
  await dashboards.choose('SHOW ENTRIES', '10');
  await expect.poll(async () => (await column(table(0), 1)).length).toBe(10);
  const rows = await download(user, 'Teams-Table-Data.csv', () => dashboards.press('Download CSV'));
  // The table shows 10 entries, while the file holds more than 50 lines: it isn't cut to the page
  // on the screen.
  expect(rows.length).toBeGreaterThan(50);
});

test('basic games show no time, neither in the comparison nor in the scores', async ({ user }) => {
  await user.signsInAsCoach();
  await user.header.chooseTeamAccount('Juniors');
  const dashboards = await openTab(user, 'compare_teams', 2);
  await dashboards.isLoaded();
  expect(await dashboards.chosen('TYPE')).toBe('Select Type');
  await dashboards.choose('TYPE', 'Basic Mode');
  await dashboards.side('TEAM 1').choose('TEAM 1', 'Alba Nord Juniors');
  await dashboards.side('TEAM 2').choose('TEAM 2', 'Costa Verde Juniors');
  await dashboards.toggle('PLAYERS');
  const heads = dashboards.section('PLAYERS').getByRole('columnheader');
  // Counts the heads of the whole section. Waiting for them matters, as an empty list would also
  // lack 'Time Played'.
  await expect.poll(() => heads.count()).toBe(26);
  expect(await textsOf(heads)).not.toContain('Time Played');

  await dashboards.openTab('PLAYER SCORE');
  await dashboards.choose('TYPE', 'Basic Mode');
  await expect.poll(() => dashboards.chosen('TYPE')).toBe('Basic Mode');
  // The absence of minutes says something only once the scores are drawn, so a text of theirs is
  // awaited first.
  await user.sees('GAME');
  expect(await user.page.getByText('MINUTES PLAYED').count()).toBe(0);
});

test('a phone shows three columns of the players until all are asked for', async ({ user }) => {
  await user.page.setViewportSize({ width: 390, height: 844 });
  await user.signsInAsCoach();
  const dashboards = await openTab(user, 'compare_teams');
  await dashboards.side('TEAM 1').choose('TEAM 1', 'Alba Nord');
  await dashboards.side('TEAM 2').choose('TEAM 2', 'Costa Verde');
  await dashboards.toggle('PLAYERS');
  const players = dashboards.section('PLAYERS');
  const columns = () => players.getByRole('table').first().getByRole('columnheader').count();
  await expect.poll(columns).toBe(3);
  await players.getByRole('switch').click();
  await expect.poll(columns).toBe(15);
  // A new width takes back the choice of all columns, though 600 is still narrow enough for three.
  // The switch must follow, or it would be on beside three columns.
  await user.page.setViewportSize({ width: 600, height: 844 });
  await expect.poll(columns).toBe(3);
  expect(await players.locator('ion-toggle').evaluate((toggle) => (toggle as HTMLIonToggleElement).checked)).toBe(
    false,
  );
});

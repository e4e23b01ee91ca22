/*
 * Follows a coach through the dashboards of players and teams: choosing, sorting, printing, saving
 * as CSV, and the figures embedded in a website. openDashboards signs in and opens an address, and
 * the tests then work through DashboardsPage and, for printed reports, ReportViewer. Expected
 * goals come from the games stored at the back end or from a figure read earlier on the page. The
 * website tests go through showOnWebsite, which puts the embed address into a frame at another
 * origin.
 */
import type { FrameLocator } from 'playwright-core';
import { expect } from 'vitest';
import type { BackEnd } from './back-end';
import { DashboardsPage } from './pages/dashboards-page';
import { ReportViewer } from './pages/report-viewer';
import { download } from './saved-file';
import type { User } from './user';
import { test } from './velmora';

async function openDashboards(user: User, address = '/account/1/my-dashboards'): Promise<DashboardsPage> {
  await user.signsInAsCoach();
  await user.opens(address);
  return new DashboardsPage(user.page);
}

test('a coach looks at a player and prints the next one, whose records come late', async ({ user }) => {
  const dashboards = await openDashboards(user);
  await expect.poll(() => dashboards.chosen('TYPE')).toBe('Complete Mode');
  await dashboards.choose('TEAM', 'Alba Nord');
  await expect.poll(() => dashboards.chosen('GAMES')).toBe('6 games');
  await dashboards.choose('PLAYER', 'Lucía Ferrer');
  // Waits until the total is a number, so that the value kept for the comparison below is a real
  // figure.
  await expect.poll(() => dashboards.total('Goals')).toMatch(/^\d+$/);
  const goals = await dashboards.total('Goals');
  await dashboards.expandAll();
  await expect.poll(() => dashboards.openSections.count()).toBe(4);

  // Holds back one kind of record while the other figures of the next player arrive. It must be
  // set before she is chosen.
  const release = await user.holds('**/pbp-game-system*');
  await dashboards.choose('PLAYER', 'Irene Vidal');
  // Shows that the figures have changed to the next player. This works because the two have
  // different numbers of goals.
  await expect.poll(() => dashboards.total('Goals')).not.toBe(goals);
  // Printing has to wait for the held records, or the report would lack them.
  await expect.poll(() => dashboards.canPrint()).toBe(false);
  release();
  await dashboards.isLoaded();
  const goalsOfNext = await dashboards.total('Goals');
  await dashboards.print('PRINT REPORT');
  const report = new ReportViewer(user.page);
  expect(await report.read(1)).toMatch(/Irene Vidal/i);
  expect(await report.read(2)).toContain(`Goals ${goalsOfNext}`);
});

test('a coach sorts the last games of a player, saves them and looks at one', async ({ user }) => {
  const dashboards = await openDashboards(user);
  const { page } = user;
  await dashboards.choose('TEAM', 'Alba Nord');
  await dashboards.choose('PLAYER', 'Lucía Ferrer');
  await dashboards.toggle('LAST GAMES');
  const table = dashboards.section('LAST GAMES').getByRole('table');
  // Finds a column by its head, since hiding one shifts those after it. nth-child counts from 1,
  // hence the + 1; an unknown name gives nth-child(0), which matches nothing, and so an empty
  // list.
  const column = async (name: string) => {
    const names = await table.getByRole('columnheader').allInnerTexts();
    const cells = table.locator(`tbody tr td:nth-child(${names.findIndex((it) => it.trim() === name) + 1})`);
    return (await cells.allInnerTexts()).map((text) => text.trim());
  };
  await expect.poll(() => table.locator('tbody tr').count()).toBe(6);
  const newestFirst = await column('Game Date');
  await dashboards.sortBy(table, 'Game Date');
  // The table starts with the newest game, so the first sort by date turns the order round.
  expect(await column('Game Date')).toEqual(newestFirst.toReversed());
  await dashboards.sortBy(table, 'Eff');
  // parseFloat can be handed to map directly, as it ignores the index that map passes along. It
  // reads '45%' as 45.
  const shares = (await column('Eff')).map(parseFloat);
  expect(shares).toEqual(shares.toSorted((a, b) => a - b));

  await dashboards.hideColumn('Goals');
  const [keys, ...rows] = await download(user, 'Last Games.csv', () => dashboards.press('Download CSV'));
  // The hidden column is missing in the file too, and the six games are one row each.
  expect([keys.split(',').includes('goals'), rows.length]).toEqual([false, 6]);

  // Read before leaving, to prove after the way back that the same player and games are counted.
  const goals = await dashboards.total('Goals');
  await page.getByRole('link', { name: 'Go to game' }).first().click();
  await user.sees('QUICK STATS');
  await page.goBack();
  await user.isAt('/account/1/my-dashboards');
  await expect.poll(() => dashboards.chosen('PLAYER')).toContain('Lucía Ferrer');
  await expect.poll(() => dashboards.chosen('GAMES')).toBe('6 games');
  await expect.poll(() => dashboards.total('Goals')).toBe(goals);
});

test('a coach prints what his team achieved', async ({ user, backEnd }) => {
  const dashboards = await openDashboards(user);
  await dashboards.openTab('TEAM ANALYSIS');
  await dashboards.choose('TEAM', 'Alba Nord');
  const goals = await backEnd.goalsOfAlbaNord();
  await expect.poll(() => dashboards.total('Goals')).toBe(goals);
  expect(await dashboards.openSections.count()).toBe(1);
  // The text of the last shooter position stands for the whole picture: it must change when the
  // defense is shown.
  const picture = () => dashboards.section('OVERVIEW').locator('app-shooter-position').last().textContent();
  const ownShots = await picture();
  await dashboards.press('Show Defense');
  await expect.poll(picture).not.toBe(ownShots);
  await user.sees('Goals / Shoots received');

  // The report is printed with its sections closed and must still have its figures.
  await dashboards.press('Collapse All');
  await dashboards.print('PRINT REPORT');
  const report = new ReportViewer(user.page);
  expect(await report.read(1)).toContain('6 Games');
  expect(await report.read(2)).toContain(`Goals ${goals}`);
  // Kept from the full report, because the goalkeeper report is checked by being shorter than it.
  const pages = await report.pages.count();
  await report.keep('team-report');
  // The first report has to go before the next is printed, since the same viewer object reads
  // both.
  await report.close();
  await dashboards.print('GK REPORT');
  expect(await report.read(1)).toContain('Alba Nord');
  expect(await report.pages.count()).toBeLessThan(pages);
  await report.keep('team-goalkeeper-report');
});

test('a coach narrows the figures to one game, and takes all again', async ({ user, backEnd }) => {
  const dashboards = await openDashboards(user, '/account/1/my-dashboards/team');
  await dashboards.choose('TEAM', 'Alba Nord');
  await expect.poll(() => dashboards.chosen('GAMES')).toBe('6 games');
  await dashboards.chooseGames(0);
  await expect.poll(() => dashboards.chosen('GAMES')).toBe('1 games');
  await expect.poll(async () => dashboards.total('Goals')).toBe(await backEnd.goalsOfAlbaNord([6]));
  // Without an index no game stays chosen. That means no limit: the total is again that of all six
  // games, and the report names six.
  await dashboards.chooseGames();
  await expect.poll(() => dashboards.chosen('GAMES')).toBe('Select games');
  await expect.poll(async () => dashboards.total('Goals')).toBe(await backEnd.goalsOfAlbaNord());
  await dashboards.print('PRINT REPORT');
  expect(await new ReportViewer(user.page).read(1)).toContain('6 Games');
});

test("a coach saves his players' figures without a column", async ({ user }) => {
  const dashboards = await openDashboards(user, '/account/1/my-dashboards/team');
  await dashboards.choose('TEAM', 'Alba Nord');
  await dashboards.toggle('PLAYERS');
  // The rows must be there before the file is saved, as it is checked for more than ten of them.
  await dashboards.section('PLAYERS').getByRole('cell').first().waitFor();
  await dashboards.hideColumn('Goals');
  const [keys, ...rows] = await download(user, 'Players.csv', () => dashboards.press('Download CSV'));
  expect(keys.split(',')).not.toContain('goals');
  expect(rows.length).toBeGreaterThan(10);
  // The first field is a name in quotes and must not be empty.
  for (const row of rows) expect(row).toMatch(/^"[^"]+",/);
});

test('basic games show no time', async ({ user }) => {
  const dashboards = await openDashboards(user);
  await user.header.chooseTeamAccount('Juniors');
  // Changing the team account keeps the coach in the dashboards and just puts the new account into
  // the address.
  await user.isAt('/account/2/my-dashboards');
  await dashboards.openTab('TEAM ANALYSIS');
  await dashboards.isLoaded();
  expect(await dashboards.chosen('TYPE')).toBe('Select Type');
  await dashboards.choose('TEAM', 'Alba Nord Juniors');
  await expect.poll(() => dashboards.chosen('GAMES')).toBe('2 games');
  // Nobody has chosen a type here: it came with the team, whose two games are basic ones.
  expect(await dashboards.chosen('TYPE')).toBe('Basic Mode');
  await dashboards.toggle('PLAYERS');
  const columns = dashboards.section('PLAYERS').getByRole('columnheader');
  // allInnerTexts doesn't wait, and an empty list would pass the check for the missing column.
  await columns.first().waitFor();
  expect(await columns.allInnerTexts()).not.toContain('Time Played');
});

test('an address opens the figures of a player', async ({ user }) => {
  // The address names type, team and player, so the figures appear without a choice on the page;
  // pid=2 is Lucía Ferrer.
  const address = '/account/1/my-dashboards/individual?type=COMPLETE_MODE&tid=1&pid=2';
  const dashboards = await openDashboards(user, address);
  await expect.poll(() => dashboards.chosen('PLAYER')).toContain('Lucía Ferrer');
  await expect.poll(() => dashboards.total('Goals')).toMatch(/^\d+$/);
});

test('a phone has a selector for the tabs, and a switch for all columns', async ({ user }) => {
  const dashboards = await openDashboards(user);
  await dashboards.openTab('TOTALS');
  // The window shrinks after the tab was opened, so the selector has to take over the tab that is
  // already shown.
  await user.page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(() => dashboards.tabOnPhone()).toBe('TOTALS');
  await dashboards.openTabOnPhone('TEAM ANALYSIS');
  await dashboards.choose('TEAM', 'Alba Nord');
  await dashboards.toggle('PLAYERS');
  const columns = dashboards.section('PLAYERS').getByRole('columnheader');
  await expect.poll(() => columns.count()).toBe(3);
  await dashboards.section('PLAYERS').getByRole('switch').click();
  await expect.poll(() => columns.count()).toBeGreaterThan(3);
});

/** Opens a website, at another origin, with this in a frame. */
async function showOnWebsite(user: User, backEnd: BackEnd, source: string): Promise<FrameLocator> {
  // The same server under another host name counts as another origin for the browser. The small
  // file opened there just lends its origin to the content set below.
  await user.opens(`${backEnd.address.replace('127.0.0.1', 'localhost')}/assets/version.json`);
  user.answers.length = 0; // those of the page before
  await user.page.setContent(`<iframe src="${source}" width="1000" height="800"></iframe>`);
  return user.page.frameLocator('iframe');
}

test("a club's website shows the figures of its team to everybody", async ({ user, backEnd }) => {
  const address = await backEnd.embedAddress('Alba Nord');
  const show = (source: string) => showOnWebsite(user, backEnd, source);
  // The frame needs no sign-in. The first cell of the row that begins with Goals holds the team's
  // total.
  const goals = (await show(address))
    .locator('app-quick-stats-table tr', { hasText: /^Goals/ })
    .locator('td')
    .first();
  await expect.poll(async () => (await goals.innerText()).trim()).toBe(await backEnd.goalsOfAlbaNord());
  expect(await user.page.frameLocator('iframe').locator('app-selection-bar').count()).toBe(0);

  // An unknown type must be refused by the page itself. showOnWebsite has emptied the answers, so
  // the check below covers this second frame and shows that no figures were asked for.
  await (await show(address.replace('COMPLETE_MODE', 'ANY_MODE'))).getByText('Invalid configuration').waitFor();
  expect(user.answers.filter((answer) => answer.includes('/stats/'))).toEqual([]);
});

test("a coach goes from the figures on his club's website to a game", async ({ user, backEnd }) => {
  await user.signsInAsCoach();
  const frame = await showOnWebsite(user, backEnd, await backEnd.embedAddress('Alba Nord'));
  await frame.getByText('PACE & PHASES DEVELOPMENT').click();
  // The game opens in a window of its own, not in the frame. Waiting for it starts before the
  // click, or the event could be missed.
  const opened = user.page.waitForEvent('popup');
  await frame.getByText('Go to game').first().click();
  await (await opened).getByText('QUICK STATS').first().waitFor();
});

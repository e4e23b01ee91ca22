/*
 * Drives the match report in a real browser: its event table, the game video and clips cut from
 * it, the event counts, the phone layout, the ways back to the past games and the PDF. Most tests
 * come in through openMatchReport, find a row with eventRow, and then read a video's position or
 * length out of the page. Those readings change while the page loads or plays, so they are mostly
 * polled and not read once. A test that needs a server failure arranges it through backEnd just
 * before the step that should meet it.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { PastGamesPage } from './pages/past-games-page';
import { ReportViewer } from './pages/report-viewer';
import { ScoutingPage } from './pages/scouting-page';
import type { User } from './user';
import { test } from './velmora';

/** Alba Nord against Monte Olivo, 33 : 34. */
async function openMatchReport(user: User): Promise<void> {
  // Signing in comes first, as the search page belongs to the coach's account. The closing wait
  // for a row lets callers read or count in the table at once.
  await user.signsInAsCoach();
  await user.opens('/account/1/game/search');
  const list = new PastGamesPage(user.page);
  await list.openMatchReport(list.game('Monte Olivo').first());
  await eventRow(user, 'FIRST_').waitFor();
}

/** Codes are written with places to break at. */
const eventRow = ({ page }: User, text: string | RegExp): Locator =>
  page.locator('app-team-events-table tbody tr').filter({ hasText: text }).first();
/**
 * [^] matches line breaks too, so the pattern can reach from the event's name to its time although
 * the row's text may run over several lines.
 */
const firstGoal = (user: User): Locator => eventRow(user, /GOAL[^]*T1 - 00:49/);
/**
 * Whole seconds reached in the game video, rounded down: 37.9 is still 37.
 */
const second = ({ page }: User): Promise<number> =>
  page.locator('app-game-video video').evaluate((video) => Math.floor((video as HTMLVideoElement).currentTime));
/**
 * Length of the clip in the popover, not of the game video. It is rounded because a cut seldom
 * lasts an exact number of seconds.
 */
const clipLength = ({ page }: User): Promise<number> =>
  page.locator('ion-popover video').evaluate((video) => Math.round((video as HTMLVideoElement).duration));

/**
 * Start and end take three numbers each, typed into six fields in that order: 0 to 2 for the
 * start, 3 to 5 for the end. The last of three is seconds and the one before it minutes, so [0, 0,
 * 40] and [0, 1, 0] make a cut of 20 seconds. It doesn't wait for the popover to close, since a
 * refused save leaves it open.
 */
async function changeCut({ page }: User, row: Locator, start: number[], end: number[]): Promise<void> {
  await row.getByRole('button', { name: 'Edit Video Cut' }).click();
  const fields = page.locator('app-video-cut-edit-popover input');
  for (const [index, value] of [...start, ...end].entries()) await fields.nth(index).fill(String(value));
  await page.locator('app-video-cut-edit-popover').getByRole('button', { name: 'Confirm' }).click();
}

// Playing starts 12 seconds ahead of an event. The goal at 00:49 is played from 37; once the first
// event is moved to 02:00 the goal lies at 02:49, which is 169 seconds, and is played from 157.
test('every event is a tap from its second, and a first correction moves all', async ({ user, backEnd }) => {
  await openMatchReport(user);
  const { page } = user;
  await expect.poll(() => page.locator('h1', { hasText: 'Monte Olivo' }).innerText()).toMatch(/33 : 34/);
  await firstGoal(user).getByRole('button', { name: 'Play Video' }).click();
  await expect.poll(() => second(user)).toBeGreaterThanOrEqual(37);
  // The upper bound shows that the video jumped to the goal and didn't merely run past second 37.
  expect(await second(user)).toBeLessThan(47);
  await page.getByRole('button', { name: '<< 30s' }).click();
  await expect.poll(() => second(user)).toBeLessThan(37);

  await backEnd.failNext('/game/6/pbp');
  // This save is the one that fails. The popover keeps the typed values, so pressing Confirm again
  // is enough to send them.
  await changeCut(user, eventRow(user, 'FIRST_'), [0, 2, 0], [0, 2, 10]);
  await user.sees('The video cut could not be saved, please try it again!');
  await page.locator('app-video-cut-edit-popover').getByRole('button', { name: 'Confirm' }).click();
  await expect.poll(() => firstGoal(user).innerText()).toContain('Vid: 02:49');
  await firstGoal(user).getByRole('button', { name: 'Play Video' }).click();
  await expect.poll(() => second(user)).toBeGreaterThanOrEqual(157);
});

test('a corrected cut is confirmed, and plays in the tab of its team', async ({ user }) => {
  await openMatchReport(user);
  const { page } = user;
  const confirm = page.getByRole('button', { name: 'Confirm new changes' });
  // count() doesn't wait, but openMatchReport has already seen a row, so zero here is not just a
  // page that is still empty.
  expect(await confirm.count()).toBe(0);
  await changeCut(user, firstGoal(user), [0, 0, 40], [0, 1, 0]);
  await confirm.click();
  // The button goes away when the changes are taken over; the test changes tabs only after that.
  await confirm.waitFor({ state: 'detached' });
  await page.locator('app-table-footer').getByText('2', { exact: true }).click();
  await page.getByRole('tab', { name: 'Alba Nord' }).click();
  await page.locator('app-match-report-team').waitFor();
  await firstGoal(user).getByRole('button', { name: 'Play Video' }).click();
  await user.sees('Review last event');
  // From 00:40 to 01:00 are 20 seconds, so the clip follows the corrected cut.
  await expect.poll(() => clipLength(user)).toBe(20);
});

test('a live game and the recording of a late camera meet where its first half ends', async ({ user, backEnd }) => {
  const { page } = user;
  // The clock has to be installed before the game starts, or the jump of a minute below would not
  // reach the timers of the running game.
  await page.clock.install();
  const game = await user.startsGame('Simple');
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await page.clock.fastForward(60_000);
  await game.scoreGoal(game.home.player('Irene'));
  await game.endFirstHalf();
  await game.startClock();
  await game.endGame();
  await user.sees('Do you want to download the full PDF now?');
  // The video is uploaded while the question about the PDF is still open, so it is there before
  // the report is first opened.
  await backEnd.uploadVideo(user.gameId);
  await game.answer('No');
  const list = new PastGamesPage(page);
  await list.openMatchReport(list.game('Costa Verde').first());

  const { playByPlayDto } = await backEnd.readGame(user.gameId);
  const timeOf = (name: string) => Date.parse(playByPlayDto.find(({ event }) => event === name)!.timestamp);
  // Puts the end of the half where the goal falls into second 8. If 1.4 seconds lie between them,
  // they round up to 2 and the end goes to 10; the goal is then at 8.6, shown as 00:08. The gap
  // must stay well below 52 seconds, as the cut ends at 01:00.
  const end = 8 + Math.ceil((timeOf('FIRST_HALF_END') - timeOf('GOAL')) / 1000);
  const endOfHalf = eventRow(user, /FIRST_[^]*END/);
  await changeCut(user, endOfHalf, [0, 0, end], [0, 1, 0]);
  await expect.poll(() => eventRow(user, 'GOAL').innerText()).toContain('Vid: 00:08');
  const confirm = page.getByRole('button', { name: 'Confirm new changes' });
  await confirm.click();

  await page.getByRole('tab', { name: 'Alba Nord' }).click();
  await page.locator('app-match-report-team').waitFor();
  await endOfHalf.getByRole('button', { name: 'Play Video' }).waitFor(); // all are cut anew
  await eventRow(user, 'GOAL').getByRole('button', { name: 'Play Video' }).click();
  await expect.poll(() => clipLength(user)).toBeLessThan(12); // the camera saw no more of it
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('tab', { name: 'GENERAL OVERVIEW' }).click();
  await page.locator('app-game-video').waitFor();
  // Waiting for the game video first matters: a count taken while the tab is still changing would
  // be zero in any case.
  expect(await confirm.count()).toBe(0); // what it missed has no clip, and waits for none
});

test('the events of both teams, of one and of a player are counted, each with its clips', async ({ user }) => {
  await openMatchReport(user);
  const { page } = user;
  const search = new ScoutingPage(page, page.locator('app-game-events-selector'));
  // A function and not a value, so that each poll reads the count anew.
  const goals = () => search.count('Goals').innerText();
  await page.getByRole('button', { name: 'Advanced Search' }).click();
  // Both teams together: 33 + 34 goals.
  await expect.poll(goals).toBe('67');
  const teams = page.locator('app-game-events-selector ng-select').first();
  await teams.locator('.ng-arrow-wrapper').click({ delay: 100 });
  await page.getByRole('option', { name: 'Monte Olivo' }).click({ delay: 100 });
  await expect.poll(goals).toBe('33');
  await search.choose('Select Player', 'Lucía Ferrer');
  await expect.poll(goals).toBe('4');
  expect(await search.clipsOf(search.count('Goals'))).toHaveLength(4);
  await page.getByRole('tab', { name: 'Monte Olivo' }).click();
  await page.locator('app-match-report-team').waitFor();
  await page.getByRole('tab', { name: 'GENERAL OVERVIEW' }).click();
  // Leaving the overview and coming back drops the chosen team and player, so the full count
  // returns.
  await expect.poll(goals).toBe('67');
});

test('on a phone the report shows three columns, and all with the switch on', async ({ user }) => {
  await user.page.setViewportSize({ width: 390, height: 844 });
  await user.signsInAsCoach();
  await user.opens('/account/1/game/search');
  const { page } = user;
  await page.getByRole('button', { name: 'Match Report' }).nth(1).click();
  await eventRow(user, 'FIRST_').waitFor();
  // Goes to the team's tab and back. The first entry is what the closed selector says now, the
  // second the option to take, the third an element that proves the new content is there.
  for (const [shown, wanted, content] of [
    ['GENERAL OVERVIEW', 'Monte Olivo', 'app-match-report-team'],
    ['Monte Olivo', 'GENERAL OVERVIEW', 'app-game-video'],
  ]) {
    const tabs = page.locator('app-match-report ng-select:not(.ng-select-opened)', { hasText: shown });
    await tabs.click({ delay: 100 }); // as long as a hand takes
    await page.getByRole('option', { name: wanted }).click({ delay: 100 });
    await page.locator(content).waitFor();
  }
  await eventRow(user, 'FIRST_').waitFor();
  expect(await page.locator('app-team-events-table thead th').count()).toBe(4);
  // Without the switch the edit buttons are missing, not merely hidden from sight; the wait for a
  // row above keeps this zero meaningful.
  expect(await page.getByRole('button', { name: 'Edit Video Cut' }).count()).toBe(0);
  await page.locator('app-match-report ion-toggle').click();
  await page.getByRole('button', { name: 'Edit Video Cut' }).first().click();
  await user.sees('Edit video cut');
});

test('a report that can not be shown leads back to the past games', async ({ user, backEnd }) => {
  await openMatchReport(user);
  const { page } = user;
  await user.reloads();
  await user.isAt('/account/1/game/search');
  const list = new PastGamesPage(page);
  await list.game('Monte Olivo').first().waitFor();
  await backEnd.failNext('/game/6');
  await list.openMatchReport(list.game('Monte Olivo').first());
  await user.sees('The game could not be read, please try it later!');
  // A locator is looked up at each use, so this one also serves the second dead end in the other
  // team account.
  const back = page.getByRole('button', { name: 'Go to past games' });
  await back.click();
  await user.isAt('/account/1/game/search');

  await user.header.chooseTeamAccount('Juniors');
  await list.game('Costa Verde Juniors').getByText('Alba Nord Juniors').click();
  await page.getByText('MATCH REPORT').click();
  await user.sees('The video for this game is still not uploaded or it is being processed...');
  await back.click();
  await user.isAt('/account/2/game/search');
});

test('the report prints its own game, whatever was uploaded meanwhile', async ({ user }) => {
  // This game is left unfinished on purpose: it gives syncData something to upload while another
  // game's report is open.
  const game = await user.startsGame('Simple');
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));
  await user.opens('/account/1/game/search');
  const { page } = user;
  const list = new PastGamesPage(page);
  await list.openMatchReport(list.game('Monte Olivo').first());
  await eventRow(user, 'FIRST_').waitFor();
  // Prints, reads and closes the viewer again, so that the second call finds the report page as
  // the first one did.
  const print = async () => {
    await page.getByRole('button', { name: 'DOWNLOAD PDF' }).click();
    const report = new ReportViewer(page);
    const overview = await report.read(2);
    await report.close();
    return overview;
  };
  const before = await print();
  await user.header.syncData();
  await expect.poll(() => page.locator('h1', { hasText: 'Monte Olivo' }).innerText()).toMatch(/33 : 34/);
  expect(await print()).toBe(before);
});

/*
 * Game reports are opened from the list of past games, from the statistics page, at the end of a
 * game and by a guest, and their text is read back page by page. Expected totals and dates come
 * from the back end or from goals scored within the test. Where a test starts at the list, it
 * first waits for a row and then chooses a game. Some tests go on to file the report, or make its
 * loading fail and try again.
 */
import { expect } from 'vitest';
import { FoldersTab } from './pages/folders-tab';
import { PastGamesPage } from './pages/past-games-page';
import { ReportViewer } from './pages/report-viewer';
import type { User } from './user';
import { test as base } from './velmora';

/** The dates of this language can't be read back, whatever the day; the app has no texts in it and stays English. */
const LOCALE = 'pt-BR';
const test = base.extend({ locale: LOCALE });

/**
 * Waits for the first row, so that a caller can pick a game at once. With an empty list the wait
 * runs into its timeout.
 */
async function openPastGames({ page }: User): Promise<PastGamesPage> {
  const list = new PastGamesPage(page);
  await list.games.first().waitFor();
  return list;
}

test('a coach prints a past game of teams with long names', async ({ user, backEnd }) => {
  const [home, visitor] = ['CLUB BALONMANO FEMENINO ALBA NORD', 'CLUB BALONMANO FEMENINO COSTA VERDE'];
  // The long names are put into the answers on their way to the browser, so the stored game keeps
  // its own. The route has to stand before the first page asks for games. The quotes in the search
  // text limit the change to whole JSON strings: "Alba Nord" is replaced, "First team - Alba Nord"
  // is not.
  await user.page.route(/\/api\/.*\/game/, async (route) => {
    const response = await route.fetch();
    const body = (await response.text())
      .replaceAll('"Alba Nord"', `"${home}"`)
      .replaceAll('"Costa Verde"', `"${visitor}"`);
    // Status and headers are those of the real answer; only the body is exchanged.
    await route.fulfill({ response, body });
  });
  await user.signsInAsCoach();
  await user.opens('/account/1/game/search');
  const list = await openPastGames(user);
  await list.choose(list.game(visitor).last(), 'Open PDF');
  const report = new ReportViewer(user.page);
  const cover = await report.read(1);
  await expect.poll(() => report.pages.count()).toBe(16);
  const { date, goalsHome, goalsVisitor } = await backEnd.readGame(user.gameId);
  const day = new Date(date).toLocaleDateString(LOCALE, { year: 'numeric', month: 'short', day: 'numeric' });
  for (const text of [home, visitor, day]) expect(cover).toContain(text);
  // Page 2 belongs to the home team and page 4 to the visitor. The pattern takes the first number
  // after the word, so 'Total 1 0 0' gives '1'; a page without a total gives undefined and fails
  // the comparison. The goals are turned into strings because a match yields strings.
  const totals = [await report.read(2), await report.read(4)].map((text) => text.match(/Total (\d+)/)?.[1]);
  expect(totals).toEqual([`${goalsHome}`, `${goalsVisitor}`]);
  await report.keep('game-report');
});

test('the statistics of a past game are printed with its own date', async ({ user, backEnd }) => {
  await user.signsInAsCoach();
  await user.opens('/account/1/game/1/stats');
  await user.page.getByRole('button', { name: 'DOWNLOAD PDF' }).click();
  const { date } = await backEnd.readGame(1);
  const day = new Date(date).toLocaleDateString(LOCALE, { year: 'numeric', month: 'short', day: 'numeric' });
  expect(await new ReportViewer(user.page).read(1)).toContain(day);
});

test('the browser of an older iPad shows a report, too', async ({ user }) => {
  // An init script runs in a new document before the scripts of the page, so the app finds these
  // functions missing from its very start. It must be added before the first navigation.
  await user.page.addInitScript(() => {
    Reflect.deleteProperty(URL, 'parse');
    Reflect.deleteProperty(AbortSignal, 'any');
    Reflect.deleteProperty(Promise, 'withResolvers');
  });
  await user.signsInAsCoach();
  await user.opens('/account/1/game/search');
  const list = await openPastGames(user);
  await list.choose(list.game('Monte Olivo').first(), 'Open PDF');
  expect(await new ReportViewer(user.page).read(1)).toContain('Alba Nord');
});

test('a game that has just ended is printed over the past games, and filed', async ({ user }) => {
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));
  await game.endFirstHalf();
  await game.startClock();
  await game.endGame();
  await game.answer('Yes');
  await user.isAt('/account/1/game/search');
  // The list is only waited for. No game is chosen in it, because the report of the ended game
  // comes up by itself.
  await openPastGames(user);

  const report = new ReportViewer(user.page);
  // Irene's goal is the only one of the game, hence the 1.
  expect(await report.read(2)).toContain('Total 1 0 0');
  await report.upload();
  const folders = new FoldersTab(user.page);
  await folders.pick('First team - Alba Nord');
  await folders.pick('Goalkeepers');
  await user.sees('Successfully saved new file!');
});

test('a guest prints the game that he follows', async ({ user, guest }) => {
  const game = await user.startsGame();
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  await guest.opens(shareLink);
  await guest.page.getByRole('button', { name: 'DOWNLOAD PDF' }).click();
  const report = new ReportViewer(guest.page);
  const cover = await report.read(1);
  for (const team of ['Alba Nord', 'Costa Verde']) expect(cover).toContain(team);
  // The guest has not signed in: reading the report works for him, but filing it is refused.
  await report.upload();
  await guest.sees("You don't have permission for this.");
});

test('a report that fails is told once, and the next one opens', async ({ user, backEnd }) => {
  await user.signsInAsCoach();
  await user.opens('/account/1/game/search');
  const list = await openPastGames(user);
  const game = list.game('Costa Verde').last();
  // The failure is arranged after the list has loaded and right before the report is asked for, so
  // that it strikes the report and not the list.
  await backEnd.failNext('teamsright');
  await list.choose(game, 'Open PDF');
  const errors = user.page.locator('ion-toast[color=danger], ion-toast.ion-color-danger');
  await errors.first().waitFor();
  // A second message could still follow while the report is loading, so the messages are counted
  // after the loading overlay has gone.
  await user.page.locator('ion-loading').waitFor({ state: 'detached' });
  expect(await errors.count()).toBe(1);
  expect(await user.page.locator('ion-modal.show-modal').count()).toBe(0);

  await list.choose(game, 'Open PDF');
  expect(await new ReportViewer(user.page).read(1)).toContain('Alba Nord');
});

test('a coach prints a game that somebody is still tracking', async ({ user, guest, backEnd }) => {
  const game = await user.startsGame();
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));
  await game.home.player('Lucía').click();
  // The coach on the other page may ask for the report only when the back end holds more than one
  // event; earlier, the goal could be missing from it.
  await expect.poll(async () => (await backEnd.followGame(shareLink)).playByPlayDto.length).toBeGreaterThan(1);

  await guest.signsInAsCoach();
  await guest.opens('/account/1/game/search');
  const list = await openPastGames(guest);
  await list.choose(list.game('Costa Verde').first(), 'Open PDF');
  expect(await new ReportViewer(guest.page).read(2)).toContain('Total 1 0 0');
});

/*
 * Tests the list of past games: its filters, folders, trackers, shared links, video upload and the
 * filing of events. Each test enters through `openPastGames`, which signs the coach in and hands
 * back the list once it has a row. The expected counts and the ids 6, 7 and 9 rest on the data
 * that the back end starts with. Screens are polled because they follow a tap with delay, and
 * `readGame` shows what was really stored.
 */
import { expect } from 'vitest';
import { makeVideo } from '../local-backend/video.fixture';
import { PastGamesPage } from './pages/past-games-page';
import type { User } from './user';
import { test } from './velmora';

async function openPastGames(user: User): Promise<PastGamesPage> {
  await user.signsInAsCoach();
  await user.menu.choose('Scouting & Analysis', 'Past Games');
  const list = new PastGamesPage(user.page);
  // A count does not wait by itself, so one taken before the first row is drawn would be 0.
  await list.games.first().waitFor();
  return list;
}

test('a coach finds a game by folder, team and day', async ({ user }) => {
  const list = await openPastGames(user);
  // A function, so that each poll counts the rows afresh.
  const count = () => list.games.count();
  await expect.poll(count).toBe(7);
  await list.openFolder('League, first round');
  await expect.poll(count).toBe(3);
  await list.chooseTeam('Costa Verde');
  await expect.poll(count).toBe(1);
  // The filters add up: 7 games, 3 in the folder, 1 of them with Costa Verde, and none of that
  // today. Clearing the day brings the one game back.
  await list.chooseToday();
  await user.sees('There is no elements in the list');
  await list.clearDay();
  await list.games.getByText('Costa Verde').click();
  await expect.poll(() => user.page.url()).toMatch(/\/game\/\d+\/stats$/);
  await user.sees('QUICK STATS');

  await user.page.goBack();
  await user.isAt('/account/1/game/search');
  // Folder and team survive the way back from the statistics. "All games" then lifts only the
  // folder, which leaves the 2 games of Costa Verde, and clearing the team gives all 7.
  await expect.poll(() => list.games.allInnerTexts()).toEqual([expect.stringContaining('Costa Verde')]);
  await list.openFolder('All games');
  await expect.poll(count).toBe(2);
  await list.clearTeam();
  await expect.poll(count).toBe(7);
});

test('a game goes into a new folder and out again, and a folder that could not be deleted stays', async ({
  user,
  backEnd,
}) => {
  const list = await openPastGames(user);
  const before = await backEnd.readGame(6);
  await list.createFolder('Cup');
  await list.choose(list.game('Monte Olivo').first(), 'Move to Folder', 'Cup');
  await expect.poll(async () => (await backEnd.readGame(6)).folderId).not.toBe(null);
  await list.openFolder('Cup');
  await expect.poll(() => list.games.count()).toBe(1);
  // With `folderId` put back to null, the rest must equal the earlier reading: the move changes
  // nothing else, and the game was in no folder before.
  const { folderId, ...moved } = await backEnd.readGame(6);
  expect({ ...moved, folderId: null }).toEqual(before);

  // The whole locator can stand for one row here, because the folder was just seen to hold a
  // single game.
  await list.choose(list.games, 'Move to Folder', 'ALL GAMES');
  await user.sees('There is no elements in the list');
  await backEnd.failNext('/game-folder/');
  // Listening starts before the tap, or a quick answer could be missed.
  const refusal = user.page.waitForResponse((response) => response.url().includes('/game-folder/'));
  await list.deleteFolder();
  await refusal;
  // Renaming works only on a folder that is still there and still chosen, so this shows that the
  // refused deletion left it alone.
  await list.renameFolder('Cup 2');
  await expect.poll(() => list.folders.allInnerTexts()).toEqual(['All games', 'League, first round', 'Cup 2']);
  // Only one request was set to fail, so this deletion goes through. The count of 7 below shows
  // that no game goes with a folder.
  await list.deleteFolder();
  await expect.poll(() => list.folders.count()).toBe(2);
  await expect.poll(() => list.games.count()).toBe(7);
});

test('the trackers of a scheduled game are ticked, however late their names come', async ({ user, backEnd }) => {
  const list = await openPastGames(user);
  const { page } = user;
  const chosen = page.locator('[role=option][aria-selected=true]');
  const saveTrackers = async () => {
    await page.getByRole('button', { name: 'OK' }).click();
    await user.sees('Successfully updated trackers of the Game!');
  };
  await list.choose(list.games.first(), 'Edit Trackers');
  await page.getByRole('option', { name: 'coach@albanord.example' }).click();
  await saveTrackers();
  // The second save waits for the same message, and a toast left over from the first would satisfy
  // it too early.
  await page.locator('ion-toast').first().waitFor({ state: 'detached' });

  // The names are held back until the game has been read, which fixes the order that the test is
  // about: first the ids of the chosen trackers, then the options to tick.
  const release = await user.holds('**/account-equipo/1/trackers');
  const gameIsRead = page.waitForResponse(/\/game\/7$/);
  await list.choose(list.games.first(), 'Edit Trackers');
  await gameIsRead;
  release();
  // Nothing is tapped in this second round. The tick must come from the stored game, and saving it
  // unchanged must leave `[1]`.
  await chosen.waitFor();
  await saveTrackers();
  expect((await backEnd.readGame(7)).trackers).toEqual([1]);
});

test('a shared link shows the statistics of a game to everybody', async ({ user, guest }) => {
  const list = await openPastGames(user);
  // Reading the clipboard from a script needs this permission, as no one is there to answer the
  // browser's prompt.
  await user.page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await list.choose(list.game('Monte Olivo').first(), 'Share Link');
  await user.sees('Coppied to clipboard');
  const link = await user.page.evaluate<string>('navigator.clipboard.readText()');
  // The guest does not sign in here, so the link alone has to open the statistics.
  await guest.opens(link);
  await guest.sees('QUICK STATS');
});

test('the video of a game is missing, is uploaded, and opens the match report', async ({ user }) => {
  const { page } = user;
  // Must come before the pages load, as timers that they set on the real clock would not be moved
  // by `fastForward`.
  await page.clock.install();
  const list = await openPastGames(user);
  await user.header.chooseTeamAccount('Juniors');
  const game = list.game('Monte Olivo Juniors');
  await list.openMatchReport(game);
  await user.sees('Please upload the video');
  // The chooser opens during the tap, so the wait for it has to be set up first.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload video' }).click();
  const video = { name: 'game.mp4', mimeType: 'video/mp4', buffer: Buffer.from(await makeVideo(600)) };
  await (await chooser).setFiles(video);
  await game.getByRole('progressbar').waitFor();
  await game.getByText('ready').waitFor();
  // Fires the timers that fall due within ten seconds. The row must still say "ready" after them.
  await page.clock.fastForward(10_000);
  expect(await game.innerText()).toContain('ready');
  await list.openMatchReport(game);
  await user.isAt('/account/2/game/9/match-report');
});

test('all events of a game go into a folder of My Team', async ({ user, backEnd }) => {
  const list = await openPastGames(user);
  const { page } = user;
  await list.choose(list.game('Monte Olivo').first(), 'Share all events');
  await page.getByRole('button', { name: 'First team - Alba Nord' }).click();
  await page.getByRole('button', { name: 'Add new Folder' }).click();
  await page.locator('app-add-folder-modal').getByRole('textbox').fill('Monte Olivo');
  await page.getByRole('button', { name: 'Confirm' }).click();
  const filing = page.waitForRequest(/bulk-save/);
  await page.getByRole('button', { name: 'Monte Olivo', exact: true }).click();
  await user.sees('Successfully saved new files!');
  const { playByPlayDto } = await backEnd.readGame(6);
  const request = await filing;
  // The app's own request supplies the headers and the address of the folder: `a/b/bulk-save?x` is
  // cut to `a/b`. The folder must then hold one entry for each event of the game.
  const folder = await page.request.get(request.url().replace(/\/bulk-save.*/, ''), { headers: request.headers() });
  expect(await folder.json()).toHaveLength(playByPlayDto.length);
});

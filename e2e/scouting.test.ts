/*
 * Events of a team are searched, filtered and played here, then gathered in playlists or shared
 * with the team's library. Two helpers bring the coach to the search or to the playlists and
 * return only when rows are there to work on. Numbers on the page are compared with the clips
 * behind them, and changes to playlists are checked again after a reload where they must have been
 * stored. Tests about failures and late answers arrange them between loading the page and the
 * action concerned, so that the right request is hit.
 */
import { expect } from 'vitest';
import { FoldersTab } from './pages/folders-tab';
import { PlaylistsPage } from './pages/playlists-page';
import { ScoutingPage } from './pages/scouting-page';
import type { User } from './user';
import { test } from './velmora';

/**
 * Goes through the menu, not straight to the address. The number of records is waited for at the
 * end, since callers tick rows and read counts at once, and rows loaded before the choice would be
 * the wrong ones.
 */
async function searchesAlbaNord(user: User): Promise<ScoutingPage> {
  await user.signsInAsCoach();
  await user.menu.choose('Scouting & Analysis', 'Scouting');
  await user.isAt('/account/1/scouting/your_search');
  const search = new ScoutingPage(user.page);
  await search.choose('Select Team', 'Alba Nord');
  await user.sees('Records : 1,764');
  return search;
}

/**
 * The first playlist must be visible before one can be opened by name; without any playlist this
 * ends in a timeout.
 */
async function opensPlaylists(user: User): Promise<PlaylistsPage> {
  await user.opens('/account/1/scouting/playlist');
  const page = new PlaylistsPage(user.page);
  await page.playlists.first().waitFor();
  return page;
}

test('one tap behind each number of a team stands its video', async ({ user }) => {
  const search = await searchesAlbaNord(user);
  expect(await search.chosenGames()).toBe('6 games');
  expect(await user.page.locator('app-event-counters dd').count()).toBe(25);
  expect(await search.listed('Result')).not.toContain('TIME_OUT');

  expect(await search.count('2 Minutes Provoke').innerText()).toBe('14');
  // The counter says 14, so its window has to list 14 clips.
  const window = await search.openClips(search.count('2 Minutes Provoke'));
  await expect.poll(() => window.clips.count()).toBe(14);
  await expect.poll(() => window.isPlaying()).toBe(true);
  // The clip that plays first is the first of the list, and it carries the mark of the current
  // one.
  expect(await window.clips.first().locator('[aria-current=true]').count()).toBe(1);
});

test('a filter narrows the list however it is closed, and is still set the next time', async ({ user }) => {
  const search = await searchesAlbaNord(user);
  const { page } = user;
  // The phase is read from its column further down, so the column is added to the table first.
  await search.press('Personalize Table');
  const columns = page.locator('ion-modal');
  await columns.getByRole('option', { name: 'Phase' }).click();
  await columns.getByText('OK', { exact: true }).click();
  await columns.waitFor({ state: 'detached' });

  const filter = page.locator('app-extra-filters-popover');
  const box = (name: string) => filter.getByRole('checkbox', { name, exact: true });
  const upperKnob = filter.getByRole('slider').last();
  await search.press('Filter Events');
  await box('All phases').click();
  await box('Fastbreak').click();
  await upperKnob.focus();
  // Each press moves the upper knob down by one minute. The loop runs from 60 to 31, which makes
  // 30 presses and leaves the knob at 30, the value read back at the end.
  for (let minute = 60; minute > 30; minute--) await page.keyboard.press('ArrowLeft');
  // The tap beside the popover closes it without any button, and the filter must take effect all
  // the same.
  await page.locator('ion-popover ion-backdrop').click({ position: { x: 5, y: 5 } }); // once it takes taps
  await filter.waitFor({ state: 'detached' });
  // The box is labelled 'Fastbreak', the list holds the code FAST_BREAK. Sets are compared because
  // the number of rows does not matter, only that no other phase is left.
  await expect.poll(async () => new Set(await search.listed('Phase'))).toEqual(new Set(['FAST_BREAK']));
  // No poll is needed here: the one before has already seen the narrowed list. The upper limit of
  // 30 minutes leaves the first half, T1.
  expect(new Set(await search.listed('Period'))).toEqual(new Set(['T1']));

  await search.press('Filter Events');
  await expect.poll(() => box('Fastbreak').isChecked()).toBe(true);
  await expect.poll(() => box('All phases').isChecked()).toBe(false);
  await expect.poll(() => upperKnob.getAttribute('aria-valuenow')).toBe('30');
});

test('ticked clips go into a new playlist, where nothing plays before a tap', async ({ user }) => {
  const search = await searchesAlbaNord(user);
  const { page } = user;
  // Rows are counted from zero, so these are the third and the sixth.
  for (const row of [2, 5]) await search.rows.nth(row).getByRole('checkbox').check();
  await search.rows
    .nth(5)
    .locator('td')
    .first()
    .click({ position: { x: 2, y: 2 } }); // beside the box: no clip may cover the page
  await search.press('Add / Create Playlist');
  const list = new PlaylistsPage(page);
  await list.pickNew('Team talk');
  await user.sees('Successfully!');

  await page.getByRole('button', { name: 'Playlist', exact: true }).click();
  await list.open('Team talk');
  await expect.poll(() => list.clips.count()).toBe(2);
  const window = await list.playAll();
  await expect.poll(() => window.clips.count()).toBe(2);
  // Both clips are listed, but no video element may exist until one of them is tapped.
  expect(await window.video.count()).toBe(0);
  await window.play(window.clips.last());
  await expect.poll(() => window.isPlaying()).toBe(true);
});

test('a clip moves to another playlist and back, and a new name outlives later changes', async ({ user }) => {
  await user.signsInAsCoach();
  const list = await opensPlaylists(user);
  // Reads the texts afresh at each call, so it can be handed to a poll.
  const clips = () => list.clips.locator('.info').allInnerTexts();
  await list.open('Fast breaks for Thursday');
  await expect.poll(() => list.clips.count()).toBe(5);
  // This order is the measure for all that follows. It is read only after the five clips have
  // arrived, as a shorter list would spoil the later comparisons.
  const before = await clips();

  await list.chooseForClip(list.clips.first(), 'Move to Playlist');
  await list.pickNew('Cup');
  // The first clip is gone and the other four keep their order.
  await expect.poll(clips).toEqual(before.slice(1));
  await list.open('Cup');
  await expect.poll(clips).toEqual([before[0]]);
  await list.moveClip(list.clips.first(), 'Fast breaks for Thursday');
  await expect.poll(() => list.clips.count()).toBe(0);
  await list.open('Fast breaks for Thursday');
  // The clip has to return to its old place at the top, not just to the list: the whole order is
  // compared.
  await expect.poll(clips).toEqual(before);

  await list.chooseForPlaylist('Fast breaks for Thursday', 'Edit');
  await list.typeName('Fast breaks');
  // An exact match is needed, because the old name 'Fast breaks for Thursday' contains the new
  // one.
  await list.playlists.getByText('Fast breaks', { exact: true }).waitFor();
  await list.chooseForClip(list.clips.last(), 'Delete');
  await user.page.getByRole('button', { name: 'Confirm' }).click();
  await expect.poll(clips).toEqual(before.slice(0, -1));
  // The reload drops what the page remembers. The new name must still be there, and the list must
  // have four of its five clips, so neither change has undone the other.
  await user.reloads();
  await list.open('Fast breaks');
  await expect.poll(clips).toEqual(before.slice(0, -1));
});

test('a clip that could not be moved stays where it was', async ({ user, backEnd }) => {
  await user.signsInAsCoach();
  const list = await opensPlaylists(user);
  await list.create('Cup');
  await list.open('Fast breaks for Thursday');
  await expect.poll(() => list.clips.count()).toBe(5);
  // Set only after both playlists are in place and the clips have loaded, so that the move is the
  // request that fails.
  await backEnd.failNext('/scouting-playlist/');
  await list.moveClip(list.clips.first(), 'Cup');
  await user.page.locator('ion-toast[color=danger]').waitFor();
  // The page is loaded anew to see what was really stored: nothing in 'Cup', and still five clips
  // in the old playlist.
  await user.reloads();
  await list.open('Cup');
  await user.sees('There is no elements in the list');
  await list.open('Fast breaks for Thursday');
  await expect.poll(() => list.clips.count()).toBe(5);
});

test('the figures of a team come late, and the one chosen meanwhile stands', async ({ user, backEnd }) => {
  await user.signsInAsCoach();
  await user.opens('/account/1/scouting/your_search');
  const search = new ScoutingPage(user.page);
  // The first choice of Alba Nord fails with a message. Choosing the same team once more must ask
  // again, which the wait for its request proves.
  await backEnd.failNext('/team/1/players');
  await search.choose('Select Team', 'Alba Nord');
  await user.sees('The games of this team could not be loaded.');
  const release = await user.holds('**/team/1/teamstatsaggregate*');
  const isAsked = user.page.waitForRequest(/team\/1\/teamstatsaggregate/);
  await search.choose('Select Team', 'Alba Nord');
  await isAsked;
  await search.choose('Select Team', 'Costa Verde');
  await expect.poll(() => search.count('Goals').innerText()).toBe('66');
  // The wait starts before the release, otherwise the answer could pass unnoticed. All checks
  // after it run with the late figures of Alba Nord already received.
  const lateFigures = user.page.waitForResponse(/team\/1\/teamstatsaggregate/);
  release();
  await lateFigures;
  await expect.poll(() => search.rows.count()).toBe(50);
  for (const game of await search.listed('Name of the Game')) expect(game).toContain('Costa Verde');
  const clips = await search.clipsOf(search.count('Goals'));
  // Comparing with 66 equal names checks the number of clips and their team in one step.
  expect(clips.map(({ teamName }) => teamName)).toEqual(Array(66).fill('Costa Verde'));
});

test('clips are shared with the team, and play in its library', async ({ user }) => {
  const search = await searchesAlbaNord(user);
  for (const row of [0, 1]) await search.rows.nth(row).getByRole('checkbox').check();
  await search.press('Share Events');
  const library = new FoldersTab(user.page);
  await library.pick('First team - Alba Nord');
  await library.pick('Goalkeepers');
  await library.confirm();
  await user.sees('Successfully saved new files!');

  await user.opens('/my-team');
  await library.open();
  await library.openFolder('Goalkeepers');
  // The two ticked clips arrive as two files.
  await expect.poll(() => library.files.count()).toBe(2);
  const player = await library.playAll();
  await player.plays(player.videos.first());
  await expect
    .poll(() => user.page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime > 0))
    .toBe(true);
});

test('on a phone a select takes the place of the tabs, and the header opens the playlists', async ({ user }) => {
  const { page } = user;
  await page.setViewportSize({ width: 390, height: 844 });
  await user.signsInAsCoach();
  await user.opens('/account/1/scouting');
  await page.locator('ng-select', { hasText: 'Your Search' }).click();
  // With the select open, the tab of the same name must not be visible, so the option chosen next
  // can only come from the select.
  expect(await page.getByRole('tab', { name: 'Team Analysis' }).isVisible()).toBe(false);
  await page.getByRole('option', { name: 'Team Analysis' }).click();
  await user.isAt('/account/1/scouting/team');

  await page.getByRole('button', { name: 'Playlist', exact: true }).click();
  await user.isAt('/account/1/scouting/playlist');
  const list = new PlaylistsPage(page);
  await page.getByRole('button', { name: 'Folders' }).click();
  // The search for the button is limited to the popover, because the name of the playlist can also
  // stand elsewhere on the page.
  await page
    .locator('app-scouting-folder-popover')
    .getByRole('button', { name: 'Fast breaks for Thursday' })
    .first()
    .click();
  await expect.poll(() => list.clips.count()).toBe(5);
});

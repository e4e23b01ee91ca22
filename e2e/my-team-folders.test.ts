/*
 * Works through the Folders tab of My Team as a coach: playing and sharing clips, filing and
 * renaming reports, moving folders and deleting on a phone. openFolders signs in and hands over
 * the page object through which the tests act. File names and the folder tree are compared before
 * and after each change, mostly by polling, because the lists are redrawn after the server has
 * answered.
 */
import { expect } from 'vitest';
import { FoldersTab } from './pages/folders-tab';
import type { User } from './user';
import { test } from './velmora';

async function openFolders(user: User): Promise<FoldersTab> {
  await user.signsInAsCoach();
  await user.opens('/my-team');
  const library = new FoldersTab(user.page);
  await library.open();
  return library;
}

test('a coach plays a folder like a film and files two of its clips elsewhere', async ({ user }) => {
  const library = await openFolders(user);
  // Reads the folder that is open at the moment of the call, so the same function serves Team
  // meeting and later Goalkeepers.
  const names = () => library.files.allInnerTexts();
  await library.openFolder('Team meeting');
  // allInnerTexts() takes what is there without waiting. The fourth clip has to be seen first, or
  // the list to compare with could be too short.
  await library.files.nth(3).waitFor();
  const before = await names();

  const player = await library.playAll();
  await player.plays(player.videos.first());
  await player.plays(player.videos.nth(1));
  await player.tick(player.videos.nth(2), player.videos.first());
  await player.press('Share to');
  await library.pick('First team - Alba Nord');
  await library.pick('Goalkeepers');
  await library.typeName('Watch the far post');
  await user.sees('Successfully saved new files!');
  await player.press('Back');
  // Sharing copies: the folder that the clips came from keeps its files and their order.
  expect(await names()).toEqual(before);

  await library.openFolder('Goalkeepers');
  // Two clips were ticked but one name was typed. One copy takes that name, the other keeps the
  // name of the first clip.
  await expect.poll(names).toEqual(['Watch the far post', before[0]]);
  await library.chooseForFile(library.files.nth(1), 'Delete file');
  await library.confirm();
  await expect.poll(names).toEqual(['Watch the far post']);

  await library.openFolder('Team meeting');
  await library.files.first().getByRole('button', { name: 'Play video' }).click();
  const isPlaying = () => user.page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime > 0);
  await expect.poll(isPlaying).toBe(true);
});

test('a report is filed again from its viewer, and its folder stays open behind it', async ({ user }) => {
  const library = await openFolders(user);
  const { page } = user;
  await library.openFolder('Reports');
  // innerText() fails when several elements match, so this also demands that Reports holds exactly
  // one file.
  const report = await library.files.innerText();
  await library.chooseForFile(library.files, 'View file');
  await page.getByRole('button', { name: 'Upload to the folder' }).click();
  await library.pick('First team - Alba Nord');
  await library.pick('Goalkeepers');
  await user.sees('Successfully saved new file!');
  await page.locator('page-pdf-viewer').getByRole('button', { name: 'Back' }).click();

  await library.chooseForFile(library.files, 'Rename file');
  await library.typeName('Last game');
  await user.sees('Successfully updated the file!');
  await library.openFolder('Goalkeepers');
  // The copy still has the old name although the original was renamed after filing, so the two are
  // separate files.
  await library.files.getByText(report, { exact: true }).waitFor();
  await library.openFolder('Reports');
  await expect.poll(() => library.files.allInnerTexts()).toEqual(['Last game']);
});

test('a folder that could not be moved stays where it was, whatever happens to it next', async ({ user, backEnd }) => {
  const library = await openFolders(user);
  const move = async (name: string) => {
    await library.chooseForFolder(name, 'Move Folder');
    await library.pick('Goalkeepers');
  };
  await library.unfold('Team meeting');
  await library.unfold('Attack');
  // Each "> " is one level of depth: Fast breaks lies in Attack, which lies in Team meeting.
  const before = ['Team meeting', '> Attack', '> > Fast breaks', 'Reports', 'Goalkeepers'];
  await expect.poll(() => library.tree()).toEqual(before);
  await backEnd.failNext('/folders/');
  // Listening starts before the move, and is awaited after it. Begun later, it could miss a quick
  // answer and wait in vain.
  const refusal = user.page.waitForResponse((response) => response.status() === 500);
  await move('Attack');
  await refusal;

  // The search ignores case and keeps the parent of a match, so that its place can be seen, but
  // not the folders below it.
  await library.search('ATT');
  await expect.poll(() => library.tree()).toEqual(['Team meeting', '> Attack']);
  await library.chooseForFolder('Attack', 'Rename Folder');
  await library.typeName('Offence');
  // After the renaming the whole tree is back, with Offence still under Team meeting: the refused
  // move left nothing behind.
  await expect.poll(() => library.tree()).toEqual(before.map((name) => name.replace('Attack', 'Offence')));

  await move('Offence');
  // Goalkeepers is still folded, so the moved folder is out of sight until it is unfolded. It then
  // brings its subfolder along, one level deeper than itself.
  const after = ['Team meeting', 'Reports', 'Goalkeepers'];
  await expect.poll(() => library.tree()).toEqual(after);
  await library.unfold('Goalkeepers');
  await expect.poll(() => library.tree()).toEqual([...after, '> Offence', '> > Fast breaks']);
});

test('on a phone a clip is deleted from the folder chosen in the header', async ({ user }) => {
  await user.page.setViewportSize({ width: 390, height: 844 });
  const library = await openFolders(user);
  await library.openFolderInHeader('Team meeting');
  await library.files.nth(3).waitFor();
  // Skips the first name, as the first clip is the one to be deleted.
  const [, ...others] = await library.files.allInnerTexts();
  const player = await library.playAll();
  await player.tick(player.videos.first());
  await player.press('Delete Video');
  await library.confirm();
  await expect.poll(() => player.videos.count()).toBe(3);
  await player.press('Back');
  await expect.poll(() => library.files.allInnerTexts()).toEqual(others);

  // After a reload the list comes from the server, so the clip is gone there and not just on the
  // screen.
  await user.reloads();
  await library.open();
  await library.openFolderInHeader('Team meeting');
  await expect.poll(() => library.files.allInnerTexts()).toEqual(others);
  await user.page.getByRole('button', { name: 'Select account' }).click();
  await user.page.getByRole('option', { name: 'Juniors' }).click();
  // The message for an empty list has to come first; only then does a count of zero say something
  // about the other account.
  await user.sees('There is no elements in the list');
  expect(await user.page.getByText('Team meeting').count()).toBe(0);
});

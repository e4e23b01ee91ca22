/*
 * One account goes through an edit that is cancelled, one that is saved with a picture, and its
 * deletion, which is why the deletion has to come last. The sign-in at the end uses the address of
 * the deleted coach and must be refused.
 */
import { expect } from 'vitest';
import { ProfilePage } from './pages/profile-page';
import { test } from './velmora';

test('a coach changes his profile, then deletes it', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens('/user/profile');

  const profile = new ProfilePage(user.page);
  await profile.press('Edit');
  await profile.firstName.fill('Nobody');
  await profile.press('Cancel');
  await user.sees('Teresa');

  await profile.press('Edit');
  await profile.firstName.fill('Tere');
  await profile.choosePicture('src/assets/icon/icon-192.png');
  await profile.press('Save');
  await user.sees('User updated');
  await user.reloads();
  await user.sees('Tere');
  await expect.poll(() => profile.picture.getAttribute('src')).toContain('/images/');
  // The poll has already seen an address under /images/, so the side menu is compared with the
  // saved picture.
  const picture = await profile.picture.getAttribute('src');
  await user.page.locator(`app-side-menu img[src="${picture}"]`).waitFor({ state: 'attached' });

  await profile.press('Delete user');
  await profile.press('Continue');
  await user.sees('User deleted');
  await user.isAt('/auth/login');
  await user.signInPage.signIn('coach@albanord.example');
  await user.sees('Wrong User or Password!');
});

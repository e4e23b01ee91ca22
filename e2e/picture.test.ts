/*
 * Tests the picture dialog of the profile with SVG files made to measure. `choose` opens the
 * dialog and hands in a file, and `shownSize` reads the natural width of the picture that the
 * profile then shows.
 */
import { expect } from 'vitest';
import { ProfilePage } from './pages/profile-page';
import { test } from './velmora';

const picture = (width: number, height: number) => ({
  name: 'picture.svg',
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"/>`),
});

test('a picture is cropped to a square, and sent only while its dialog is open', async ({ user }) => {
  const { page } = user;
  const profile = new ProfilePage(page);
  const dialog = page.locator('page-addimagecomponent');
  const press = (button: string) => dialog.getByRole('button', { name: button }).click();
  const choose = async (width: number, height: number) => {
    await page.getByRole('button', { name: 'Change picture' }).click();
    await dialog.locator('input').setInputFiles(picture(width, height));
  };
  const shownSize = () => profile.picture.evaluate((image: HTMLImageElement) => image.naturalWidth);
  await user.signsInAsCoach();
  await user.opens('/user/profile');
  await profile.press('Edit');

  const release = await user.holds('**/images'); // a square one is sent after a second: on a busy machine before the tap
  await choose(500, 500);
  await press('CANCEL');
  await dialog.waitFor({ state: 'detached' });
  release();
  // Not square, so it goes through the crop step, and the shorter side sets the result: 480.
  await choose(640, 480);
  await press('Crop');
  await press('CONTINUE');
  await expect.poll(shownSize, { timeout: 20_000 }).toBe(480);
  await choose(1200, 1200);
  // A square one needs no tap, and 1200 comes out as 900.
  await expect.poll(shownSize, { timeout: 20_000 }).toBe(900);
  // Two answers for three files: the cancelled one must not have been sent after its release.
  expect(user.answers.filter((answer) => answer.endsWith(' /images'))).toHaveLength(2);
});

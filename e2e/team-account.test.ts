import { expect } from 'vitest';
import { test } from './velmora';

test('on a phone the header opens the menu and switches the team account', async ({ user }) => {
  const { page } = user;
  await page.setViewportSize({ width: 390, height: 844 });
  await user.signsInAsCoach();
  const menu = page.locator('app-side-menu');
  expect(await menu.isVisible()).toBe(false);

  await user.menu.choose('Scouting & Analysis', 'Past Games');
  await user.isAt('/account/1/game/search');
  await menu.waitFor({ state: 'hidden' });

  await page.getByRole('button', { name: 'Select account' }).click();
  await page.getByRole('option', { name: 'Juniors' }).click();
  await user.isAt('/account/2/game/search');
  await expect.poll(() => user.menu.target('Past Games')).toBe('/account/2/game/search');
});

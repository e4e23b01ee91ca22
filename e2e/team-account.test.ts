/*
 * Journeys in which the team account changes under an open page, by the user's choice or because
 * it was deleted elsewhere. The account number in the address shows which one is in use.
 */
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
  // The menu has to slide away first, since it would otherwise cover the header that is used next.
  await menu.waitFor({ state: 'hidden' });

  await page.getByRole('button', { name: 'Select account' }).click();
  await page.getByRole('option', { name: 'Juniors' }).click();
  // The page stays the same and just the account number changes, in the address as well as in the
  // menu's links.
  await user.isAt('/account/2/game/search');
  await expect.poll(() => user.menu.target('Past Games')).toBe('/account/2/game/search');
});

test('whose team account was deleted on another device goes on in the next one', async ({ user, backEnd }) => {
  await user.signsInAsCoach();
  await user.opens('/account/2/game/search');
  await user.sees('Juniors - Alba Nord');
  await backEnd.deleteTeamAccount(2);
  await user.reloads();
  await user.sees("You don't have permission for this.");
  await user.isAt('/account/1/team/select');
  await user.sees('First team - Alba Nord');

  // Now the last account is gone, too, so there is no next one and the user has to choose an
  // organization.
  await backEnd.deleteTeamAccount(1);
  await user.reloads();
  await user.isAt('/organization/select');
});

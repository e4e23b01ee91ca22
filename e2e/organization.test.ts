/*
 * Changes team accounts and organizations, and checks what that does to the menu of those
 * concerned. Grants are toggled by the row of the member, where row 0 is the one who created the
 * account, and take effect once the team account is saved.
 */
import { expect } from 'vitest';
import { OrganizationPage } from './pages/organization-page';
import { test } from './velmora';

const guest = 'guest@albanord.example';

test('a member of a new team account sees what he was granted', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens('/organization');
  const organization = new OrganizationPage(user.page);
  await organization.addTeamAccount('Cadets');
  // The creator has this grant from the start, so toggling takes it away. That is why Manage Teams
  // leaves his menu when he changes to Cadets.
  await organization.toggleGrant(0, 'manage teams');
  await organization.addMember(guest);
  await organization.toggleGrant(1, 'view game');
  await organization.saveTeamAccount();
  await expect.poll(() => organization.teamAccounts.allTextContents()).toEqual(['Cadets', 'Juniors', 'First team']);

  await expect.poll(() => user.menu.entries()).toContain('Manage Teams');
  await user.header.chooseTeamAccount('Cadets');
  await expect.poll(() => user.menu.entries()).not.toContain('Manage Teams');
  // Links in the menu carry the chosen team account; the new one is the third.
  await expect.poll(() => user.menu.target('Past Games')).toBe('/account/3/game/search');

  await user.menu.signOut();
  await user.isAt('/auth/login');
  await user.page.goBack(); // on the club's laptop the next one must not find the members
  await user.isAt('/auth/login');
  await user.signInPage.signIn(guest);
  await user.isAt('/account/3/game/search');
  // Compares the whole menu in order, so an entry too many fails just like a missing one.
  await expect
    .poll(() => user.menu.entries())
    .toEqual([...['Scouting & Analysis', 'Past Games'], 'My Team', ...['General', 'My Organizations', 'Profile']]);
});

test('a team account that could not be deleted outlives its next edit', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens('/organization');
  const organization = new OrganizationPage(user.page);
  // Answers a single request in place of the server. The second deletion below gets through
  // because the route is used up by then.
  await user.page.route('**/equipo/2', (route) => route.fulfill({ status: 500 }), { times: 1 });
  await organization.deleteTeamAccount('Juniors');
  await user.sees('The team account could not be deleted.');
  await organization.teamAccounts.filter({ hasText: 'Juniors' }).click();
  // Saving after the refused deletion must not carry the deletion out after all; the reload then
  // shows what the server really kept.
  await organization.saveTeamAccount();
  await user.reloads();
  await user.sees('Juniors');

  await organization.deleteTeamAccount('Juniors');
  await expect.poll(() => organization.teamAccounts.allTextContents()).toEqual(['First team']);
});

test('an organization is renamed on a phone', async ({ user }) => {
  await user.page.setViewportSize({ width: 390, height: 844 });
  await user.signsInAsCoach();
  await user.opens('/organization');
  // On a narrow screen the list of organizations has to be opened before one can be renamed.
  await user.page.getByRole('button', { name: 'Organizations' }).click();
  await new OrganizationPage(user.page).rename('Alba Nord', 'Alba Sud');
  await user.page.getByRole('button', { name: 'Alba Sud' }).click();
  await user.sees('First team');
});

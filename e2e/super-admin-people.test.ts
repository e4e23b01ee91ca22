/*
 * Journeys of a super-admin through users, organizations and team accounts, and through the app as
 * a coach sees it. New and changed records are looked up again after saving, so that the lists
 * prove what was stored. The last two journeys mark the borders of the area: it opens for a
 * super-admin without a team account, and stays shut for a coach.
 */
import { expect } from 'vitest';
import { AllGamesPage } from './pages/all-games-page';
import { OrganizationPage } from './pages/organization-page';
import { SuperAdminPage } from './pages/super-admin-page';
import { test } from './velmora';

const coach = 'coach@albanord.example';
const superAdmin = 'admin@velmora.example';

test('a super-admin registers a user with his organization and its first team account', async ({ user }) => {
  await user.opensSuperAdminArea();
  const page = new SuperAdminPage(user.page);
  await page.press('CREATE User');
  const email = 'marta@costaverde.example';
  await page.fill({ 'Firstname*': 'Marta', 'Lastname*': 'Costa', 'E-Mail*': email, 'Street*': 'Carrer Nou 1' });
  await page.fill({ 'City*': 'Barcelona', 'Postalcode*': '08001', 'Country*': 'ES', 'Language Code*': 'es' });
  await page.fill({ 'Preliminary Password*': 'handball8' });
  await page.press('Create user');
  await page.fill({ 'Organization Name*': 'Costa Verde' });
  await page.press('Create Account');
  // Creating the organization leads straight to the editor of its first team account, so no
  // further choice is needed here.
  const { editor } = new OrganizationPage(user.page);
  await editor.getByLabel('Name').fill('Seniors');
  await page.press('Confirm');
  // The editor has to be gone before the search, or the next actions would meet a dialog that
  // still covers the list.
  await editor.waitFor({ state: 'detached' });

  // Part of the address in capitals is enough to find the user, and the count of 1 rules out a
  // second match.
  await page.search('MARTA@');
  await user.sees('Records : 1');
  await page.chooseAction(email, 'View Accounts');
  await user.sees('Name: Seniors - Costa Verde');
  await page.press('Close');
  await page.chooseAction(email, 'Edit User');
  // The value of an input is no text of the page, so it is read from the field, and polled because
  // the form may open before it is filled.
  await expect.poll(() => user.page.getByLabel('Postalcode*').inputValue()).toBe('08001');
});

test('a super-admin sees the app as a coach sees it, and comes back', async ({ user }) => {
  await user.opensSuperAdminArea();
  const page = new SuperAdminPage(user.page);
  await page.chooseAction(coach, 'Impersonate User');
  await user.isAt('/user/profile');
  await user.sees('Teresa');
  await expect.poll(() => user.menu.entries()).toContain('Manage Teams');
  // Absence is read once, and after 'Manage Teams' has appeared: a menu that is still empty would
  // pass this check, too.
  expect(await user.menu.entries()).not.toContain('Super Admin Menu');

  await page.press('Super Admin Login');
  await user.isAt('/super-admin');
  await expect.poll(() => user.menu.entries()).toContain('Super Admin Menu');
  await user.sees(coach);
});

test('an organization keeps its name until the new one is stored', async ({ user, backEnd }) => {
  await user.opensSuperAdminArea();
  const page = new SuperAdminPage(user.page);
  await page.openTab('Accounts');
  await page.chooseUser(coach);
  await page.press('Edit Account');
  await page.fill({ 'Organization Name*': 'Alba Sud' });
  await page.press('Close');
  // Closing throws the typed name away, so the list must not have taken it over while it was being
  // typed.
  await expect.poll(() => page.accounts.allTextContents()).toEqual([expect.stringContaining('Alba Nord')]);

  await page.press('Edit Account');
  await page.fill({ 'Organization Name*': 'Alba Sud' });
  // The first save fails and the second goes through. The name is not typed again in between, so
  // the form has to stay open and keep it.
  await backEnd.failNext('/api/v1/accounts/1');
  await page.press('Save Account');
  await user.page.getByText('The organization could not be saved').waitFor();
  await page.press('Save Account');
  await expect.poll(() => page.accounts.allTextContents()).toEqual([expect.stringContaining('Alba Sud')]);
});

test('a super-admin needs no team account of his own', async ({ user, backEnd }) => {
  // Membership is taken away before signing in. With no team account to open, the first page is
  // the choice of organizations.
  await backEnd.removeMember(1, superAdmin);
  await user.opens('/');
  await user.signInPage.signIn(superAdmin);
  await user.isAt('/organization/select');
  await user.menu.choose('', 'Super Admin Menu');
  await user.isAt('/super-admin');
  // After a reload the rights have to be found again without any team account to lead to them.
  await user.reloads();
  await user.sees(coach);
  await user.isAt('/super-admin');

  await new SuperAdminPage(user.page).openTab('Games');
  const tab = new AllGamesPage(user.page);
  await tab.changeDate(tab.games.filter({ hasText: 'Monte Olivo' }).first());
  await user.sees('Successfully date change to Game from server!');
  // With `autostart=1` the run begins by itself, so nothing is pressed before the progress is
  // awaited.
  await user.opens('/super-admin/regenerate-stats?gids=1&autostart=1');
  await user.sees('Progress: 100%');
  await user.sees('Errors: 0');
});

test('a coach finds no way into the super-admin area', async ({ user }) => {
  await user.signsInAsCoach();
  expect(await user.menu.entries()).not.toContain('Super Admin Menu');
  // A missing menu entry does not close the address. Typed in directly, it has to lead back to the
  // coach's first page.
  await user.opens('/super-admin');
  await user.isAt('/account/1/team/select');
});

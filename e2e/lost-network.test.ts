/*
 * Breaks single requests or the whole connection and checks that the app finds its way back by
 * itself. Routes on the page fail, or hold back, what the app asks for, and each test then takes
 * the step that should recover. The failure is always set up before the action that meets it.
 */
import { expect } from 'vitest';
import { PastGamesPage } from './pages/past-games-page';
import { test } from './velmora';

test('an app that was opened without a network fills itself once there is one', async ({ user }) => {
  const { page } = user;
  await user.signsInAsCoach();

  await page.route('**/api/**', (route) => route.abort());
  await user.reloads();
  await user.sees('My Profile');
  await user.sees('Network Issues');
  await user.isAt('/user/profile');
  expect(await user.menu.entries()).not.toContain('Past Games');

  // The route goes first: requests sent on coming back online would otherwise still be aborted.
  await page.unroute('**/api/**');
  await page.context().setOffline(true);
  await page.context().setOffline(false); // only the change tells the app
  await user.sees('First team - Alba Nord');
  await user.sees('Teresa');
  await expect.poll(() => user.menu.entries()).toContain('Past Games');
  // The data arrives without moving the user away from the page he is on.
  await user.isAt('/user/profile');
});

test('a page whose files went with a new build is loaded from its address', async ({ user }) => {
  await user.signsInAsCoach();
  // Only the first request for a chunk fails, so loading the page from its address can succeed.
  await user.page.route('**/chunk-*.js', (route) => route.fulfill({ status: 404 }), { times: 1 });
  await user.menu.choose('Scouting & Analysis', 'Past Games');
  await user.isAt('/account/1/game/search');
  await new PastGamesPage(user.page).games.first().waitFor();
});

test('on a phone a switch that fails leaves the way back to the former team account', async ({ user }) => {
  const { page } = user;
  await page.setViewportSize({ width: 390, height: 844 });
  await user.signsInAsCoach();
  const choose = async (name: string) => {
    await page.getByRole('button', { name: 'Select account' }).click();
    await page.getByRole('option', { name }).click();
  };

  await page.route('**/account-equipo/2/**', (route) => route.abort());
  await choose('Juniors');
  // The address changes to the new account although its data never arrives, so the choice has to
  // stay usable while the page is loading.
  await user.isAt('/account/2/team/select');
  await user.sees('Loading account...');
  await choose('First team');
  await user.isAt('/account/1/team/select');
  await user.sees('Coaching Zone');
});

test('whose result is lost at the end of a game can sign in anew at once', async ({ user, backEnd }) => {
  const game = await user.startsGame('Simple');
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.endFirstHalf();
  // The half is saved before the failure is ordered below, so it cannot be the request that fails.
  await user.sees('Successfully saved First Half Game Stats on server!');
  await game.startClock();
  await backEnd.failNext('/result');
  // Keeps the list of games from arriving, so that the page is still waiting when the user signs
  // in.
  await user.holds('**/season/*/games');
  await user.holds('**/chunk-*.js'); // nothing that comes now has to be loaded first
  await game.endGame();
  await user.sees('Please wait...');
  await game.answer('Login');
  await user.signInPage.signIn('coach@albanord.example');
  // The offer to sync shows that the lost result is still there after the new sign-in.
  await user.sees('Sync Data');
});

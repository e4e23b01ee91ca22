/*
 * Journeys through team accounts that are addressed by number and through the life of a sign-in.
 * Requests are held back, refused or aborted on purpose, so that short states between two pages
 * can be observed. The recorded answers of the browser then tell how often a request was made.
 */
import { expect } from 'vitest';
import { test } from './velmora';

test('each team account has its own addresses', async ({ user }) => {
  await user.signsInAsCoach();

  await user.opens('/account/1/game/search');
  await user.sees('Past games');
  await user.reloads();
  await user.sees('Past games');
  await user.isAt('/account/1/game/search');

  // While these seasons are held back the page of account 2 has to show that it is loading,
  // instead of going on with the games of account 1.
  const openSeasons = await user.holds('**/account-equipo/2/seasons');
  await user.opens('/account/2/game/search');
  await user.sees('Loading account...');
  openSeasons();
  await user.sees('Past games');
  await user.isAt('/account/2/game/search');
  await expect.poll(() => user.menu.target('Past Games')).toBe('/account/2/game/search');
});

test('an expired sign-in renews itself once, survives a lost connection and ends when it is revoked', async ({
  user,
  backEnd,
}) => {
  const answers = (text: string): number => user.answers.filter((answer) => answer.includes(text)).length;
  await user.signsInAsCoach();
  await user.opens('/user/profile');
  await user.sees('First team - Alba Nord');

  // The renewal is held until both requests have been answered with 401. If it could finish
  // earlier, the second request might already carry the new token, and a single renewal would
  // prove nothing.
  const renew = await user.holds('**/loginwithrefresher');
  await backEnd.refuseToken(user.tokens!.accessToken);
  await user.header.chooseTeamAccount('Juniors');
  await user.menu.choose('General', 'My Organizations');
  await expect.poll(() => answers('401 ')).toBe(2);
  renew();
  await user.sees('Juniors - Alba Nord');
  await user.sees('First team');
  expect(answers('/loginwithrefresher')).toBe(1);

  await backEnd.refuseToken(user.tokens!.accessToken);
  // An aborted request is a lost connection, not a refusal, so the refresher token stays good and
  // can renew the sign-in once the route is open again.
  await user.page.route('**/loginwithrefresher', (route) => route.abort());
  await user.reloads();
  await user.isAt('/user/profile');
  await user.page.unroute('**/loginwithrefresher');
  await user.opens('/organization/select');
  await user.sees('First team');

  await backEnd.refuseToken(user.tokens!.accessToken);
  await backEnd.refuseToken(user.tokens!.refresherToken);
  await user.reloads();
  await user.isAt('/auth/login');
});

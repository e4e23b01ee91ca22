/*
 * Journeys through the ways of signing in: by password, with a language in the address, and by a
 * link that carries the tokens. Each one checks the address that the user lands on and, where
 * grants or language matter, the exact order of the menu.
 */
import { expect } from 'vitest';
import { test } from './velmora';

const coach = 'coach@albanord.example';

test('a coach signs in at the second try and finds the pages that his grants allow', async ({ user }) => {
  await user.opens('/');
  await user.signInPage.signIn(coach, 'handball8');
  await user.sees('Wrong User or Password!');
  await user.signInPage.signIn(coach);
  await user.isAt('/account/1/team/select');
  await expect
    .poll(() => user.menu.entries())
    .toEqual([
      ...['Create Game', 'Track Games', 'Schedule Game', 'New Game'],
      ...['Scouting & Analysis', 'Past Games', 'My Dashboards', 'Scouting'],
      ...['Coaching Zone', 'Game System', 'Manage Teams'],
      'My Team',
      ...['General', 'My Organizations', 'Profile'],
    ]);

  await user.menu.signOut();
  await user.isAt('/auth/login');
  await user.signInPage.signIn('starter@albanord.example');
  await user.isAt('/account/1/game/start');
  // Captions of groups count as entries here. The starter has a single page left of 'Create Game',
  // so 'New Game' stands without that caption.
  await expect
    .poll(() => user.menu.entries())
    .toEqual(['New Game', 'My Team', 'General', 'My Organizations', 'Profile']);
});

test('the language of the first address stays', async ({ user }) => {
  const spanish = ['Nuevo partido', 'Mi equipo', 'General', 'Mis organizaciones', 'Perfil'];
  await user.opens('/?lang=es');
  await user.signInPage.signIn('starter@albanord.example');
  await user.isAt('/account/1/game/start');
  await expect.poll(() => user.menu.entries()).toEqual(spanish);

  // The address has been compared with its query included, so `?lang=es` is gone by now and the
  // reload has to find the language elsewhere.
  await user.reloads();
  await user.sees('Nuevo partido');
  await expect.poll(() => user.menu.entries()).toEqual(spanish);
});

test('a link with a token signs in and opens its page', async ({ user, backEnd }) => {
  const tokens = await backEnd.signIn(coach);
  // The link carries the whole token pair as JSON. Base64url has neither slashes nor padding, so
  // the text stays one segment of the path.
  const token = Buffer.from(JSON.stringify(tokens)).toString('base64url');
  await user.opens(`/auth/login/token/${token}?redirect=/account/2/game/search`);
  await user.isAt('/account/2/game/search');
  await user.sees('Past games');
});

/*
 * Checks how the account services publish what they read when answers come late or a save changes
 * the grants. Each test starts the services on the fixture's back end, stores a token pair, then
 * looks at the published values. Slow answers are held back with later, so the test decides which
 * one arrives last.
 */
import type { AccountEquipo } from '../api/model/account.model';
import { later, pairOf, settled, startAccounts } from './accounts.fixture';
import { saveAccountEquipo } from './organization/team-accounts';

const EQUIPO = 'accounts/user/7/account/3/equipo';

it.each([
  { name: 'creates', id: undefined, request: `POST ${EQUIPO}` },
  { name: 'updates', id: 5, request: `PUT ${EQUIPO}/5` },
])('$name a team account, then fetches the grants anew', async ({ id, request }) => {
  // The first pair grants create_game and view_game in team account 5, so "dashboard" can only
  // come from the renewed token.
  const renewed = pairOf({ accountEquipos: ['5:dashboard'] });
  const app = startAccounts({
    [request]: (body: AccountEquipo) => ({ ...body, id: 5 }),
    'POST registration/loginwithrefresher': renewed,
  });
  await app.users.loginByToken(pairOf());
  const record = { id, name: 'Juniors', account: { id: 3, name: '' } } as AccountEquipo;
  expect(await app.accounts.saveAccountEquipo(record)).toMatchObject({ id: 5, name: 'Juniors' });
  // Saving resolves without waiting for the renewal.
  await settled();
  expect(app.accountEquipos.selectedAccountEquipo$.value?.grants).toEqual(['dashboard']);
});

it('finds an organization, reading the list first when there is none yet', async () => {
  const { accounts, storage, requests } = startAccounts({ 'GET accounts/user/7': [{ id: 12, name: 'Alba Nord' }] });
  await storage.saveToken(pairOf());
  expect(await accounts.getAccountById('12')).toMatchObject({ name: 'Alba Nord' });
  expect(await accounts.getAccountById(13)).toBeNull();
  // This publishes an empty list, not null, so the next lookup finds nothing and sends no second
  // request.
  accounts.unselectSelectedAccounts();
  expect(await accounts.getAccountById(12)).toBeNull();
  expect(requests).toEqual(['GET accounts/user/7']);
});

it('drops the team accounts of an organization that the user has left meanwhile', async () => {
  const slow = later<unknown>();
  const { accounts, storage } = startAccounts({
    'GET accounts/user/7/account/3/equipos': slow.answer,
    'GET accounts/user/7/account/4/equipos': [{ id: 41 }],
  });
  await storage.saveToken(pairOf());
  // Not awaited, so that the read for organization 3 is still open when the one for 4 begins.
  const former = accounts.getAccountEquipos(3);
  await accounts.getAccountEquipos(4);
  slow.give([{ id: 31 }]);
  await former;
  expect(accounts.lastAccountEquipos$.value).toEqual([{ id: 41 }]);
});

it('keeps listing the organization that the user has gone on to while a team account was saved', async () => {
  const slow = later<unknown>();
  const { accounts, core, storage } = startAccounts({
    [`PUT ${EQUIPO}/5`]: slow.answer,
    'GET accounts/user/7/account/3/equipos': [{ id: 5 }],
    'GET accounts/user/7/account/4/equipos': [{ id: 41 }],
  });
  await storage.saveToken(pairOf());
  await accounts.getAccountEquipos(3);
  const saving = saveAccountEquipo(core, 3, { id: 5, account: { id: 3, name: '' } } as AccountEquipo);
  // The PUT for organization 3 is still open here; whatever follows it must leave the list of 4 in
  // place.
  await accounts.getAccountEquipos(4);
  slow.give({ id: 5 });
  await saving;
  await settled();
  expect(accounts.lastAccountEquipos$.value).toEqual([{ id: 41 }]);
});

it('keeps the names read last, whichever answer comes last', async () => {
  const slow = [later<unknown>(), later<unknown>()];
  const { accounts, accountEquipos, storage, answers } = startAccounts({
    'GET accounts/user/7': slow[0].answer,
    'GET account-equipos/user/7': slow[1].answer,
  });
  await storage.saveToken(pairOf());
  const read = () => Promise.all([accounts.getAccounts(), accountEquipos.getAccountEquipos()]);
  const former = read();
  // The fixture looks an answer up when the request arrives, so both requests must be out before
  // the answers are replaced.
  await settled();
  answers['GET accounts/user/7'] = answers['GET account-equipos/user/7'] = [{ id: 3, name: 'Alba Sud' }];
  await read();
  // The older reads now end last, with the older name.
  for (const { give } of slow) give([{ id: 3, name: 'Alba Nord' }]);
  await former;
  const listed = [accounts.accounts$.value, accountEquipos.accountEquipos$.value];
  expect(listed).toMatchObject([[{ name: 'Alba Sud' }], [{ name: 'Alba Sud' }]]);
});

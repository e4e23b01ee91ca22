/*
 * Runs the registration routes over real calls against a backend started anew for each test. The
 * tests follow a user from sign-in through token renewal, registration, proof of the address,
 * password change, blocking and deletion. What a token grants is read from its claims, and what it
 * opens is measured by the status of a further call. Fixed user ids in the paths rely on the fresh
 * start, for example 7 and 8 for the first two users who register.
 */
import type { AccessTokenClaims, TokenPair, User } from '../../src/app/api/model/registration.model';
import { PASSWORD, startBackend, type RunningBackend } from '../backend.fixture';

const BASE = '/api/v1/registration';
const TENANT = 'tenant/velmora';

let backend: RunningBackend;
const statusOf = async (...call: Parameters<RunningBackend['call']>) => (await backend.call(...call)).status;
const login = (email: string, password: string) => statusOf('POST', `${BASE}/login/${TENANT}`, { email, password });
const renew = (refresherToken: unknown) =>
  backend.call<TokenPair>('POST', `${BASE}/loginwithrefresher`, { refresherToken });
/**
 * The middle of the three token parts is the payload, JSON in base64url. The signature is not
 * checked here; the tests leave that to the backend.
 */
const claimsOf = ({ accessToken }: TokenPair) =>
  JSON.parse(Buffer.from(accessToken.split('.')[1], 'base64url').toString()) as AccessTokenClaims;

beforeEach(async () => (backend = await startBackend()));
afterEach(() => backend.stop());

test('a sign-in tells who the user is and which team accounts are his', async () => {
  // An entry in accountEquipos joins the id of a team account and a grant with a colon.
  expect(claimsOf(await backend.signIn('starter@albanord.example'))).toMatchObject({
    sub: 2,
    username: 'Nil Ferrer',
    roles: [],
    accountEquipos: ['1:create_game'],
    superAdmin: false,
  });
  expect(claimsOf(await backend.signIn('newcomer@albanord.example')).roles).toEqual(['restricted']);
  // The address is found whatever its case.
  expect(await login('COACH@albanord.example', PASSWORD)).toBe(200);
  for (const [email, password] of [
    ['coach@albanord.example', 'wrong'],
    ['nobody@albanord.example', PASSWORD],
  ]) {
    // A wrong password and an unknown address get the same status, so the answer does not tell
    // which addresses are registered.
    expect(await login(email, password)).toBe(400);
  }
});

test('only a valid access token opens a record, and only the own one', async () => {
  const coach = await backend.signIn('coach@albanord.example');
  const newcomer = await backend.signIn('newcomer@albanord.example');
  // Splits at the last dot only: "a.b.c" gives "a.b" and "c", so content keeps header and payload
  // together.
  const [content] = coach.accessToken.split(/\.(?=[^.]+$)/);
  // The coach's content with the signature of another genuine token: both halves come from the
  // backend, but they do not belong together.
  const forged = `${content}.${newcomer.accessToken.split('.')[2]}`;
  // 401 means that the token is not accepted, 403 that it is but does not reach this record, and
  // 501 that the route is not built. A refresher token does not pass as an access token.
  const cases: [string | undefined, string, number][] = [
    [undefined, `${BASE}/user/1`, 401],
    [forged, `${BASE}/user/1`, 401],
    [coach.refresherToken, `${BASE}/user/1`, 401],
    [coach.accessToken, `${BASE}/user/1`, 200],
    [coach.accessToken, `${BASE}/user/2`, 403],
    [coach.accessToken, `${BASE}/users`, 403],
    [newcomer.accessToken, `${BASE}/user/4`, 200],
    [newcomer.accessToken, '/api/v1/accounts/user/4', 200],
    [newcomer.accessToken, '/api/v1/account-equipos/user/4', 403],
    [coach.accessToken, '/api/v1/never-built', 501],
  ];
  // The path stands on both sides so that a failure shows which case broke.
  for (const [token, path, status] of cases)
    expect([path, await statusOf('GET', path, undefined, token)]).toEqual([path, status]);
  const { body } = await backend.call<User>('GET', `${BASE}/user/1`, undefined, coach.accessToken);
  expect(Object.keys(body)).not.toContain('passwordHash');
});

test('an expired access token is renewed as often as needed, until the refresher is void', async () => {
  await backend.stop();
  // A lifetime of minus one second makes access tokens expired from the moment they are issued.
  backend = await startBackend({ accessTokenSeconds: -1 });
  const pair = await backend.signIn('coach@albanord.example');
  expect(await statusOf('GET', `${BASE}/user/1`, undefined, pair.accessToken)).toBe(401);
  // The refresher has to outlive a restart, and the two renewals after it show that using it does
  // not consume it.
  await backend.restart();
  expect((await renew(pair.refresherToken)).status).toBe(200);
  expect((await renew(pair.refresherToken)).status).toBe(200);
  await backend.call('POST', '/test/refuse-token', { token: pair.refresherToken });
  // An access token, null and plain text in place of a refresher end in the same 401 as one that
  // was refused.
  for (const refresher of [pair.refresherToken, pair.accessToken, null, 'x'])
    expect((await renew(refresher)).status).toBe(401);
});

test('registration, validation and a new password by mail', async () => {
  const email = 'Eva@albanord.example';
  const register = (body: object) => backend.call<TokenPair>('POST', `${BASE}/register/${TENANT}`, body);
  // Seven characters are one too few; "eightchr" has exactly the eight that are needed.
  expect((await register({ email, password: 'seven77' })).status).toBe(400);
  expect((await register({ email: 'eva', password: 'eightchr' })).status).toBe(400);
  // superAdmin and validated are sent along to show that a client cannot set them: the claims
  // below stay restricted and without super-admin rights.
  const { body: pair } = await register({
    email,
    password: 'eightchr',
    firstName: 'Eva',
    superAdmin: true,
    validated: true,
  });
  expect(claimsOf(pair)).toMatchObject({ username: 'Eva', roles: ['restricted'], superAdmin: false });
  // The same address in lower case counts as taken.
  expect((await register({ email: 'eva@albanord.example', password: 'eightchr' })).status).toBe(409);

  const validation = { verificationCode: await backend.lastCode(email) };
  // A code mailed for validation does not change a password.
  expect(await statusOf('POST', `${BASE}/changepassword`, { ...validation, newPassword: 'stolen' })).toBe(400);
  // Opening the validation link a second time succeeds as well.
  for (const status of [204, 204]) expect(await statusOf('POST', `${BASE}/verify`, validation)).toBe(status);
  expect(await statusOf('POST', `${BASE}/verify`, { verificationCode: 'x' })).toBe(400);
  expect(claimsOf(await backend.signIn(email, 'eightchr')).roles).toEqual([]);

  for (const address of [email, 'nobody@albanord.example']) {
    // An unknown address gets the same answer as a registered one.
    expect(await statusOf('POST', `${BASE}/recover/${TENANT}`, { email: address })).toBe(204);
  }
  // Three characters are enough here, since the minimum of eight applies to registration only.
  const recovery = { verificationCode: await backend.lastCode(email), newPassword: 'new' };
  expect(await statusOf('POST', `${BASE}/changepassword`, { newPassword: 'new' })).toBe(400);
  expect(await statusOf('POST', `${BASE}/changepassword`, recovery)).toBe(204);
  // A recovery code works once, and the change also ends sign-ins made before it, as the next
  // check shows.
  expect(await statusOf('POST', `${BASE}/changepassword`, recovery)).toBe(400);
  expect((await renew(pair.refresherToken)).status).toBe(401);
  expect(await login(email, 'eightchr')).toBe(400);
  expect(await login(email, 'new')).toBe(200);
});

test('an invitation waits for whoever proves its address, by a new password too', async () => {
  const { accessToken: coach } = await backend.signIn('coach@albanord.example');
  const email = 'eva@albanord.example';
  const users = [{ userEmail: email, grants: ['view_game'] }];
  // The invitation is stored under the address before any user has it.
  await backend.call('POST', '/api/v1/accounts/user/1/account/1/equipo', { users }, coach);
  const register = async () =>
    (await backend.call<TokenPair>('POST', `${BASE}/register/${TENANT}`, { email, password: PASSWORD })).body;
  const { accessToken: stranger } = await register();
  // The first to register has not proven the address, so deleting that user must leave the
  // invitation in place.
  expect(await statusOf('DELETE', `${BASE}/user/7`, undefined, stranger)).toBe(204);

  const again = await register();
  // The second registration does not see the invitation either until the address is proven.
  expect(claimsOf(again).accountEquipos).toEqual([]);
  const { accessToken: former } = again;
  expect((await backend.call('GET', '/api/v1/accounts/user/8', undefined, former)).body).toEqual([]);
  await backend.call('POST', `${BASE}/recover/${TENANT}`, { email });
  const recovery = { verificationCode: await backend.lastCode(email), newPassword: 'new' };
  expect(await statusOf('POST', `${BASE}/changepassword`, recovery)).toBe(204);
  // The code came by mail, so using it proves the address and the invitation takes effect.
  expect(claimsOf(await backend.signIn(email, 'new'))).toMatchObject({ roles: [], accountEquipos: ['3:view_game'] });
  // The token from before the proof still gets 403, although its user is validated by now.
  expect(await statusOf('GET', '/api/v1/account-equipos/user/8', undefined, former)).toBe(403);
});

test('a profile is saved by its user, the e-mail address only by a super-admin', async () => {
  const { accessToken: coach } = await backend.signIn('coach@albanord.example');
  const { accessToken: admin } = await backend.signIn('admin@velmora.example');
  const save = (body: object, token: string) => backend.call<User>('PUT', `${BASE}/user/1`, body, token);
  // The coach may change the name and the flag; the id and the address are dropped without an
  // error.
  const changes = { id: 5, email: 'other@albanord.example', firstName: 'Tere', swapFieldHalftime: true };
  expect((await save(changes, coach)).body).toMatchObject({
    id: 1,
    email: 'coach@albanord.example',
    firstName: 'Tere',
    lastName: 'Campo',
    swapFieldHalftime: true,
  });
  expect((await save({ firstName: { a: 1 } }, coach)).status).toBe(400);
  expect((await save({ email: 'guest@albanord.example' }, admin)).status).toBe(409);

  // Both the old and the new address are invited to one team account, so the change of address
  // makes two memberships meet. That team account must then count once.
  const users = ['coach@albanord.example', 'other@albanord.example'].map((userEmail) => ({ userEmail }));
  await backend.call('POST', '/api/v1/accounts/user/1/account/1/equipo', { users }, coach);
  await save({ email: 'other@albanord.example' }, admin);
  expect(claimsOf(await backend.signIn('other@albanord.example')).accountEquipos).toHaveLength(3);
});

test('blocked and deleted users are out at once, an impersonation opens everything of the user', async () => {
  const { accessToken: admin } = await backend.signIn('admin@velmora.example');
  const starter = await backend.signIn('starter@albanord.example');
  const impersonate = (id: number) =>
    backend.call<TokenPair>('POST', `${BASE}/impersonate/user/${id}`, undefined, admin);

  const { body: pair } = await impersonate(4);
  const { body: renewed } = await renew(pair.refresherToken);
  // With a token of his own this user gets 403 on the same kind of path; the impersonation gets
  // through, even after a renewal.
  expect(await statusOf('GET', '/api/v1/account-equipos/user/4', undefined, renewed.accessToken)).toBe(200);

  expect(await statusOf('DELETE', `${BASE}/block/user/2`, undefined, admin)).toBe(204);
  expect(await statusOf('GET', `${BASE}/user/2`, undefined, starter.accessToken)).toBe(401);
  expect((await renew(starter.refresherToken)).status).toBe(401);
  expect(await login('starter@albanord.example', PASSWORD)).toBe(400);
  expect((await impersonate(2)).status).toBe(409);
  const { body: blocked } = await backend.call<User>('GET', `${BASE}/user/2`, undefined, admin);
  expect(blocked.email).toContain('BLOCKED');
  const search = '/api/v1/admin/users?skip=0&take=9&filter=blocked';
  expect((await backend.call('GET', search, undefined, admin)).body).toEqual([blocked]);
  // The address sent back still carries the mark, so saving another field leaves the user blocked.
  // Sending the address without the mark, as below, lets him in again.
  await backend.call('PUT', `${BASE}/user/2`, { ...blocked, lastName: 'Soler' }, admin);
  expect(await login('starter@albanord.example', PASSWORD)).toBe(400);
  await backend.call('PUT', `${BASE}/user/2`, { email: 'starter@albanord.example' }, admin);
  const { accessToken } = await backend.signIn('starter@albanord.example');

  expect(await statusOf('DELETE', `${BASE}/user/2`, undefined, accessToken)).toBe(204);
  expect(await statusOf('GET', `${BASE}/user/2`, undefined, accessToken)).toBe(401);
  const again = { email: 'starter@albanord.example', password: PASSWORD };
  // Whoever registers with the address of a deleted user does not inherit his team accounts.
  expect(
    claimsOf((await backend.call<TokenPair>('POST', `${BASE}/register/${TENANT}`, again)).body).accountEquipos,
  ).toEqual([]);
});

test('an impersonation ends with the sign-ins of its super-admin', async () => {
  const email = 'admin@velmora.example';
  const impersonate = async ({ accessToken }: TokenPair) =>
    (await backend.call<TokenPair>('POST', `${BASE}/impersonate/user/1`, undefined, accessToken)).body;
  const first = await impersonate(await backend.signIn(email));
  await backend.call('POST', `${BASE}/recover/${TENANT}`, { email });
  const recovery = { verificationCode: await backend.lastCode(email), newPassword: 'new' };
  await backend.call('POST', `${BASE}/changepassword`, recovery);
  // The new password voids the super-admin's sign-ins, and the impersonation started from them
  // goes too.
  expect((await renew(first.refresherToken)).status).toBe(401);

  const admin = await backend.signIn(email, 'new');
  const second = await impersonate(admin);
  // The super-admin blocks his own user, which ends the second impersonation: neither its
  // refresher nor its access token works afterwards.
  expect(await statusOf('DELETE', `${BASE}/block/user/6`, undefined, admin.accessToken)).toBe(204);
  expect((await renew(second.refresherToken)).status).toBe(401);
  expect(await statusOf('GET', `${BASE}/user/1`, undefined, second.accessToken)).toBe(401);
});

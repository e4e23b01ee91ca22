/*
 * Checks over HTTP who may create, rename and change organizations and team accounts, and what the
 * lists show to whom. Each test gets a back end of its own with three users signed in, so ids can
 * be predicted: one organization and two team accounts exist at the start, and the first new ones
 * get 2 and 3. Within a test the steps build on each other.
 */
import type { Account, AccountEquipo, Season } from '../../src/app/api/model/account.model';
import type { User } from '../../src/app/api/model/registration.model';
import { startBackend, type RunningBackend } from '../backend.fixture';

const BASE = '/api/v1/accounts';

let backend: RunningBackend;
let coach: string;
let starter: string;
let admin: string;

beforeEach(async () => {
  backend = await startBackend();
  coach = (await backend.signIn('coach@albanord.example')).accessToken;
  starter = (await backend.signIn('starter@albanord.example')).accessToken;
  admin = (await backend.signIn('admin@velmora.example')).accessToken;
});
afterEach(() => backend.stop());

const read = async <T>(path: string, token: string) => (await backend.call<T>('GET', path, undefined, token)).body;
const names = (records: { name: string }[]) => records.map(({ name }) => name);

test('organizations belong to their administrator', async () => {
  const create = (name: string) => backend.call<Account>('POST', `${BASE}/user/2/account`, { name }, starter);
  // A blank name is refused and uses up no id, so the next organization is number 2.
  expect((await create(' ')).status).toBe(400);
  expect((await create('Nil')).body).toMatchObject({ id: 2, name: 'Nil', administratorId: 2 });

  // The new name is part of the path, so it is sent encoded: `%2F` must end up as a slash within
  // the name, and `%20` alone is blank. Only the first row may change anything.
  const renames: [string, string, number][] = [
    [`${BASE}/2/San%20Gil%2FB`, starter, 204],
    [`${BASE}/2/`, starter, 400],
    [`${BASE}/2/%20`, starter, 400],
    [`${BASE}/2/..`, starter, 400],
    [`${BASE}/2/%`, starter, 400],
    [`${BASE}/1/Mine`, starter, 403],
    [`${BASE}/9/Nobody`, starter, 404],
    [`${BASE}/2`, starter, 403],
  ];
  for (const [path, token, status] of renames) {
    // The path is compared as well, so that a failure tells which row it was.
    expect([path, (await backend.call('PUT', path, undefined, token)).status]).toEqual([path, status]);
  }
  expect(names(await read(`${BASE}/user/2`, starter))).toEqual(['Alba Nord', 'San Gil/B']);

  const save = (body: object) => backend.call<Account>('PUT', `${BASE}/2`, body, admin);
  // Fields that the body leaves out keep their values, here the name.
  expect((await save({ xpsReminder: true })).body).toMatchObject({ name: 'San Gil/B', xpsReminder: true });
  expect((await save({ administratorId: 99 })).status).toBe(400);
  expect((await save({ name: '' })).status).toBe(400);
  expect((await backend.call('POST', BASE, { name: 'New', administratorId: '3' }, admin)).body).toMatchObject({
    id: 3,
  });
});

test('a team account has the members that its administrator lists', async () => {
  const create = (token: string, users: unknown) =>
    backend.call<AccountEquipo>(
      'POST',
      `${BASE}/user/1/account/1/equipo`,
      { name: 'Cadets', xpsToken: 'key', users },
      token,
    );
  expect((await create(starter, [])).status).toBe(403);
  expect((await create(coach, [{ userEmail: 'a@b.example', grants: ['everything'] }])).status).toBe(400);
  // The address in capitals is stored in small letters and the blank one is dropped, so three
  // entries make two members.
  const { body: cadets } = await create(coach, [
    { userEmail: 'GUEST@albanord.example', grants: ['view_game'] },
    { userEmail: ' ', grants: [] },
    { userEmail: 'later@albanord.example', grants: [] },
  ]);
  expect(cadets.users.map(({ userEmail }) => userEmail)).toEqual(['guest@albanord.example', 'later@albanord.example']);
  expect(cadets).toMatchObject({ id: 3, name: 'Cadets', xpsToken: 'key', account: { id: 1, administratorId: 1 } });

  const { accessToken: guest } = await backend.signIn('guest@albanord.example');
  const seasons = await read<Season[]>('/api/v1/account-equipos/user/3/account-equipo/3/seasons', guest);
  expect(seasons).toMatchObject([{ isCurrent: true }]);
  // The guest belongs to team account 3 only. Asking for 1 as well, with a comma or a repeated
  // parameter, must neither fail nor show it, and the token comes masked.
  for (const path of [
    '/api/v1/account-equipos/user/3',
    `${BASE}/user/3/account/1/equipos`,
    `${BASE}/account-equipos?aeIds=1%2C3`,
    `${BASE}/account-equipos?aeIds=1&aeIds=3`,
  ]) {
    expect(await read<AccountEquipo[]>(path, guest)).toMatchObject([{ id: 3, xpsToken: '***' }]);
  }

  const save = (account: number, body: object) =>
    backend.call<AccountEquipo>('PUT', `${BASE}/user/1/account/${account}/equipo/3`, body, coach);
  // Sending the mask back must not overwrite the token: `cadets` still holds `key`, and the answer
  // has to match it.
  expect((await save(1, { xpsToken: '***', deleted: true })).body).toMatchObject({ ...cadets, deleted: true });
  // A list of users replaces the former one whole, which here removes the guest.
  expect((await save(1, { users: [cadets.users[1]] })).body.users).toEqual([cadets.users[1]]);
  expect((await save(7, {})).status).toBe(404);
  // The team account marked as deleted still counts for the administrator.
  expect(await read(`${BASE}/user/1/account/1/equipos`, coach)).toHaveLength(3);
});

test('lists of the super-admin come in pages', async () => {
  const list = (path: string, token = admin) => backend.call<User[]>('GET', `/api/v1/admin/${path}`, undefined, token);
  // The filter ignores case. Five users match; the first is skipped and the next two make the
  // page, while the header counts the matches before paging.
  const page = await list('users?skip=1&take=2&filter=ALBANORD');
  expect(page.body.map(({ id }) => id)).toEqual([2, 3]);
  expect(page.headers.get('Total-Count')).toBe('5');
  expect((await list('accounts?skip=0&take=10&filter=')).body).toHaveLength(1);
  // A missing `skip` and a fraction are both refused rather than replaced by a default.
  for (const query of ['take=2', 'skip=0&take=1.5']) expect((await list(`users?${query}`)).status).toBe(400);
  expect((await list('users?skip=0&take=2', coach)).status).toBe(403);
});

/*
 * Runs the account routes for teams, seasons and game systems over requests to one running
 * backend. Its data live on from test to test, so the tests create most of the records they change
 * and find a new team at the end of the list. Requests go out as the coach unless a test passes
 * another token. One helper gives the body of an answer and the other its status, so refusals are
 * checked through the second.
 */
import type { Season } from '../../src/app/api/model/account.model';
import type { PlayerDto, TeamDto } from '../../src/app/api/model/team.model';
import { startBackend, type RunningBackend } from '../backend.fixture';

const FIRST_TEAM = '/api/v1/account-equipos/user/1/account-equipo/1';
/**
 * A second account of the same user, which shows that a record cannot be reached through the path
 * of another account.
 */
const JUNIORS = '/api/v1/account-equipos/user/1/account-equipo/2';

let backend: RunningBackend;
let coach: string;

beforeAll(async () => {
  backend = await startBackend();
  coach = (await backend.signIn('coach@albanord.example')).accessToken;
});
afterAll(() => backend.stop());

/**
 * The status is not looked at here, so a refused request shows up just through its unexpected
 * body.
 */
const call = async <T>(method: string, path: string, body?: unknown) =>
  (await backend.call<T>(method, path, body, coach)).body;
const statusOf = async (method: string, path: string, body?: unknown, token = coach) =>
  (await backend.call(method, path, body, token)).status;
/**
 * One string shows both who is in the list and in which order.
 */
const names = (players: PlayerDto[]) => players.map(({ name }) => name).join(' ');

test('a team keeps the order of its players and loses none', async () => {
  const created = await call<TeamDto>('POST', `${FIRST_TEAM}/team`, {
    name: 'Faro',
    internalTeamId: 77321,
    accountEquipoId: 2,
    players: [{ name: 'A', backNumber: '7' }, { name: 'B' }, { name: 'C' }],
  });
  // The two ids sent, 77321 and 2, have no effect: the first gives way to the team's own id, the
  // second to the account in the path.
  expect(created).toMatchObject({ internalTeamId: created.id, accountEquipoId: 1, deleted: false });
  const [a, b, c] = created.players;
  // The text '7' is stored as a number, and a player sent without one gets null.
  expect([a.backNumber, b.backNumber]).toEqual([7, null]);
  const path = `${FIRST_TEAM}/team/${created.id}`;

  // C, the new D and A take the first three slots in the order sent. B is not in the list and
  // follows them instead of being removed.
  const saved = await call<TeamDto>('PUT', path, { players: [c, { name: 'D', id: null }, { ...a, name: 'A2' }] });
  expect(names(saved.players)).toBe('C D A2 B');
  expect(saved).toMatchObject({ name: 'Faro', players: [{}, {}, { id: a.id, backNumber: 7 }, {}] });

  expect(await statusOf('GET', `${FIRST_TEAM}/player-transfer/${b.id}/1`)).toBe(204);
  // B plays for team 1 by now, so naming it here must not bring it back. A moves to the front, and
  // C and D keep their order behind it. The undefined number is not sent at all, which clears the
  // stored 7.
  expect(names((await call<TeamDto>('PUT', path, { players: [b, { ...a, backNumber: undefined }] })).players)).toBe(
    'A C D',
  );
  // Teams come in the order of their ids, so team 1 is first and the one created above last.
  const [albaNord, ...others] = await call<TeamDto[]>('GET', `${FIRST_TEAM}/teams`);
  expect(others.at(-1)?.players[0]).toMatchObject({ id: a.id, backNumber: null });
  expect(albaNord.players.at(-1)).toMatchObject({ id: b.id, name: 'B' });

  const strangers = (await call<TeamDto[]>('GET', `${JUNIORS}/teams`))[0];
  // The first two rows fail on a player after the new name has been read, the third on a number
  // that is no number. The others use a team or player of the second account, or a path without a
  // numeric id.
  for (const [method, url, body, status] of [
    ['PUT', path, { name: 'Half', players: [{ id: 99999 }] }, 404],
    ['PUT', path, { name: 'Half', players: [strangers.players[0]] }, 404],
    ['PUT', path, { name: 'Half', players: [{ backNumber: 'seven' }] }, 400],
    ['PUT', `${FIRST_TEAM}/team/${strangers.id}`, { name: 'Half' }, 404],
    ['GET', `${FIRST_TEAM}/player-transfer/${b.id}/${strangers.id}`, undefined, 404],
    ['GET', `${FIRST_TEAM}/player-transfer/${strangers.players[0].id}/1`, undefined, 404],
    ['PUT', `${FIRST_TEAM}/team/x`, {}, 400],
  ] as const) {
    // Method and address are compared along with the status, so that a failure tells which row it
    // belongs to.
    expect([method, url, await statusOf(method, url, body)]).toEqual([method, url, status]);
  }
  // None of the refused requests may leave the name Half behind, not even those refused because of
  // a player.
  expect((await call<TeamDto[]>('GET', `${FIRST_TEAM}/teams`)).at(-1)).toMatchObject({ name: 'Faro' });
});

test('what one window has deleted does not return with the older record of another', async () => {
  const older = await call<TeamDto>('POST', `${FIRST_TEAM}/team`, {
    name: 'Oms',
    players: [{ name: 'A' }, { name: 'B' }],
  });
  const path = `${FIRST_TEAM}/team/${older.id}`;
  const [a, b] = older.players;
  await call('PUT', path, { players: [{ ...a, deleted: true }, b] });
  // The record in older was read before A was deleted. Saving it changes the name, yet A has to
  // stay deleted.
  const { players } = await call<TeamDto>('PUT', path, { ...older, name: 'Oms B' });
  expect(players.map(({ deleted }) => deleted)).toEqual([true, false]);
  expect(await statusOf('GET', `${FIRST_TEAM}/player-transfer/${a.id}/1`)).toBe(404);

  // The deleted team accepts neither a save nor a transfer, but it stays in the list with its
  // mark.
  expect(await call('PUT', path, { deleted: true })).toMatchObject({ name: 'Oms B', deleted: true });
  expect(await statusOf('PUT', path, older)).toBe(404);
  expect(await statusOf('GET', `${FIRST_TEAM}/player-transfer/3/${older.id}`)).toBe(404);
  expect((await call<TeamDto[]>('GET', `${FIRST_TEAM}/teams`)).at(-1)).toMatchObject({ name: 'Oms B', deleted: true });
});

test('grants decide what a member may do', async () => {
  const { accessToken: starter } = await backend.signIn('starter@albanord.example');
  const { accessToken: guest } = await backend.signIn('guest@albanord.example');
  // The user in the path has to be the one signed in: the starter may read the teams under user 2,
  // but gets a 403 under user 1.
  const own = FIRST_TEAM.replace('user/1', 'user/2');
  for (const [method, path, status, token] of [
    ['GET', `${own}/teams`, 200, starter],
    ['PUT', `${own}/team/5`, 200, starter],
    ['POST', `${own}/season`, 403, starter],
    ['GET', `${own}/default-game-system`, 403, starter],
    ['GET', `${FIRST_TEAM}/teams`, 403, starter],
    ['GET', `${FIRST_TEAM.replace('user/1', 'user/3')}/teams`, 403, guest],
    ['GET', FIRST_TEAM.replace(/1$/, '99') + '/teams', 404, coach],
  ] as const) {
    const body = method === 'GET' ? undefined : {};
    expect([method, path, await statusOf(method, path, body, token)]).toEqual([method, path, status]);
  }
  expect(await call('GET', `${FIRST_TEAM}/trackers`)).toEqual([
    { id: 1, name: 'Teresa Campo', email: 'coach@albanord.example' },
  ]);
});

test('seasons and their folders', async () => {
  // The account 9 in the body gives way to account 2 from the path.
  const season = await call<Season>('POST', `${JUNIORS}/season`, { id: null, seasonName: 'Cup', accountEquipoId: 9 });
  expect(season).toMatchObject({ seasonName: 'Cup', accountEquipoId: 2, deleted: false, isCurrent: false });
  const path = `${JUNIORS}/season/${season.id}`;
  expect(await call('PUT', path, { isCurrent: true })).toEqual({ ...season, isCurrent: true });
  // The season belongs to the second account, so the first one gets a 404 for it.
  expect(await statusOf('PUT', `${FIRST_TEAM}/season/${season.id}`, { deleted: true })).toBe(404);

  // This answer has no body, so the new folder's id has to come from the list.
  expect(await statusOf('POST', `${path}/game-folder`, { gameFolderName: 'Friendlies' })).toBe(204);
  const [folder] = await call<{ id: number }[]>('GET', `${path}/game-folders`);
  expect(folder).toMatchObject({ gameFolderName: 'Friendlies', seasonId: season.id });
  expect(await statusOf('PUT', `${path}/game-folder/${folder.id}`, { deleted: true })).toBe(204);
  expect(await call('GET', `${path}/game-folders`)).toEqual([]);

  await call('PUT', path, { deleted: true });
  // Unlike a deleted team, a deleted season disappears from the list.
  expect((await call<Season[]>('GET', `${JUNIORS}/seasons`)).map(({ id }) => id)).not.toContain(season.id);
});

test('game systems: every write answers the whole list', async () => {
  interface Category {
    id: number;
    categoryName: string;
    gameSystems: { id: number; actionName: string; actionDisplayName: string }[];
  }
  const category = `${JUNIORS}/game-system-category`;
  const [own] = await call<Category[]>('POST', category, { categoryName: 'Own', colorCode: 'red', gameSystems: [] });
  const action = { actionName: 'X', actionDisplayName: 'x', applyToLiteMode: true };
  const [{ gameSystems }] = await call<Category[]>('POST', `${category}/${own.id}/game-system`, action);
  const actionPath = `${category}/${own.id}/game-system/${gameSystems[0].id}`;
  // The action keeps its name X although Y is sent; just the display name changes.
  const renamed = await call<Category[]>('PUT', actionPath, {
    ...gameSystems[0],
    actionName: 'Y',
    actionDisplayName: 'y',
  });
  expect(renamed[0].gameSystems).toMatchObject([
    { actionName: 'X', actionDisplayName: 'y', applyToCompleteMode: false },
  ]);
  expect(await call('GET', `${JUNIORS}/default-game-system`)).toEqual(renamed);
  expect(await statusOf('DELETE', actionPath.replace(JUNIORS, FIRST_TEAM))).toBe(404);
  expect(await call('DELETE', actionPath)).toMatchObject([{ gameSystems: [] }]);
  expect(await call('DELETE', `${JUNIORS}/game-system`)).toEqual([]);
  // Once the account's own list is cleared, reading does not give an empty list but four
  // categories.
  expect(await call('GET', `${JUNIORS}/default-game-system`)).toHaveLength(4);
  expect(await call('PUT', `${JUNIORS}/game-system-flag`, { gameSystemEnabled: true })).toEqual({
    gameSystemEnabled: true,
  });
});

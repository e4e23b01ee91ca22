/*
 * Pushes game records through real sockets to a running back end and checks the acknowledgements,
 * what can then be read over HTTP, and who is refused. All tests share one back end and one game,
 * which the coach creates before the first of them. Their order matters: the first test ends by
 * emptying the team account's member list, so the second pushes as super-admin, who needs no
 * grants.
 */
import { io, type Socket } from 'socket.io-client';
import type { StoredGameDto } from '../src/app/api/model/game.model';
import { startBackend, type RunningBackend } from './backend.fixture';

const FIRST_TEAM = '/api/v1/account-equipos/user/1/account-equipo/1';
const goal = (orderId: number) => ({ orderId, event: 'GOAL', teamMarker: 'HOME' });

let backend: RunningBackend;
let game: StoredGameDto;
const sockets: Socket[] = [];
beforeAll(async () => {
  backend = await startBackend();
  const coach = (await backend.signIn('coach@albanord.example')).accessToken;
  const teams = { home: 'Alba Nord', visitor: 'Costa Verde', homeId: 1, visitorId: 2 };
  const modes = { gameType: 'COMPLETE_MODE', gameMode: 'LIVE_MODE', gameStatus: 'started' };
  const body = { date: '2026-01-31T18:30:00Z', ...teams, ...modes };
  game = (await backend.call<StoredGameDto>('POST', `${FIRST_TEAM}/game`, body, coach)).body;
});
afterAll(async () => {
  // Closed before the back end stops, so that no client is still connected to it.
  for (const socket of sockets) socket.close();
  await backend.stop();
});

/** Opens a game's push as the app does, with a header, or with `auth`. Resolves with the reason of a refusal. */
async function connect(gameId: unknown, token: string, useAuth = false) {
  // A connection of its own keeps one user's header from serving another's socket, and without
  // reconnection a refused attempt is final.
  const socket = io(`${backend.address}/gamepush/${gameId}`, {
    forceNew: true,
    reconnection: false,
    ...(useAuth ? { auth: { token } } : { extraHeaders: { authorization: `Bearer ${token}` } }),
  });
  sockets.push(socket);
  // A refusal resolves too, so a test can compare its message instead of catching an error.
  const refusal = await new Promise<string | undefined>((resolve) => {
    socket.on('connect', () => resolve(undefined));
    socket.on('connect_error', ({ message }) => resolve(message));
  });
  return { socket, refusal };
}

/** Sends records and waits for an acknowledgement of each. */
async function push(socket: Socket, event: string, records: unknown[]): Promise<unknown[][]> {
  const answers: unknown[][] = [];
  return new Promise((resolve) => {
    socket.on(`${event}-ack`, (...answer) => {
      // `push` returns the new length, so the last expected answer ends the wait. An empty list
      // would never resolve, and two pushes of the same event on one socket must not overlap,
      // since `off` drops the listeners of both.
      if (answers.push(answer) === records.length) {
        socket.off(`${event}-ack`);
        resolve(answers);
      }
    });
    socket.emit(event, records);
  });
}

test('pushed records are stored once, acknowledged one by one and public at once', async () => {
  const { accessToken: coach } = await backend.signIn('coach@albanord.example');
  const { accessToken: starter } = await backend.signIn('starter@albanord.example');
  const [first, second] = [await connect(game.id, coach), await connect(game.id, starter, true)];
  expect([first.refusal, second.refusal]).toEqual([undefined, undefined]);

  // Both sockets send goal 2. Each gets its own `ok`, yet the game must hold it once: orders 1, 2
  // and 3.
  const answers = await Promise.all([
    push(first.socket, 'pbp', [goal(1), goal(2)]),
    push(second.socket, 'pbp', [goal(2), goal(3)]),
    push(second.socket, 'ptm', [{ orderId: 1, event: 'PLAY_TIME_START', playerId: 3 }]),
  ]);
  expect(answers).toEqual([
    [['ok', 1], ['ok', 2]],
    [['ok', 2], ['ok', 3]],
    [['ok', 1]],
  ]); // prettier-ignore
  const { body } = await backend.call<StoredGameDto>('GET', `/api/v1/games/${game.id}/token/${game.accessHash}`);
  expect(body.playByPlayDto.map(({ orderId }) => orderId)).toEqual([1, 2, 3]);
  expect(body.playTimeDto).toHaveLength(1);

  // Only the record without an event fails the schema, and goal 4 beside it is still stored. The
  // null record has no order, which becomes NaN and arrives as null in JSON.
  expect(await push(first.socket, 'pbp', [{ orderId: 5 }, goal(4), null])).toEqual([
    ['error', 5],
    ['ok', 4],
    ['error', null],
  ]);
  // Converting this object to a number would throw, so it must be answered like a record without
  // an order.
  expect(await push(first.socket, 'pbp', [{ orderId: { toString: null } }])).toEqual([['error', null]]);
  // Anything but a list counts as an empty one and gets no answer. The pushes below show that the
  // back end has survived it.
  first.socket.emit('pbp', null);
  await backend.call('PUT', '/api/v1/accounts/user/1/account/1/equipo/1', { users: [] }, coach);
  // Goal 4 is stored already, but the right is checked before the records, so even a known one is
  // now refused on the open socket.
  expect(await push(second.socket, 'pbp', [goal(4)])).toEqual([['error', 4]]);
  expect((await connect(game.id, coach)).refusal).toBe('You have no right to do this.');
});

test('a super-admin who is blocked pushes no more, though his socket is open', async () => {
  const { accessToken: admin } = await backend.signIn('admin@velmora.example');
  const { socket } = await connect(game.id, admin);
  expect(await push(socket, 'pbp', [goal(6)])).toEqual([['ok', 6]]);
  await backend.call('DELETE', '/api/v1/registration/block/user/6', undefined, admin);
  expect(await push(socket, 'pbp', [goal(7)])).toEqual([['error', 7]]);
});

test('nobody pushes without a game, a right or a sign-in', async () => {
  const { accessToken: guest } = await backend.signIn('guest@albanord.example');
  // The first case fails on the namespace pattern, which takes digits only. The others reach the
  // handshake, where the token is read before the game is looked up, and the game before the
  // right.
  for (const [gameId, token, refusal] of [
    [undefined, guest, 'Invalid namespace'],
    [999, guest, 'This game does not exist.'],
    [game.id, guest, 'You have no right to do this.'],
    [game.id, 'x', 'Please sign in.'],
  ]) {
    expect((await connect(gameId, String(token))).refusal).toBe(refusal);
  }
});

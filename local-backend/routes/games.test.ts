/*
 * Drives the game routes over HTTP against one backend that all tests here share. Each test
 * creates its games through the small helpers below, saves to them and reads them back, so what is
 * checked is the stored state and not just the answer. Seasons, folders, grants and games stay in
 * the database from one test to the next. The tests therefore depend on their order: the folder
 * made in the first test is expected to have id 2, and the one made in the season test id 3.
 */
import type { AccountEquipo, Season } from '../../src/app/api/model/account.model';
import type { PlayByPlayDto, SeasonGameDto, StoredGameDto } from '../../src/app/api/model/game.model';
import { startBackend, type RunningBackend } from '../backend.fixture';

const FIRST_TEAM = '/api/v1/account-equipos/user/1/account-equipo/1';
const JUNIORS = '/api/v1/account-equipos/user/1/account-equipo/2';
/**
 * The `$` ties the replacement to the last digit; without it the 1 in `v1` would be changed
 * instead.
 */
const NO_TEAM_ACCOUNT = FIRST_TEAM.replace(/1$/, '0');
/**
 * Several values here are ones the backend must not take over from a client: `accountEquipoId` 2,
 * `trackedBy` 77 and `videoStatus` 'ready' come back as 1, 1 and 'absent' in the first test.
 */
const newGame = {
  date: '2026-01-31T18:30:00.000+01:00',
  home: 'Alba Nord',
  visitor: 'Costa Verde',
  homeId: 1,
  visitorId: 2,
  accountEquipoId: 2,
  goalsHome: 0,
  goalsVisitor: 0,
  gameModelSnapshot: '{}',
  gameType: 'COMPLETE_MODE',
  gameMode: 'LIVE_MODE',
  gameStatus: 'started',
  folderId: null,
  trackers: [],
  trackedBy: 77,
  videoStatus: 'ready',
  versionNumber: 'web_v1',
};
/** A result with all lists empty, as the move to a folder sends it. */
const noLists = { playerStatsDto: [], teamStatsDto: [], lineupStatsDto: [], playByPlayDto: [], playTimeDto: [] };
/**
 * `more` is spread last, so it can replace a default as well as add a field such as `id` or
 * `videoTimestamp`.
 */
const event = (orderId: number, more: object = {}) => ({
  orderId,
  event: 'GOAL',
  teamMarker: 'HOME',
  offensePlayer: 3,
  shotLocation: '5',
  ...more,
});
const entry = (orderId: number) => ({ orderId, event: 'PLAY_TIME_START', playerId: orderId, halftime: 'T1' });

let backend: RunningBackend;
let coach: string;
let admin: string;
// The tokens are fetched once and must outlive `backend.restart()` in the first test, since the
// calls after it still use them.
beforeAll(async () => {
  backend = await startBackend();
  coach = (await backend.signIn('coach@albanord.example')).accessToken;
  admin = (await backend.signIn('admin@velmora.example')).accessToken;
});
afterAll(() => backend.stop());

/**
 * Gives back the body whatever the status was, so a refusal shows up here just as an unexpected
 * body. Where the status matters, `statusOf` is used.
 */
const call = async <T>(method: string, path: string, body?: unknown, token = coach) =>
  (await backend.call<T>(method, path, body, token)).body;
const statusOf = async (method: string, path: string, body?: unknown, token = coach) =>
  (await backend.call(method, path, body, token)).status;
const create = (changes: object = {}) => call<StoredGameDto>('POST', `${FIRST_TEAM}/game`, { ...newGame, ...changes });
const read = (id: number) => call<StoredGameDto>('GET', `${FIRST_TEAM}/game/${id}`);
/**
 * The empty lists come first, so a list in `result` replaces its empty one and the others are
 * still sent as empty. A save that wiped records on an empty list would be noticed by this.
 */
const save = (id: number, result: object, token = coach) =>
  statusOf('POST', `${FIRST_TEAM}/game/${id}/result`, { ...noLists, ...result }, token);
const scheduled = async () =>
  (await call<{ id: number }[]>('GET', `${FIRST_TEAM}/games/scheduled`)).map(({ id }) => id);
const orderIds = (records: { orderId: number }[]) => records.map(({ orderId }) => orderId);

// Live saves are merged by `orderId`: known records stay as they are, new ones are added. The test
// sends partial, repeated and late saves and then compares the sum of them.
test('a live game grows, and nothing that a result lacks is lost', async () => {
  // The entries are sent as 2, 1 and expected back as 1, 2, so the order comes from `orderId` and
  // not from arrival. The date is turned into UTC: 18:30 at +01:00 becomes 17:30Z.
  const created = await create({ playTimeDto: [entry(2), entry(1)] });
  expect(created).toMatchObject({
    date: '2026-01-31T17:30:00.000Z',
    accountEquipoId: 1,
    trackedBy: 1,
    videoStatus: 'absent',
    folderId: null,
    playTimeDto: [{ orderId: 1 }, { orderId: 2 }],
  });
  const { id } = created;

  // The `score` of null is expected back as 0 further down.
  const stats = { playerStatsDto: [{ playerId: 3, teamId: 1, playerName: 'Ana', goals: 2, score: null }] };
  const halfTime = {
    firstHalfEnded: true,
    gameEnded: false,
    goalsHome: 2,
    ...stats,
    playTimeDto: [entry(3), entry(1)],
  };
  expect(await save(id, { ...halfTime, playByPlayDto: [event(2), event(1, { id: 1, srvId: false })] })).toBe(204);
  const { playByPlayDto } = await read(id);
  // `undefined` drops out of the JSON, so the correction arrives without `shotLocation`, and the
  // stored event must then lose it too. The id is the one read back from the backend, not the 1
  // that was sent.
  const corrected = { ...playByPlayDto[0], offensePlayer: 4, shotLocation: undefined, gameSystem: null };
  expect(await statusOf('PUT', `${FIRST_TEAM}/game/${id}/pbp`, [corrected])).toBe(204);

  // Events 1 and 2 are sent again with their first values. Event 1 must keep the corrected player
  // 4 instead of going back to 3, and event 3 alone is new.
  expect(await save(id, { gameStatus: 'ended', gameEnded: true, playByPlayDto: [event(1), event(2), event(3)] })).toBe(
    204,
  );
  // A half-time save that arrives after the end is answered with 204 but changes nothing: the
  // goals stay 2 instead of 1, and event 4 is not stored.
  expect(await save(id, { ...halfTime, gameStatus: 'saved', goalsHome: 1, playByPlayDto: [event(4)] })).toBe(204);
  await call('POST', `${FIRST_TEAM}/season/1/game-folder`, { gameFolderName: 'Cup' });
  // A move to a folder is an ordinary save with empty lists, so it must leave records and goals
  // alone.
  expect(await save(id, { gameStatus: 'ended', gameEnded: true, folderId: 2 })).toBe(204);
  // The unknown folder refuses the whole save, so the 9 goals sent with it are not stored either.
  expect(await save(id, { gameStatus: 'started', folderId: 99, goalsHome: 9 })).toBe(404);

  const stored = await read(id);
  expect(stored).toMatchObject({
    gameStatus: 'ended',
    goalsHome: 2,
    folderId: 2,
    date: created.date,
    playByPlayDto: [{ id: playByPlayDto[0].id, offensePlayer: 4 }, { shotLocation: '5' }, { orderId: 3 }],
    playerStatsDto: [{ playerName: 'Ana', goals: 2, score: 0 }],
  });
  expect(stored.playByPlayDto[0]).not.toHaveProperty('shotLocation');
  // The union of both saves: 1 and 2 came with the creation, 3 with half-time, and the second 1
  // was not added again.
  expect(orderIds(stored.playTimeDto)).toEqual([1, 2, 3]);

  // Shows that the game is read from disk and not from the memory of the process.
  await backend.restart();
  expect(await read(id)).toEqual(stored);
  // An ended game stays ended for the coach, although the save is answered with 204. The admin's
  // save two lines on does reopen it.
  expect(await save(id, { gameStatus: 'started', gameEnded: true })).toBe(204);
  expect((await read(id)).gameStatus).toBe('ended');
  expect(await save(id, { gameStatus: 'started', gameEnded: false, gameModelSnapshot: '{}' }, admin)).toBe(204);
  expect((await read(id)).gameStatus).toBe('started');
});

// A save that carries the teams, as `newGame` does, is taken as a start or a continuation and not
// as a result. The start drops what was recorded while the game was still scheduled.
test('a scheduled game starts once, and from nothing', async () => {
  const { id } = await create({ gameStatus: 'scheduled', trackers: [5] });
  const team = '/api/v1/accounts/user/1/account/1/equipo/1';
  const { users } = await call<AccountEquipo>('PUT', team, {});
  expect(await scheduled()).toContain(id); // its tracker may not track
  // User 3 now may track, so a game with trackers 3 and 5 is reserved for that user and disappears
  // from the coach's list. The present users are sent along with the new one.
  await call('PUT', team, { users: [...users, { userEmail: 'guest@albanord.example', grants: ['track_game'] }] });
  await call('PATCH', `${FIRST_TEAM}/game/${id}/trackers`, { trackers: [3, 5] });
  expect(await scheduled()).not.toContain(id);
  // The id is sent as the text '1' and must be stored as the number 1, or the coach would not be
  // recognised as a tracker.
  expect(await statusOf('PATCH', `${FIRST_TEAM}/game/${id}/trackers`, { trackers: ['1', 5] })).toBe(204);
  expect(await scheduled()).toContain(id);

  // This event is recorded before the start and must be gone after it.
  await save(id, { playByPlayDto: [event(1)] });
  const start = { ...newGame, date: '2026-02-01T10:00:00Z', goalsHome: 7, playTimeDto: [entry(1)] };
  expect(await save(id, start)).toBe(204);
  // The same start sent twice is accepted, as after a lost answer. One second of difference in the
  // date makes it another start and gives 409, and so does a start without play time, which counts
  // as continuing.
  expect(await save(id, start)).toBe(204);
  expect(await save(id, { ...start, date: '2026-02-01T10:00:01Z' })).toBe(409);
  expect(await save(id, { ...start, playTimeDto: [] })).toBe(409);
  // The 7 goals sent with the start are not taken over: a started game begins at 0.
  expect(await read(id)).toMatchObject({
    date: '2026-02-01T10:00:00.000Z',
    gameStatus: 'started',
    goalsHome: 0,
    trackers: [1, 5],
    playByPlayDto: [],
    playTimeDto: [{ orderId: 1 }],
  });
});

test('the next scheduled game stands before those that nobody has tracked for a week', async () => {
  const ids: number[] = [];
  // Measured from seven days ago, -5, 0 and 2 lie about 2, 7 and 9 days away and come in that
  // order. Then follow the two older ones, -9 at 2 days and -30 at 23.
  for (const days of [-30, -9, 2, -5, 0]) {
    const date = new Date(Date.now() + days * 24 * 3600 * 1000);
    ids.push((await create({ gameStatus: 'scheduled', date })).id);
  }
  const [oldest, old, next, recent, today] = ids;
  // Filtered to the games made here, so that other scheduled games in the shared database cannot
  // disturb the order.
  expect((await scheduled()).filter((id) => ids.includes(id))).toEqual([recent, today, next, old, oldest]);
});

// Records of a video game are matched by `videoTimestamp`, since their `orderId` shifts when an
// event is inserted or removed.
test('each save of a video game replaces its records, whose ids survive', async () => {
  const { id } = await create({ gameMode: 'POST_LIVE_VIDEO_MODE' });
  const at = (videoTimestamp: number, orderId: number) => event(orderId, { videoTimestamp });
  await save(id, { gameStatus: 'saved', gameEnded: false, playByPlayDto: [at(10, 1), at(20, 2), at(30, 3)] });
  const before = (await read(id)).playByPlayDto;
  // The event at 20 moves from order 2 to order 1 and keeps its id, as does the one at 30. The one
  // at 10 is gone, and the one at 25 gets an id that none of the earlier records had.
  await save(id, { gameStatus: 'saved', gameEnded: false, playByPlayDto: [at(20, 1), at(25, 2), at(30, 3)] });
  const after = (await read(id)).playByPlayDto;
  expect(after.map((record) => record.id)).toEqual([before[1].id, expect.any(Number), before[2].id]);
  expect(before.map((record) => record.id)).not.toContain(after[1].id);

  // The teams without play time mean that a saved video game is continued: it is 'started' again
  // and keeps its records.
  expect(await save(id, { ...newGame, goalsHome: 0 })).toBe(204);
  expect(await read(id)).toMatchObject({ gameStatus: 'started', playByPlayDto: after });
  const cut: Partial<PlayByPlayDto> = { ...after[0], videoTimestamp: 18, eventDuration: 6, removeVideoCut: true };
  const unknown = { ...after[1], id: 1 };
  // One id that does not belong to this game refuses the whole list, so the valid cut beside it
  // must not be applied either.
  expect(await statusOf('PUT', `${FIRST_TEAM}/game/${id}/pbp`, [cut, unknown])).toBe(404);
  expect((await read(id)).playByPlayDto).toEqual(after);
  expect(await statusOf('PUT', `${FIRST_TEAM}/game/${id}/pbp`, [cut])).toBe(204);
  expect((await read(id)).playByPlayDto[0]).toMatchObject({ videoTimestamp: 18, eventDuration: 6, videoUrl: null });

  // Two pages that were opened before: one corrects the event, the other cuts its clip.
  for (const change of [{ ...after[0], offensePlayer: 5 }, cut]) {
    // Both pages send stale values for what the other one changed: the correction still says
    // timestamp 20, the cut still says player 3. Each request may therefore change just its own
    // part, and 5, 18 and 6 must hold after both.
    expect(await statusOf('PUT', `${FIRST_TEAM}/game/${id}/pbp`, [change])).toBe(204);
    expect((await read(id)).playByPlayDto[0]).toMatchObject({ offensePlayer: 5, videoTimestamp: 18, eventDuration: 6 });
  }
  await save(id, { gameStatus: 'ended', gameEnded: true });
  // Once the video game has ended it can no longer be continued.
  expect(await save(id, newGame)).toBe(409);
});

test('games are listed by season, folder, team and day until they are deleted', async () => {
  const { id: seasonId } = await call<Season>('POST', `${FIRST_TEAM}/season`, { seasonName: 'New', isCurrent: true });
  // With the old season no longer current, the games created below fall into the new one.
  await call('PUT', `${FIRST_TEAM}/season/1`, { isCurrent: false });
  const early = await create({ date: new Date('2026-03-01T20:00') }); // days are those of the machine
  // Team 3 takes part in this game alone, which lets the team filter tell the two apart.
  const late = await create({ date: new Date('2026-03-02T20:00'), visitorId: 3 });
  await call('POST', `${FIRST_TEAM}/season/${seasonId}/game-folder`, { gameFolderName: 'Cup' });
  const list = async (query = '') =>
    (await call<SeasonGameDto[]>('GET', `${FIRST_TEAM}/season/${seasonId}/games${query}`)).map(({ id }) => id);
  await save(early.id, { folderId: 3 });
  expect(await list()).toEqual([late.id, early.id]);
  expect(await list('?gameFolderId=3')).toEqual([early.id]);
  expect(await list('?firstInvolvedTeam=3')).toEqual([late.id]);
  expect(await list('?firstInvolvedTeam=1&date=2026-03-01')).toEqual([early.id]);

  // Deleting a folder keeps its games; they just lose their `folderId`.
  await call('PUT', `${FIRST_TEAM}/season/${seasonId}/game-folder/3`, { deleted: true });
  expect((await read(early.id)).folderId).toBeNull();
  // The colons are encoded because the date is part of the path. The move from 1 to 5 March puts
  // this game ahead of the one on 2 March, as the list runs from new to old.
  await call('PATCH', `${FIRST_TEAM}/game/${early.id}/date/2026-03-05T18%3A30%3A00.000Z`);
  expect(await list()).toEqual([early.id, late.id]);

  const publicPath = `/api/v1/games/${early.id}/token/${early.accessHash}`;
  // The token sent is not a valid one, which shows that the hash in the path is enough to read the
  // game.
  const published = await call<StoredGameDto>('GET', publicPath, undefined, 'no token');
  expect(published).toMatchObject({ id: early.id, playByPlayDto: [] });
  expect(published).not.toHaveProperty('trackedBy');
  expect(await statusOf('DELETE', `${FIRST_TEAM}/game/${early.id}`)).toBe(204);
  expect(await list()).toEqual([late.id]);
  expect(await statusOf('GET', publicPath)).toBe(404);
  // A deleted game leaves the lists and its public link, but it still takes saves and can be read
  // by id, so a game in progress loses nothing.
  expect(await save(early.id, { gameEnded: true, playByPlayDto: [event(1)] })).toBe(204);
  expect(orderIds((await read(early.id)).playByPlayDto)).toEqual([1]);

  // The filter ignores upper and lower case: 'COSTA' finds 'Costa Verde'. The deleted game lies in
  // the same month and must not be counted.
  const all = await backend.call<{ id: number }[]>(
    'GET',
    '/api/v1/admin/games?skip=0&take=9&filter=COSTA&dateFrom=2026-03-01T00%3A00%3A00Z&dateTo=2026-03-31T00%3A00%3A00Z',
    undefined,
    admin,
  );
  expect([all.headers.get('Total-Count'), all.body]).toEqual(['1', [expect.objectContaining({ id: late.id })]]);
});

test('the link to the figures of a game leads to no video', async () => {
  const games = [await read(1), await create({ videoUrl: '/files/elsewhere', playByPlayDto: [event(1)] })];
  for (const { id, accessHash, playByPlayDto, ...game } of games) {
    // Makes sure that there is a video address to hide. The events are taken out beforehand, so
    // the address must stand in the game itself, or the last check would prove nothing for it.
    expect(JSON.stringify(game)).toContain('/files/');
    const { body } = await backend.call<StoredGameDto>('GET', `/api/v1/games/${id}/token/${accessHash}`);
    expect(body.playByPlayDto).toHaveLength(playByPlayDto.length);
    expect(JSON.stringify(body)).not.toContain('/files/');
  }
});

test('who may do what, and what is refused', async () => {
  const { id, accessHash } = await create();
  const starter = (await backend.signIn('starter@albanord.example')).accessToken;
  // The user number in the path must be that of the token, so the starter needs a path of their
  // own; with user 1 the same request gives 403.
  const own = FIRST_TEAM.replace('user/1', 'user/2');
  // A game of another team account is answered with 404, as if it did not exist, while a missing
  // right gives 403 and a missing token 401. Node's `Date` would read '7' as a month and turn 30
  // February into 2 March, so those two dates need a stricter check than parsing. The 400 nines
  // are valid digits but become Infinity as a number.
  const cases: [string, string, unknown, string, number][] = [
    ['GET', `${own}/game/${id}`, undefined, starter, 200],
    ['GET', `${own}/season/1/games`, undefined, starter, 403],
    ['GET', `${own}/games/scheduled`, undefined, starter, 403],
    ['DELETE', `${own}/game/${id}`, undefined, starter, 403],
    ['PUT', `${own}/game/${id}/pbp`, [], starter, 403],
    ['GET', `${FIRST_TEAM}/game/${id}`, undefined, starter, 403],
    ['GET', `${FIRST_TEAM}/game/${id}`, undefined, '', 401],
    ['GET', `${JUNIORS}/game/${id}`, undefined, coach, 404],
    ['GET', `${JUNIORS}/game/${id}`, undefined, admin, 200],
    ['GET', `${NO_TEAM_ACCOUNT}/game/${id}`, undefined, admin, 200],
    ['GET', `${NO_TEAM_ACCOUNT}/game/${id}`, undefined, coach, 404],
    ['GET', `${NO_TEAM_ACCOUNT}/seasons`, undefined, admin, 404],
    ['POST', `${JUNIORS}/game`, newGame, coach, 404],
    ['POST', `${JUNIORS}/game/${id}/result`, {}, coach, 404],
    ['GET', `${JUNIORS}/season/1/games`, undefined, coach, 404],
    ['POST', `${FIRST_TEAM}/game`, { ...newGame, date: 'soon' }, coach, 400],
    ['POST', `${FIRST_TEAM}/game`, { ...newGame, date: '7' }, coach, 400],
    ['POST', `${FIRST_TEAM}/game`, { ...newGame, date: '2027-02-30T18:00:00Z' }, coach, 400],
    ['POST', `${FIRST_TEAM}/game`, { ...newGame, gameStatus: 'won' }, coach, 400],
    [
      'POST',
      `${FIRST_TEAM}/game`,
      { ...newGame, playTimeDto: [{ ...entry(1), orderId: '9'.repeat(400) }] },
      coach,
      400,
    ],
    ['POST', `${FIRST_TEAM}/game/${id}/result`, { goalsHome: 5, playByPlayDto: [event(1), {}] }, coach, 400],
    ['PATCH', `${FIRST_TEAM}/game/${id}/date/never`, undefined, coach, 400],
    ['GET', `/api/v1/games/${id}/token/${accessHash}x`, undefined, coach, 404],
  ];
  for (const [method, path, body, token, status] of cases) {
    // Method and path are compared along with the status so that a failure names its case.
    expect([method, path, await statusOf(method, path, body, token)]).toEqual([method, path, status]);
  }
  // The result with 5 goals held one valid event and one empty one, and none of it may have been
  // stored.
  expect(await read(id)).toMatchObject({ goalsHome: 0, playByPlayDto: [] });
});

test('a game goes to the video analysis once the team account has a token', async () => {
  // Although it is a GET, this call sends the game off, which the outbox shows.
  const transfer = () => call('GET', '/api/v1/xps/user/1/account-equipo/1/game/1/transferstatus');
  expect(await transfer()).toEqual({ status: false, message: 'This team account has no XPS token.' });
  await call('PUT', '/api/v1/accounts/user/1/account/1/equipo/1', { xpsToken: 'secret' });
  expect(await transfer()).toEqual({ status: true, message: '' });
  const outbox = await call<{ kind: string; game: StoredGameDto }[]>('GET', '/test/outbox');
  expect(outbox.at(-1)).toMatchObject({ kind: 'xps', game: { id: 1 } });
  // The token must not appear in anything that was sent.
  expect(JSON.stringify(outbox)).not.toContain('secret');
});

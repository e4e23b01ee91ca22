/*
 * Tests the clip search, the cutting of clips and the playlists over HTTP, against one running
 * backend. The tests share its data, so what one changes is there for the next, and the one that
 * replaces the game's video comes after those that need real clips from it. The last test leaves
 * the backend aside and drives the cutting worker in a process of its own.
 */
import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ALL_FORMATS, BufferSource, Input } from 'mediabunny';
import type { StoredGameDto } from '../../src/app/api/model/game.model';
import type { ScoutingClipDto } from '../../src/app/api/model/scouting.model';
import { startBackend, type RunningBackend } from '../backend.fixture';
import { makeHostileVideo } from '../video.fixture';

const GAME = '/api/v1/account-equipos/user/1/account-equipo/1/game/6';
const STATS = '/api/v1/stats/user/1/account-equipo/1';

let backend: RunningBackend;
let coach: string;
// One backend and one sign-in serve all tests; `call` and `find` can only be used once both are
// set.
beforeAll(async () => {
  backend = await startBackend();
  coach = (await backend.signIn('coach@albanord.example')).accessToken;
});
afterAll(() => backend.stop());

/**
 * Signs as the coach and returns only the body. Tests that look at a status or act as somebody
 * else use `backend.call` directly.
 */
const call = async <T>(method: string, path: string, body?: unknown) =>
  (await backend.call<T>(method, path, body, coach)).body;
const find = (path: string) => call<ScoutingClipDto[]>('GET', `${STATS}/${path}`);

/** Of all that a browser may play, also what lies before the clip. */
async function lengthOf(address: string): Promise<number> {
  const response = await fetch(backend.address + address);
  expect([response.status, response.headers.get('content-type')]).toEqual([200, 'video/mp4']);
  const input = new Input({ formats: ALL_FORMATS, source: new BufferSource(await response.arrayBuffer()) });
  // The computed duration is the time at which the last picture ends, not the length. A file that
  // runs from -2 to 13 would count as 13 without the subtraction, but is 15 long. Rounding allows
  // for cuts that don't fall on whole seconds.
  return Math.round((await input.computeDuration()) - (await input.getFirstTimestamp()));
}

test('a clip is cut once somebody asks for it, and anew after its cut was changed', async () => {
  const [goal] = await find('team/1/pbp-scouting?gameIds=6&eventNames=GOAL');
  // Both requests start before the clip exists, so neither may receive a file that is still being
  // written for the other.
  const lengths = await Promise.all([lengthOf(goal.videoUrl!), lengthOf(goal.videoUrl!)]);
  expect(lengths).toEqual([13, 13]);

  // Moves the cut and asks for the present one to be dropped, in a single change of the event.
  const cut = { id: goal.id, videoTimestamp: 40, eventDuration: 20, removeVideoCut: true };
  await call('PUT', `${GAME}/pbp`, [{ ...goal, ...cut }]);
  // Until a new cut is scheduled the event has no clip address, and the search leaves out events
  // without one.
  expect(await find(`pbp-scouting?gameIds=${goal.id}`)).toEqual([]);
  const { playByPlayDto } = await call<StoredGameDto>('POST', `${GAME}/video/schedule-cut`);
  const changed = playByPlayDto.find(({ id }) => id === goal.id)!;
  expect(await lengthOf(changed.videoUrl!)).toBe(20);
  // The changed cut has an address of its own, so the old one still gives the old 13 seconds.
  expect(await lengthOf(goal.videoUrl!)).toBe(13);
  // Scheduling again must leave the address of an untouched goal as it was.
  const [other] = playByPlayDto.filter(({ event, id }) => event === 'GOAL' && id !== goal.id);
  expect(await call<StoredGameDto>('POST', `${GAME}/video/schedule-cut`)).toMatchObject({
    playByPlayDto: expect.arrayContaining([expect.objectContaining({ id: other.id, videoUrl: other.videoUrl })]),
  });
});

test('clips of a player: what he did, what he suffered, what he prepared', async () => {
  // Goals of both teams, as the reference against which the narrower searches are counted.
  const all = await find('team/1/pbp-scouting?gameIds=6&disableTeamFilter=true&eventNames=GOAL');
  // Takes a goal that had an assist, so that one clip supplies the players for all three roles.
  const { offensePlayer, assistantPlayer, defensePlayer } = all.find((clip) => clip.assistantPlayer)!;
  // Counts in memory what the player route has to find with its SQL condition.
  const count = (key: keyof ScoutingClipDto, id?: number) => all.filter((clip) => clip[key] === id).length;
  const clipsOf = async (id: number | undefined, flags: string) =>
    (await find(`player/${id}/pbp-scouting?gameIds=6&eventNames=GOAL&${flags}`)).length;
  expect(await clipsOf(offensePlayer, '')).toBe(count('offensePlayer', offensePlayer));
  expect(await clipsOf(assistantPlayer, 'targetAssist=true')).toBe(count('assistantPlayer', assistantPlayer));
  // The chosen goal may have no defender on record, and then there is nobody to ask for.
  if (defensePlayer)
    expect(await clipsOf(defensePlayer, 'invertTarget=true')).toBe(count('defensePlayer', defensePlayer));
  // Here `gameIds` carries event ids. They are taken in the order of an earlier answer, so the two
  // lists can be compared directly.
  const ids = all.slice(0, 2).map(({ id }) => id);
  expect((await find(`pbp-scouting?gameIds=${ids.join()}`)).map(({ id }) => id)).toEqual(ids);
});

test('a list keeps what another window has changed, and a clip that is added again comes back', async () => {
  const path = '/api/v1/scouting/user/1/account-equipo/1/scouting-playlist';
  interface Playlist {
    id: number;
    name: string;
    deleted: boolean;
    videos: { id?: number; pbpId: number; info: string; deleted: boolean }[];
  }
  const added = { pbpId: 10, info: 'first', deleted: false };
  const playlist = await call<Playlist>('POST', path, { name: 'Talk', deleted: false, videos: [added] });
  const save = (list: Partial<Playlist>) => call<Playlist>('PUT', `${path}/${playlist.id}`, list);
  const [video] = playlist.videos;
  await save({ videos: [{ ...video, deleted: true }] });
  // `playlist` is the state from before the deletion and still shows the video as present. Saving
  // it must not bring the video back.
  expect((await save({ ...playlist, name: 'Old window' })).videos).toEqual([{ ...video, deleted: true }]);
  // Without an id the same clip counts as added again: the stored row returns under its old id
  // with the new text.
  expect((await save({ videos: [{ ...added, info: 'again' }] })).videos).toEqual([{ ...video, info: 'again' }]);
  // An empty list removes nothing, since entries only go away by being marked as deleted.
  expect((await save({ videos: [] })).videos).toHaveLength(1);

  const guest = (await backend.signIn('blank@albanord.example')).accessToken;
  // `replace` with a string changes the first match only, so the user becomes 5 while the team
  // account stays 1.
  expect((await backend.call('GET', path.replace('/1/', '/5/'), undefined, guest)).status).toBe(403);
  const admin = (await backend.signIn('admin@velmora.example')).accessToken;
  const others = path.replace('user/1', 'user/6');
  // The playlist belongs to user 1. Under the path of user 6 it isn't found, even for an
  // administrator.
  expect((await backend.call('PUT', `${others}/${playlist.id}`, { name: 'Mine' }, admin)).status).toBe(404);
});

test('a video that lists millions of pictures holds up nobody but who asks for its clips', async () => {
  const [{ videoUrl }] = await find('team/1/pbp-scouting?gameIds=6');
  const { hostedVideoUrl } = await call<StoredGameDto>('GET', GAME);
  // Overwrites the game's video in the data folder, so that the next clip cut from it has to read
  // the oversized list.
  writeFileSync(join(backend.dataFolder, hostedVideoUrl!), makeHostileVideo());
  // Not awaited, because the other requests have to run while this one is being worked on.
  fetch(backend.address + videoUrl).catch(() => undefined); // still on its way when the test ends

  let slowest = 0;
  // Asks one plain question after another for three seconds and keeps the longest wait. Were the
  // video read on the main thread, one of these answers would have to wait for it.
  for (const start = performance.now(); performance.now() < start + 3000;) {
    const asked = performance.now();
    await find('teams');
    slowest = Math.max(slowest, performance.now() - asked);
  }
  expect(slowest).toBeLessThan(1500);
});

// Needs `sh` and `ulimit`, which Windows doesn't offer.
test.skipIf(process.platform === 'win32')('a clip that the disk takes only in part has failed', () => {
  const target = join(backend.dataFolder, 'part.mp4');
  const piece = JSON.stringify({ video: 'local-backend/demo-game.mp4', target, from: 0, to: 300 });
  // The worker reports a failure as its message. It is printed while the argument of `terminate`
  // is evaluated, so before the worker is stopped.
  const cut = `const worker = new (require('node:worker_threads').Worker)('./local-backend/clips/cut.mjs');
    worker.postMessage(${piece});
    worker.once('message', (failure) => worker.terminate(console.log(failure)));`;
  // No file grows beyond 64 blocks.
  const command = ['-c', 'ulimit -f 64 && exec "$0" -e "$1"', process.execPath, cut];
  // After `-c`, the shell takes the next arguments as `$0` and `$1`, here the Node program and the
  // script. The limit is set inside that shell, so it doesn't touch the test process. EFBIG is the
  // system's error for a file that outgrows it.
  expect(execFileSync('sh', command, { encoding: 'utf8' })).toContain('EFBIG');
});

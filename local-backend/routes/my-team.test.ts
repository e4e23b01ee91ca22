/*
 * Tests the library of a team account over HTTP: its folders, the files in them, and the players
 * who are given access. All tests share one backend and mostly the library of the juniors, and
 * what they create stays there. The first test compares the whole folder tree, so it must run
 * before the others add to it. The last one deletes the players of both libraries, which the test
 * before it still needs.
 */
import type { PlayByPlayDto, StoredGameDto } from '../../src/app/api/model/game.model';
import type { MyTeamFileDto, MyTeamFolderDto, MyTeamPlayerDto } from '../../src/app/api/model/my-team.model';
import { type RunningBackend, startBackend } from '../backend.fixture';
import { Database } from '../database';

const FIRST_TEAM = '/my-team-api/user/1/account/1/my-team';
/** Empty at first. */
const JUNIORS = '/my-team-api/user/1/account/2/my-team';

let backend: RunningBackend;
let coach: string;

beforeAll(async () => {
  backend = await startBackend();
  coach = (await backend.signIn('coach@albanord.example')).accessToken;
});
afterAll(() => backend.stop());

const call = async <T>(method: string, path: string, body?: unknown) =>
  (await backend.call<T>(method, path, body, coach)).body;
const statusOf = async (method: string, path: string, body?: unknown, token = coach) =>
  (await backend.call(method, path, body, token)).status;
/**
 * The body claims team account 77, yet the folder must land in the library that the path names.
 */
const addFolder = async (name: string, parentId?: number, library = JUNIORS) =>
  (await call<MyTeamFolderDto>('POST', `${library}/folders`, { name, parentId, accountEquipoId: 77 })).id;
const addPlayer = (firstName: string, library = JUNIORS) =>
  statusOf('POST', `${library}/players`, { firstName, lastName: 'X', email: 'x@y.example', position: 'Others' });
const filesIn = (folderId: number, library = JUNIORS) =>
  call<MyTeamFileDto[]>('GET', `${library}/files/folder/${folderId}`);
/** "A(B C)": a folder with two others inside. */
const draw = (folders: MyTeamFolderDto[]): string =>
  folders.map(({ name, children }) => name + (children?.length ? `(${draw(children)})` : '')).join(' ');
/**
 * `path` may also be `folders/player/<id>`, which gives the tree as that player sees it.
 */
const tree = async (path = 'folders') => draw(await call(`GET`, `${JUNIORS}/${path}`));

test('folders keep what is inside them, and access covers it', async () => {
  const attack = await addFolder('Attack');
  const wings = await addFolder('Wings', attack);
  const corner = await addFolder('Corner', wings);
  const defence = await addFolder('Defence');
  expect(await tree()).toBe('Attack(Wings(Corner)) Defence');

  // A search leaves out children, and the app sends the node as it shows it.
  await call('PUT', `${JUNIORS}/folders/${wings}`, { id: wings, name: 'Flanks', children: [], expanded: true });
  // Moves the folder under Defence. Corner comes along, which shows that the empty `children` in
  // the request before did not remove it.
  await call('PUT', `${JUNIORS}/folders/${wings}`, { parentId: defence });
  expect(await tree()).toBe('Attack Defence(Flanks(Corner))');
  // Corner now lies inside Defence, so this move would close a circle and cut both off from the
  // root.
  expect(await statusOf('PUT', `${JUNIORS}/folders/${defence}`, { parentId: corner })).toBe(409);

  await addPlayer('Ana');
  await addPlayer('Bea');
  const [ana, bea] = await call<MyTeamPlayerDto[]>('GET', `${JUNIORS}/players`);
  // The same address gives access with POST and takes it away with DELETE.
  const give = (folder: number, { id }: MyTeamPlayerDto) => `${JUNIORS}/folders/${folder}/player/${id}`;
  // Bea gets the same folder twice. The second time is accepted as well and must not list her
  // twice.
  for (const path of [give(wings, ana), give(corner, ana), give(corner, bea), give(corner, bea)]) {
    expect(await statusOf('POST', path)).toBe(204);
  }
  // The player's tree starts at the topmost folder given to them; Defence above it stays hidden.
  expect(await tree(`folders/player/${ana.id}`)).toBe('Flanks(Corner)');
  const access = async () =>
    (await call<MyTeamPlayerDto[]>('GET', `${JUNIORS}/players/folder/${corner}`)).map(
      ({ firstName, linkedViaFolder }) => `${firstName} - ${linkedViaFolder}`,
    );
  // Ana reaches Corner directly and through Flanks, and the direct link is the one shown. Once it
  // is taken away, Flanks takes its place.
  expect(await access()).toEqual(['Ana - Corner', 'Bea - Corner']);
  expect(await statusOf('DELETE', give(corner, ana))).toBe(204);
  expect(await access()).toEqual(['Ana - Flanks', 'Bea - Corner']);
  // What is left is inherited, so it cannot be removed here. The message names the folder where it
  // can.
  expect(await backend.call('DELETE', give(corner, ana), undefined, coach)).toMatchObject({
    status: 409,
    body: { message: expect.stringContaining('"Flanks"') as string },
  });

  // Deleting a folder takes along everything below it, including the access that was given there.
  expect(await statusOf('DELETE', `${JUNIORS}/folders/${defence}`)).toBe(204);
  expect(await tree()).toBe('Attack');
  expect(await tree(`folders/player/${ana.id}`)).toBe('');
});

test('files are listed once they are there, copied by address and deleted with their last copy', async () => {
  const [reports, shared] = [await addFolder('Reports'), await addFolder('Shared')];
  const path = `${JUNIORS}/files/folder/${reports}`;
  const document = { name: 'Report.pdf', type: 'Document', s3Url: 'EMPTY URL', folderId: 99 };
  // Registers the file and answers with the address to upload to; `EMPTY URL` and folder 99 from
  // the request are not kept.
  const { s3Url } = await call<MyTeamFileDto>('POST', `${path}?share=false`, document);
  // Without its content the file is not listed yet.
  expect(await filesIn(reports)).toEqual([]);
  // A plain request without the coach's token: the address alone is enough to upload.
  await fetch(backend.address + s3Url, { method: 'PUT', body: '%PDF', headers: { 'content-type': 'application/pdf' } });
  const [report] = await filesIn(reports);
  expect(report).toMatchObject({ name: 'Report.pdf', type: 'Document', folderId: reports, s3Url });

  const copies = `${JUNIORS}/files/folder/${shared}/bulk-save?share=false`;
  const foreign = { ...report, s3Url: 'https://other.example/a.pdf' };
  // One foreign address refuses the whole list, so the valid report beside it is not copied
  // either.
  expect(await statusOf('POST', copies, { files: [report, foreign] })).toBe(400);
  expect(await filesIn(shared)).toEqual([]);
  expect(await statusOf('POST', copies, { files: [report, { ...report, name: 'Copy' }] })).toBe(204);
  expect(await filesIn(reports)).toEqual([report]);
  const [first, second] = await filesIn(shared);
  // Both copies point to the same stored content, so it has to last until the last entry is gone.
  expect([first.name, second.name, second.s3Url]).toEqual(['Report.pdf', 'Copy', s3Url]);

  // Just the name may change; the new address in the same request is ignored.
  const renamed = { ...first, name: 'New', s3Url: 'https://other.example/a.pdf' };
  expect(await statusOf('PUT', `${path.replace(`${reports}`, `${shared}`)}/${first.id}`, renamed)).toBe(204);
  expect((await filesIn(shared))[0]).toEqual({ ...first, name: 'New' });

  const content = async () => (await fetch(backend.address + s3Url)).status;
  expect(await statusOf('DELETE', `${path}/${report.id}`)).toBe(204);
  const ids = [first.id, second.id].join();
  // The ids belong to files in the other folder, so this request deletes nothing: both copies and
  // the content are still there.
  await call('DELETE', `${JUNIORS}/files/folder/${reports}/bulk/delete?fileIds=${ids}`);
  expect([(await filesIn(shared)).length, await content()]).toEqual([2, 200]);
  // Through the right folder the last copies go, and the content goes with them.
  await call('DELETE', `${JUNIORS}/files/folder/${shared}/bulk/delete?fileIds=${ids}`);
  expect([(await filesIn(shared)).length, await content()]).toEqual([0, 404]);
});

test('a filed clip outlives the filed copy of a video that its game no longer shows', async () => {
  const game = await call<StoredGameDto>('GET', '/api/v1/account-equipos/user/1/account-equipo/1/game/1');
  // Relies on the sample game having at least one event with a clip.
  const clip = game.playByPlayDto.find(({ videoUrl }) => videoUrl)!.videoUrl!;
  const folder = await addFolder('Videos');
  const path = `${JUNIORS}/files/folder/${folder}`;
  const file = (s3Url?: string | null) => call<MyTeamFileDto>('POST', path, { name: 'A', type: 'Video', s3Url });
  await file(clip);
  const { id } = await file(game.hostedVideoUrl);
  // Opens the database a second time beside the running backend, to take the video away from the
  // game. The filed copy is then the last entry that points to it.
  const db = new Database(backend.dataFolder);
  db.run('UPDATE game SET hostedVideoUrl = NULL');
  db.close();
  expect(await statusOf('DELETE', `${path}/${id}`)).toBe(204);
  // Deleting the video must not sweep away the clip, which is still filed on its own.
  expect((await fetch(backend.address + clip)).status).toBe(200);
});

test('an event without a clip can be filed by who may see it', async () => {
  const game = '/api/v1/account-equipos/user/1/account-equipo/1/game/1';
  const [{ id: pbpId }] = (await call<{ playByPlayDto: PlayByPlayDto[] }>('GET', game)).playByPlayDto;
  const event = { name: 'A VS B', type: 'Video', pbpId };
  const folder = await addFolder('Events');
  expect(await statusOf('POST', `${JUNIORS}/files/folder/${folder}?share=false`, event)).toBe(200);
  // With a `pbpId` and no address there is nothing to upload, so the file is listed at once.
  expect(await filesIn(folder)).toMatchObject([event]);
  expect(await statusOf('POST', `${JUNIORS}/files/folder/${folder}?share=false`, { ...event, pbpId: 0 })).toBe(404);

  const { accessToken: guest } = await backend.signIn('guest@albanord.example');
  const { body: club } = await backend.call<{ id: number }>(
    'POST',
    '/api/v1/accounts/user/3/account',
    { name: 'Guests' },
    guest,
  );
  // These grants hold for the guest's own team account. `view_game` there must not open an event
  // from a game of another one.
  const users = [{ userEmail: 'guest@albanord.example', grants: ['manage_my_team', 'view_game'] }];
  const { body: team } = await backend.call<{ id: number }>(
    'POST',
    `/api/v1/accounts/user/3/account/${club.id}/equipo`,
    { name: 'Guests', users },
    guest,
  );
  const own = `/my-team-api/user/3/account/${team.id}/my-team`;
  const { body: ownFolder } = await backend.call<{ id: number }>('POST', `${own}/folders`, { name: 'Own' }, guest);
  expect(await statusOf('POST', `${own}/files/folder/${ownFolder.id}?share=false`, event, guest)).toBe(404);
  // A folder of another library is refused in the same way, although the guest may manage their
  // own.
  expect(await statusOf('POST', `${own}/files/folder/${folder}?share=false`, event, guest)).toBe(404);
});

test('a library belongs to its team account', async () => {
  const folder = await addFolder('Private');
  const own = await addFolder('Own', undefined, FIRST_TEAM);
  const [{ id: player }] = await call<MyTeamPlayerDto[]>('GET', `${FIRST_TEAM}/players`);
  // Asking for the files of a foreign folder gives an empty list and not 404, unlike the requests
  // below.
  expect(await filesIn(folder, FIRST_TEAM)).toEqual([]);
  // Each request uses the first team's path with a folder of the juniors, once as the target and
  // once as the new parent, and must look as if that folder did not exist.
  for (const [method, path, body] of [
    ['POST', 'folders', { name: 'In', parentId: folder }],
    ['PUT', `folders/${own}`, { parentId: folder }],
    ['DELETE', `folders/${folder}`],
    ['POST', `folders/${folder}/player/${player}`],
    ['GET', `players/folder/${folder}`],
    ['DELETE', `files/folder/${folder}/bulk/delete?fileIds=1`],
  ] as const) {
    expect([path, await statusOf(method, `${FIRST_TEAM}/${path}`, body)]).toEqual([path, 404]);
  }

  const { accessToken: starter } = await backend.signIn('starter@albanord.example');
  const theirs = FIRST_TEAM.replace('user/1', 'user/2');
  expect(await statusOf('GET', `${theirs}/folders`, undefined, starter)).toBe(403);
  expect(await statusOf('GET', `${FIRST_TEAM}/folders`, undefined, starter)).toBe(403);
  const files = await backend.call('GET', `${theirs}/files/folder/${own}`, undefined, starter);
  // The starter may not see the folder tree but may ask for a single folder. It comes back empty,
  // as nothing was filed in it.
  expect([files.status, files.body]).toEqual([200, []]);
  // The request for permission is answered with no content; its effect is the mail to the coach,
  // the last one in the outbox.
  expect(await statusOf('GET', `${theirs}/players/requestpermission`, undefined, starter)).toBe(204);
  const { body: mails } = await backend.call<object[]>('GET', '/test/outbox');
  expect(mails.at(-1)).toMatchObject({ to: 'coach@albanord.example', link: '/organization/select?org=1&acc=1' });
});

test('18 players and no more', async () => {
  // Earlier tests left players here, and they would count towards the 18.
  await call('DELETE', `${JUNIORS}/players/delete/all`);
  const answers: number[] = [];
  // One after the other, so that the refusal is certain to hit the nineteenth.
  for (let number = 1; number <= 19; number++) answers.push(await addPlayer(`P${number}`));
  expect(answers).toEqual([...Array<number>(18).fill(204), 409]);
  const [player] = await call<MyTeamPlayerDto[]>('GET', `${JUNIORS}/players`);
  // The date of birth carries a time late in the evening and must come back unchanged, not shifted
  // to another day.
  const edited = { ...player, position: 'GK (goalkeeper)', dateOfBirth: '2008-05-13T22:30:00.000Z' };
  await call('PUT', `${JUNIORS}/players/${player.id}`, edited);
  // Empties the other library, to show that the players of the juniors are not touched.
  await call('DELETE', `${FIRST_TEAM}/players/delete/all`);
  expect((await call<MyTeamPlayerDto[]>('GET', `${JUNIORS}/players`))[0]).toEqual(edited);
});

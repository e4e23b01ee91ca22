/*
 * Runs picture and video uploads over HTTP against a real backend that is started once for all
 * tests here. The tests share its data folder, the coach's token and game 1, so stored files carry
 * over from one test to the next, and two of them restart the backend midway. A video goes from
 * start-upload to an address per part, then to the PUTs and confirm-upload, after which the game
 * is read back to see which video it holds.
 */
import { createHash } from 'node:crypto';
import { readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { BufferSource, Input, MP4 } from 'mediabunny';
import type { StoredGameDto } from '../../src/app/api/model/game.model';
import { startBackend, type RunningBackend } from '../backend.fixture';
import { Database } from '../database';
import { makeVideo } from '../video.fixture';

const GAME = '/api/v1/account-equipos/user/1/account-equipo/1/game/1';

let backend: RunningBackend;
let coach: string;
beforeAll(async () => {
  backend = await startBackend();
  coach = (await backend.signIn('coach@albanord.example')).accessToken;
});
afterAll(() => backend.stop());

test('pictures are known by their content', async () => {
  const png = Buffer.from('89504e470d0a1a0a00', 'hex');
  // The file name claims HTML in a folder further up, so neither the type nor the place of the
  // stored file may come from it.
  const upload = async (content: BlobPart, field = 'image', token = coach) => {
    const body = new FormData();
    body.append(field, new Blob([content]), '../../me.html');
    return fetch(`${backend.address}/images`, { method: 'POST', headers: { authorization: `Bearer ${token}` }, body });
  };
  const { filename } = (await (await upload(png)).json()) as { filename: string };
  const picture = await fetch(`${backend.address}/images/${filename}`);
  expect(picture.headers.get('content-type')).toBe('image/png');
  expect(Buffer.from(await picture.arrayBuffer())).toEqual(png);

  expect((await upload('<svg onload="alert(1)"/>')).status).toBe(400);
  expect((await upload(png, 'file')).status).toBe(400);
  // Nine bytes of picture and 10 MiB of zeros, 10485769 bytes together: just above 10 MiB.
  expect((await upload(Buffer.concat([png, Buffer.alloc(10 * 1024 * 1024)]))).status).toBe(400);
  expect((await upload(png, 'image', '')).status).toBe(401);
  // Cut off at four places: nothing at all, after the boundary, within the headers of the part,
  // and within its content with no closing boundary. Each has to end in a 400 instead of leaving
  // the request open.
  const head = '--x\r\nContent-Disposition: form-data; name="image"; filename="a.png"\r\n';
  for (const broken of ['', '--x\r\n', head, `${head}\r\n\x89PNG`]) {
    const headers = { authorization: `Bearer ${coach}`, 'content-type': 'multipart/form-data; boundary=x' };
    const { status } = await fetch(`${backend.address}/images`, { method: 'POST', headers, body: broken });
    expect([broken, status]).toEqual([broken, 400]);
  }
  // The encoded slash keeps fetch from resolving the two dots itself, so they reach the server.
  expect((await fetch(`${backend.address}/images/..%2Fvelmora.sqlite`)).status).toBe(404);
});

test('a game video arrives in parts', async () => {
  const video = await makeVideo(30);
  const parts = [video.slice(0, 1500), video.slice(1500)];
  const post = <T>(path: string, body?: unknown) => backend.call<T>('POST', `${GAME}/video/${path}`, body, coach);
  // Sends no token: the address alone has to admit the content.
  const put = (address: string, body: Uint8Array<ArrayBuffer> | string) =>
    fetch(backend.address + address, { method: 'PUT', body, headers: { 'content-type': 'video/mp4' } });
  const start = async (size: number) =>
    (await post<{ videoUploadId: string }>('start-upload', { fileName: 'a.mp4', mimetype: 'video/mp4', size })).body
      .videoUploadId;
  const addressOf = async (uploadId: string, part: number) =>
    (await post<{ videoUploadUrl: string }>(`${uploadId}/${part}`, {})).body.videoUploadUrl;

  const uploadId = await start(video.length);
  const addresses = [await addressOf(uploadId, 1), await addressOf(uploadId, 2)];
  // Replaced below by the real second part, so a part may be sent again to the same address.
  expect((await put(addresses[1], 'a first try')).status).toBe(200);
  const confirmation = { uploadId, parts: [] as { ETag: string; PartNumber: number }[] };
  // Part 2 goes first. Confirmed alone it is refused, since the first stored part must have number
  // 1. Once part 1 is there the same upload passes, though the list names 2 before 1.
  for (const index of [1, 0]) {
    const ETag = (await put(addresses[index], parts[index])).headers.get('etag')!;
    expect(ETag).toBe(`"${createHash('md5').update(parts[index]).digest('hex')}"`);
    // Without quotes here, with them in `upload` below: both spellings must be accepted.
    confirmation.parts.push({ ETag: ETag.replaceAll('"', ''), PartNumber: index + 1 });
    if (index) expect((await post('confirm-upload', confirmation)).status).toBe(400);
  }
  // Two at the same moment share one run, and the third finds the upload confirmed already. The
  // app sees no difference.
  const twice = await Promise.all([post('confirm-upload', confirmation), post('confirm-upload', confirmation)]);
  expect([...twice, await post('confirm-upload', confirmation)].map(({ status }) => status)).toEqual([204, 204, 204]);
  // Confirming removes the parts, and their addresses with them.
  expect((await put(addresses[0], parts[0])).status).toBe(404);

  await backend.restart();
  const { videoStatus, hostedVideoUrl } = (await post<StoredGameDto>('schedule-cut')).body;
  expect(videoStatus).toBe('ready');
  // The parts meet at byte 1500. Both ends of a range count, so 1490-1509 is 20 bytes, ten from
  // each part, the same as slice(1490, 1510).
  const piece = await fetch(backend.address + hostedVideoUrl, { headers: { range: 'bytes=1490-1509' } });
  expect([piece.status, piece.headers.get('content-type')]).toEqual([206, 'video/mp4']);
  expect(new Uint8Array(await piece.arrayBuffer())).toEqual(video.slice(1490, 1510));

  // Gives the status of the confirmation, then that of the part's address. The latter is 404
  // whether the video was taken or refused, as both remove the parts.
  const upload = async (content: Uint8Array<ArrayBuffer>) => {
    const other = await start(content.length);
    const address = await addressOf(other, 1);
    const ETag = (await put(address, content)).headers.get('etag')!;
    const { status } = await post('confirm-upload', { uploadId: other, parts: [{ ETag, PartNumber: 1 }] });
    return [status, (await fetch(backend.address + address)).status];
  };
  // Latin1 turns each byte into one character and back, and the new name is as long as the old
  // one, so the rest of the file stays in its place.
  const unknownCodec = Buffer.from(Buffer.from(video).toString('latin1').replaceAll('vp09', 'xy09'), 'latin1');
  for (const content of [Uint8Array.from(unknownCodec), new TextEncoder().encode('a text.')])
    expect(await upload(content)).toEqual([400, 404]);
  expect((await post('confirm-upload', { ...confirmation, uploadId: 'x' })).status).toBe(404);
  const readAddress = async () =>
    (await backend.call<StoredGameDto>('GET', GAME, undefined, coach)).body.hostedVideoUrl!;
  // Neither of the refused uploads may have replaced the game's video.
  expect(await readAddress()).toBe(hostedVideoUrl);

  // Recorded in fragments, it would stay black for minutes.
  expect(await upload(await makeVideo(30, undefined, 'fragmented'))).toEqual([204, 404]);
  const readContent = async () => (await fetch(backend.address + (await readAddress()))).arrayBuffer();
  const joined = await readContent();
  // A fragment of an MP4 file starts with a box named moof, so none of these may be left.
  expect(Buffer.from(joined).includes('moof')).toBe(false);
  expect(await new Input({ formats: [MP4], source: new BufferSource(joined) }).computeDuration()).toBe(30);

  // A piece of a live stream stays as it is.
  const late = await makeVideo(30, undefined, 'fragmented', 60);
  expect(await upload(late)).toEqual([204, 404]);
  expect(new Uint8Array(await readContent())).toEqual(late);
});

test('a restart removes what abandoned uploads have left, and nothing else', async () => {
  const { address, dataFolder } = backend;
  const stored = () => readdirSync(join(dataFolder, 'files'));
  // Files of earlier tests are still here and must survive the restart too.
  const before = stored();
  const props = { fileName: 'a.mp4', mimetype: 'video/mp4', size: 9 };
  const post = async <T>(path: string) => (await backend.call<T>('POST', `${GAME}/video/${path}`, props, coach)).body;
  const { videoUploadId } = await post<{ videoUploadId: string }>('start-upload');
  const parts: string[] = [];
  for (const part of [1, 2]) {
    parts.push((await post<{ videoUploadUrl: string }>(`${videoUploadId}/${part}`)).videoUploadUrl);
    await fetch(address + parts.at(-1), { method: 'PUT', body: 'part' });
  }
  // `late` gets a term long past, `open` keeps its own. Together with the file cut off in writing,
  // the restart has two leftovers to remove and one file to keep.
  const [late, open] = parts.map((part) => part.split('/').at(-1)!);
  writeFileSync(join(dataFolder, 'files', `${open}.half`), 'cut off');
  // A second connection beside the running backend's, closed again before the restart.
  const db = new Database(dataFolder);
  db.run('UPDATE storedFile SET openUntil = 1 WHERE name = ?', late);
  db.close();

  await backend.restart();
  expect(backend.address).toBe(address);
  expect(stored()).toEqual([...before, open].sort());
});

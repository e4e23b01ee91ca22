/*
 * Runs the upload store on a temporary folder with a real database and checks which uploads it
 * takes, which it refuses and what stays on disk.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { Database } from './database';
import { ObjectStorage } from './object-storage';

test('an address takes its content in time, whole, and if so only once', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-'));
  const db = new Database(folder);
  const storage = new ObjectStorage(db, folder);
  const put = (name: string, ...pieces: string[]) =>
    storage.receive(name, 'application/pdf', Readable.from(pieces.map((piece) => Buffer.from(piece))));
  const content = (name: string) => readFileSync(storage.pathOf(name), 'utf8');

  const document = storage.open(1, true);
  const broken = Readable.from(
    (async function* () {
      yield Buffer.from('half');
      throw new Error('The connection is gone.');
    })(),
  );
  // The stream fails after its first piece, before the row gets an etag, so the address stays open
  // and the next upload to it succeeds.
  await expect(storage.receive(document, '', broken)).rejects.toThrow('gone');
  expect(storage.find(document)).toBeUndefined();
  await put(document, 'who', 'le');
  expect(storage.find(document)).toMatchObject({ type: 'application/pdf', size: 5 });
  // Taking its one content sets `openUntil` to null, which counts as 0 and so as expired.
  await expect(put(document, 'other')).rejects.toMatchObject({ statusCode: 410 });
  expect(content(document)).toBe('whole');

  const part = storage.open(1);
  await put(part, 'first');
  await put(part, 'second');
  expect(content(part)).toBe('second');
  await expect(put(storage.open(-1), 'late')).rejects.toMatchObject({ statusCode: 410 });
  // The name is looked up in the table before a path is built from it, so nothing is written.
  await expect(put('../velmora.sqlite', 'x')).rejects.toMatchObject({ statusCode: 404 });
  // Refused and broken uploads must leave no partly written file behind.
  expect(readdirSync(join(folder, 'files')).sort()).toEqual([document, part].sort());

  db.close();
  rmSync(folder, { recursive: true });
});

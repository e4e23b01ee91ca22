import { createHash, randomBytes } from 'node:crypto';
import { createWriteStream, mkdirSync, readdirSync, renameSync, rm, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { Database } from './database';
import { Refusal } from './refusal';

const BASE = '/files';
const HOUR = 3600 * 1000;

export interface StoredFile {
  name: string;
  type: string;
  size: number;
  etag: string;
  /** No content is taken after this time, nor when there is none. */
  openUntil: number | null;
  takesOne: boolean;
}

/**
 * Everything uploaded but pictures. Names are random, so whoever knows an address may read it, and an address says
 * nothing about the machine: it stays right on another port.
 */
export class ObjectStorage {
  private readonly folder: string;

  constructor(
    private readonly db: Database,
    dataFolder: string,
  ) {
    this.folder = join(dataFolder, 'files');
    mkdirSync(this.folder, { recursive: true });
  }

  /** Makes room for a file whose content arrives by PUT; unless it `takesOne` only, a later one replaces it. */
  open(hours: number, takesOne = false): string {
    const name = randomName();
    this.db.insert('storedFile', { name, openUntil: Date.now() + hours * HOUR, takesOne });
    return name;
  }

  /** Lists a file that has been written to `pathOf(name)`. */
  add(name: string, type: string): void {
    this.db.insert('storedFile', { name, type, etag: name });
  }

  /** Forgets files and their content. Gigabytes take the disk a while: nobody waits for it, and a restart removes the rest. */
  remove(names: string[]): void {
    this.db.run('DELETE FROM storedFile WHERE name IN (SELECT value FROM json_each(?))', names);
    for (const name of names) rm(this.pathOf(name), { force: true }, () => undefined);
  }

  /** Deletes what abandoned uploads have left: parts that nobody can complete any more, and content without a name. */
  removeLeftovers(): void {
    const late = 'SELECT name FROM storedFile WHERE openUntil < ?';
    this.db.transaction(() => {
      this.db.run(`DELETE FROM videoPart WHERE fileName IN (${late})`, Date.now());
      this.db.run(`DELETE FROM storedFile WHERE name IN (${late})`, Date.now());
    });
    const names = new Set(this.db.all<StoredFile>('SELECT name FROM storedFile').map(({ name }) => name));
    for (const file of readdirSync(this.folder)) if (!names.has(file)) rmSync(this.pathOf(file), { force: true });
  }

  /** A file whose content has arrived. */
  find(name: string): StoredFile | undefined {
    return this.db.get('SELECT * FROM storedFile WHERE name = ? AND etag IS NOT NULL', name);
  }

  /** Stores the whole content or nothing, and returns its tag. */
  async receive(name: string, type: string, content: Readable): Promise<string> {
    this.checkOpen(name);
    const arriving = this.pathOf(`${name}.${randomName()}`);
    const file = createWriteStream(arriving, { flush: true });
    const hash = createHash('md5');
    let size = 0;
    try {
      const measured = async function* (pieces: AsyncIterable<Buffer>) {
        for await (const piece of pieces) {
          hash.update(piece);
          size += piece.length;
          yield piece;
        }
      };
      await pipeline(content, measured, file);
      const etag = hash.digest('hex');
      this.db.transaction(() => {
        const { takesOne, openUntil } = this.checkOpen(name);
        this.db.run(
          'UPDATE storedFile SET type = ?, size = ?, etag = ?, openUntil = ? WHERE name = ?',
          type,
          size,
          etag,
          takesOne ? null : openUntil,
          name,
        );
        renameSync(arriving, this.pathOf(name));
      });
      return etag;
    } finally {
      // A file that is still being opened would be there again after its removal.
      if (!file.closed) await new Promise<void>((closed) => file.once('close', closed));
      rmSync(arriving, { force: true });
    }
  }

  addressOf(name: string): string {
    return `${BASE}/${name}`;
  }

  readonly pathOf = (name: string): string => join(this.folder, name);

  private checkOpen(name: string): StoredFile {
    const file = this.db.get<StoredFile>('SELECT * FROM storedFile WHERE name = ?', name);
    if (!file) throw new Refusal(404, 'This address does not exist.');
    if ((file.openUntil ?? 0) < Date.now()) throw new Refusal(410, 'This upload address has expired.');
    return file;
  }
}

export function randomName(): string {
  return randomBytes(16).toString('hex');
}

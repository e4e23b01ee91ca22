import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Nothing leaves this machine: mails and transfers are files that a developer reads. */
export class Outbox {
  private readonly folder: string;
  private count = 0;

  constructor(dataFolder: string) {
    this.folder = join(dataFolder, 'outbox');
    mkdirSync(this.folder, { recursive: true });
  }

  /** `link` is a path of the app. */
  mail(to: string, subject: string, link: string): void {
    this.put('mail', { to, subject, link });
  }

  put(kind: string, content: object): void {
    const time = new Date().toISOString().replaceAll(':', '-');
    const name = `${time}-${String(this.count++).padStart(6, '0')}-${kind}.json`;
    writeFileSync(join(this.folder, name), JSON.stringify({ kind, ...content }, null, 2));
  }

  /** Oldest first. */
  list(): unknown[] {
    return readdirSync(this.folder)
      .sort()
      .map((name) => JSON.parse(readFileSync(join(this.folder, name), 'utf8')) as unknown);
  }
}

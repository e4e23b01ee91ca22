/*
 * Checks on real files, in a fresh temporary folder for each run, what `Database` does to an old
 * data folder and what it leaves on the disk. One test builds the old folder by hand and lets the
 * constructor bring it up to date; the other looks at the folder while the connection is still
 * open.
 */
import Sqlite from 'better-sqlite3';
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Database } from './database';
import { migrations } from './migrations';

test.each([3, 7])('a data folder of version %i opens: its players are no coaching staff any more', (version) => {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-'));
  const former = new Sqlite(join(folder, 'velmora.sqlite'));
  // The tables and the stored number have to match: the constructor of `Database` reads
  // `user_version` and runs only the migrations after it.
  former.exec(migrations.slice(0, version).join(''));
  former.pragma(`user_version = ${version}`);
  former.exec(`
    INSERT INTO account (administratorId, name) VALUES (1, 'Alba Nord');
    INSERT INTO accountEquipo (accountId, name) VALUES (1, 'First team');
    INSERT INTO team (accountEquipoId, name) VALUES (1, 'Alba Nord');
    INSERT INTO player (teamId, slot, backNumber, position)
      VALUES (1, 0, 7, 'gk'), (1, 1, 0, 'lw'), (1, 2, 0, 'head_coach');
  `);
  former.close();

  const db = new Database(folder);
  expect(db.all<{ backNumber: number }>('SELECT backNumber FROM player ORDER BY slot')).toEqual([
    { backNumber: 7 },
    { backNumber: null },
    { backNumber: 0 },
  ]);
  // 2 is "full": an answered save is on the disk.
  expect(db.get('PRAGMA synchronous')).toEqual({ synchronous: 2 });
  db.close();
  rmSync(folder, { recursive: true });
});

test('a killed server leaves nothing beside the database: it would damage a backup that is copied over it', () => {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-'));
  const db = new Database(folder);
  db.run(`INSERT INTO setting VALUES ('a', 'b')`);
  // Looked at before `close`, which a killed server never reaches. In TRUNCATE mode the journal
  // may stay as an empty file, so only files with a size count.
  expect(readdirSync(folder).filter((name) => statSync(join(folder, name)).size)).toEqual(['velmora.sqlite']);
  db.close();
  rmSync(folder, { recursive: true });
});

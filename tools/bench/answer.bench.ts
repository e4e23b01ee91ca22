/*
 * Compares an answer of the back end with a bare database read of the rows behind it. A temporary
 * data folder is shared by the back end and a second connection, which first adds copies of the
 * demo's games. Both ways are then timed in turn over the same game ids, and the medians give the
 * ratio.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Database } from '../../local-backend/database';
import { startBackend } from '../../local-backend/backend.fixture';
import { median, millisecondsOf } from './times';

const games = 30;
const rounds = 40;

/** The demo's games again and again, until there are enough. */
function addGames(db: Database): void {
  const copy = (table: string, changes: Record<string, string>, where: string) => {
    const columns = db.all<{ name: string }>(`SELECT name FROM pragma_table_info('${table}')`).map(({ name }) => name);
    const kept = columns.filter((name) => name !== 'id');
    // Each value is a piece of SQL: a column's own name copies it, while an entry in the changes
    // replaces it. The id is left out, so the database gives the new row its own.
    const values = kept.map((name) => changes[name] ?? name);
    db.run(`INSERT INTO ${table} (${kept.join()}) SELECT ${values.join()} FROM ${table} WHERE ${where}`);
  };
  db.transaction(() => {
    // Counts along with the ids that the database hands out, so the last game before the copies
    // must have id 7. Game 8 then repeats game 3, and game 12 repeats game 1, each with its
    // statistics under the new id.
    for (let id = 8; id <= games + 1; id++) {
      const source = (id % 6) + 1;
      copy('game', {}, `id = ${source}`);
      copy('gameStatistics', { gameId: String(id) }, `gameId = ${source}`);
    }
  });
}

const dataFolder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
const backend = await startBackend({ dataFolder });
const db = new Database(dataFolder);
addGames(db);
const { accessToken } = await backend.signIn('coach@albanord.example');
/**
 * Read after the copies are in, so that the request and the bare read both cover them.
 */
const gameIds = db.all<{ id: number }>(`SELECT id FROM game WHERE gameStatus = 'ended'`).map(({ id }) => id);
const path = `/api/v1/stats/user/1/account-equipo/1/team/1/teamsright?gameIds=${gameIds.join()}&isScouting=false`;

const answering: number[] = [];
const reading: number[] = [];
let rows: unknown[] = [];
// Both take turns, so that a busy machine slows both.
for (let round = 0; round < rounds; round++) {
  answering.push(await millisecondsOf(() => backend.call('GET', path, undefined, accessToken)));
  reading.push(
    await millisecondsOf(() => {
      rows = db.all(
        `SELECT figures FROM gameStatistics WHERE kind = 'player' AND teamId = 1
         AND gameId IN (SELECT value FROM json_each(?))`,
        gameIds,
      );
    }),
  );
}
// The connection and the back end let go of the folder before it is deleted.
db.close();
await backend.stop();
rmSync(dataFolder, { recursive: true, force: true });

const [answer, bare] = [median(answering), median(reading)];
console.log(`A team's players over ${gameIds.length} games, median of ${rounds} rounds
answer of the back end            ${answer.toFixed(2)} ms
bare read of the same ${rows.length} rows    ${bare.toFixed(2)} ms
ratio                             ${(answer / bare).toFixed(1)} (aim: below 2)`);

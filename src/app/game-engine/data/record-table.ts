import type { Table } from 'dexie';
import { commitAtOnce } from '../../core/commit-at-once';
import type { Logger } from '../../core/logger';
import { findLeftRows, forgetLeftRows, leaveRows } from './left-rows';

/** What every row tells beside the record itself. */
interface RecordRow {
  srvId: false;
  gameSrvId: number;
}

export type RowOf<Dto> = RecordRow & Dto;

/**
 * Records on the device, of which none is lost: what the database refuses, for want of space for instance, stays in
 * memory. It is read with the others, and tried again before every reading and with every new row.
 */
export class RecordTable<Dto extends object> {
  /** What the database hasn't taken yet, and whether it was refused. */
  private readonly unstored = new Map<RowOf<Dto>, boolean>();

  constructor(
    private readonly name: string,
    private readonly open: () => Promise<Table<RowOf<Dto>, number>>,
    private readonly logger: Logger,
  ) {
    const leave = () => {
      if (this.unstored.size) leaveRows(name, this.unstored.keys());
    };
    addEventListener('pagehide', leave);
    // A tablet may close an app that nobody sees, without a word.
    addEventListener('visibilitychange', leave);
  }

  /** Resolves with the key of the new row, which it lacks while the database refuses it. */
  add(gameId: number, record: Dto): Promise<number | undefined> {
    return this.store([toRow(gameId, record)]);
  }

  /** The records of one game, in the order in which they were stored. */
  async read(gameId: number): Promise<RowOf<Dto>[]> {
    await this.storeLeftRows();
    const table = await this.open();
    const unstored = this.unstoredOf(gameId);
    const stored = await inOneStep(table, 'r', () => table.where('gameSrvId').equals(gameId).toArray());
    const rows = [...stored, ...unstored];
    // Some are stored by now. Others are stored twice: the browser may have lost only the answer, or the page that heard it.
    return [...new Map(rows.map((row) => [JSON.stringify(row), row])).values()];
  }

  /** All or nothing: a failure leaves the former rows. */
  async replace(gameId: number, records: Dto[]): Promise<void> {
    const table = await this.open();
    const listening = new AbortController();
    try {
      await table.db.transaction('rw', table, async ({ idbtrans }) => {
        // It has several steps, which a page that Safari keeps for "Back" would leave half done.
        addEventListener('pagehide', () => idbtrans.abort(), { signal: listening.signal });
        await table.where('gameSrvId').equals(gameId).delete();
        await table.bulkAdd(records.map((record) => toRow(gameId, record)));
      });
    } finally {
      listening.abort();
    }
    forgetLeftRows<RecordRow>(this.name, ({ gameSrvId }) => gameSrvId === gameId);
    for (const row of this.unstoredOf(gameId)) this.unstored.delete(row);
  }

  private unstoredOf(gameId: number): RowOf<Dto>[] {
    return [...this.unstored.keys()].filter(({ gameSrvId }) => gameSrvId === gameId);
  }

  /** Of all games: nobody may ever ask for those of one that has ended. */
  private async storeLeftRows(): Promise<void> {
    const left = findLeftRows<RowOf<Dto>>(this.name);
    await this.store(left);
    const stored = new Set(left.filter((row) => !this.unstored.has(row)).map((row) => JSON.stringify(row)));
    forgetLeftRows(this.name, (row) => stored.has(JSON.stringify(row)));
  }

  private async store(newRows: RowOf<Dto>[]): Promise<number | undefined> {
    const refused = [...this.unstored.keys()].filter((row) => this.unstored.get(row));
    const rows = [...refused, ...newRows];
    for (const row of rows) this.unstored.set(row, false);
    let key: number | undefined;
    try {
      const table = await this.open();
      for (; rows.length; rows.shift()) {
        key = await inOneStep(table, 'rw', () => table.add(rows[0]));
        this.unstored.delete(rows[0]);
      }
      return key;
    } catch (error) {
      for (const row of rows) this.unstored.set(row, true);
      this.logger.error('RecordTable.store: records stay in memory', rows.length, error);
      return undefined;
    }
  }
}

/** Nothing stays open that would wait for this page. */
export function inOneStep<Row, Result>(
  table: Table<Row, number>,
  mode: 'r' | 'rw',
  step: () => PromiseLike<Result>,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    const doing = table.db.transaction(mode, table, ({ idbtrans }) => {
      const answer = step();
      commitAtOnce(idbtrans, answer).then(resolve, reject);
      return answer;
    });
    doing.catch(reject);
  });
}

const toRow = <Dto extends object>(gameId: number, record: Dto): RowOf<Dto> => ({
  srvId: false,
  gameSrvId: gameId,
  ...record,
});

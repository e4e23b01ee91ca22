import type { Table } from 'dexie';
import type { Logger } from '../../core/logger';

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
  private refused: RowOf<Dto>[] = [];

  constructor(
    private readonly open: () => Promise<Table<RowOf<Dto>, number>>,
    private readonly logger: Logger,
  ) {}

  /** Resolves with the key of the new row, which it lacks while the database refuses it. */
  add(gameId: number, record: Dto): Promise<number | undefined> {
    return this.store([toRow(gameId, record)]);
  }

  /** The records of one game, in the order in which they were stored. */
  async read(gameId: number): Promise<RowOf<Dto>[]> {
    await this.store([]);
    const table = await this.open();
    const stored = await table.where('gameSrvId').equals(gameId).toArray();
    return [...stored, ...this.refused.filter(({ gameSrvId }) => gameSrvId === gameId)];
  }

  /** All or nothing: a failure leaves the former rows. */
  async replace(gameId: number, records: Dto[]): Promise<void> {
    const table = await this.open();
    await table.db.transaction('rw', table, async () => {
      await table.where('gameSrvId').equals(gameId).delete();
      await table.bulkAdd(records.map((record) => toRow(gameId, record)));
    });
    this.refused = this.refused.filter(({ gameSrvId }) => gameSrvId !== gameId);
  }

  private async store(newRows: RowOf<Dto>[]): Promise<number | undefined> {
    const rows = [...this.refused, ...newRows];
    this.refused = [];
    let key: number | undefined;
    try {
      const table = await this.open();
      for (; rows.length; rows.shift()) key = await addForGood(table, rows[0]);
      return key;
    } catch (error) {
      this.refused.push(...rows);
      this.logger.error('RecordTable.store: records stay in memory', rows.length, error);
      return undefined;
    }
  }
}

/**
 * Commits without waiting for an answer, which an app that closes meanwhile would never get. Nor does one sometimes come
 * from a browser without space: it only breaks off.
 */
function addForGood<Row>(table: Table<Row, number>, row: Row): Promise<number> {
  return new Promise((resolve, reject) => {
    const adding = table.db.transaction('rw', table, ({ idbtrans }) => {
      idbtrans.addEventListener('abort', () => reject(idbtrans.error));
      const key = table.add(row);
      idbtrans.commit();
      return key;
    });
    adding.then(resolve, reject);
  });
}

const toRow = <Dto extends object>(gameId: number, record: Dto): RowOf<Dto> => ({
  srvId: false,
  gameSrvId: gameId,
  ...record,
});

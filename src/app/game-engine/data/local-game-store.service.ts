import { inject, Injectable } from '@angular/core';
import type { Dexie, Table } from 'dexie';
import type { GameDto, PlayByPlayDto, PlayTimeDto } from '../../api/model/game.model';
import { Logger } from '../../core/logger';

/** A game that was started on this device. */
export interface LocalGameRow extends Omit<GameDto, 'playByPlayDto' | 'playTimeDto'> {
  /** The game's id at the back end. */
  srvId: number;
  /** 1 until the whole result is at the back end. A number, since the browser's database can't index booleans. */
  isUploadPending: 0 | 1;
  accessHash?: string;
  /** Start of the game, written at its end. */
  gameDateTime?: string;
}

/** What every row of a record table tells beside the record itself. */
interface RecordRow {
  srvId: false;
  gameSrvId: number;
}

export type LocalPlayByPlayRow = RecordRow & PlayByPlayDto;
export type LocalPlayTimeRow = RecordRow & PlayTimeDto;

/** The records of one game, in the order in which they were stored. */
export interface LocalRecords {
  playByPlay: LocalPlayByPlayRow[];
  playTime: LocalPlayTimeRow[];
}

interface LocalTables {
  game: Table<LocalGameRow, number>;
  playByPlay: Table<LocalPlayByPlayRow, number>;
  playTime: Table<LocalPlayTimeRow, number>;
}

type LocalDatabase = Dexie & LocalTables;

/** The keys are counted by the database and stay outside of the rows: rows are sent as they are read. */
const TABLES = {
  game: '++,srvId,isUploadPending',
  playByPlay: '++,gameSrvId',
  playTime: '++,gameSrvId',
};

/** Games on the device, with all their records. Nothing else knows the local database. */
@Injectable({ providedIn: 'root' })
export class LocalGameStore {
  private readonly logger = inject(Logger);
  private opening?: Promise<LocalDatabase>;

  /**
   * Loads and opens the database. A game start waits for this before the back end creates the game: a game that can't
   * be stored must not begin.
   */
  async open(): Promise<void> {
    await this.database();
  }

  /** A game that goes on keeps its row. */
  async saveGame(row: LocalGameRow): Promise<void> {
    const { game } = await this.database();
    const found = await game
      .where('srvId')
      .equals(row.srvId)
      .modify((_, stored) => void (stored.value = row));
    if (!found) await game.add(row);
  }

  async updateGame(gameId: number, changes: Partial<LocalGameRow>): Promise<void> {
    const { game } = await this.database();
    await game.where('srvId').equals(gameId).modify(changes);
  }

  /** In the order in which the games were started. */
  async findPendingGames(): Promise<LocalGameRow[]> {
    const { game } = await this.database();
    return game.where('isUploadPending').equals(1).toArray();
  }

  /** Resolves with the key of the new row. */
  async addPlayByPlay(gameId: number, record: PlayByPlayDto): Promise<number> {
    const { playByPlay } = await this.database();
    return playByPlay.add(toRow(gameId, record));
  }

  /** Resolves with the key of the new row. */
  async addPlayTime(gameId: number, record: PlayTimeDto): Promise<number> {
    const { playTime } = await this.database();
    return playTime.add(toRow(gameId, record));
  }

  async readRecords(gameId: number): Promise<LocalRecords> {
    const { playByPlay, playTime } = await this.database();
    return {
      playByPlay: await playByPlay.where('gameSrvId').equals(gameId).toArray(),
      playTime: await playTime.where('gameSrvId').equals(gameId).toArray(),
    };
  }

  /** All or nothing: a failure leaves the former rows. */
  async replacePlayByPlay(gameId: number, records: PlayByPlayDto[]): Promise<void> {
    const database = await this.database();
    await replaceRows(database, database.playByPlay, gameId, records);
  }

  /** All or nothing: a failure leaves the former rows. */
  async replacePlayTime(gameId: number, records: PlayTimeDto[]): Promise<void> {
    const database = await this.database();
    await replaceRows(database, database.playTime, gameId, records);
  }

  private database(): Promise<LocalDatabase> {
    this.opening ??= openDatabase().catch((error: unknown) => {
      this.opening = undefined;
      this.logger.error('LocalGameStore.open', error);
      throw error;
    });
    return this.opening;
  }
}

async function openDatabase(): Promise<LocalDatabase> {
  const { Dexie } = await import('dexie');
  const database = new Dexie('velmora-games') as LocalDatabase;
  database.version(1).stores(TABLES);
  return (await database.open()) as LocalDatabase;
}

const toRow = <Stored extends object>(gameId: number, record: Stored): RecordRow & Stored => ({
  srvId: false,
  gameSrvId: gameId,
  ...record,
});

async function replaceRows<Stored extends object>(
  database: Dexie,
  table: Table<RecordRow & Stored, number>,
  gameId: number,
  records: Stored[],
): Promise<void> {
  await database.transaction('rw', table, async () => {
    await table.where('gameSrvId').equals(gameId).delete();
    await table.bulkAdd(records.map((record) => toRow(gameId, record)));
  });
}

import { inject, Injectable } from '@angular/core';
import type { Dexie, Table } from 'dexie';
import type { GameDto, GameHeadDto, PlayByPlayDto, PlayTimeDto } from '../../api/model/game.model';
import { Logger } from '../../core/logger';
import { findLeftRows, forgetLeftRows, leaveRows } from './left-rows';
import { inOneStep, RecordTable, type RowOf } from './record-table';

/** A game that was started on this device. */
export interface LocalGameRow extends Omit<GameDto, 'playByPlayDto' | 'playTimeDto'> {
  /** The game's id at the back end. */
  srvId: number;
  /** 1 until the whole result is at the back end. A number, since the browser's database can't index booleans. */
  isUploadPending: 0 | 1;
  /** The records of a game tracked from a video are newer here than at the back end. */
  hasUnsentRecords?: boolean;
  /** Its saves that this device knows, by `markOfSave`: all of its own, and the one from which the game went on here. */
  knownSaves?: number[];
  accessHash?: string;
  /** Start of the game, written at its end. */
  gameDateTime?: string;
}

/** A back end that was set up anew gives the numbers of old games again. */
export function isSameGame(row: LocalGameRow, { accessHash }: Pick<GameHeadDto, 'accessHash'>): boolean {
  return !row.accessHash || row.accessHash === accessHash;
}

export type LocalPlayByPlayRow = RowOf<PlayByPlayDto>;
export type LocalPlayTimeRow = RowOf<PlayTimeDto>;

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
  private loading?: Promise<Dexie>;
  /** The game that was saved last. A browser may clear its storage while the game runs. */
  private latest?: LocalGameRow;
  private writing = Promise.resolve();
  private readonly playByPlay = new RecordTable<PlayByPlayDto>(
    'playByPlay',
    async () => (await this.database()).playByPlay,
    this.logger,
  );
  private readonly playTime = new RecordTable<PlayTimeDto>(
    'playTime',
    async () => (await this.database()).playTime,
    this.logger,
  );

  /**
   * Loads and opens the database. A game start waits for this before the back end creates the game: without a database
   * none must begin.
   */
  async open(): Promise<void> {
    await this.database();
  }

  /** A game that goes on keeps its row. Never rejects: by now the game has started at the back end. */
  async saveGame(row: LocalGameRow): Promise<void> {
    this.latest = row;
    await this.write(row.srvId, () => row);
  }

  /** Never rejects: a device without space must not keep a game from the back end. */
  async updateGame(gameId: number, changes: Partial<LocalGameRow>): Promise<void> {
    if (this.latest?.srvId === gameId) this.latest = { ...this.latest, ...changes };
    await this.write(gameId, (row) => ({ ...row, ...changes }));
  }

  async findGame(gameId: number): Promise<LocalGameRow | undefined> {
    const { game } = await this.database();
    return inOneStep(game, 'r', () => game.where('srvId').equals(gameId).first());
  }

  /** In the order in which the games were started. */
  async findPendingGames(): Promise<LocalGameRow[]> {
    const { game } = await this.database();
    const rows = await inOneStep(game, 'r', () => game.where('isUploadPending').equals(1).toArray());
    // What was refused is newer than what is stored.
    const newest = new Map([...rows, ...findLeftRows<LocalGameRow>('game')].map((row) => [row.srvId, row]));
    return [...newest.values()].filter(({ isUploadPending }) => isUploadPending);
  }

  /** Resolves with the key of the new row, if the database takes it. */
  async addPlayByPlay(gameId: number, record: PlayByPlayDto): Promise<number | undefined> {
    const key = await this.playByPlay.add(gameId, record);
    // Records are found by the game's row, also when the game breaks off soon after the storage was cleared.
    void this.write(gameId);
    return key;
  }

  /** Resolves with the key of the new row, if the database takes it. */
  addPlayTime(gameId: number, record: PlayTimeDto): Promise<number | undefined> {
    return this.playTime.add(gameId, record);
  }

  /** Never rejects: by now the game has started at the back end. */
  async forgetRecords(gameId: number): Promise<void> {
    try {
      await this.replacePlayByPlay(gameId, []);
      await this.replacePlayTime(gameId, []);
    } catch (error) {
      this.logger.error('LocalGameStore.forgetRecords', error);
    }
  }

  async readRecords(gameId: number): Promise<LocalRecords> {
    return { playByPlay: await this.playByPlay.read(gameId), playTime: await this.playTime.read(gameId) };
  }

  /** All or nothing: a failure leaves the former rows. */
  replacePlayByPlay(gameId: number, records: PlayByPlayDto[]): Promise<void> {
    return this.playByPlay.replace(gameId, records);
  }

  /** All or nothing: a failure leaves the former rows. */
  replacePlayTime(gameId: number, records: PlayTimeDto[]): Promise<void> {
    return this.playTime.replace(gameId, records);
  }

  /** One after the other, or the records of one action would bring a row back once each. */
  private write(gameId: number, change?: (row: LocalGameRow) => LocalGameRow): Promise<void> {
    return (this.writing = this.writing.then(() => this.writeNow(gameId, change)));
  }

  /** Also brings back a row that was refused, or the latest game's, which may have been cleared away or given up. */
  private async writeNow(gameId: number, change?: (row: LocalGameRow) => LocalGameRow): Promise<void> {
    const isRow = ({ srvId }: LocalGameRow) => srvId === gameId;
    const refused = findLeftRows<LocalGameRow>('game').find(isRow);
    const known = this.latest?.srvId === gameId ? this.latest : refused;
    let row = known && change ? change(known) : known;
    try {
      const { game } = await this.database();
      const [rows, keys] = await inOneStep(game, 'r', () => {
        const found = game.where('srvId').equals(gameId);
        return Promise.all([found.toArray(), found.primaryKeys()]);
      });
      // Over plain http another window may have uploaded the game as if it were over, but it goes on here.
      const isGivenUp = !change && rows.some(({ isUploadPending }) => isUploadPending !== row?.isUploadPending);
      const missing = refused || !rows.length || isGivenUp ? row : undefined;
      if (missing) await inOneStep(game, 'rw', () => game.put(missing, keys[0]));
      else if (rows.length && change) {
        row ??= change(rows[0]);
        await inOneStep(game, 'rw', () => game.bulkPut(rows.map(change), keys));
      }
      forgetLeftRows('game', isRow);
    } catch (error) {
      forgetLeftRows('game', isRow);
      // The next page finds the records of a live game by its row. Of a video game it would find old ones at best, and
      // must not offer them once newer ones are at the back end.
      if (row && (row.gameMode === 'LIVE_MODE' || !row.isUploadPending)) leaveRows('game', [row]);
      this.logger.error('LocalGameStore.write: the game row stays as it was', error);
    }
  }

  /** The browser may have closed it: then it opens again. */
  private async database(): Promise<LocalDatabase> {
    try {
      this.loading ??= loadDatabase();
      return (await (await this.loading).open()) as LocalDatabase;
    } catch (error) {
      this.loading = undefined;
      this.logger.error('LocalGameStore.open', error);
      throw error;
    }
  }
}

async function loadDatabase(): Promise<Dexie> {
  const { Dexie } = await import('dexie');
  const database = new Dexie('velmora-games');
  database.version(1).stores(TABLES);
  return database;
}

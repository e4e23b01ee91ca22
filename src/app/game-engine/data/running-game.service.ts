import { inject, Injectable } from '@angular/core';
import type { StoredGameDto } from '../../api/model/game.model';
import type { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { ErrorReportingService } from '../../core/observability/error-reporting.service';
import type { PlayByPlayRecord, PlayTimeEvent } from '../../stats-library';
import { convertPbpModelToPbpDto, convertPtmModelToPtmDto } from '../records/record-dto';
import { GameRequests } from './game-requests.service';
import { type LocalGameRow, LocalGameStore } from './local-game-store.service';

/** The record of a game that begins or goes on: less than the back end answers, more than it is sent. */
export type RunningGameDto = Omit<StoredGameDto, 'seasonId' | 'playerStatsDto' | 'teamStatsDto'> &
  Partial<Pick<StoredGameDto, 'seasonId' | 'playerStatsDto' | 'teamStatsDto'>>;

export type UploadState = Pick<LocalGameRow, 'isUploadPending' | 'hasUnsentRecords'>;

/** Keeps the running game's records on the device, and queues them until the back end has acknowledged each. */
@Injectable({ providedIn: 'root' })
export class RunningGame {
  private readonly games = inject(GameRequests);
  private readonly localGames = inject(LocalGameStore);
  private readonly errorReporting = inject(ErrorReportingService);
  private readonly logger = inject(Logger);
  private core!: CoreService;
  private gameId?: number;
  /** Ends once all records so far are stored. */
  private storing: Promise<unknown> = Promise.resolve();

  /** By `orderId`. */
  playByPlayUploadQueue = new Map<number, PlayByPlayRecord>();
  /** By `seq`. */
  playTimeRecordUploadQueue = new Map<number, PlayTimeEvent>();

  initCore(core: CoreService): void {
    this.core = core;
  }

  async startNewGame(
    game: RunningGameDto,
    playTime: PlayTimeEvent[],
    uploadState: UploadState = { isUploadPending: 1 },
  ): Promise<void> {
    const { id, playByPlayDto: _playByPlay, playTimeDto: _playTime, ...fields } = game;
    this.gameId = id;
    this.errorReporting.setTag('gameId', id);
    this.createWss().catch((error: unknown) => this.logger.error('GameDataService.createWss', error));
    this.playByPlayUploadQueue = new Map();
    this.playTimeRecordUploadQueue = new Map();
    this.games.game$.next(null);
    await this.localGames.saveGame({ srvId: id, ...uploadState, ...fields });
    await this.addPlayTimeRecord(id, playTime);
  }

  /** The game that was started last on this device. */
  getGameIdRunning(): number | undefined {
    return this.gameId;
  }

  createWss(): Promise<void> {
    return this.core.websocketService.connectGamePush();
  }

  async stopGamePushing(): Promise<void> {
    this.core.websocketService.disconnect();
  }

  addPlayPlayByPlayToGame(gameId: number, records: PlayByPlayRecord[]): Promise<void> {
    // Held on to: a game that starts meanwhile has queues of its own.
    const queue = this.playByPlayUploadQueue;
    return this.inTurn(async () => {
      for (const record of records) {
        if (queue.has(record.orderId)) continue;
        const [dto] = convertPbpModelToPbpDto([record]);
        record.indexedDbId = await this.localGames.addPlayByPlay(gameId, dto);
        queue.set(record.orderId, record);
      }
      this.core.websocketService.gamePushSyncTick();
    });
  }

  /** Sends nothing: the next play-by-play record takes these along. */
  addPlayTimeRecord(gameId: number, events: PlayTimeEvent[]): Promise<void> {
    const queue = this.playTimeRecordUploadQueue;
    return this.inTurn(async () => {
      for (const event of events) {
        if (queue.has(event.seq)) continue;
        const [dto] = convertPtmModelToPtmDto([event]);
        event.indexedDbId = await this.localGames.addPlayTime(gameId, dto);
        queue.set(event.seq, event);
      }
    });
  }

  isQueueEmpty(): boolean {
    return this.playByPlayUploadQueue.size === 0 && this.playTimeRecordUploadQueue.size === 0;
  }

  /** Records come faster than a slow device stores them, and must keep their order. */
  private inTurn(store: () => Promise<void>): Promise<void> {
    const stored = this.storing.then(store);
    this.storing = stored.catch(() => undefined);
    return stored;
  }
}

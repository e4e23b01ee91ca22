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
  Partial<Pick<StoredGameDto, 'seasonId' | 'playerStatsDto' | 'teamStatsDto'>> &
  Pick<LocalGameRow, 'knownSaves'>;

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

  /**
   * The device gets all records at once, without waiting for its answers: the page may be taken away before the first
   * one. Its database keeps their order.
   */
  async addPlayPlayByPlayToGame(gameId: number, records: PlayByPlayRecord[]): Promise<void> {
    const queue = this.playByPlayUploadQueue;
    await Promise.all(
      records.map(async (record) => {
        if (queue.has(record.orderId)) return;
        queue.set(record.orderId, record);
        const [dto] = convertPbpModelToPbpDto([record]);
        record.indexedDbId = await this.localGames.addPlayByPlay(gameId, dto);
      }),
    );
    this.core.websocketService.gamePushSyncTick();
  }

  /** Sends nothing: the next play-by-play record takes these along. */
  async addPlayTimeRecord(gameId: number, events: PlayTimeEvent[]): Promise<void> {
    const queue = this.playTimeRecordUploadQueue;
    await Promise.all(
      events.map(async (event) => {
        if (queue.has(event.seq)) return;
        queue.set(event.seq, event);
        const [dto] = convertPtmModelToPtmDto([event]);
        event.indexedDbId = await this.localGames.addPlayTime(gameId, dto);
      }),
    );
  }

  isQueueEmpty(): boolean {
    return this.playByPlayUploadQueue.size === 0 && this.playTimeRecordUploadQueue.size === 0;
  }
}

import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { type PlayByPlayDto, type PlayTimeDto, type StoredGameDto, UNKNOWN_GAME } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { showToast } from '../core/feedback/toasts';
import { Logger } from '../core/logger';
import { isOwnVersionKept } from './choose-version';
import { type GameEndStorageModel, pendingEndResult, pendingRecordsResult, readStatistics } from './data/game-result';
import { isSameGame, type LocalGameRow } from './data/local-game-store.service';
import { findHeldGames } from './data/tracked-games';
import { markOfSave } from './records/continued-records';

const FAILURE = 'Statistics cannot be saved to the server, restore network connection and retry';

/** Uploads the games whose result never reached the back end. */
@Injectable({ providedIn: 'root' })
export class HouseKeepingService {
  private readonly logger = inject(Logger);
  private core!: CoreService;

  readonly hasPendingUploads$ = new BehaviorSubject(false);

  initCore(core: CoreService): void {
    this.core = core;
    this.checkForPendingUploads();
  }

  /** The answer appears in `hasPendingUploads$`. */
  checkForPendingUploads(): void {
    this.findPendingGames().then(
      ({ length }) => {
        this.logger.debug('HouseKeepingService.checkForPendingUploads', length);
        this.hasPendingUploads$.next(length > 0);
      },
      (error: unknown) => this.logger.error('HouseKeepingService.checkForPendingUploads', error),
    );
  }

  /**
   * The figures of a game that was tracked live lack what somebody has corrected meanwhile on another device. Then "Sync
   * Data" is offered, which counts it anew.
   */
  async checkForCorrections(gameId: number, counted: readonly PlayByPlayDto[]): Promise<void> {
    const { gameDataService } = this.core;
    if (!(await gameDataService.isCorrectedElsewhere(gameId, counted))) return;
    await gameDataService.localGames.updateGame(gameId, { isUploadPending: 1 });
    this.checkForPendingUploads();
  }

  async processPendingGame(): Promise<void> {
    const { loadingService } = this.core;
    // The statistics are counted by the consumers of the running game.
    if (this.isGameRunning) throw new Error('A game is being tracked');
    await loadingService.present();
    try {
      for (const row of await this.findPendingGames()) {
        await this.upload(row).catch((error: unknown) => this.tellFailure(error));
        this.checkForPendingUploads();
      }
    } finally {
      await loadingService.dismiss();
    }
  }

  async preparePendingGame(row: LocalGameRow): Promise<GameEndStorageModel> {
    const records = await this.core.gameDataService.localGames.readRecords(row.srvId);
    return { gameId: row.srvId, updateGameResultDto: pendingRecordsResult(row, records) };
  }

  prepareGameEndModelWithStats(
    game: StoredGameDto,
    playByPlayDto: PlayByPlayDto[],
    playTimeDto: PlayTimeDto[],
  ): GameEndStorageModel {
    const result = pendingEndResult(game, readStatistics(this.core), { playByPlayDto, playTimeDto });
    return { gameId: game.id, updateGameResultDto: result };
  }

  async saveGame({ gameId, updateGameResultDto }: GameEndStorageModel, accountEquipoId: number): Promise<void> {
    await this.core.gameDataService.updateGame(gameId, updateGameResultDto, accountEquipoId);
  }

  async readGameFromServer(gameId: number, accountEquipoId: number): Promise<StoredGameDto> {
    const { gameDataService } = this.core;
    await gameDataService.readGameSystems(false);
    await gameDataService.getGameSystemEnabledFlag(false);
    return gameDataService.readGame(gameId, accountEquipoId, false);
  }

  /** Lets the consumers count the stored game as if it were tracked again. */
  recalculateStats(game: StoredGameDto): void {
    const { gameStatsHandlerService } = this.core;
    gameStatsHandlerService.init(game);
    const records = [...game.playByPlayDto].sort((first, second) => first.orderId - second.orderId);
    for (const record of records) gameStatsHandlerService.addPlayByPlayEvent(record);
  }

  private get isGameRunning(): boolean {
    return !this.core.handballTimerService.gameEnded$.value;
  }

  private async upload(row: LocalGameRow): Promise<void> {
    const { gameDataService } = this.core;
    const game = await gameDataService.readGame(row.srvId, row.accountEquipoId, false).catch(noGameIfUnknown);
    // A back end that was set up anew has another game of its number, or none: nobody asks for this one any more.
    const isWanted = game && isSameGame(row, game) && (await this.isKept(row, game));
    if (isWanted) await this.uploadRecords(row, game.gameEnded);
    await gameDataService.localGames.updateGame(row.srvId, { isUploadPending: 0, hasUnsentRecords: false });
  }

  /** Somebody who didn't see the end of a video game here may have tracked it elsewhere. */
  private async isKept(row: LocalGameRow, game: StoredGameDto): Promise<boolean> {
    const { loadingService } = this.core;
    if (!row.knownSaves || row.knownSaves.includes(markOfSave(game.playByPlayDto))) return true;
    await loadingService.dismiss();
    try {
      return await isOwnVersionKept(this.core, row, game);
    } finally {
      await loadingService.present();
    }
  }

  private async uploadRecords(row: LocalGameRow, hasEnded: boolean): Promise<void> {
    const recorded = await this.preparePendingGame(row);
    // Another window may have ended the game too soon. Then the back end takes nothing more of a running one.
    recorded.updateGameResultDto.gameEnded ||= hasEnded;
    await this.saveGame(recorded, row.accountEquipoId);
    const game = await this.readGameFromServer(row.srvId, row.accountEquipoId);
    this.recalculateStats(game);
    const { playByPlayDto, playTimeDto } = recorded.updateGameResultDto;
    await this.saveGame(this.prepareGameEndModelWithStats(game, playByPlayDto, playTimeDto), row.accountEquipoId);
  }

  /**
   * Of the user's own team accounts: another user's games on this device are none of his business. What is still being
   * tracked, here or in another window, isn't pending: the upload would end it.
   */
  private async findPendingGames(): Promise<LocalGameRow[]> {
    const { accountEquipoService, gameDataService } = this.core;
    const accountEquipos = accountEquipoService.accountEquipos$.value;
    if (!accountEquipos) return [];
    const ownIds = new Set(accountEquipos.filter(({ deleted }) => !deleted).map(({ id }) => id));
    const runningId = this.isGameRunning ? gameDataService.getGameIdRunning() : undefined;
    const heldIds = await findHeldGames();
    const rows = await gameDataService.localGames.findPendingGames();
    return rows.filter(
      ({ srvId, accountEquipoId }) => srvId !== runningId && !heldIds.has(srvId) && ownIds.has(accountEquipoId),
    );
  }

  private tellFailure(error: unknown): void {
    this.logger.error('HouseKeeping.processPendingGame Error updating the Game writing to Local Storage', error);
    const { toastCtrl, trans } = this.core;
    void showToast(toastCtrl, { message: trans.instant(FAILURE), color: 'warning', duration: 5_000 });
  }
}

/** A gateway, or a hall's network that wants a sign-in of its own, may also say that nothing is there. */
function noGameIfUnknown(error: unknown): undefined {
  if (!(error instanceof HttpErrorResponse) || error.error?.message !== UNKNOWN_GAME) throw error;
}

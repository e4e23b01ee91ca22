import type { StoredGameDto, UpdateGameResultDto } from '../../api/model/game.model';
import { showIconToast } from '../../core/feedback/toasts';
import { closeDialogs } from '../../core/openers';
import { askYesOrNo, isOwnVersionKept } from '../../game-engine/choose-version';
import { isoText } from '../../game-engine/clock/iso-text';
import { GAME_END, type GameEndStorageModel, readStatistics } from '../../game-engine/data/game-result';
import type { LocalGameRow } from '../../game-engine/data/local-game-store.service';
import { removeExitGuard } from '../../game-engine/exit-guard';
import { markOfSave } from '../../game-engine/records/continued-records';
import { convertPbpModelToPbpDto, convertPtmModelToPtmDto } from '../../game-engine/records/record-dto';
import type { PlayByPlayRecord, PlayTimeEvent } from '../../stats-library';
import type { VideoGame, VideoGameContext } from './video-game';

type RecordLists = Pick<UpdateGameResultDto, 'playByPlayDto' | 'playTimeDto'>;

const SAVED_STATE = { secondHalfEnded: false, gameEnded: false, gameStatus: 'saved' } as const;

const SAVED = 'Successfully saved Game on server!';
const KEPT_HERE =
  'The game has not been saved on the server, therefore it has been stored locally to be uploaded later.';
const KEPT_NOWHERE = 'The game could be saved neither on the server nor on this device. Try again?';
const LOSS = 'Otherwise everything since the last save is lost.';

/** Brings a game tracked from a video to the device and to the back end: each minute, and at its end. */
export class VideoGameSaver {
  private saving = Promise.resolve();
  private isOnDevice = false;
  /** The user keeps what was tracked elsewhere. */
  private isGivenUp = false;
  private readonly knownSaves: Set<number>;

  constructor(
    private readonly context: VideoGameContext,
    private readonly game: VideoGame,
  ) {
    this.knownSaves = new Set(game.game.knownSaves ?? [markOfSave([])]);
  }

  /**
   * Does nothing while the game is being saved, nor once it has ended. Nor when the back end has all of it: another device
   * may track the same game, and whoever only looks on must not replace its records.
   */
  async saveGame(): Promise<void> {
    const { lastGameSave$, gameEnded$ } = this.context.streams;
    if (lastGameSave$.value === null || gameEnded$.value || this.game.isSaved) return;
    lastGameSave$.next(null);
    // What is recorded from now on waits for the next save.
    this.game.isSaved = true;
    this.saving = this.save().then(
      () => (this.isGivenUp ? this.giveWay() : lastGameSave$.next(new Date())),
      (error: unknown) => {
        this.context.logger.error('VideoTrackerService.saveGame', error);
        this.game.isSaved = false;
        lastGameSave$.next(false);
      },
    );
    await this.saving;
  }

  /** Ends in the list of past games, whether or not the back end has taken the result. */
  async closeGame(): Promise<void> {
    const { core, logger } = this.context;
    await core.gameLoadingService.presentVideoSaveSpinner();
    // It writes the same rows.
    await this.saving;
    if (this.isGivenUp) return;
    try {
      await this.saveEnd();
      if (!this.isGivenUp) await showIconToast(core.toastCtrl, 'success', core.trans.instant(SAVED), 5_000);
    } catch (error) {
      logger.error('VideoTrackerService.closeGame() - Error updating the Game!', error);
      if (this.isOnDevice) {
        await this.updateRow({ isUploadPending: 1 });
        await showIconToast(core.toastCtrl, 'danger', core.trans.instant(KEPT_HERE), 5_000);
      } else if (await this.askForRetry()) {
        return this.closeGame();
      }
    }
    await this.leaveGame();
  }

  /** The question may have come up while an event was being recorded or corrected. */
  private async giveWay(): Promise<void> {
    const { core, streams } = this.context;
    for (const controller of [core.modalCtrl, core.popoverCtrl]) await closeDialogs(controller);
    // "Back" leads here once more, but nothing would be saved.
    streams.gameEnded$.next(true);
    await this.leaveGame();
  }

  private async leaveGame(): Promise<void> {
    const { core } = this.context;
    // First of all: the running game never counts as pending.
    core.handballTimerService.leaveGame();
    core.houseKeepingService.checkForPendingUploads();
    await core.gameLoadingService.dismiss();
    removeExitGuard();
    const accountEquipo = core.accountEquipoService.selectedAccountEquipo$.value;
    await core.navCtrl.navigateRoot(`/account/${accountEquipo?.id}/game/search`);
  }

  /** The whole game is in this page only: nothing but a "No" gives it up. */
  private async askForRetry(): Promise<boolean> {
    const { core } = this.context;
    await core.gameLoadingService.dismiss();
    return (await askYesOrNo(core, KEPT_NOWHERE, core.trans.instant(LOSS))) !== false;
  }

  private async askWhetherToKeep(stored: StoredGameDto): Promise<boolean> {
    const { core, streams } = this.context;
    const [goalsHome, goalsVisitor] = [streams.homeScore$.value, streams.visitorScore$.value];
    await core.gameLoadingService.dismiss();
    const isKept = await isOwnVersionKept(core, { goalsHome, goalsVisitor }, stored);
    if (streams.gameEnded$.value) await core.gameLoadingService.presentVideoSaveSpinner();
    return isKept;
  }

  /** Its statistics are counted at the end of the game. */
  private async save(): Promise<void> {
    const { playTimeService, timerWrapperService } = this.context.core;
    const { playTime, playByPlay } = this.game.retime();
    const records = toDto(playTime, playByPlay);
    await this.storeRecords(records);
    timerWrapperService.initTimeWrapperService(false);
    playTimeService.initFromExternalModel(records.playTimeDto);
    await this.upload(this.prepareEndGameStorageModel(records, true));
  }

  private async saveEnd(): Promise<void> {
    const { eventFeedService, gameStatsHandlerService } = this.context.core;
    const { playTime, playByPlay } = this.game.retime();
    const records = toDto(playTime, playByPlay);
    await this.storeRecords(records);
    gameStatsHandlerService.init({ ...this.game.game, playTimeDto: records.playTimeDto });
    playByPlay.forEach((record) => eventFeedService.addExternalPlayByPlayPEvent(record));
    await this.upload(this.prepareEndGameStorageModel(records));
  }

  private prepareEndGameStorageModel(records: RecordLists, isIntermediate = false): GameEndStorageModel {
    const { core, streams } = this.context;
    const isFirstHalfOver = !this.game.isSecondHalfTimeNotStarted;
    return {
      gameId: this.gameId,
      updateGameResultDto: {
        ...(isIntermediate ? { ...SAVED_STATE, firstHalfEnded: isFirstHalfOver } : GAME_END),
        goalsHome: streams.homeScore$.value,
        goalsVisitor: streams.visitorScore$.value,
        ...readStatistics(core),
        ...records,
        gameDateTime: isoText(this.game.startTime),
      },
    };
  }

  /** A device without space must not keep the game from the back end. */
  private async storeRecords({ playTimeDto, playByPlayDto }: RecordLists): Promise<void> {
    const { core, logger, streams } = this.context;
    const { localGames } = core.gameDataService;
    const [goalsHome, goalsVisitor] = [streams.homeScore$.value, streams.visitorScore$.value];
    this.isOnDevice = false;
    try {
      // Until the upload is through, the game goes on from here, wherever it breaks off.
      this.knownSaves.add(markOfSave(playByPlayDto));
      await this.updateRow({ hasUnsentRecords: true, knownSaves: [...this.knownSaves] });
      await localGames.replacePlayTime(this.gameId, playTimeDto);
      await localGames.replacePlayByPlay(this.gameId, playByPlayDto);
      await this.updateRow({ goalsHome, goalsVisitor });
      this.isOnDevice = true;
    } catch (error) {
      logger.error('VideoTrackerService: the device keeps no copy of the game', error);
    }
  }

  private async upload(result: GameEndStorageModel): Promise<void> {
    const { gameId, updateGameResultDto } = result;
    const { gameDataService } = this.context.core;
    const stored = await gameDataService.readStoredGame(gameId);
    const mark = markOfSave(stored.playByPlayDto);
    if (!this.knownSaves.has(mark)) {
      this.isGivenUp = !(await this.askWhetherToKeep(stored));
      this.knownSaves.add(mark);
      // The other one may have been tracked on for as long as nobody answered.
      if (!this.isGivenUp) return this.upload(result);
    }
    if (!this.isGivenUp) await gameDataService.updateGame(gameId, updateGameResultDto);
    // Of a game that has ended elsewhere the back end takes nothing before its end here: until then "Sync Data" has it.
    const isIgnored = !this.isGivenUp && stored.gameEnded && !updateGameResultDto.gameEnded;
    await this.updateRow({ isUploadPending: isIgnored ? 1 : 0, hasUnsentRecords: isIgnored });
  }

  private updateRow(changes: Partial<LocalGameRow>): Promise<void> {
    return this.context.core.gameDataService.localGames.updateGame(this.gameId, changes);
  }

  private get gameId(): number {
    return this.game.game.id;
  }
}

function toDto(playTime: readonly PlayTimeEvent[], playByPlay: readonly PlayByPlayRecord[]): RecordLists {
  return { playTimeDto: convertPtmModelToPtmDto(playTime), playByPlayDto: convertPbpModelToPbpDto(playByPlay) };
}

import type { UpdateGameResultDto } from '../../api/model/game.model';
import { showIconToast } from '../../core/feedback/toasts';
import { closeDialogs, dialogs, openDialog } from '../../core/openers';
import { isoText } from '../../game-engine/clock/iso-text';
import { GAME_END, type GameEndStorageModel, readStatistics } from '../../game-engine/data/game-result';
import type { LocalGameRow } from '../../game-engine/data/local-game-store.service';
import { removeExitGuard } from '../../game-engine/exit-guard';
import { lastVideoSecond } from '../../game-engine/records/continued-records';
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
const TRACKED_ELSEWHERE = 'This game has been tracked further on another device. Open it again to continue!';

/** Brings a game tracked from a video to the device and to the back end: each minute, and at its end. */
export class VideoGameSaver {
  private saving = Promise.resolve();
  private isOnDevice = false;
  /** How far into the video the records go that the back end had at the beginning, or that this page has sent. */
  private sentUntil: number;

  constructor(
    private readonly context: VideoGameContext,
    private readonly game: VideoGame,
  ) {
    this.sentUntil = lastVideoSecond(game.game.playByPlayDto ?? []);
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
      (isTaken) => (isTaken ? lastGameSave$.next(new Date()) : this.giveWay()),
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
    try {
      if (!(await this.saveEnd())) return await this.giveWay();
      await showIconToast(core.toastCtrl, 'success', core.trans.instant(SAVED), 5_000);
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

  private async giveWay(): Promise<void> {
    const { modalCtrl, popoverCtrl, toastCtrl, trans } = this.context.core;
    for (const controller of [modalCtrl, popoverCtrl]) await closeDialogs(controller);
    await showIconToast(toastCtrl, 'danger', trans.instant(TRACKED_ELSEWHERE), 10_000);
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
    const { gameLoadingService, popoverCtrl, trans } = this.context.core;
    await gameLoadingService.dismiss();
    const componentProps = { title: trans.instant(KEPT_NOWHERE), text: trans.instant(LOSS), noAndYesButtons: true };
    const options = { cssClass: 'confirm-popover', backdropDismiss: false, componentProps };
    return (await openDialog<boolean>(popoverCtrl, dialogs.confirm, options)) !== false;
  }

  /** Its statistics are counted at the end of the game. */
  private async save(): Promise<boolean> {
    const { playTimeService, timerWrapperService } = this.context.core;
    const { playTime, playByPlay } = this.game.retime();
    const records = toDto(playTime, playByPlay);
    await this.storeRecords(records);
    timerWrapperService.initTimeWrapperService(false);
    playTimeService.initFromExternalModel(records.playTimeDto);
    return this.upload(this.prepareEndGameStorageModel(records, true));
  }

  private async saveEnd(): Promise<boolean> {
    const { eventFeedService, gameStatsHandlerService } = this.context.core;
    const { playTime, playByPlay } = this.game.retime();
    const records = toDto(playTime, playByPlay);
    await this.storeRecords(records);
    gameStatsHandlerService.init({ ...this.game.game, playTimeDto: records.playTimeDto });
    playByPlay.forEach((record) => eventFeedService.addExternalPlayByPlayPEvent(record));
    return this.upload(this.prepareEndGameStorageModel(records));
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
      await this.updateRow({ hasUnsentRecords: true });
      await localGames.replacePlayTime(this.gameId, playTimeDto);
      await localGames.replacePlayByPlay(this.gameId, playByPlayDto);
      await this.updateRow({ goalsHome, goalsVisitor });
      this.isOnDevice = true;
    } catch (error) {
      logger.error('VideoTrackerService: the device keeps no copy of the game', error);
    }
  }

  /** Not when another device has tracked on since: then this page was left open, and its records would replace newer ones. */
  private async upload({ gameId, updateGameResultDto }: GameEndStorageModel): Promise<boolean> {
    const { gameDataService } = this.context.core;
    const knownUntil = Math.max(this.sentUntil, this.game.videoTimeOnLoad ?? 0);
    const isTaken = !(await gameDataService.isTrackedBeyond(gameId, knownUntil));
    if (isTaken) {
      // Without an answer they may have arrived all the same.
      this.sentUntil = Math.max(knownUntil, lastVideoSecond(updateGameResultDto.playByPlayDto));
      await gameDataService.updateGame(gameId, updateGameResultDto);
    }
    await this.updateRow({ isUploadPending: 0, hasUnsentRecords: false });
    return isTaken;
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

import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { TeamService } from '../accounts/team.service';
import type { Team } from '../accounts/team.model';
import type { GameMode, GameStatus, GameType, StoredGameDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import type { GameModel, PlayTimeEvent } from '../stats-library';
import type { RunningGameDto, UploadState } from './data/running-game.service';
import { holdGame } from './data/tracked-games';
import { createGameModel, readGameModel } from './engines/create-game-model';
import { installExitGuard, removeExitGuard } from './exit-guard';
import { type ContinuedRecords, readContinuedRecords } from './records/continued-records';
import { resetStatistics } from './reset-statistics';

/** Starts, schedules and continues games. Pages check the line-ups before, and show overlays and messages. */
@Injectable({ providedIn: 'root' })
export class GameHandlerService {
  private readonly logger = inject(Logger);
  private core!: CoreService;

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** Resolves when the game can be tracked. */
  startGame(
    homeTeamId: number,
    visitorTeamId: number,
    gameType: GameType,
    gameMode: GameMode,
    scheduledGame?: StoredGameDto,
  ): Promise<void> {
    this.logger.info('GameHandlerService.startGame', gameType, gameMode);
    return this.enterGame(async () => {
      const gameModel = createGameModel(this.teamOf(homeTeamId), this.teamOf(visitorTeamId), gameType);
      await this.loadGame(gameModel, gameType, gameMode, homeTeamId, visitorTeamId);
      const playTime = this.core.playTimeService.playtimeEvents;
      const game = scheduledGame
        ? await this.postStart(scheduledGame, gameModel.startDate, gameModel, playTime, 'started')
        : await this.core.gameDataService.saveEmptyGame(
            gameModel.startDate,
            gameModel,
            playTime,
            gameType,
            gameMode,
            'started',
          );
      this.core.videoTrackerService.init(new Date(), game);
      // A back end that was set up anew gives numbers again under which this device still has records.
      await this.core.gameDataService.localGames.forgetRecords(game.id);
      await this.runGame(game, playTime);
    });
  }

  /** Resolves with the game as the back end keeps it. */
  async scheduleGame(
    homeTeamId: number,
    visitorTeamId: number,
    gameType: GameType,
    gameMode: GameMode,
    date?: Date,
    trackers: number[] = [],
  ): Promise<StoredGameDto> {
    const gameModel = createGameModel(this.teamOf(homeTeamId), this.teamOf(visitorTeamId), gameType, date);
    const { gameDataService } = this.core;
    return gameDataService.saveEmptyGame(gameModel.startDate, gameModel, [], gameType, gameMode, 'scheduled', trackers);
  }

  /** Opens a game that is tracked from a video once more. */
  continueGame(stored: StoredGameDto): Promise<void> {
    this.logger.info('GameHandlerService.continueGame', stored.id);
    return this.enterGame(async () => {
      const { gameType, gameMode, homeId, visitorId } = stored;
      const gameModel = readGameModel(stored.gameModelSnapshot);
      await this.loadGame(gameModel, gameType, gameMode, homeId, visitorId);
      const records = await readContinuedRecords(this.core.gameDataService.localGames, stored);
      // Only a saved game can be continued, also when this one breaks off before its next save.
      const started = await this.postStart(stored, new Date(stored.date), gameModel, [], 'saved');
      const game = { ...started, knownSaves: records.knownSaves };
      this.core.videoTrackerService.init(new Date(), game, true);
      // The players have started in the stored records.
      await this.runGame(game, [], { isUploadPending: 0, hasUnsentRecords: records.hasUnsentRecords });
      if (gameMode === 'POST_LIVE_VIDEO_MODE') this.restoreRecords(records, gameModel);
    });
  }

  /** Whoever can't get into a game must be free to do something else. */
  private async enterGame(enter: () => Promise<void>): Promise<void> {
    const { actionService, handballTimerService, timerWrapperService, uiEventDispatcherService } = this.core;
    installExitGuard();
    try {
      // The last game may have ended with a player selected.
      uiEventDispatcherService.clearAllSlots();
      actionService.disableAllButtons();
      uiEventDispatcherService.resetEventStateToInitial();
      handballTimerService.resetGame();
      timerWrapperService.initTimeWrapperService(true);
      await enter();
    } catch (error) {
      removeExitGuard();
      handballTimerService.leaveGame();
      throw error;
    }
  }

  /** Makes every service of the running game ready for this one. */
  private async loadGame(
    gameModel: GameModel,
    gameType: GameType,
    gameMode: GameMode,
    homeTeamId: number,
    visitorTeamId: number,
  ): Promise<void> {
    const { gameService, gameDataService, gameSeedService, teamService } = this.core;
    const { home, visitor } = gameModel;
    // What can't be stored on the device must not begin at the back end.
    await gameDataService.localGames.open();
    gameService.initGame(gameModel, gameType, gameMode);
    await teamService.saveTeamForGame(TeamService.HOME_TEAM_KEY, homeTeamId);
    await teamService.saveTeamForGame(TeamService.VISITOR_TEAM_KEY, visitorTeamId);
    gameSeedService.init(home.name, visitor.name, home.players, visitor.players);
    await gameDataService.readGameSystems();
    await gameDataService.getGameSystemEnabledFlag();
    this.core.playTimeService.initFromInternalModel();
    this.core.eventBufferService.init(gameMode);
    this.core.eventFeedService.init();
    resetStatistics(this.core);
  }

  /**
   * Posts that a game goes on which the back end has already, scheduled or tracked before. It stays in its folder and
   * keeps its goals and its public address.
   */
  private async postStart(
    stored: StoredGameDto,
    date: Date,
    gameModel: GameModel,
    playTime: PlayTimeEvent[],
    gameStatus: GameStatus,
  ): Promise<RunningGameDto> {
    const { id, accessHash, folderId, goalsHome, goalsVisitor } = stored;
    const { gameDataService } = this.core;
    const built = gameDataService.transformToServerModel(
      stored.accountEquipoId,
      date,
      gameModel,
      [],
      playTime,
      stored.firstHalfEnded,
      stored.secondHalfEnded,
      stored.gameType,
      stored.gameMode,
      gameStatus,
      'absent',
    );
    const game = { ...built, folderId, goalsHome, goalsVisitor };
    const noStatistics = { playerStatsDto: [], teamStatsDto: [], lineupStatsDto: [] };
    const post = () => gameDataService.updateGame(id, { ...game, ...noStatistics, gameDateTime: game.date });
    // Without an answer the game may have started all the same: the back end takes the same start again.
    await post().catch((error: unknown) => {
      if (!(error instanceof HttpErrorResponse) || error.status) throw error;
      return post();
    });
    return { ...game, id, accessHash };
  }

  private async runGame(game: RunningGameDto, playTime: PlayTimeEvent[], uploadState?: UploadState): Promise<void> {
    const { gameDataService, gameService, handballTimerService } = this.core;
    void holdGame(game.id, firstValueFrom(handballTimerService.gameEnded$.pipe(filter(Boolean))));
    await gameDataService.startNewGame(game, playTime, uploadState);
    gameService.gameId = game.id;
    gameService.gameHash = game.accessHash;
  }

  private restoreRecords(
    { playByPlayDto, playTimeDto, hasUnsentRecords }: ContinuedRecords,
    gameModel: GameModel,
  ): void {
    const { gameStatsHandlerService, playTimeService, videoTrackerService } = this.core;
    gameStatsHandlerService.gameModel = gameModel;
    gameStatsHandlerService.createGamePlayerMap();
    const records = playByPlayDto.map((stored) => {
      const record = gameStatsHandlerService.convertPbpDtoToPbpModel(stored);
      // A replay has no use for the length of the clip, but the next save has.
      const eventTime = { ...record.eventTime, eventDuration: stored.eventDuration };
      return { ...record, eventTime, tempOrderId: stored.orderId };
    });
    const playTime = playTimeDto.map((event) => playTimeService.convertPtmDtoToPtmModel(event));
    videoTrackerService.restoreGameTrackState(records, playTime, !hasUnsentRecords);
  }

  private teamOf(internalTeamId: number): Team {
    const team = this.core.teamService.getSelectedTeamById(internalTeamId);
    if (!team) throw new Error(`Team ${internalTeamId} is not in the team account`);
    return team;
  }
}

/*
 * Reads and changes games, their records and their folders at the back end, and publishes what was
 * read in three subjects. Requests for the team account go through `TeamAccountRequests`, which
 * passes the user and account ids to a callback that makes the API call. Answers meant for a
 * subject use its `show`; others use the private `send`, which logs and rethrows, and `change`
 * adds the overlay and a success toast to that. Public games bypass the account and are kept in
 * order by two counters. `initCore` has to run first.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { SessionService, type TeamAccountRequest } from '../../accounts/session.service';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import { ExternalGameService } from '../../api/external-game.service';
import type {
  GameDto,
  GameFolderDto,
  GameMode,
  GameStatus,
  GameTrackersDto,
  GameType,
  PlayByPlayDto,
  StoredGameDto,
  UpdateGameResultDto,
  VideoStatus,
} from '../../api/model/game.model';
import type { LineupStatsDto, PlayerStatsDto, TeamStatsDto } from '../../api/model/game-statistics.model';
import type { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import type { GameModel, PlayByPlayRecord, PlayTimeEvent } from '../../stats-library';
import { calculateAlignedScore } from '../../stats-library/player-score/aligned-score';
import { isoText } from '../clock/iso-text';
import { convertPbpModelToPbpDto, convertPtmModelToPtmDto } from '../records/record-dto';
import { buildGameDto } from './game-dto';
import { GAME_END, hasCorrections, readStatistics } from './game-result';
import { type GameListItem, toPastItem, toScheduledItem } from './game-list';
import { type RequestOptions, TeamAccountRequests } from './team-account-requests';

const SUCCESS_DURATION = 1_000;
const FAILURE_DURATION = 10_000;

/** The figures of a game, as its statistics consumers have counted them. */
export interface GameStatistics {
  playerStats: PlayerStatsDto[];
  teamsStats: TeamStatsDto[];
  lineupStats: LineupStatsDto[];
}

/** `score5` ranks the players of a game from 0 to this. */
const PLAYER_SCALE = 5;

/** Games and their folders at the back end. */
@Injectable({ providedIn: 'root' })
export class GameRequests {
  private readonly api = inject(ExternalAccountEquipoService);
  private readonly publicApi = inject(ExternalGameService);
  private readonly sessionService = inject(SessionService);
  private readonly logger = inject(Logger);
  private core!: CoreService;
  private requests!: TeamAccountRequests;
  /**
   * Number of the public read started last; a new read takes the next one.
   */
  private lastPublicRead = 0;
  /**
   * Number of the public read whose answer `game$` took last. Answers with a lower number are
   * dropped.
   */
  private shownPublicRead = 0;

  /** The game that was read last. */
  readonly game$ = new BehaviorSubject<StoredGameDto | null>(null);
  /** The games that were listed last, past or scheduled ones. */
  readonly gameFilter$ = new BehaviorSubject<GameListItem[] | null>([]);
  readonly gameFolders$ = new BehaviorSubject<GameFolderDto[] | null>([]);

  readonly calculateAlignedScore = calculateAlignedScore;

  /**
   * Everything that sends for the account or shows a toast relies on the two fields set here.
   */
  initCore(core: CoreService): void {
    this.core = core;
    this.requests = new TeamAccountRequests(core, this.sessionService);
  }

  /** Creates a game without records, to be tracked now or later. */
  saveEmptyGame(
    date: Date,
    gameModel: GameModel,
    playTime: PlayTimeEvent[],
    gameType: GameType,
    gameMode: GameMode,
    gameStatus: GameStatus = 'scheduled',
    trackers: number[] = [],
  ): Promise<StoredGameDto> {
    // The record names its account, and the account id is known only inside the callback, so the
    // record is built there. It has no play-by-play and neither half has ended.
    return this.send('saveEmptyGame', (uid, aid) => {
      const game = this.transformToServerModel(
        aid,
        date,
        gameModel,
        [],
        playTime,
        false,
        false,
        gameType,
        gameMode,
        gameStatus,
        'absent',
        trackers,
      );
      return this.api.accountEquipoHandlerControllerSaveGame(uid, aid, game);
    });
  }

  /** Creates a whole game and goes to the past games. */
  async saveGame(
    date: Date,
    gameModel: GameModel,
    playByPlay: PlayByPlayRecord[],
    playTime: PlayTimeEvent[],
    gameType: GameType,
    gameMode: GameMode,
    gameStatus: GameStatus = 'scheduled',
    videoStatus: VideoStatus = 'absent',
    silent = false,
  ): Promise<StoredGameDto> {
    // Filled in by the callback and read after the request, because the address to navigate to
    // needs the account the game was saved under.
    let accountEquipoId = 0;
    const request: TeamAccountRequest<StoredGameDto> = (uid, aid) => {
      accountEquipoId = aid;
      // Both halves are given as ended, which also marks the game itself as ended, whatever
      // `gameStatus` says.
      const game = this.transformToServerModel(
        aid,
        date,
        gameModel,
        playByPlay,
        playTime,
        true,
        true,
        gameType,
        gameMode,
        gameStatus,
        videoStatus,
      );
      return this.api.accountEquipoHandlerControllerSaveGame(uid, aid, game);
    };
    try {
      const saved = await this.send('saveGame', request, { showOverlay: true });
      // `silent` suppresses the two toasts and nothing else: the navigation still happens and a
      // failure still rejects.
      if (!silent) this.tellSuccess('Successfully saved Game on server!');
      // Not awaited, so the caller gets the saved game without waiting for the page change.
      void this.core.navCtrl.navigateRoot(`/account/${accountEquipoId}/game`);
      return saved;
    } catch (error) {
      const message = 'A technical problem occurred while saving game, please try it later!';
      if (!silent) {
        void showIconToast(this.core.toastCtrl, 'danger', this.core.trans.instant(message), FAILURE_DURATION);
      }
      // Passed on after the toast, so the caller doesn't take the game for saved.
      throw error;
    }
  }

  async readGame(
    gameId: number,
    accountEquipoId: number | null = null,
    showOverlay = true,
    clearFirst = false,
  ): Promise<StoredGameDto> {
    // Keeps subscribers from showing the former game while the new one is loading.
    if (clearFirst) this.game$.next(null);
    try {
      const game = await this.requests.show(
        this.game$,
        (uid, aid) => this.api.accountEquipoHandlerControllerGetGame(uid, aid, gameId),
        (read) => read,
        { showOverlay, accountEquipoId, subject: gameId },
      );
      this.tellSuccess('Successfully read Game from server!');
      return game;
    } catch (error) {
      this.logger.error('GameDataService.readGame() - error reading game!', error);
      throw error;
    }
  }

  /** Ends once the request is sent; the game appears in `game$`, unless a later read has brought it already. */
  async readPublicGame(gameId: number, accessHash: string): Promise<void> {
    // If reads 1 and 2 are under way and 2 answers first, `shownPublicRead` becomes 2 and the late
    // answer 1 is dropped, as 1 < 2. If 1 answers first, it is shown until 2 replaces it.
    const read = ++this.lastPublicRead;
    this.publicApi.gameHandlerControllerGetGameByHash(gameId, accessHash).subscribe({
      next: (game) => {
        if (read < this.shownPublicRead) return;
        this.shownPublicRead = read;
        this.game$.next(game);
      },
      // A failed read changes neither the subject nor the counters, so an earlier read can still
      // deliver its game.
      error: (error: unknown) => this.logger.error('GameDataService.readPublicGame', error),
    });
  }

  /** Before another link is followed. Answers still under way belong to the former one. */
  forgetPublicGame(): void {
    // Takes a number without sending a read. If four reads were started, both counters become 5,
    // so answers 1 to 4 are dropped and the next read, number 6, gets through.
    this.shownPublicRead = ++this.lastPublicRead;
    this.game$.next(null);
  }

  /** Ends once the request is sent; the games appear in `gameFilter$`. */
  async readGamesForFilter(
    folderId?: string | null,
    seasonId?: number | null,
    firstTeamId?: string | null,
    date?: string | null,
  ): Promise<void> {
    // Null and undefined filters are treated alike: the season falls back to the selected one, the
    // other filters are left out of the request. An empty text isn't replaced.
    const reading = this.requests.show(
      this.gameFilter$,
      (uid, aid) =>
        this.api.accountEquipoHandlerControllerReadGames(
          uid,
          aid,
          seasonId ?? this.selectedSeasonId,
          folderId ?? undefined,
          firstTeamId ?? undefined,
          undefined,
          date ?? undefined,
        ),
      (games): GameListItem[] | null => games.map(toPastItem),
      { showOverlay: true, fallback: null },
    );
    // The failure ends in the log, so a caller awaiting this method doesn't learn of it.
    this.logFailure('readGamesForFilter', reading);
  }

  /** Ends once the request is sent; the games appear in `gameFilter$`. */
  async readScheduledGamesForFilter(): Promise<void> {
    const reading = this.requests.show(
      this.gameFilter$,
      (uid, aid) => this.api.accountEquipoHandlerControllerReadScheduledGames(uid, aid),
      (games): GameListItem[] | null => games.map(toScheduledItem),
      { showOverlay: true },
    );
    this.logFailure('readScheduledGamesForFilter', reading);
  }

  /** The request itself, for the caller to start. */
  readGamesForUidAccountEquipoId(uid: number, accountEquipoId: number) {
    // Uses the given ids as they are, without the overlay or the logging of the other reads. The
    // season is taken when this method is called, not when the request starts.
    return this.api.accountEquipoHandlerControllerReadGames(uid, accountEquipoId, this.selectedSeasonId);
  }

  /**
   * The date travels as UTC text, so its clock time can differ from the local one.
   */
  async changeDateToGame(gameId: number, newDate: Date, accountEquipoId?: number): Promise<void> {
    await this.change(
      'changeDateToGame',
      'Successfully date change to Game from server!',
      (uid, aid) => this.api.accountEquipoHandlerControllerPatchGameDate(uid, aid, gameId, newDate.toISOString()),
      accountEquipoId,
    );
  }

  async changeTrackersToGame(gameId: number, trackers: GameTrackersDto, accountEquipoId?: number): Promise<void> {
    await this.change(
      'changeTrackersToGame',
      'Successfully updated trackers of the Game!',
      (uid, aid) => this.api.accountEquipoHandlerControllerPatchGameTrackers(uid, aid, gameId, trackers),
      accountEquipoId,
    );
  }

  /**
   * Leaves `gameFilter$` alone, so a list on display keeps the game until the games are read
   * again.
   */
  async deleteGame(gameId: number): Promise<void> {
    await this.change('deleteGame', 'Successfully deleted Game from server!', (uid, aid) =>
      this.api.accountEquipoHandlerControllerDeleteGame(uid, aid, gameId),
    );
  }

  /**
   * Posts a result, or the whole game when a scheduled one starts or a video game goes on. The players' `score5` is
   * written into the given record: the report of a game that has just ended reads it there.
   */
  async updateGame(
    gameId: number,
    result: UpdateGameResultDto | (UpdateGameResultDto & GameDto),
    accountEquipoId: number | null = null,
  ): Promise<true> {
    const { playerStatsDto } = result;
    // Without players this is -Infinity, but then the loop below has nothing to scale.
    const best = Math.max(...playerStatsDto.map(({ playerScore }) => playerScore));
    for (const player of playerStatsDto) {
      // Has to happen before the request, because the posted `result` holds these same player
      // objects. The scores stay written even if the request fails.
      player.score5 = this.calculateAlignedScore(player.playerScore, PLAYER_SCALE, best);
    }
    await this.send(
      'updateGame',
      (uid, aid) => this.api.accountEquipoHandlerControllerUpdateGameResult(uid, aid, gameId, result),
      { accountEquipoId },
    );
    return true;
  }

  /** Whether somebody has corrected events that this device has counted as they were. Never rejects. */
  async isCorrectedElsewhere(gameId: number, counted: readonly PlayByPlayDto[]): Promise<boolean> {
    // A failed read is treated like a game without stored records.
    const stored = await this.readStoredGame(gameId).catch(() => undefined);
    return hasCorrections(stored?.playByPlayDto ?? [], counted);
  }

  /** `game$` stays as it is, unlike with `readGame`: another game's page may be open by now. */
  readStoredGame(gameId: number): Promise<StoredGameDto> {
    return this.send('readStoredGame', (uid, aid) => this.api.accountEquipoHandlerControllerGetGame(uid, aid, gameId));
  }

  /** Corrects the statistics of a stored game that was replayed into the consumers. */
  async updateGameStatistics(skipUpload = false): Promise<GameStatistics> {
    // Reads what the consumers hold at this moment, so the replay has to be complete before the
    // call.
    const statistics = readStatistics(this.core);
    const { playerStatsDto, teamStatsDto, lineupStatsDto } = statistics;
    // With `skipUpload` the figures are just returned, and no game needs to have been read.
    if (!skipUpload) {
      const game = this.game$.value;
      if (!game) throw new Error('No game was read whose statistics could be corrected');
      const { home, visitor, startDate } = this.core.gameService.gameModel;
      const ofHome = teamStatsDto.find(({ teamId }) => teamId === home.id);
      // When both sides are the same team, two entries share one id. Searching from the front for
      // home and from the back for the visitor keeps them apart: entries with 31 and 28 goals give
      // 31 and 28, not 31 twice.
      const ofVisitor = teamStatsDto.findLast(({ teamId }) => teamId === visitor.id); // maybe the same team
      // The empty record lists come after the spreads, so they would replace lists of the same
      // name. The folder comes from the game that was read, but the date from the model in
      // `gameService`.
      const result = {
        ...GAME_END,
        goalsHome: ofHome?.goals ?? 0,
        goalsVisitor: ofVisitor?.goals ?? 0,
        ...statistics,
        playByPlayDto: [],
        playTimeDto: [],
        gameDateTime: isoText(startDate),
        folderId: game.folderId,
      };
      // Uses the account the game belongs to, which needn't be the selected one.
      await this.updateGame(game.id, result, game.accountEquipoId);
    }
    return { playerStats: playerStatsDto, teamsStats: teamStatsDto, lineupStats: lineupStatsDto };
  }

  /** Cuts the game's video into clips again. */
  async uploadGameVideoScheduleCut(gameId: number): Promise<StoredGameDto> {
    const request = this.requests.show(
      this.game$,
      (uid, aid) => this.api.accountEquipoHandlerControllerUploadGameVideoScheduleCut(uid, aid, gameId),
      (game) => game,
    );
    // Logging handles a copy of the outcome; the same promise is returned, so the caller has to
    // handle the rejection too.
    this.logFailure('uploadGameVideoScheduleCut', request);
    return request;
  }

  /**
   * Expects records already in transfer form, unlike the methods below, which convert them.
   */
  async updatePlayByPlayToGame(gameId: number, records: PlayByPlayDto[]): Promise<true> {
    await this.send('updatePlayByPlayToGame', (uid, aid) =>
      this.api.accountEquipoHandlerControllerUpdatePlayByPlayRecords(uid, aid, gameId, records),
    );
    return true;
  }

  /**
   * Converts right away, so changes made to the records after the call aren't sent.
   */
  updatePlayPlayByPlayToGame(gameId: number, records: PlayByPlayRecord[]): Promise<true> {
    return this.updatePlayByPlayToGame(gameId, convertPbpModelToPbpDto(records));
  }

  async pushPlayByPlayToServer(gameId: number, records: PlayByPlayRecord[]): Promise<true> {
    // The conversion runs inside the callback, once the ids are known, so the records are sent as
    // they are then and not as they were at the call.
    await this.send('pushPlayByPlayToServer', (uid, aid) =>
      this.api.accountEquipoHandlerControllerAddPlayByPlayRecords(uid, aid, gameId, convertPbpModelToPbpDto(records)),
    );
    return true;
  }

  async pushPlayTimeRecordToServer(gameId: number, events: PlayTimeEvent[]): Promise<true> {
    await this.send('pushPlayTimeRecordToServer', (uid, aid) =>
      this.api.accountEquipoHandlerControllerAddPlayTimeRecords(uid, aid, gameId, convertPtmModelToPtmDto(events)),
    );
    return true;
  }

  /** After a failure there are no folders to choose from. */
  async readGameFolders(seasonId: number | null = null): Promise<void> {
    // Signed out, nothing is sent and the folders stay as they were.
    if (!(await this.isSignedIn())) return;
    // This API method takes the season before the account, the reverse of the two folder methods
    // below. All three are numbers, so the compiler wouldn't notice a swap.
    const reading = this.requests.show(
      this.gameFolders$,
      (uid, aid) => this.api.accountEquipoHandlerControllerReadGameFolders(uid, seasonId ?? this.selectedSeasonId, aid),
      (folders): GameFolderDto[] | null => folders,
      { fallback: null },
    );
    // A failed read is logged and goes no further, so awaiting this method ends normally.
    await reading.catch((error: unknown) => this.logger.error('GameDataService.readGameFolders', error));
  }

  async createGameFolders(gameFolderName: string, seasonId: number): Promise<void> {
    if (!(await this.isSignedIn())) return;
    await this.send('createGameFolders', (uid, aid) =>
      this.api.accountEquipoHandlerControllerSaveGameFolder(uid, aid, seasonId, {
        accountEquipoId: aid,
        deleted: false,
        seasonId,
        gameFolderName,
      }),
    );
    // Rereads the list so that the new folder shows up. The caller isn't kept waiting for it, so
    // `gameFolders$` may still hold the old list when this method ends.
    void this.readGameFolders(seasonId);
  }

  /** Also removes a folder, by its `deleted`. */
  async updateGameFolders(folder: GameFolderDto, seasonId: number): Promise<void> {
    if (!(await this.isSignedIn())) return;
    // If the update fails, the method rejects here and the folders aren't read again.
    await this.send('updateGameFolders', (uid, aid) =>
      this.api.accountEquipoHandlerControllerUpdateGameFolder(uid, aid, seasonId, folder.id, folder),
    );
    void this.readGameFolders(seasonId);
  }

  /**
   * Adds the app version and the current user to the values given. The arguments go by position,
   * and the two neighbouring booleans are easy to swap: first half, then second half.
   */
  transformToServerModel(
    accountEquipoId: number,
    date: Date,
    gameModel: GameModel,
    playByPlay: PlayByPlayRecord[],
    playTime: PlayTimeEvent[],
    firstHalfEnded: boolean,
    secondHalfEnded: boolean,
    gameType: GameType,
    gameMode: GameMode,
    gameStatus: GameStatus,
    videoStatus: VideoStatus,
    trackers?: number[],
    videoUrl?: string,
  ): GameDto {
    return buildGameDto({
      accountEquipoId,
      date,
      gameModel,
      playByPlay,
      playTime,
      firstHalfEnded,
      secondHalfEnded,
      gameType,
      gameMode,
      gameStatus,
      videoStatus,
      trackers,
      videoUrl,
      versionNumber: this.core.version.getFullVersionString(),
      trackedBy: this.core.userService.user$.value?.id,
    });
  }

  private get selectedSeasonId(): number {
    // Needs a selected season; with none, reading its `id` throws.
    return this.core.seasonService.selectedSeason$.value!.id;
  }

  private async isSignedIn(): Promise<boolean> {
    // Goes by the presence of a stored token alone.
    return Boolean(await this.core.storageService.getAccessTokenAsObject());
  }

  /** Changes one game under the overlay. Rejects without a reason: the log has it. */
  private async change(
    operation: string,
    success: string,
    request: TeamAccountRequest<unknown>,
    accountEquipoId?: number,
  ): Promise<void> {
    try {
      await this.send(operation, request, { showOverlay: true, accountEquipoId });
    } catch {
      return Promise.reject();
    }
    // Reached only after the request has succeeded.
    this.tellSuccess(success);
  }

  private async send<Answer>(
    operation: string,
    request: TeamAccountRequest<Answer>,
    options?: RequestOptions,
  ): Promise<Answer> {
    this.logger.debug(`GameDataService.${operation}`);
    try {
      // The `await` keeps a rejection inside the `try`; returned directly, it would skip the log.
      return await this.requests.send(request, options);
    } catch (error) {
      this.logger.error(`GameDataService.${operation}`, error);
      throw error;
    }
  }

  private logFailure(operation: string, request: Promise<unknown>): void {
    request.catch((error: unknown) => this.logger.error(`GameDataService.${operation}`, error));
  }

  private tellSuccess(message: string): void {
    // The English text serves as the translation key, so rewording it at a call also calls for a
    // change in the translations.
    void showIconToast(this.core.toastCtrl, 'success', this.core.trans.instant(message), SUCCESS_DURATION);
  }
}

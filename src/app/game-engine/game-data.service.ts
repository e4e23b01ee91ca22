/*
 * Puts the services for games, game systems, clips, uploads and the running game behind a single
 * one. Its methods are theirs, each bound to the service it comes from, and its subjects are the
 * same objects, so the state stays with the parts and nothing has to be forwarded. The upload
 * queues are looked up at each access instead. initCore passes the core on to the parts and has to
 * run before a call that needs it.
 */
import { inject, Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import { ClipRequests } from './data/clip-requests.service';
import { GameRequests } from './data/game-requests.service';
import { GameSystemRequests } from './data/game-system-requests.service';
import { LocalGameStore } from './data/local-game-store.service';
import { RunningGame } from './data/running-game.service';
import { VideoUpload } from './data/video-upload.service';

/** Whatever is kept of games, on the device and at the back end. Each part has a service of its own behind this one. */
@Injectable({ providedIn: 'root' })
export class GameDataService {
  /**
   * Field initialisers run from top to bottom. The injected parts must stay above the fields that
   * read them, or this.games would be undefined when game$ is set.
   */
  private readonly gameSystems = inject(GameSystemRequests);
  private readonly games = inject(GameRequests);
  private readonly clips = inject(ClipRequests);
  private readonly runningGame = inject(RunningGame);
  private readonly videos = inject(VideoUpload);
  /** The games and records on this device. */
  readonly localGames = inject(LocalGameStore);

  /**
   * Taken once, at construction. A part must keep its subject and emit new values through it,
   * because a subject put in its place later would not be seen here.
   */
  readonly game$ = this.games.game$;
  readonly gameFilter$ = this.games.gameFilter$;
  readonly gameFolders$ = this.games.gameFolders$;
  readonly gameSystems$ = this.gameSystems.gameSystems$;
  readonly gameSystemEnabled$ = this.gameSystems.gameSystemEnabled$;
  readonly videoUpload$ = this.videos.videoUpload$;

  // The running game.
  readonly startNewGame = this.runningGame.startNewGame.bind(this.runningGame);
  /**
   * Binding keeps `this` on the part, even when the method is passed around as a bare function.
   * The method is looked up once, so replacing it on the part later, as a spy does, has no effect
   * here.
   */
  readonly getGameIdRunning = this.runningGame.getGameIdRunning.bind(this.runningGame);
  readonly createWss = this.runningGame.createWss.bind(this.runningGame);
  readonly stopGamePushing = this.runningGame.stopGamePushing.bind(this.runningGame);
  /**
   * EventFeedService calls this with a list of one record for each play-by-play event and waits
   * for it.
   */
  readonly addPlayPlayByPlayToGame = this.runningGame.addPlayPlayByPlayToGame.bind(this.runningGame);
  readonly addPlayTimeRecord = this.runningGame.addPlayTimeRecord.bind(this.runningGame);
  readonly isQueueEmpty = this.runningGame.isQueueEmpty.bind(this.runningGame);

  // Games at the back end.
  readonly saveEmptyGame = this.games.saveEmptyGame.bind(this.games);
  readonly saveGame = this.games.saveGame.bind(this.games);
  readonly readGame = this.games.readGame.bind(this.games);
  readonly readPublicGame = this.games.readPublicGame.bind(this.games);
  readonly forgetPublicGame = this.games.forgetPublicGame.bind(this.games);
  readonly readGamesForFilter = this.games.readGamesForFilter.bind(this.games);
  readonly readScheduledGamesForFilter = this.games.readScheduledGamesForFilter.bind(this.games);
  readonly readGamesForUidAccountEquipoId = this.games.readGamesForUidAccountEquipoId.bind(this.games);
  readonly changeDateToGame = this.games.changeDateToGame.bind(this.games);
  readonly changeTrackersToGame = this.games.changeTrackersToGame.bind(this.games);
  readonly deleteGame = this.games.deleteGame.bind(this.games);
  readonly updateGame = this.games.updateGame.bind(this.games);
  readonly isCorrectedElsewhere = this.games.isCorrectedElsewhere.bind(this.games);
  readonly readStoredGame = this.games.readStoredGame.bind(this.games);
  readonly updateGameStatistics = this.games.updateGameStatistics.bind(this.games);
  readonly updatePlayByPlayToGame = this.games.updatePlayByPlayToGame.bind(this.games);
  /**
   * One "Play" more than the line above, and a different method of the same part. Mind which of
   * the two a caller means.
   */
  readonly updatePlayPlayByPlayToGame = this.games.updatePlayPlayByPlayToGame.bind(this.games);
  readonly pushPlayByPlayToServer = this.games.pushPlayByPlayToServer.bind(this.games);
  readonly pushPlayTimeRecordToServer = this.games.pushPlayTimeRecordToServer.bind(this.games);
  readonly transformToServerModel = this.games.transformToServerModel.bind(this.games);
  readonly calculateAlignedScore = this.games.calculateAlignedScore.bind(this.games);

  // Their folders.
  readonly readGameFolders = this.games.readGameFolders.bind(this.games);
  readonly createGameFolders = this.games.createGameFolders.bind(this.games);
  readonly updateGameFolders = this.games.updateGameFolders.bind(this.games);

  // Clips and videos.
  readonly sendGameToXps = this.clips.sendGameToXps.bind(this.clips);
  readonly getScoutingClipsForSelection = this.clips.getScoutingClipsForSelection.bind(this.clips);
  readonly getScoutingClipsByIds = this.clips.getScoutingClipsByIds.bind(this.clips);
  readonly videoUpload = this.videos.videoUpload.bind(this.videos);
  readonly endVideoUpload = this.videos.endVideoUpload.bind(this.videos);
  /**
   * Belongs to the games part, unlike the two upload methods above it.
   */
  readonly uploadGameVideoScheduleCut = this.games.uploadGameVideoScheduleCut.bind(this.games);

  // Game systems.
  readonly readGameSystems = this.gameSystems.readGameSystems.bind(this.gameSystems);
  /**
   * The id decides: a category without one is sent as POST, one with id 1 as PUT to its own
   * address.
   */
  readonly createOrUpdateGameSystemCategory = this.gameSystems.createOrUpdateGameSystemCategory.bind(this.gameSystems);
  readonly deleteGameSystemCategory = this.gameSystems.deleteGameSystemCategory.bind(this.gameSystems);
  /**
   * Takes the category's id first, as text. The system's own id then decides between POST and PUT
   * in the same way.
   */
  readonly createOrUpdateGameSystems = this.gameSystems.createOrUpdateGameSystems.bind(this.gameSystems);
  readonly deleteGameSystems = this.gameSystems.deleteGameSystems.bind(this.gameSystems);
  readonly deleteAllGameSystem = this.gameSystems.deleteAllGameSystem.bind(this.gameSystems);
  readonly createDefaultGameSystems = this.gameSystems.createDefaultGameSystems.bind(this.gameSystems);
  readonly getGameSystemEnabledFlag = this.gameSystems.getGameSystemEnabledFlag.bind(this.gameSystems);
  readonly setGameSystemEnabledFlag = this.gameSystems.setGameSystemEnabledFlag.bind(this.gameSystems);

  /**
   * The folders of this moment. Whoever needs later changes has to subscribe to gameFolders$.
   */
  get gameFolders() {
    return this.gameFolders$.value;
  }

  /**
   * A getter rather than a field, so that it gives the current queue even if the running game
   * replaces it.
   */
  get playByPlayUploadQueue() {
    return this.runningGame.playByPlayUploadQueue;
  }

  get playTimeRecordUploadQueue() {
    return this.runningGame.playTimeRecordUploadQueue;
  }

  /**
   * A new array at each access: sorting or emptying it leaves the queue as it is, but the entries
   * are shared with it.
   */
  get playByPlayQueue() {
    return [...this.playByPlayUploadQueue.values()];
  }

  get playTimeQueue() {
    return [...this.playTimeRecordUploadQueue.values()];
  }

  initCore(core: CoreService): void {
    // Video uploads and the local store are not in this list, so a core they came to need would
    // have to be passed on here.
    for (const part of [this.gameSystems, this.games, this.clips, this.runningGame]) part.initCore(core);
  }

  /** Records are pushed as they come, so there is nothing to start. */
  startGamePushing(): void {}
}

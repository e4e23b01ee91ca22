/*
 * Keeps at most one VideoGame and passes calls on to it, so callers can hold on to this service
 * while games come and go. initCore must run before init, which reads the core to learn the mode.
 * init then drops the old game, resets the inherited subjects and, outside live mode, builds a new
 * game that gets this service as its streams. The function fields and getters look the game up at
 * the moment of use, and without one they give undefined or a default.
 */
import { inject, Injectable } from '@angular/core';
import type { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { RunningGameDto } from '../../game-engine/data/running-game.service';
import { VideoGame } from './video-game';
import { VideoTrackerStreams } from './video-tracker-streams';

/**
 * The names of VideoGame's methods alone: a property that is no function maps to never and drops
 * out of the union, so inGame('videoTimeOnLoad') does not compile.
 */
type Operation = {
  [Name in keyof VideoGame]-?: VideoGame[Name] extends (...args: never[]) => unknown ? Name : never;
}[keyof VideoGame];

/** Holds the game that is tracked from a video. Each game starts anew. */
@Injectable({ providedIn: 'root' })
export class VideoTrackerService extends VideoTrackerStreams {
  private readonly logger = inject(Logger);
  private core!: CoreService;
  private game?: VideoGame;

  readonly onVideoProgress = this.inGame('onVideoProgress');
  readonly lookBack = this.inGame('lookBack');
  readonly addClockEvent = this.inGame('addClockEvent');
  readonly endFirstHalf = this.inGame('endFirstHalf');
  readonly endGame = this.inGame('endGame');
  readonly saveGame = this.inGame('saveGame');
  readonly addPlayByPlayEvent = this.inGame('addPlayByPlayEvent');
  readonly updatePlayByPlayEvent = this.inGame('updatePlayByPlayEvent');
  readonly deletePlayByPlayEvent = this.inGame('deletePlayByPlayEvent');
  readonly addPlayTimeEvent = this.inGame('addPlayTimeEvent');
  readonly restoreGameTrackState = this.inGame('restoreGameTrackState');
  readonly calculateClockContainerFromVideoSignal = this.inGame('calculateClockContainerFromVideoSignal');

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** Every game begins here. Of one that is tracked live there is nothing to hold. */
  init(startTime: Date, game: RunningGameDto, restoring = false): void {
    // Comes before the live-mode return, so that switching to a live game also lets go of the
    // previous video game.
    this.game = undefined;
    this.resetSubjects();
    if (this.core.gameService.liveMode === 'LIVE_MODE') return;
    this.game = new VideoGame({ core: this.core, logger: this.logger, streams: this }, startTime, game, restoring);
  }

  get isFirstHalftimeNotStarted(): boolean {
    return this.game?.isFirstHalftimeNotStarted ?? true;
  }

  /** Turns false when the first half ends. */
  get isSecondHalfTimeNotStarted(): boolean {
    return this.game?.isSecondHalfTimeNotStarted ?? true;
  }

  /** Where a continued game goes on: the video second of its last record. */
  get videoTimeOnLoad(): number | undefined {
    return this.game?.videoTimeOnLoad;
  }

  private inGame<Name extends Operation>(name: Name): VideoGame[Name] {
    // Reads this.game on each call, not when the field is set up, so one function serves
    // successive games. With no game the call does nothing and returns undefined.
    const operation = (...args: never[]) =>
      (this.game?.[name] as ((...args: never[]) => unknown) | undefined)?.call(this.game, ...args);
    return operation as VideoGame[Name];
  }
}

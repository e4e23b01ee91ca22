/*
 * Adds up a player's court time from start and end events. Models are not changed:
 * `addPlayTimeEvent` returns a new one that carries the sum and the latest event, so callers must
 * keep the result and feed events in time order. `playTimeInfo` turns that state into a flat
 * summary.
 */
import type { PlayTimeEvent } from './play-time.model';
import type { PlayerPosition } from './vocabulary';

export interface PlayTimeInfo {
  readonly playerId: number;
  readonly backNumber: number | null;
  /** Closed stints only; add the running one while `isInGame`. */
  readonly playTimeSec: number;
  readonly isInGame: boolean;
  readonly playerName: string;
  readonly position: PlayerPosition;
  readonly lastTimeSecondsSinceStart: number;
}

/** A player's seconds on court, summed stint by stint. */
export class PlayTimeAggregationModel {
  constructor(
    readonly playerId: number,
    readonly playerName: string,
    readonly backNumber: number | null,
    readonly position: PlayerPosition,
    readonly playTimeSec = 0,
    readonly lastPlayTimeEvent?: PlayTimeEvent,
  ) {}

  /**
   * Before the first event the player counts as off court and the last time is 0.
   */
  get playTimeInfo(): PlayTimeInfo {
    const last = this.lastPlayTimeEvent;
    return {
      playerId: this.playerId,
      backNumber: this.backNumber,
      playTimeSec: this.playTimeSec,
      isInGame: !!last && last.eventType !== 'PLAY_TIME_END',
      playerName: this.playerName,
      position: this.position,
      lastTimeSecondsSinceStart: last?.eventTime.secondsSinceStartOfGame ?? 0,
    };
  }

  addPlayTimeEvent(event: PlayTimeEvent): PlayTimeAggregationModel {
    return new PlayTimeAggregationModel(
      this.playerId,
      this.playerName,
      this.backNumber,
      this.position,
      this.playTimeSec + this.stintClosedBy(event),
      event,
    );
  }

  /**
   * Only an end directly after a start yields seconds. Starts at 100 and 130 and an end at 160
   * give 30, because the second start replaced the first.
   */
  private stintClosedBy(event: PlayTimeEvent): number {
    const last = this.lastPlayTimeEvent;
    if (last?.eventType !== 'PLAY_TIME_START' || event.eventType !== 'PLAY_TIME_END') return 0;
    return event.eventTime.secondsSinceStartOfGame - last.eventTime.secondsSinceStartOfGame;
  }
}

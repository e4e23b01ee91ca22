import type { TimerModel } from '../../game-engine/clock/timer.model';
import type { PlayByPlayRecord, PlayTimeEvent } from '../../stats-library';

export type ClockMode = 'START' | 'STOP';

/** What the game clock shows at a second of the video. Counts the seconds of the half, not of the game. */
export interface VideoTimerModel extends TimerModel {
  currentClockMode: ClockMode;
}

/** A record while its game is tracked from a video: `eventTime.secondsSinceStartOfGame` is a video second. */
export interface VideoPlayByPlayEvent extends PlayByPlayRecord {
  /** Its stored number, -1 for a new one. */
  tempOrderId: number;
  /** Given by the tracker. Each save numbers the records anew, so copies of a record are known by this. */
  key?: number;
}

/** As above, a video second. */
export interface VideoPlayTimeEvent extends Omit<PlayTimeEvent, 'seq'> {
  /** Only an event of a continued game has its number, and its game time, already. */
  seq?: number;
}

/** When the game was last saved: null while it is being saved, false after a failure. */
export type LastGameSave = Date | null | false | undefined;

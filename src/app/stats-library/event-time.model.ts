import type { HalfTime } from './vocabulary';

/** When something happened, on the game clock and on the wall. */
export interface EventTime {
  halftime: HalfTime;
  /** Runs on through half time: the second half continues from the end of the first. */
  secondsSinceStartOfGame: number;
  minutesSinceHalftime: number;
  /** The 0 to 59 seconds beside `minutesSinceHalftime`. */
  secondsSinceHalftime: number;
  /** Text once the record has been through JSON. */
  timestamp: Date | string;
  /** Length in seconds of the video cut, for games tracked from a video. */
  eventDuration?: number;
}

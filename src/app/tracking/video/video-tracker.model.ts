import type { PlayByPlayRecord, PlayTimeEvent } from '../../stats-library';

/** A record while its game is tracked from a video: `eventTime.secondsSinceStartOfGame` is a video second. */
export interface VideoPlayByPlayEvent extends PlayByPlayRecord {
  /** Its stored number, -1 for a new one. */
  tempOrderId: number;
}

/** As above, a video second. */
export interface VideoPlayTimeEvent extends Omit<PlayTimeEvent, 'seq'> {
  /** -1 until the video tracker numbers the event. */
  tempOrderId: number;
  seq?: number;
}

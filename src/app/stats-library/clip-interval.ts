import { PhaseDefaultCutDuration } from './phase-cut-duration';
import type { HalfTime, Phase } from './vocabulary';

/** What a record tells about its place in the video of its game. */
export interface VideoRecord {
  halftime: HalfTime;
  timestamp: string;
  phase?: Phase;
  /** The second of the event; of a cut chosen by hand, the second where it starts. */
  videoTimestamp?: number | null;
  eventDuration?: number | null;
  isCutByHand?: boolean;
}

/** Seconds of the video. */
export interface ClipInterval {
  from: number;
  to: number;
}

/** A clip goes on for so long after its event. */
const AFTER_EVENT = 1;

/**
 * Tells at which second of the video an event happened. `records` are all of the game, in their order: what was tracked
 * live has no second of its own, and is reckoned from the first record of its half.
 */
export function videoSeconds(records: readonly VideoRecord[]): (record: VideoRecord) => number {
  const firstOf = (half: HalfTime) => records.find(({ halftime }) => halftime === half);
  const start = firstOf('T1') ?? records[0];
  return (record) => {
    if (hasSecond(record)) return record.videoTimestamp;
    const ofHalf = firstOf(record.halftime);
    const anchor = ofHalf && hasSecond(ofHalf) ? ofHalf : start;
    return (anchor.videoTimestamp ?? 0) + (Date.parse(record.timestamp) - Date.parse(anchor.timestamp)) / 1000;
  };
}

/** What the clip of an event shows: the cut that somebody chose, or the play that led to the event. */
export function clipInterval(record: VideoRecord, secondOf: (record: VideoRecord) => number): ClipInterval {
  const second = secondOf(record);
  const length = record.eventDuration || (record.phase && PhaseDefaultCutDuration[record.phase]) || 0;
  if (record.isCutByHand) return { from: second, to: second + length };
  return { from: Math.max(0, second + AFTER_EVENT - length), to: second + AFTER_EVENT };
}

function hasSecond(record: VideoRecord): record is VideoRecord & { videoTimestamp: number } {
  return typeof record.videoTimestamp === 'number';
}

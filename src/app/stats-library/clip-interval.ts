import { PhaseDefaultCutDuration } from './phase-cut-duration';
import type { EventType, HalfTime, Phase } from './vocabulary';

/** What a record tells about its place in the video of its game. */
export interface VideoRecord {
  event: EventType;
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
 * Tells at which second of the video an event happened. `records` are all of the game, in their order. What was tracked
 * live has no second of its own, and is reckoned from the start of its half. Until somebody has placed that in the video,
 * the second half goes by the first, and the video begins with the throw-off. A camera that was late never saw it, and
 * there is nothing before second 0: then the end of the first half can be placed instead.
 */
export function videoSeconds(records: readonly VideoRecord[]): (record: VideoRecord) => number {
  const find = (event: EventType) => records.find((record) => record.event === event);
  const throwOff = find('FIRST_HALF_START') ?? records[0];
  const firstHalf = [throwOff, find('FIRST_HALF_END')].find((record) => record?.videoTimestamp) ?? throwOff;
  const restart = find('SECOND_HALF_START');
  const secondHalf = restart && hasSecond(restart) ? restart : firstHalf;
  return (record) => {
    if (hasSecond(record)) return record.videoTimestamp;
    const anchor = record.halftime === 'T2' ? secondHalf : firstHalf;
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

/** Whether the video shows some of it. What the camera missed has no clip. */
export function isInVideo({ from, to }: ClipInterval, endOfVideo = Infinity): boolean {
  return to > from && from < endOfVideo;
}

function hasSecond(record: VideoRecord): record is VideoRecord & { videoTimestamp: number } {
  return typeof record.videoTimestamp === 'number';
}

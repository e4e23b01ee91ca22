import type { EventTime } from './event-time.model';
import type { EventType } from './vocabulary';

/** As much of a play-time event as the arithmetic reads. */
export interface TimedEvent {
  eventType: EventType;
  eventTime: EventTime;
}

function secondsSince(events: readonly TimedEvent[], second: number): number {
  const last = events.at(-1);
  return last ? second - last.eventTime.secondsSinceStartOfGame : 0;
}

/** Seconds played once the new event is in. */
export function calculateNewAggPlaytime(
  playedSeconds: number,
  events: readonly TimedEvent[],
  event: TimedEvent,
): number {
  if (event.eventType === 'PLAY_TIME_START') return playedSeconds;
  return playedSeconds + secondsSince(events, event.eventTime.secondsSinceStartOfGame);
}

/** Seconds played so far, with the running stint of a player on court. */
export function calculatePlaytimeSecWithCurrent(
  playedSeconds: number,
  events: readonly TimedEvent[],
  currentSecond = 0,
): number {
  if (currentSecond === 0 || events.at(-1)?.eventType === 'PLAY_TIME_END') return playedSeconds;
  return playedSeconds + secondsSince(events, currentSecond);
}

export function calculateSecOutOfPlayTime(minutes: number, seconds: number): number {
  return 60 * minutes + seconds;
}

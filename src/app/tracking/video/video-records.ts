import { nextPossession, noPossession } from '../../game-engine/records/possessions';
import type { EventTime, HalfTime, PlayByPlayRecord, PlayTimeEvent, TeamMarker } from '../../stats-library';
import type { ClockMode, VideoPlayByPlayEvent, VideoPlayTimeEvent, VideoTimerModel } from './video-tracker.model';

/** A second of the video on the game clock. `secondsSinceStartOfGame` counts from the start of the half. */
export interface GameTimePosition extends Omit<EventTime, 'eventDuration'> {
  videoSeconds: number;
}

/** How the video's seconds become game time. */
export interface GameTime {
  positionOf(videoSecond: number): GameTimePosition;
  firstHalfLength: number;
}

export function buildTimerModel(
  startTime: Date,
  gameSeconds: number,
  currentClockMode: ClockMode,
  halfTime: HalfTime,
  videoSeconds: number,
): VideoTimerModel {
  const [minutes, seconds] = [Math.floor(gameSeconds / 60), gameSeconds % 60];
  return {
    counterSecSinceStart: gameSeconds,
    gameCounter: [minutes, seconds].map((part) => String(part).padStart(2, '0')).join(':'),
    seconds,
    minutes,
    halfTime,
    wallClock: secondsAfter(startTime, videoSeconds),
    currentClockMode,
  };
}

export function secondsAfter(time: Date, seconds: number): Date {
  return new Date(time.getTime() + seconds * 1000);
}

export function calculateScoreFromRecords(records: readonly Pick<PlayByPlayRecord, 'event' | 'teamMarker'>[]) {
  const goalsOf = (team: TeamMarker) =>
    records.filter(({ event, teamMarker }) => event === 'GOAL' && teamMarker === team).length;
  return { homeScore: goalsOf('HOME'), visitorScore: goalsOf('VISITOR') };
}

/** A held record in game time, as it is stored, sent and edited. */
export function buildVideoPlayByPlayRecord(
  record: VideoPlayByPlayEvent,
  position: GameTimePosition,
  firstHalfLength: number,
): PlayByPlayRecord {
  const { id: _id, key: _key, tempOrderId: _tempOrderId, ...copied } = record;
  const { eventDuration } = record.eventTime;
  return {
    ...copied,
    eventTime: { ...toEventTime(position, firstHalfLength), eventDuration },
    videoTimestamp: position.videoSeconds,
  };
}

/** Numbers the records in the order of the video, and counts the possessions. */
export function numberInVideoOrder(records: readonly VideoPlayByPlayEvent[]): VideoPlayByPlayEvent[] {
  const inVideoOrder = [...records].sort((first, second) => videoSecondOf(first) - videoSecondOf(second));
  let possession = noPossession;
  inVideoOrder.forEach((record, index) => {
    possession = nextPossession(possession, record.teamMarker, record.event);
    const { counts, possessionId } = possession;
    record.orderId = index + 1;
    record.possessions = counts[record.teamMarker];
    record.possessionId = possessionId;
  });
  return inVideoOrder;
}

export function retimePlayByPlay(records: readonly VideoPlayByPlayEvent[], time: GameTime): PlayByPlayRecord[] {
  return numberInVideoOrder(records).map((record) =>
    buildVideoPlayByPlayRecord(record, time.positionOf(videoSecondOf(record)), time.firstHalfLength),
  );
}

/**
 * In the order in which they were recorded. None lies behind a later one: a continued game may be ended before an exchange
 * that was stored, since its clock still stands after a time-out.
 */
export function retimePlayTime(events: readonly VideoPlayTimeEvent[], time: GameTime): PlayTimeEvent[] {
  const retimed = events.map(({ eventType, playerId, eventTime, seq: storedSeq }, index) => {
    const toGameTime = () => toEventTime(time.positionOf(eventTime.secondsSinceStartOfGame), time.firstHalfLength);
    return { eventType, playerId, eventTime: storedSeq ? eventTime : toGameTime(), seq: index + 1 };
  });
  let next = retimed.at(-1)?.eventTime;
  for (const event of [...retimed].reverse()) {
    if (event.eventTime.secondsSinceStartOfGame > next!.secondsSinceStartOfGame) event.eventTime = next!;
    next = event.eventTime;
  }
  return retimed;
}

export function videoSecondOf({ eventTime }: Pick<PlayByPlayRecord, 'eventTime'>): number {
  return eventTime.secondsSinceStartOfGame;
}

function toEventTime({ videoSeconds: _, ...time }: GameTimePosition, firstHalfLength: number): EventTime {
  const before = time.halftime === 'T2' ? firstHalfLength : 0;
  return { ...time, secondsSinceStartOfGame: before + time.secondsSinceStartOfGame };
}

/*
 * Flattens play-by-play records and play-time events into plain objects for storage. The nested
 * event time is spread into the top level by one helper that both conversions share, and players
 * shrink to their ids. Only the play-by-play conversion drops absent fields.
 */
import type { PlayByPlayDto, PlayTimeDto } from '../../api/model/game.model';
import type { EventTime, PlayByPlayRecord, PlayerRef, PlayTimeEvent } from '../../stats-library';
import { isoText } from '../clock/iso-text';

/** Play-by-play records as they are stored and sent. */
export function convertPbpModelToPbpDto(records: readonly PlayByPlayRecord[]): PlayByPlayDto[] {
  return records.map((record) => {
    const { eventTime } = record;
    // Only undefined is dropped. `important: false` and the empty text of an empty line-up stay,
    // so a time-out has no `offensePlayer` key but still has `offense`.
    return withoutAbsent({
      id: record.id,
      event: record.event,
      orderId: record.orderId,
      ...clockTime(eventTime),
      teamName: record.teamName,
      offenseSystem: record.offenseSystem,
      teamMarker: record.teamMarker,
      teamId: record.teamId,
      shotLocation: record.shotLocation,
      executionPosition: record.executionPosition,
      possessions: record.possessions,
      possessionId: record.possessionId,
      phase: record.phase,
      offensePlayer: record.offensePlayer?.id,
      defensePlayer: record.defensePlayer?.id,
      defenseSystem: record.defenseSystem,
      assistantPlayer: record.assistantPlayer?.id,
      offense: joinedIds(record.offense),
      defense: joinedIds(record.defense),
      important: !!record.important,
      gameSystem: record.gameSystem,
      videoTimestamp: record.videoTimestamp,
      eventDuration: eventTime.eventDuration,
    });
  });
}

/** Play-time events as they are stored and sent. */
export function convertPtmModelToPtmDto(events: readonly PlayTimeEvent[]): PlayTimeDto[] {
  return events.map(({ eventType, playerId, seq, eventTime }) => ({
    event: eventType,
    playerId,
    orderId: seq,
    ...clockTime(eventTime),
  }));
}

/**
 * Leaves out `eventDuration`, which the play-by-play conversion adds itself and play-time entries
 * go without. A timestamp that is already text passes through unchanged, so stored records keep
 * theirs.
 */
function clockTime({ timestamp, ...time }: EventTime) {
  return {
    timestamp: typeof timestamp === 'string' ? timestamp : isoText(timestamp),
    secondsSinceStartOfGame: time.secondsSinceStartOfGame,
    secondsSinceHalftime: time.secondsSinceHalftime,
    minutesSinceHalftime: time.minutesSinceHalftime,
    halftime: time.halftime,
  };
}

/**
 * Keeps the order of the list: ids 65 and 66 give 65:66, and nobody gives an empty text.
 */
function joinedIds(players: readonly PlayerRef[]): string {
  return players.map(({ id }) => id).join(':');
}

/** An absent field must not become a stored `undefined`. */
function withoutAbsent<Dto extends object>(dto: Dto): Dto {
  return Object.fromEntries(Object.entries(dto).filter(([, value]) => value !== undefined)) as Dto;
}

import type { EventTime, Phase } from '../stats-library';

/** One line in a player's list of events. */
export interface PlayerEventEntry {
  eventTime: EventTime;
  phase: Phase;
  /** The record's event, or its counterpart for the opponent, such as "FOUL_COMMIT". */
  eventType: string;
  playerId: number;
}

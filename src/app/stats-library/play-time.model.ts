import type { EventTime } from './event-time.model';

export type PlayTimeEventType = 'PLAY_TIME_START' | 'PLAY_TIME_END';

/** A player enters or leaves the court. */
export interface PlayTimeEvent {
  playerId: number;
  eventType: PlayTimeEventType;
  eventTime: EventTime;
  /** 1, 2, 3 ... through the game. */
  seq: number;
  /** Key of the event's row in the local database. */
  indexedDbId?: number;
}

/*
 * Shapes one game event for players and for teams, and converts the first into the second by
 * dropping the goal cell.
 */
import type { EventTime } from '../event-time.model';
import type { EventType, GoalCell, PhaseSlot, ShootingPosition } from '../vocabulary';

/** An event as the per-half models take it. */
export interface PlayerEvent {
  eventTime: EventTime;
  eventType: EventType;
  phase: PhaseSlot;
  executionPosition?: ShootingPosition;
  shotLocation?: GoalCell;
}

export type TeamEvent = Omit<PlayerEvent, 'shotLocation'>;

export function convertPlayerEventToTeamEvent(event: PlayerEvent): TeamEvent {
  const { eventTime, eventType, phase, executionPosition } = event;
  // The object is new, but eventTime is still shared with the player's event.
  return { eventTime, eventType, phase, executionPosition };
}

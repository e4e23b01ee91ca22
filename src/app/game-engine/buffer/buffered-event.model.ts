import type {
  DefenseSystem,
  EventTime,
  EventType,
  GamePlayerModel,
  GoalCell,
  OffenseSystem,
  Phase,
  PlayTimeEventType,
  ShootingPosition,
  TeamMarker,
} from '../../stats-library';

interface PlayByPlayEvent {
  eventType: EventType;
  eventTime: EventTime;
  phase: Phase;
}

/** What a tap tells about an event. The rest of its record comes from the running game. */
export interface BufferedPlayByPlayEvent {
  teamMarker: TeamMarker;
  event: PlayByPlayEvent;
  offenseSystem: OffenseSystem;
  offensePlayer?: GamePlayerModel;
  defensePlayer?: GamePlayerModel;
  assistant?: GamePlayerModel;
  executionPosition?: ShootingPosition;
  shotLocation?: GoalCell;
  important: boolean;
  gameSystem?: string;
  /** The other team's, which may defend otherwise before the event becomes a record. */
  defenseSystem?: DefenseSystem;
}

/** The same as a list of arguments: buffer and feed take events in this form. */
export type PlayByPlayEventArguments = [
  teamMarker: TeamMarker,
  event: PlayByPlayEvent,
  offenseSystem: OffenseSystem,
  offensePlayer?: GamePlayerModel,
  defensePlayer?: GamePlayerModel,
  assistant?: GamePlayerModel,
  executionPosition?: ShootingPosition,
  shotLocation?: GoalCell,
  important?: boolean,
  gameSystem?: string,
  defenseSystem?: DefenseSystem,
];

export interface BufferedPlayTimeEvent {
  /** Of the player. */
  id: number;
  event: PlayTimeEventType;
  eventTime: EventTime;
}

import type { EventTime } from './event-time.model';
import type {
  DefenseSystem,
  EventType,
  GoalCell,
  OffenseSystem,
  Phase,
  PlayerPosition,
  ShootingPosition,
  TeamMarker,
} from './vocabulary';

/** A player as records name him: a copy taken when the record was made. */
export interface PlayerRef {
  id: number;
  backNumber: number | null;
  name: string;
  position: PlayerPosition;
}

/** One recorded event of a game, seen from the acting team. */
export interface PlayByPlayRecord {
  event: EventType;
  eventTime: EventTime;
  /** 1, 2, 3 ... through the game. */
  orderId: number;
  teamMarker: TeamMarker;
  teamId: number;
  teamName: string;
  /** Possessions of the acting team so far. */
  possessions: number;
  /** Number of the possession in progress, counted over both teams. */
  possessionId: number;
  phase: Phase;
  offensePlayer?: PlayerRef;
  /** For a shot the other team's goalkeeper, else the opponent involved. */
  defensePlayer?: PlayerRef;
  assistantPlayer?: PlayerRef;
  /** Court players of the acting team. */
  offense: PlayerRef[];
  /** Court players of the other team. */
  defense: PlayerRef[];
  /** Of the other team. */
  defenseSystem: DefenseSystem;
  executionPosition?: ShootingPosition;
  shotLocation?: GoalCell;
  /** Numerical situation of the acting team. */
  offenseSystem: OffenseSystem;
  important: boolean;
  /** JSON text of the tactical actions chosen for the event. */
  gameSystem?: string;
  /** Given by the back end. */
  id?: number;
  /** Key of the record's row in the local database. */
  indexedDbId?: number;
  /** Video second at which the event was recorded. */
  videoTimestamp?: number;
  /** Running number of the video tracker. */
  tempOrderId?: number;
}

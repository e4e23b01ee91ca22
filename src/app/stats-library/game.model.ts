import type { DefenseSystem, OffenseSystem, PlayerPosition, TeamMarker } from './vocabulary';

/** What takes a player off court. A yellow card doesn't. */
export type Suspension = '2_MIN' | 'RED_CARD' | 'BLUE_CARD';

/** Lite mode marks suspended players; complete mode moves them to lists of their own. */
export type SuspensionType = 'REGULAR_SUSPENSION' | 'GAME_SUSPENSION' | 'GAME_SUSPENSION_CONFIRMED';

export interface GamePlayerModel {
  id: number;
  name: string;
  position: PlayerPosition;
  backNumber: number | null;
  /** Starts on the bench. */
  isBench: boolean;
  /** The player's button cannot be tapped. */
  disabled: boolean;
  playTime: number;
  goalsSaves: number;
  totalShots: number;
  /** Absent while the player is off court. */
  slotId?: number;
  suspensionType?: SuspensionType;
}

export interface GameTeamModel {
  id: number;
  name: string;
  players: GamePlayerModel[];
  currentField: GamePlayerModel[];
  currentBench: GamePlayerModel[];
  /** Players who serve two minutes. */
  currentPenaltyTime: GamePlayerModel[];
  /** Players sent off whose substitute has not come on yet. */
  currentGameSuspensions: GamePlayerModel[];
  offenseSystem: OffenseSystem;
  defenseSystem: DefenseSystem;
}

/** The running game. Stored as JSON with the game, so its field names are a stored format. */
export interface GameModel {
  home: GameTeamModel;
  visitor: GameTeamModel;
  scoreHome: number;
  scoreVisitor: number;
  startDate: Date;
}

export type TimeOutState = 'open' | 'taken' | 'disabled';

/** One of the three time-out boxes of a team. */
export interface TimeOutEvent {
  teamMarker: TeamMarker;
  index: number;
}

export interface DefenseSystemChange {
  teamMarker: TeamMarker;
  defenseSystem: DefenseSystem;
}

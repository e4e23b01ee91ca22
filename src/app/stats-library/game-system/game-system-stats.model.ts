import type { PlayerPosition, ShootingPosition } from '../vocabulary';

/** A tactical action of a team's game systems, as records carry it. */
export interface GameSystemAction {
  categoryName: string;
  actionName: string;
  actionDisplayName: string;
  colorCode: string;
}

export type GameSystemEventType =
  | 'GOAL'
  | 'SAVE'
  | 'POST_OUT'
  | 'SEVEN_METERS_GOAL'
  | 'SEVEN_METERS_SAVE'
  | 'SEVEN_METERS_POST_OUT'
  | 'LOST_BALL'
  | 'SUSPENSION'
  | 'FAULT';

export interface GameSystemKey extends GameSystemAction {
  eventType: GameSystemEventType;
}

export interface GameSystemStatsViewRow {
  /** "7, Costa - lw", in the rows of a player. */
  playerDescription?: string;
  categoryName: string;
  actionName: string;
  actionDisplayName: string;
  colorCode: string;
  numberOfActionsPlayed: number;
  numberOfFault: number;
  numberOfSuspension: number;
  numberOfLostBall: number;
  numberOfGoals: number;
  numberOfSaves: number;
  numberOfPostOuts: number;
  numberOfActionsPlayedWith7Meters: number;
  percentageGoals: number;
  percentageNoGoals: number;
  percentage7MetersGoals: number;
}

export interface GameSystemPlayer {
  teamName: string;
  id: number;
  name: string;
  backNumber: number | null;
  isBench: boolean;
  position: PlayerPosition;
}

/** How often a team or a player played each tactical action, and how it ended. */
export class GameSystemStatsModel {
  constructor(readonly teamName: string) {}

  addGoal(_action: GameSystemAction, _position?: ShootingPosition): void {
    throw new Error('not built yet');
  }

  addSave(_action: GameSystemAction, _position?: ShootingPosition): void {
    throw new Error('not built yet');
  }

  addPostOut(_action: GameSystemAction, _position?: ShootingPosition): void {
    throw new Error('not built yet');
  }

  addLostBall(_action: GameSystemAction): void {
    throw new Error('not built yet');
  }

  addSuspension(_action: GameSystemAction): void {
    throw new Error('not built yet');
  }

  addFault(_action: GameSystemAction): void {
    throw new Error('not built yet');
  }

  generateGameSystemStats(): { teamName: string; gameSystemStatsView: GameSystemStatsViewRow[] } {
    throw new Error('not built yet');
  }

  generateGameSystemPlayerStats(_player?: GameSystemPlayer): {
    teamName: string;
    gameSystemPlayerStatsView: GameSystemStatsViewRow[];
  } {
    throw new Error('not built yet');
  }
}

/** The most played categories first, and in each the most played actions. */
export function sortGameSystemStatsView(_rows: readonly GameSystemStatsViewRow[]): GameSystemStatsViewRow[] {
  throw new Error('not built yet');
}

/*
 * Describes the figures of a finished game as types, composing most names from template literals
 * instead of listing them. Figures common to both sides flow into the team and the player union,
 * and these become the keys of records with a number for each. A word added to a union therefore
 * multiplies with its partners, and every resulting name is a required field of the record. The
 * field lists that are typed by these records have to be extended along with them.
 */
import type { DuelFigure, GoalCell, MissCell, NetCell, PlayerPosition, ZoneName } from '../../stats-library';

// Figures are named by rule: a word for what is counted, then phase, situation, shooting position or goal cell.

export type PhaseName = 'OffensePositional' | 'FastBreak' | 'CounterGoal';
type Situation = 'Equality' | 'Superiority' | 'Inferiority';
/**
 * The minutes of the time buckets. One added here alone would make fields required that the list
 * of team fields doesn't name.
 */
type Minute = 5 | 10 | 15 | 20 | 25 | 30 | 35 | 40 | 45 | 50 | 55 | 60;
/**
 * Maps each giver to his possible receivers, leaving out himself. Indexing it with all positions,
 * as the team figures do, yields the union of all pairs.
 */
type AssistPair = { [Giver in PlayerPosition]: `${Capitalize<Giver>}${Capitalize<Exclude<PlayerPosition, Giver>>}` };

export type ShotFigure =
  | `${'goals' | 'saves' | 'postOut'}${ZoneName}`
  | `${'goals' | 'saves'}${NetCell}`
  | `postOut${MissCell}`
  | `${'goals' | 'shoots'}${ZoneName}${GoalCell}`
  | 'shots7Meters'
  | 'totalShots';

/**
 * An empty string in a template gives the name without a suffix: playedTimeOffense stands beside
 * playedTimeOffenseEquality, so that two sides and four endings make eight names.
 */
type SharedFigure =
  | ShotFigure
  | DuelFigure
  | 'possessionsPlayed'
  | 'goals'
  | 'saves'
  | 'lostBalls'
  | 'efficiency'
  | 'shotEfficiency'
  | 'lostBallPerc'
  | `${'goals' | 'saves' | 'lostBalls' | 'possessions' | 'failedShots' | 'postOut'}${PhaseName}`
  | `${'goals' | 'possessions'}${'Equality' | 'Superiority'}`
  | `events${PhaseName | 'Superiority7vs6' | 'Superiority6vs5' | 'SuperiorityOthers' | 'Equality' | 'Inferiority'}`
  | `events${'Defense' | 'Offense'}`
  | `playedTime${'Offense' | 'Defense'}${Situation | ''}`;

/**
 * `Uncapitalize` turns Equality into equalityEfficiency, where the situation opens the name.
 * Elsewhere it follows the word and keeps its capital, as in effFastBreakEquality.
 */
export type TeamFigure =
  | SharedFigure
  | `gk${'Save' | 'Received'}${PhaseName}`
  | 'opponentFailedShots'
  | 'pace'
  | 'def6To0'
  | 'def5To1'
  | 'def3to2to1'
  | 'def4to2'
  | 'defOther'
  | `eff${PhaseName}${Situation}`
  | `effAgainst${'60' | '51' | '321' | '42' | 'Other'}`
  | `${'sixZero' | 'fiveOne' | 'threeTwoOne' | 'fourTwo' | 'other'}${Situation}Efficiency`
  | 'effSuperiority'
  | 'eff7vs6'
  | 'effDefense'
  | `${'poss' | 'lostBall' | 'goal' | 'saves'}Min${Minute}`
  | `assist${AssistPair[PlayerPosition]}`
  | `${Uncapitalize<Situation>}Efficiency`
  | 'goalsInferiority'
  | 'defensePossessions'
  | 'defenseReceivedGoals'
  | `${'possessions' | 'goals' | 'saves' | 'lostBalls' | 'postOut' | 'shots'}${'Equality6vs6' | 'Equality5p1vs6' | 'Superiority6vs5' | 'Superiority7vs6'}`
  | 'noGoals'
  | 'efficiencyDefense'
  | 'timeOuts'
  | 'gkReceivedInferiority';

/**
 * The empty ending yields plain 'score'. The bare 'postOut' total is a player figure only; teams
 * have it by phase, place or situation.
 */
export type PlayerFigure =
  | SharedFigure
  | 'gkReceivedGoals7Meters'
  | 'gkSaves7Meters'
  | 'timePlayed'
  | 'suspTwoMin'
  | 'plusMinus'
  | 'postOut'
  | 'receivedGoals'
  | 'assist'
  | 'gkPostOut'
  | `${'defensePoss' | 'defenseReceivedGoals'}${PhaseName}`
  | 'playerScore'
  | `score${'' | '5' | 'Pos' | 'Neg' | 'Attack' | 'Def'}`
  | `${'lostBalls' | 'postOut' | 'failedShots'}${'Equality' | 'Superiority'}`;

interface TeamIdentity {
  teamId: number;
  teamName: string;
}

interface PlayerIdentity {
  playerId: number;
  playerName: string;
  playerPosition: PlayerPosition;
  /**
   * A player without a number needs an explicit null, as the field can't be left out.
   */
  playerBackNumber: number | null;
}

/** A team's figures in one game. */
export type TeamStatsDto = TeamIdentity & Record<TeamFigure, number>;

/** A player's figures in one game. Players without an event have no card counts. */
export type PlayerStatsDto = TeamIdentity &
  PlayerIdentity &
  Record<PlayerFigure, number> &
  Partial<Record<'yellowCard' | 'blueCard' | 'redCard', number>>;

/** What a team achieved with exactly these players on court. */
export interface LineupStatsDto extends TeamIdentity {
  /** Player ids, highest first, joined by ":". */
  lineup: string;
  /**
   * Lineups name their few figures directly, and some of these, such as possessionsOffense, are no
   * team figures.
   */
  possessionsPlayed: number;
  possessionsOffense: number;
  possessionsDefense: number;
  goals: number;
  saves: number;
  lostBalls: number;
  efficiencyOffense: number;
  efficiencyDefense: number;
  noGoals: number;
}

/*
 * Describes the shapes in which a player's counters leave the team overview: two wide rows with
 * percentages and scores, and smaller tables and lists for a single player's statistics. These are
 * plain data without behaviour, filled by the transform methods of the player's counter model. The
 * names in the event row and the event totals are derived from the duel types, so a change there
 * carries over to them.
 */
import type { DuelFigure, DuelPart } from '../duels';
import type { PlayerPosition } from '../vocabulary';
import type { SimplifiedPlayerEventCounters } from './simplified-player-event-counters.model';

/** A player's row in the team overview. */
export interface TeamOverviewViewModel {
  teamName: string;
  teamId: number;
  playerId: number;
  /** "7 - N - lw" */
  playerName: string;
  playerPosition: PlayerPosition;
  lostBalls: number;
  goals: number;
  saves: number;
  /**
   * Saved shots only; misses are in postOuts.
   */
  failedShots: number;
  postOuts: number;
  /** Play time in seconds, in spite of the name. */
  totalMinutes: number;
  /**
   * Filled with the same value as the next field: lost balls by possession events.
   */
  percentageLostBalls: number;
  percentageLostBallsPossEvents: number;
  playedPossessions: number;
  possessionEvents: number;
  /**
   * For a goalkeeper this is the share of saves, for a court player the share of goals among his
   * shots.
   */
  percentageShotEfficiency: number;
  /**
   * By played possessions, while the next field goes by possession events.
   */
  percentageEfficiency: number;
  percentageEfficiencyPossEvent: number;
  /** 100 and the HPI2 points. */
  scoreIndex: number;
  /**
   * The HPI2 points as text, without a plus sign for positive values.
   */
  plusMinusHpi2: string;
  goalsOpponent: number;
  goalsReceived: number;
  playerScore: number;
  scorePos: number;
  scoreNeg: number;
  scoreAttack: number;
  scoreDef: number;
}

export interface SimplifiedPlayerStatsViewModel {
  teamName: string;
  teamId: number;
  playerId: number;
  playerName: string;
  playerPosition: PlayerPosition;
  percentageLostBalls: number;
  percentageShotEfficiency: number;
  /** By possession events, unlike the team overview's. */
  percentageEfficiency: number;
  suspensions2Minutes: number;
  assists: number;
  /**
   * Gets the same value as percentageShotEfficiency, so for a court player it holds his goal
   * share.
   */
  percentageSaves: number;
  /**
   * Counts shots that hit the post or went out along with the saves.
   */
  percentageNoGoal: number;
  saves7Meter: number;
  minutes10Bucket: SimplifiedPlayerEventCounters;
  minutes20Bucket: SimplifiedPlayerEventCounters;
  minutes25Bucket: SimplifiedPlayerEventCounters;
  minutes30Bucket: SimplifiedPlayerEventCounters;
  extra1Bucket: SimplifiedPlayerEventCounters;
  minutes40Bucket: SimplifiedPlayerEventCounters;
  minutes50Bucket: SimplifiedPlayerEventCounters;
  minutes55Bucket: SimplifiedPlayerEventCounters;
  minutes60Bucket: SimplifiedPlayerEventCounters;
  extra2Bucket: SimplifiedPlayerEventCounters;
}

export interface IndividualStatsDiscipline {
  playerId: number;
  min2: number;
  yellowCard: number;
  redCard: number;
  blueCard: number;
}

export interface IndividualStatsKpiList {
  playerId: number;
  kpiModel: { kpiName: string; kpi: number }[];
}

/**
 * Renames two figures and leaves the others as they are. The condition is applied to each member
 * of the union separately, which is what makes a single rename possible.
 */
type NameInEventRow<Figure> = Figure extends 'lostBall'
  ? 'lostBallCommit'
  : Figure extends 'block'
    ? 'shotBlock'
    : Figure;

export interface IndividualStatsEventRow extends Record<NameInEventRow<DuelFigure>, number> {
  playerId: number;
  playerName: string;
  /** Play time in seconds, in spite of the name. */
  totalMinutes: number;
}

export interface IndividualStatsEventPair {
  defenseEventsName: string;
  defenseEvents: number;
  offenseEvents: number;
  offenseEventsName: string;
}

export interface IndividualStatsEventList {
  playerId: number;
  eventModel: IndividualStatsEventPair[];
}

export interface IndividualStatsGoalRow {
  /**
   * A label for display such as 'Fast-Break' or 'Total', not a phase key.
   */
  phase: string;
  goal: number;
  saves: number;
  failedShots: number;
}

export interface IndividualStatsGoalList {
  playerId: number;
  goalModel: IndividualStatsGoalRow[];
}

/** What a player, or all players of a team, provoked and committed. */
export type TeamEventCounters = Record<DuelPart['total'], number>;

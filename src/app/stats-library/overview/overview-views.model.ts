/*
 * Describes the result shapes of the overview statistics as plain data, with no logic of its own.
 * OverviewStatsViewModel gathers the larger part: one row of totals for a team and three tables
 * that split the figures by defence system and phase. Equality, superiority and inferiority cut
 * across these shapes, and the extended rows divide them further by player numbers.
 * QuickStatsViewModel and ConnectionModel stand apart from that bundle.
 */
import type { DuelFigure } from '../duels';
import type { PhaseSlot, PlayerPosition } from '../vocabulary';

export interface OverviewStatsAggregatedViewModel {
  teamName: string;
  goals: number;
  /** The team's shots that the other goalkeeper saved. */
  saves: number;
  gkSaves: number;
  postOuts: number;
  lostBalls: number;
  possessions: number;
  efficiency: number;
  shootingEfficiency: number;
  lostBallEfficiency: number;
  equalityEfficiency: number;
  inferiorityEfficiency: number;
  superiorityEfficiency: number;
  /** Victory percentage; not kept within 0 to 100. */
  percent: number;
}

/** One phase against one defence system. */
export interface OverviewStatsByPhaseModel {
  phase: PhaseSlot;
  goals: number;
  saves: number;
  /** Saves of the team's goalkeeper while the team itself defended in that system. */
  gkSaves: number;
  postOuts: number;
  lostBalls: number;
  possessions: number;
  efficiency: number;
  shootingEfficiency: number;
  lostBallEfficiency: number;
  /**
   * Together with possessionsWithoutFoul this splits possessions. An attack fault moves a
   * possession across: 0 with and 1 without foul become 1 and 0, while possessions stays 1.
   */
  possessionsWithFoul: number;
  possessionsWithoutFoul: number;
}

export interface OverviewStatsOffenseSystemPerPhaseModel {
  phase: PhaseSlot;
  equalityEfficiency: number;
  inferiorityEfficiency: number;
  superiorityEfficiency: number;
}

export interface OverviewStatsExtendedOffenseSystemByPhaseModel {
  phase: PhaseSlot;
  equalityEfficiency: number;
  equalityFivePlusOneVsSixEfficiency: number;
  equalitySixVsFivePlusOneEfficiency: number;
  superioritySixVsFiveEfficiency: number;
  superioritySevenVsSixEfficiency: number;
  superiorityOtherEfficiency: number;
  inferiorityFiveVsSixEfficiency: number;
  inferioritySixVsSevenEfficiency: number;
  inferiorityOtherEfficiency: number;
  /**
   * Raw counts exist for four situations: 6vs6, 5p1vs6, 6vs5 and 7vs6. Other efficiencies above,
   * such as equalitySixVsFivePlusOneEfficiency, have no goals or possessions beside them to
   * recompute them from.
   */
  goalsEquality5p1vs6: number;
  goalsEquality6vs6: number;
  goalsSuperiority6vs5: number;
  goalsSuperiority7vs6: number;
  possessionsEquality6vs6: number;
  possessionsEquality5p1vs6: number;
  possessionsSuperiority6vs5: number;
  possessionsSuperiority7vs6: number;
  savesEquality6vs6: number;
  savesEquality5p1vs6: number;
  savesSuperiority6vs5: number;
  savesSuperiority7vs6: number;
  lostBallsEquality6vs6: number;
  lostBallsEquality5p1vs6: number;
  lostBallsSuperiority6vs5: number;
  lostBallsSuperiority7vs6: number;
  postOutsEquality6vs6: number;
  postOutsEquality5p1vs6: number;
  postOutsSuperiority6vs5: number;
  postOutsSuperiority7vs6: number;
}

export interface PossessionsAndGoalsPerPhaseAndOffenseSystem {
  superiorityGoals: number;
  inferiorityGoals: number;
  equalityGoals: number;
  superiorityPos: number;
  inferiorityPos: number;
  equalityPos: number;
}

/**
 * Inherits one required number for each DuelFigure, so a figure added to that type must also be
 * filled wherever this shape is built.
 */
export interface AdditionalOverviewDoubleEvent extends Record<DuelFigure, number> {
  /** Balls kept after a save. */
  pace: number;
  lostBallsCounterGoal: number;
  lostBallsFastBreak: number;
  lostBallsOffensePositional: number;
  /**
   * The defence fields belong to the defending team and count recorded events, not distinct
   * possessions: three events under one possession id against 6:0 give 3.
   */
  def6To0: number;
  def5To1: number;
  def3to2to1: number;
  def4to2: number;
  defOther: number;
  possessionsOffensePositional: number;
  possessionsCounterGoal: number;
  possessionsFastBreak: number;
}

/** One column of a quick statistics table; an absent field shows nothing. */
export interface QuickStatsViewModel {
  teamName: string;
  totalGoals: number;
  /** Saves of the team's own goalkeeper. */
  totalSaves: number;
  totalFailedShots: number;
  totalLostBalls: number;
  totalPossessions?: number;
  offensePositionalGoals: number;
  fastBreakGoals: number;
  counterGoalGoals: number;
  offensePositionalPossession: number;
  fastBreakPossession: number;
  counterGoalPossession: number;
  superiorityGoals: number;
  equalityGoals: number;
  inferiorityGoals: number;
  superiorityPossessions: number;
  equalityPossessions: number;
  inferiorityPossessions: number;
  totalPossessionEvents?: number;
  totalPostOuts?: number;
  totalAssist?: number;
  /** Minutes, a colon and two-digit seconds. */
  totalPlayedTime?: string;
}

/** Who sets up whom, and who scores, by role. */
export interface ConnectionModel {
  /**
   * Direction matters: seven roles with six partners each give 42 entries, and pairs with weight 0
   * stay in the list.
   */
  connections: { startPos: PlayerPosition; endPos: PlayerPosition; weight: number }[];
  goals: { position: PlayerPosition; weight: number; label: string }[];
}

export interface OverviewStatsViewModel {
  overviewAggregated: OverviewStatsAggregatedViewModel;
  /**
   * The outer index is the defence system, the inner one the phase. A game without events still
   * has five lists of four rows.
   */
  overStatsByPhaseModelListPerDefenseSystem: OverviewStatsByPhaseModel[][];
  overviewStatsOffenseSystemByPhaseModelListPerDefenseSystem: OverviewStatsOffenseSystemPerPhaseModel[][];
  overviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem: OverviewStatsExtendedOffenseSystemByPhaseModel[][];
}

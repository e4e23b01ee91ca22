/*
 * Turns a team's record over many games into the view model of the quick statistics. The totals
 * are read or summed from single figures of the record, and the averages are then derived from
 * those finished totals, with the record passed along to averagesOf. Both functions give undefined
 * for a missing team. The figures for inferiority are fixed at 0 and not read from the record.
 */
import type { TeamStatsAggregate } from '../api/model/statistics.model';
import type { QuickStatsViewModel } from '../stats-library';
import { sumOf } from '../stats-library/sum-of';
import { averagesOf, failedShots, figureOf, totalsOf } from './aggregate-figures';
import { sumAssists } from './assists';

/**
 * These names go into two sums: alone they make the post-outs, together with failedShots they make
 * the failed shots.
 */
const misses = ['PostOutOffensePositional', 'PostOutFastBreak', 'PostOutCounterGoal'] as const;

/** A team's quick statistics over all its games. */
export function toTeamQuickStatsTotals(team?: TeamStatsAggregate | null): QuickStatsViewModel | undefined {
  // A missing team gives undefined and not a row of zeros, so that it can be told from a team
  // without figures.
  if (!team) return undefined;
  const figure = totalsOf(team);
  return {
    teamName: '',
    totalGoals: figure('Goals'),
    totalPossessions: figure('Possessions'),
    totalFailedShots: sumOf([...failedShots, ...misses], figure),
    totalPostOuts: sumOf(misses, figure),
    totalSaves: figure('Saves'),
    totalLostBalls: figureOf(team, 'totalLostBalls'),
    totalAssist: sumAssists(team),
    equalityGoals: figure('GoalsEquality'),
    equalityPossessions: figure('PossessionsEquality'),
    superiorityGoals: figure('GoalsSuperiority'),
    superiorityPossessions: figure('PossessionsSuperiority'),
    inferiorityGoals: 0,
    inferiorityPossessions: 0,
    counterGoalGoals: figure('GoalsCounterGoals'),
    counterGoalPossession: figure('PossCounterGoal'),
    fastBreakGoals: figure('GoalsFastBreak'),
    fastBreakPossession: figure('PossFastBreak'),
    offensePositionalGoals: figure('GoalsOffensePositional'),
    offensePositionalPossession: figure('PossOffensePositional'),
  };
}

/** The same in the average of a game. */
export function toTeamQuickStatsAverages(team?: TeamStatsAggregate | null): QuickStatsViewModel | undefined {
  // The `!` holds because the totals are undefined only without a team, and that case is already
  // sorted out here.
  return team ? averagesOf(toTeamQuickStatsTotals(team)!, team) : undefined;
}

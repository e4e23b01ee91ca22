import type { TeamStatsAggregate } from '../../api/model/statistics.model';
import type { DashboardQuickStats } from '../../reports/quick-stats-table';
import { figureOf } from '../../stats-data/aggregate-figures';
import { toTeamQuickStatsAverages, toTeamQuickStatsTotals } from '../../stats-data/team-quick-stats';
import { sumOf } from '../../stats-library/sum-of';
import { sevenMeters } from '../seven-meters';

/** What a team's dashboard reads of its figures. */
export const TEAM_PARTS = {
  teamStatsAggregate: true,
  getPlayerStatisticsAggregatedByTeamAndGame: true,
  getLast6TeamEssentialsForPhaseAndPace: true,
};

/** Over all games, and in the average of one. */
export function teamQuickStats(team: TeamStatsAggregate): DashboardQuickStats {
  return {
    totalQuickStats: toTeamQuickStatsTotals(team) ?? null,
    avgQuickStats: toTeamQuickStatsAverages(team) ?? null,
    ...sevenMeters(team),
  };
}

/** The goals that a team received, against its saves and against all shots that didn't go in. */
export function goalkeeperFigures(team: TeamStatsAggregate): [saves: number[], noGoals: number[]] {
  const sum = (figure: 'Received' | 'Save') =>
    sumOf(['OffensePositional', 'CounterGoal', 'FastBreak'] as const, (phase) =>
      figureOf(team, `totalGk${figure}${phase}`),
    );
  const received = sum('Received');
  return [
    [received, sum('Save')],
    [received, figureOf(team, 'totalOpponentFailedShots')],
  ];
}

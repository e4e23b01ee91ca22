/*
 * Derives from a player's aggregate the numbers for the quick table and the two ring charts. Both
 * functions only combine the results of shared mappers and keep no state, so the screen and the
 * PDF report can call them independently.
 */
import type { PlayerStatsAggregate } from '../../api/model/statistics.model';
import type { DashboardQuickStats } from '../../reports/quick-stats-table';
import {
  toAvgQuickStats,
  toGkSavesChart,
  toGkSavesPostOutChart,
  toGoalsFailedShotsChart,
  toGoalsPerPhaseChart,
  toTotalQuickStats,
} from '../../stats-data/dashboard-stats-mapper';
import type { Ring } from '../rings.component';
import { sevenMeters } from '../seven-meters';

/** Over all games, and in the average of one. */
export function playerQuickStats(player: PlayerStatsAggregate, isLite: boolean): DashboardQuickStats {
  // A mapper may give undefined, while the quick table's model uses null for figures that are
  // absent.
  return {
    totalQuickStats: toTotalQuickStats(player, isLite) ?? null,
    avgQuickStats: toAvgQuickStats(player, isLite) ?? null,
    ...sevenMeters(player),
  };
}

/** What became of the player's shots, or of those at a goalkeeper. */
export function playerRings(player: PlayerStatsAggregate): Ring[] {
  // Only exactly "gk" counts as a goalkeeper; a player with an empty position gets the field
  // player's rings.
  if (player.playerPosition === 'gk') {
    return [
      {
        title: 'SAVES / FAILED SHOTS %',
        values: toGkSavesChart(player),
        labels: ['SAVES', 'GOALS'],
        caption: 'Saves of the Goalkeepers / Goals received',
      },
      {
        title: 'SAVES PER PHASE %',
        values: toGkSavesPostOutChart(player),
        labels: ['FAILED SHOTS', 'GOALS'],
        caption: 'Saves and Post Outs / Goals received',
      },
    ];
  }
  // The second ring has three parts, the others two, so whoever draws them needs a third colour.
  return [
    {
      title: 'GOALS / FAILED SHOTS %',
      values: toGoalsFailedShotsChart(player),
      labels: ['GOALS', 'FAILED SHOTS'],
      caption: 'Goals scored / Failed Shots',
    },
    {
      title: 'GOALS PER PHASE %',
      values: toGoalsPerPhaseChart(player),
      labels: ['Offense Positional', 'Fastbreak', 'Counter Goal'],
      caption: 'Goals scored by Phase',
    },
  ];
}

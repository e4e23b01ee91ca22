import type { DashboardQuickStats } from '../reports/quick-stats-table';
import { type Aggregate, figuresOf } from '../stats-data/aggregate-figures';

type SevenMeters = Omit<DashboardQuickStats, 'totalQuickStats' | 'avgQuickStats'>;

/** Throws from the 7-metre line: those that went in, and the others. */
export function sevenMeters(aggregate: Aggregate): SevenMeters {
  const [total, average] = (['total', 'avg'] as const).map((prefix) => {
    const [goals, shots] = (['Goals7Meters', 'Shots7Meters'] as const).map(figuresOf(aggregate, prefix));
    return { goals, failed: shots - goals };
  });
  return {
    total7MetersGoals: total.goals,
    total7MetersFailedShoots: total.failed,
    avg7MetersGoals: average.goals,
    avg7MetersFailedShoots: average.failed,
  };
}

import type { DashboardQuickStats } from '../reports/quick-stats-table';
import { type Aggregate, averagesOf, figureOf } from '../stats-data/aggregate-figures';

type SevenMeters = Omit<DashboardQuickStats, 'totalQuickStats' | 'avgQuickStats'>;

/** Throws from the 7-metre line: those that went in, and the others. */
export function sevenMeters(aggregate: Aggregate): SevenMeters {
  const goals = figureOf(aggregate, 'totalGoals7Meters');
  // Those that a goalkeeper received are counted with her own.
  const own = goals - figureOf(aggregate, 'totalGkReceived7m');
  const totals = { own, failed: figureOf(aggregate, 'totalShots7Meters') - goals };
  const averages = averagesOf(totals, aggregate);
  return {
    total7MetersGoals: totals.own,
    total7MetersFailedShoots: totals.failed,
    avg7MetersGoals: averages.own,
    avg7MetersFailedShoots: averages.failed,
  };
}

import type { PlayerStatsAggregate, TeamStatsAggregate } from '../api/model/statistics.model';
import { sumOf } from '../stats-library/sum-of';

export type Aggregate = TeamStatsAggregate | PlayerStatsAggregate;
export type AggregateField = keyof TeamStatsAggregate | keyof PlayerStatsAggregate;
type NameOf<Field> = Field extends `avg${infer Name}` ? (`total${Name}` extends AggregateField ? Name : never) : never;
/** A figure that has a total and an average. */
export type FigureName = NameOf<AggregateField>;

/** Saved shots; those that missed count apart. */
export const failedShots = ['FailedShotsFastBreak', 'FailedShotsCounterGoal', 'FailedShotsOffensePositional'] as const;

/** Figures over many games arrive as text. One that this kind of record lacks counts nothing. */
export function figureOf(aggregate: Aggregate, field: AggregateField): number {
  return Number((aggregate as Partial<Record<AggregateField, unknown>>)[field] ?? 0);
}

export const totalsOf = (aggregate: Aggregate) => (name: FigureName) => figureOf(aggregate, `total${name}`);

/** Averages come rounded: sums and shares of them would be off, so these are made from totals. */
export function averagesOf<Totals extends object>(totals: Totals, aggregate: Aggregate): Totals {
  const games = gamesOf(aggregate);
  const averages = Object.entries(totals).map(([name, total]) => [
    name,
    typeof total === 'number' ? total / games : total,
  ]);
  return Object.fromEntries(averages) as Totals;
}

/** A team's record doesn't say it, but what is counted in every game does, even if nobody scored. */
export function gamesOf(aggregate: Aggregate): number {
  if ('totalGamesPlayed' in aggregate) return Number(aggregate.totalGamesPlayed) || 1;
  const sum = (prefix: 'total' | 'avg') =>
    sumOf(['Goals', 'Possessions', 'Saves'] as const, (name) => figureOf(aggregate, `${prefix}${name}`));
  return Math.round(sum('total') / sum('avg')) || 1;
}

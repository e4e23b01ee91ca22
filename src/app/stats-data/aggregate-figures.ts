import type { PlayerStatsAggregate, TeamStatsAggregate } from '../api/model/statistics.model';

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

/** A team's record doesn't say it, but its goals do. */
export function gamesOf(aggregate: Aggregate): number {
  const games = 'totalGamesPlayed' in aggregate ? Number(aggregate.totalGamesPlayed) : 0;
  return games || Math.round(figureOf(aggregate, 'totalGoals') / figureOf(aggregate, 'avgGoals')) || 1;
}

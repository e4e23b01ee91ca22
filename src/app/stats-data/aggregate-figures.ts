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

/** Reads either the totals or the averages. */
export const figuresOf = (aggregate: Aggregate, prefix: 'total' | 'avg') => (name: FigureName) =>
  figureOf(aggregate, `${prefix}${name}`);

import {
  type AggregateField,
  playerAggregateFields,
  teamAggregateFields,
} from '../../src/app/api/model/statistics.fields';

/** Adds up the rows of games one by one. */
export interface Summary<Name extends string> {
  games: number;
  /** A figure that the row lacks counts as 0. */
  add(row: object): void;
  /** Sums and means of this team or player as unrounded numeric text. Without games every field is "0". */
  toRecord<Identity extends object>(identity: Identity): Identity & Record<Name, string>;
}

export const createTeamSummary = summaryOf(teamAggregateFields);
export const createPlayerSummary = summaryOf(playerAggregateFields);

function summaryOf<Name extends string>(fields: readonly AggregateField<Name, string>[]): () => Summary<Name> {
  const figures = [...new Set(fields.map(({ figure }) => figure))];
  const sources = fields.map(({ name, figure, isAverage }) => ({ name, place: figures.indexOf(figure), isAverage }));
  return () => {
    const sums = new Float64Array(figures.length);
    return {
      games: 0,
      add(row: Partial<Record<string, number>>) {
        this.games++;
        for (let place = 0; place < sums.length; place++) sums[place] += row[figures[place]] ?? 0;
      },
      toRecord(identity) {
        // Filled in place: to spread so many fields into another record takes longer than to count them.
        const record = { ...identity } as Record<string, unknown>;
        for (const { name, place, isAverage } of sources) {
          record[name] = String(isAverage ? sums[place] / (this.games || 1) : sums[place]);
        }
        return record as typeof identity & Record<Name, string>;
      },
    };
  };
}

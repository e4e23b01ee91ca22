import {
  type AggregateField,
  playerAggregateFields,
  teamAggregateFields,
} from '../../src/app/api/model/statistics.fields';

export const sumUpTeam = createSummary(teamAggregateFields);
export const sumUpPlayer = createSummary(playerAggregateFields);

/**
 * Sums and means over the rows of games, as unrounded numeric text. Without games every field is "0", and a figure that
 * a row lacks counts as 0.
 */
function createSummary<Name extends string>(fields: readonly AggregateField<Name, string>[]) {
  const figures = [...new Set(fields.map(({ figure }) => figure))];
  const sources = fields.map(({ name, figure, isAverage }) => ({ name, place: figures.indexOf(figure), isAverage }));
  return (games: readonly object[]): Record<Name, string> => {
    const sums = new Float64Array(figures.length);
    for (const game of games as Partial<Record<string, number>>[]) {
      for (let place = 0; place < sums.length; place++) sums[place] += game[figures[place]] ?? 0;
    }
    const summary = {} as Record<Name, string>;
    for (const { name, place, isAverage } of sources) {
      summary[name] = String(isAverage ? sums[place] / (games.length || 1) : sums[place]);
    }
    return summary;
  };
}

import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import type { GameSystemStatsViewRow } from '../../stats-library';
import { toWholePercent } from '../../stats-library/figure-text';

type Column = StatsColumn<GameSystemStatsViewRow>;

const percent =
  (prop: 'percentageGoals' | 'percentageNoGoals') =>
  (row: GameSystemStatsViewRow): string =>
    toWholePercent(row[prop], ' ');

/** Each as narrow as its longest word allows in any language, so that all of them fit on a tablet. */
const RESULTS: readonly (Column & { width: number })[] = [
  { prop: 'numberOfActionsPlayed', name: 'TIMES PLAYED', width: 70 },
  { prop: 'numberOfGoals', name: 'N° GOALS', width: 60 },
  { prop: 'numberOfSaves', name: 'N° SAVES', width: 74 },
  { prop: 'numberOfPostOuts', name: 'N° POST / OUT', width: 72 },
  { prop: 'numberOfActionsPlayedWith7Meters', name: 'N° 7 METERS', width: 68 },
  { prop: 'numberOfFault', name: 'N° FAULT', width: 64 },
  { prop: 'numberOfSuspension', name: 'N° SUSPENSION', width: 98 },
  { prop: 'numberOfLostBall', name: 'N° LOST BALL', width: 76 },
  { prop: 'percentageGoals', name: 'GOALS %', width: 70, text: percent('percentageGoals') },
  { prop: 'percentageNoGoals', name: 'NO GOALS %', width: 77, text: percent('percentageNoGoals') },
];

/** The action, then how its plays ended. A phone shows the first `leading` columns until all are asked for. */
export function gameSystemColumns(action: Partial<Column>, leading: number, width?: number): Column[] {
  // Tables with a width of their own have wider gaps too.
  const results = RESULTS.map((result) => (width ? { ...result, width: Math.max(width, result.width + 20) } : result));
  return [{ prop: 'actionDisplayName', ...action }, ...results].map((column, index) => ({
    ...column,
    isExtra: index >= leading,
  }));
}

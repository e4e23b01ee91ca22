/*
 * Builds the column list of the game system tables: one column for the action, described in part
 * by the caller, then ten result columns that share one width. Each call makes a new list, so
 * callers can hold versions of different widths.
 */
import type { StatsColumn } from '../../../core/widgets/stats-table/stats-column.model';
import type { GameSystemStatsViewRow } from '../../../stats-library';

type Column = StatsColumn<GameSystemStatsViewRow>;

/**
 * Rounds to a whole number: 66.67 becomes "67 %".
 */
const percent =
  (prop: 'percentageGoals' | 'percentageNoGoals') =>
  (row: GameSystemStatsViewRow): string =>
    `${Math.round(row[prop])} %`;

const RESULTS: readonly Column[] = [
  { prop: 'numberOfActionsPlayed', name: 'TIMES PLAYED' },
  { prop: 'numberOfGoals', name: 'N° GOALS' },
  { prop: 'numberOfSaves', name: 'N° SAVES' },
  { prop: 'numberOfPostOuts', name: 'N° POST / OUT' },
  { prop: 'numberOfActionsPlayedWith7Meters', name: 'N° 7 METERS' },
  { prop: 'numberOfFault', name: 'N° FAULT' },
  { prop: 'numberOfSuspension', name: 'N° SUSPENSION' },
  { prop: 'numberOfLostBall', name: 'N° LOST BALL' },
  { prop: 'percentageGoals', name: 'GOALS %', text: percent('percentageGoals') },
  { prop: 'percentageNoGoals', name: 'NO GOALS %', text: percent('percentageNoGoals') },
];

/** The action, then how its plays ended. A phone shows the first `leading` columns until all are asked for. */
export function gameSystemColumns(action: Partial<Column>, leading: number, width: number): Column[] {
  // The caller's fields come after the default prop, so they win over it.
  const columns = [{ prop: 'actionDisplayName', ...action }, ...RESULTS.map((result) => ({ ...result, width }))];
  // With leading at 3 the indexes 0 to 2 stay, and those from 3 on are extra.
  return columns.map((column, index) => ({ ...column, isExtra: index >= leading }));
}

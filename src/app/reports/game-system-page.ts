/*
 * Builds the content of a game system page: a title, then a table with one row for each tactical
 * action. Headers and cell values both come from `columns`, so the two can't drift apart; the name
 * of the action is put in front separately.
 */
import type { Content } from 'pdfmake/interfaces';
import type { GameSystemStatsViewRow } from '../stats-library';
import { listCell, type ListColumn, listTable } from './list-table';
import { INK } from './panels';
import { gameSystemColorCode, roundToDecimals } from './pdf-image-helpers';
import { toTitleCase } from './report-texts';

/**
 * Header, and how its value is read from a row. Percentages get their sign here, while counts are
 * passed on as numbers.
 */
const columns: readonly ListColumn<GameSystemStatsViewRow>[] = [
  ['TIMES PLAYED', (action) => action.numberOfActionsPlayed],
  ['N° GOALS', (action) => action.numberOfGoals],
  ['N° SAVES', (action) => action.numberOfSaves],
  ['N° POST / OUT', (action) => action.numberOfPostOuts],
  ['N° 7 METERS', (action) => action.numberOfActionsPlayedWith7Meters],
  ['N° FAULT', (action) => action.numberOfFault],
  ['N° SUSPENSION', (action) => action.numberOfSuspension],
  ['N° LOST BALL', (action) => action.numberOfLostBall],
  ['GOALS %', (action) => `${roundToDecimals(action.percentageGoals)}%`],
  ['NO GOALS %', (action) => `${roundToDecimals(action.percentageNoGoals)}%`],
  ['Goals 7 Meters %', (action) => `${roundToDecimals(action.percentage7MetersGoals)}%`],
];

/** What the tactical actions of a player or a team led to. */
export function gameSystemPage(
  actions: readonly GameSystemStatsViewRow[],
  translate: (key: string) => string,
  titleStyle?: string,
): Content[] {
  // Eleven columns of 7.27% and the first of 20% make 99.97%, just within the width. Another
  // column means new shares.
  const widths = ['20%', ...columns.map(() => '7.27%')];
  // Only put in title case; the title below is translated as well.
  const labels = ['SYSTEM', ...columns.map(([header]) => header)].map(toTitleCase);
  const rows = actions.map((action) => [
    listCell(`${action.categoryName} - ${action.actionDisplayName}`, 'f', {
      alignment: 'left',
      color: gameSystemColorCode(action.colorCode),
    }),
    ...columns.map(([, valueOf]) => listCell(valueOf(action), 'f')),
  ]);
  return [
    {
      text: toTitleCase(translate('GAME SYSTEM')),
      ...{ style: titleStyle, alignment: 'left', color: INK, margin: [10, 5, 0, 0] },
    },
    ...listTable('f', { labels, widths, height: 25 }, rows, 8),
  ];
}

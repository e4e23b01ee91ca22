/*
 * Appends the table of a side's tactical actions to the page: a band of titles and below it a row
 * for each entry of `gameSystemTable`. The cells come from `dataRow`, after which the first one is
 * given the action's own colour.
 */
import type { TableCell } from 'pdfmake/interfaces';
import type { GameSystemStatsViewRow } from '../../../stats-library';
import { toWholePercent } from '../../../stats-library/figure-text';
import type { ReportSide } from '../../game-data/game-report.model';
import { headerBand, tableOf } from '../../panels';
import { PAGE_WIDTH } from '../../pdf-document.model';
import { toTitleCase } from '../../report-texts';
import type { GameReportPages } from '../game-report-pages.model';
import { dataRow } from '../table-kit';

/**
 * Same order and number as `WIDTHS` and the figures in `actionRow`, so a new column has to go into
 * all three.
 */
const LABELS = [
  'ACTION',
  'TIMES PLAYED',
  'N° GOALS',
  'N° SAVES',
  'N° POST / OUT',
  'N° 7 METERS',
  'GOALS %',
  'NO GOALS %',
  'GOALS 7 METERS %',
];
const WIDTHS = ['21%', '10%', '7.9%', '7.9%', '10%', '10%', '10.8%', '11%', '*'];

/** What a side's tactical actions led to, with the band over it. */
export function addGameSystemTeamTable({ pdf, globalData }: GameReportPages, side: ReportSide): void {
  const labels = LABELS.map(toTitleCase);
  const rows = globalData[side].gameSystemTable.map(actionRow);
  // Band and table are laid out apart and only line up because their widths are equal. Each gets a
  // copy, which keeps the constant unchanged.
  pdf.push(
    headerBand(PAGE_WIDTH, { labels, widths: [...WIDTHS], style: 'header__cell_b10', height: 25 }),
    tableOf('whiteGridLayoutPlain', [...WIDTHS], rows),
  );
}

function actionRow(action: GameSystemStatsViewRow): TableCell[] {
  const share = (value: number) => toWholePercent(value, ' ');
  const [name, ...figures] = dataRow([
    `${action.categoryName} - ${action.actionDisplayName}`,
    action.numberOfActionsPlayed,
    action.numberOfGoals,
    action.numberOfSaves,
    action.numberOfPostOuts,
    action.numberOfActionsPlayedWith7Meters,
    share(action.percentageGoals),
    share(action.percentageNoGoals),
    share(action.percentage7MetersGoals),
  ]);
  // Yellow can't be read on white.
  const color = action.colorCode === 'yellow' ? 'orange' : action.colorCode;
  // The colour comes last to win over one in the cell, and the figures keep theirs.
  return [{ ...(name as object), color } as TableCell, ...figures];
}

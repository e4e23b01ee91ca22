/*
 * Puts the time-based tables of a game report into `pdf`: a card with one side's figures in steps
 * of five minutes, and a score table of both sides under a band of minutes. In both, the band and
 * the rows beneath it get equal widths, which keeps every label over its column.
 */
import type { TableCell } from 'pdfmake/interfaces';
import type { ReportSide, ReportTimeline } from '../../game-data/game-report.model';
import { card, headerTable, middle, over, panelShape, rowHeight, tableOf } from '../../panels';
import { PdfColors } from '../../pdf-colors';
import { PAGE_WIDTH } from '../../pdf-document.model';
import { goalByGoalPdfTable } from '../../pdf-table-definitions';
import { toTitleCase } from '../../report-texts';
import type { GameReportPages } from '../game-report-pages.model';
import { dataRow } from '../table-kit';

/**
 * A label names the end of its five minutes: period 0 gives 5', period 11 gives 60'.
 */
const PERIODS = Array.from({ length: 12 }, (_, period) => `${5 * (period + 1)}'`);
const TIMELINE_COLUMNS = ['29%', ...PERIODS.map(() => '5.9%')];
const ROWS: readonly (readonly [label: string, figure: keyof ReportTimeline])[] = [
  ['GOALS', 'goals'],
  ['POSSESIONS', 'possesions'],
  ['LOST BALLS', 'lostBalls'],
  ['SAVES', 'saves'],
];

/** A side's goals, possessions, lost balls and saves by five minutes, as a card. */
export function addTimelineTable({ pdf, tg, globalData }: GameReportPages, side: ReportSide): void {
  const { name, timeline } = globalData[side];
  const rows = ROWS.map(([label, figure]) => dataRow([toTitleCase(tg(label)), ...timeline[figure]]));
  // The rows cover the white body of 70 and the card's default foot of 15, so 85 / 4 - 4 = 17.25
  // for each. Whoever changes `body` below must change the 85 too.
  const table = tableOf('greyGridLayout', [...TIMELINE_COLUMNS], rows, { heights: rowHeight(85, ROWS.length) });
  const head = { labels: [name, ...PERIODS], widths: [...TIMELINE_COLUMNS], style: 'header__cell_b8', height: 25 };
  pdf.push(card(PAGE_WIDTH, head, table, { body: 70 }));
}

/** The score of both sides minute by minute: [0, 31] or [30, 61], with the band over it. */
export async function addGoalByGoalTable(
  { pdf, held, globalData: { home, visitor } }: GameReportPages,
  [start, end]: readonly [number, number],
): Promise<void> {
  // `end` is left out: [0, 31] gives 0 to 30 and [30, 61] gives 30 to 60, so minute 30 stands in
  // both.
  const minutes = Array.from({ length: end - start }, (_, index) => start + index);
  const widths = ['31.8%', ...minutes.map(() => '2.2%')];
  const head = headerTable({ labels: ['', ...minutes], widths, style: 'header__cell_b9', height: 25 });
  head.table.body[0][0] = teamsAndMinutes();
  // `y` has to equal the top margin of the head below, or the labels slip off their band.
  const band = panelShape('header', { width: PAGE_WIDTH, height: 25, color: PdfColors.bgRectTableLightBlue, y: 10 });
  const { table } = await goalByGoalPdfTable(held.goalByGoal, home.name, visitor.name, [start, end]);
  pdf.push(
    over(PAGE_WIDTH, band, [{ ...head, margin: [0, 10, 0, 0] }]),
    tableOf('whiteGridLayoutPlain', [...widths], table.body),
  );
}

/** "Mins:" reads on into the minutes beside it. */
const teamsAndMinutes = (): TableCell =>
  middle({
    style: 'header__cell_b9',
    bold: true,
    columns: [
      { width: '*', text: 'Teams', alignment: 'left', margin: [10, 0, 0, 0] },
      { width: '*', text: 'Mins:', alignment: 'right' },
    ],
  });

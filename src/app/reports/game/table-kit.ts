import type { ContentTable, Margins, Style, TableCell } from 'pdfmake/interfaces';
import type { ReportPlayer, ReportSide } from '../game-data/game-report.model';
import { middle, over, panelShape, tableOf } from '../panels';
import { PdfColors } from '../pdf-colors';
import { PAGE_WIDTH } from '../pdf-document.model';
import type { GameReportPages } from './game-report-pages.model';

/** Draws a number on a rounded bar. */
export interface BarValue {
  value: number;
  /** How much of the bar is filled, 0 to 100. */
  percent: number;
  percentColor?: string;
}

/** Beside its own looks a cell may name a style of the document. */
type CellStyle = Style & { style?: string };
type Entry = number | string | BarValue | ReportPlayer;

/** The colour of a side's bands. */
export const sideColor = (side: ReportSide): string =>
  side === 'home' ? PdfColors.bgRectTableBlue : PdfColors.bgRectTableDarktBlue;

/**
 * The cells of one row, each in the middle of its height: a text (the first one at the left), a bar or a player. `more`
 * holds for all of them.
 */
export function dataRow(row: readonly Entry[], more: CellStyle = {}): TableCell[] {
  return row.map((entry, column) => {
    const style = { style: 'table__body__cell', ...more };
    if (typeof entry !== 'object') return textCell(entry, column ? 'center' : 'left', style);
    return 'name' in entry ? { ...playerCell(entry), ...style } : { ...barCell(entry), ...style };
  });
}

/** The last row of a table, in white on the side's colour. */
export const totalRow = (row: readonly (number | string)[]): TableCell[] => dataRow(row, { color: '#FFFFFF' });

/** Back number, name and role. */
export function playerCell({ backNumber, name, rol = '' }: ReportPlayer): ContentTable {
  const cells = [
    { text: backNumber ?? '' },
    { text: name ?? '', alignment: 'left' as const, margin: [4, 0, 0, 0] as Margins },
    { text: rol.toUpperCase() },
  ];
  return middle({ ...tableOf('bare', ['10%', '*', '10%'], [cells]), margin: [5, 0, 0, 0] });
}

/** The number near the right end of a bar that is filled so far. */
export function getSvgProgressBarA({ value, percent, percentColor = 'rgb(255,165,0)' }: BarValue): string {
  const [width, height] = [42, 10];
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">` +
    `<rect width="${(width * percent) / 100}" height="${height}" rx="5" fill="${percentColor}"/>` +
    `<text x="95%" y="80%" text-anchor="end" font-family="'Open Sans', sans-serif" font-size="8">${value}</text></svg>`
  );
}

/** The side's name on its colour. Opens each page that belongs to one side alone. */
export function addTeamBanner({ pdf, globalData }: GameReportPages, side: ReportSide): void {
  const width = 297.7;
  const color = sideColor(side);
  const shape = panelShape('rect', { width, height: 25, color, y: 4, lineColor: PdfColors.bgRectTableWhite });
  const text = globalData[side].name;
  const fontSize = Math.min(11, 400 / text.length); // a long name stays on its colour, too
  const name = { text, fontSize, color: '#FFFFFF', alignment: 'center' as const };
  const left = (PAGE_WIDTH - width) / 2;
  pdf.push(over(width, shape, [{ ...name, margin: [0, 10, 0, 0] }], [left, 0, 0, 0]));
}

function textCell(text: number | string, alignment: 'left' | 'center', more: CellStyle): TableCell {
  return middle({ text: String(text), alignment, margin: [alignment === 'left' ? 5 : 0, 0, 0, 0] as Margins, ...more });
}

const barCell = (bar: BarValue) => middle({ svg: getSvgProgressBarA(bar), alignment: 'center' as const });

import type { Column, Content, StyleDictionary } from 'pdfmake/interfaces';
import { environment } from '../../environments/environment';
import { sumOf } from '../stats-library/sum-of';
import { emptyCell, middle, over, panelShape, tableOf } from './panels';
import { PdfColors } from './pdf-colors';
import type { PdfDocument } from './pdf-document.model';
import { PdfIcons } from './pdf-icons';
import { formatShortDate, resolveImageOrPlaceholder } from './pdf-image-helpers';
import { addBlankLines, addCoverPictures, addPdfHeaderLine, textStyle } from './pdf-page';

/*
 * What the reports over many games have in common: the cover, the heads of their pages and the boxes of their charts.
 */

const SMALL = ['headerPlayerCell', 'headerPlayerCellSmall'];

const strong = (fontSize: number) => textStyle(fontSize, { alignment: 'left', bold: true });

export const consolidatedStyles = {
  firstPageGlobalDate: textStyle(17, { bold: true }),
  first_page__general_info_cell: strong(13),
  headerPlayerCell: strong(8),
  headerPlayerCellSmall: { fontSize: 7 },
  header__cell__individual_a: strong(9),
  header__cell__individual_b: strong(9),
  table__cell__individual_a: textStyle(8),
  table__cell__individual_b: textStyle(8),
  chart: textStyle(8, { bold: true }),
  chart_legend: strong(7),
} satisfies StyleDictionary;

interface ConsolidatedReport extends Omit<PdfDocument, 'fileName' | 'pages'> {
  /** Address of a portrait or a shield. */
  picture?: string | null;
  games: number;
  /** Whom the report is about, in the lines of the cover. */
  about: string[];
  /** In lines, like the title. */
  name: string[];
  title: string[];
  /** What stands below the heads. */
  pages: Content[][];
}

/** Puts a cover before the pages and a head over each. */
export async function consolidatedReport({
  picture,
  games,
  about,
  name,
  title,
  pages,
  ...document
}: ConsolidatedReport): Promise<PdfDocument> {
  const large = await resolveImageOrPlaceholder(picture, 'center', 100);
  const date = formatShortDate(Date.now());
  const cover: Content[] = [];
  addConsolidatedCover(cover, { ...large }, [`Consolidated report of: ${games} Games`, ...about], date);
  const withHead = (content: Content[]): Content[] => {
    const pdf: Content[] = [];
    addConsolidatedHead(pdf, { picture: { ...large, fit: [50, 50] as [number, number] }, name, title, date });
    return [...pdf, ...content];
  };
  return { ...document, fileName: name.join(' '), pages: [cover, ...pages.map(withHead)] };
}

/** The number of games, and whom they are about. */
function addConsolidatedCover(pdf: Content[], picture: Content & object, info: string[], date: string): void {
  addCoverPictures(pdf);
  addBlankLines(pdf, 2);
  const lines = info.map((line) => [{ text: line, style: 'first_page__general_info_cell' }]);
  const about = middle({ ...tableOf('bare', ['*'], lines, { heights: 20 }), margin: [10, 0, 0, 0] });
  pdf.push(tableOf('bare', ['30%', '15%', '35%', '20%'], [['', picture, about, '']], { heights: 100 }));
  addBlankLines(pdf, 7);
  pdf.push({ text: date, style: 'firstPageGlobalDate' });
}

interface ConsolidatedHead {
  /** 50 points wide. */
  picture: Content & object;
  /** In lines. */
  name: string[];
  title: string[];
  date: string;
}

/** Picture, name, title and date, over a rule. */
function addConsolidatedHead(pdf: Content[], { picture, name, title, date }: ConsolidatedHead): void {
  const titleLines = title.map((line): Content => ({ text: line, style: 'headerPlayerCell', alignment: 'center' }));
  const address: Content = {
    text: environment.reportSiteAddress,
    style: SMALL,
    alignment: 'center',
    decoration: 'underline',
  };
  const right = [name.join(' '), date].map((line): Content => ({
    text: line,
    style: SMALL,
    alignment: 'right',
    lineHeight: 1.5,
  }));
  const row = [
    middle({ svg: PdfIcons.headerLogo, width: 40 }),
    middle(picture),
    middle({ text: name.join('\n'), style: 'headerPlayerCell' }),
    middle({ stack: [...titleLines, address] }),
    middle({ stack: right }),
  ];
  pdf.push(tableOf('bare', ['10%', '10%', '15%', '30%', '35%'], [row], { heights: 50 }));
  addPdfHeaderLine(pdf);
}

export interface ChartBox {
  width: number;
  title: string;
  /** PNG data. Without it the place stays empty. */
  chart?: string;
  legend: readonly { color: string; label: string; width: number }[];
  /** Of title, chart and legend. */
  heights?: readonly [title: number, chart: number, legend: number];
}

const SQUARE = 10;

/** A chart copied from the page, between its title and its legend. */
export function chartBox({ width, title, chart, legend, heights = [18, 96, 25.5] }: ChartBox): Content {
  const [, size] = heights;
  const box = panelShape('rect', { width, height: sumOf(heights, Number), color: PdfColors.bgRectTableWhite, y: 10 });
  const columns = legend.flatMap(({ color, label, width: labelWidth }): Column[] => [
    { width: SQUARE, canvas: panelShape('body', { width: 7, height: 7, color, y: 1 }) },
    { width: labelWidth, text: label, style: 'chart_legend' },
  ]);
  const left = (width - sumOf(legend, (entry) => SQUARE + entry.width)) / 2;
  const rows = [
    [middle({ text: title, style: 'chart' })],
    [chart ? { image: chart, fit: [size, size] as [number, number], alignment: 'center' as const } : emptyCell()],
    [middle({ columns, columnGap: 0, margin: [left, 0, 0, 0] })],
  ];
  return over(width, box, [{ ...tableOf('bare', ['*'], rows, { heights: [...heights] }), margin: [0, 10, 0, 0] }]);
}

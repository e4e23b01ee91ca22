import type { Content, ContentTable, CustomTableLayout } from 'pdfmake/interfaces';
import { PdfColors } from './pdf-colors';

type Layout = Pick<ContentTable, 'table'>;

const none = () => 0;
const isInside = (line: number, count: number) => line > 0 && line < count;
const columnCount = ({ table }: Layout) => table.body[0]?.length ?? 0;

/** Rules of 2 points between the cells, none around them. */
const grid = (color: string, gap?: number): CustomTableLayout => ({
  hLineWidth: (line, { table }) => (isInside(line, table.body.length) ? 2 : 0),
  vLineWidth: (line, node) => (isInside(line, columnCount(node)) ? 2 : 0),
  hLineColor: () => color,
  vLineColor: () => color,
  ...(gap !== undefined && { paddingTop: () => gap, paddingBottom: () => gap }),
});

const GREY: string = PdfColors.bgBaseLightGrey;
const LIGHT: string = PdfColors.bgRectTableLightBlue;

const textOf = (row?: Content[]) => (row?.[0] as { text?: string } | undefined)?.text ?? '';
const GROUP_STARTS = ['Goals', 'Eff %', 'Positional Offense %', 'Superiority %'];

/** The rules of all tables. The builder works apart from the page, where only a layout's name can be sent. */
export const pdfLayouts = {
  /** Only for arranging things. */
  bare: {
    hLineWidth: none,
    vLineWidth: none,
    paddingLeft: none,
    paddingRight: none,
    paddingTop: none,
    paddingBottom: none,
  },
  /** The labels of a band stand exactly over the columns of its table: same paddings and rules, only unseen. */
  head: grid(LIGHT, 0),
  greyGridLayout: grid(GREY, 1),
  whiteGridLayout: grid('#FFFFFF', 1),
  whiteGridLayoutPlain: grid('#FFF'),
  /** Labels over pairs of columns: a short rule within a pair, a long one between two of them. */
  pairHead: {
    ...grid(GREY, 0),
    hLineColor: (_line, { table }, column) => (textOf(table.body[1].slice(column) as Content[]) ? GREY : LIGHT),
  },
  /** Rules only between the groups of a player's quick statistics, known by their printed labels. */
  quickStats: {
    ...grid(GREY, 1),
    hLineWidth: (line, { table: { body } }) => (line && GROUP_STARTS.includes(textOf(body[line] as Content[])) ? 2 : 0),
  },
  /** One rule, under the first row. */
  headerLineOnly: {
    hLineWidth: (line) => (line === 1 ? 2 : 0),
    vLineWidth: none,
    hLineColor: () => PdfColors.bgRectTableDarktBlue,
    paddingLeft: none,
    paddingRight: none,
    paddingTop: none,
    paddingBottom: () => 2,
  },
} satisfies Record<string, CustomTableLayout>;

export type PdfLayoutName = keyof typeof pdfLayouts;

import type { CanvasRect, Content, ContentColumns, ContentTable, Margins, TableCell } from 'pdfmake/interfaces';
import { PdfColors } from './pdf-colors';
import type { PdfLayoutName } from './pdf-layouts';

/** Colour of all texts that stand on white or light blue. */
export const INK = '#1A375C';
const RADIUS = 10;

export type PanelKind = 'header' | 'body' | 'footer' | 'rect';
/** A width in points, a share of what paddings and rules leave free ("24%"), or "*" for the rest. */
export type ColumnWidth = number | string;
type Value = number | string;

/**
 * One part of a panel: a header is round above, a footer below, a rect everywhere, a body nowhere. `y` is the distance
 * to the top of the panel.
 */
export function panelShape(
  rectType: PanelKind,
  { width, height, color, y = 0, lineColor = color }: PanelSize,
): CanvasRect[] {
  const rect = (top: number, h: number, r: number): CanvasRect => ({
    type: 'rect',
    x: 0,
    y: top,
    w: width,
    h,
    r,
    color,
    ...(lineColor && { lineColor }),
  });
  if (rectType === 'body') return [rect(y, height, 0)];
  const round = rect(y, height, RADIUS);
  if (rectType === 'rect') return [round];
  return [round, rect(rectType === 'header' ? y + RADIUS : y, height - RADIUS, 0)];
}

export interface PanelSize {
  width: number;
  height: number;
  color: string;
  y?: number;
  /** Its own colour, unless told otherwise. `null` draws no line: the shape then ends exactly at its size. */
  lineColor?: string | null;
}

/**
 * Lays content over shapes. Both start at the same point, so nothing has to be moved up afterwards; content that is
 * moved up doesn't gain the room above it and would run over the page.
 */
export function over(width: number, shapes: CanvasRect[], stack: Content[], margin?: Margins): ContentColumns {
  return {
    columnGap: 0,
    columns: [
      { width: 0, stack: [{ canvas: shapes }] },
      { width, stack },
    ],
    ...(margin && { margin }),
  };
}

/** An empty text would still be a line high. */
export const emptyCell = (): TableCell => ({ text: '', fontSize: 1 });

/** In the middle of its row, whatever the height of its neighbours. */
export const middle = <Cell extends Content & object>(cell: Cell): Cell => ({ verticalAlignment: 'middle', ...cell });

/** The labels of a band. Give them the widths of the table below. */
export interface PanelHead {
  labels: Value[];
  widths: ColumnWidth[];
  /** A named style of the document. */
  style: string;
  height?: number;
}

export function headerTable({ labels, widths, style, height = 28 }: PanelHead): ContentTable {
  const cells = labels.map((label, column) =>
    middle({
      text: String(label),
      style,
      bold: true,
      alignment: column ? 'center' : 'left',
      margin: [column ? 0 : 10, 0, 0, 0],
    }),
  );
  return tableOf('head', widths, [cells], { heights: height });
}

/** A light band with labels, for a table that lies on the page itself. */
export function headerBand(width: number, head: PanelHead): ContentColumns {
  const { height = 28 } = head;
  const band = panelShape('header', { width, height, color: PdfColors.bgRectTableLightBlue, y: 10 });
  return over(width, band, [{ ...headerTable(head), margin: [0, 10, 0, 0] }]);
}

/** A card: band with labels, white body, round foot; and the rows upon them. */
export function card(
  width: number,
  head: PanelHead,
  rows: Content,
  { body, foot = 15, footColor = PdfColors.bgRectTableWhite }: { body: number; foot?: number; footColor?: string },
): ContentColumns {
  const { height = 28 } = head;
  const end = 10 + height + body;
  const shapes = [
    ...panelShape('header', { width, height, color: PdfColors.bgRectTableLightBlue, y: 10 }),
    ...panelShape('body', { width, height: body, color: PdfColors.bgRectTableWhite, y: 10 + height }),
    ...panelShape('footer', { width, height: foot, color: footColor, y: end }),
  ];
  return over(width, shapes, [{ ...headerTable(head), margin: [0, 10, 0, 0] }, rows]);
}

/** The height of each of `count` rows that fill a card's white part: less its padding of 2 and its rule of 2. */
export const rowHeight = (whiteHeight: number, count: number): number => whiteHeight / count - 4;

/** A table whose layout is known by its name. */
export function tableOf(
  layout: PdfLayoutName,
  widths: ColumnWidth[],
  body: TableCell[][],
  more: { heights?: number | number[] } = {},
): ContentTable {
  const cells = body[0]?.length;
  if (cells > widths.length) throw new Error(`This table has ${cells} columns, but widths for ${widths.length}.`);
  return { layout, table: { widths, body, dontBreakRows: true, ...more } };
}

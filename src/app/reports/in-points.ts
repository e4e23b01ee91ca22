import type { Content, ContentTable, CustomTableLayout, Margins, Table } from 'pdfmake/interfaces';
import { pdfLayouts, type PdfLayoutName } from './pdf-layouts';

type Width = number | string | undefined;

/** Whatever holds others, and how wide it is. */
interface Node {
  stack?: Node[];
  columns?: Node[];
  columnGap?: number;
  table?: Table;
  layout?: PdfLayoutName;
  width?: Width;
  margin?: Margins;
}

const PADDING = 4;

/**
 * Turns all widths into points. The builder takes "24%" as a share of the whole width and adds paddings and rules, so a
 * table would run over its card; here it is a share of what they leave free.
 */
export function inPoints(content: readonly Content[], width: number): void {
  for (const node of content as readonly Node[]) nodeInPoints(node, width);
}

function nodeInPoints(node: Node, width: number): void {
  const free = width - sideMargins(node.margin);
  node.stack?.forEach((part) => nodeInPoints(part, free));
  if (node.columns) columnsInPoints(node.columns, free - gaps(node));
  if (node.table) tableInPoints(node.table, node.layout, free);
}

function columnsInPoints(columns: Node[], free: number): void {
  const points = share(
    columns.map((column) => column.width),
    free,
  );
  columns.forEach((column, i) => nodeInPoints(Object.assign(column, { width: points[i] }), points[i]));
}

function tableInPoints(table: Table, name: PdfLayoutName | undefined, free: number): void {
  const layout: CustomTableLayout = name ? pdfLayouts[name] : {};
  const node = { table } as ContentTable;
  const lineOf = (line: number) => layout.vLineWidth?.(line, node) ?? 1;
  const paddingOf = (column: number) =>
    (layout.paddingLeft?.(column, node) ?? PADDING) + (layout.paddingRight?.(column, node) ?? PADDING);
  const widths = table.widths as Width[];
  const taken = widths.reduce(
    (sum: number, _, column) => sum + lineOf(column) + paddingOf(column),
    lineOf(widths.length),
  );
  const points = share(widths, free - taken);
  table.widths = points;
  for (const row of table.body) row.forEach((cell, column) => nodeInPoints(cell as Node, points[column]));
}

/** Shares in per cent and in points; what is left belongs to the others in equal parts. */
function share(widths: Width[], free: number): number[] {
  const known = widths.map((width) => {
    if (typeof width === 'number') return width;
    return width?.endsWith('%') ? (parseFloat(width) / 100) * free : undefined;
  });
  const rest = known.reduce<number>((left, width) => left - (width ?? 0), free);
  const others = known.filter((width) => width === undefined).length;
  return known.map((width) => width ?? rest / others);
}

const gaps = ({ columnGap = 0, columns = [] }: Node) => columnGap * (columns.length - 1);

function sideMargins(margin: Margins = 0): number {
  if (typeof margin === 'number') return 2 * margin;
  return margin.length === 2 ? 2 * margin[0] : margin[0] + margin[2];
}

import type { Content, TableCell } from 'pdfmake/interfaces';
import { headerBand, middle, type PanelHead, tableOf } from './panels';
import { PAGE_WIDTH } from './pdf-document.model';

type Value = number | string | undefined;

export type ListColumn<Row> = readonly [header: string, valueOf: (row: Row) => Value];

/** What each list has in its styles: games, players, tactical actions. */
export type ListKind = 'c' | 'e' | 'f';

export const listCell = (value: Value, kind: ListKind, more: object = {}): TableCell =>
  middle({ text: String(value ?? ''), style: `table__cell__individual_${kind}`, ...more });

/** Rows as wide as the page, under a band with their labels. */
export function listTable(
  kind: ListKind,
  head: Omit<PanelHead, 'style'>,
  rows: TableCell[][],
  heights?: number,
): Content[] {
  return [
    headerBand(PAGE_WIDTH, { ...head, style: `header__cell__individual_${kind}` }),
    tableOf('whiteGridLayoutPlain', head.widths, rows, { heights }),
  ];
}

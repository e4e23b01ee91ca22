import { Pipe, type PipeTransform } from '@angular/core';

/** The field by which the rows on display are sorted. */
export interface RowOrder {
  by: string;
  isDescending: boolean;
}

const { compare } = new Intl.Collator(undefined, { numeric: true });

/** The rows as they came until the user sorts a column. */
@Pipe({ name: 'sortedRows' })
export class SortedRowsPipe implements PipeTransform {
  /** `valueOf` gives what a cell says where it isn't the field itself. */
  transform<Row extends object>(
    rows: readonly Row[] | null,
    order?: RowOrder,
    valueOf: (row: Row, field: string) => unknown = (row, field) => (row as Record<string, unknown>)[field],
  ): readonly Row[] {
    if (!rows || !order) return rows ?? [];
    const direction = order.isDescending ? -1 : 1;
    const text = (row: Row) => String(valueOf(row, order.by) ?? '');
    return [...rows].sort((a, b) => direction * compare(text(a), text(b)));
  }
}

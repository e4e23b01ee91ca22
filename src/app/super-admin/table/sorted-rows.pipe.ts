import { Pipe, type PipeTransform } from '@angular/core';
import { compareCells } from '../../core/widgets/stats-table/compare-cells';

/** The field by which the rows on display are sorted. */
export interface RowOrder {
  by: string;
  isDescending: boolean;
}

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
    const { by, isDescending } = order;
    return [...rows].sort((a, b) => compareCells(valueOf(a, by), valueOf(b, by), isDescending));
  }
}

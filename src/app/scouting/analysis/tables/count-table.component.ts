/*
 * Builds a table from column descriptions. A column with a search gets a cell template, in which
 * app-count receives the value, the search and the selection; the other columns are left to
 * app-stats-table. For each row, targetOf and searchOf can narrow the selection and the search,
 * while their defaults pass both on unchanged. countColumn writes the usual description, and its
 * last argument can override any part of it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { EventPropMapEntry, TargetSelection } from '../../../core/clip-search.model';
import { StatsCellDirective } from '../../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../../core/widgets/stats-table/stats-table.component';
import { CountComponent } from '../count.component';

/**
 * prop has two more uses in the template: it tracks the column in the loop and tells for which
 * column a cell template is meant. It must therefore differ between the columns of one table.
 */
export interface CountColumn<Row> extends StatsColumn<Row> {
  /** The clips behind the counts of the column. */
  search?: EventPropMapEntry;
}

/** A table whose counts open their clips. */
@Component({
  selector: 'app-count-table',
  imports: [CountComponent, StatsCellDirective, StatsTableComponent],
  template: `
    <app-stats-table [areAllColumnsShown]="areAllColumnsShown" [columns]="columns" [isDense]="true" [rows]="rows">
      @for (column of columns; track column.prop) {
        @if (column.search) {
          <ng-template [appStatsCell]="column.prop" [appStatsCellOf]="rows" let-row>
            <app-count
              [opensNone]="opensNone"
              [search]="searchOf(row, column.search)"
              [targetSelection]="targetOf(targetSelection, row)"
              [value]="valueOf(row, column)"
            />
          </ng-template>
        }
      }
    </app-stats-table>
  `,
  styles: `
    // No word of a heading breaks, in whatever language.
    :host ::ng-deep table.fixed {
      table-layout: auto;
    }

    :host ::ng-deep tbody td {
      height: var(--vel-touch);

      &:first-child {
        white-space: pre-line;
      }

      // A finger's room beyond the last column would let the table scroll for nothing.
      &:last-child button::after {
        right: -4px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountTableComponent<Row> {
  @Input({ required: true }) columns: readonly CountColumn<Row>[] = [];
  @Input({ required: true }) rows: readonly Row[] | null = [];
  @Input({ required: true }) targetSelection: TargetSelection | null | undefined;
  @Input() areAllColumnsShown = false;
  @Input() opensNone = false;
  /** Narrows the selection to what the row is about. */
  @Input() targetOf: (target: TargetSelection | null | undefined, row: Row) => TargetSelection | null | undefined = (
    target,
  ) => target;
  /** Narrows the search to what the row is about. */
  @Input() searchOf: (row: Row, search: EventPropMapEntry) => EventPropMapEntry = (_row, search) => search;

  /**
   * What counts is whether the column has a text function, not what that returns: an empty text is
   * shown as such. Without one, the field named by prop is read, so 'goals' gives row.goals. The
   * cast checks nothing at run time, and a name that the row lacks yields undefined.
   */
  protected valueOf(row: Row, { text, prop }: CountColumn<Row>): string | number | null | undefined {
    return text ? text(row) : ((row as Record<string, unknown>)[prop] as string | number | undefined);
  }
}

/** A column of counts, as wide as all of them. */
export const countColumn = <Row>(
  prop: keyof Row & string,
  name: string,
  search?: EventPropMapEntry,
  more: Partial<CountColumn<Row>> = {},
): CountColumn<Row> => ({ prop, name, search, width: 50, ...more });

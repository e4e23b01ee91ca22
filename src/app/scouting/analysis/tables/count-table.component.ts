import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { EventPropMapEntry, TargetSelection } from '../../../core/clip-search.model';
import { StatsCellDirective } from '../../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../../core/widgets/stats-table/stats-table.component';
import { CountComponent } from '../count.component';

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
        @if (column.search || searchOf) {
          <ng-template [appStatsCell]="column.prop" [appStatsCellOf]="rows" let-row>
            <app-count
              [opensNone]="opensNone"
              [search]="searchIn(row, column)"
              [targetSelection]="targetOf(targetSelection, row)"
              [value]="valueOf(row, column)"
            />
          </ng-template>
        }
      }
    </app-stats-table>
  `,
  styles: `
    :host ::ng-deep tbody td:first-child {
      white-space: pre-line;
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
  /** For tables whose rows differ by what they count. */
  @Input() searchOf?: (row: Row, search: EventPropMapEntry | undefined, prop: string) => EventPropMapEntry | undefined;

  protected searchIn(row: Row, { search, prop }: CountColumn<Row>): EventPropMapEntry | undefined {
    return this.searchOf ? this.searchOf(row, search, prop) : search;
  }

  protected valueOf(row: Row, { text, prop }: CountColumn<Row>): string | number | null | undefined {
    return text ? text(row) : ((row as Record<string, unknown>)[prop] as string | number | undefined);
  }
}

/** A column of counts, as wide as all of them. A longer heading needs more. */
export const countColumn = <Row>(
  prop: keyof Row & string,
  name: string,
  search?: EventPropMapEntry,
  more: Partial<CountColumn<Row>> = {},
): CountColumn<Row> => ({ prop, name, search, width: 50, ...more });

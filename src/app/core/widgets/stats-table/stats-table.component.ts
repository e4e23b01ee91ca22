import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ContentChildren,
  inject,
  Input,
  type OnChanges,
  type QueryList,
  type TemplateRef,
} from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { helpCircleOutline } from 'ionicons/icons';
import { CoreService } from '../../core.service';
import { TooltipDirective } from '../tooltip/tooltip.directive';
import { type StatsCellContext, StatsCellDirective } from './stats-cell.directive';
import type { StatsColumn } from './stats-column.model';

addIcons({ helpCircleOutline });

interface RowGroup<Row> {
  name: string;
  rows: readonly Row[];
}

/** A table of figures without pages. It keeps the order that it is given until the user sorts a column. */
@Component({
  selector: 'app-stats-table',
  imports: [IonIcon, NgTemplateOutlet, TooltipDirective, TranslatePipe],
  templateUrl: './stats-table.component.html',
  styleUrl: './stats-table.component.scss',
})
export class StatsTableComponent<Row> implements OnChanges {
  private readonly core = inject(CoreService);

  @Input({ required: true }) columns: readonly StatsColumn<Row>[] = [];
  @Input({ required: true }) rows: readonly Row[] | null = [];
  /** Names the table for screen readers. */
  @Input() label?: string;
  /** Lower rows, so that more of them fit. */
  @Input() isDense = false;
  /** A phone shows the extra columns too. */
  @Input() areAllColumnsShown = false;
  /** How many rows are shown at most, or groups where there are any. */
  @Input() limit = Infinity;
  /** Gathers the rows under head rows with these names. */
  @Input() groupName?: (row: Row) => string;

  @ContentChildren(StatsCellDirective) protected cells!: QueryList<StatsCellDirective<Row>>;

  protected groups: readonly RowGroup<Row>[] = [];
  private sort?: { column: StatsColumn<Row>; isDescending: boolean };

  ngOnChanges(): void {
    this.groups = this.grouped(this.sorted(this.rows ?? []));
  }

  protected get shownColumns(): readonly StatsColumn<Row>[] {
    const areAllShown = this.areAllColumnsShown || !this.core.isMobileDevice;
    const shown = this.columns.filter(({ isExtra }) => areAllShown || !isExtra);
    const isPinned = (column: StatsColumn<Row>) => column === shown[0] || !!column.isPinned;
    return [...shown.filter(isPinned), ...shown.filter((column) => !isPinned(column))];
  }

  /** Figures of a table as wide as this need no scrolling. */
  protected widthOf(columns: readonly StatsColumn<Row>[]): number {
    return columns.reduce((sum, { width = 0 }) => sum + width, 0);
  }

  /** Where a pinned column stops, behind those pinned before it. */
  protected stickyLeft(columns: readonly StatsColumn<Row>[], index: number): number | null {
    return index > 0 && columns[index].isPinned ? this.widthOf(columns.slice(0, index)) : null;
  }

  protected templateOf({ prop }: StatsColumn<Row>): TemplateRef<StatsCellContext<Row>> | undefined {
    const cell =
      this.cells.find(({ appStatsCell }) => appStatsCell === prop) ?? this.cells.find((own) => !own.appStatsCell);
    return cell?.template;
  }

  protected textOf(column: StatsColumn<Row>, row: Row): unknown {
    return column.text ? column.text(row) : (row as Record<string, unknown>)[column.prop];
  }

  protected directionOf(column: StatsColumn<Row>): 'ascending' | 'descending' | null {
    if (this.sort?.column.prop !== column.prop) return null;
    return this.sort.isDescending ? 'descending' : 'ascending';
  }

  protected sortBy(column: StatsColumn<Row>): void {
    this.sort = { column, isDescending: this.directionOf(column) === 'ascending' };
    this.ngOnChanges();
  }

  private sorted(rows: readonly Row[]): readonly Row[] {
    if (!this.sort) return rows;
    const { column, isDescending } = this.sort;
    const direction = isDescending ? -1 : 1;
    return [...rows].sort((a, b) => direction * compareCells(this.textOf(column, a), this.textOf(column, b)));
  }

  private grouped(rows: readonly Row[]): RowGroup<Row>[] {
    if (!this.groupName) return [{ name: '', rows: rows.slice(0, this.limit) }];
    const groups = new Map<string, Row[]>();
    for (const row of rows) {
      const name = this.groupName(row);
      groups.set(name, [...(groups.get(name) ?? []), row]);
    }
    return [...groups].slice(0, this.limit).map(([name, own]) => ({ name, rows: own }));
  }
}

/** By their numbers, as "9.0 %" comes before "12.5 %"; texts without one by the alphabet. */
function compareCells(a: unknown, b: unknown): number {
  const [first, second] = [a, b].map((cell) => String(cell ?? ''));
  const difference = parseFloat(first) - parseFloat(second);
  return Number.isNaN(difference) ? first.localeCompare(second) : difference;
}

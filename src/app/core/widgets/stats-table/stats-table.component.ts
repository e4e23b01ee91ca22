import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ContentChildren,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type QueryList,
  signal,
  type SimpleChanges,
  type TemplateRef,
} from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { helpCircleOutline } from 'ionicons/icons';
import { CoreService } from '../../core.service';
import { TableFooterComponent } from '../table-footer/table-footer.component';
import { TooltipDirective } from '../tooltip/tooltip.directive';
import { compareCells } from './compare-cells';
import { type StatsCellContext, StatsCellDirective, StatsHeadDirective } from './stats-cell.directive';
import type { StatsColumn } from './stats-column.model';

addIcons({ helpCircleOutline });

/** More than a screen shows. Those of a longer list follow once these are painted, so that the user needn't wait. */
const FIRST_ROWS = 40;
const PAINTED = 50;

interface RowGroup<Row> {
  name: string;
  /** The place of its first row in the whole list. */
  start: number;
  rows: readonly Row[];
}

/** A column with what its cells have in common. */
interface ShownColumn<Row> {
  column: StatsColumn<Row>;
  classes: string;
  /** Where a frozen column stops, behind those frozen before it. */
  left: number | null;
  right: number | null;
  head?: TemplateRef<void>;
  /** Draws the cells where text isn't enough. */
  template?: TemplateRef<StatsCellContext<Row>>;
}

/**
 * A table of figures. It keeps the order that it is given until the user sorts a column. What changes inside a row
 * shows with the next list.
 */
@Component({
  selector: 'app-stats-table',
  imports: [IonIcon, NgTemplateOutlet, TableFooterComponent, TooltipDirective, TranslatePipe],
  templateUrl: './stats-table.component.html',
  styleUrl: './stats-table.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatsTableComponent<Row> implements OnChanges {
  private readonly core = inject(CoreService);

  @Input({ required: true }) columns: readonly StatsColumn<Row>[] = [];
  @Input({ required: true }) rows: readonly Row[] | null = [];
  /** Names the table for screen readers. */
  @Input() label?: string;
  /** What stands there without rows. */
  @Input() emptyText = 'No data to display';
  /** Lower rows, so that more of them fit. */
  @Input() isDense = false;
  /** A phone shows the extra columns too. */
  @Input() areAllColumnsShown = false;
  /** How many rows are shown at most, or groups where there are any. */
  @Input() limit = Infinity;
  /** Gathers the rows under head rows with these names. */
  @Input() groupName?: (row: Row) => string;
  /** With it the rows come in pages, and a footer leads from one to the other. */
  @Input() pageSize?: number;
  /** With them the user chooses how long a page is. */
  @Input() pageSizes: readonly number[] = [];
  /** Counted from 0. A page behind the end shows the last one. */
  @Input() pageNumber = 0;
  /** Tells in the footer how many rows there are, in other words than "Records : 8". */
  @Input() countText?: string;

  @Output() readonly pageNumberChange = new EventEmitter<number>();
  /** Rows can be tapped for as long as somebody listens. */
  @Output() readonly rowClick = new EventEmitter<Row>();

  @ContentChildren(StatsCellDirective) protected cells!: QueryList<StatsCellDirective<Row>>;
  @ContentChildren(StatsHeadDirective) protected heads!: QueryList<StatsHeadDirective>;

  private sorted: readonly Row[] = [];
  private readonly areAllRowsDrawn = signal(false);
  private sort?: { column: StatsColumn<Row>; isDescending: boolean };

  ngOnChanges({ rows }: SimpleChanges): void {
    if (rows) this.sorted = this.inOrder(this.rows ?? []);
    const pages = Math.ceil(this.sorted.length / (this.pageSize ?? Infinity));
    this.pageNumber = Math.max(0, Math.min(this.pageNumber, pages - 1));
    this.drawFurther();
  }

  protected get groups(): readonly RowGroup<Row>[] {
    if (this.groupName) return this.grouped(this.groupName);
    const start = this.pageSize ? this.pageNumber * this.pageSize : 0;
    const count = Math.min(this.pageSize ?? this.limit, this.areAllRowsDrawn() ? Infinity : FIRST_ROWS);
    return [{ name: '', start, rows: this.sorted.slice(start, start + count) }];
  }

  protected get shownColumns(): readonly ShownColumn<Row>[] {
    const areAllShown = this.areAllColumnsShown || !this.core.isMobileDevice;
    const shown = this.columns.filter(({ isExtra }) => areAllShown || !isExtra);
    const placeOf = (column: StatsColumn<Row>) => {
      if (column === shown[0] || column.frozenLeft) return 0;
      return column.frozenRight ? 2 : 1;
    };
    const inPlace = [...shown].sort((a, b) => placeOf(a) - placeOf(b));
    return inPlace.map((column, index) => ({
      column,
      classes: classesOf(column),
      left: index > 0 && column.frozenLeft ? widthOf(inPlace.slice(0, index)) : null,
      right: column.frozenRight ? widthOf(inPlace.slice(index + 1)) : null,
      head: this.heads.find(({ appStatsHead }) => appStatsHead === column.prop)?.template,
      template: (
        this.cells.find(({ appStatsCell }) => appStatsCell === column.prop) ??
        this.cells.find(({ appStatsCell }) => !appStatsCell)
      )?.template,
    }));
  }

  /** Figures of a table as wide as this need no scrolling. */
  protected widthOf(shown: readonly ShownColumn<Row>[]): number | null {
    return widthOf(shown.map(({ column }) => column)) || null;
  }

  protected textOf(column: StatsColumn<Row>, row: Row): unknown {
    return column.text ? column.text(row) : (row as Record<string, unknown>)[column.prop];
  }

  /** Buttons and boxes in a row act by themselves. */
  protected tapRow(row: Row, { target }: Event): void {
    if (!(target as Element).closest('a, button, input, label, td:has(input)')) this.rowClick.emit(row);
  }

  protected directionOf(column: StatsColumn<Row>): 'ascending' | 'descending' | null {
    if (this.sort?.column.prop !== column.prop) return null;
    return this.sort.isDescending ? 'descending' : 'ascending';
  }

  protected sortBy(column: StatsColumn<Row>): void {
    this.sort = { column, isDescending: this.directionOf(column) === 'ascending' };
    this.sorted = this.inOrder(this.rows ?? []);
    this.turnTo(0);
  }

  protected turnTo(pageNumber: number): void {
    this.pageNumber = pageNumber;
    this.pageNumberChange.emit(pageNumber);
  }

  protected resize(pageSize: number): void {
    this.pageSize = pageSize;
    this.drawFurther();
    this.turnTo(0);
  }

  private drawFurther(): void {
    const isLong = Math.min(this.sorted.length, this.pageSize ?? this.limit) > FIRST_ROWS;
    if (!isLong) this.areAllRowsDrawn.set(false);
    else if (!this.areAllRowsDrawn()) setTimeout(() => this.areAllRowsDrawn.set(true), PAINTED);
  }

  private inOrder(rows: readonly Row[]): readonly Row[] {
    if (!this.sort) return rows;
    const { column, isDescending } = this.sort;
    return [...rows].sort((a, b) => compareCells(this.textOf(column, a), this.textOf(column, b), isDescending));
  }

  private grouped(groupName: (row: Row) => string): RowGroup<Row>[] {
    const groups = new Map<string, Row[]>();
    for (const row of this.sorted) {
      const name = groupName(row);
      groups.set(name, [...(groups.get(name) ?? []), row]);
    }
    let start = 0;
    return [...groups].slice(0, this.limit).map(([name, rows]) => {
      start += rows.length;
      return { name, start: start - rows.length, rows };
    });
  }
}

function widthOf(columns: readonly StatsColumn<never>[]): number {
  return columns.reduce((sum, { width = 0 }) => sum + width, 0);
}

function classesOf({ frozenLeft, frozenRight, isText, width = 100 }: StatsColumn<never>): string {
  const classes = {
    loose: frozenLeft === false,
    frozen: frozenLeft || frozenRight,
    buttons: frozenRight,
    words: isText,
    narrow: width < 60,
  };
  return Object.entries(classes)
    .filter(([, isSet]) => isSet)
    .map(([name]) => name)
    .join(' ');
}

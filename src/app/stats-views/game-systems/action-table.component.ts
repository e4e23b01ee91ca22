/*
 * Draws one table of tactical actions, with an optional switch above it that shows or hides the
 * extra columns. Rows, columns, limit and grouping pass straight through to the stats table; what
 * is added here is the first cell, with category and action in bold. The component keeps no column
 * state of its own: the switch's value goes out as an event, and the table changes once the parent
 * sets the input again.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import type { GameSystemStatsViewRow } from '../../stats-library';

/**
 * These double as CSS class names, so a new colour needs a rule in the stylesheet too.
 */
const CATEGORY_COLORS = ['red', 'blue', 'yellow'];

/** Tactical actions in the colours of their categories, and what became of them. */
@Component({
  selector: 'app-action-table',
  imports: [ColumnsSwitchComponent, StatsCellDirective, StatsTableComponent],
  template: `
    @if (hasSwitch) {
      <app-columns-switch [isOn]="areAllColumnsShown" (toggled)="areAllColumnsShownChange.emit($event)" />
    }
    <app-stats-table
      [areAllColumnsShown]="areAllColumnsShown"
      [columns]="columns"
      [groupName]="groupName"
      [label]="label"
      [limit]="limit"
      [rows]="rows"
    >
      <ng-template appStatsCell="actionDisplayName" [appStatsCellOf]="rows" let-row>
        <b [class]="getRowClass(row)">{{ row.categoryName }} - {{ row.actionDisplayName }}</b>
      </ng-template>
    </app-stats-table>
  `,
  styleUrl: './action-table.component.scss',
})
export class ActionTableComponent {
  @Input({ required: true }) label = '';
  @Input({ required: true }) columns: readonly StatsColumn<GameSystemStatsViewRow>[] = [];
  @Input({ required: true }) rows: readonly GameSystemStatsViewRow[] | null = [];
  @Input() limit = Infinity;
  /** Gathers the rows, where the view wants that. */
  @Input() groupName?: (row: GameSystemStatsViewRow) => string;
  @Input() areAllColumnsShown = false;
  /** False where one switch serves several tables. */
  @Input() hasSwitch = true;
  /**
   * Named after its input plus "Change", so a parent may also bind both with
   * [(areAllColumnsShown)].
   */
  @Output() readonly areAllColumnsShownChange = new EventEmitter<boolean>();

  protected getRowClass({ colorCode }: GameSystemStatsViewRow): string {
    // A code outside the list falls back to green, so a row is never left without a class.
    return CATEGORY_COLORS.includes(colorCode) ? colorCode : 'green';
  }
}

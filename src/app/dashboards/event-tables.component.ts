/*
 * Shows two tables of events, defence above or beside offence, from rows that the parent has
 * already counted and translated into `StatsTemplateRow`.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { StatsColumn } from '../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../core/widgets/stats-table/stats-table.component';
import type { StatsTemplateRow } from '../stats-data/counter-list-mapper';

/** What a player or a team provoked and committed, in defence and in attack. */
@Component({
  selector: 'app-event-tables',
  imports: [StatsTableComponent, TranslatePipe],
  template: `
    <app-stats-table [columns]="totalAvg" [label]="'Defense' | translate" [rows]="defense" />
    <app-stats-table [columns]="totalAvg" [label]="'Offense' | translate" [rows]="offense" />
  `,
  styles: `
    // Side by side where both fit.
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 302px), 1fr));
      gap: var(--vel-space-2);
    }
  `,
})
export class EventTablesComponent {
  /**
   * Required, yet null is allowed, because an async pipe in the parent's template yields null
   * until its stream has emitted.
   */
  @Input({ required: true }) defense: readonly StatsTemplateRow[] | null = [];
  @Input({ required: true }) offense: readonly StatsTemplateRow[] | null = [];

  /**
   * One list serves both tables, so a change of width or order applies to defence and offence
   * alike. Each `prop` must name a field of `StatsTemplateRow`, from which the cell is read.
   */
  protected readonly totalAvg: readonly StatsColumn<StatsTemplateRow>[] = [
    { prop: 'template', name: 'Events', width: 172, sortable: true },
    { prop: 'total', name: 'Total', width: 60, sortable: true },
    { prop: 'average', name: 'Average', width: 70, sortable: true },
  ];
}

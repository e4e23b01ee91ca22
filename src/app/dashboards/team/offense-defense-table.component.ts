/*
 * Draws a heading with a button, a switch for the columns and the table itself. It keeps no state
 * of its own: clicks go out as events, and the view changes only when the parent passes new inputs
 * back.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { SectionHeadComponent } from '../section-head.component';

/** A table of a team in attack, or of its opponents against it. */
@Component({
  selector: 'app-offense-defense-table',
  imports: [ColumnsSwitchComponent, IonButton, SectionHeadComponent, StatsTableComponent],
  template: `
    <app-section-head [text]="heading">
      <ion-button fill="outline" size="small" (click)="switched.emit()">{{ button }}</ion-button>
    </app-section-head>
    <app-columns-switch [isOn]="areAllColumnsShown" (toggled)="areAllColumnsShownChange.emit($event)" />
    <app-stats-table [areAllColumnsShown]="areAllColumnsShown" [columns]="columns" [label]="heading" [rows]="rows" />
  `,
})
export class OffenseDefenseTableComponent<Row> {
  @Input({ required: true }) heading = '';
  @Input({ required: true }) button = '';
  @Input({ required: true }) columns: readonly StatsColumn<Row>[] = [];
  /**
   * Null is allowed because the async pipe gives null until its stream has a first value.
   */
  @Input({ required: true }) rows: readonly Row[] | null = [];
  @Input() areAllColumnsShown = false;
  /**
   * Named after its input with the ending Change, so a parent can bind both at once with
   * [(areAllColumnsShown)].
   */
  @Output() readonly areAllColumnsShownChange = new EventEmitter<boolean>();
  /** To the other side. */
  @Output() readonly switched = new EventEmitter<void>();
}

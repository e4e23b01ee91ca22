/*
 * Lets the user change the columns of a table in one of two ways, by device. On a phone the switch
 * only reports a tap, and the parent has to answer with a new areAllShown; elsewhere a button
 * opens the list picker, whose confirmed choice leaves through chosenChange. No choice is kept
 * here: what the parent binds as chosen goes on to the picker, and it stays until the parent binds
 * another.
 */
import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../core/core.service';
import { ListPickerComponent } from '../core/widgets/list-picker/list-picker.component';
import { ColumnsSwitchComponent } from '../core/widgets/stats-table/columns-switch.component';
import type { StatsColumn } from '../core/widgets/stats-table/stats-column.model';
import { SectionHeadComponent } from './section-head.component';

/** Stands over a table whose columns the user chooses. On a phone there is a switch for few or many. */
@Component({
  selector: 'app-column-choice',
  imports: [ColumnsSwitchComponent, IonButton, ListPickerComponent, SectionHeadComponent, TranslatePipe],
  template: `
    @if (core.isMobileDevice) {
      <app-section-head [text]="heading" />
      <app-columns-switch [isOn]="areAllShown" (toggled)="switched.emit()" />
    } @else {
      <ion-button fill="outline" size="small" (click)="picker.open()">{{
        'Personalize Columns' | translate
      }}</ion-button>
      @if (canDownload) {
        <ion-button fill="outline" size="small" (click)="download.emit()">{{ 'Download CSV' | translate }}</ion-button>
      }
    }
    <app-list-picker
      #picker
      hidden
      keyProp="prop"
      [chosen]="chosen"
      [hasSearch]="true"
      [items]="byName"
      [multiple]="true"
      [placeholder]="'Select Columns' | translate"
      [textOf]="nameOf"
      (confirmed)="choose($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--vel-space-1);
      text-align: end;
    }

    ion-button + ion-button {
      margin-inline-start: var(--vel-space-1);
    }
  `,
})
export class ColumnChoiceComponent<Column extends StatsColumn<never>> {
  protected readonly core = inject(CoreService);

  @Input({ required: true }) heading = '';
  /** In the order of the table, which they keep however they were tapped. */
  @Input({ required: true }) set columns(columns: readonly Column[]) {
    this.inOrder = columns;
    // Sorted as a copy, since sort works in place and would change the parent's array, and inOrder
    // with it.
    this.byName = [...columns].sort((a, b) => a.prop.localeCompare(b.prop));
  }
  @Input({ required: true }) chosen: readonly Column[] = [];
  /** On a phone. */
  @Input() areAllShown = false;
  @Input() canDownload = false;
  @Output() readonly chosenChange = new EventEmitter<readonly Column[]>();
  @Output() readonly switched = new EventEmitter<void>();
  @Output() readonly download = new EventEmitter<void>();

  private inOrder: readonly Column[] = [];
  protected byName: readonly Column[] = [];
  /**
   * A column without a name gives an empty text, so that the picker has a string for each.
   */
  protected readonly nameOf = ({ name }: Column): string => name ?? '';

  protected choose(chosen: readonly Column[]): void {
    // The comparison is by identity, so the confirmed columns have to be the very objects that
    // were bound. With a, b, c in the table, a choice of c and then a is emitted as a, c.
    this.chosenChange.emit(this.inOrder.filter((column) => chosen.includes(column)));
  }
}

/*
 * Shows the filter boxes and the time range in one popover, with a button that only closes it. The
 * records that come in as inputs go straight on to the two child components, which write into
 * them, so no result travels back through the dialog. An opener that wants to react reads its own
 * records again once the dialog has closed.
 */
import { Component, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { funnelOutline } from 'ionicons/icons';
import { ownDialog } from '../../core/openers';
import {
  type DefenseEventsSelection,
  everyDefenseEvent,
  everyOffenseEvent,
  everySystemAndPhase,
  noTimeEvent,
  type OffenseEventsSelection,
  type SystemPhaseSelection,
  type TimeEventsSelection,
  type TimeOfEventsSelection,
  wholeGame,
} from '../clip-filter';
import { SelectorCheckBoxListComponent } from './selector-check-box-list.component';
import { TimeOfEventsComponent } from './time-of-events.component';

// Makes the icon known under the name that the template asks for, `funnel-outline`.
addIcons({ funnelOutline });

/** Narrows a list of clips. The given records are changed in place, so each change counts, however it is closed. */
@Component({
  selector: 'app-extra-filters-popover',
  imports: [IonButton, IonIcon, SelectorCheckBoxListComponent, TimeOfEventsComponent, TranslatePipe],
  template: `
    <app-selector-check-box-list
      [selection]="systemPhaseSelection"
      [selectionDefenseEvents]="selectionDefenseEvents"
      [selectionOffenseEvents]="selectionOffenseEvents"
      [selectionTimeEventsData]="selectionTimeEventsData"
      [showOffenseDefenseFilter]="showOffenseDefenseFilter"
    />
    <div>
      <app-time-of-events [selection]="timeOfEventsSelection" />
      <ion-button (click)="dismiss()">
        <ion-icon slot="start" name="funnel-outline" aria-hidden="true" />
        {{ 'Filter' | translate }}
      </ion-button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--vel-space-2);
      max-height: var(--max-height);
      padding: var(--vel-space-3);
      overflow: auto;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      align-items: flex-end;
      justify-content: flex-end;
      gap: var(--vel-space-1) var(--vel-space-3);
    }

    app-time-of-events {
      flex: 1 1 300px;
    }
  `,
})
export class ExtraFiltersPopoverComponent {
  private readonly dialog = ownDialog();

  /**
   * Each default is a fresh record of this instance, so ticks made in one that was not handed in
   * reach nobody outside. The clip window hands in this record and the time range, and leaves the
   * other inputs at their defaults.
   */
  @Input() systemPhaseSelection: SystemPhaseSelection = everySystemAndPhase();
  @Input() timeOfEventsSelection: TimeOfEventsSelection = wholeGame();
  @Input() showOffenseDefenseFilter = false;
  @Input() selectionOffenseEvents: OffenseEventsSelection = everyOffenseEvent();
  @Input() selectionDefenseEvents: DefenseEventsSelection = everyDefenseEvent();
  @Input() selectionTimeEventsData: TimeEventsSelection = noTimeEvent();

  /**
   * Closes without data, as the records already hold the choice.
   */
  protected dismiss(): void {
    void this.dialog.dismiss();
  }
}

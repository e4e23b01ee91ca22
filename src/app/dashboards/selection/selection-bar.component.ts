/*
 * Lays out the fields and buttons with which a dashboard's choices are made; the class keeps no
 * state and hands the parent's selection, with the core service, on to its template.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { printOutline } from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { SeasonsSelectComponent } from '../../core/widgets/seasons-select/seasons-select.component';
import { ChoiceFieldComponent } from './choice-field.component';
import type { DashboardSelection } from './dashboard-selection';
import { GamesPickerComponent } from './games-picker.component';

// An ion-icon finds its drawing by name, so the name must be registered before the first one is
// drawn.
addIcons({ printOutline });

/** The fields and buttons of a selection. What stands inside the element comes after the team. */
@Component({
  selector: 'app-selection-bar',
  imports: [
    AsyncPipe,
    ChoiceFieldComponent,
    GamesPickerComponent,
    IonButton,
    IonIcon,
    SeasonsSelectComponent,
    TranslatePipe,
  ],
  templateUrl: './selection-bar.component.html',
  styleUrl: './selection-bar.component.scss',
})
export class SelectionBarComponent {
  protected readonly core = inject(CoreService);

  /**
   * The type of printConf follows the print request of the dashboard, so leaving it out lets
   * selections with different requests fit this input.
   */
  @Input({ required: true }) selection!: Omit<DashboardSelection<object>, 'printConf'>;
}

/*
 * Offers the menu of one organization and closes with the user's choice. It changes nothing
 * itself: whoever opened it reads the answer and carries it out.
 */
import { Component, inject } from '@angular/core';
import { IonIcon, IonItem, IonLabel, IonList, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { textOutline } from 'ionicons/icons';

addIcons({ textOutline });

/** What can be done with an organization of a list. */
@Component({
  selector: 'app-organization-options-popover',
  imports: [IonIcon, IonItem, IonLabel, IonList, TranslatePipe],
  template: `
    <ion-list lines="none">
      <ion-item button [detail]="false" (click)="rename()">
        <ion-icon slot="start" name="text-outline" aria-hidden="true" />
        <ion-label>{{ 'Rename' | translate }}</ion-label>
      </ion-item>
    </ion-list>
  `,
})
export class OrganizationOptionsPopoverComponent {
  private readonly popoverCtrl = inject(PopoverController);

  /**
   * openOrganizationOptions waits for this flag and then asks for the new name. A menu closed
   * without it leads to no further step.
   */
  protected rename(): void {
    void this.popoverCtrl.dismiss({ accountRename: true });
  }
}

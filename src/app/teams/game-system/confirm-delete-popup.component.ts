/*
 * Shows a heading, a question and two buttons, and reports the choice through the role with which
 * it closes the popover; the data stays undefined either way.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

/** Asks before something is deleted. Only the role "confirm" is a yes. */
@Component({
  selector: 'app-confirm-delete-popup',
  imports: [IonButton, TranslatePipe],
  template: `
    <h2>{{ header | translate }}</h2>
    <hr />
    <p>{{ subheader | translate }}</p>
    <div class="buttons">
      <ion-button fill="clear" (click)="onCancel()">{{ 'Close' | translate }}</ion-button>
      <ion-button (click)="onConfirmName()">{{ 'Confirm' | translate }}</ion-button>
    </div>
  `,
})
export class ConfirmDeletePopupComponent {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() header = '';
  @Input() subheader = '';

  protected onCancel(): void {
    // A tap beside a popover can end it with Ionic's own role "backdrop", so an opener has to
    // compare with "confirm" rather than rule out "cancel".
    void this.popoverCtrl.dismiss(undefined, 'cancel');
  }

  protected onConfirmName(): void {
    void this.popoverCtrl.dismiss(undefined, 'confirm');
  }
}

/*
 * Shows a question with two buttons and closes the popover around it with the answer. Whoever
 * opened the popover gets that answer as `data` from `onDidDismiss`.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

export interface XpsAnswer {
  uploadToXPS: boolean;
}

/** Asks at the end of a game whether it goes to XPS. Either answer ends the game. */
@Component({
  selector: 'app-xps-upload-popover',
  imports: [IonButton, TranslatePipe],
  template: `
    <h2>{{ 'Game control' | translate }}</h2>
    <hr />
    <p>{{ 'Do you want to upload to XPS' | translate }}</p>
    <div class="buttons">
      <ion-button (click)="uploadToXPS()">{{ 'Yes' | translate }}</ion-button>
      <ion-button color="danger" (click)="dismiss()">{{ 'No' | translate }}</ion-button>
    </div>
  `,
})
export class XpsUploadPopoverComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  uploadToXPS(): Promise<void> {
    return this.answer({ uploadToXPS: true });
  }

  dismiss(): Promise<void> {
    return this.answer({ uploadToXPS: false });
  }

  private async answer(answer: XpsAnswer): Promise<void> {
    // The popover is looked up from the host element outwards when a button is tapped. Outside of
    // an `ion-popover` nothing is closed and the promise still resolves.
    await this.host.closest('ion-popover')?.dismiss(answer);
  }
}

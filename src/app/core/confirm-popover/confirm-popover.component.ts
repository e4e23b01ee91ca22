import { Component, inject, Input } from '@angular/core';
import { IonButton, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { type DialogAnswer, showDialog } from '../openers';

export interface ConfirmPopoverInputs {
  /** The question. */
  title?: string;
  /** Takes the place of the warning that nothing can be undone. */
  text?: string;
  pictureUrl?: string;
  noAndYesButtons?: boolean;
}

/** The one yes/no question of the app. Its texts are shown as the caller gives them. */
@Component({
  imports: [IonButton, TranslatePipe],
  template: `
    <h2>{{ title }}</h2>
    <hr />
    @if (!text && !pictureUrl && !noAndYesButtons) {
      <p>{{ 'This action canot be reverted' | translate }}</p>
    }
    @if (text) {
      <p>{{ text }}</p>
    }
    @if (pictureUrl) {
      <p>
        {{
          'In case you want to download multiple videos at once, you will need to allow it in your browser' | translate
        }}
      </p>
      <img height="150" alt="" [src]="pictureUrl" />
    }
    <div class="buttons">
      <ion-button fill="clear" (click)="confirmFolderChange(false)">
        {{ noAndYesButtons ? 'No' : ('Close' | translate) }}
      </ion-button>
      <ion-button (click)="confirmFolderChange(true)">
        {{ noAndYesButtons ? 'Yes' : ('Confirm' | translate) }}
      </ion-button>
    </div>
  `,
  styles: `
    img {
      align-self: center;
    }
  `,
})
export class ConfirmPopoverComponent implements ConfirmPopoverInputs {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() title?: string;
  @Input() text?: string;
  @Input() pictureUrl?: string;
  @Input() noAndYesButtons = false;

  /** Ends once the question is shown. Only `data: true` is a yes; a tap outside brings no data. */
  static Open(
    popoverCtrl: PopoverController,
    inputs: ConfirmPopoverInputs,
    callback: (answer: DialogAnswer<boolean>) => void,
  ): Promise<void> {
    const options = {
      component: ConfirmPopoverComponent,
      componentProps: { ...inputs },
      cssClass: 'confirm-popover',
      htmlAttributes: { role: 'alertdialog', 'aria-label': inputs.title },
    };
    return showDialog(popoverCtrl, options, callback);
  }

  confirmFolderChange(isConfirmed: boolean): void {
    void this.popoverCtrl.dismiss(isConfirmed);
  }
}

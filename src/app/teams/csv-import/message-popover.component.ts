/*
 * Shows the outcome of an import as a list with a Close button. With `popupType` "ErrorMessage"
 * the heading gets an icon and all lines are coloured as errors; otherwise just the lines also
 * found in `failures` are. The component only reads its inputs, while the code that opened it may
 * still be adding to the arrays.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';

// Lets the `ion-icon` of the template find the drawing by the name "warning-outline".
addIcons({ warningOutline });

/** How an import went, line by line. The list may grow while it is in sight. */
@Component({
  selector: 'app-message-popover-popover',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <h2>
      @if (popupType === 'ErrorMessage') {
        <ion-icon name="warning-outline" aria-hidden="true" />
      }
      {{ 'CSV Import' | translate }}
    </h2>
    <hr />
    @if (isEmpty) {
      <p>{{ 'There is no elements in the list' | translate }}</p>
    }
    <div role="status">
      <ul tabindex="0">
        @for (message of messages; track $index) {
          <li [class.error]="popupType === 'ErrorMessage' || failures.includes(message)">{{ message }}</li>
        }
      </ul>
    </div>
    <div class="buttons">
      <ion-button (click)="onCloseButtonClicked()">{{ 'Close' | translate }}</ion-button>
    </div>
  `,
  styles: `
    h2 ion-icon {
      vertical-align: -2px;
      color: var(--vel-danger);
    }

    ul {
      display: flex;
      flex-direction: column;
      gap: var(--vel-space-half);
      max-height: 60vh;
      margin: 0;
      padding: 0;
      overflow-y: auto;
      list-style: none;
      text-align: left;
    }

    li {
      padding: var(--vel-space-1) 12px;
      border-radius: var(--vel-radius-small);
      background: var(--vel-success-ground);
      color: var(--vel-success-text);
      overflow-wrap: anywhere;
    }

    .error {
      background: var(--vel-danger-ground);
      color: var(--vel-danger-text);
    }
  `,
})
export class MessagePopoverComponent {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() popupType: 'ErrorMessage' | 'SuccessMessage' = 'SuccessMessage';
  /**
   * The CSV upload pushes into its array after opening the popover, so the list has to be read in
   * place. A copy taken at the start would stay empty after a successful parse, because the
   * answers of the server come later.
   */
  @Input() messages: readonly string[] = [];
  /** Those of the messages that tell of a team that wasn't saved. */
  @Input() failures: readonly string[] = [];
  /** The file held no team. */
  @Input() isEmpty = false;

  protected onCloseButtonClicked(): void {
    void this.popoverCtrl.dismiss();
  }
}

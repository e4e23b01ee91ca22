import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton, IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Heading and buttons of the popovers that complete an event. The form is its content; what has the attribute "beside"
 * stands at its right, and what has "event" in its heading.
 */
@Component({
  selector: 'app-event-popover-frame',
  imports: [IonButton, IonCheckbox, TranslatePipe],
  template: `
    <div class="columns">
      <section>
        @if (heading) {
          <header class="{{ color }}">
            <div>
              <h2>{{ heading }}</h2>
              @if (teamName) {
                <p>{{ teamName }}</p>
              }
            </div>
            <ng-content select="[event]" />
          </header>
        }
        <ng-content />
      </section>
      <ng-content select="[beside]" />
    </div>
    @if (hasCancel || hasSave) {
      <footer>
        <ng-content select="[footer]" />
        @if (hasCancel) {
          <ion-button fill="outline" (click)="canceled.emit()">{{ cancelText | translate }}</ion-button>
        }
        @if (hasSave) {
          <ion-button [disabled]="!canSave" (click)="saved.emit()">{{ saveText | translate }}</ion-button>
        }
        @if (important !== undefined) {
          <ion-checkbox
            labelPlacement="end"
            [checked]="important"
            (ionChange)="importantChange.emit($event.detail.checked)"
          >
            {{ 'Important' | translate }}
          </ion-checkbox>
        }
      </footer>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './event-popover-frame.component.scss',
})
export class EventPopoverFrameComponent {
  /** Already translated. */
  @Input() heading = '';
  @Input() teamName?: string;
  /** The team's, by its name. */
  @Input() color = '';
  @Input() cancelText = 'Cancel';
  @Input() saveText = 'Save';
  @Input() hasCancel = true;
  @Input() hasSave = true;
  @Input() canSave = true;
  /** The checkbox shows once this has a value. */
  @Input() important?: boolean;
  @Output() readonly importantChange = new EventEmitter<boolean>();
  @Output() readonly saved = new EventEmitter<void>();
  @Output() readonly canceled = new EventEmitter<void>();
}

import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonButton, IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { isSecondTap } from '../../core/second-tap';

/**
 * Heading and buttons of the popovers that complete an event. The form is its content; what has the attribute "beside"
 * stands at its right.
 */
@Component({
  selector: 'app-event-popover-frame',
  imports: [IonButton, IonCheckbox, TranslatePipe],
  template: `
    <div class="columns">
      <section>
        @if (heading) {
          <header class="{{ color }}">
            @if (event) {
              <b class="event {{ event[0] }}">{{ event[1] | translate }}</b>
            }
            <h2>{{ heading }}</h2>
            @if (teamName) {
              <p>{{ teamName }}</p>
            }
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
  /** What is being told about: type and caption. */
  @Input() event?: readonly [string, string];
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

  constructor() {
    // The second tap of the double tap that opened the popover isn't meant for what lies under it now.
    const dropSecondTap = (tap: MouseEvent) => isSecondTap(tap) && tap.stopPropagation();
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    host.addEventListener('click', dropSecondTap, { capture: true, once: true });
  }
}

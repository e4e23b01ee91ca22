import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { playCircleOutline, videocamOutline } from 'ionicons/icons';

addIcons({ playCircleOutline, videocamOutline });

/** The text and the count of one button, by the name of the count. */
export interface EventButtonItem {
  name: string;
  prop: string;
}

/** A count with its name, to be tapped for its clips. Whoever shows it listens for the click. */
@Component({
  selector: 'app-event-play-button',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" [class.dark]="isDarkBtn" [class.small]="smallFontSize">
      <span><ion-icon name="play-circle-outline" aria-hidden="true" /> {{ event.name | translate }}</span>
      @if (value === 'X') {
        <ion-icon class="count" name="videocam-outline" aria-hidden="true" />
      } @else if (value !== '') {
        <b class="count" [class.is-none]="value === '0' || value === 0">{{ value }}</b>
      }
    </button>
  `,
  styleUrl: './event-play-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPlayButtonComponent {
  @Input({ required: true }) event!: EventButtonItem;
  @Input() value?: string | number | null;
  /** For the heading of a panel. */
  @Input() isDarkBtn = false;
  @Input() smallFontSize = false;
}

/*
 * Shows a picture, names and a list of labelled figures, all handed in by the parent. It computes
 * nothing and saves nothing: its one button merely tells the parent that it was tapped. A figure
 * whose value is the marker for uncounted clips is drawn as a camera icon in place of text.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addCircleOutline, checkmarkOutline, closeOutline, videocamOutline } from 'ionicons/icons';
import { PictureDirective } from '../../../core/widgets/picture/picture.directive';
import { UNCOUNTED } from '../mappers/body-counts';

// ion-icon looks these up by name, so they are registered when the module loads, before a card is
// drawn.
addIcons({ addCircleOutline, checkmarkOutline, closeOutline, videocamOutline });

export interface CardFigure {
  /**
   * Serves as translation key and also as the tracking key of the list, so the labels within one
   * card have to differ.
   */
  label: string;
  /**
   * Text that is ready to show, or UNCOUNTED for the camera icon.
   */
  value: string;
  /**
   * Has no effect together with isPair, which the template asks for first.
   */
  icon?: string;
  /** Hits and misses in one. */
  isPair?: boolean;
}

/** Who is analysed, with a few figures. */
@Component({
  selector: 'app-figure-card',
  imports: [IonButton, IonIcon, PictureDirective, TranslatePipe],
  template: `
    <div class="who">
      <img [alt]="pictureText | translate" [appPicture]="picture" />
      <p>
        @for (name of names; track $index) {
          <span>{{ name }}</span>
        }
      </p>
      @if (displaySaveButton) {
        <ion-button fill="outline" (click)="buttonClicked.emit(true)">
          {{ 'Save in a Watchlist' | translate }}
          <ion-icon slot="end" name="add-circle-outline" aria-hidden="true" />
        </ion-button>
      }
    </div>
    <dl>
      @for (figure of figures; track figure.label) {
        <div>
          <dt>
            @if (figure.isPair) {
              <ion-icon name="checkmark-outline" aria-hidden="true" /> /
              <ion-icon name="close-outline" aria-hidden="true" />
            } @else if (figure.icon) {
              <ion-icon aria-hidden="true" [name]="figure.icon" />
            }
            {{ figure.label | translate }}
          </dt>
          <dd>
            @if (figure.value === uncounted) {
              <ion-icon name="videocam-outline" [attr.aria-label]="figure.label | translate" />
            } @else {
              {{ figure.value }}
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styleUrl: './figure-card.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FigureCardComponent {
  /** The first one is the largest. */
  @Input({ required: true }) names: readonly string[] = [];
  @Input({ required: true }) picture?: string | null;
  @Input({ required: true }) figures: readonly CardFigure[] = [];
  @Input() displaySaveButton = false;
  /**
   * The payload is always true and carries no data; the parent has to know whose card it is.
   */
  @Output() readonly buttonClicked = new EventEmitter<true>();

  /**
   * A translation key: the template translates it for the alternative text.
   */
  protected readonly pictureText = "Silhouette of a person's head";
  /**
   * Templates reach only members of their class, hence this copy of the imported constant.
   */
  protected readonly uncounted = UNCOUNTED;
}

/*
 * A video pop-up that takes its behaviour from VideoPopupDirective and its template and base
 * styles from the shared widget, adding a heading and its own sizes. The video is 500px high and
 * cropped to fill; up to 768px of width its height is automatic, and on screens lower than 680px
 * it is fitted in whole.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { VideoPopupDirective } from '../../../core/widgets/video-popup/video-popup.directive';
import type { LastEventVideoInputs } from '../popover-inputs.model';

/** Plays a piece of the game's video again. */
@Component({
  selector: 'app-video-popup',
  imports: [IonButton, TranslatePipe],
  templateUrl: '../../../core/widgets/video-popup/video-popup.html',
  styleUrl: '../../../core/widgets/video-popup/video-popup.scss',
  styles: `
    video {
      height: 500px;
      object-fit: cover;

      @media (width <= 768px) {
        height: auto;
      }

      @media (height < 680px) {
        object-fit: contain;
      }
    }
  `,
})
export class LastEventVideoPopupComponent extends VideoPopupDirective implements LastEventVideoInputs {
  protected readonly heading = 'Review last event';
}

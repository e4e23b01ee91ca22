/*
 * Shows a video with the template, the stylesheet and the behaviour of the shared video popup, and
 * adds only a heading and a size: 16 to 9, at most 65 % of the viewport's height.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { VideoPopupDirective } from '../../core/widgets/video-popup/video-popup.directive';

/** Plays one video of a folder. */
@Component({
  selector: 'app-video-popup',
  imports: [IonButton, TranslatePipe],
  templateUrl: '../../core/widgets/video-popup/video-popup.html',
  styleUrl: '../../core/widgets/video-popup/video-popup.scss',
  styles: `
    video {
      max-height: 65dvh;
      aspect-ratio: 16 / 9;
      border-radius: var(--vel-radius-small);
    }
  `,
})
export class MyTeamVideoPopupComponent extends VideoPopupDirective {
  protected readonly heading = 'Selected Video';
}

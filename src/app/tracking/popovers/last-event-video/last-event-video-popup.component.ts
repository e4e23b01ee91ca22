import { Component, inject, Input } from '@angular/core';
import { IonButton, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { LastEventVideoInputs } from '../popover-inputs.model';

/** Plays a piece of the game's video again. */
@Component({
  selector: 'app-video-popup',
  imports: [IonButton, TranslatePipe],
  template: `
    <h2>{{ 'Review last event' | translate }}</h2>
    <video
      autoplay
      controls
      controlslist="nodownload noplaybackrate nofullscreen"
      disablepictureinpicture
      playsinline
      [attr.aria-label]="'Review last event' | translate"
      [currentTime]="videoCurrentTime ?? 0"
      [muted]="true"
      [attr.src]="src"
    ></video>
    <ion-button fill="outline" (click)="cancel()">{{ 'Cancel' | translate }}</ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--vel-space-2);
      padding: var(--vel-space-3);
    }

    h2 {
      text-transform: uppercase;
    }

    video {
      width: 100%;
      height: 500px;
      object-fit: cover;

      @media (width <= 768px) {
        height: auto;
      }
    }

    ion-button {
      align-self: end;
    }
  `,
})
export class LastEventVideoPopupComponent implements LastEventVideoInputs {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() src: string | null = null;
  /** Second at which it starts. */
  @Input() videoCurrentTime: number | null = null;

  protected cancel(): void {
    void this.popoverCtrl.dismiss();
  }
}

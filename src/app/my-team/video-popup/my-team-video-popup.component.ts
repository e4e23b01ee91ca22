import { Component, inject, Input } from '@angular/core';
import { IonButton, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

/** Plays one video of a folder. */
@Component({
  selector: 'app-video-popup',
  imports: [IonButton, TranslatePipe],
  template: `
    <h2>{{ 'Selected Video' | translate }}</h2>
    <video
      autoplay
      controls
      controlslist="nodownload noplaybackrate nofullscreen"
      disablepictureinpicture
      playsinline
      [attr.aria-label]="'Selected Video' | translate"
      [currentTime]="videoCurrentTime"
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
      max-height: 65dvh;
      aspect-ratio: 16 / 9;
      border-radius: var(--vel-radius-small);
      background: #000;
    }

    ion-button {
      align-self: end;
    }
  `,
})
export class MyTeamVideoPopupComponent {
  private readonly popoverCtrl = inject(PopoverController);

  @Input({ required: true }) src!: string;
  /** Second at which it starts. */
  @Input() videoCurrentTime = 0;

  protected cancel(): void {
    void this.popoverCtrl.dismiss();
  }
}

import { ChangeDetectionStrategy, Component, type ElementRef, Input, signal, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { VideoControlBarComponent } from '../../tracking/video/controls/video-control-bar.component';
import type { VideoStepRequest } from '../../tracking/video/controls/video-step.model';

/** The video of a whole game. It starts by itself, and without sound: else browsers would refuse. */
@Component({
  selector: 'app-game-video',
  imports: [TranslatePipe, VideoControlBarComponent],
  template: `
    <video
      #video
      autoplay
      controls
      controlsList="nodownload noplaybackrate"
      disablePictureInPicture
      playsinline
      [muted]="true"
      (loadeddata)="isUnplayable.set(!video.videoWidth)"
      (resize)="isUnplayable.set(!video.videoWidth)"
    >
      <source type="video/mp4" [src]="source" (error)="isUnplayable.set(true)" />
    </video>
    @if (isUnplayable()) {
      <p class="state error" role="alert">{{ 'The video could not be played.' | translate }}</p>
    }
    <app-video-control-bar [shownInMatchReport]="true" (videoControlStepSize$)="step($event)" />
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      container-type: inline-size;
    }

    video {
      display: block;
      width: 100%;
      max-height: 42vh;
      background: #000;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameVideoComponent {
  @Input({ required: true }) source!: string;

  /** Where the browser lacks the format of the pictures, it plays the sound alone, or nothing. */
  protected readonly isUnplayable = signal(false);

  @ViewChild('video') private readonly video!: ElementRef<HTMLVideoElement>;

  playFrom(second: number): void {
    const video = this.video.nativeElement;
    video.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
    video.currentTime = second;
    // Refused when another tap comes before the video has answered.
    video.play().catch(() => undefined);
  }

  protected step({ stepSize, direction }: VideoStepRequest): void {
    const seconds = parseInt(stepSize);
    this.video.nativeElement.currentTime += direction === 'FORWARD' ? seconds : -seconds;
  }
}

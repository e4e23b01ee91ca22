import { ChangeDetectionStrategy, Component, type ElementRef, Input, ViewChild } from '@angular/core';
import { VideoControlBarComponent } from '../../tracking/video/controls/video-control-bar.component';
import type { VideoStepRequest } from '../../tracking/video/controls/video-step.model';

/** The video of a whole game. It starts by itself, and without sound: else browsers would refuse. */
@Component({
  selector: 'app-game-video',
  imports: [VideoControlBarComponent],
  template: `
    <video
      #video
      autoplay
      controls
      controlsList="nodownload noplaybackrate"
      disablePictureInPicture
      playsinline
      [muted]="true"
    >
      <source type="video/mp4" [src]="source" />
    </video>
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

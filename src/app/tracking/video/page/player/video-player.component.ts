import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  EventEmitter,
  HostListener,
  Input,
  Output,
  viewChild,
} from '@angular/core';
import { AsyncPipe } from '@angular/common';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pause, play, volumeHigh, volumeLow, volumeMute } from 'ionicons/icons';
import { BehaviorSubject } from 'rxjs';
import { VideoKeyEnhancerDirective } from '../../../shared/selector.directives';
import type { VideoStepDirection, VideoStepRequest, VideoStepSize } from '../../controls/video-step.model';
import { neatTime } from './neat-time';

addIcons({ pause, play, volumeHigh, volumeLow, volumeMute });

/** An arrow key that is pressed again and again goes further each time. */
const ARROW_STEPS: readonly VideoStepSize[] = ['1_SEC', '3_SEC', '10_SEC', '30_SEC'];
/** The bar has a faster one too, but nobody gets there by keys. */
const KEY_SPEEDS: readonly number[] = [1, 1.5, 2, 4];
const LOUD = 0.7;
const QUIETEST = 0.1;

const OPEN_DIALOG = ':is(ion-popover, ion-modal, ion-alert):not(.overlay-hidden)';

const secondsOf = (stepSize: VideoStepSize): number => parseInt(stepSize);

/** Plays the video of a game, by its own controls and by keys. */
@Component({
  selector: 'app-video-player',
  imports: [AsyncPipe, IonIcon, TranslatePipe, VideoKeyEnhancerDirective],
  templateUrl: './video-player.component.html',
  styleUrl: './video-player.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoPlayerComponent implements AfterViewInit {
  private readonly videoElement = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  @Input({ required: true }) src!: string;
  /** Where a continued game goes on. */
  @Input() videoTimeOnLoad?: number;
  /** The video must be played then: whoever skips a part of it misses what happened. */
  @Input() isHalfRunning = false;
  /** Something else stands in its place. Asked at each tap: the next one may come before the page is drawn anew. */
  @Input() isCovered = (): boolean => false;

  /** The video stands at another moment. */
  @Output() readonly progress$ = new EventEmitter<void>();
  @Output() readonly playing$ = new EventEmitter<boolean>();
  /** The browser can't play this file or link. */
  @Output() readonly unplayable$ = new EventEmitter<void>();

  readonly changePlaybackRate$ = new BehaviorSubject(1);
  /** Second at which the user began to record an action. */
  eventStart?: number;

  protected readonly neatTime = neatTime;
  protected stepSeconds = secondsOf('10_SEC');
  protected duration = 0;
  protected time = 0;
  protected volume = 0;
  protected isLoud = true;
  private lastVolume = 1;
  private isPlaying = false;
  /** How far the video leads while a half runs: as far as it has been played since, or to where the half began. */
  private videoTimeSnapShot = 0;
  private lastArrow?: VideoStepDirection;
  private arrowPresses = 0;

  private readonly shortcuts = new Map<string, () => unknown>([
    ['s', () => this.addEventStart()],
    ['l', () => this.removeEventStart()],
    [' ', () => this.togglePlay()],
    ['ArrowLeft', () => this.onArrow('BACKWARD')],
    ['ArrowRight', () => this.onArrow('FORWARD')],
    ['ArrowUp', () => this.changeSpeed(1)],
    ['ArrowDown', () => this.changeSpeed(-1)],
  ]);

  /** "Back" leads Safari to a video that it has yet to load anew: until then it stands where it was left. */
  get currentTime(): number {
    return this.video.readyState ? this.video.currentTime : this.time;
  }

  get isOver(): boolean {
    return this.video.ended;
  }

  /** Unasked, an iPad loads neither picture nor length before the video is played. */
  ngAfterViewInit(): void {
    this.video.load();
  }

  @HostListener('document:keydown', ['$event'])
  handleKeyboardEvent(event: KeyboardEvent): void {
    const act = this.shortcuts.get(event.key);
    if (!act || event.ctrlKey || event.metaKey || event.altKey || document.querySelector(OPEN_DIALOG)) return;
    // Else Space would also press what was tapped last, and an arrow choose another defense system.
    event.preventDefault();
    act();
  }

  addEventStart(): void {
    this.eventStart = this.currentTime;
  }

  removeEventStart(): void {
    this.eventStart = undefined;
  }

  togglePlay(): void {
    // It would run on unseen, and the next pause would move the open event.
    if (this.isCovered()) return;
    if (this.video.paused) void this.playVideo(!this.isHalfRunning);
    else this.pauseVideo();
  }

  /** The browser begins a video anew that has ended. Here it stays at its end, where an open event gets its time. */
  async playVideo(mayBeginAnew = false): Promise<void> {
    if (this.isOver) this.playing$.emit(false);
    if (this.isOver && (!mayBeginAnew || this.isCovered())) return this.updateProgress();
    const playing = this.video.play();
    this.updateProgress();
    // Whoever pauses at once is told by the picture.
    await playing.catch(() => undefined);
  }

  pauseVideo(): void {
    this.updateProgress();
    this.video.pause();
    // The browser tells it later, when the video may have been moved: the open event would get a wrong time.
    this.onPlayOrPause();
  }

  onStepSizeChanged({ stepSize, direction }: VideoStepRequest): void {
    this.stepSeconds = secondsOf(stepSize);
    this.seek(this.currentTime + (direction === 'FORWARD' ? this.stepSeconds : -this.stepSeconds));
  }

  onPlaybackSpeedChanged(rate: number): void {
    this.changePlaybackRate$.next(rate);
  }

  /** Leads no further than the video may be skipped. */
  seek(second: number): void {
    this.updateProgress();
    this.video.currentTime = Math.max(0, Math.min(second, this.limit));
    this.updateProgress();
  }

  protected onPlayOrPause(): void {
    if (this.isPlaying === !this.video.paused) return;
    this.isPlaying = !this.video.paused;
    this.playing$.emit(this.isPlaying);
  }

  /** A continued game goes on where it was left, and so does a video that is loaded anew. */
  protected onDataLoaded(): void {
    const place = this.duration ? this.time : this.videoTimeOnLoad;
    // Where the browser lacks the format of the pictures, it plays the sound alone.
    if (!this.duration && !this.video.videoWidth) return this.unplayable$.emit();
    this.duration = this.video.duration;
    if (place) {
      this.videoTimeSnapShot = Math.max(this.videoTimeSnapShot, place);
      this.video.currentTime = place;
    }
    this.updateProgress();
    // Loading has stopped it without a word, and taken its speed away.
    this.video.playbackRate = this.changePlaybackRate$.value;
    this.onPlayOrPause();
  }

  /** A video that breaks off later stays, since its place would be lost. */
  protected onError(): void {
    if (!this.duration) this.unplayable$.emit();
  }

  /** The browser has ways of its own to skip a part of the video. */
  protected onVideoSeeking(): void {
    if (this.currentTime > this.limit) this.video.currentTime = this.limit;
  }

  protected updateProgress(): void {
    this.time = this.currentTime;
    if (!this.video.paused || !this.isHalfRunning) this.videoTimeSnapShot = this.time;
    this.progress$.emit();
  }

  protected setProgress(slider: HTMLInputElement): void {
    this.seek(slider.valueAsNumber);
    slider.valueAsNumber = this.currentTime;
  }

  protected toggleMute(): void {
    this.volume = this.volume ? 0 : this.lastVolume;
  }

  protected changeVolume(fraction: number): void {
    this.volume = fraction < QUIETEST ? 0 : fraction;
    if (!this.volume) return;
    this.lastVolume = this.volume;
    if (this.volume !== LOUD) this.isLoud = this.volume > LOUD;
  }

  private get video(): HTMLVideoElement {
    return this.videoElement().nativeElement;
  }

  private get limit(): number {
    return this.isHalfRunning || !this.video.paused ? this.videoTimeSnapShot : Infinity;
  }

  private onArrow(direction: VideoStepDirection): void {
    if (this.isCovered()) return;
    this.arrowPresses = direction === this.lastArrow ? this.arrowPresses + 1 : 0;
    this.lastArrow = direction;
    this.onStepSizeChanged({ stepSize: ARROW_STEPS[this.arrowPresses] ?? ARROW_STEPS.at(-1)!, direction });
  }

  private changeSpeed(steps: 1 | -1): void {
    const next = KEY_SPEEDS.filter((speed) => speed <= this.changePlaybackRate$.value).length - 1 + steps;
    this.onPlaybackSpeedChanged(KEY_SPEEDS[Math.max(0, Math.min(next, KEY_SPEEDS.length - 1))]);
  }
}

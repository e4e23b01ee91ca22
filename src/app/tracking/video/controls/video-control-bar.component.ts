/*
 * Shows one of two rows of buttons and turns taps into outputs; it moves no video and keeps no
 * clock itself. A jump or a speed goes through a handler that first stores what was chosen and
 * then emits it. A speed that comes in through changePlaybackRate takes the same handler, so a
 * listener can't tell it from a tapped one.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircleOutline, helpCircleOutline, logoYoutube, radioButtonOn, stopwatchOutline } from 'ionicons/icons';
import { TooltipDirective } from '../../../core/widgets/tooltip/tooltip.directive';
import type { VideoStepRequest, VideoStepSize } from './video-step.model';

addIcons({ closeCircleOutline, helpCircleOutline, logoYoutube, radioButtonOn, stopwatchOutline });

/**
 * Each row is a complete request plus its label. The order is that of the buttons: the smallest
 * jumps meet in the middle.
 */
const STEPS: readonly (VideoStepRequest & { label: string })[] = [
  { label: '<< 30s', stepSize: '30_SEC', direction: 'BACKWARD' },
  { label: '<< 10s', stepSize: '10_SEC', direction: 'BACKWARD' },
  { label: '<< 3s', stepSize: '3_SEC', direction: 'BACKWARD' },
  { label: '<< 1s', stepSize: '1_SEC', direction: 'BACKWARD' },
  { label: '1s >>', stepSize: '1_SEC', direction: 'FORWARD' },
  { label: '3s >>', stepSize: '3_SEC', direction: 'FORWARD' },
  { label: '10s >>', stepSize: '10_SEC', direction: 'FORWARD' },
  { label: '30s >>', stepSize: '30_SEC', direction: 'FORWARD' },
];

const SPEEDS = [1, 1.5, 2, 4, 8];

/**
 * Only text: the keys themselves are handled by the video player, so a change of its shortcuts
 * needs one here too.
 */
const keybindingHelp = [
  { key: 's', meaning: 'start recording' },
  { key: 'l', meaning: 'cancel recording' },
  { key: 'Arrow Up', meaning: 'increase speed' },
  { key: 'Arrow Down', meaning: 'decrease speed' },
  { key: 'Arrow Left', meaning: 'move backward' },
  { key: 'Arrow Right', meaning: 'move forward' },
  { key: 'Space', meaning: 'play/pause video' },
];

/** A row of buttons beside a video: jumps and START, or speeds and the recording of an action. */
@Component({
  selector: 'app-video-control-bar',
  imports: [IonIcon, TooltipDirective, TranslatePipe],
  templateUrl: './video-control-bar.component.html',
  styleUrl: './video-control-bar.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoControlBarComponent implements OnChanges {
  @Input() isSpeedBar = false;
  @Input() isAllStartButtonEnabled = false;
  @Input() shownInMatchReport = false;
  /** Second of the video at which the recorded action begins. */
  @Input() eventStart?: number | null;
  /** A speed that was chosen elsewhere. The bar tells it like one of its own. */
  @Input() changePlaybackRate?: number | null;

  @Output() readonly videoControlStepSize$ = new EventEmitter<VideoStepRequest>();
  @Output() readonly videoControlPlaybackSpeed$ = new EventEmitter<number>();
  @Output() readonly startBothClocks$ = new EventEmitter<void>();
  @Output() readonly addEventStart = new EventEmitter<void>();
  @Output() readonly removeEventStart = new EventEmitter<void>();

  stepSizeSelected: VideoStepSize = '10_SEC';
  protected readonly steps = STEPS;
  protected readonly speeds = SPEEDS;
  protected readonly keybindingHelp = keybindingHelp;
  /**
   * Undefined marks no speed, and neither does a rate that SPEEDS lacks, such as 3.
   */
  protected markedSpeed?: number;

  /**
   * The entry is missing when only other inputs have changed. Zero and null are passed over too:
   * nothing is emitted and the last mark stays.
   */
  ngOnChanges({ changePlaybackRate: change }: SimpleChanges): void {
    if (!change?.currentValue) return;
    // Must run before the mark is cleared, since it sets the mark itself: a first value of 1 is
    // emitted, yet leaves no button marked.
    this.onChangePlaybakSpeed(change.currentValue);
    // The speed that the video has anyway.
    if (change.firstChange) this.markedSpeed = undefined;
  }

  onAllStartButtonClicked(): void {
    this.startBothClocks$.emit();
  }

  /**
   * Emits a new object with the two fields, so that the label of a row in STEPS doesn't travel
   * along.
   */
  onChangeStepSize({ stepSize, direction }: VideoStepRequest): void {
    this.stepSizeSelected = stepSize;
    this.videoControlStepSize$.emit({ stepSize, direction });
  }

  onChangePlaybakSpeed(speed: number): void {
    this.markedSpeed = speed;
    this.videoControlPlaybackSpeed$.emit(speed);
  }
}

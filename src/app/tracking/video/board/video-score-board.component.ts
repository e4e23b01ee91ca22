import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, Input, type OnInit } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pause, play } from 'ionicons/icons';
import type { Observable } from 'rxjs';
import { showIconToast } from '../../../core/feedback/toasts';
import { VelmoraLogoComponent } from '../../../core/logo/velmora-logo.component';
import { openDialog } from '../../../core/openers';
import { startOfHalf } from '../../../game-engine/clock/timer.model';
import { formatMinutesSeconds } from '../../../stats-library';
import { TeamsOnBoard } from '../../score-board/teams-on-board';
import { TeamBadgeComponent } from '../../team-badge/team-badge.component';
import { TapRest } from '../../../core/tap-rest';
import type { VideoTimerModel } from '../video-tracker.model';
import { type XpsAnswer, XpsUploadPopoverComponent } from './xps-upload-popover.component';

addIcons({ pause, play });

const SAVE_EVERY = 60_000;

/** Score, clock and ends of the halves of a game that is tracked from a video. Saves it every minute. */
@Component({
  selector: 'app-video-score-board',
  imports: [AsyncPipe, IonButton, IonIcon, TeamBadgeComponent, TranslatePipe, VelmoraLogoComponent],
  templateUrl: './video-score-board.component.html',
  styleUrls: ['../../score-board/score-board.component.scss', './video-score-board.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(document:visibilitychange)': 'saveBeforeLoss()' },
})
export class VideoScoreBoardComponent extends TeamsOnBoard<VideoTimerModel> implements OnInit {
  @Input() videoTimestamp = 0;
  @Input() videoPlaying$?: Observable<boolean>;
  @Input() isGameClockButtonEnable = false;

  protected readonly tracker = this.core.videoTrackerService;
  protected readonly endRest = new TapRest();
  protected timer: VideoTimerModel = { ...startOfHalf('T1'), currentClockMode: 'STOP' };
  private saveInterval?: number;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearInterval(this.saveInterval));
  }

  ngOnInit(): void {
    void this.onSaveGame(); // only a saved game can be continued, however soon this page is closed
    this.saveInterval = window.setInterval(() => void this.onSaveGame(), SAVE_EVERY);
  }

  protected get videoTime(): string {
    return formatMinutesSeconds(Math.round(this.videoTimestamp));
  }

  /** Starts or stops the clock at the current moment of the video. */
  onRunningToggle(): void {
    const { currentClockMode } = this.tracker.gameCounter$.value;
    this.tracker.addClockEvent(currentClockMode === 'START' ? 'STOP' : 'START');
  }

  /** "End game" comes up in the place of this button. */
  onEndFirstHalf(): Promise<void> {
    return this.endRest.during(() => this.tracker.endFirstHalf());
  }

  onEndGame(): Promise<void> {
    return this.endRest.during(() => this.endGame());
  }

  onSaveGame(): Promise<void> {
    return this.tracker.saveGame();
  }

  /** A tablet may close an app that nobody sees, without a word. */
  protected saveBeforeLoss(): void {
    if (document.hidden) void this.onSaveGame();
  }

  /** Keys belong to the video, also right after one of these buttons was tapped. */
  protected onKeyDown(event: KeyboardEvent): void {
    if (event.key === ' ' || event.key === 'Enter') event.preventDefault();
  }

  private async endGame(): Promise<void> {
    const { selectedAccountEquipo$ } = this.core.accountEquipoService;
    const isAsked = selectedAccountEquipo$.value?.account?.xpsReminder;
    const answer = isAsked ? await this.askForTransfer() : undefined;
    await this.tracker.endGame();
    if (answer?.uploadToXPS) await this.transferToXps();
  }

  private askForTransfer(): Promise<XpsAnswer | undefined> {
    return openDialog(this.core.popoverCtrl, async () => XpsUploadPopoverComponent, {
      cssClass: 'global__timer-popover',
      backdropDismiss: false,
    });
  }

  private async transferToXps(): Promise<void> {
    const { gameDataService, toastCtrl, trans } = this.core;
    const gameId = gameDataService.getGameIdRunning()!;
    // A failed request has the form of a refusal.
    const { status, message } = await gameDataService.sendGameToXps(gameId).catch((refusal) => refusal);
    if (status) {
      await showIconToast(toastCtrl, 'success', trans.instant('Successfully transferred Game to XPS!'), 5_000);
    } else {
      const failure = `${trans.instant('Error while transferring Game to XPS:')} ${message}`;
      await showIconToast(toastCtrl, 'danger', failure, 10_000);
    }
  }
}

import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, type OnInit, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon, IonProgressBar } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircleOutline, cloudUploadOutline, logoYoutube, stopwatchOutline, videocamOutline } from 'ionicons/icons';
import { BehaviorSubject, combineLatest, distinctUntilChanged, filter, map, skip } from 'rxjs';
import { CustomTabComponent } from '../../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../../core/widgets/tabs/custom-tabs.component';
import { showIconToast } from '../../../core/feedback/toasts';
import { openDialog } from '../../../core/openers';
import { eventTimeOf } from '../../../game-engine/clock/timer.model';
import type { VideoPosition } from '../../../game-engine/ui-event.model';
import { editPlayByPlay } from '../../../stats-views/play-by-play/edit/edit-play-by-play';
import { type EventTime, PhaseDefaultCutDuration } from '../../../stats-library';
import { EventButtonsComponent } from '../../page/event-buttons.component';
import { EventTaps } from '../../page/event-taps';
import { TrackedTeamComponent } from '../../page/tracked-team.component';
import { VideoScoreBoardComponent } from '../board/video-score-board.component';
import { VideoControlBarComponent } from '../controls/video-control-bar.component';
import { VideoEventsTableComponent } from '../table/video-events-table.component';
import { TapRest } from '../../../core/tap-rest';
import { buildVideoPlayByPlayRecord, videoSecondOf } from '../video-records';
import type { VideoPlayByPlayEvent, VideoTimerModel } from '../video-tracker.model';
import { VideoPlayerComponent } from './player/video-player.component';
import { VideoSourceComponent } from './source/video-source.component';

addIcons({ alertCircleOutline, cloudUploadOutline, logoYoutube, stopwatchOutline, videocamOutline });

/** What the edit form may change. */
const EDITED = [
  'assistantPlayer',
  'defense',
  'defensePlayer',
  'defenseSystem',
  'offense',
  'offensePlayer',
  'offenseSystem',
  'phase',
  'possessions',
  'executionPosition',
  'shotLocation',
  'important',
  'gameSystem',
] as const;

/**
 * Records a game from its video. A tap on a player opens an event while the video plays; where it is paused the event
 * gets its time, and the event buttons take the place of the video.
 */
@Component({
  selector: 'app-game-pv',
  imports: [
    AsyncPipe,
    CustomTabComponent,
    CustomTabsComponent,
    EventButtonsComponent,
    IonIcon,
    IonProgressBar,
    TrackedTeamComponent,
    TranslatePipe,
    VideoControlBarComponent,
    VideoEventsTableComponent,
    VideoPlayerComponent,
    VideoScoreBoardComponent,
    VideoSourceComponent,
  ],
  templateUrl: './game-pv.component.html',
  styleUrl: './game-pv.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GamePvComponent extends EventTaps implements OnInit {
  private readonly scoreBoard = viewChild.required(VideoScoreBoardComponent);
  private readonly player = viewChild(VideoPlayerComponent);

  protected readonly tracker = this.core.videoTrackerService;
  readonly gameTimer$ = this.tracker.gameCounter$;
  /** Before the first half and between the two. */
  protected readonly isBeforeHalf$ = combineLatest([this.tracker.gameRunning$, this.tracker.gameEnded$]).pipe(
    map(([isRunning, isEnded]) => !isRunning && !isEnded),
  );
  protected readonly isGameSystemEnabled$ = combineLatest([
    this.core.gameDataService.gameSystems$,
    this.core.gameDataService.gameSystemEnabled$,
  ]).pipe(map(([gameSystems, isEnabled]) => isEnabled && gameSystems.length > 0));
  protected readonly upload$ = this.core.gameDataService.videoUpload$.pipe(
    map(({ uploads }) => uploads.get(this.gameId!)),
  );
  protected readonly teams$ = this.inOrder(
    { marker: 'HOME', shots$: this.tracker.homeOverviewStatsModel$ },
    { marker: 'VISITOR', shots$: this.tracker.visitorOverviewStatsModel$ },
    this.gameTimer$,
  );

  readonly videoSelected$ = new BehaviorSubject<string | null>(null);
  readonly videoPlaying$ = new BehaviorSubject(false);
  /** The event buttons are in the place of the video. */
  protected readonly showEventView = signal(false);
  protected readonly deletionRest = new TapRest();
  private gameId?: number;
  /** Second of the video at which the open event was paused. */
  private eventSecond = 0;
  private lastEventStart?: number;

  constructor() {
    super();
    this.core.uiEventDispatcherService.uiEventState$
      .pipe(
        filter((state) => state === 'EVENT_RESET'),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.onEventOver());
    this.gameTimer$
      .pipe(
        distinctUntilChanged((before, after) => before.halfTime === after.halfTime),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe((timer) => this.onOtherHalf(timer));
  }

  async ngOnInit(): Promise<void> {
    await this.core.gameLoadingService.dismiss();
    await this.loadTeamColors();
  }

  /** Plays from the device at once, while the file is on its way to the back end. */
  handleUpload(file: File): void {
    const { gameDataService } = this.core;
    this.videoSelected$.next(URL.createObjectURL(file));
    this.gameId = gameDataService.getGameIdRunning();
    // Its failure is logged there, and shows in the bar.
    if (this.gameId) void gameDataService.videoUpload(this.gameId, file).catch(() => undefined);
  }

  setDirectLink(link: string): void {
    this.videoSelected$.next(link);
  }

  /** The user may choose another one, which may be a link: then no upload takes the place of this one. */
  protected onUnplayable(): void {
    if (this.gameId) this.core.gameDataService.endVideoUpload(this.gameId);
    this.videoSelected$.next(null);
    this.videoPlaying$.next(false);
    const message = this.core.trans.instant('The video could not be played, please choose another one!');
    void showIconToast(this.core.toastCtrl, 'danger', message, 5_000);
  }

  onVideoProgress(reason = 'timeupdate'): void {
    const player = this.player();
    if (!player) return this.logger.error('GamePvComponent.onVideoProgress: No video, no progress possible', reason);
    this.tracker.onVideoProgress(player.currentTime, player.isOver);
  }

  /** The event that is open gets the time at which the video is paused. */
  onVideoEventReceived(isPlaying: boolean): void {
    this.videoPlaying$.next(isPlaying);
    const player = this.player();
    const { uiEventDispatcherService } = this.core;
    if (isPlaying || !player || !uiEventDispatcherService.playerSelectEvent) return;
    const eventTime = this.stamp();
    const { currentTime, eventStart } = player;
    const eventDuration = eventStart && eventStart < currentTime ? currentTime - eventStart : undefined;
    uiEventDispatcherService.updatePlayerEventWithVideoTime({ ...eventTime, eventDuration });
    this.eventSecond = eventTime.secondsSinceStartOfGame;
    this.lastEventStart = eventStart;
    player.removeEventStart();
    this.showEventView.set(true);
  }

  onStartBothClocks(): void {
    this.scoreBoard().onRunningToggle();
    void this.player()?.playVideo();
  }

  tabSelectChange(label: unknown): void {
    if (label === this.core.trans.instant('Replay video')) this.openVideoPopup();
  }

  openVideoPopup(): void {
    const payload = { src: this.videoSelected$.value, videoCurrentTime: this.generateVideoPopupStartTime() };
    this.core.uiEventDispatcherService.pushEventSlot({ eventType: 'SHOW_VIDEO_POPUP', payload });
  }

  /** Where the action begins: as recorded, else as long before as the phase of play usually takes. */
  generateVideoPopupStartTime(): number {
    const time = this.player()?.currentTime ?? 0;
    const phase = this.core.uiEventDispatcherService.phasesSelectEvent?.payload.phaseSelected ?? 'OFFENSE_POSITIONAL';
    const isRecorded = this.lastEventStart && this.lastEventStart < time;
    return isRecorded ? this.lastEventStart! : Math.max(0, time - PhaseDefaultCutDuration[phase]);
  }

  onNavigateEvent(record: VideoPlayByPlayEvent): void {
    const lead = record.eventTime.eventDuration || PhaseDefaultCutDuration[record.phase];
    this.player()?.pauseVideo();
    this.refreshVideoTime();
    this.tracker.lookBack();
    this.player()?.seek(videoSecondOf(record) - lead);
  }

  /** Nothing is missed meanwhile. */
  async onEditEvent(record: VideoPlayByPlayEvent): Promise<void> {
    const wasPlaying = this.videoPlaying$.value;
    this.player()?.pauseVideo();
    const position = this.tracker.calculateClockContainerFromVideoSignal(videoSecondOf(record));
    const edited = await editPlayByPlay(this.core.modalCtrl, buildVideoPlayByPlayRecord(record, position, 0));
    if (!edited) {
      if (wasPlaying && !this.showEventView()) void this.player()?.playVideo();
      return;
    }
    const changes = Object.fromEntries(EDITED.map((field) => [field, edited[field] ?? undefined]));
    this.onNavigateEvent(record);
    this.tracker.updatePlayByPlayEvent({ ...record, ...changes });
  }

  /** The next row comes up in the place of the deleted one. */
  onDeleteEvent(record: VideoPlayByPlayEvent): Promise<void> {
    return this.deletionRest.during(() => {
      this.onNavigateEvent(record);
      return this.tracker.deletePlayByPlayEvent(record);
    });
  }

  async onMaximizeTable(eventsToShow: VideoPlayByPlayEvent[]): Promise<void> {
    this.player()?.pauseVideo();
    const load = async () =>
      (await import('../table/play-by-play-maximized-table.component')).PlayByPlayMaximizedTableComponent;
    await openDialog(this.core.modalCtrl, load, { id: 'modal-full-width', componentProps: { eventsToShow } });
  }

  /** In the event panel the clock stops where the event was, also for a user who has looked back since. */
  protected stopClock(): void {
    if (this.showEventView()) this.tracker.onVideoProgress(this.eventSecond);
    else this.refreshVideoTime();
    if (this.gameTimer$.value.currentClockMode === 'START') this.scoreBoard().onRunningToggle();
    this.refreshVideoTime();
  }

  /** Tells the second of the video in place of the game's. */
  protected override stamp(): EventTime {
    this.refreshVideoTime();
    const secondsSinceStartOfGame = Math.round(this.tracker.currentVideoTime$.value);
    return { ...eventTimeOf(this.gameTimer$.value), secondsSinceStartOfGame };
  }

  protected override replay(): VideoPosition {
    const videoSrc = this.videoSelected$.value;
    return videoSrc ? { videoSrc, videoCurrentTime: this.generateVideoPopupStartTime() } : {};
  }

  /** The video has played on since it last told its time. */
  protected refreshVideoTime(): void {
    if (this.player()) this.onVideoProgress('manual_trigger');
  }

  private onEventOver(): void {
    this.core.gameSystemService.clearSelections();
    if (!this.showEventView()) return;
    this.showEventView.set(false);
    void this.player()?.playVideo();
  }

  /** The video stops at half time, unless the second half was begun there before its picture was reached. */
  private onOtherHalf({ halfTime, currentClockMode, counterSecSinceStart }: VideoTimerModel): void {
    const hasJustBegun = halfTime === 'T2' && currentClockMode === 'START' && counterSecSinceStart < 5;
    if (hasJustBegun) return;
    const { uiEventDispatcherService } = this.core;
    const selection = uiEventDispatcherService.playerSelectEvent;
    const half = selection?.timestamp.halftime;
    this.player()?.pauseVideo();
    // What was open when the first half ended belongs to it: the tracker puts it into its last second.
    if (selection && half === 'T1') {
      uiEventDispatcherService.updatePlayerEventWithVideoTime({ ...selection.timestamp, halftime: half });
    }
  }
}

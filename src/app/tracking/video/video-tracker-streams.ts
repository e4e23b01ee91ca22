import { BehaviorSubject } from 'rxjs';
import { startOfHalf } from '../../game-engine/clock/timer.model';
import type { MinimalOverviewStatsModel } from '../shared/overview-stats-transformer.pipe';
import type { LastGameSave, VideoPlayByPlayEvent, VideoTimerModel } from './video-tracker.model';

const atStart = (): VideoTimerModel => ({ ...startOfHalf('T1'), currentClockMode: 'STOP' });

/** What the screens see of a game tracked from a video. */
export class VideoTrackerStreams {
  /** In the order in which they were recorded. */
  readonly videoPlayByPlayEvents$ = new BehaviorSubject<VideoPlayByPlayEvent[]>([]);
  /** The game clock at the current moment of the video. */
  readonly gameCounter$ = new BehaviorSubject<VideoTimerModel>(atStart());
  /** From the first start of the clock in a half to the half's end, also while the clock stands. */
  readonly gameRunning$ = new BehaviorSubject(false);
  readonly gameEnded$ = new BehaviorSubject(false);
  readonly currentVideoTime$ = new BehaviorSubject(0);
  /** Before, the clock can't be started, and no half ended. */
  readonly isVideoInPlace$ = new BehaviorSubject(false);
  readonly homeScore$ = new BehaviorSubject(0);
  readonly visitorScore$ = new BehaviorSubject(0);
  readonly homeOverviewStatsModel$ = new BehaviorSubject<MinimalOverviewStatsModel[]>([]);
  readonly visitorOverviewStatsModel$ = new BehaviorSubject<MinimalOverviewStatsModel[]>([]);
  readonly lastGameSave$ = new BehaviorSubject<LastGameSave>(undefined);

  resetSubjects(): void {
    this.videoPlayByPlayEvents$.next([]);
    this.gameCounter$.next(atStart());
    this.gameRunning$.next(false);
    this.gameEnded$.next(false);
    this.currentVideoTime$.next(0);
    this.isVideoInPlace$.next(false);
    this.homeScore$.next(0);
    this.visitorScore$.next(0);
    this.homeOverviewStatsModel$.next([]);
    this.visitorOverviewStatsModel$.next([]);
    this.lastGameSave$.next(undefined);
  }
}

import { HttpClient } from '@angular/common/http';
import { ApplicationRef, inject, Injectable } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { PopoverController } from '@ionic/angular/popover-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { TranslateService } from '@ngx-translate/core';
import { first, shareReplay } from 'rxjs';
import { AccountEquipoService } from '../accounts/account-equipo.service';
import { AccountService } from '../accounts/account.service';
import { SeasonService } from '../accounts/season.service';
import { SessionService } from '../accounts/session.service';
import { StorageService } from '../accounts/storage.service';
import { TeamService } from '../accounts/team.service';
import { UserService } from '../accounts/user.service';
import { ExternalScoutingService } from '../api/external-scouting.service';
import { MyTeamFilesService } from '../api/my-team/my-team-files.service';
import { MyTeamFoldersService } from '../api/my-team/my-team-folders.service';
import { MyTeamPlayersService } from '../api/my-team/my-team-players.service';
import { CsvDownloadService } from '../game-engine/csv-download.service';
import { EventBufferService } from '../game-engine/event-buffer.service';
import { EventFeedService } from '../game-engine/event-feed.service';
import { GameHandlerService } from '../game-engine/game-handler.service';
import { GameService } from '../game-engine/game.service';
import { GameStatsHandlerService } from '../game-engine/game-stats-handler.service';
import { HandballTimerService } from '../game-engine/handball-timer.service';
import { HouseKeepingService } from '../game-engine/house-keeping.service';
import { PlayByPlayProducerService } from '../game-engine/play-by-play-producer.service';
import { PlayTimeService } from '../game-engine/play-time.service';
import { RealtimeGameDataService } from '../game-engine/realtime-game-data.service';
import { TimerWrapperService } from '../game-engine/timer-wrapper.service';
import { UiEventDispatcherService } from '../game-engine/ui-event-dispatcher.service';
import { WebsocketService } from '../game-engine/websocket.service';
import { GameDataService } from '../game-engine/game-data.service';
import { TeamValidationService } from '../game-engine/team-validation.service';
import { EasyStatsService } from '../stats-consumers/easy-stats.service';
import { GameSeedService } from '../stats-consumers/game-seed.service';
import { GameSystemConsumerService } from '../stats-consumers/game-system-consumer.service';
import { GoalConsumerService } from '../stats-consumers/goal-consumer.service';
import { GoalkeeperEfficiencyConsumerService } from '../stats-consumers/goalkeeper-efficiency-consumer.service';
import { LostBallConsumerService } from '../stats-consumers/lost-ball-consumer.service';
import { MiscEventConsumerService } from '../stats-consumers/misc-event-consumer.service';
import { OverviewConsumerService } from '../stats-consumers/overview-consumer.service';
import { PlayerEventListConsumerService } from '../stats-consumers/player-event-list-consumer.service';
import { PossessionsConsumerService } from '../stats-consumers/possessions-consumer.service';
import { SuspensionConsumerService } from '../stats-consumers/suspension-consumer.service';
import { TeamOverviewSubConsumerService } from '../stats-consumers/team-overview-sub-consumer.service';
import { TimelineConsumerService } from '../stats-consumers/timeline-consumer.service';
import { DashboardsService } from '../stats-data/dashboards.service';
import { ActionService } from '../tracking/action.service';
import { GameSystemService } from '../tracking/game-system.service';
import { VideoTrackerService } from '../tracking/video/video-tracker.service';
import { BasicDataService } from './basic-data/basic-data.service';
import { GameLoadingService } from './feedback/game-loading.service';
import { LoadingService } from './feedback/loading.service';
import { I18nService } from './i18n/i18n.service';
import { Logger } from './logger';
import { AnalyticsService } from './observability/analytics.service';
import {
  curvedArrowSvg,
  type PicturePoint,
  POSITION_MAP,
  type ShootingFieldModel,
  shootingFieldSvg,
} from './shooting-field';
import { SHORT_TOOLTIPS } from './short-tooltips';
import { DesktopShellService } from './version/desktop-shell.service';
import { VersionService } from './version/version.service';

export type Device = 'ios' | 'android' | 'pwa' | 'mac' | 'windows';

/** Below this width a screen counts as a phone's. */
const MOBILE_WIDTH = 768;

const DESKTOP_DEVICES: Readonly<Record<string, Device>> = { darwin: 'mac', win32: 'windows' };

// The first grant held decides the page.
const ALLOWED_PAGES: readonly [grant: string, page: string][] = [
  ['manage_teams', 'team/select'],
  ['view_game', 'game/search'],
  ['create_game', 'game/start'],
  ['track_game', 'game/track'],
  ['scouting', 'scouting'],
  ['dashboard', 'my-dashboards'],
];

/**
 * The facade of the app, injected everywhere under the name `core`. It holds every application service and the
 * controllers of the UI platform, so that pages and services reach each other through it.
 */
@Injectable({ providedIn: 'root' })
export class CoreService {
  readonly platform = inject(Platform);
  readonly appRef = inject(ApplicationRef);
  readonly sanitizer = inject(DomSanitizer);
  readonly navCtrl = inject(NavController);
  readonly modalCtrl = inject(ModalController);
  readonly loadingCtrl = inject(LoadingController);
  readonly popoverCtrl = inject(PopoverController);
  readonly toastCtrl = inject(ToastController);
  readonly http = inject(HttpClient);
  readonly trans = inject(TranslateService);
  readonly desktopShell = inject(DesktopShellService);
  readonly version = inject(VersionService);
  readonly accountService = inject(AccountService);
  readonly accountEquipoService = inject(AccountEquipoService);
  readonly seasonService = inject(SeasonService);
  readonly actionService = inject(ActionService);
  readonly basicDataService = inject(BasicDataService);
  readonly csvDownloadService = inject(CsvDownloadService);
  readonly gameHandlerService = inject(GameHandlerService);
  readonly gameStatsHandlerService = inject(GameStatsHandlerService);
  readonly gameService = inject(GameService);
  readonly gameDataService = inject(GameDataService);
  readonly websocketService = inject(WebsocketService);
  readonly realtimeGameDataService = inject(RealtimeGameDataService);
  readonly loadingService = inject(LoadingService);
  readonly gameLoadingService = inject(GameLoadingService);
  readonly gameSeedService = inject(GameSeedService);
  readonly eventFeedService = inject(EventFeedService);
  readonly playTimeService = inject(PlayTimeService);
  readonly easyStatsService = inject(EasyStatsService);
  readonly goalConsumerService = inject(GoalConsumerService);
  readonly goalkeeperEfficiencyConsumerService = inject(GoalkeeperEfficiencyConsumerService);
  readonly lostBallConsumerService = inject(LostBallConsumerService);
  readonly miscEventConsumerService = inject(MiscEventConsumerService);
  readonly overviewConsumerService = inject(OverviewConsumerService);
  readonly playerEventListConsumerService = inject(PlayerEventListConsumerService);
  readonly possessionsConsumerService = inject(PossessionsConsumerService);
  readonly suspensionConsumerService = inject(SuspensionConsumerService);
  readonly timelineConsumerService = inject(TimelineConsumerService);
  readonly playByPlayProducerService = inject(PlayByPlayProducerService);
  readonly teamOverviewSubConsumerService = inject(TeamOverviewSubConsumerService);
  readonly storageService = inject(StorageService);
  readonly sessionService = inject(SessionService);
  readonly teamValidationService = inject(TeamValidationService);
  readonly teamService = inject(TeamService);
  readonly handballTimerService = inject(HandballTimerService);
  readonly uiEventDispatcherService = inject(UiEventDispatcherService);
  readonly userService = inject(UserService);
  readonly dashboardsService = inject(DashboardsService);
  readonly timerWrapperService = inject(TimerWrapperService);
  readonly eventBufferService = inject(EventBufferService);
  readonly i18nService = inject(I18nService);
  readonly houseKeepingService = inject(HouseKeepingService);
  readonly gameSystemConsumerService = inject(GameSystemConsumerService);
  readonly videoTrackerService = inject(VideoTrackerService);
  readonly gameSystemService = inject(GameSystemService);
  readonly externalScoutingService = inject(ExternalScoutingService);
  readonly myTeamFilesService = inject(MyTeamFilesService);
  readonly myTeamFoldersService = inject(MyTeamFoldersService);
  readonly myTeamPlayersService = inject(MyTeamPlayersService);

  readonly positionMap = POSITION_MAP;
  readonly device: Device = 'pwa';
  stable = false;
  /** Emits once, when the app has first come to rest. */
  readonly appIsStable = this.appRef.isStable.pipe(first(Boolean), shareReplay(1));

  private readonly logger = inject(Logger);
  private mobileMenuOpen = false;

  constructor() {
    this.appIsStable.subscribe(() => (this.stable = true));
    this.device = this.findDevice();
    this.version.init(this);
    this.initServices();
    inject(AnalyticsService).start();
  }

  get isMobileDevice(): boolean {
    return this.platform.width() < MOBILE_WIDTH;
  }

  get isMobileMenuOpen(): boolean {
    return this.mobileMenuOpen;
  }

  toggleMobileDevice(): void {
    this.mobileMenuOpen = !this.mobileMenuOpen;
  }

  /** Opens the first page that the grants of the selected team account allow. */
  navigateToUserAllowedPlace(): void {
    void this.navCtrl.navigateRoot(this.firstAllowedPage());
  }

  /** Reads a UTC time such as "1970-01-01 00:00:00". */
  getDateFromTimestamp(text: string): Date {
    const [year, month, day, hour, minute, second] = text.split(/[- :]/).map((part) => parseInt(part, 10));
    return new Date(Date.UTC(year, month - 1, day, hour, minute, second));
  }

  getShortTooltip(key: string): string | undefined {
    return SHORT_TOOLTIPS[key];
  }

  getSvgArrowBySizeAndPositions(
    strokeWidth = 1,
    start: PicturePoint,
    end: PicturePoint,
    width: number,
    height: number,
  ): string {
    return curvedArrowSvg(strokeWidth, start, end, width, height);
  }

  getShootingFieldImg(
    model: ShootingFieldModel,
    fillColor = '#2aacd3',
    labelColor = 'black',
    markers?: string,
  ): string {
    return shootingFieldSvg(model, fillColor, labelColor, markers, (entry) =>
      this.logger.error('SVG position invalid for ', entry),
    );
  }

  private findDevice(): Device {
    const { platform, desktopShell } = this;
    if (!platform.is('mobileweb')) {
      if (platform.is('ios')) return 'ios';
      if (platform.is('android')) return 'android';
    }
    return DESKTOP_DEVICES[desktopShell.platform ?? ''] ?? 'pwa';
  }

  private firstAllowedPage(): string {
    const team = this.accountEquipoService.selectedAccountEquipo$.value;
    if (!team) return '/auth/login';
    const allowed = ALLOWED_PAGES.find(([grant]) => this.userService.checkForGrant(grant, true, false));
    return allowed ? `/account/${team.id}/${allowed[1]}` : '/user/profile';
  }

  // The record bus calls the handlers in the order of their registration, so this order is what the consumers see.
  private initServices(): void {
    const services = [
      this.easyStatsService,
      this.accountService,
      this.accountEquipoService,
      this.actionService,
      this.basicDataService,
      this.csvDownloadService,
      this.gameHandlerService,
      this.gameStatsHandlerService,
      this.gameService,
      this.gameDataService,
      this.websocketService,
      this.realtimeGameDataService,
      this.loadingService,
      this.gameLoadingService,
      this.gameSeedService,
      this.eventFeedService,
      this.playTimeService,
      this.goalConsumerService,
      this.goalkeeperEfficiencyConsumerService,
      this.lostBallConsumerService,
      this.miscEventConsumerService,
      this.overviewConsumerService,
      this.playerEventListConsumerService,
      this.possessionsConsumerService,
      this.suspensionConsumerService,
      this.timelineConsumerService,
      this.playByPlayProducerService,
      this.teamOverviewSubConsumerService,
      this.gameSystemConsumerService,
      this.storageService,
      this.teamValidationService,
      this.teamService,
      this.handballTimerService,
      this.uiEventDispatcherService,
      this.userService,
      this.seasonService,
      this.dashboardsService,
      this.timerWrapperService,
      this.eventBufferService,
      this.houseKeepingService,
      this.videoTrackerService,
    ];
    services.forEach((service) => service.initCore(this));
  }
}

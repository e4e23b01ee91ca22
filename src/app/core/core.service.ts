/*
 * Builds the app's shared object in two stages. During construction it injects the services needed
 * from the start, settles the device, and hands itself first to the version check and then to a
 * fixed list of services through initCore. The services for games follow on demand:
 * loadGameServices imports them, places them on the same object and only then starts them in
 * order. Until that promise resolves, code must not count on their fields, although the types show
 * them as present. The other methods are small helpers for layout, navigation, dates and drawings,
 * which lean on the injected services or on neighbouring modules.
 */
import { HttpClient } from '@angular/common/http';
import { ApplicationRef, inject, Injectable, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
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
import type { CsvDownloadService } from '../game-engine/csv-download.service';
import type { EventBufferService } from '../game-engine/event-buffer.service';
import type { EventFeedService } from '../game-engine/event-feed.service';
import type { GameHandlerService } from '../game-engine/game-handler.service';
import type { GameService } from '../game-engine/game.service';
import type { GameStatsHandlerService } from '../game-engine/game-stats-handler.service';
import { HandballTimerService } from '../game-engine/handball-timer.service';
import { HouseKeepingService } from '../game-engine/house-keeping.service';
import type { PlayByPlayProducerService } from '../game-engine/play-by-play-producer.service';
import type { PlayTimeService } from '../game-engine/play-time.service';
import type { RealtimeGameDataService } from '../game-engine/realtime-game-data.service';
import type { TimerWrapperService } from '../game-engine/timer-wrapper.service';
import type { UiEventDispatcherService } from '../game-engine/ui-event-dispatcher.service';
import type { WebsocketService } from '../game-engine/websocket.service';
import { GameDataService } from '../game-engine/game-data.service';
import { TeamValidationService } from '../game-engine/team-validation.service';
import type { EasyStatsService } from '../stats-consumers/easy-stats.service';
import type { GameSeedService } from '../stats-consumers/game-seed.service';
import type { GameSystemConsumerService } from '../stats-consumers/game-system-consumer.service';
import type { GoalConsumerService } from '../stats-consumers/goal-consumer.service';
import type { GoalkeeperEfficiencyConsumerService } from '../stats-consumers/goalkeeper-efficiency-consumer.service';
import type { LostBallConsumerService } from '../stats-consumers/lost-ball-consumer.service';
import type { MiscEventConsumerService } from '../stats-consumers/misc-event-consumer.service';
import type { OverviewConsumerService } from '../stats-consumers/overview-consumer.service';
import type { PlayerEventListConsumerService } from '../stats-consumers/player-event-list-consumer.service';
import type { PossessionsConsumerService } from '../stats-consumers/possessions-consumer.service';
import type { SuspensionConsumerService } from '../stats-consumers/suspension-consumer.service';
import type { TeamOverviewSubConsumerService } from '../stats-consumers/team-overview-sub-consumer.service';
import type { TimelineConsumerService } from '../stats-consumers/timeline-consumer.service';
import type { DashboardsService } from '../stats-data/dashboards.service';
import type { ActionService } from '../tracking/action.service';
import { GameSystemService } from '../tracking/game-system.service';
import type { VideoTrackerService } from '../tracking/video/video-tracker.service';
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
import { PreparingPopoverController } from './preparing-popover-controller';
import { SHORT_TOOLTIPS } from './short-tooltips';
import { DesktopShellService } from './version/desktop-shell.service';
import { VersionService } from './version/version.service';

/**
 * The value pwa also covers whatever findDevice doesn't recognize, such as a plain browser on a
 * phone or a desktop shell on Linux.
 */
export type Device = 'ios' | 'android' | 'pwa' | 'mac' | 'windows';

/**
 * The part of a game service that createGameServices relies on. Services get the facade handed
 * over by this call; injecting it in their constructors would form a circle, as the facade is
 * itself being built while it injects them.
 */
interface Service {
  initCore(core: CoreService): void;
}

/** Below this width a screen counts as a phone's. */
const MOBILE_WIDTH = 768;

/**
 * Keyed by the platform name that the desktop shell reports. Other names yield undefined at run
 * time, which the type doesn't show, so findDevice adds the fallback.
 */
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
  /**
   * Serves only as a trigger for isMobileDevice. The resize event carries no value, so two events
   * look equal to a signal; with an equal function that answers false, each one still notifies its
   * readers. It has to stand below platform, since fields are initialized from top to bottom.
   */
  private readonly resized = toSignal(this.platform.resize, { equal: () => false });
  readonly appRef = inject(ApplicationRef);
  readonly sanitizer = inject(DomSanitizer);
  readonly navCtrl = inject(NavController);
  readonly modalCtrl = inject(ModalController);
  readonly loadingCtrl = inject(LoadingController);
  readonly popoverCtrl = inject(PreparingPopoverController);
  readonly toastCtrl = inject(ToastController);
  readonly http = inject(HttpClient);
  readonly trans = inject(TranslateService);
  readonly desktopShell = inject(DesktopShellService);
  readonly version = inject(VersionService);
  readonly accountService = inject(AccountService);
  readonly accountEquipoService = inject(AccountEquipoService);
  readonly seasonService = inject(SeasonService);
  readonly basicDataService = inject(BasicDataService);
  readonly gameDataService = inject(GameDataService);
  readonly loadingService = inject(LoadingService);
  readonly gameLoadingService = inject(GameLoadingService);
  readonly storageService = inject(StorageService);
  readonly sessionService = inject(SessionService);
  readonly teamValidationService = inject(TeamValidationService);
  readonly teamService = inject(TeamService);
  readonly handballTimerService = inject(HandballTimerService);
  readonly userService = inject(UserService);
  readonly i18nService = inject(I18nService);
  readonly houseKeepingService = inject(HouseKeepingService);
  readonly gameSystemService = inject(GameSystemService);
  readonly externalScoutingService = inject(ExternalScoutingService);
  readonly myTeamFilesService = inject(MyTeamFilesService);
  readonly myTeamFoldersService = inject(MyTeamFoldersService);
  readonly myTeamPlayersService = inject(MyTeamPlayersService);

  // Absent until `loadGameServices` has brought them.
  declare readonly easyStatsService: EasyStatsService;
  /**
   * With declare, the class creates no property of its own for these fields. They are filled by
   * Object.assign in createGameServices, under the names used as keys in game-services, so a field
   * and its key must be renamed together.
   */
  declare readonly actionService: ActionService;
  declare readonly csvDownloadService: CsvDownloadService;
  declare readonly gameHandlerService: GameHandlerService;
  declare readonly gameStatsHandlerService: GameStatsHandlerService;
  declare readonly gameService: GameService;
  declare readonly websocketService: WebsocketService;
  declare readonly realtimeGameDataService: RealtimeGameDataService;
  declare readonly gameSeedService: GameSeedService;
  declare readonly eventFeedService: EventFeedService;
  declare readonly playTimeService: PlayTimeService;
  declare readonly goalConsumerService: GoalConsumerService;
  declare readonly goalkeeperEfficiencyConsumerService: GoalkeeperEfficiencyConsumerService;
  declare readonly lostBallConsumerService: LostBallConsumerService;
  declare readonly miscEventConsumerService: MiscEventConsumerService;
  declare readonly overviewConsumerService: OverviewConsumerService;
  declare readonly playerEventListConsumerService: PlayerEventListConsumerService;
  declare readonly possessionsConsumerService: PossessionsConsumerService;
  declare readonly suspensionConsumerService: SuspensionConsumerService;
  declare readonly timelineConsumerService: TimelineConsumerService;
  declare readonly playByPlayProducerService: PlayByPlayProducerService;
  declare readonly teamOverviewSubConsumerService: TeamOverviewSubConsumerService;
  declare readonly gameSystemConsumerService: GameSystemConsumerService;
  declare readonly uiEventDispatcherService: UiEventDispatcherService;
  declare readonly timerWrapperService: TimerWrapperService;
  declare readonly eventBufferService: EventBufferService;
  declare readonly videoTrackerService: VideoTrackerService;
  declare readonly dashboardsService: DashboardsService;

  readonly positionMap = POSITION_MAP;
  /**
   * Holds pwa only until the constructor has called findDevice. That happens before any service
   * receives the facade, so initCore can rely on the final value.
   */
  readonly device: Device = 'pwa';
  /**
   * The same news as appIsStable, for code that needs the answer at once and can't subscribe. It
   * never returns to false.
   */
  stable = false;
  /** Emits once, when the app has first come to rest. */
  readonly appIsStable = this.appRef.isStable.pipe(first(Boolean), shareReplay(1));

  private readonly logger = inject(Logger);
  private readonly injector = inject(Injector);
  /**
   * The running or finished load, shared by all callers. It is undefined before the first call and
   * again after a failure.
   */
  private gameServices?: Promise<void>;
  private mobileMenuOpen = false;

  /**
   * The order matters: the device is found first, because the version check receives this facade
   * and may read it, and the version check precedes the initCore calls. All fields above are
   * already filled when this body runs, except those of the game services.
   */
  constructor() {
    this.appIsStable.subscribe(() => (this.stable = true));
    this.device = this.findDevice();
    this.version.init(this);
    this.initServices();
    inject(AnalyticsService).start();
  }

  /**
   * Resolves once the services that track, replay and count a game are there. They make up much of the app, and nobody
   * needs them to sign in: the routes of all pages about games wait for them.
   */
  loadGameServices(): Promise<void> {
    // Calls that arrive while the import is running get the same promise, so the services are
    // placed and started once. After a failure the field is cleared and the error thrown on, so
    // those who wait see the rejection while a later call starts afresh.
    this.gameServices ??= this.createGameServices().catch((error: unknown) => {
      this.gameServices = undefined; // the next page tries again
      throw error;
    });
    return this.gameServices;
  }

  /** Whoever shows something by it is drawn anew when the window changes, for example on a turned tablet. */
  get isMobileDevice(): boolean {
    // The value is of no use; reading it registers whoever asks, a template or a computed, as a
    // reader of the signal. Without this line a cached result would outlive a change of the
    // window.
    this.resized();
    // The width is asked for anew each time. At 767 this is true, at 768 false.
    return this.platform.width() < MOBILE_WIDTH;
  }

  get isMobileMenuOpen(): boolean {
    return this.mobileMenuOpen;
  }

  /**
   * Despite its name it switches the flag behind isMobileMenuOpen and has no effect on
   * isMobileDevice.
   */
  toggleMobileDevice(): void {
    this.mobileMenuOpen = !this.mobileMenuOpen;
  }

  /** Opens the first page that the grants of the selected team account allow. */
  navigateToUserAllowedPlace(): void {
    // Goes to the page as a new root, so the page left behind is not offered for going back. The
    // result of the navigation is not awaited.
    void this.navCtrl.navigateRoot(this.firstAllowedPage());
  }

  /** Reads a UTC time such as "1970-01-01 00:00:00". */
  getDateFromTimestamp(text: string): Date {
    // Splits at hyphens, blanks and colons, so "1970-01-01 00:00:00" gives the six numbers 1970,
    // 1, 1, 0, 0, 0. A missing or unreadable part becomes NaN and makes the whole date invalid
    // instead of throwing: "yesterday" gives a Date whose getTime is NaN, and so does a date
    // without a time.
    const [year, month, day, hour, minute, second] = text.split(/[- :]/).map((part) => parseInt(part, 10));
    // Date.UTC counts months from 0, hence the subtraction: January comes in as 1 and goes on as
    // 0.
    return new Date(Date.UTC(year, month - 1, day, hour, minute, second));
  }

  /**
   * The key must match exactly, upper and lower case included. "SUP%7v6" has a text, "sup%7v6"
   * gives undefined.
   */
  getShortTooltip(key: string): string | undefined {
    return SHORT_TOOLTIPS[key];
  }

  /**
   * The stroke width comes first although it has a default, so a caller who wants that default
   * must pass undefined in its place.
   */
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
    // An entry whose position is invalid is passed to this callback, which logs it and doesn't
    // throw.
    return shootingFieldSvg(model, fillColor, labelColor, markers, (entry) =>
      this.logger.error('SVG position invalid for ', entry),
    );
  }

  /**
   * Tells the installed app from a browser first, then asks the desktop shell. It reads only
   * injected services, so the constructor can call it before any initCore has run.
   */
  private findDevice(): Device {
    const { platform, desktopShell } = this;
    // A browser on a phone matches ios or android as well as mobileweb. Without this condition it
    // would be taken for the installed app.
    if (!platform.is('mobileweb')) {
      if (platform.is('ios')) return 'ios';
      if (platform.is('android')) return 'android';
    }
    // Reached by browsers and by the desktop shell. Where no shell reports a platform, the lookup
    // finds no entry and the answer is pwa.
    return DESKTOP_DEVICES[desktopShell.platform ?? ''] ?? 'pwa';
  }

  /**
   * Looks at the account selected at this moment; a later selection has no effect on the page
   * already chosen.
   */
  private firstAllowedPage(): string {
    const team = this.accountEquipoService.selectedAccountEquipo$.value;
    if (!team) return '/auth/login';
    // The search follows the page table, not the order in which the grants were given. An account
    // 5 with the grants dashboard and manage_teams matches manage_teams first, which gives
    // /account/5/team/select.
    const allowed = ALLOWED_PAGES.find(([grant]) => this.userService.checkForGrant(grant, true, false));
    return allowed ? `/account/${team.id}/${allowed[1]}` : '/user/profile';
  }

  /**
   * The imports of these services at the top are types only and vanish when compiled, so that
   * their code can arrive with this dynamic import. A plain import of one of them here would pull
   * it into the start of the app.
   */
  private async createGameServices(): Promise<void> {
    const { gameServices } = await import('./game-services');
    // The services are fetched through the stored injector because inject no longer works after an
    // await. Object.entries keeps the order in which the keys are written, which thereby becomes
    // the order of the initCore calls.
    const services = Object.entries(gameServices).map(
      ([name, type]) => [name, this.injector.get<Service>(type)] as const,
    );
    // All fields are set before the first initCore runs, so a service can reach any other through
    // the facade, even one that starts after it.
    Object.assign(this, Object.fromEntries(services));
    // If one initCore throws, the load counts as failed, and the next attempt calls initCore again
    // from the first service on.
    services.forEach(([, service]) => service.initCore(this));
  }

  /**
   * Runs inside the constructor, when the game services are still absent, so none of these may use
   * them directly in initCore. The services are started one after another in the order of this
   * array, and results of initCore are not awaited. An injected service that needs the facade at
   * the start has to be added here, at a place that suits what it depends on.
   */
  private initServices(): void {
    const services = [
      this.accountService,
      this.accountEquipoService,
      this.basicDataService,
      this.gameDataService,
      this.loadingService,
      this.gameLoadingService,
      this.storageService,
      this.teamValidationService,
      this.teamService,
      this.handballTimerService,
      this.userService,
      this.seasonService,
      this.houseKeepingService,
    ];
    services.forEach((service) => service.initCore(this));
  }
}

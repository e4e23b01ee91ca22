/*
 * Checks the facade against the real services, with only the platform, the desktop shell, the
 * navigation and the version check replaced. The create helper configures the test bed and returns
 * the facade, and the tests vary what the fake platform and shell report. The two lists of names
 * fix the order in which initCore has to run, for the services present from the start and for
 * those loaded later. The screen and navigateRoot objects are shared by all tests, so the tests
 * read the last call or set the width themselves.
 */
import 'fake-indexeddb/auto';
import { provideHttpClient } from '@angular/common/http';
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController, Platform, provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import type { AccountEquipo } from '../api/model/account.model';
import { CoreService } from './core.service';
import { DesktopShellService } from './version/desktop-shell.service';
import { VersionService } from './version/version.service';

/**
 * Follows the array in initServices, not the order of the fields: seasonService comes after
 * userService here.
 */
const SERVICES_IN_ORDER = [
  'accountService accountEquipoService basicDataService gameDataService loadingService gameLoadingService',
  'storageService teamValidationService teamService handballTimerService userService seasonService houseKeepingService',
].flatMap((line) => line.split(' '));

/**
 * These run only once loadGameServices has imported them, in the order of the entries in
 * game-services.
 */
const GAME_SERVICES_IN_ORDER = [
  'easyStatsService actionService csvDownloadService gameHandlerService gameStatsHandlerService gameService',
  'websocketService realtimeGameDataService gameSeedService eventFeedService playTimeService goalConsumerService',
  'goalkeeperEfficiencyConsumerService lostBallConsumerService miscEventConsumerService overviewConsumerService',
  'playerEventListConsumerService possessionsConsumerService suspensionConsumerService timelineConsumerService',
  'playByPlayProducerService teamOverviewSubConsumerService gameSystemConsumerService uiEventDispatcherService',
  'timerWrapperService eventBufferService videoTrackerService dashboardsService',
].flatMap((line) => line.split(' '));

describe('CoreService', () => {
  const navigateRoot = vi.fn();
  const screen = { width: 1024, resize: new Subject<void>() };
  // Both arguments feed findDevice: the names that Platform.is answers with true, and what the
  // desktop shell reports.
  const create = (platforms: string[] = [], shellPlatform?: string) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideIonicAngular(),
        provideTranslateService({}),
        {
          provide: Platform,
          useValue: {
            is: (name: string) => platforms.includes(name),
            width: () => screen.width,
            resize: screen.resize,
          },
        },
        { provide: DesktopShellService, useValue: { platform: shellPlatform } },
        { provide: NavController, useValue: { navigateRoot } },
        { provide: VersionService, useValue: { init: vi.fn() } },
      ],
    });
    return TestBed.inject(CoreService);
  };

  // The mobileweb row shows that a browser on a phone counts as pwa although ios matches too. A
  // shell on linux has no entry in the table of desktops and falls back to pwa.
  it.each([
    [['ios', 'capacitor'], undefined, 'ios'],
    [['ios', 'mobileweb'], undefined, 'pwa'],
    [['android'], undefined, 'android'],
    [['desktop'], undefined, 'pwa'],
    [['desktop'], 'darwin', 'mac'],
    [['desktop'], 'win32', 'windows'],
    [['desktop'], 'linux', 'pwa'],
  ])('takes %o with the shell platform %s for %s', (platforms, shellPlatform, device) => {
    expect(create(platforms, shellPlatform).device).toBe(device);
  });

  it('hands itself to the services in the order that the consumers rely on, after the version check', async () => {
    const order: string[] = [];
    const core = create();
    await core.loadGameServices();
    // Each initCore is replaced on the service instances themselves. The second facade below
    // injects the same instances and so calls the recorders.
    for (const [name, service] of Object.entries(core) as [string, { initCore?: () => void } | undefined][]) {
      if (service?.initCore) service.initCore = () => order.push(name);
    }
    // Noting the device proves that it was already settled when the version check got the facade.
    vi.spyOn(core.version, 'init').mockImplementation(({ device }) => void order.push(`version on ${device}`));
    // The field initializers call inject, so a facade made with new needs an injection context.
    const restarted = TestBed.runInInjectionContext(() => new CoreService());
    expect(order).toEqual(['version on pwa', ...SERVICES_IN_ORDER]);
    // Empties the array in place, because the recorders hold on to this very array.
    order.length = 0;
    // Two calls at once must share one load; a second run would list every name twice.
    await Promise.all([restarted.loadGameServices(), restarted.loadGameServices()]);
    expect(order).toEqual(GAME_SERVICES_IN_ORDER);
  });

  // An empty list still makes a selected account, which leads to the profile, while undefined
  // becomes null, no account at all, and leads to the login. With two grants the order of the page
  // table decides, not that of the grants.
  it.each([
    [['dashboard'], '/account/5/my-dashboards'],
    [['dashboard', 'manage_teams'], '/account/5/team/select'],
    [['scouting', 'track_game'], '/account/5/game/track'],
    [[], '/user/profile'],
    [undefined, '/auth/login'],
  ])('opens with the grants %o the page %s', (grants, page) => {
    const core = create();
    core.accountEquipoService.selectedAccountEquipo$.next(grants ? ({ id: 5, grants } as AccountEquipo) : null);
    core.navigateToUserAllowedPlace();
    expect(navigateRoot).toHaveBeenLastCalledWith(page);
  });

  // A computed value keeps its result until a signal it has read changes, so this fails if
  // isMobileDevice reads the width alone. The widths 768 and 767 mark the limit: only the latter
  // is a phone.
  it('tells what is drawn by the width of the window that it has changed', () => {
    const core = create();
    const isPhone = computed(() => core.isMobileDevice);
    const shown = [1024, 768, 767, 768].map((width) => {
      screen.width = width;
      screen.resize.next();
      return isPhone();
    });
    expect(shown).toEqual([false, false, true, false]);
  });

  // The last lookup differs only in case, and finds nothing.
  it('knows dates and column headers', () => {
    const core = create();
    expect(core.getDateFromTimestamp('1970-01-01 00:00:00').getTime()).toBe(0);
    expect(core.getDateFromTimestamp('yesterday').getTime()).toBeNaN();
    expect(core.getShortTooltip('SUP%7v6')).toBe('Superiority Eff 7vs6 %');
    expect(core.getShortTooltip('sup%7v6')).toBeUndefined();
  });
});

/*
 * Tests the page as a plain object, without its template. `openPage` builds it over fakes and
 * returns the subjects for the game, the address and the navigation, so that a test can play the
 * outside world. The clock is faked too, which lets minutes of refreshing pass at once. Protected
 * members are reached with brackets.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, NavigationStart, Router } from '@angular/router';
import { BehaviorSubject, Subject } from 'rxjs';
import type { StoredGameDto } from '../../api/model/game.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { HistoricStatsComponent } from './historic-stats.component';

/**
 * By default a started game from a video, with the id that is in the address of `openPage`.
 */
const game = (other: Partial<StoredGameDto> = {}): StoredGameDto =>
  ({ id: 5, gameStatus: 'started', gameMode: 'POST_LIVE_VIDEO_MODE', ...other }) as StoredGameDto;

/** The page of game 5, before any answer. */
function openPage(grants: string[] = ['view_game', 'create_game']) {
  const toasts: string[] = [];
  const navigation$ = new Subject<NavigationStart>();
  // A Map is enough for the address, as the page only calls get('id'). The subject hands it over
  // on subscribing, so the first read happens in the constructor.
  const params$ = new BehaviorSubject(new Map([['id', '5']]));
  const game$ = new BehaviorSubject<StoredGameDto | null>(null);
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ id: 7 }) },
    gameDataService: {
      game$,
      getGameSystemEnabledFlag: async () => undefined,
      readGame: vi.fn((..._request: unknown[]) => new Promise<StoredGameDto>(() => undefined)),
      readGameSystems: async () => undefined,
    },
    gameHandlerService: { continueGame: vi.fn(async () => undefined) },
    loadingService: { dismiss: async () => undefined, present: async () => undefined },
    navCtrl: { navigateRoot: vi.fn(async () => true) },
    toastCtrl: {
      // The message counts as soon as the toast is created.
      create: async ({ message }: { message: string }) => {
        toasts.push(message);
        return { present: async () => undefined };
      },
    },
    trans: { instant: (text: string) => text },
    userService: { checkForGrant: (grant: string) => grants.includes(grant) },
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: ActivatedRoute, useValue: { paramMap: params$ } },
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { error() {} } },
      { provide: Router, useValue: { events: navigation$ } },
    ],
  });
  // The page calls inject and takeUntilDestroyed while it is built, which works only in an
  // injection context. Its DestroyRef thereby belongs to the test module.
  const page = TestBed.runInInjectionContext(() => new HistoricStatsComponent());
  // Unless a test gives it another answer, this promise never settles: it brings neither a game
  // nor a failure.
  const { readGame } = core.gameDataService;
  return { core, game$, navigation$, page, params$, readGame, toasts };
}

// Before each page is built, so that its interval runs on the faked clock.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('shows the game of its address only, and reads it anew whenever it comes back', () => {
  const { game$, page, params$, readGame } = openPage();
  expect(readGame.mock.calls).toEqual([[5, null, false, true]]);
  game$.next(game({ id: 4 }));
  expect(page['game']).toBeNull();
  game$.next(game());
  expect(page['game']).toEqual(game());
  // The same id again, as when the user returns to the page, must still lead to a second read.
  params$.next(new Map([['id', '5']]));
  expect(readGame).toHaveBeenCalledTimes(2);
});

it('reads nothing for somebody who may see no games', () => {
  expect(openPage([]).readGame).not.toHaveBeenCalled();
});

it('refreshes in the chosen interval, until it is switched off, left or at an end', () => {
  const { game$, navigation$, page, readGame } = openPage();
  // Forgets the earlier calls first, so only the reads within these seconds count.
  const readsIn = (seconds: number) => {
    readGame.mockClear();
    vi.advanceTimersByTime(seconds * 1000);
    return readGame.mock.calls.length;
  };
  game$.next(game());
  // Showing a started game doesn't start the refreshing by itself.
  expect(readsIn(120)).toBe(0);
  // In a minute 30 seconds give 2 reads and 10 seconds give 6. If the first interval went on
  // beside the second, there would be 8.
  for (const seconds of [30, 10]) {
    page.refreshIntervalTime = seconds;
    page.resetInterval();
    expect(readsIn(60)).toBe(60 / seconds);
  }
  // The button, a navigation and both final states must each end a running interval and also clear
  // its handle.
  for (const stop of [
    () => page.stopInterval(),
    () => navigation$.next(new NavigationStart(1, '/')),
    () => game$.next(game({ gameStatus: 'ended' })),
    () => game$.next(game({ gameStatus: 'saved' })),
  ]) {
    page.startInterval();
    stop();
    expect([readsIn(120), page.refreshInterval]).toEqual([0, undefined]);
  }
});

it('tells once that the game cannot be read, and goes on trying', async () => {
  const { game$, page, readGame, toasts } = openPage();
  readGame.mockRejectedValue(undefined);
  page.startInterval();
  // The async variant lets the rejections be handled between the ticks. The synchronous one would
  // run all the ticks before any of them.
  await vi.advanceTimersByTimeAsync(180_000);
  // The first of the four reads is the one at the opening, which stays pending. The other three
  // fail, yet there is one toast.
  expect([readGame.mock.calls.length, toasts.length, page['hasFailed']]).toEqual([4, 1, true]);
  game$.next(game());
  expect(page['hasFailed']).toBe(false);
});

describe('a game from a video', () => {
  const saved = game({ gameStatus: 'saved' });

  // One grant of the two is enough, and seeing games is not. The last two rows have the grant but
  // the wrong mode or status.
  it.each([
    [saved, ['track_game'], true],
    [saved, ['view_game'], false],
    [game({ gameStatus: 'saved', gameMode: 'LIVE_MODE' }), ['create_game'], false],
    [game({ gameStatus: 'ended' }), ['create_game'], false],
  ])('%# can be taken up again or not', (stored, grants, expected) => {
    expect(openPage(grants).page['canContinue'](stored)).toBe(expected);
  });

  it('leaves the page before it is read, and stays away once it is tracked', async () => {
    const { core, page, readGame } = openPage();
    // The check sits inside the read, so it proves that the statistics were hidden before the game
    // was asked for.
    readGame.mockImplementation(async () => {
      expect(page['isContinuing']).toBe(true);
      return saved;
    });
    await page['continueTracking']();
    expect(core.gameHandlerService.continueGame).toHaveBeenCalledWith(saved);
    // The 7 is the id of the faked account, and the end of the path goes with the mode of the
    // game.
    expect(core.navCtrl.navigateRoot).toHaveBeenCalledWith('/account/7/game/manage/arena/post-live-video');
    expect(page['isContinuing']).toBe(true);
  });

  it('is left alone when the user goes back before it is read', async () => {
    const { core, page, readGame } = openPage();
    readGame.mockImplementation(async () => {
      // Destroys the module, and with it the DestroyRef of the page, just while the game is being
      // read: the user has left.
      TestBed.resetTestingModule();
      return saved;
    });
    await page['continueTracking']();
    expect(core.gameHandlerService.continueGame).not.toHaveBeenCalled();
  });

  it('comes back when it has ended meanwhile, or a step fails', async () => {
    const { core, page, readGame, toasts } = openPage();
    // A game that has ended is no failure, so no toast appears.
    readGame.mockResolvedValueOnce(game({ gameStatus: 'ended' }));
    await page['continueTracking']();
    expect([page['isContinuing'], toasts.length]).toEqual([false, 0]);
    readGame.mockResolvedValueOnce(saved);
    // Fails after the read and the check, at the last step before the tracking page would open.
    core.gameHandlerService.continueGame.mockRejectedValueOnce(new Error('refused'));
    await page['continueTracking']();
    expect([page['isContinuing'], toasts.length]).toEqual([false, 1]);
    expect(core.navCtrl.navigateRoot).not.toHaveBeenCalled();
  });
});

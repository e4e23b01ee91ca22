/*
 * Runs the upload of pending games against the real local store on a fake IndexedDB, with a
 * stubbed back end. `start` stores four pending games, of which only 31 and 33 belong to a live
 * team account of the user. An uploaded game leaves two entries in `posts`: first its records,
 * then its end with statistics counted from what the back end returned in between. `isOffered`
 * searches anew and tells whether anything is still pending, so tests call it before and after
 * `processPendingGame`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { settled } from '../accounts/accounts.fixture';
import type { AccountEquipo } from '../api/model/account.model';
import type { PlayByPlayDto, StoredGameDto, UpdateGameResultDto } from '../api/model/game.model';
import { fakeCore } from '../core/core.fixture';
import { Logger } from '../core/logger';
import { type LocalGameRow, LocalGameStore } from './data/local-game-store.service';
import { holdGame } from './data/tracked-games';
import { HouseKeepingService } from './house-keeping.service';

const date = '2026-01-31T18:30:00.000+01:00';
const goal = (orderId: number, teamMarker: string) => ({ orderId, event: 'GOAL', teamMarker }) as PlayByPlayDto;
/**
 * The back end's copy below lacks this third record, so a test can tell local records from
 * returned ones. It adds no goal: the records make 1:1.
 */
const save = { ...goal(3, 'HOME'), event: 'SAVE' } as PlayByPlayDto;

/** Games of the team accounts 5 (the user's), 6 (deleted) and 7 (not his). */
const games = [
  [31, 5],
  [32, 6],
  [33, 5],
  [34, 7],
];

describe('HouseKeepingService', () => {
  // `change` is laid over all four rows, so 31 and 33 behave alike unless a test singles one out.
  async function start(change: Partial<LocalGameRow> = {}) {
    TestBed.configureTestingModule({
      providers: [{ provide: Logger, useValue: { debug() {}, error() {} } }],
    });
    const localGames = TestBed.inject(LocalGameStore);
    for (const [srvId, accountEquipoId] of games) {
      const row = {
        srvId,
        accountEquipoId,
        isUploadPending: 1,
        date,
        gameMode: 'LIVE_MODE',
        goalsHome: 0,
        goalsVisitor: 0,
        accessHash: 'address',
      };
      await localGames.saveGame({ ...row, gameEnded: false, ...change } as LocalGameRow);
      // Stored out of order, as the back end returns them too; the replay has to sort by
      // `orderId`.
      await localGames.replacePlayByPlay(srvId, [goal(2, 'VISITOR'), goal(1, 'HOME'), save]);
    }
    /** What the back end was told, in order. */
    const posts: [gameId: number, accountEquipoId: number | null | undefined, result: UpdateGameResultDto][] = [];
    const replayed: number[] = [];
    const toasts: string[] = [];
    const core = fakeCore({
      gameDataService: {
        localGames,
        // Matters only while `gameEnded$` is false. Otherwise 33 is pending like any other game.
        getGameIdRunning: () => 33,
        updateGame: vi.fn(async (gameId: number, result: UpdateGameResultDto, accountEquipoId?: number | null) => {
          posts.push([gameId, accountEquipoId, result]);
        }),
        readGameSystems: async () => undefined,
        getGameSystemEnabledFlag: async () => undefined,
        // Echoes the score of the latest post, as a back end that has stored it would. Before the
        // first post both goals are undefined.
        readGame: async (id: number) =>
          ({
            id,
            date,
            accessHash: 'address',
            goalsHome: posts.at(-1)?.[2].goalsHome,
            goalsVisitor: posts.at(-1)?.[2].goalsVisitor,
            playByPlayDto: [goal(2, 'VISITOR'), goal(1, 'HOME')],
          }) as StoredGameDto,
      },
      gameStatsHandlerService: {
        init: () => undefined,
        addPlayByPlayEvent: ({ orderId }: PlayByPlayDto) => void replayed.push(orderId),
      },
      goalConsumerService: {
        transformToPlayerStatisticsDto: () => [{ playerScore: 1 }],
        transformToTeamStatisticsDto: () => [],
        transformToLineupStatisticsDto: () => [],
      },
      teamOverviewSubConsumerService: { getPlayerStatisticsDto: () => new Map() },
      overviewConsumerService: { generateTeamStatsDto: () => new Map() },
      accountEquipoService: { accountEquipos$: new BehaviorSubject<AccountEquipo[] | null>(null) },
      handballTimerService: { gameEnded$: new BehaviorSubject(true) },
      loadingService: { present: vi.fn(async () => {}), dismiss: vi.fn(async () => {}) },
      toastCtrl: {
        create: async ({ message }: { message: string }) => ({ present: async () => void toasts.push(message) }),
      },
      trans: { instant: (text: string) => text },
    });
    const service = TestBed.inject(HouseKeepingService);
    service.initCore(core);
    await settled();
    // The team accounts are still null, so the search gives nothing although four rows wait.
    expect(service.hasPendingUploads$.value).toBe(false);
    core.accountEquipoService.accountEquipos$.next([
      { id: 5, deleted: false },
      { id: 6, deleted: true },
    ] as AccountEquipo[]);
    // `checkForPendingUploads` returns before its search is done, so the subject is read only
    // after things have settled.
    const isOffered = async () => {
      service.checkForPendingUploads();
      await settled();
      return service.hasPendingUploads$.value;
    };
    return { core, service, posts, replayed, toasts, isOffered };
  }

  // The stored score of a cut-off game is still 0:0, so its goals are counted from the records. An
  // ended game and one from a video keep the score of their row, even where the records say 1:1.
  it.each([
    ['cut off', {}, [1, 1]],
    ['ended', { gameEnded: true, goalsHome: 30, goalsVisitor: 28 }, [30, 28]],
    ['tracked from a video', { gameMode: 'POST_LIVE_VIDEO_MODE' as const, goalsHome: 3 }, [3, 0]],
  ])('uploads the records of a game that was %s, then its end with statistics', async (_, change, goals) => {
    const { service, posts, replayed, isOffered } = await start(change);
    expect(await isOffered()).toBe(true);
    await service.processPendingGame();
    expect(posts.map(([gameId, accountEquipoId]) => [gameId, accountEquipoId])).toEqual([
      [31, 5],
      [31, 5],
      [33, 5],
      [33, 5],
    ]);
    // Both results are of game 31: the records, then the end.
    const [[, , first], [, , last]] = posts;
    expect([first.goalsHome, first.goalsVisitor]).toEqual(goals);
    // The status comes with the second post only, once the statistics have been counted.
    expect(first).not.toHaveProperty('gameStatus');
    expect(first.playByPlayDto).toHaveLength(3);
    expect(last).toMatchObject({ gameStatus: 'ended', gameEnded: true, goalsHome: goals[0], playerStatsDto: [{}] });
    // Each game is replayed once from the back end's two records, in the order of `orderId`; the
    // save isn't among them.
    expect(replayed).toEqual([1, 2, 1, 2]);
    expect(await isOffered()).toBe(false);
  });

  it('brings the rest of a game that another window has ended too soon', async () => {
    const { core, service, posts } = await start();
    // Taken out before the replacement, which would otherwise call itself without end.
    const { readGame } = core.gameDataService;
    core.gameDataService.readGame = async (id: number) => ({ ...(await readGame(id)), gameEnded: true });
    await service.processPendingGame();
    expect(posts[0][2]).toMatchObject({ gameEnded: true, goalsHome: 1, goalsVisitor: 1 });
  });

  it('keeps the goals of a cut-off game that only the back end has, since the device was full', async () => {
    const { core, service, posts } = await start();
    // With no local records the first post says 0:0. The back end still returns its two goals, and
    // these make the 1:1 of the second post.
    await core.gameDataService.localGames.replacePlayByPlay(31, []);
    await service.processPendingGame();
    expect(posts.slice(0, 2).map(([, , { goalsHome, goalsVisitor }]) => [goalsHome, goalsVisitor])).toEqual([
      [0, 0],
      [1, 1],
    ]);
  });

  it('uploads nothing into another game that has got the number of an old one', async () => {
    // The hash differs from the back end's `address`, so it isn't the same game. The offer looks
    // at local rows only and therefore still stands until the upload has compared them and cleared
    // the mark.
    const { service, posts, isOffered } = await start({ accessHash: 'former' });
    expect(await isOffered()).toBe(true);
    await service.processPendingGame();
    expect(posts).toEqual([]);
    expect(await isOffered()).toBe(false);
  });

  // All three fail with status 404, so the message in the body decides. Only the one for an
  // unknown game clears the pending mark silently; any other error is rethrown, shows a toast and
  // leaves the game pending.
  it.each([
    ['gives up a game that is unknown to the back end', { message: 'This game does not exist.' }, false],
    ['offers a game again where the network wants a sign-in first', '<html></html>', true],
    ['offers a game again whose team account was deleted', { message: 'This team account does not exist.' }, true],
  ])('%s', async (_, error, isOfferedAgain) => {
    const { core, service, posts, toasts, isOffered } = await start();
    core.gameDataService.readGame = () => Promise.reject(new HttpErrorResponse({ status: 404, error }));
    await service.processPendingGame();
    expect(posts).toEqual([]);
    expect([await isOffered(), toasts.length > 0]).toEqual([isOfferedAgain, isOfferedAgain]);
  });

  it.each([true, false])(
    'asks which version of a game stays that was also tracked elsewhere (own: %s)',
    async (data) => {
      // The mark of the back end's records isn't among `knownSaves`, so the user is asked for each
      // of the two games. Keeping his own gives 2 × 2 posts, the other answer none, and both
      // settle the matter.
      const { core, service, posts, isOffered } = await start({ gameMode: 'POST_LIVE_VIDEO_MODE', knownSaves: [0] });
      const create = async () => ({ present: async () => undefined, onDidDismiss: async () => ({ data }) });
      Object.assign(core, { popoverCtrl: { create } });
      await service.processPendingGame();
      expect(posts).toHaveLength(data ? 4 : 0);
      expect(await isOffered()).toBe(false);
    },
  );

  it('goes on after a game that fails, and offers it again', async () => {
    const { service, core, posts, toasts, isOffered } = await start();
    // Hits the first post of game 31. Its second post is never tried, while 33 gets both of its
    // own.
    core.gameDataService.updateGame.mockRejectedValueOnce(new Error('offline'));
    await service.processPendingGame();
    expect(posts.map(([gameId]) => gameId)).toEqual([33, 33]);
    expect(toasts).toEqual(['Statistics cannot be saved to the server, restore network connection and retry']);
    expect(await isOffered()).toBe(true);
    expect(core.loadingService.dismiss).toHaveBeenCalledTimes(1);
  });

  it('leaves a game alone that another window is tracking', async () => {
    // The number at the end of the lock's name marks game 31 as held; `other` names no game.
    const held = [{ name: 'velmora-game-31' }, { name: 'other' }];
    vi.stubGlobal('navigator', { locks: { query: async () => ({ held }) } });
    const { service, posts, isOffered } = await start();
    await service.processPendingGame();
    expect(posts.map(([gameId]) => gameId)).toEqual([33, 33]);
    // Game 31 is still marked as pending in the store, but a held game isn't offered.
    expect(await isOffered()).toBe(false);

    // This window's own game has ended. The browser may hold its lock for a moment longer.
    const locks = {
      query: async () => ({ held }),
      request: (_name: string, _mode: object, run: () => unknown) => run(),
    };
    vi.stubGlobal('navigator', { locks });
    // The promise never settles, so this window goes on holding 31. A hold of its own doesn't keep
    // the game from being offered.
    void holdGame(31, new Promise(() => undefined));
    expect(await isOffered()).toBe(true);
    vi.unstubAllGlobals();
  });

  it('leaves the consumers to a game that is being tracked', async () => {
    const { service, core, posts, isOffered } = await start();
    core.handballTimerService.gameEnded$.next(false);
    await expect(service.processPendingGame()).rejects.toThrow('A game is being tracked');
    expect(posts).toEqual([]);
    // Of the user's own games only 33 is now pending, and that is the running one, so nothing is
    // left to offer.
    await core.gameDataService.localGames.updateGame(31, { isUploadPending: 0 });
    expect(await isOffered()).toBe(false);
  });
});

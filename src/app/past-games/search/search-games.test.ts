/*
 * Checks the page together with its real actions and filters against a fake core, judging by the
 * requests sent and the toasts shown. `openPage` builds the page without rendering it and runs the
 * first load, so read counts begin at one. Dialogs take their answers from a queue in the order in
 * which they are opened. Many steps run on after the called method has resolved, and those are
 * awaited with `vi.waitFor`. Protected members are reached by bracket access.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { DateTime } from 'luxon';
import { BehaviorSubject, of } from 'rxjs';
import type { Season } from '../../api/model/account.model';
import type { GameFolderDto } from '../../api/model/game.model';
import type { Team } from '../../accounts/team.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { GameListItem } from '../../game-engine/data/game-list';
import type { VideoUploads } from '../../game-engine/data/video-upload.service';
import { PlayersService } from '../../my-team/players.service';
import type { GameOptionsInputs, GameOptionsResult } from '../game-options/game-options.model';
import { GameActions } from './game-actions.service';
import { GameFilters } from './game-filters.service';
import { SearchGameTableComponent } from './search-game-table.component';

/** The page of season 3. Its dialogs are closed at once, with the given answers. */
function openPage(...answers: unknown[]) {
  const toasts: string[] = [];
  // Answers nothing, as the page does not use the result of the call: games reach it through
  // `gameFilter$` alone.
  const read = vi.fn(async (..._filters: unknown[]) => undefined);
  const season = { id: 3, isCurrent: true } as Season;
  // One object serves as both popover and modal controller, so all dialogs share one queue of
  // answers and one count of openings.
  const dialogs = {
    create: vi.fn(async (_options: { componentProps?: object }) => ({
      // Takes the next answer when the closing is asked for. An exhausted queue gives undefined,
      // just like a dialog closed without a choice.
      onDidDismiss: async () => ({ data: answers.shift() }),
      present: async () => undefined,
    })),
  };
  // Makes a new mock for each method, so that their calls are counted apart and one can be made to
  // fail alone.
  const request = () => vi.fn(async (..._request: unknown[]): Promise<unknown> => undefined);
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ id: 7 }) },
    houseKeepingService: { hasPendingUploads$: new BehaviorSubject(false) },
    isMobileDevice: true,
    gameDataService: {
      gameFilter$: new BehaviorSubject<GameListItem[] | null>([{ id: 1 } as GameListItem]),
      gameFolders$: new BehaviorSubject<GameFolderDto[]>([]),
      videoUpload$: new BehaviorSubject<VideoUploads>({ uploads: new Map(), progress: 100 }),
      readGamesForFilter: read,
      readGameFolders: vi.fn(async () => undefined),
      readGame: vi.fn(async (): Promise<unknown> => ({
        trackers: [2],
        goalsHome: 3,
        date: 'then',
        playByPlayDto: [1],
      })),
      updateGame: request(),
      updateGameFolders: request(),
      deleteGame: request(),
      changeDateToGame: request(),
      changeTrackersToGame: request(),
      sendGameToXps: request(),
    },
    loadingService: { present: async () => undefined, dismiss: async () => undefined },
    modalCtrl: dialogs,
    navCtrl: { navigateForward: vi.fn(async () => true) },
    popoverCtrl: dialogs,
    seasonService: {
      selectedSeason$: new BehaviorSubject<Season | null>(null),
      seasons$: new BehaviorSubject([season]),
    },
    teamService: {
      getTeamTrackers: vi.fn(async () => true),
      teams$: new BehaviorSubject<Team[]>([]),
      trackers$: new BehaviorSubject([{ id: 1 }, { id: 2 }]),
    },
    toastCtrl: {
      create: async ({ message }: { message: string }) => {
        // Recorded on creation, in the order in which the toasts are made.
        toasts.push(message);
        return { present: async () => undefined };
      },
    },
    trans: { instant: (text: string) => text, stream: () => of({}) },
    userService: { checkForGrant: () => true, checkForXpsKey: () => true },
  });
  TestBed.configureTestingModule({
    providers: [
      GameActions,
      GameFilters,
      { provide: ActivatedRoute, useValue: { paramMap: of(null) } },
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { error() {} } },
      { provide: PlayersService, useValue: {} },
    ],
  });
  // The class is created directly, without its template. `inject` and `takeUntilDestroyed` need
  // the context given here, and the lifecycle hooks have to be called by hand.
  const page = TestBed.runInInjectionContext(() => new SearchGameTableComponent());
  page.ngOnInit();
  return { core, dialogs, filters: TestBed.inject(GameFilters), page, read, toasts };
}

describe('the list of past games', () => {
  it('is read with the filters that are set', async () => {
    const day = DateTime.fromISO('2026-03-05T21:30');
    // The answers for three openings of the date popover: a day, a mere closing, and the clear
    // button.
    const { core, filters, page, read } = openPage(day, undefined, '');
    const { readGameFolders } = core.gameDataService;
    // Folder 0 is sent as null. With neither team nor day set, `load` reads the folders of season
    // 3 too.
    expect([read.mock.lastCall, readGameFolders.mock.lastCall]).toEqual([[null, 3, undefined, undefined], [3]]);
    filters.selectedTeam = { _id: 12 } as Team;
    // The second opening is closed without an answer and keeps the day; the third clears it. The
    // time of 21:30 is not sent, and the team id goes out as text.
    for (const expected of ['2026-03-05', '2026-03-05', undefined]) {
      await page['openDateTimePopOver']();
      expect(read.mock.lastCall).toEqual([null, 3, '12', expected]);
    }
    page['selectFolder'](4);
    expect(read.mock.lastCall).toEqual(['4', 3, '12', undefined]);
    filters.selectedSeason = { id: 5 } as Season;
    filters.changeSeason();
    // The team filter of the former season is gone from both the request and the state.
    expect([read.mock.lastCall, filters.selectedTeam]).toEqual([['4', 5, undefined, undefined], null]);
  });

  it('shows nothing of the former page, and opens every game but a scheduled one', async () => {
    const { core, page } = openPage();
    // The stream already holds a game at this point. It belongs to what was listed before, so the
    // page must still be waiting.
    expect([page['games'], page['emptyText']]).toEqual([undefined, 'Please wait...']);
    core.gameDataService.gameFilter$.next(null);
    expect(page['emptyText']).toContain('Refresh');
    // The seasons must change first: the page looks at them only when `selectedSeason$` emits.
    core.seasonService.seasons$.next([]);
    core.seasonService.selectedSeason$.next(null);
    page.ngOnInit();
    // Without a season no request is sent and the list is set to empty, which ends the waiting
    // text.
    expect(page['emptyText']).toBeUndefined();
    for (const gameStatus of ['scheduled', 'saved'] as const) {
      await page['onGameSelected']({ id: 9, gameStatus } as GameListItem);
    }
    // One call for two games: the scheduled one led nowhere.
    expect(core.navCtrl.navigateForward.mock.calls).toEqual([['/account/7/game/9/stats']]);
  });

  it('is that of the only season when none is current, or of the newest on a phone', () => {
    const { core, page, read } = openPage();
    // Each row holds whether it is a phone, the ids of the seasons, and the season expected to be
    // read.
    for (const [isMobileDevice, ids, season] of [
      [false, [8], 8],
      [false, [8, 9], null],
      [true, [8, 9], 9],
    ] as const) {
      read.mockClear();
      // The page looks at this flag on each emission of the season, so it can be switched without
      // building a new page.
      Object.assign(core, { isMobileDevice });
      core.seasonService.seasons$.next(ids.map((id) => ({ id }) as Season));
      core.seasonService.selectedSeason$.next(null);
      page.ngOnInit();
      // The second argument of the request is the season id. When no season was settled there is
      // no call at all, which counts as null.
      expect(read.mock.lastCall?.[1] ?? null).toBe(season);
    }
  });

  it('is read again when an upload ends: at once, or when the page is next shown', async () => {
    const { core, page, read, toasts } = openPage();
    // Publishes a new state for one upload and returns how often the games have been read so far.
    const show = (gameId: number, status: 'uploading' | 'done' | 'error') => {
      const { uploads } = core.gameDataService.videoUpload$.value;
      const entry = { gameId, status, progress: 100, remainingSecsEstimate: 0 };
      // Copies the map but keeps the older entry objects, since the page tells known endings by
      // identity.
      core.gameDataService.videoUpload$.next({ uploads: new Map(uploads).set(gameId, entry), progress: 100 });
      return read.mock.calls.length;
    };
    // The first load counts as one and the finished upload makes it two. Starting upload 2 adds
    // nothing, although the map still holds the finished entry of game 1.
    expect([show(1, 'uploading'), show(1, 'done'), show(2, 'uploading')]).toEqual([1, 2, 2]);
    page.ionViewWillLeave();
    // The page is covered, so the ending is only noted and the count stays at two.
    expect(show(2, 'done')).toBe(2);
    page.ionViewWillEnter();
    // Entering twice shows that the mark is cleared: only the first entering reads, which makes
    // three.
    page.ionViewWillEnter();
    // A failed upload brings no new video, so nothing is read. It is told once, even though the
    // failed entry is still there when upload 4 starts.
    expect([show(3, 'uploading'), show(3, 'error'), show(4, 'uploading')]).toEqual([3, 3, 3]);
    await vi.waitFor(() => expect(toasts).toEqual(['The video could not be uploaded, please try it later!']));
  });

  it('is read again when a game that waited on this device has reached the back end', () => {
    const { core, read } = openPage();
    const { hasPendingUploads$ } = core.houseKeepingService;
    hasPendingUploads$.next(true);
    // Beginning to wait is no news; only the change back to false has the list read again.
    expect(read).toHaveBeenCalledTimes(1);
    hasPendingUploads$.next(false);
    expect(read).toHaveBeenCalledTimes(2);
  });

  it('keeps a folder that could not be deleted as it was', async () => {
    // Two deletions follow, and both are confirmed.
    const { core, filters, page } = openPage(true, true);
    const { updateGameFolders } = core.gameDataService;
    const folder: GameFolderDto = { id: 4, seasonId: 3, accountEquipoId: 7, gameFolderName: 'Cup', deleted: false };
    // A copy to compare with, so that a change made to the record itself would be noticed.
    const before = { ...folder };
    filters.selectedFolder = 4;
    // Only the first request is refused; the second deletion goes through.
    updateGameFolders.mockRejectedValueOnce(undefined);
    await page['deleteFolder'](folder);
    // `deleteFolder` may resolve before the callback of its confirmation has finished, so the
    // request is waited for.
    await vi.waitFor(() => expect(updateGameFolders).toHaveBeenCalledWith({ ...folder, deleted: true }, 3));
    expect([folder, filters.selectedFolder]).toEqual([before, 4]);
    await page['deleteFolder'](folder);
    // After the deletion that succeeded, the selection falls back to all games.
    await vi.waitFor(() => expect(filters.selectedFolder).toBe(0));
  });
});

describe('the options of a game', () => {
  // Derived from `openPage`, so the types follow the fake core without being written out.
  type Page = ReturnType<typeof openPage>;
  type Requests = Page['core']['gameDataService'];

  // The menu itself is the first dialog and takes `result`; the remaining answers go to the
  // dialogs it leads to. `arrange` runs after the first load but before the menu opens, so a
  // failure set there hits the action alone.
  async function choose(result: GameOptionsResult, answers: unknown[], arrange: (requests: Requests) => void) {
    const opened = openPage(result, ...answers);
    arrange(opened.core.gameDataService);
    await opened.page['openGameOptions'](new Event('click'), { id: 5 } as GameListItem);
    return opened;
  }

  it('a game changes only its folder', async () => {
    const move = { moveGameIdToFolderId: { gameId: 5, folderId: null } };
    const { core, read } = await choose(move, [], () => undefined);
    // The second read is the one that follows a successful change.
    await vi.waitFor(() => expect(read).toHaveBeenCalledTimes(2));
    const lists = { playerStatsDto: [], teamStatsDto: [], lineupStatsDto: [], playByPlayDto: [], playTimeDto: [] };
    // The stored game came with `playByPlayDto: [1]`, yet an empty list is sent. Fields that the
    // fake game lacks are undefined, and `toEqual` passes over them.
    expect(core.gameDataService.updateGame.mock.calls).toEqual([
      [5, { goalsHome: 3, folderId: null, gameDateTime: 'then', ...lists }],
    ]);
  });

  it('the trackers can be chosen only when both answers are there', async () => {
    // The outer array is the queue and the inner one a single answer: the list of chosen trackers.
    const { core, dialogs } = await choose({ editTrackers: 5 }, [[{ id: 2 }]], () => undefined);
    const { changeTrackersToGame } = core.gameDataService;
    await vi.waitFor(() => expect(changeTrackersToGame).toHaveBeenCalledWith(5, { trackers: [2] }));
    // Of trackers 1 and 2 the game holds only 2, so that one is ticked in advance.
    expect(dialogs.create.mock.lastCall?.[0].componentProps).toMatchObject({ chosen: [{ id: 2 }] });
  });

  it('a video is chosen within the tap, not once the menu is closed: Safari would open no chooser', async () => {
    const chooser = () => document.querySelector('body > input[type=file]');
    const { dialogs } = await choose({ uploadVideo: true }, [], () => undefined);
    // The result alone opens nothing, since `carryOut` has no branch for a video.
    expect(chooser()).toBeNull();
    // Taken from the inputs handed to the menu, which is how the real menu gets hold of it.
    const { duringTap } = dialogs.create.mock.lastCall![0].componentProps as GameOptionsInputs;
    duringTap!({ uploadVideo: true });
    // Checked without an await in between: the input must be there before the tap's handler
    // returns.
    expect(chooser()).not.toBeNull();
    chooser()!.dispatchEvent(new Event('cancel'));
  });

  // Each row names the choice, the answers to later dialogs, the request that fails and the one
  // toast expected.
  it.each<{ result: GameOptionsResult; answers?: unknown[]; arrange: (requests: Requests) => void; toast: string }>([
    {
      result: { editTrackers: 5 },
      // The trackers could be read here, so it is the missing game that keeps the picker closed.
      arrange: ({ readGame }) => readGame.mockRejectedValue(undefined),
      toast: 'The game could not be read, please try it later!',
    },
    {
      result: { moveGameIdToFolderId: { gameId: 5, folderId: 4 } },
      arrange: ({ updateGame }) => updateGame.mockRejectedValue(undefined),
      toast: 'The game could not be changed, please try it later!',
    },
    {
      result: { editDateTo: 5 },
      answers: [DateTime.now()],
      arrange: ({ changeDateToGame }) => changeDateToGame.mockRejectedValue(undefined),
      toast: 'The game could not be changed, please try it later!',
    },
    {
      result: { deleteGameId: 5 },
      answers: [true],
      arrange: ({ deleteGame }) => deleteGame.mockRejectedValue(undefined),
      toast: 'The game could not be deleted, please try it later!',
    },
    {
      result: { transferToXpsGameId: 5 },
      // Rejected with the shape of a refusal, whose message must end up in the toast.
      arrange: ({ sendGameToXps }) => sendGameToXps.mockRejectedValue({ status: false, message: 'Closed' }),
      toast: 'Error while transferring Game to XPS: Closed',
    },
  ])('a failure is told, and nothing more is sent: $result', async ({ result, answers = [], arrange, toast }) => {
    const { dialogs, read, toasts } = await choose(result, answers, arrange);
    await vi.waitFor(() => expect(toasts).toEqual([toast]));
    // One read is the first load, so none followed the failure. The dialogs are the menu plus one
    // for each answer: two for the deletion with its confirmation, one for the trackers, whose
    // picker never opened.
    expect([read.mock.calls.length, dialogs.create.mock.calls.length]).toEqual([1, 1 + answers.length]);
  });
});

/*
 * Checks how counted figures are compared with stored ones, and how the page works through its
 * list of games. The component runs against a fake core whose services write down what was
 * replayed and what was uploaded. Each test opens the page with query parameters and, where
 * needed, its own stored games, starts the run and then looks at these lists and at the failed
 * ids.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, NavigationStart, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular';
import { BehaviorSubject, Subject } from 'rxjs';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { findDifferences } from './compare-statistics';
import { RegenerateStatsComponent } from './regenerate-stats.component';

describe('findDifferences', () => {
  // Each row holds the counted value, the stored one and whether they fit. Numbers fit when they
  // agree either rounded or cut off: 2.4 and 2.6 are both cut to 2, 2.6 and 3.4 both round to 3,
  // but 1.4 and 2.6 give 1 and 3 or 1 and 2. A stored null counts as 0, while a missing value fits
  // no number. Counted values that are neither text nor number are not compared.
  it.each([
    [2.4, 2.6, true],
    [2.6, 3.4, true],
    [1.5, 2.4, true],
    [1.4, 2.6, false],
    [4, 2, false],
    [0.4, null, true],
    [0, undefined, false],
    ['5', 5, true],
    ['Ana', 'Eva', false],
    [true, false, true],
    [null, 3, true],
  ])('takes %j for the stored %j: %s', (counted, stored, expected) => {
    // The score is one of the ignored properties, so 1 against 9 must not add a second difference.
    expect(findDifferences({ goals: counted, score: 1 }, { goals: stored, score: 9 })).toHaveLength(expected ? 0 : 1);
  });
});

describe('RegenerateStatsComponent', () => {
  // The id is the place in the list, which tells records with the same number apart after the
  // replay.
  const records = (...orderIds: number[]) => orderIds.map((orderId, index) => ({ orderId, id: index }));
  // Fits the fake count below as it stands: the id '7' is matched as a number, and another team
  // name is tolerated. The records come in the wrong order on purpose.
  const game = (id: number, more: object = {}) => ({
    id,
    gameStatus: 'ended',
    playByPlayDto: records(2, 1),
    teamStatsDto: [{ teamId: '7', teamName: 'Former name', goals: 2 }],
    playerStatsDto: [],
    ...more,
  });

  function open(query: Record<string, string>, games: Record<number, object> = {}) {
    const game$ = new BehaviorSubject<object | null>(null);
    const replayed: number[] = [];
    const uploaded: number[] = [];
    const log = { warn: vi.fn(), error: vi.fn() };
    const events = new Subject<unknown>();
    const core = fakeCore({
      gameDataService: {
        game$,
        readGame: vi.fn(async (id: number, _accountEquipoId: number, _showOverlay: boolean) => {
          // The very object that is returned has to be in game$ as well, because the component
          // compares the two by identity.
          game$.next(games[id] ?? game(id));
          return game$.value;
        }),
        updateGameStatistics: vi.fn(async (skipUpload = false) => {
          // The component calls this twice for a game: with true just to count, then without an
          // argument to upload.
          if (!skipUpload) uploaded.push((game$.value as { id: number }).id);
          return { teamsStats: [{ teamId: 7, teamName: 'Alba Nord', goals: 2 }], playerStats: [], lineupStats: [] };
        }),
      },
      gameStatsHandlerService: {
        // Emptied for each game, so the list holds the replay of the last one only.
        init: () => replayed.splice(0),
        addPlayByPlayEvent: ({ id }: { id: number }) => replayed.push(id),
      },
    });
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        { provide: CoreService, useValue: core },
        { provide: Logger, useValue: log },
        { provide: ActivatedRoute, useValue: { snapshot: { queryParamMap: convertToParamMap(query) } } },
        { provide: Router, useValue: { events } },
      ],
    });
    const fixture = TestBed.createComponent(RegenerateStatsComponent);
    const failed = () => fixture.componentInstance.erroredGames.map(({ gameId }) => gameId);
    return { fixture, page: fixture.componentInstance, core, replayed, uploaded, log, events, failed };
  }

  it('uploads what agrees and lists the others', async () => {
    // The space before the 2 does no harm, as Number ignores it.
    const { page, fixture, uploaded, failed, log } = open(
      { gids: '1, 2,3,4,5' },
      {
        2: game(2, { playByPlayDto: records(1, 2, 4) }),
        3: game(3, { teamStatsDto: [{ teamId: 7, goals: 4 }] }),
        4: game(4, { gameStatus: 'scheduled' }),
      },
    );
    await page.regenerateGame();
    expect(uploaded).toEqual([1, 5]);
    expect(failed()).toEqual([2, 3, 4]);
    // Game 2 jumps from record 2 to 4, and game 3 has 4 goals stored where 2 are counted. Its
    // missing team name isn't listed, since that property may differ.
    expect(log.warn.mock.calls).toEqual([
      ['GAME', 2, 'GC OrderID[2 - 4] Game should be added to GamesKeepConflictingProperties\n'],
      ['GAME', 3, 'CC[3] team Alba Nord[7]: goals old(4) different than new(2)\n'],
    ]);
    // The status is checked before the stage moves on, hence "fetching" in the message.
    expect(log.error).toHaveBeenCalledWith('[4] Error fetching game', expect.any(Error));
    fixture.detectChanges();
    const text = (fixture.nativeElement as HTMLElement).textContent;
    for (const line of ['Total games: 5', 'Progress: 100%', 'Current game: 5 () - done', 'Errors: 3']) {
      expect(text).toContain(line);
    }
  });

  it('replays the first record of each number, in their order', async () => {
    // The ids 0 to 3 belong to the numbers 3, 2, 2 and 4. Sorted, with the second 2 dropped, that
    // leaves 1, 0, 3.
    const { page, replayed, failed } = open({ gids: '1' }, { 1: game(1, { playByPlayDto: records(3, 2, 2, 4) }) });
    await page.regenerateGame();
    expect(replayed).toEqual([1, 0, 3]);
    expect(failed()).toEqual([]);
  });

  it('runs once at a time, and pauses between two games', async () => {
    // Any text in autostart that isn't empty starts the run, so it is under way before the next
    // line, whose call returns at once.
    const { page, uploaded } = open({ gids: '1,2', autostart: 'false' });
    await page.regenerateGame();
    page.pausePending = true;
    await vi.waitFor(() => expect(uploaded).toEqual([1]));
    // The pause was used up when the first run stopped, so this call does game 2. The one after it
    // finds the list at its end.
    await page.regenerateGame();
    await page.regenerateGame();
    expect(uploaded).toEqual([1, 2]);
  });

  it('ends with the page', async () => {
    const { page, core, events, uploaded, failed } = open({ gids: '1,2' });
    const run = page.regenerateGame();
    // Comes while the first game is still being read. The run then stops without a replay, an
    // upload or an error.
    events.next(new NavigationStart(1, '/'));
    await run;
    expect(core.gameDataService.readGame).toHaveBeenCalledTimes(1);
    expect([uploaded, failed()]).toEqual([[], []]);
  });

  it('uploads nothing when another game was read meanwhile', async () => {
    const { page, core, uploaded, failed } = open({ gids: '1' });
    // Returns a game without putting it into game$, which stays null, so the identity check fails
    // before the replay.
    core.gameDataService.readGame.mockResolvedValue(game(1));
    await page.regenerateGame();
    expect([uploaded, failed()]).toEqual([[], [1]]);
  });
});

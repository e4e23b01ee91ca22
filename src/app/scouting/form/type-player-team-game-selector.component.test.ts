/*
 * Tests the selection form without its template, by calling its handlers and recording what it
 * emits and which toasts it shows. The core services are fakes, and `read` stands for the request
 * for a team's games, so a test can decide what comes back for a team, season and type. Through
 * `readLate` and `answer` a request can be held open while another choice is made, which is how
 * the races are played through.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import type { Season } from '../../api/model/account.model';
import type { GameType } from '../../api/model/game.model';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import type { TargetSelection } from '../../core/clip-search.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { TypePlayerTeamGameSelectorComponent } from './type-player-team-game-selector.component';

describe('form of the scouting pages', () => {
  // The form goes by `gameId` alone in these tests, so the rest of an option is left out.
  const games = (...ids: number[]) => ids.map((gameId) => ({ gameId }) as DashboardGameOption);
  // A timer runs after the promise callbacks that are already due. By then the players have been
  // read and the form has asked for the games, so `answer` is set.
  const untilAsked = () => new Promise((resolve) => setTimeout(resolve));
  /** The games of a team, by season and type. */
  let read: (teamId: number, seasons: string, type: GameType) => Promise<DashboardGameOption[]>;
  let toasts: string[];
  // Both outputs go into one list, so that their order can be checked too.
  let told: (TargetSelection | 'incomplete')[];
  /** Games that a test keeps waiting. */
  let answer: (late: DashboardGameOption[]) => void;
  // Each call replaces `answer`, so it settles the request that was made last through this
  // function.
  const readLate = () => new Promise<DashboardGameOption[]>((resolve) => (answer = resolve));
  let form: TypePlayerTeamGameSelectorComponent;

  beforeEach(() => {
    // Set anew for each test; `core` below calls `read` through a closure, so a test may replace
    // it after the form is built.
    [read, toasts, told] = [async () => [], [], []];
    const forget = () => undefined;
    const core = fakeCore({
      dashboardsService: {
        generateSeason: (teamId: number, _second: boolean, seasons: string, type: GameType) =>
          read(teamId, seasons, type),
        getTeams: async () => [],
        getTeamPlayers: async () => [{ id: 7, name: 'Ada', position: 'lb', jersey: 9 }],
        resetIndividual: forget,
        resetIndividualAggregated: forget,
        resetPlayByPlays: forget,
        resetSeasonOptions: forget,
        resetTeamPlayerName: forget,
        resetTeamsNames: forget,
        setSeason: forget,
      },
      seasonService: {
        seasons$: new BehaviorSubject([{ id: 3 }, { id: 4 }] as Season[]),
        selectedSeason$: new BehaviorSubject({ id: 3 } as Season),
      },
      toastCtrl: {
        // The message is noted on `present`, so a toast that is created but not shown doesn't
        // count.
        create: async ({ message }: { message: string }) => ({ present: async () => void toasts.push(message) }),
      },
      trans: { instant: (text: string) => text },
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: CoreService, useValue: core },
        { provide: Logger, useValue: { error() {} } },
      ],
    });
    // The component calls `inject` in its field initialisers and therefore has to be built inside
    // an injection context.
    form = TestBed.runInInjectionContext(() => new TypePlayerTeamGameSelectorComponent());
    form.ngOnInit();
    // Subscribed after `ngOnInit`, whose own 'incomplete' is thus not in `told`.
    form.complete.subscribe((selection) => told.push(selection));
    form.incomplete.subscribe(() => told.push('incomplete'));
  });

  it('tells of a team only with its own games, however late those of the former one come', async () => {
    read = async (teamId) => (teamId === 1 ? readLate() : games(20));
    const first = form.onTeamChange(1);
    await untilAsked();
    // No games are listed yet, so this choice must not be told.
    form.onPlayerChange(7);
    await form.onTeamChange(2);
    // The games of team 1 arrive when team 2 is already complete; they must change neither the
    // record nor the list.
    answer(games(10));
    await first;
    expect(told).toEqual(['incomplete', 'incomplete', expect.objectContaining({ team: 2, games: '20' })]);
    expect(form.games$.value).toEqual(games(20));
  });

  it('keeps a player who is chosen while the games come, and hands out records of their own', async () => {
    read = readLate;
    const change = form.onTeamChange(1);
    await untilAsked();
    form.onPlayerChange(7);
    answer(games(11, 10));
    await change;
    // Changes the form's selection after the first record went out. That record must still say
    // player 7, which it would not if the form handed out its own object.
    form.onPlayerChange(null);
    const ada = { playerName: 'Ada', playerPosition: 'lb', playerBackNumber: '9' };
    // The first entry is the 'incomplete' from the change of team.
    expect(told.slice(1)).toEqual([
      { type: 'COMPLETE_MODE', team: 1, player: 7, games: '11,10', ...ada },
      { type: 'COMPLETE_MODE', team: 1, player: undefined, games: '11,10', ...ada },
    ]);
  });

  it('says that games could not be read, and nothing about the team', async () => {
    read = () => Promise.reject(new Error('offline'));
    await form.onTeamChange(1);
    // After the failure no team has its games listed, so choosing a player adds nothing to `told`.
    form.onPlayerChange(7);
    expect([told, toasts]).toEqual([['incomplete'], ['The games of this team could not be loaded.']]);
  });

  // `stored` is keyed by season ids and type: '3' is the selected season, '3,4' are all of them.
  // In the second case 9 isn't wanted and 5 isn't found, which leaves '8'. In the last case 5 is
  // nowhere, so the listed games 2 and 1 are taken and the user is told.
  it.each<[string, Record<string, number[]>, wanted: number[], Partial<TargetSelection>, string[]]>([
    ['of this season', { '3 COMPLETE_MODE': [2, 1] }, [1], { games: '1', type: 'COMPLETE_MODE' }, []],
    ['of another season', { '3,4 COMPLETE_MODE': [9, 8] }, [8, 5], { games: '8', type: 'COMPLETE_MODE' }, []],
    ['with basic figures', { '3,4 LITE_MODE': [6] }, [6], { games: '6', type: 'LITE_MODE' }, []],
    [
      'that are gone',
      { '3 COMPLETE_MODE': [2, 1] },
      [5],
      { games: '2,1', type: 'COMPLETE_MODE' },
      ['The games of this selection no longer exist.'],
    ],
  ])('opens a saved selection with games %s', async (_, stored, wanted, expected, messages) => {
    read = async (_teamId, seasons, type) => games(...(stored[`${seasons} ${type}`] ?? []));
    await form.openSelection(1, wanted, 7);
    expect(told.at(-1)).toMatchObject({ team: 1, player: 7, playerName: 'Ada', ...expected });
    expect(toasts).toEqual(messages);
  });

  it('stays with the type of the newest choice', async () => {
    read = async (teamId, _seasons, type) => {
      if (teamId === 2) return games(20);
      // Both complete reads come back empty, so the search for game 5 goes on to the basic figures
      // and waits there.
      return type === 'LITE_MODE' ? readLate() : [];
    };
    const opening = form.openSelection(1, [5]);
    await untilAsked();
    await form.onTeamChange(2);
    // Game 5 is now found with basic figures, but team 2 was chosen meanwhile. The form must not
    // switch to 'LITE_MODE' for a choice that is over.
    answer(games(5));
    await opening;
    form.onPlayerChange(null);
    expect(told.at(-1)).toMatchObject({ type: 'COMPLETE_MODE', team: 2, games: '20' });
  });
});

/*
 * Runs the player and the team selection as plain classes, without their templates, against a
 * made-up dashboards service. The main fake requests write a line such as "games 42 3 LITE_MODE"
 * into one shared list, and most tests compare that list to see what was asked for and in which
 * order. The fakes also fill the shared answers that the selections read back. A test opens a
 * selection with the parameters of an address, changes team, player, games or seasons, and then
 * looks at the requests, the state that is left, the toasts and the log.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { Params } from '@angular/router';
import type { ToastOptions } from '@ionic/angular';
import { BehaviorSubject } from 'rxjs';
import type { Team } from '../../accounts/team.model';
import type { Season } from '../../api/model/account.model';
import type { GameType, PlayByPlayDto } from '../../api/model/game.model';
import type {
  DashboardGameOption,
  DashboardPlayerOption,
  DashboardTeamOption,
  PlayerStatsAggregate,
  TeamStatsAggregate,
} from '../../api/model/statistics.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { PlayersService } from '../../my-team/players.service';
import { ownerOf, SharedAnswer } from '../../stats-data/shared-answer';
import { teamWith } from '../../stats-data/statistics.fixture';
import { DashboardIndividualPerformanceComponent } from './individual-performance.component';
import { DashboardTeamAnalysisComponent } from './team-analysis.component';

/**
 * Newest first, with the ids 10 down to 1, so the newest six are 10,9,8,7,6,5.
 */
const TEN_GAMES = Array.from({ length: 10 }, (_, index) => ({ gameId: 10 - index }) as DashboardGameOption);
const ids = (games: readonly DashboardGameOption[]) => games.map(({ gameId }) => gameId).join();

describe('selections of a dashboard', () => {
  const error = vi.fn();
  // Lives longer than a single test, as the error mock does, so beforeEach has to put both back.
  const selectedSeason$ = new BehaviorSubject<Season | null>(null);
  let basicTeams: DashboardTeamOption[];
  /** Every request with what it asks for. */
  let asked: string[];
  let toasts: unknown[];
  // A test replaces this to make the games slow, empty or unreadable; the fake looks it up at each
  // request, so a change also works after the selection has opened.
  let games: (teamId: number) => Promise<DashboardGameOption[]>;

  beforeEach(() => {
    [basicTeams, asked, toasts, games] = [[], [], [], async () => TEN_GAMES];
    error.mockClear();
    selectedSeason$.next({ id: 3 } as Season);
    // Reads the variable at each call, so a test may put a new empty list into asked halfway and
    // see only what follows.
    const ask = (...request: unknown[]) => void asked.push(request.join(' '));
    const teamNames$ = new SharedAnswer<DashboardTeamOption[]>([]);
    const seasonOptions$ = new SharedAnswer<DashboardGameOption[]>([]);
    const teamPlayerNames$ = new SharedAnswer<DashboardPlayerOption[]>([]);
    const forget = () => undefined;
    const core = fakeCore({
      dashboardsService: {
        teamNames$,
        seasonOptions$,
        teamPlayerNames$,
        individualAggregated$: new SharedAnswer<PlayerStatsAggregate | null>(null),
        filteredPlayByPlay$: new SharedAnswer<PlayByPlayDto[]>([]),
        teamAggregated$: new SharedAnswer<TeamStatsAggregate | null>(null),
        // Only basic games depend on basicTeams; for the other type there is always team 42, which
        // the addresses in the tests name.
        getTeams: async (type: GameType) => {
          ask('teams', type);
          const teams = type === 'LITE_MODE' ? basicTeams : [{ id: 42, name: 'Foreign' }];
          teamNames$.show(teams);
          return teams;
        },
        // A rejected read leaves the shared options as they were, because show comes after the
        // await.
        generateSeason: async (teamId: number, _second: boolean, seasons: string, type: GameType) => {
          ask('games', teamId, seasons, type);
          const options = await games(teamId);
          seasonOptions$.show(options);
          return options;
        },
        getTeamPlayers: async (teamId: number) => {
          ask('players', teamId);
          teamPlayerNames$.show([{ id: 7, name: 'Ada', position: 'lb', jersey: null }]);
        },
        // Takes down the ids of the games handed over, so their place in the list shows that the
        // choice comes before the figures.
        setSeason: (chosen: DashboardGameOption[]) => ask('choice', ids(chosen)),
        getIndividualStats: async (playerId: number) => (ask('player', playerId), {}),
        getPlayByPlayForGamesSystemByPlayer: async () => [],
        // An object without parts: the team selection waits for the values of this object, and
        // here there are none to wait for.
        getTeamStats: async (teamId: number) => (ask('team', teamId), {}),
        getTeamOpponentsStats: async () => null,
        getPlayByPlayForGameSystem: async () => [],
        resetIndividual: forget,
        resetIndividualAggregated: forget,
        resetPlayByPlays: forget,
        // The one reset that really clears something, since the games on offer are read back from
        // this answer.
        resetSeasonOptions: () => seasonOptions$.clear(),
        resetTeamAggregated: forget,
        resetTeamPlayerName: forget,
        resetTeamsNames: forget,
      },
      seasonService: { selectedSeason$ },
      teamService: { getTeamByExternalId: (): Team | undefined => undefined },
      toastCtrl: {
        // Keeps the message when the toast is created, not when it is presented.
        create: async ({ message }: ToastOptions) => (toasts.push(message), { present: async () => undefined }),
      },
      trans: { instant: (text: string) => text },
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: CoreService, useValue: core },
        { provide: Logger, useValue: { error } },
        { provide: PlayersService, useValue: { getMyTeamFoldersData: async () => undefined } },
      ],
    });
  });

  // The class needs an injection context for its inject calls, and the parameters must be set
  // before ngOnInit, which acts on them. When this resolves, the opening choice has been made, but
  // figures may still be on their way.
  async function open<Selection extends DashboardIndividualPerformanceComponent | DashboardTeamAnalysisComponent>(
    type: new () => Selection,
    link: Params = {},
  ): Promise<Selection> {
    const selection = TestBed.runInInjectionContext(() => new type());
    selection.queryParams = link;
    await selection.ngOnInit();
    return selection;
  }
  // The figures are not part of what teamChange or ngOnInit waits for, so a test that needs them
  // polls until nothing is being read.
  const figuresAreThere = (selection: { isReading: boolean }) =>
    vi.waitFor(() => expect(selection.isReading).toBe(false));
  const openPlayers = (link?: Params) => open(DashboardIndividualPerformanceComponent, link);
  const openTeams = (link?: Params) => open(DashboardTeamAnalysisComponent, link);

  // Each row gives the teams with basic games, the address, the type that ends up chosen and the
  // requests that follow the first one. That first one is the same in each row: "teams LITE_MODE".
  // Without such teams the other type is taken by itself; with them the type stays open. An
  // unknown type such as ALL makes the tid count for nothing.
  it.each<[string, object[], Params, GameType | null, string[]]>([
    ['no team with basic games', [], {}, 'COMPLETE_MODE', ['teams COMPLETE_MODE']],
    ['teams with basic games', [{ id: 5 }], {}, null, []],
    ['an address without a type', [{ id: 5 }], { tid: '42', type: 'ALL' }, null, []],
    [
      'an address with everything',
      [],
      { type: 'LITE_MODE', tid: '42', pid: '7' },
      'LITE_MODE',
      ['teams LITE_MODE', 'games 42 3 LITE_MODE', 'players 42', 'choice 10,9,8,7,6,5', 'player 7'],
    ],
  ])('opens with %s', async (_, teams, link, type, requests) => {
    basicTeams = teams as DashboardTeamOption[];
    const selection = await openPlayers(link);
    expect([selection.selectedType, asked]).toEqual([type, ['teams LITE_MODE', ...requests]]);
  });

  // With basic teams on offer no type is chosen at first, and choosing team 5 settles it as
  // LITE_MODE. No selected season leaves the season part empty, hence the two spaces in "games 5
  // LITE_MODE"; seasons 1 and 2 become "1,2". Both reads end in the same choice of six games and
  // ask for the figures again.
  it("reads a team's newest six games; a team chosen without a type has basic ones", async () => {
    basicTeams = [{ id: 5, name: 'Juniors' }];
    const selection = await openTeams();
    selectedSeason$.next(null);
    await selection.teamChange(5);
    selection.selectedSeasons = [{ id: 1 }, { id: 2 }] as Season[];
    await selection.seasonsChange();
    const figures = ['choice 10,9,8,7,6,5', 'team 5'];
    expect(asked.slice(1)).toEqual(['games 5  LITE_MODE', ...figures, 'games 5 1,2 LITE_MODE', ...figures]);
    expect(selection.confData.value).toEqual({ mode: 'LITE_MODE' });
  });

  // The games of team 1 hang until bringFormer is called, which happens after team 2 and player 7
  // were chosen. The late empty list must then change nothing: the former call resolves to false,
  // the six games of team 2 stay and no request follows.
  it('the newest choice has the last word, however slow the others are', async () => {
    const selection = await openPlayers();
    let bringFormer!: (games: DashboardGameOption[]) => void;
    games = (teamId) => (teamId === 1 ? new Promise((resolve) => (bringFormer = resolve)) : Promise.resolve(TEN_GAMES));
    const former = selection.teamChange(1);
    await selection.teamChange(2);
    selection.playerChange(7);
    asked = [];
    bringFormer([]);
    expect([await former, selection.season$.value.length, asked]).toEqual([false, 6, []]);

    // Changing the seasons while team 3 is still being read takes over from that read, so the
    // players are asked for once and not twice.
    const next = selection.teamChange(3);
    await selection.seasonsChange(); // begins with the team again
    await next;
    expect([asked.filter((request) => /players/.test(request)), ids(selection.season$.value)]).toEqual([
      ['players 3'],
      '10,9,8,7,6,5',
    ]);
  });

  // The request for games is the last one, so neither players nor figures are read after the
  // failure. The team goes back to null, because a team that stayed selected could not be chosen
  // again as a change.
  it('a failed read of games ends the choice; the team can be chosen again', async () => {
    games = () => Promise.reject(new Error('offline'));
    const selection = await openTeams({ type: 'COMPLETE_MODE', tid: '42' });
    expect([selection.confData.value, selection.selectedTeam, asked.at(-1)]).toEqual([
      ...[null, null, 'games 42 3 COMPLETE_MODE'],
    ]);
    expect(error).toHaveBeenCalledExactlyOnceWith('Invalid tid 42', new Error('offline'));
  });

  // The first read succeeds, and only the one for season 4 fails. While it runs there are no games
  // on offer, since the old ones belong to other seasons; after the failure both the former
  // seasons, here null, and the ten games are back, with one toast.
  it('takes a season back whose games can not be read, and offers none until then', async () => {
    const selection = await openTeams({ type: 'COMPLETE_MODE', tid: '42' });
    games = () => Promise.reject(new HttpErrorResponse({ status: 0 }));
    selection.selectedSeasons = [{ id: 4 }] as Season[];
    const change = selection.seasonsChange();
    expect([selection.isReading, selection.gamesOnOffer]).toEqual([true, null]);
    await change;
    expect([selection.selectedSeasons, selection.gamesOnOffer]).toEqual([null, TEN_GAMES]);
    expect(toasts).toEqual(['The statistics could not be read']);
  });

  // A request to print needs a player and complete figures: the first call has no player, and the
  // second comes while the figures are still being read, so printConf stays null both times.
  it('asks for a report of somebody, over the chosen games or all', async () => {
    const selection = await openPlayers({ type: 'COMPLETE_MODE', tid: '42' });
    selection.print();
    expect(selection.printConf.value).toBeNull();
    selection.players$.subscribe();
    selection.playerChange(7);
    selection.print(); // too early
    expect(selection.printConf.value).toBeNull();
    await figuresAreThere(selection);
    selection.print();
    const first = selection.printConf.value!;
    // The filter map is set to 0 on both sides, which takes it out of the comparison.
    expect({ ...first, selectedGames: ids(first.selectedGames), entityFilterDtoMap: 0 }).toEqual({
      teamName: 'Foreign',
      playerImageURL: '/assets/avatar.svg',
      selectedPlayer: 7,
      selectedPlayerPosition: 'lb',
      entityFilterDtoMap: 0,
      selectedGames: '10,9,8,7,6,5',
    });
    // An empty choice of games stands for all of them, so the report gets ten games instead of
    // six.
    selection.seasonChange([]);
    await figuresAreThere(selection);
    selection.printGkReport();
    expect(selection.printConf.value).toMatchObject({ goalkeeperReport: true, selectedGames: TEN_GAMES });
  });

  // The slice picks games 9 and 8, and both must survive a full reading of teams, games and
  // players. When the games can't be read the second time, the figures are still asked for with
  // that same choice.
  it('comes back with the same choice and new figures', async () => {
    const selection = await openPlayers({ type: 'COMPLETE_MODE', tid: '42', pid: '7' });
    selection.seasonChange(TEN_GAMES.slice(1, 3));
    asked = [];
    await selection.readAgain();
    const figures = ['choice 9,8', 'player 7'];
    expect(asked).toEqual(['teams COMPLETE_MODE', 'games 42 3 COMPLETE_MODE', 'players 42', ...figures]);
    games = () => Promise.reject(new Error('offline'));
    await selection.readAgain();
    expect(asked.slice(-2)).toEqual(figures);
  });

  // The team figures carry the owner that the selection has now, team 42 with its six games, and
  // stay. The actions belong to team 3 and are emptied. The check stands before the await, because
  // foreign answers must be gone as soon as reading begins, not when it ends.
  it("comes back without another team's tactical actions", async () => {
    const selection = await openTeams({ type: 'COMPLETE_MODE', tid: '42' });
    const { filteredPlayByPlay$, teamAggregated$ } = TestBed.inject(CoreService).dashboardsService;
    teamAggregated$.show(teamWith(), ownerOf(42, '10,9,8,7,6,5'));
    filteredPlayByPlay$.show([{} as PlayByPlayDto], ownerOf(3, '10'));
    const back = selection.readAgain();
    expect([teamAggregated$.value, filteredPlayByPlay$.value]).toEqual([teamWith(), []]);
    await back;
  });
});

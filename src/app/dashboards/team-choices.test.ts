/*
 * Checks the pages that compare teams, rank them or follow a player's score, each as a plain class
 * over one made-up back end. The function create builds a page with its fakes and gives both back,
 * so a test can change the answers, make a request fail or count the calls. Requests resolve at
 * once unless a test says otherwise, and settled lets everything that follows from them run. The
 * tests are mostly about order: late answers, failed reads, and what stays or goes when a choice
 * changes.
 */
import { DatePipe } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ToastOptions } from '@ionic/angular';
import { BehaviorSubject } from 'rxjs';
import type { AccountEquipo, Season } from '../api/model/account.model';
import type { GameType } from '../api/model/game.model';
import type { DashboardGameOption, PlayerScoreGameStats } from '../api/model/statistics.model';
import { fakeCore } from '../core/core.fixture';
import { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { playerWith, teamWith } from '../stats-data/statistics.fixture';
import { CompareTwoTeamsComponent } from './compare/compare-two-teams.component';
import { PlayerScoreComponent } from './player-score/player-score.component';
import { TotalAnalysisComponent } from './totals/total-analysis.component';

const [alba, costa] = [
  { id: 1, name: 'Alba Nord' },
  { id: 2, name: 'Costa Verde' },
];
/**
 * The date is only well formed for ids of one digit, and a higher id means a later game.
 */
const game = (gameId: number) =>
  ({ gameId, date: `2026-01-0${gameId}`, name: `Game ${gameId}` }) as DashboardGameOption;
/**
 * A timer fires after the pending promise callbacks, so chains of promises that are already
 * resolved have run to their end by then.
 */
const settled = () => new Promise<void>((resolve) => setTimeout(resolve));

/** A page whose back end knows eight games, of teams that it names by their ids. */
function create<Page>(component: new () => Page) {
  // As in the real flow, the request for totals brings no games itself but puts them here; a
  // rejected one therefore leaves the former games in place.
  const games$ = new BehaviorSubject<DashboardGameOption[]>([]);
  // The fakes look into this object when they are called, so a test must change it before the
  // choice that sets off the request.
  const answers = { games: [8, 7, 6, 5, 4, 3, 2, 1].map(game), hasTotals: true };
  const toasts: unknown[] = [];
  // The ids of the last choice, joined by commas. Six games give "8,7,6,5,4,3", which is 11
  // characters, and game 8 alone gives 1, so the length tells the choices apart.
  let season = '';
  const dashboardsService = {
    seasonOptionsTotal$: games$,
    getTeams: async (_type?: GameType) => [alba, costa],
    generateSeason: vi.fn(async () => answers.games),
    generateSeasonsTotal: vi.fn(async () => games$.next(answers.games)),
    setSeason: (games: DashboardGameOption[]) => (season = games.map(({ gameId }) => gameId).join()),
    getPlayByPlayForGameSystem: async () => [],
    getTeamStats: vi.fn(async (teamId: number) => ({
      teamId,
      // Its goals tell which games were asked for.
      teamStatsAggregate: Promise.resolve(teamWith({ teamName: `Team ${teamId}`, totalGoals: season.length })),
      getPlayerStatisticsAggregatedByTeamAndGame: Promise.resolve([playerWith({ totalPlayerScore: '3' })]),
    })),
    getTotals: vi.fn(async () => ({
      teamTotals: Promise.resolve(answers.hasTotals ? [teamWith()] : null),
      playerTotals: Promise.resolve([playerWith()]),
    })),
    getIndividualStats: vi.fn(async () => ({
      getPlayerScoreStatsByGames: Promise.resolve(
        // Who only played in the afternoon may come first.
        [
          { gameId: 2, gameDate: '2026-01-01T16:00:00Z', teamName: alba.name, playerScore: 3 },
          { gameId: 1, gameDate: '2026-01-01T10:00:00Z', teamName: alba.name, playerScore: 2 },
          { gameId: 1, gameDate: '2026-01-01T10:00:00Z', teamName: costa.name, playerScore: 2 },
        ].map((score) => ({ ...score, gameDesc: 'A vs B' }) as PlayerScoreGameStats),
      ),
    })),
  };
  const core = fakeCore({
    isMobileDevice: false,
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject<AccountEquipo | null>(null) },
    basicDataService: { positions: [{ code: 'gk', name: 'Goalkeeper' }] },
    dashboardsService,
    i18nService: { tg: async (text: string) => text },
    seasonService: { selectedSeason$: new BehaviorSubject(null) },
    toastCtrl: {
      create: async ({ message }: ToastOptions) => (toasts.push(message), { present: async () => undefined }),
    },
    trans: { instant: (text: string) => text },
    userService: { isSuperAdmin$: new BehaviorSubject(false) },
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug() {}, error() {} } },
      DatePipe,
      { provide: DestroyRef, useValue: { onDestroy() {} } },
    ],
  });
  // The page gets neither a template nor a call of ngOnInit, so each test chooses the type of game
  // itself.
  return { answers, dashboardsService, toasts, page: TestBed.runInInjectionContext(() => new component()) };
}

describe('COMPARE TWO TEAMS', () => {
  // Six of the eight games are chosen to begin with. The second side has no team yet and keeps its
  // placeholder name, which doesn't hold up the first.
  it('reads a side for each choice of its games, with or without the other one', async () => {
    const { page } = create(CompareTwoTeamsComponent);
    await page.onTypeChange('COMPLETE_MODE');
    await page.first.teamChange(1);
    await settled();
    expect([page.first.team.name, page.first.season.length, page.second.team.name]).toEqual(['Team 1', 6, 'TEAM 2']);
    page.first.seasonChange([game(8)]);
    await settled();
    // One goal, the length of "8", proves that the figures were read after the new choice had
    // reached the service.
    expect(page.first.team.quickStats.totalQuickStats?.totalGoals).toBe('8'.length);
    // Not awaited on purpose: the figures of team 1 must be gone before anything of team 2
    // arrives.
    void page.first.teamChange(2);
    expect(page.first.hasFigures).toBe(false);
  });

  // The promise for team 1 never settles. If it still counted, the page would wait for games
  // forever although those of team 2 are there.
  it('offers the games of a team while those of a former one never come', async () => {
    const { page, dashboardsService } = create(CompareTwoTeamsComponent);
    await page.onTypeChange('COMPLETE_MODE');
    dashboardsService.generateSeason.mockReturnValueOnce(new Promise(() => undefined));
    void page.first.teamChange(1);
    await page.first.teamChange(2);
    expect(page.first.areGamesComing).toBe(false);
  });

  // Neither call is awaited, so the games of team 1 arrive when the type has already changed. They
  // must not lead to a request for figures, hence the count of 0.
  it('shows nothing that comes after another type was chosen', async () => {
    const { page, dashboardsService } = create(CompareTwoTeamsComponent);
    await page.onTypeChange('COMPLETE_MODE');
    void page.first.teamChange(1);
    void page.onTypeChange('LITE_MODE');
    await settled();
    expect([page.first.hasFigures, dashboardsService.getTeamStats.mock.calls.length]).toEqual([false, 0]);
  });
});

describe('another season, whose games can not be read', () => {
  const lost = new HttpErrorResponse({ status: 0 });
  const other = [{ id: 4 }] as Season[];

  // The first read has succeeded, so there is a state to return to: no seasons chosen and six
  // games. The failure is told in exactly one toast.
  it('is taken back on its side of a comparison', async () => {
    const { dashboardsService, page, toasts } = create(CompareTwoTeamsComponent);
    await page.onTypeChange('COMPLETE_MODE');
    await page.first.teamChange(1);
    dashboardsService.generateSeason.mockRejectedValueOnce(lost);
    page.first.selectedSeasons = other;
    await page.first.seasonsChange();
    expect([page.first.selectedSeasons, page.first.season.length, toasts.length]).toEqual([null, 6, 1]);
  });

  // The same rule for the totals, which use a request of their own for the games of several teams.
  it('is taken back above the rankings', async () => {
    const { dashboardsService, page, toasts } = create(TotalAnalysisComponent);
    await page.onTypeChange('COMPLETE_MODE');
    await page.teamChange([alba]);
    dashboardsService.generateSeasonsTotal.mockRejectedValueOnce(lost);
    page.selectedSeasons = other;
    await page.seasonsChange();
    expect([page.selectedSeasons, page.seasons.length, toasts.length]).toEqual([null, 6, 1]);
  });
});

// An empty choice of games leaves the rankings alone. For game 1 the back end has no totals: the
// ranking is empty while the request runs, then the former one comes back together with the six
// games it was made from. A team without games has nothing to go back to, so both rankings end up
// empty.
describe('TOTALS', () => {
  it('keeps its rankings without a game or after a failure, but not for teams that have no games', async () => {
    const { answers, page } = create(TotalAnalysisComponent);
    await page.onTypeChange('COMPLETE_MODE');
    await page.teamChange([alba]);
    await settled();
    page.seasonChange([]);
    answers.hasTotals = false;
    page.seasonChange([game(1)]);
    expect(page.teamTotals).toHaveLength(0);
    await settled();
    expect([page.teamTotals.length, page.seasons.length]).toEqual([1, 6]);
    answers.games = [];
    await page.teamChange([costa]);
    expect([page.teamTotals, page.rankingPlayers]).toEqual([[], []]);
  });
});

describe('PLAYER SCORE', () => {
  // A team chosen before the type asks for no scores, so it has to be chosen again afterwards.
  it("develops the chosen team's score, and forgets it with the team", async () => {
    const { page, dashboardsService } = create(PlayerScoreComponent);
    await page.onSelectedTeamChange([alba]);
    expect(dashboardsService.getIndividualStats).not.toHaveBeenCalled();
    await page.onTypeChange('COMPLETE_MODE');
    await page.onSelectedTeamChange([alba]);
    await settled();
    // The fake gives the afternoon game first, with score 3, and the morning one second, with
    // score 2; the result is ordered by time. The score of the other team is left out here, but
    // the table below keeps all three rows.
    expect(page.developmentOfPlayerScore.map(({ score }) => score)).toEqual([2, 3]);
    expect(page.gameTableData).toHaveLength(3);
    // Another number of games brings the tab back to the total score.
    page.tabScoreChange('Negative Score');
    page.onGamesNoChange(2);
    expect(page.selectedScoreTab).toBe('Total Score');
    await page.onTypeChange('LITE_MODE');
    await settled();
    // An empty search shows everybody there is, so it would bring the players of the former type
    // back if they were only hidden.
    page.onSearchInputChange('');
    expect([page.shownPlayers, page.barChartLabels, page.developmentOfPlayerScore]).toEqual([[], [], []]);
  });

  // Both requests fail once, after a first successful read. The old players and scores belong to
  // other positions, so they must not stay when the new ones don't come.
  it('shows nobody when the scores of other positions can not be read', async () => {
    const { page, dashboardsService } = create(PlayerScoreComponent);
    await page.onTypeChange('COMPLETE_MODE');
    await page.onSelectedTeamChange([alba]);
    await settled();
    dashboardsService.getTeamStats.mockRejectedValueOnce(new Error('offline'));
    dashboardsService.getIndividualStats.mockRejectedValueOnce(new Error('offline'));
    page.onPositionChange(['gk']);
    await settled();
    expect([page.shownPlayers, page.developmentOfPlayerScore]).toEqual([[], []]);
  });
});

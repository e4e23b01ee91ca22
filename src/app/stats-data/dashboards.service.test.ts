/*
 * Runs the service against a stubbed HTTP layer where a request stays open until the test answers
 * or fails it, so answers can arrive late, out of order or after the user has changed. An
 * interceptor records what is sent, `request()` finds an entry by the end of its address, and
 * `answer()` or `fail()` settles it and waits for the service to react. The sign-in and the
 * selected team account are variables that a test can change midway. After a call, a test waits
 * with `settled()` before it looks for the request, because the access token is read
 * asynchronously first.
 */
import { HttpErrorResponse, HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, from } from 'rxjs';
import type { AccountEquipo } from '../api/model/account.model';
import { fakeCore } from '../core/core.fixture';
import { Logger } from '../core/logger';
import { DashboardsService } from './dashboards.service';
import { SharedAnswer } from './shared-answer';

interface Request {
  url: string;
  /** The game ids, or undefined where none are sent. */
  gameIds?: string;
  answer: (body: unknown) => Promise<void>;
  fail: () => Promise<void>;
}

/**
 * A timer fires only after the pending promise callbacks have run, so one wait is enough for a
 * whole chain of them.
 */
const settled = () => new Promise<void>((resolve) => setTimeout(resolve));
/**
 * The day alone decides the order by date: game 7 on day 9 is newer than game 5 on day 3.
 */
const game = (gameId: number, day: number, homeTeam = 'A') => ({
  ...{ gameId, homeTeam, visitorTeam: 'B', goalsHome: 1, goalsVisitor: 0 },
  date: `2026-01-${String(day).padStart(2, '0')}T18:00:00.000Z`,
});
const aggregateOnly = { teamStatsAggregate: true };

describe('DashboardsService', () => {
  let service: DashboardsService;
  let requests: Request[];
  let claims: { sub: number } | null;
  // Created once for all tests, which is why `beforeEach` takes the selection away before it sets
  // up the next service.
  const selected$ = new BehaviorSubject<AccountEquipo | null>(null);
  const select = (id: number | null) => selected$.next(id === null ? null : ({ id } as AccountEquipo));
  // The dismissal never comes, so whatever waits for it stays waiting for the whole test.
  const toast = { present: async () => undefined, onDidDismiss: () => new Promise<void>(() => undefined) };
  const create = vi.fn(async () => toast);

  /** The request whose address ends so, the latest if there are several. */
  const request = (end: string) => requests.filter(({ url }) => url.endsWith(end)).at(-1)!;
  const streams = () => Object.values(service).filter((member) => member instanceof SharedAnswer);

  beforeEach(() => {
    requests = [];
    claims = { sub: 7 };
    create.mockClear();
    select(null);
    // It never passes the request on to a next handler, so nothing reaches the network.
    const open = ({ url, params }: { url: string; params: { get(key: string): string | null } }) => {
      const reply = new Promise((resolve, reject) => {
        // The address is cut down to what follows the user path, so it starts with the user id, as
        // in `7/account-equipo/5/teams`.
        requests.push({
          url: url.replace(/^.*\/api\/v1\/stats\/user\//, ''),
          gameIds: params.get('gameIds') ?? undefined,
          answer: (body) => (resolve(new HttpResponse({ body })), settled()),
          fail: () => (reject(new HttpErrorResponse({ status: 500, url })), settled()),
        });
      });
      return from(reply as Promise<HttpResponse<unknown>>);
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([open])),
        { provide: Logger, useValue: { debug() {}, error() {} } },
      ],
    });
    service = TestBed.inject(DashboardsService);
    service.initCore(
      fakeCore({
        accountEquipoService: { selectedAccountEquipo$: selected$ },
        storageService: { getAccessTokenAsObject: async () => claims },
        sessionService: { session: 1 },
        loadingService: {},
        toastCtrl: { create },
        trans: { instant: (text: string) => text },
      }),
    );
    // The first selection after none clears nothing; only leaving account 5 later does.
    select(5);
  });

  /** Gives a side the games 5 and 7; 7 is the newer one. */
  async function offerGames(second = false): Promise<void> {
    // Not awaited, because the promise can't resolve before the answer that is given below.
    void service.generateSeason(1, second);
    await settled();
    await request('team/games').answer([game(5, 3), game(7, 9)]);
  }

  it('names and orders what can be chosen', async () => {
    await offerGames();
    expect(service.seasonOptions$.value.map(({ name, gameId }) => [name, gameId])).toEqual([
      ['A vs B', 7],
      ['A vs B', 5],
    ]);
    const teams = service.getTeams();
    await settled();
    await request('7/account-equipo/5/teams').answer(['beta', 'Alpha', 'gamma'].map((name, id) => ({ id, name })));
    expect((await teams).map(({ name }) => name)).toEqual(['Alpha', 'beta', 'gamma']);
    // `toBe` asks for the very same array: the stream and the caller share one instance.
    expect(service.teamNames$.value).toBe(await teams);
  });

  it.each([
    ['an explicit list goes before the choice, and `gameIds` before both', '4', '9,8', ['9,8', '9,8', '4', '4']],
    ['an empty text leaves it to the choice', '', undefined, ['7,5', '7,5', '7,5', '7,5']],
    ['nothing too', null, '', ['7,5', '7,5', '7,5', '7,5']],
  ])('games of a read: %s', async (_, seasonFilter, gameIds, expected) => {
    await offerGames();
    // The last argument is `gameIds`, the third the explicit list. With '4' and '9,8', the
    // aggregate and the players are asked for 9,8, while the top players and the figures per game
    // are asked for 4.
    const answers = service.getTeamStats(
      ...([3, false, seasonFilter, 'LITE_MODE', undefined, false, null, null, gameIds] as const),
    );
    // The games are settled when the method is called. Had they been worked out when the request
    // goes out, the expected '7,5' would be '7' here.
    service.setSeason([service.seasonOptions$.value[0]]); // comes too late for this read
    // One key is the team id and five are the parts. No request has been answered yet, which shows
    // that the outer promise doesn't wait for them.
    expect(Object.keys(await answers)).toHaveLength(6);
    await settled();
    // The last of these, the essentials, takes no game ids at all, hence the `undefined` at the
    // end of the expectation.
    const sent = ['teamstatsaggregate', 'teamsright', 'top10players', 'team/3/team', 'essential-games'];
    expect(sent.map((end) => request(end).gameIds)).toEqual([...expected, undefined]);
    expect(service.getSeasonFilter(null)).toBe('7');
    service.setSeason([]);
    expect(service.getSeasonFilter('')).toBe('7,5');
    void service.getPlayByPlayForGameSystem(3, false, seasonFilter);
    await settled();
    // Unlike the reads above, an empty text is sent as it is; only null falls back to the choice
    // '7,5'.
    expect(request('pbp-game-system').gameIds).toBe(seasonFilter ?? '7,5');
  });

  it('rounds averages, and only them', async () => {
    const answers = await service.getTeamStats(3, true, '4', 'COMPLETE_MODE', aggregateOnly);
    await settled();
    await request('teamstatsaggregate').answer({ avgGoals: '3.456', avgTime: 1234, avgPace: null, totalGoals: '10' });
    // Text, number and null all become text with one decimal, while the total keeps its value.
    const rounded = { avgGoals: '3.5', avgTime: '1234.0', avgPace: '0.0', totalGoals: '10' };
    expect(await answers.teamStatsAggregate).toEqual(rounded);
    expect([Object.keys(answers), service.secondTeamAggregated$.value]).toEqual([
      ['teamId', 'teamStatsAggregate'],
      rounded,
    ]);
  });

  it('shows the latest call, whichever is answered last; each caller gets his own answer', async () => {
    const first = await service.getTeamStats(1, false, '4', 'COMPLETE_MODE', aggregateOnly);
    void service.getTeamStats(2, false, '4', 'COMPLETE_MODE', aggregateOnly);
    await settled();
    // Team 2 was asked for last and is answered first. Team 1's later answer must reach its own
    // caller without replacing team 2 in the stream.
    await request('team/2/teamstatsaggregate').answer({ teamId: 2 });
    await request('team/1/teamstatsaggregate').answer({ teamId: 1 });
    expect([service.teamAggregated$.value, await first.teamStatsAggregate]).toEqual([{ teamId: 2 }, { teamId: 1 }]);
  });

  it('shows no chosen positions as the whole team', async () => {
    const playersOnly = { getPlayerStatisticsAggregatedByTeamAndGame: true };
    const choice = [1, false, '4', 'COMPLETE_MODE', playersOnly] as const;
    // The added arguments end with `gameIds` '4' and the position 'gk'. The games are the same in
    // both reads, so only the position tells them apart.
    void service.getTeamStats(...choice, false, null, null, '4', 'gk');
    await settled();
    await request('teamsright').answer([{ playerId: 1 }]);
    expect(service.teamPlayers$.value).toHaveLength(1);
    void service.getTeamStats(...choice);
    // Nothing is awaited in between: the call itself must empty the stream, or the goalkeepers
    // would pass for the whole team until the answer comes.
    expect(service.teamPlayers$.value).toEqual([]);
  });

  it.each([
    ['a narrow reset', () => service.resetSeasonOptions(), [[], '']],
    ['the reset of a page that opens', () => service.resetAll(), [[7, 5], '7,5']],
  ])('%s while an answer is under way', async (_, reset, expected) => {
    const options = service.generateSeason([1, 2]);
    await settled();
    reset();
    await request('team/games').answer([game(5, 3), game(7, 9)]);
    // Neither reset takes the answer from the caller; they differ in whether it still reaches the
    // stream and the choice.
    expect(await options).toHaveLength(2);
    expect([service.seasonOptions$.value.map(({ gameId }) => gameId), service.getSeasonFilter()]).toEqual(expected);
  });

  it.each([
    ['under another name', 2, '4'],
    ['for other games', 1, '5'],
  ])('tells a failure once and never shows figures %s', async (_, otherTeam, otherGames) => {
    const read = async (teamId: number, games = '4') => {
      const answers = await service.getTeamStats(teamId, false, games, 'COMPLETE_MODE', {
        ...{ teamStatsAggregate: true, getTeamsStatisticsByTeamAndGames: true },
      });
      await settled();
      return answers;
    };
    await read(1);
    await request('teamstatsaggregate').answer({ teamId: 1 });
    await request('team/1/team').answer([{ teamId: 1 }]);

    expect(service.teamAggregated$.isAnswered).toBe(true);

    // The same team and games again: the former figures stay through the failure, but they no
    // longer count as answered.
    const again = await read(1);
    expect(service.teamAggregated$.isAnswered).toBe(false);
    await request('teamstatsaggregate').fail();
    expect(service.teamAggregated$.isAnswered).toBe(false);
    await request('team/1/team').fail();
    expect([service.teamAggregated$.value, service.team$.value]).toEqual([{ teamId: 1 }, [{ teamId: 1 }]]);
    // The same failure reaches the caller in two ways: the aggregate turns into null, the figures
    // per game reject.
    expect(await again.teamStatsAggregate).toBeNull();
    await expect(again.getTeamsStatisticsByTeamAndGames).rejects.toMatchObject({ status: 500 });

    await read(otherTeam, otherGames);
    // Checked before the failure too, since figures of another team or other games must go as soon
    // as the new read starts.
    expect([service.teamAggregated$.value, service.team$.value]).toEqual([null, []]);
    await request('teamstatsaggregate').fail();
    await request(`team/${otherTeam}/team`).fail();
    expect([service.teamAggregated$.value, service.team$.value]).toEqual([null, []]);
    // Four requests have failed by now, but the user is told once.
    expect(create).toHaveBeenCalledTimes(1);
  });

  it('says nothing when lists fail, nor on an embedded dashboard', async () => {
    const lists = [service.getTeams(), service.generateSeason(1), service.getTeamPlayers(1)];
    const embedded = service.getPlayByPlayForGameSystem(1, false, '4', 9, 'token');
    await settled();
    await Promise.all(requests.map(({ fail }) => fail()));
    expect((await Promise.allSettled(lists)).map(({ status }) => status)).toEqual([
      ...['rejected', 'rejected', 'fulfilled'],
    ]);
    expect([await lists[2], await embedded]).toEqual([undefined, []]);
    expect(service.filteredPlayByPlay$.isAnswered).toBe(false);
    expect(create).not.toHaveBeenCalled();
  });

  it('reads for strangers only what an embedded dashboard shows', async () => {
    // Without claims the user counts as a stranger, whose addresses start with -1.
    claims = null;
    void service.generateSeason(1, false, '', 'COMPLETE_MODE', false, 9, 'token');
    void service.getTotals([1], [4]);
    void service.getPlayByPlayForGamesSystemByPlayer(1);
    await service.generateSeasonsTotal([{ id: 1 }], '');
    await expect(service.getTeams()).rejects.toThrow('Invalid access token');
    await expect(service.getTeamPlayers(1)).rejects.toThrow('Invalid access token');
    // Six calls were made, and only the one with an account and a token of its own was sent.
    expect(requests.map(({ url }) => url)).toEqual(['-1/account-equipo/9/team/games']);
    await request('team/games').answer([game(5, 3)]);
    // The selection goes from 5 to 6, which empties what belongs to an account but must spare the
    // embedded options and their choice.
    select(6);
    expect([service.seasonOptions$.value.length, service.getSeasonFilter()]).toEqual([1, '5']);
  });

  it.each([
    ['another team account', [9]],
    ['another user with the same one', [null, 5]],
  ])('keeps nothing for %s', async (_, selections) => {
    await offerGames();
    void service.getTotals([1], [4]);
    const embedded = service.getIndividualStats(3, '4', undefined, false, 12, 'token');
    const late = service.generateSeason(1, true);
    await settled();
    await request('multiteamstotal').answer([{ teamId: 1 }]);
    // Two reads are still open at this point: `late` belongs to the account that is left,
    // `embedded` has its own account 12.
    selections.forEach(select);
    await request('5/team/games').answer([game(5, 3)]);
    await expect(late).rejects.toThrow('changed meanwhile');
    // The number is that of all streams in the service, so a new stream has to be counted here as
    // well.
    expect(streams().map(({ value }) => value?.length ?? 0)).toEqual(Array(23).fill(0));
    expect(service.getSeasonFilter() + service.getSeasonFilter(null, true)).toBe('');

    await request('12/playerstats').answer([{ gameId: 4 }]);
    expect(await (await embedded).getPlayerStatsByGames).toEqual(service.individual$.value);
    // Another change, this time with the embedded answer already shown: it must survive that too.
    select(6);
    expect(service.individual$.value).toHaveLength(1);
    expect(create).not.toHaveBeenCalled();
  });
});

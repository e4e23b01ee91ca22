/*
 * Reads game statistics from the backend and publishes them in streams that several pages share,
 * while each caller also gets a promise for the answer to his own call. A method works out the
 * games it is about, begins a read, claims the streams it will fill and then sends its requests
 * with the user and account ids that the read supplies. The latest claim on a stream decides what
 * it shows, so a slow answer can't replace a newer one. `generateSeason()` fills a side's games
 * and its choice, from which later reads take their games when none are given. `initCore()` has to
 * run before any read.
 */
import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { ExternalStatsService } from '../api/external-stats.service';
import type { GameType, PlayByPlayDto } from '../api/model/game.model';
import type {
  DashboardGameOption,
  DashboardPlayerOption,
  DashboardTeamOption,
  PlayerGameStats,
  PlayerScoreGameStats,
  PlayerStatsAggregate,
  TeamEssentialGame,
  TeamGameStats,
  TeamStatsAggregate,
} from '../api/model/statistics.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { roundAllAverages, roundAverages } from './round-averages';
import { ownerOf, SharedAnswer } from './shared-answer';
import { type Id, SharedReads, STRANGER } from './shared-reads';

type Text = string | null;

/**
 * The default of `getIndividualStats()`, and also the source of the type for its `requests`: a key
 * added here becomes a part that callers can ask for.
 */
const allOfPlayer = { getPlayerStatsByGames: true, getPlayerScoreStatsByGames: true, playerStatsAggregate: true };
const allOfTeam = {
  teamStatsAggregate: true,
  getPlayerStatisticsAggregatedByTeamAndGame: true,
  getTopTenPlayersByTeamAndGame: true,
  getTeamsStatisticsByTeamAndGames: true,
  getLast6TeamEssentialsForPhaseAndPace: true,
};

/**
 * Streams of rows start with an empty array and single answers with null, so a template can tell
 * "nothing yet" from figures only for the latter.
 */
const list = <Row>() => new SharedAnswer<Row[]>([]);
const single = <Answer>() => new SharedAnswer<Answer | null>(null);

/**
 * Statistics over many games, shared by all pages that show them. Two teams can be compared, so there are two sides:
 * each has games to choose from and a choice of them.
 */
@Injectable({ providedIn: 'root' })
export class DashboardsService {
  private readonly externalStatsService = inject(ExternalStatsService);
  private readonly logger = inject(Logger);
  /**
   * Assigned in `initCore()`. A read or a reset before that fails on undefined.
   */
  private reads!: SharedReads;

  readonly teamNames$ = list<DashboardTeamOption>();
  readonly teamPlayerNames$ = list<DashboardPlayerOption>();
  readonly seasonOptions$ = list<DashboardGameOption>();
  readonly seasonOptionsSecond$ = list<DashboardGameOption>();
  /** The games of several teams together. */
  readonly seasonOptionsTotal$ = list<DashboardGameOption>();

  readonly individualAggregated$ = single<PlayerStatsAggregate>();
  readonly individual$ = list<PlayerGameStats>();
  readonly individualScore$ = list<PlayerScoreGameStats>();

  readonly teamAggregated$ = single<TeamStatsAggregate>();
  readonly secondTeamAggregated$ = single<TeamStatsAggregate>();
  readonly teamOpponentAggregated$ = single<TeamStatsAggregate>();
  readonly teamPlayers$ = list<PlayerStatsAggregate>();
  readonly secondTeamPlayers$ = list<PlayerStatsAggregate>();
  readonly teamTop6$ = list<PlayerStatsAggregate>();
  readonly secondTeamTop6$ = list<PlayerStatsAggregate>();
  /**
   * Has no counterpart for the second side: a read for either side ends up here.
   */
  readonly team$ = list<TeamGameStats>();
  readonly teamLast6$ = list<TeamEssentialGame>();
  readonly secondTeamLast6$ = list<TeamEssentialGame>();

  readonly teamTotals$ = list<TeamStatsAggregate>();
  readonly playerTotals$ = list<PlayerStatsAggregate>();

  readonly filteredPlayByPlay$ = list<PlayByPlayDto>();
  readonly secondFilteredPlayPlay$ = list<PlayByPlayDto>();
  readonly filteredPlayByPlayByPlayer$ = list<PlayByPlayDto>();

  /** The games to choose from: those in the streams, except that a reset clears them there alone. */
  private seasonOptions: DashboardGameOption[] = [];
  private seasonOptionsSecond: DashboardGameOption[] = [];
  /**
   * What `getSeasonFilter()` falls back to. It is kept apart from the options, so that choosing
   * games leaves the list to choose from whole.
   */
  private season: DashboardGameOption[] = [];
  private seasonSecond: DashboardGameOption[] = [];

  initCore(core: CoreService): void {
    this.reads = new SharedReads(core, this.logger);
    // Undefined until an account is selected, and again once the selection is taken away. With the
    // selections 5, null, 5, the data is cleared once, at null; the first 5 and the return to 5
    // clear nothing.
    let formerId: number | undefined;
    core.accountEquipoService.selectedAccountEquipo$.subscribe((selected) => {
      // Another user's sign-in takes the selection away first.
      if (formerId !== undefined && formerId !== selected?.id) this.startAnew();
      formerId = selected?.id;
    });
  }

  /** The teams that have played, by name. */
  getTeams(gameType: GameType = 'COMPLETE_MODE'): Promise<DashboardTeamOption[]> {
    const read = this.reads.begin({ operation: 'getTeams' });
    // Claimed before the user is known, because `run()` gets the ids asynchronously. This way the
    // order of the calls counts, not the order in which their requests go out.
    read.claim(this.teamNames$);
    return read.run(async (uid, aid) => {
      // Thrown inside the async callback, so the caller sees a rejected promise, and no request is
      // sent.
      assertSignedIn(uid);
      const request = this.externalStatsService.statsHandlerControllerGetTeamNames(uid, aid, gameType);
      const teams = sortByName(await read.answerTo(request, 'Team names read successfully'));
      // The stream and the caller get the same array, so a caller who sorts or changes it changes
      // what all pages show.
      read.show(this.teamNames$, teams);
      return teams;
    });
  }

  /** A team's players, by name. Nothing when they can't be read. */
  getTeamPlayers(teamId: Id, gameType?: GameType | ''): Promise<DashboardPlayerOption[] | undefined> {
    const read = this.reads.begin({ operation: 'getTeamPlayers' });
    read.claim(this.teamPlayerNames$);
    return read.run(async (uid, aid) => {
      // Stands outside the `try`: a stranger gets a rejection, whereas a failed request only gives
      // undefined.
      assertSignedIn(uid);
      try {
        // The game type is replaced with `||`, since callers may pass an empty text, which a
        // default parameter would let through.
        const request = this.externalStatsService.statsHandlerControllerGetPlayerNames(
          uid,
          aid,
          teamId,
          gameType || 'COMPLETE_MODE',
        );
        const players = sortByName(await read.answerTo(request, 'Player names read successfully'));
        read.show(this.teamPlayerNames$, players);
        return players;
      } catch (error) {
        this.logger.debug('DashboardsService.getTeamPlayers() - error reading player names!', error);
        return undefined;
      }
    });
  }

  /** The games of one or more teams, newest first. All of them become the side's choice. */
  generateSeason(
    teamIds: Id | Id[],
    second = false,
    seasonIds = '',
    gameType: GameType = 'COMPLETE_MODE',
    isScouting = false,
    aeOverride?: Id | null,
    iframeToken?: Text,
  ): Promise<DashboardGameOption[]> {
    const options$ = second ? this.seasonOptionsSecond$ : this.seasonOptions$;
    const read = this.reads.begin({ operation: 'generateSeason', aeOverride, iframeToken });
    read.claim(options$);
    // There is no sign-in check here, because an embedded dashboard reads its games this way with
    // `aeOverride` and `iframeToken`. Several teams go out as one text: [1, 2] becomes '1,2'.
    return read.run(async (...whom) => {
      const request = this.externalStatsService.statsHandlerControllerGetGamesDescByTeam(
        ...whom,
        teamIds?.toString(),
        seasonIds,
        gameType,
        isScouting,
        iframeToken,
      );
      const options = toGameOptions(await read.answerTo(request, 'Team aggregated generate season', true));
      // If a newer call or a reset has taken the stream meanwhile, the side's options and choice
      // must stay as they are. The caller still gets the list he asked for.
      if (read.isLatest(options$)) {
        // The order matters: `setSeason([])` copies the options just stored, and the stream comes
        // last, so that a subscriber who asks for the filter at once gets the new games. Choosing
        // before storing would select the former team's games.
        this[second ? 'seasonOptionsSecond' : 'seasonOptions'] = options;
        this.setSeason([], second);
        read.show(options$, options);
      }
      return options;
    });
  }

  /** The games of several teams together, newest first. */
  generateSeasonsTotal(
    teams: readonly { id: Id }[],
    seasonIds: string,
    gameType: GameType = 'COMPLETE_MODE',
  ): Promise<void> {
    const read = this.reads.begin({ operation: 'generateSeasonsTotal' });
    read.claim(this.seasonOptionsTotal$);
    return read.run(async (uid, aid) => {
      // Resolves without a request and without an error, unlike `getTeams()`, which rejects for a
      // stranger.
      if (uid === STRANGER) return;
      const request = this.externalStatsService.statsHandlerControllerGetGamesDescByTeam(
        uid,
        aid,
        teams.map(({ id }) => id).join(','),
        seasonIds,
        gameType,
        false,
      );
      const games = await read.answerTo(request, 'Total Team aggregated read successfully');
      read.show(this.seasonOptionsTotal$, toGameOptions(games));
    });
  }

  /** Chooses games. None stands for all that the side has. */
  setSeason(games: DashboardGameOption[], second = false): void {
    // With the options 7 and 5, an empty list chooses both, and the filter becomes '7,5'. The
    // options are copied because their array is also the one in the stream; a list that is passed
    // in is kept as it is.
    if (second) this.seasonSecond = games.length ? games : [...this.seasonOptionsSecond];
    else this.season = games.length ? games : [...this.seasonOptions];
  }

  /** The given ids, else those of the chosen games. */
  getSeasonFilter(seasonFilter?: Text, second = false): string {
    // Null, undefined and an empty text all lead to the choice. If nothing has been loaded for the
    // side either, the result is an empty text.
    return seasonFilter || (second ? this.seasonSecond : this.season).map(({ gameId }) => gameId).join(',');
  }

  /**
   * Totals of several teams and of all their players, for rankings. After a failure the former rankings stay. Resolves
   * before they are there: each list has a promise of its own.
   */
  getTotals(
    teamIds: Id[],
    gameIds: Id[],
    _gameType?: GameType,
  ): Promise<{
    teamTotals?: Promise<TeamStatsAggregate[] | null>;
    playerTotals?: Promise<PlayerStatsAggregate[] | null>;
  }> {
    const { externalStatsService: api } = this;
    const read = this.reads.begin({ operation: 'getTotals' });
    // `figures()` is called only once the user is known, so both streams are claimed here, at the
    // time of the call. Otherwise two calls in quick succession could be ranked by when their ids
    // arrive.
    read.claim(this.teamTotals$);
    read.claim(this.playerTotals$);
    const choice = [gameIds.join(','), false, teamIds.join(',')] as const;
    return read.run((uid) => {
      // A stranger gets an object without promises, which is why both keys are optional in the
      // result.
      if (uid === STRANGER) return {};
      const teamTotals = read.figures(this.teamTotals$, (...whom) =>
        api.statsHandlerControllerGetMultipleTeamsAggregateStatsForTotals(...whom, ...choice),
      );
      const playerTotals = read.figures(this.playerTotals$, (...whom) =>
        api.statsHandlerControllerGetMultiplePlayerAggregateStatsForTotals(...whom, ...choice),
      );
      // Each promise is caught on its own, so if the players' totals fail, the teams' totals still
      // arrive.
      return { teamTotals: orNull(teamTotals), playerTotals: orNull(playerTotals) };
    });
  }

  /** A team's records with tactical actions. None when they can't be read. */
  getPlayByPlayForGameSystem(
    teamId: Id,
    second = false,
    seasonFilter: Text = null,
    aeOverride?: Id | null,
    iframeToken?: Text,
  ): Promise<PlayByPlayDto[]> {
    const { externalStatsService: api } = this;
    const records$ = second ? this.secondFilteredPlayPlay$ : this.filteredPlayByPlay$;
    // Here an empty text names no games; elsewhere it leaves them to the side's choice.
    const games = seasonFilter ?? this.getSeasonFilter(null, second);
    // The owner says whose figures these are: the team together with its games. After a failure, a
    // stream keeps its former figures only if they have the same owner.
    const read = this.reads.begin({
      operation: 'getPlayByPlayForGameSystem',
      owner: ownerOf(teamId, games),
      aeOverride,
      iframeToken,
    });
    // Started outside `run()`, so the stream is claimed by the call itself, without a separate
    // `claim()`.
    const records = read.figures(records$, (...whom) =>
      api.statsHandlerControllerGetPlayByPlayForGameSystem(...whom, teamId, games, iframeToken),
    );
    return read.run(() =>
      records.catch(() => {
        // Here a failure empties the stream even for the same team and games, to match the empty
        // list the caller gets. A read that has been overtaken must not do so, as it would wipe
        // the newer one's records.
        if (read.isLatest(records$)) records$.clear();
        return [];
      }),
    );
  }

  /** The same of a player, for those who are signed in. */
  getPlayByPlayForGamesSystemByPlayer(
    playerId: Id,
    seasonFilter: Text = null,
    aeOverride?: Id | null,
    iframeToken?: Text,
  ): Promise<unknown> {
    const { externalStatsService: api, filteredPlayByPlayByPlayer$: records$ } = this;
    // Always the first side's choice, since there is only one stream of records by player.
    const games = this.getSeasonFilter(seasonFilter);
    const read = this.reads.begin({
      operation: 'getPlayByPlayForGamesSystemByPlayer',
      owner: ownerOf(playerId, games),
      aeOverride,
      iframeToken,
    });
    // Needed because `figures()` comes later, inside `run()`, where strangers are turned away with
    // an empty list before anything is sent.
    read.claim(records$);
    const ofPlayer = [String(playerId ?? null), games, iframeToken] as const;
    return read.run((uid) => {
      if (uid === STRANGER) return [];
      return read.figures(records$, (...whom) =>
        api.statsHandlerControllerGetPlayByPlayForGameSystemByPlayer(...whom, ...ofPlayer),
      );
    });
  }

  /**
   * A player's figures; without a player, everybody's in the games. Resolves before they are there: each part has a
   * promise of its own.
   */
  getIndividualStats(
    playerId?: Id | null,
    seasonFilter: Text = null,
    requests: Partial<typeof allOfPlayer> = allOfPlayer,
    isScouting = false,
    aeOverride?: Id | null,
    iframeToken?: Text,
    gameIds?: Text,
    playerPositions?: Text,
  ): Promise<{
    getPlayerStatsByGames?: Promise<PlayerGameStats[]>;
    getPlayerScoreStatsByGames?: Promise<PlayerScoreGameStats[]>;
    playerStatsAggregate?: Promise<PlayerStatsAggregate | null>;
  }> {
    const { externalStatsService: api } = this;
    // Without a player this is the text 'null', which goes into the request and the owner alike,
    // so everybody's figures are kept apart from those of a single player.
    const player = String(playerId ?? null);
    const games = this.getSeasonFilter(seasonFilter);
    const owner = ownerOf(player, gameIds || games);
    const read = this.reads.begin({ operation: 'getIndividualStats', owner, aeOverride, iframeToken });
    // The arguments that both reads by game have in common, in the order the API takes them after
    // the two ids. `as const` makes it a tuple, without which it couldn't be spread into fixed
    // parameters.
    const byGame = [gameIds || games, isScouting, player, playerPositions, null, null, iframeToken] as const;
    // The reads start right here, before `run()`, so the games and the claims are those of the
    // moment of the call. A part that isn't requested leaves no key, because spreading false or
    // undefined adds nothing. The two lists by game reject on failure, so their callers must
    // handle that; the aggregate gives null instead.
    const parts = {
      ...(requests.getPlayerStatsByGames && {
        getPlayerStatsByGames: read.figures(
          this.individual$,
          (...whom) => api.statsHandlerControllerGetPlayerStatsByGames(...whom, ...byGame),
          'individual  read successfully',
        ),
      }),
      ...(requests.getPlayerScoreStatsByGames && {
        getPlayerScoreStatsByGames: read.figures(
          this.individualScore$,
          (...whom) => api.statsHandlerControllerGetPlayerScoreStatsByGames(...whom, ...byGame),
          'individual  read successfully',
        ),
      }),
      ...(requests.playerStatsAggregate && {
        playerStatsAggregate: orNull(
          read.figures(
            this.individualAggregated$,
            (...whom) =>
              api
                .statsHandlerControllerGetPlayerStatsByGamesAggregate(...whom, player, games, isScouting, iframeToken)
                .pipe(map(roundAverages)),
            'individual aggregated read successfully',
          ),
        ),
      }),
    };
    // The promises are wrapped in an object, which `run()` passes on without waiting for them.
    // Returned directly, a promise would hold up the caller until its answer came.
    return read.run(() => parts);
  }

  /** A team's figures. Resolves before they are there: each part has a promise of its own. */
  getTeamStats(
    teamId: Id,
    second = false,
    seasonFilter: Text = null,
    gameType: GameType = 'COMPLETE_MODE',
    requests: Partial<typeof allOfTeam> = allOfTeam,
    isScouting = false,
    aeOverride?: Id | null,
    iframeToken?: Text,
    gameIds?: Text,
    playerPositions?: Text,
    minutesPlayed?: number | null,
    gamesPlayed?: number | null,
  ): Promise<{
    teamId: number;
    teamStatsAggregate?: Promise<TeamStatsAggregate | null>;
    getPlayerStatisticsAggregatedByTeamAndGame?: Promise<PlayerStatsAggregate[] | null>;
    getTopTenPlayersByTeamAndGame?: Promise<PlayerStatsAggregate[] | null>;
    getTeamsStatisticsByTeamAndGames?: Promise<TeamGameStats[]>;
    getLast6TeamEssentialsForPhaseAndPace?: Promise<TeamEssentialGame[]>;
  }> {
    const { externalStatsService: api } = this;
    const games = this.getSeasonFilter(seasonFilter, second);
    // Some of the players aren't the team's players.
    const filters = [playerPositions, minutesPlayed, gamesPlayed].filter(Boolean);
    // The filters become part of the owner: players of team 1 in game 4 with the position 'gk'
    // have another owner than all its players in that game, so a change of position empties the
    // stream. Unset filters are dropped first, so null, undefined and an empty text all stand for
    // the whole team.
    const owner = [ownerOf(teamId, gameIds || games), ...filters].join(' of ');
    const read = this.reads.begin({ operation: 'getTeamStats', owner, aeOverride, iframeToken });
    // Used by the aggregate and the players, where `gameIds` goes before the season filter. The
    // top players and the figures per game take `games` instead, and the essentials take no games
    // but the game type.
    const ofTeam = [teamId, gameIds || games, isScouting] as const;
    const ofPlayers = [playerPositions, minutesPlayed, gamesPlayed, iframeToken] as const;
    // As with the individual figures, the reads start at once and only requested parts get a key.
    // Averages are rounded inside the pipe, before `figures()` sees the answer, so the stream and
    // the caller have the same values. The figures per game and the essentials reject on failure;
    // the other parts turn into null.
    const parts = {
      teamId: Number(teamId),
      ...(requests.teamStatsAggregate && {
        teamStatsAggregate: orNull(
          read.figures(
            second ? this.secondTeamAggregated$ : this.teamAggregated$,
            (...whom) =>
              api
                .statsHandlerControllerGetTeamStatisticsByGamesAggregate(...whom, ...ofTeam, false, iframeToken)
                .pipe(map(roundAverages)),
            'Team aggregated read successfully',
            true,
          ),
        ),
      }),
      ...(requests.getPlayerStatisticsAggregatedByTeamAndGame && {
        getPlayerStatisticsAggregatedByTeamAndGame: orNull(
          read.figures(
            second ? this.secondTeamPlayers$ : this.teamPlayers$,
            (...whom) =>
              api
                .statsHandlerControllerGetPlayerStatisticsAggregatedByTeamAndGame(...whom, ...ofTeam, ...ofPlayers)
                .pipe(map(roundAllAverages)),
            'Team players read successfully',
            true,
          ),
        ),
      }),
      ...(requests.getTopTenPlayersByTeamAndGame && {
        getTopTenPlayersByTeamAndGame: orNull(
          read.figures(
            second ? this.secondTeamTop6$ : this.teamTop6$,
            (...whom) =>
              api
                .statsHandlerControllerGetTopTenPlayersByTeamAndGame(...whom, teamId, games, iframeToken)
                .pipe(map(roundAllAverages)),
            'Team top6 players read successfully',
          ),
        ),
      }),
      ...(requests.getTeamsStatisticsByTeamAndGames && {
        getTeamsStatisticsByTeamAndGames: read.figures(
          this.team$,
          (...whom) =>
            api
              .statsHandlerControllerGetTeamsStatisticsByTeamAndGames(...whom, teamId, games, isScouting, iframeToken)
              .pipe(map(roundAllAverages)),
          'Team read successfully',
        ),
      }),
      ...(requests.getLast6TeamEssentialsForPhaseAndPace && {
        getLast6TeamEssentialsForPhaseAndPace: read.figures(
          second ? this.secondTeamLast6$ : this.teamLast6$,
          (...whom) =>
            api
              .statsHandlerControllerGetLast6TeamEssentialsForPhaseAndPace(...whom, teamId, gameType, iframeToken)
              .pipe(map(roundAllAverages)),
          'Team last 6 read successfully',
          true,
        ),
      }),
    };
    // Resolves with the team id and the open promises, so a page can show each part as it arrives.
    return read.run(() => parts);
  }

  /** What a team's opponents achieved against it. */
  getTeamOpponentsStats(
    teamId: Id,
    second = false,
    seasonFilter: Text = null,
    _gameType?: GameType,
    _requests?: Partial<typeof allOfTeam>,
    isScouting = false,
    aeOverride?: Id | null,
    iframeToken?: Text,
    gameIds?: Text,
  ): Promise<unknown> {
    const { externalStatsService: api } = this;
    const games = gameIds || this.getSeasonFilter(seasonFilter, second);
    const owner = ownerOf(teamId, games);
    const read = this.reads.begin({ operation: 'getTeamOpponentsStats', owner, aeOverride, iframeToken });
    // The request is the one `getTeamStats()` uses for the aggregate. The flag after these
    // arguments makes the difference: true here for the opponents, false there for the team
    // itself.
    const ofTeam = [teamId, games, isScouting] as const;
    // Returned without `orNull()` or `run()`: the caller waits for the figures themselves and gets
    // a rejection when they fail.
    return read.figures(
      this.teamOpponentAggregated$,
      (...whom) =>
        api
          .statsHandlerControllerGetTeamStatisticsByGamesAggregate(...whom, ...ofTeam, true, iframeToken)
          .pipe(map(roundAverages)),
      'Team aggregated read successfully',
      true,
    );
  }

  resetTeamsNames(): void {
    // Unlike a plain `clear()`, a reset also keeps out an answer that is still under way, though
    // its caller gets it. The other narrow resets work the same way.
    this.reads.reset(this.teamNames$);
  }

  resetSeasonOptions(): void {
    // Only the streams are emptied. The choice is untouched, so `getSeasonFilter()` goes on naming
    // the games chosen before.
    this.reads.reset(this.seasonOptions$, this.seasonOptionsSecond$, this.seasonOptionsTotal$);
  }

  resetTeamPlayerName(): void {
    this.reads.reset(this.teamPlayerNames$);
  }

  resetIndividualAggregated(): void {
    this.reads.reset(this.individualAggregated$);
  }

  resetIndividual(): void {
    this.reads.reset(this.individual$);
  }

  resetTeamAggregated(): void {
    this.reads.reset(this.teamAggregated$, this.secondTeamAggregated$);
  }

  resetPlayByPlays(): void {
    this.reads.reset(this.filteredPlayByPlay$, this.secondFilteredPlayPlay$, this.filteredPlayByPlayByPlayer$);
  }

  /** For a page that opens. What its host has asked for already still comes. */
  resetAll(): void {
    // `clear()` leaves the claims alone, so games requested just before the page opened still fill
    // the stream and become the choice. With `reads.reset()` they would be lost. The streams are
    // listed by hand, so a new one has to be added here if an opening page should find it empty.
    this.teamNames$.clear();
    this.seasonOptions$.clear();
    this.seasonOptionsSecond$.clear();
    this.seasonOptionsTotal$.clear();
    this.teamPlayerNames$.clear();
    this.individualAggregated$.clear();
    this.individual$.clear();
    this.teamAggregated$.clear();
    this.secondTeamAggregated$.clear();
    this.filteredPlayByPlay$.clear();
    this.secondFilteredPlayPlay$.clear();
    this.filteredPlayByPlayByPlayer$.clear();
  }

  private startAnew(): void {
    // An embedded dashboard keeps its choice too.
    if (!this.seasonOptions$.isEmbedded) this.seasonOptions = this.season = [];
    if (!this.seasonOptionsSecond$.isEmbedded) this.seasonOptionsSecond = this.seasonSecond = [];
    // Finds the streams among the instance's own fields, so a new one is covered without being
    // listed. A read for the former account that is still open then rejects, while one for an
    // embedded dashboard still gets through.
    this.reads.startAnew(Object.values(this).filter((member) => member instanceof SharedAnswer));
  }
}

function assertSignedIn(uid: string): void {
  if (uid === STRANGER) throw new Error('Invalid access token');
}

/**
 * Turns any failure into null for callers who show a part or leave it out. The reason is lost to
 * them, so null is all they can react to.
 */
const orNull = <Answer>(answer: Promise<Answer>): Promise<Answer | null> => answer.catch(() => null);

/**
 * `map()` makes a new array of copied games, so sorting leaves the answer itself alone. The later
 * date minus the earlier one is positive, which puts 9 January before 3 January.
 */
function toGameOptions(games: DashboardGameOption[]): DashboardGameOption[] {
  return games
    .map((game) => ({ ...game, name: `${game.homeTeam} vs ${game.visitorTeam}` }))
    .sort((a, b) => Date.parse(b.date) - Date.parse(a.date));
}

/**
 * Sorts the given array in place and returns it, so it is meant for rows fresh from an answer.
 * Case is ignored: 'beta', 'Alpha', 'gamma' become 'Alpha', 'beta', 'gamma'.
 */
function sortByName<Row extends { name: string }>(rows: Row[]): Row[] {
  return rows.sort((a, b) => a.name.toLowerCase().localeCompare(b.name.toLowerCase()));
}

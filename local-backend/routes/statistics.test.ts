/*
 * Checks the statistics routes against one backend that is started once and shared by the tests in
 * this order. The first test reads the demo's complete games; later ones add light games with
 * known figures through play and compare totals, averages, filters and lists with sums worked out
 * by hand. The last two cover access by an embed token and the search for clips. Since the data
 * stays between tests, a game added in one can be seen by those after it.
 */
import type { StoredGameDto } from '../../src/app/api/model/game.model';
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
} from '../../src/app/api/model/statistics.model';
import { startBackend, type RunningBackend } from '../backend.fixture';

const STATS = '/api/v1/stats/user/1/account-equipo/1';
const FIRST_TEAM = '/api/v1/account-equipos/user/1/account-equipo/1';
const [albaNord, costaVerde] = [1, 2];
/**
 * The base of the games added here: a light game that team 1 wins 3 to 2 at home. play lays the
 * date and any changes over it.
 */
const newGame = {
  home: 'Alba',
  visitor: 'Costa Verde',
  homeId: albaNord,
  visitorId: costaVerde,
  goalsHome: 3,
  goalsVisitor: 2,
  gameType: 'LITE_MODE',
  gameMode: 'LIVE_MODE',
  gameStatus: 'ended',
};

let backend: RunningBackend;
let coach: string;
// Started once, not before each test. The first test expects no light games in team account 1, so
// it has to run before any are added.
beforeAll(async () => {
  backend = await startBackend();
  coach = (await backend.signIn('coach@albanord.example')).accessToken;
});
afterAll(() => backend.stop());

/**
 * Encodes the values but returns only the body, so a refused call shows up as an unexpected body
 * and not as a status.
 */
const read = async <T>(path: string, query: Record<string, string | number | boolean> = {}) => {
  const keys = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return (await backend.call<T>('GET', `${STATS}/${path}?${keys.join('&')}`, undefined, coach)).body;
};

/**
 * Takes two calls, since the figures are posted as the result of a game that already has an id.
 */
async function play(date: string, playerStatsDto: object[] = [], teamStatsDto: object[] = [], changes: object = {}) {
  const game = { ...newGame, date, ...changes };
  const { body } = await backend.call<StoredGameDto>('POST', `${FIRST_TEAM}/game`, game, coach);
  await backend.call('POST', `${FIRST_TEAM}/game/${body.id}/result`, { playerStatsDto, teamStatsDto }, coach);
  return body.id;
}

test('the demo opens on a season worth reading', async () => {
  expect(await read('teams', { gameType: 'LITE_MODE' })).toEqual([]);
  const teams = await read<DashboardTeamOption[]>('teams', { gameType: 'COMPLETE_MODE' });
  expect(teams.map(({ name }) => name)).toEqual(['Alba Nord', 'Costa Verde', 'Monte Olivo', 'Ría Alta']);

  const games = await read<DashboardGameOption[]>('team/games', {
    teamIds: 1,
    seasonIds: '',
    gameType: 'COMPLETE_MODE',
  });
  expect(games).toHaveLength(6);
  const gameIds = games.map(({ gameId }) => gameId).join();
  // Turns each score so that Alba Nord's goals come first, whether it played at home or away.
  const goals = games.map(({ homeTeam, goalsHome, goalsVisitor }) =>
    homeTeam === 'Alba Nord' ? [goalsHome, goalsVisitor] : [goalsVisitor, goalsHome],
  );
  // Aggregates hold their figures as text, so the sum is turned into text before the comparison.
  const sum = (side: number) => String(goals.reduce((total, game) => total + game[side], 0));
  const aggregate = (selectOpponent: boolean) =>
    read<TeamStatsAggregate>('team/1/teamstatsaggregate', { gameIds, selectOpponent });
  expect(await aggregate(false)).toMatchObject({ teamName: 'Alba Nord', totalGoals: sum(0) });
  // Seen from the opponents the sides swap: the goals they received are those that Alba Nord
  // scored.
  expect(await aggregate(true)).toMatchObject({ teamName: '', totalGoals: sum(1), totalDefenseReceivedGoals: sum(0) });

  const players = await read<PlayerStatsAggregate[]>('team/1/teamsright', { gameIds });
  // The goals of the single players must add up to those of the team.
  expect(players.reduce((total, { totalGoals }) => total + Number(totalGoals), 0)).toBe(Number(sum(0)));
  const scores = await read<PlayerScoreGameStats[]>('playerscorestats', { gameIds: games[0].gameId });
  expect(Math.max(...scores.map(({ score5 }) => Number(score5)))).toBe(5);

  const systems = await read<TeamGameStats[]>('team/1/team', { gameIds });
  expect(systems.filter((row) => row.def6To0 && row.def5To1).length).toBeGreaterThan(0);
  const actions = await read<{ gameSystem: string }[]>('team/1/pbp-game-system', { gameIds });
  expect(new Set(actions.map(({ gameSystem }) => gameSystem)).size).toBeGreaterThan(10);

  // The light games of the demo belong to the second team account.
  const juniors = '/api/v1/stats/user/1/account-equipo/2';
  const basic = await backend.call<object[]>('GET', `${juniors}/teams?gameType=LITE_MODE`, undefined, coach);
  expect(basic.body).toHaveLength(3);
});

describe('figures of chosen games', () => {
  // A player of team 1 who gets no figures in the games below.
  const rosterPlayer = 6;
  let gameIds: string;
  beforeAll(async () => {
    const player = (playerId: number, figures: object) => ({ playerId, teamId: 1, teamName: 'Alba', ...figures });
    const keeper = { playerName: 'Marta', playerPosition: 'gk', playerBackNumber: null };
    const team = (teamId: number, figures: object) => ({ teamId, teamName: 'Old name', ...figures });
    // The later game is stored first, so an order by id would differ from the order by date that
    // the tests expect.
    const late = await play(
      '2026-02-02T18:00:00Z',
      [
        player(1, {
          ...keeper,
          timePlayed: 1200,
          goals: 1,
          lostBalls: 1,
          efficiency: 50,
          score: 104,
          playerScore: 2.5,
        }),
        player(3, { playerName: 'Ana', playerPosition: 'lb', playerBackNumber: 4, timePlayed: 60, goals: 2 }),
      ],
      [team(1, { goals: 3, pace: 10, possessionsFastBreak: 4, goalsFastBreak: 1 }), team(2, { goals: 2 })],
      { home: 'Alba Nova' },
    );
    // Player 1 has a shorter name here, which shows that the name of the later game wins. Player 3
    // has a score and a card but no time played.
    const early = await play(
      '2026-01-01T18:00:00Z',
      [
        player(1, { ...keeper, playerName: 'M.', timePlayed: 1800, goals: 2, lostBalls: 2, efficiency: 25, score: 99 }),
        player(3, { playerName: 'Ana', playerPosition: 'lb', score: 100, yellowCard: 1 }),
      ],
      [team(1, { goals: 2, pace: 5 }), team(2, { goals: 2 })],
    );
    // Nine goals would stand out in any total that still counted this game.
    const deleted = await play(
      '2026-01-05T18:00:00Z',
      [player(1, { timePlayed: 9, goals: 9 })],
      [team(1, { goals: 9 })],
    );
    await backend.call('DELETE', `${FIRST_TEAM}/game/${deleted}`, undefined, coach);
    // The list also holds the deleted game, an unknown id and an empty entry at its end; none of
    // them may change a figure or cause an error.
    gameIds = [late, early, deleted, 999_999, ''].join();
  });

  test('totals and averages count the games in which somebody played', async () => {
    // Two games count: goals 1 + 2 = 3, average 1.5; lost balls the same; efficiency (50 + 25) / 2
    // = 37.5; score (104 + 99) / 2 = 101.5. The total score is a different figure, the 2.5 sent as
    // playerScore.
    expect(await read('player/1/playerstatsaggregate', { gameIds })).toMatchObject({
      playerName: 'Marta',
      playerBackNumber: null,
      totalGamesPlayed: '2',
      totalGoals: '3',
      avgGoals: '1.5',
      avgTotalBalls: '1.5',
      avgEfficiency: '37.5',
      avgScore: '101.5',
      totalScore: '2.5',
      totalGoalsLeftWing0: '0',
    });
    // Only the game with time played counts, so the average is 2 / 1 and not 2 / 2.
    expect(await read('player/3/playerstatsaggregate', { gameIds })).toMatchObject({
      totalGamesPlayed: '1',
      avgGoals: '2',
    });
    // With no games the averages are zero; there is no division by zero.
    expect(await read('player/1/playerstatsaggregate', { gameIds: '' })).toMatchObject({
      totalGoals: '0',
      avgGoals: '0',
    });
    // Goals 3 + 2 = 5 and pace (10 + 5) / 2 = 7.5. The four fast breaks come from one game only,
    // as the other sent none.
    expect(await read('team/1/teamstatsaggregate', { gameIds })).toMatchObject({
      teamName: 'Alba Nord', // its latest game is one of the demo's
      totalGoals: '5',
      avgPace: '7.5',
      totalPossFastBreak: '4',
    });
    // The same games from the other side: team 2 scored 2 + 2 = 4.
    expect(await read('team/1/teamstatsaggregate', { gameIds, selectOpponent: true })).toMatchObject({
      teamId: 2,
      totalGoals: '4',
    });
    const totals = await read<TeamStatsAggregate[]>('multiteamstotal', { gameIds, teamIds: '2,1,77' });
    // The answer is ordered by team id, not as asked, and leaves out team 77, which has no
    // figures.
    expect(totals.map(({ teamId, totalGoals }) => [teamId, totalGoals])).toEqual([
      [1, '5'],
      [2, '4'],
    ]);
  });

  test('a player who never played is listed with zeros, until a filter leaves him out', async () => {
    const list = async (filter: object = {}) =>
      (await read<PlayerStatsAggregate[]>('team/1/teamsright', { gameIds, ...filter })).map(({ playerId }) => playerId);
    expect(await list()).toContain(rosterPlayer);
    // The filters set a minimum. Player 1 has 1200 + 1800 = 3000 seconds, exactly 50 minutes: 50
    // keeps him and 51 does not. Player 3 has 60 seconds, so only the filter by games keeps him.
    expect(await list({ gamesPlayed: 1 })).toEqual([1, 3]);
    expect(await list({ minutesPlayed: 50 })).toEqual([1]);
    expect(await list({ minutesPlayed: 51 })).toEqual([]);
    // Positions come as a list, and one match is enough.
    expect(await list({ playerPosition: 'lb,cb', gamesPlayed: 1 })).toEqual([3]);
    const everybody = await read<PlayerStatsAggregate[]>('multiplayertotal', { gameIds, teamIds: '1,2' });
    expect(everybody).toHaveLength(32);
    const top = await read<PlayerStatsAggregate[]>('team/1/top10players', { gameIds });
    expect([top.length, top[0].playerId]).toEqual([10, 1]);
  });

  test('rows of single games hold numbers, and every figure', async () => {
    const rows = await read<PlayerGameStats[]>('playerstats', { gameIds, playerIds: 'null' });
    // The text "null" as playerIds sets no filter. Rows are ordered by player and then by date,
    // and the early game of player 3 is missing because no time was played.
    expect(rows.map(({ playerId, gameDate }) => [playerId, gameDate.slice(0, 10)])).toEqual([
      [1, '2026-01-01'],
      [1, '2026-02-02'],
      [3, '2026-02-02'],
    ]);
    expect(rows[1]).toMatchObject({ gameDesc: 'Alba Nova vs Costa Verde', goals: 1, shootsRight9m10: 0 });
    expect(await read('playerstats', { gameIds, playerIds: 3 })).toHaveLength(1);
    const [score] = await read<PlayerScoreGameStats[]>('playerscorestats', { gameIds });
    // The name is that of the team itself, not the "Alba" sent with the figures; a figure never
    // sent reads as the number 0.
    expect(score).toMatchObject({ teamName: 'Alba Nord', timePlayed: 1800, score5: 0 });
    const [first] = await read<TeamGameStats[]>('team/1/team', { gameIds });
    expect(first).toMatchObject({ goals: 2, assistGkLw: 0, game: { gameId: expect.any(Number) as number } });
  });

  test('choices are offered for the asked type of game', async () => {
    const players = await read<DashboardPlayerOption[]>('team/1/players', { gameType: 'LITE_MODE' });
    // Name and shirt number follow the later game, and the number stays null where none was given.
    expect(players).toEqual([
      { id: 1, name: 'Marta', position: 'gk', jersey: null },
      { id: 3, name: 'Ana', position: 'lb', jersey: 4 },
    ]);
    const games = async (seasonIds: string) =>
      (await read<DashboardGameOption[]>('team/games', { teamIds: '1,2', seasonIds, gameType: 'LITE_MODE' })).length;
    // Without a season there is no filter; an unknown season yields no games.
    expect([await games(''), await games('1'), await games('99')]).toEqual([2, 2, 0]);
    const [latest] = await read<TeamEssentialGame[]>('team/1/essential-games', { gameType: 'LITE_MODE' });
    // One goal from four fast breaks gives an efficiency of 25 percent.
    expect(latest).toMatchObject({ homeTeam: 'Alba Nova', result: '3:2', totalGoals: 3, effFastBreak: 25, pace: 10 });
  });
});

test('an embed token opens the statistics of its own team account, and nothing else', async () => {
  const { token } = (await backend.call<{ token: string }>('GET', '/test/embed-token/1')).body;
  // The paths below end in "?" or "&" so that the token can be appended to them directly.
  const statusOf = async (path: string, bearer?: string) =>
    (await backend.call('GET', `/api/v1${path}iframeToken=${token}`, undefined, bearer)).status;
  const stranger = '/stats/user/-1/account-equipo';
  // The user id in the path is -1, as nobody is signed in; the embed token alone opens the
  // figures, even next to a bearer token that is not valid.
  expect(await statusOf(`${stranger}/1/team/1/teamstatsaggregate?gameIds=1&`)).toBe(200);
  expect(await statusOf(`${stranger}/1/team/1/teamstatsaggregate?gameIds=1&`, 'expired')).toBe(200);
  // The coach could read this team account with his own token, but the embed token sent along
  // limits the call to account 1.
  expect(await statusOf(`${stranger}/2/teams?`, coach)).toBe(404);
  expect(await statusOf(`${stranger}/1/team/6/team?gameIds=1&`)).toBe(404); // a team of the Juniors
  // Clips and paths outside the statistics stay closed to an embed token.
  expect(await statusOf(`${stranger}/1/team/1/pbp-scouting?gameIds=1&`)).toBe(401);
  expect(await statusOf('/account-equipos/user/1/account-equipo/1/teams?')).toBe(401);
  const attacks = await read<{ videoUrl: string | null }[]>('team/1/pbp-game-system', {
    gameIds: 6,
    iframeToken: token,
  });
  expect(new Set(attacks.map(({ videoUrl }) => videoUrl))).toEqual(new Set([null])); // clips open without a sign-in
  const own = await backend.call('GET', '/api/v1/account-equipos/user/1', undefined, coach);
  // The token must not leak into the list of team accounts.
  expect(JSON.stringify(own.body)).not.toContain(token);
});

test('the clips of a team are found by everything that a record tells', async () => {
  // Each record lies 600 seconds times its number into the game: 600, 1200, 1800 and 4200 for the
  // four below.
  const record = (orderId: number, teamMarker: string, more: object = {}) => ({
    orderId,
    event: 'GOAL',
    teamMarker,
    teamId: teamMarker === 'HOME' ? albaNord : costaVerde,
    secondsSinceStartOfGame: 600 * orderId,
    ...more,
  });
  // The game system is stored as JSON text. Another record holds text that cannot be parsed, which
  // must not break the search.
  const kempa = JSON.stringify([{ categoryName: 'Special', actionName: 'KEMPA' }]);
  // The time has no zone and is read as local, then sent in UTC. At eight in the evening the
  // conversion may change the UTC day, while the local day expected at the end stays the same.
  const id = await play(new Date('2026-03-01T20:00').toISOString(), [], [], {
    playByPlayDto: [
      record(1, 'HOME', { offenseSystem: 'EQUALITY-5+1vs6', gameSystem: '{broken' }),
      record(2, 'HOME', { event: 'SAVE', defensePlayer: 20, gameSystem: kempa }),
      record(3, 'VISITOR', { phase: 'FAST_BREAK', assistantPlayer: 21 }),
      record(7, 'VISITOR', { event: 'SECOND_HALF_END' }),
    ],
  });
  const find = async (query: Record<string, string | number | boolean>) =>
    (
      await read<{ orderId: number }[]>('team/1/pbp-scouting', {
        gameIds: id,
        returnEventsWithoutVideo: true,
        ...query,
      })
    ).map(({ orderId }) => orderId);
  // Without options only records of team 1 are found. An empty phase sets no filter. Both time
  // limits are inclusive, as 1200 to 1800 finds records 2 and 3, but a maximum of 3600 leaves the
  // end open: record 7 at 4200 seconds is found too.
  const cases: [Record<string, string | number | boolean>, number[]][] = [
    [{}, [1, 2]],
    [{ returnEventsWithoutVideo: false }, []],
    [{ invertTarget: true }, [3, 7]],
    [{ disableTeamFilter: true }, [1, 2, 3, 7]],
    [{ invertTarget: true, targetAssist: true }, [3]],
    [{ requireDefensePlayer: true }, [2]],
    [{ eventNames: 'GOAL,POST_OUT', phase: '' }, [1]],
    [{ offenseSystem: 'EQUALITY-5+1vs6' }, [1]],
    [{ gameSystem: 'KEMPA' }, [2]],
    [{ disableTeamFilter: true, minSecondsSinceStartOfGame: 1200, maxSecondsSinceStartOfGame: 1800 }, [2, 3]],
    [{ disableTeamFilter: true, minSecondsSinceStartOfGame: 1200, maxSecondsSinceStartOfGame: 3600 }, [2, 3, 7]],
  ];
  // The query stands on both sides so that a failure names its case.
  for (const [query, orderIds] of cases) expect([query, await find(query)]).toEqual([query, orderIds]);

  const [clip] = await read<object[]>('team/1/pbp-scouting', { gameIds: id, returnEventsWithoutVideo: true });
  expect(clip).toMatchObject({ gameHomeTeam: 'Alba', gameDate: '2026-03-01', videoUrl: null, isCutByHand: false });
});

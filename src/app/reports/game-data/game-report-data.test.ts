/*
 * Checks how the figures of a game become the data of its printed report, in three steps. The
 * first group converts the figures of a single game into the form used for many games, and the
 * second fills one side of the report from such figures. The third plays a demo game through the
 * real consumers behind a fake core, and compares the report built from the device with the one
 * built from back-end answers. Its tests share one set of consumers, which has been fed the whole
 * game by the time they run.
 */
import type { PlayerStatsDto, TeamStatsDto } from '../../api/model/game-statistics.model';
import type { StoredGameDto } from '../../api/model/game.model';
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import { fakeCore } from '../../core/core.fixture';
import { Consumers } from '../../stats-consumers/consumers.fixture';
import { playerWith, teamWith } from '../../stats-data/statistics.fixture';
import { playDemoGame } from '../../stats-library/demo-game';
import { ToldFailure } from '../report-view';
import { readGameReport, takeHeldGame, takeStoredGame } from './game-report-data';
import type { GameReportRequest, PdfReportTeamInput } from './game-report.model';
import { toPlayerStatsAggregateFromGame, toTeamStatsAggregateFromGame } from './local-game-statistics';
import { fillTeamData, formatPossessionsSummary } from './team-report-data';

/**
 * Returns the key itself, so expected texts such as 'Lost Balls %' are the untranslated keys.
 */
const tg = (key: string) => key;

describe('figures of one game in the form of many', () => {
  it('has them as texts, unrounded, and the same as total and average', () => {
    // 100 / 3 has no short decimal form, so any rounding on the way would show in the expected
    // text '33.333333333333336'.
    const team = toTeamStatsAggregateFromGame(
      { possessionsPlayed: 55, lostBalls: 9, goalsCounterGoal: 2, efficiency: 100 / 3 } as TeamStatsDto,
      '412',
      'Alba',
    );
    expect(team).toMatchObject({
      ...{ teamId: '412', teamName: 'Alba', totalPossessions: '55', avgPossessions: '55', totalLostBalls: '9' },
      ...{ avgTotalBalls: '9', totalGoalsCounterGoals: '2', avgEfficiency: '33.333333333333336' },
    });
    // The count pins the whole shape: a field added to or dropped from the conversion fails here,
    // even if no expectation above names it.
    expect(Object.keys(team)).toHaveLength(589);

    // Covers the values that are easily lost: a null back number must become an empty text, and a
    // negative efficiency keeps its sign. block and shotBlocked get different numbers, 2 and 5, so
    // that swapping them would be noticed.
    const player = toPlayerStatsAggregateFromGame({
      ...{ playerId: 7, playerBackNumber: null, playerName: 'Costa', playerPosition: 'gk' },
      ...{ block: 2, shotBlocked: 5, playerScore: 7.25, efficiency: -100 },
    } as PlayerStatsDto);
    expect(player).toMatchObject({
      ...{ playerId: '7', playerBackNumber: '', playerName: 'Costa', playerPosition: 'gk', totalGamesPlayed: '-' },
      ...{
        totalShotBlock: '2',
        avgShotBlocked: '5',
        totalScore: '7.25',
        avgPlayerScore: '7.25',
        avgEfficiency: '-100',
      },
    });
    expect(Object.keys(player)).toHaveLength(434);
  });
});

describe('one side of the report', () => {
  // Fills one side from the few figures a test cares about. Both sides get the same players and
  // the same name, so a test tells them apart by the team figures alone.
  const fill = (
    team: Partial<TeamStatsAggregate>,
    players: Partial<PlayerStatsAggregate>[] = [],
    opponent: Partial<TeamStatsAggregate> = {},
  ) => {
    const input = (figures: Partial<TeamStatsAggregate>): PdfReportTeamInput => ({
      ...{ teamId: 1, name: 'Alba', teamStatsAggregate: teamWith(figures), teamGameSystemModel: [] },
      getPlayerStatisticsAggregatedByTeamAndGame: players.map((player) => playerWith(player)),
    });
    return fillTeamData(input(team), input(opponent), '', tg);
  };

  // The phases can add up to more or less than the total. With 50 in all and 53 in the phases the
  // surplus is written apart, as 50 + 3; with 48 in the phases, that lower number stands alone.
  it.each([
    [50, 53, '50 + 3'],
    [50, 48, '48'],
    [0, 0, '0'],
  ])('writes %s possessions, %s in the phases, as %s', (total, inPhases, text) => {
    expect(formatPossessionsSummary(total, inPhases)).toBe(text);
  });

  // Counter goals: 12 goals of 30 possessions are 40 %, 12 of 12 + 6 + 2 shots are 60 %, and 3
  // lost balls of 30 possessions are 10 %. The phases without possessions must give 0 rather than
  // NaN from a division by zero.
  it('reckons the shares of each phase, and none of nothing', () => {
    const { overview } = fill({
      ...{ totalGoalsCounterGoals: '12', totalFailedShotsCounterGoal: '6', totalPostOutCounterGoal: '2' },
      ...{ totalPossCounterGoal: '30', totalLostBallsCounterGoals: '3', totalPossessions: '30', totalLostBalls: '3' },
    });
    const nothing = { efficiency: 0, shootingEfficiency: 0, lostBallsEfficiency: 0 };
    expect(overview.overviewTable).toMatchObject([
      nothing,
      { efficiency: 40, shootingEfficiency: 60, lostBallsEfficiency: 10 },
      nothing,
    ]);
    expect(overview.quickTable[4]).toEqual({ key: 'Lost Balls %', value: '10 %' });
  });

  it('lists goalkeepers first and by time, and shows the shots at two of them', () => {
    // Times are seconds in text form, so 3725 is printed as 62:05: minutes run past 60 instead of
    // turning into hours. Every player gets 9 received goals, which the table of goalkeepers then
    // shows for the three with position gk.
    const player = (name: string, playerPosition: PlayerStatsAggregate['playerPosition'], totalTime: string) =>
      ({ playerName: name, playerPosition, totalTime, totalReceivedGoals: '9' }) as const;
    const team = fill(
      {},
      [
        player('A', 'cb', '900'),
        player('B', 'gk', '600'),
        player('C', 'lw', '3725'),
        player('D', 'gk', '3000'),
        player('E', 'gk', '59'),
      ],
      { totalGoals: '30', totalSavesMin5: '3' },
    );
    // Goalkeepers come first although C played longest, and within each group the longer time
    // leads. Sorting the times as texts would put 600 before 3000 and so B before D.
    expect(team.individualPerformanceTable.map(({ name, time }) => `${name} ${time}`)).toEqual([
      ...['D 50:00', 'B 10:00', 'E 00:59', 'C 62:05', 'A 15:00'],
    ]);
    expect(team.goalkeepersShooting.map(({ name }) => name)).toEqual(['D', 'B']);
    // This table keeps the order of the input, unlike the one above. The last row is what remains
    // of the opponent's goals: 30 less 3 times 9 leaves 3 with no goalkeeper to count them for.
    expect(team.overview.goalkeepersDetailTable.map(({ name, goals }) => [name, goals])).toEqual([
      ...[
        ['B', 9],
        ['D', 9],
        ['E', 9],
        ['Without GK', 3],
      ],
    ]);
    // The saves come from the opponent's figures, as the side's own were left empty.
    expect(team.timeline.saves[0]).toBe(3);
  });
});

describe('a game that the engine holds', () => {
  const consumers = new Consumers();
  const played = playDemoGame();
  const { goalConsumerService, overviewConsumerService, playByPlayProducerService } = consumers;
  const { teamOverviewSubConsumerService, timelineConsumerService } = consumers;
  const core = fakeCore({
    ...{ goalConsumerService, overviewConsumerService, teamOverviewSubConsumerService, timelineConsumerService },
    playByPlayProducerService: {
      // A getter, so that each access asks the producer for its present records, and a request
      // taken halfway sees what has been fed up to then.
      get pbpRecords() {
        return playByPlayProducerService.pbpRecords;
      },
    },
    gameService: { gameModel: played.game, gameMode$: { value: 'COMPLETE_MODE' as const } },
    dashboardsService: { getTeamStats: vi.fn(), getPlayByPlayForGameSystem: vi.fn(async () => []) },
    teamService: { getTeamByExternalId: (id: number) => (id === 1 ? { shieldUrl: 'alba.png' } : undefined) },
  });
  const stored = (gameStatus: string) =>
    ({ id: 31, homeId: 1, visitorId: 2, gameStatus, date: '2026-12-19T18:00:00Z' }) as StoredGameDto;
  let running: GameReportRequest;

  // The request is taken between the two halves of the records, and the rest is fed afterwards.
  // Should the length be odd, slice cuts both parts at the same whole index, so no record is lost
  // or fed twice.
  beforeAll(() => {
    const half = played.playByPlay.length / 2;
    consumers.start(played.game, played.playTime).feed(played.playByPlay.slice(0, half));
    running = takeHeldGame(core, 'Sat Dec 19 2026');
    consumers.feed(played.playByPlay.slice(half));
  });

  it('is printed as it was when the report was asked for', async () => {
    const { globalData, held } = await readGameReport(core, running, tg);
    // The goals in the table and those in the goal-by-goal list reach the report by separate ways.
    // They agree if both were taken at the same moment; the check for more than 0 keeps the
    // comparison from passing on an empty game.
    const goalsOf = (visitor: boolean) => held.goalByGoal.filter(({ visitorTeam }) => visitorTeam === visitor).length;
    expect(globalData.home.overview.quickTable[6].value).toBe(goalsOf(false));
    expect(globalData.visitor.overview.quickTable[6].value).toBe(goalsOf(true));
    expect(goalsOf(false)).toBeGreaterThan(0);
    expect(globalData.home.logo).toBe('alba.png');
    expect(globalData.visitor).toMatchObject({ logo: '', name: played.game.visitor.name });
    expect(held.home.map(({ playerId }) => String(playerId)).sort()).toEqual(
      globalData.home.individualPerformanceTable.map(({ playerId }) => playerId).sort(),
    );
  });

  // An ended game must carry no localGame, hence undefined; the other two statuses carry one with
  // the stored date.
  it.each([
    ['ended', undefined],
    ['started', '2026-12-19T18:00:00Z'],
    ['saved', '2026-12-19T18:00:00Z'],
  ])('%s: its own figures are printed unless the back end has them', (status, date) => {
    expect(takeStoredGame(core, stored(status)).localGame?.date).toBe(date);
  });

  // The players are a promise inside the resolved object, so the reader has to await twice. The
  // answer stays in place until the next call, so each test that reads an ended game sets its own
  // first.
  const answerWith = (players: PlayerStatsAggregate[] | null) =>
    core.dashboardsService.getTeamStats.mockResolvedValue({
      getPlayerStatisticsAggregatedByTeamAndGame: Promise.resolve(players),
    });

  it('has no row for players who were not in the line-up', async () => {
    // Player 999 belongs to no line-up and must be dropped, leaving as many rows as the device
    // holds players for the home side.
    answerWith([...played.game.home.players, { id: 999 }].map(({ id }) => playerWith({ playerId: String(id) })));
    const { globalData, held } = await readGameReport(core, takeStoredGame(core, stored('ended')), tg);
    expect(globalData.home.individualPerformanceTable).toHaveLength(held.home.length);
  });

  // The players are irrelevant here, so the answer is empty. Both requests are taken after the
  // whole game was fed, which makes the two visitor tables comparable.
  it('has the same shares when it has ended: 45.45 % are 45, not 45.5 and then 46', async () => {
    answerWith([]);
    const requests = [takeStoredGame(core, stored('ended')), takeHeldGame(core, '')];
    const [ended, onDevice] = await Promise.all(requests.map((request) => readGameReport(core, request, tg)));
    expect(ended.globalData.visitor.overview).toMatchObject({
      efficiencyDetailTable: onDevice.globalData.visitor.overview.efficiencyDetailTable,
      quickTable: onDevice.globalData.visitor.overview.quickTable,
    });
    expect(ended.globalData.visitor.overview.efficiencyDetailTable[0].superiorityEff).toBe(45);
  });

  it('fails without a word of its own when the back end does not answer', async () => {
    answerWith(null);
    // The type matters and not just the rejection: a plain Error thrown for another reason would
    // not pass.
    await expect(readGameReport(core, takeStoredGame(core, stored('ended')), tg)).rejects.toThrow(ToldFailure);
  });
});

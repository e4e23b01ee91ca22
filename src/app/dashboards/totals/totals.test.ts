/*
 * Checks the figures that rankings and charts make from counts that come as text. Each test builds
 * a few teams or players, naming just the counts that matter to it, and compares the finished text
 * or chart numbers. The first group covers the rankings of teams and players, the second the
 * overall table of players in complete and basic games, the third the order and rounding of the
 * charts.
 */
import { playerWith, teamWith } from '../../stats-data/statistics.fixture';
import { buildPhasePerformanceChart, buildSituationPerformanceChart } from './performance-charts';
import { playersRankingColumns, toPlayersRanking } from './players-ranking';
import { toRankings } from './rankings';

/**
 * Hands each text back unchanged in place of a translation, so that the tests can compare headings
 * by their keys.
 */
const asWritten = (text: string) => text;

describe('rankings', () => {
  it('adds counts that come as text, and goes by them, not by the share', () => {
    // Received goals add up with the saves to the shots faced: 10 + 5 + 3 + 12 gives the 30 in
    // "12/30".
    const faced = {
      totalGkReceivedOffensePositional: '10',
      totalGkReceivedFastBreak: '5',
      totalGkReceivedCounterGoal: '3',
    };
    const teams = [
      teamWith({ teamName: 'Few', totalSaves: '9', totalGkReceivedFastBreak: '1' }),
      teamWith({ teamName: 'Many', totalSaves: '12', ...faced }),
      teamWith({ teamName: 'None' }),
    ];
    const [bySaves, byPhase] = toRankings(teams, [], asWritten).goalkeepers;
    // "Many" leads with 12 saves against 9, although its share is only 40.0% against 90.0%.
    // Compared as text, "9" would come before "12". A team without shots gets 0.0% instead of a
    // division by zero.
    expect(bySaves.tables[0].rows.map(({ name, value }) => `${name} ${value}`)).toEqual([
      'Many 12/30 (40.0%)',
      'Few 9/10 (90.0%)',
      'None 0/0 (0.0%)',
    ]);
    // The saves of this phase were not given and count as 0, while its 10 received goals still
    // make up the total.
    expect(byPhase.tables[0].rows.find(({ name }) => name === 'Many')).toMatchObject({ valueOffense: '0/10 (0.0%)' });
  });

  it('counts the possessions of a team, and those that a player ended', () => {
    const team = teamWith({ totalLostBalls: '3', totalPossessions: '12', totalAssistLbLp: '2', totalAssistCbLp: '3' });
    // Goals, failed shots and post or out make 4 + 1 + 1 + 2 = 8 shots. With the 2 lost balls they
    // make the 10 possessions that the player ended.
    const shots = {
      totalGoals: '4',
      totalFailedShotsFastBreak: '1',
      totalFailedShotsCounterGoal: '1',
      totalPostOut: '2',
    };
    const player = playerWith({ totalLostBalls: '2', ...shots });
    const { actionEvents, offenseAndDefense } = toRankings([team], [player], asWritten);
    // The assists are added as numbers: 2 + 3 gives "5", where joined text would give "23".
    expect(actionEvents[0].tables[0].rows[0]).toMatchObject({ value: '3/12 (25.0%)', totalAssist: '5' });
    expect(actionEvents[1].tables[0].rows[0].value).toBe('2/10 (20.0%)');
    expect(offenseAndDefense[1].tables[0].rows[0].value).toBe('4/8 (50.0%)');
  });

  it('counts the fouls that a player committed', () => {
    // The two counts differ, so a mix-up of committed and received fouls would show in the value.
    const player = playerWith({ totalFoulCommit: '3', totalFoulReceive: '1' });
    const fouls = toRankings([], [player], asWritten).offenseAndDefense.at(-1)!;
    expect(fouls).toMatchObject({ heading: 'RANKING MAX. FOULT COMMIT', tables: [{ rows: [{ value: '3' }] }] });
  });

  it('sorts the efficiencies by their share, and the others as they came', () => {
    // Defence counts what was not let in: 60 - 27 = 33 of 60 for A and 60 - 24 = 36 of 60 for B.
    const defence = (received: string) => ({
      totalDefenseReceivedGoals: received,
      totalDefensePossessions: '60',
    });
    const teams = [
      teamWith({ teamName: 'A', totalGoals: '30', totalPossessions: '60', ...defence('27') }),
      teamWith({ teamName: 'B', totalGoals: '9', totalPossessions: '10', ...defence('24') }),
    ];
    const [{ tables }] = toRankings(teams, [], asWritten).offenseAndDefense;
    // B leads with 9/10 = 90% over A with 30/60 = 50%, although A has more goals.
    expect(tables[0].rows.map(({ name }) => name)).toEqual(['B', 'A']);
    expect(tables[0].columns.at(-1)).toMatchObject({ prop: 'eff', sortable: true });
    expect(tables[1].rows.map(({ name, value }) => `${name} ${value}`)).toEqual(['B 36/60 (60.0%)', 'A 33/60 (55.0%)']);
  });
});

describe('ranking of players', () => {
  const keeper = playerWith({ playerName: 'Ana', playerPosition: 'gk', totalSaves: '5', totalTime: '61' });
  // Ended possessions are 3 goals, 1 failed shot, 1 post or out and 1 lost ball, 6 in all. That
  // gives 3/5 = 60.0% for goals, 1/6 = 16.7% for lost balls and 3/6 = 50.0% for efficiency.
  const wing = playerWith({
    ...{ playerName: 'Eva', totalGoals: '3', totalPostOut: '1', totalLostBalls: '1', totalTime: '7530' },
    ...{ totalGamesPlayed: '0', totalFailedShotsFastBreak: '1' },
  });

  it('tells what a complete game knows, most time first', () => {
    // The keeper goes in first but has only 61 seconds against 7530, so the order of the result
    // proves the sorting.
    const [first, second] = toPlayersRanking([keeper, wing], false);
    // 7530 seconds read "125:30", as minutes run on past 59. With no games played the averages are
    // zero, not a failed division.
    expect(first).toMatchObject({
      ...{ name: 'Eva', totalTime: '125:30', avgTimePerGame: '00:00', avgPossessionsPerGame: '0.0', saves: 'n/a' },
      ...{ goalsPerc: '60.0%', lostBallsPerc: '16.7%', effPerc: '50.0%' },
    });
    expect(second).toMatchObject({ saves: '5', goalsPerc: '100.0% GkSave', effPerc: 'n/a', avgTimePerGame: '00:10' });
  });

  it('goes by ended possessions in basic games, and leaves times out', () => {
    const [first] = toPlayersRanking([keeper, wing], true);
    // In a basic game the name carries the position, and the time is missing altogether rather
    // than zero.
    expect([first.name, first.totalTime]).toEqual(['Eva - lw', undefined]);
    expect(playersRankingColumns(asWritten).filter(({ isMeasured }) => isMeasured)).toHaveLength(3);
  });
});

describe('charts of the teams', () => {
  // B has 333/1000 and A has 1/3: both round to 33.3, but A is slightly better. B stands first in
  // the input, so sorting after rounding could leave it in front. C has no possessions at all.
  const teams = [
    teamWith({
      teamName: 'B',
      totalGoals: '333',
      totalPossessions: '1000',
      totalGoalsEquality: '1',
      totalPossessionsEquality: '4',
    }),
    teamWith({
      teamName: 'A',
      totalGoals: '1',
      totalPossessions: '3',
      totalGoalsEquality: '1',
      totalPossessionsEquality: '2',
    }),
    teamWith({ teamName: 'C' }),
  ];

  it.each([
    ['Goals', ['B', 'A', 'C'], [333, 1, 0]],
    ['Efficiency', ['A', 'B', 'C'], [33.3, 33.3, 0]],
  ] as const)('puts the best first by %s before it rounds', (ordering, labels, data) => {
    expect(buildPhasePerformanceChart(teams, 'Total', ordering)).toMatchObject({ labels, series: [{ data }] });
  });

  it('orders the situations by equality', () => {
    // In equality A has 1/2 and B 1/4, which gives 50 and 25. The total goals would have put B
    // first.
    const { labels, series } = buildSituationPerformanceChart(teams);
    expect([labels, series[0].data, series[1].data]).toEqual([
      ['A', 'B', 'C'],
      [50, 25, 0],
      [0, 0, 0],
    ]);
  });
});

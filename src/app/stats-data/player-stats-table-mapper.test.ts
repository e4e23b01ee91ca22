import type { GameSystemAction } from '../stats-library';
import {
  buildGameSystemStatsFromPlayByPlay,
  gameSystemTableColumns,
  individualTableColumns,
  individualTableColumnsExtended,
  sumAssists,
  sumAvgPossessionEvents,
  sumGamePossessionEvents,
  sumTotalPossessionEvents,
  toIndividualTableRows,
  toTeamQuickStatsAverages,
  toTeamQuickStatsTotals,
} from './player-stats-table-mapper';
import { gameWith, inCapitals, playerWith, teamWith } from './statistics.fixture';

describe('possession events', () => {
  const aggregate = playerWith({
    ...{ totalGoalsOffensePositional: '3', totalGoalsCounterGoals: '1', totalGoalsFastBreak: '2' },
    ...{ totalFailedShotsFastBreak: '1', totalPostOutCounterGoal: '1', totalPostOutFastBreak: '' },
    ...{ totalLostBallsOffensePositional: '3', totalLostBallsCounterGoals: '1', totalLostBallsEquality: '4' },
  });

  it.each([
    [undefined, 12],
    ['OFFENSE_POSITIONAL', 6],
    ['COUNTER_GOAL', 3],
    ['FAST_BREAK', 3],
    ['EQUALITY', 4],
    ['SUPERIORITY', 0],
    ['INFERIORITY', 0],
  ])('in %s are %i', (phase, count) => {
    expect(sumTotalPossessionEvents(aggregate, phase)).toBe(count);
  });

  it('are counted in averages and in one game, and as 0 where a team has no such figure', () => {
    expect(sumAvgPossessionEvents(aggregate)).toBe(2);
    expect(sumGamePossessionEvents(gameWith({ goalsCounterGoal: 2, lostBallsCounterGoal: 1 }), 'COUNTER_GOAL')).toBe(3);
    expect(sumTotalPossessionEvents(teamWith({}, '1'), 'EQUALITY')).toBe(1);
  });
});

describe('quick statistics of a team', () => {
  it('count misses as failed shots, and each pair of passer and scorer', () => {
    const team = teamWith({ totalLostBalls: '5', teamName: 'Alba Nord' }, '1');
    const totals = toTeamQuickStatsTotals(team);
    expect(totals).toMatchObject({ teamName: '', totalAssist: 42, totalFailedShots: 6, totalPostOuts: 3 });
    expect(totals).toMatchObject({ totalLostBalls: 5, inferiorityGoals: 0, counterGoalPossession: 1 });
    expect([toTeamQuickStatsTotals(null), sumAssists({ totalGoals: 3 })]).toEqual([undefined, 0]);
  });

  it('have averages that are made from totals, since those of the record are rounded', () => {
    const team = teamWith({
      ...{ totalGoals: '188', totalAssistLbLp: '50', totalAssistCbLw: '44', totalLostBalls: '97' },
      ...{ avgGoals: '31.3', avgAssistLbLp: '8.3', avgAssistCbLw: '7.3', avgTotalBalls: '16.2' },
    });
    expect(toTeamQuickStatsAverages(team)).toMatchObject({ totalAssist: 94 / 6, totalLostBalls: 97 / 6 });
  });
});

describe('players table', () => {
  it.each([
    [
      'a scorer',
      { totalGoals: '1', totalFailedShotsFastBreak: '2', totalPostOut: '1' },
      { possessionEvents: '4', failedShots: '2', eff: '25.0 %', shootEff: '25.0 %', lostBallsPerc: '0.0 %' },
    ],
    [
      'a ball loser',
      { totalGoals: 15, totalLostBalls: 1 },
      { lostBallsPerc: '6.3 %', shootEff: '100.0 %', saves: 'n/a', goalsReceived: 'n/a' },
    ],
    [
      'a goalkeeper',
      { playerPosition: 'gk', totalSaves: '10', totalReceivedGoals: '20', avgPlayerScore: '2.25' },
      { shootEff: '33.3 % GkSave', eff: 'n/a', saves: '10', goalsReceived: '20', playerScore: '2.3' },
    ],
    [
      'one who only sat there',
      { playerBackNumber: null, totalTime: '3725', totalSaves7Meters: '3' },
      { playerName: 'Costa, , lw', timePlayed: '62:05', eff: '0.0 %', shootEff: '0.0 %', gkSaves7Meters: '3' },
    ],
  ])('%s', (_, figures, expected) => {
    expect(toIndividualTableRows([playerWith(figures)])[0]).toMatchObject(expected);
  });

  it('is ordered by time played; a lite game knows none and goes by possession events', () => {
    const players = [
      playerWith({ playerId: 1, totalTime: '3600', totalGoals: '1' }),
      playerWith({ playerId: 2, totalTime: '1200', totalGoals: '3' }),
      playerWith({ playerId: 3, totalTime: '3600' }),
    ];
    expect(toIndividualTableRows(players).map(({ playerId }) => playerId)).toEqual([1, 3, 2]);
    const lite = toIndividualTableRows(players, true);
    expect(lite.map(({ playerId }) => playerId)).toEqual([2, 1, 3]);
    expect(lite[0]).toMatchObject({ timePlayedInSeconds: 0, goalsReceived: undefined });
    expect(Object.keys(lite[0])).not.toEqual(expect.arrayContaining(['timePlayed']));
  });

  it('offers columns that its rows fill', async () => {
    const [row] = toIndividualTableRows([playerWith()]);
    const lite = await individualTableColumnsExtended(true, inCapitals);
    const complete = await individualTableColumnsExtended(false, inCapitals);
    expect([lite.length, complete.length]).toEqual([58, 60]);
    expect([lite[17], complete[19], complete[20]].map(({ prop }) => prop)).toEqual([
      'foulReceive',
      'foulCommit',
      'foulReceive',
    ]);
    expect(complete.filter(({ prop }) => !(prop in row))).toEqual([]);
    expect((await individualTableColumns(true, inCapitals)).length).toBe(13);
    expect(complete.slice(0, 2)).toEqual([
      { prop: 'playerName', name: 'PLAYER NAME', width: 200, sortable: true, frozenLeft: true },
      { prop: 'playedPoses', name: 'PLAYED POSSESS', width: 80, sortable: true },
    ]);
  });
});

describe('game system table', () => {
  const action = (actionName: string, categoryName = 'A'): GameSystemAction => ({
    ...{ actionName, categoryName, actionDisplayName: actionName, colorCode: 'red' },
  });
  const text = (...actions: GameSystemAction[]) => JSON.stringify(actions);

  it('counts each action of each record, whatever some records hold', () => {
    const rows = buildGameSystemStatsFromPlayByPlay([
      { event: 'GOAL', gameSystem: text(action('CROSS'), action('SCREEN', 'B')), executionPosition: '7_METERS' },
      { event: 'SAVE', gameSystem: JSON.stringify(action('CROSS')) },
      { event: 'GOAL', gameSystem: '[null]' },
      { event: 'GOAL', gameSystem: 'null' },
      { event: 'GOAL', gameSystem: '{"actionName":' },
      { event: 'GOAL', gameSystem: '' },
      { event: '7M_PROVOKE', gameSystem: text(action('CROSS')) },
    ]);
    expect(rows.map((row) => [row.actionName, row.numberOfActionsPlayed, row.percentageGoals])).toEqual([
      ['CROSS', 2, 50],
      ['SCREEN', 1, 100],
    ]);
    expect(rows[0]).toMatchObject({ numberOfActionsPlayedWith7Meters: 1, percentage7MetersGoals: 100 });
  });

  it('has thirteen columns', async () => {
    const columns = await gameSystemTableColumns(inCapitals);
    expect(columns).toHaveLength(13);
    expect(columns[2]).toEqual({ prop: 'colorCode', name: 'SAVES' });
  });
});

/*
 * Pins down the arithmetic of the mappers with small records from the fixtures, in which a test
 * sets just the figures that it is about. Aggregates are checked for sums by phase and for
 * averages, single games for the lack of averages, and players' rows for their shares. The last
 * tests follow a game's figures on into the counts of its buttons, so that both places keep
 * telling the same.
 */
import type { TeamGameStats } from '../../../api/model/statistics.model';
import { possessionEventsOf } from '../../../stats-data/possession-events';
import { gameWith, playerWith, teamWith } from '../../../stats-data/statistics.fixture';
import { bodyCounts } from './body-counts';
import {
  fillGeneralStatsFromPlayerStats,
  fillGeneralStatsFromTeamStats,
  mapPlayerGeneralStats,
  mapTeamGeneralStats,
} from './general-stats';
import { fillPlayersData } from './player-rows';

describe('general statistics', () => {
  it('of a player count what his attacks came to, in all and by game', () => {
    // Positional attacks: 2 goals, 1 failed shot and 1 lost ball make 4. Fast breaks: 1 failed
    // shot and 2 lost balls make 3. Counter goals: 1 goal and 1 post out make 2. In all 9.
    const player = playerWith({
      ...{
        totalGoalsOffensePositional: '2',
        totalFailedShotsOffensePositional: '1',
        totalLostBallsOffensePositional: '1',
      },
      ...{ totalGoalsCounterGoals: '1', totalPostOutCounterGoal: '1', totalFailedShotsFastBreak: '1' },
      ...{ totalLostBallsFastBreak: '2', totalGoals: '3', totalPossessions: '30', totalAssist: '4' },
    });
    // The averages rest on six games: 30 / 6 = 5 and 3 / 6 = 0.5.
    expect(mapPlayerGeneralStats(player)).toMatchObject({
      ...{
        totalPossessionsEvents: '9',
        totalPossessionsEventsOffensePositional: '4',
        totalPossessionsEventsFastBreak: '3',
      },
      ...{ totalFailedShots: '2', totalPostOuts: '1', totalAssist: '4', avgPossessions: '5', avgGoals: '0.5' },
    });
  });

  it("of a goalkeeper don't count the 7-metre goals that he received", () => {
    const figures = { totalGoals7Meters: '18', totalShots7Meters: '19', totalGkReceived7m: '17' };
    // 18 - 17 = 1 goal and 19 - 17 = 2 shots remain as the goalkeeper's own.
    expect(mapPlayerGeneralStats(playerWith(figures))).toMatchObject({
      totalGoals7Meters: '1',
      totalShots7Meters: '2',
    });
  });

  it('of a team agree in totals and averages, though the back end rounds', () => {
    const team = teamWith({
      ...{ totalGoals: '188', avgGoals: '31.3', totalPossFastBreak: '63' },
      ...{ totalAssistLbLp: '50', totalAssistCbLw: '44', avgAssistLbLp: '8.3', avgAssistCbLw: '7.3' },
    });
    const stats = mapTeamGeneralStats(team);
    expect(stats).toMatchObject({
      totalAssist: '94',
      totalPossessionsFastBreak: '63',
      avgPossessionsFastBreak: '10.5',
    });
    // Adding the rounded averages would give 8.3 + 7.3 = 15.6, while 94 / 6 is about 15.667. Three
    // digits are enough to tell them apart.
    expect(Number(stats['avgAssist'])).toBeCloseTo(94 / 6, 3);
  });

  it('of one game have no averages', () => {
    const game = gameWith({ possessionsOffensePositional: 10, possessionsCounterGoal: 3, possessionsFastBreak: 2 });
    const stats = fillGeneralStatsFromPlayerStats(game);
    // The sum of the three phases, 10 + 3 + 2.
    expect(stats['totalPossessions']).toBe('15');
    expect(Object.keys(stats).some((name) => name.startsWith('avg'))).toBe(false);
  });
});

it('a player who keeps no goal received none; what is missing counts as 0', () => {
  const figures = { totalReceivedGoals: '5', totalGoals: '3', totalFailedShotsOffensePositional: '1' };
  const [keeper, wing] = fillPlayersData([
    playerWith({ ...figures, playerPosition: 'gk' }),
    playerWith({ ...figures, playerPosition: 'lw', totalLostBalls: undefined }),
  ]);
  // Both records hold 5 received goals; the position alone decides that the wing shows '0'.
  expect([keeper.totalReceivedGoals, wing.totalReceivedGoals]).toEqual(['5', '0']);
  // The wing scored 3 goals with 4 shots, hence 75 percent. The same figures give a goalkeeper
  // 0.0.
  expect([keeper.avgShotEfficiency, wing.avgShotEfficiency]).toEqual(['0.0', '75.0']);
  // 3 goals, 1 failed shot and 4 lost balls make 8; the undefined post outs add nothing.
  expect(possessionEventsOf(playerWith({ ...figures, totalPostOut: undefined, totalLostBalls: '4' }))).toBe(8);
});

it("a goalkeeper's 7-metre shots read the same on the button and in the table", () => {
  const game = gameWith({ shots7Meters: 4, goals7Meters: 3, gkReceivedGoals7Meters: 3 });
  const stats = fillGeneralStatsFromPlayerStats(game);
  // 4 shots less the 3 goals received leave 1.
  expect([stats.totalShots7Meters, bodyCounts(stats).shots7Meters]).toEqual(['1', '1']);
});

it('the counts of a game are those of its team, and "X" where nobody counts', () => {
  const game = { ...gameWith({ goals: 30 }), assistLbLp: 2, assistCbLw: 3, game: { gameId: 4 } };
  // Without this field the 5 assists can only come from the pairs, 2 + 3.
  delete (game as Partial<typeof game>).assist;
  const counts = bodyCounts(fillGeneralStatsFromTeamStats(game as unknown as TeamGameStats));
  expect(counts).toMatchObject({ assits: '5', goals: '30', actionEquality: 'X' });
});

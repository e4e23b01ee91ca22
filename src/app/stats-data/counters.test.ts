/*
 * Checks the counters and event rows made from a record over many games, and the same from a
 * single game. The fixtures fill in the figures that a test doesn't name, so a test gives only
 * those it looks at. Names and order are checked as strictly as numbers, partly against the
 * library's own list of counter types.
 */
import { goalCounterTypes, type TeamEventCounters } from '../stats-library';
import { toDefenseEventRows, toOffenseEventRows, toShotCounterList } from './counter-list-mapper';
import { toShotConnectionCounters, toShotConnectionCountersFromGame } from './shot-connection-counter-mapper';
import { gameWith, inCapitals, playerWith, teamWith } from './statistics.fixture';

describe('counters over many games', () => {
  // With every figure at 1, a counter that differs from 1 must be a sum or read a wrong field.
  it.each([
    ['team', teamWith({}, '1')],
    ['player', playerWith({}, '1')],
  ])('shots of a %s are named as in a live game, and each counts a figure of its own', (_, aggregate) => {
    const counters = toShotCounterList(aggregate);
    // Goals and saves have 1 total, 3 phases, 9 cells and 10 places each, which is 23. Post outs
    // have only 3 cells and so 17: 23 + 23 + 17 = 63.
    expect(counters).toHaveLength(63);
    expect(goalCounterTypes).toEqual(expect.arrayContaining(counters.map(({ counterType }) => counterType)));
    // The total of post outs is the sum of its three phases, 1 + 1 + 1.
    expect(counters.filter(({ counter }) => counter !== 1)).toEqual([
      expect.objectContaining({ counterType: 'POST_OUT', counter: 3 }),
    ]);
  });

  it('keeps the order of outcomes, phases, cells and places', () => {
    const names = toShotCounterList(teamWith()).map(({ counterType }) => counterType);
    // The first and last place of each group, where a shift in the order would show.
    const at = [0, 2, 4, 12, 13, 22, 23, 46, 48, 50, 52, 53, 62];
    expect(at.map((index) => names[index])).toEqual([
      ...['GOAL', 'GOAL-COUNTER_GOAL', 'GOAL-1', 'GOAL-9', 'GOAL-LEFT_WING', 'GOAL-OPPOSITE_FIELD', 'SAVE'],
      ...['POST_OUT', 'POST_OUT-COUNTER_GOAL', 'POST_OUT-0', 'POST_OUT-11', 'POST_OUT-LEFT_WING'],
      'POST_OUT-OPPOSITE_FIELD',
    ]);
  });

  it('connects each place on the court with each cell of the goal', () => {
    const counters = toShotConnectionCounters(teamWith({ totalGoalsCenter9m3: '4', totalShootsCenter9m3: 7 }));
    expect(counters.map(({ counterType }) => counterType)).toEqual(
      goalCounterTypes.filter((name) => name.startsWith('CONNECT_')),
    );
    // Keeps only counters above 0, with their place. Each place on the court takes 12 cells, so
    // cell 3 of the seventh is at 6 * 12 + 3 = 75. Shots follow 120 places after the goals, at
    // 195.
    const counted = counters.flatMap(({ counter }, index) => (counter ? [[index, counter]] : []));
    expect(counted).toEqual([
      [75, 4],
      [195, 7],
    ]);
    const game = gameWith({ goals7Meters5: 1, shoots7Meters5: 2, goalsLeftWing0: null });
    const ofGame = toShotConnectionCountersFromGame(game).map(({ counter }) => counter);
    expect([ofGame[101], ofGame[221], ofGame[0], ofGame[1]]).toEqual([1, 2, NaN, 0]);
  });

  it('gives events with their average, and without one for a single game', async () => {
    // The average '0.0' is text and therefore truthy, so the row keeps it.
    const aggregate = teamWith({ totalFoulCommit: '7', avgFoulCommit: '0.0', totalLostBall: '3', avgLostBall: '0.5' });
    const defense = await toDefenseEventRows(aggregate, inCapitals);
    const offense = await toOffenseEventRows(aggregate, inCapitals);
    expect([defense.length, offense.length]).toEqual([9, 9]);
    expect([defense[7], offense[2]]).toEqual([
      { template: 'FOUL COMMIT', total: '7', average: '0.0' },
      { template: 'LOST BALL COMMIT', total: '3', average: '0.5' },
    ]);
    const oneGame = { totalShotBlock: 2 } as TeamEventCounters;
    expect((await toDefenseEventRows(oneGame, inCapitals))[8]).toEqual({ template: 'BLOCK', total: 2 });
  });

  it('has nothing before the figures are there', async () => {
    // Without figures the lists are empty, not filled with zeros.
    expect([toShotCounterList(null), toShotConnectionCounters(null), toShotConnectionCountersFromGame()]).toEqual([
      [],
      [],
      [],
    ]);
    expect(await Promise.all([toDefenseEventRows(null, inCapitals), toOffenseEventRows(null, inCapitals)])).toEqual([
      [],
      [],
    ]);
  });
});

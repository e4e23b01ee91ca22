/*
 * Drives a game through the core that receives match records and checks what ends up in the
 * counters, scores and view rows of single players. Some tests build a small two-team game with
 * startGame and read players back by id; others fill one player's model directly, passing minute
 * and goal difference by hand. Both routes end in the same model class, so a changed counter key
 * or weight shows up in either group. The counters are compared as whole objects in places, so an
 * extra count fails a test as much as a missing one.
 */
import type { PlayerRef } from '../play-by-play.model';
import type { PlayerPosition } from '../vocabulary';
import { TeamOverviewSubConsumerCore } from './team-overview-sub-consumer.core';
import { TeamOverviewViewCounterModel } from './team-overview.model';

const phase = 'OFFENSE_POSITIONAL';
const player = (id: number, position: PlayerPosition): PlayerRef => ({ id, backNumber: id, name: 'N', position });

/**
 * Goals are booked in minute 1 on field players 7 and 17, so both carry counts once a starting
 * score is given. The returned model function picks the team from the id alone: ids below 10 are
 * home, the others visitors. A player added to the wrong range would be looked up in the other
 * team and come back undefined.
 */
function startGame(homeGoals = 0, visitorGoals = 0) {
  const home = [player(1, 'gk'), player(7, 'lw')];
  const visitor = [player(11, 'gk'), player(17, 'lb')];
  const core = new TeamOverviewSubConsumerCore('Albanord', 'Rivamar', 1, 2, home, visitor);
  for (let i = 0; i < homeGoals; i++) core.addGoal('HOME', 7, undefined, phase, 'EQUALITY', 1, 'T1');
  for (let i = 0; i < visitorGoals; i++) core.addGoal('VISITOR', 17, undefined, phase, 'EQUALITY', 1, 'T1');
  const model = (id: number) => core.teamOverviewModelMap.get(id < 10 ? 'HOME' : 'VISITOR')!.get(id)!;
  return { core, model };
}

/** A player's counters that are not 0. */
function counted(model: TeamOverviewViewCounterModel): Record<string, number> {
  const values = [...model.counterMap.values()].filter(({ counter }) => counter !== 0);
  return Object.fromEntries(values.map(({ counterType, counter }) => [counterType, counter]));
}

/**
 * Builds a model outside any game: nothing here knows a score or an opponent, which is why the
 * later tests pass the goal difference, mostly 0, themselves.
 */
const modelOf = (position: PlayerPosition) =>
  new TeamOverviewViewCounterModel({ ...player(7, position), teamName: 'Albanord', teamId: 1 });

test('a 7-metre throw on the post weighs twice on the shooter, once on the goalkeeper', () => {
  const { core, model } = startGame();
  core.addPostOut('HOME', 7, '7_METERS', phase, 'EQUALITY', 30, 'T1');
  core.add7MetersPostOut('HOME', 7, 30, 'T1');
  core.addPostOutGk('VISITOR', 11, '7_METERS', phase, 30, 'T1');

  const shooter = model(7).playerScoreViewModel;
  // The shooter gets two calls for one throw, addPostOut and add7MetersPostOut, and his 3.968 is
  // their joint effect, four times the goalkeeper's 0.992. The score falls while scoreAttack rises
  // by the same amount, so the two carry opposite signs here.
  expect(shooter.score).toBeCloseTo(-3.968, 10);
  expect(shooter.scoreAttack).toBeCloseTo(3.968, 10);
  expect(shooter.elementValues.get('7mOut')).toBeCloseTo(-3.968, 10);
  expect(model(11).playerScoreViewModel.score).toBeCloseTo(0.992, 10);
  for (const id of [7, 11]) expect(model(id).transformToViewModel(0).plusMinusHpi2).toBe('0');
  expect(model(7).playerTimeSeriesModel.get('7METERS_FAILED_SHOTS')?.min30Counter.counter).toBe(1);
});

test.each([
  ['HOME', 7, 11, 3],
  ['VISITOR', 17, 1, 1],
] as const)(
  '%s scores at 3:1: scorer and goalkeeper see the same goal difference',
  (team, scorerId, keeperId, seen) => {
    const { core, model } = startGame(3, 1);
    const differences: number[] = [];
    for (const id of [scorerId, keeperId]) {
      // The spy replaces addEvent, so no score is computed; only the goal difference handed over
      // is kept, in call order.
      vi.spyOn(model(id).playerScoreViewModel, 'addEvent').mockImplementation((_minute, difference) => {
        differences.push(difference);
      });
    }
    core.addGoal(team, scorerId, undefined, phase, 'EQUALITY', 40, 'T2');
    // The goalkeeper's record names his own team, not the scoring one. At 3:1 a home goal makes
    // 4:1 and both see 3; a visitor goal makes 3:2 and both see 1. If this second call counted the
    // goal again, the two values would differ.
    core.addGoalGk(team === 'HOME' ? 'VISITOR' : 'HOME', keeperId, undefined, phase, 40, 'T2');
    expect(differences).toEqual([seen, seen]);
  },
);

test('an unknown player counts nothing, nor does his opponent; an unknown opponent costs nobody', () => {
  const { core, model } = startGame();
  core.addGoal('HOME', 99, undefined, phase, 'EQUALITY', 1, 'T1');
  // Player 17 exists, yet he gets nothing, because the acting player 99 is not in the home team.
  core.addLostBall('HOME', 99, phase, 'EQUALITY', 17, 1, 'T1');
  expect([core.calcGoalDifference(), counted(model(17))]).toEqual([0, {}]);

  core.addLostBall('HOME', 7, phase, 'EQUALITY', 99, 1, 'T1');
  core.addLostBall('HOME', 7, phase, 'EQUALITY', undefined, 1, 'T1');
  core.addLostBall('HOME', 7, phase, 'EQUALITY', 17, 1, 'T1');
  // One lost ball raises four keys: the total, the one with the phase, the one with the system,
  // and LOST_BALL. Three calls give 3 in each, whoever the opponent is, while player 17 gains only
  // from the call that names him.
  expect(counted(model(7))).toEqual({
    LOST_BALLS: 3,
    'LOST_BALLS-OFFENSE_POSITIONAL': 3,
    'LOST_BALLS-EQUALITY': 3,
    LOST_BALL: 3,
  });
  expect(counted(model(17))).toEqual({ LOST_BALL_PROVOKE: 1 });
});

test('a record without its acting player costs only him', () => {
  const { core, model } = startGame();
  // An undefined scorer differs from an unknown id: the goal still moves the difference to 1,
  // where id 99 left it at 0.
  core.addGoal('HOME', undefined, undefined, phase, 'EQUALITY', 1, 'T1');
  core.addLostBall('HOME', undefined, phase, 'EQUALITY', 17, 1, 'T1');
  core.addFoul('HOME', undefined, 17, 1);
  expect([core.calcGoalDifference(), counted(model(17))]).toEqual([1, { FOUL_COMMIT: 1, LOST_BALL_PROVOKE: 1 }]);
});

test.each([
  ['INFERIORITY-5vs6', []],
  ['EQUALITY-5+1vs6', ['GOALS-EQUALITY']],
  ['SUPERIORITY-OTHER', ['GOALS-SUPERIORITY']],
] as const)('a goal in %s', (system, keys) => {
  const model = modelOf('lw');
  // Minute 31 in T1 is past the half, so the goal is read from extra1Bucket below. There it fills
  // meters7Goal and leaves goal at 0, although the GOALS counter rises for it as well.
  model.addGoal('7_METERS', phase, system, 31, 0, 'T1');
  expect(Object.keys(counted(model))).toEqual(['GOALS', 'GOALS-OFFENSE_POSITIONAL', ...keys]);
  const { extra1Bucket } = model.transformToViewModelSimplifiedPlayerStats(0);
  expect(extra1Bucket).toMatchObject({ meters7Goal: 1, goal: 0 });
});

test('a field player by his shots, a goalkeeper by those he faced', () => {
  const field = modelOf('lw');
  field.addGoal(undefined, phase, 'EQUALITY', 1, 0, 'T1');
  field.addGoal(undefined, phase, 'EQUALITY', 1, 0, 'T1');
  field.addFailedShot(undefined, phase, 'EQUALITY', 1, 0, 'T1');
  field.addPostOut(undefined, phase, 'EQUALITY', 1, 0, 'T1');
  // Two goals in four shots give 50 percent, the failed shot and the post-out both counting as
  // misses. The 9 passed in comes back as goalsOpponent.
  expect(field.transformToViewModel(9)).toMatchObject({
    playerName: '7 - N - lw',
    percentageShotEfficiency: 50,
    possessionEvents: 4,
    percentageLostBalls: 0,
    percentageEfficiency: 0,
    percentageEfficiencyPossEvent: 50,
    goalsOpponent: 9,
  });

  const keeper = modelOf('gk');
  keeper.addSave('7_METERS', phase, 1, 0, 'T1');
  keeper.addSave(undefined, phase, 1, 0, 'T1');
  keeper.addPostOutGk(undefined, phase, 1, 0, 'T1');
  keeper.addGkGoal(undefined, phase, 1, 0, 'T1');
  // Without a possession the efficiency is 0 even though shots are recorded; the first possession
  // brings it to -100.
  expect(keeper.calculatePercentageEfficiency()).toBe(0);
  keeper.addPossessions(phase, 'EQUALITY');
  expect(keeper.calculatePercentageEfficiency()).toBe(-100);
  // Two saves and a post-out against one goal are 3 of 4, hence 75.
  expect(keeper.transformToViewModelSimplifiedPlayerStats(1)).toMatchObject({ percentageNoGoal: 75, saves7Meter: 1 });
  keeper.addSave(undefined, phase, 1, 0, 'T1');
  // Now three saves stand against one goal, again 75. The post-out is left out of this figure;
  // with it, 4 of 5 would give 80.
  expect(keeper.calculatePercentageShotEfficiency(1)).toBe(75);
});

test('all sanctions share a time series and cost points', () => {
  const model = modelOf('lw');
  model.add2Min(12, 0, 'T1');
  model.addRedCard(13, 0, 'T1');
  model.addBlueCard(14, 0, 'T1');
  // The three sanctions fall in minutes 12 to 14 and add up to 3 in one bucket, while the
  // individual row below still keeps them apart.
  expect(model.transformToViewModelSimplifiedPlayerStats(0).minutes20Bucket.min2Suspensions).toBe(3);
  expect(model.transformToIndividualStatsModel1()).toEqual({
    playerId: 7,
    min2: 1,
    yellowCard: 0,
    redCard: 1,
    blueCard: 1,
  });
  // The index 77 is 100 less the 23 points lost.
  expect(model.transformToViewModel(0)).toMatchObject({ scoreIndex: 77, plusMinusHpi2: '-23' });
});

test('what a player provoked shows in the row, the pairs and the team counters', () => {
  const model = modelOf('lw');
  model.add2MinProvoke(1, 0);
  model.add7MeterProvoke(2, 0);
  model.addPlayTime(1500);
  model.addPlayTime(1320);
  // The second play time replaces the first: 1320 remains, not the sum of 2820.
  expect(model.transformToIndividualStatsEventModelTable()).toMatchObject({
    totalMinutes: 1320,
    twoMinProvoke: 1,
    twoMinCommit: 0,
    sevenMetersProvoke: 1,
    sevenMetersCommit: 0,
  });
  const pairs = model.transformToIndividualStatsEventModelList().eventModel;
  expect(pairs.filter(({ offenseEvents }) => offenseEvents).map((pair) => pair.offenseEventsName)).toEqual([
    '2 Minute Provoke',
    '7 Meters Provoke',
  ]);
  expect(model.transformEventsCounters()).toMatchObject({ totalTwoMinProvoke: 1, totalTwoMinCommit: 0 });
  // Pins the number of counter keys, those at 0 included, so adding or removing a counter type
  // changes this number.
  expect(model.counterMap.size).toBe(78);
});

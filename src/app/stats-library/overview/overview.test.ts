/*
 * Checks the overview figures by feeding events into an OverviewConsumerCore and reading the
 * calculated models back. Each test takes a new core from startGame, so no counts carry over. The
 * core keeps one model per side, and a single call can change both: the side passed in, and its
 * opponent as the defence. Possessions and goals are recorded by separate calls, so a test that
 * needs an efficiency makes both.
 */
import type { EventTime } from '../event-time.model';
import type { PlayerRef } from '../play-by-play.model';
import type { EventType, OffenseSystem, PlayerPosition } from '../vocabulary';
import {
  averageEffOffenseDefenseSystem,
  averageEffPerDefenseSystemHelper,
  averageEffPerPhaseHelper,
  averageFailedShotsPerPhaseHelper,
  averagePostOurPerPhaseHelper,
} from './overview-averages';
import { OverviewConsumerCore } from './overview-consumer.core';

const phase = 'OFFENSE_POSITIONAL';
/**
 * The cast covers a partial object: code that reads a field other than these two gets undefined.
 */
const eventTime = { halftime: 'T1', secondsSinceStartOfGame: 600 } as EventTime;
const player = (position: PlayerPosition): PlayerRef => ({ id: 1, backNumber: 1, name: 'Vidal', position });

function startGame() {
  const core = new OverviewConsumerCore('Albanord', 'Rivamar');
  const home = core.overviewModelMap.get('HOME')!;
  const visitor = core.overviewModelMap.get('VISITOR')!;
  // Passing 'GOAL' here records a possession that ended in a goal, not the goal itself; that takes
  // addGoal.
  const possess = (id: number, event: EventType = 'GOAL', system: OffenseSystem = 'EQUALITY') =>
    core.addPossessions('HOME', phase, '6:0', system, eventTime, id, event);
  return { core, home, visitor, possess };
}

/** The numbers of a record that are not 0. */
function moved(record: object): Record<string, number> {
  // Text such as phase names drops out, while NaN would stay in. A toEqual on the result therefore
  // also proves that every numeric figure not listed is 0.
  return Object.fromEntries(Object.entries(record).filter(([, value]) => typeof value === 'number' && value !== 0));
}

test('a new game is all zeros, in whole tables', () => {
  const { home, visitor } = startGame();
  const { overviewAggregated, ...tables } = home.calcModel(visitor);
  expect(moved(overviewAggregated)).toEqual({});
  // Whatever calcModel returns beside the totals has to be a table of five lists with four phases
  // each, in exactly this order.
  for (const table of Object.values(tables)) {
    expect(table.map((rows) => rows.map((row) => [row.phase, moved(row)]))).toEqual(
      Array(5).fill([
        [phase, {}],
        ['COUNTER_GOAL', {}],
        ['FAST_BREAK', {}],
        ['PHASE_UNDEFINED', {}],
      ]),
    );
  }
  const { connections, goals } = home.calcConnectionModel();
  expect(connections).toHaveLength(42);
  expect(goals.map(({ position, label }) => position + label).join()).toBe('gk0,lw0,rw0,lb0,rb0,cb0,lp0');
});

test('a possession counts once, and an attack fault moves it', () => {
  const { home, visitor, possess } = startGame();
  possess(1, 'SAVE');
  possess(1);
  // A function, so that each expect recalculates the row after the latest event; a stored row
  // could keep old figures.
  const row = () => home.calcOverviewStatsByPhaseModel(phase, `${phase}-AGAINST_6:0`);
  expect(row()).toMatchObject({ possessions: 1, possessionsWithoutFoul: 1, possessionsWithFoul: 0 });
  possess(1, 'ATTACK_FAULT_COMMIT');
  expect(row()).toMatchObject({ possessions: 1, possessionsWithoutFoul: 0, possessionsWithFoul: 1 });
  expect(home.possessionTimeBucket.min10Counter.counter).toBe(1);
  expect(home.calcAdditionalOverviewDoubleEvent()).toMatchObject({ possessionsOffensePositional: 1, pace: 1 });
  expect(visitor.calcAdditionalOverviewDoubleEvent().def6To0).toBe(3);
});

test('a lower possession id counts by phase and full situation only', () => {
  const { home, visitor, possess } = startGame();
  // The falling order is the point: id 1 after id 2 leaves the aggregated total at 1 but raises
  // the phase and 6vs6 counts to 2.
  possess(2);
  possess(1);
  const extended = home.calcOverviewStatsExtendedOffenseSystemByPhaseModel(phase, `${phase}-AGAINST_6:0`);
  expect(home.calcOverviewStatsAggregatedViewModel(visitor).possessions).toBe(1);
  expect(home.calcQuickStatsColumnModel().offensePositionalPossession).toBe(2);
  expect(extended.possessionsEquality6vs6).toBe(2);
});

test('a goal counts for scorer, assistant and both forms of the situation', () => {
  const { core, home } = startGame();
  core.addGoal('HOME', 'FAST_BREAK', '4:2', 'EQUALITY-6vs5+1', eventTime, player('lp'), player('cb'));
  // Scorer and assistant hold the same position, so this goal brings the goal weight of lp to 2
  // but makes no connection.
  core.addGoal('HOME', 'FAST_BREAK', '4:2', 'SUPERIORITY-7vs6', eventTime, player('lp'), player('lp'));
  core.addSave('HOME', 'FAST_BREAK', '4:2', 'EQUALITY-6vs5+1', eventTime);
  core.addSave('HOME', 'FAST_BREAK', '4:2', 'SUPERIORITY-7vs6', eventTime);

  const { connections, goals } = home.calcConnectionModel();
  expect(connections.filter(({ weight }) => weight)).toEqual([{ startPos: 'cb', endPos: 'lp', weight: 1 }]);
  expect(goals.at(-1)).toEqual({ position: 'lp', weight: 2, label: '2' });
  expect(home.goalTimeBucket.min10Counter.counter).toBe(2);
  const key = 'FAST_BREAK-AGAINST_4:2';
  expect(moved(home.calcPossessionsAndGoalsPerPhaseAndOffenseSystem(key))).toEqual({
    equalityGoals: 1,
    superiorityGoals: 1,
  });
  // The 6vs5+1 goal and save appear in none of these extended figures, though the goal did count
  // as equality above. With no possession recorded, the efficiencies stay 0.
  expect(moved(home.calcOverviewStatsExtendedOffenseSystemByPhaseModel('FAST_BREAK', key))).toEqual({
    goalsSuperiority7vs6: 1,
    savesSuperiority7vs6: 1,
  });
});

test('the defending side is counted when the record names its player', () => {
  const { core, home, visitor } = startGame();
  // Without a goalkeeper the save counts for the shooting side only. The next call names one, so
  // home ends with 2 saved shots and the visitor with 1 save.
  core.addSave('HOME', phase, '6:0', 'EQUALITY', eventTime);
  core.addSave('HOME', phase, '6:0', 'EQUALITY', eventTime, player('gk'));
  core.add2MinDe('HOME');
  core.add2MinDe('HOME', player('lb'));
  expect(home.calcOverviewStatsAggregatedViewModel(visitor)).toMatchObject({ saves: 2, gkSaves: 0 });
  expect(visitor.calcQuickStatsColumnModel()).toMatchObject({ totalSaves: 1, totalFailedShots: 0 });
  expect(moved(home.calcAdditionalOverviewDoubleEvent())).toEqual({ twoMinProvoke: 2 });
  expect(moved(visitor.calcAdditionalOverviewDoubleEvent())).toEqual({ twoMinCommit: 1 });
});

test('the victory percentage sets off the lost balls and is not kept within 0 to 100', () => {
  const { core, home, visitor } = startGame();
  for (let i = 0; i < 3; i++) core.addLostBall('VISITOR', phase, '6:0', 'EQUALITY', eventTime);
  // There are no goals or possessions here: three balls lost by the opponent alone give 3, and the
  // view from the other side gives -3.
  expect(home.calcOverviewStatsAggregatedViewModel(visitor).percent).toBe(3);
  expect(visitor.calcOverviewStatsAggregatedViewModel(home).percent).toBe(-3);
});

test('averages: one goes over the three phases, the others pool goals and possessions', () => {
  const { core, home, possess } = startGame();
  const situations: OffenseSystem[] = ['EQUALITY', 'SUPERIORITY-6vs5', 'INFERIORITY-5vs6'];
  situations.forEach((system, index) => {
    possess(index + 1, 'GOAL', system);
    core.addGoal('HOME', phase, '6:0', system, eventTime, player('lw'));
  });
  core.addPossessions('HOME', phase, '5:1', 'EQUALITY', eventTime, 4, 'SAVE');
  core.addSave('HOME', phase, '5:1', 'EQUALITY', eventTime);

  const pooled = home.calcPossessionsAndGoalsPerPhaseAndOffenseListPerDefenseSystem();
  const byPhase = home.calcOverStatsByPhaseModelListPerDefenseSystem();
  const perDefense = averageEffPerDefenseSystemHelper(home.calcOverStatsOffenseSystemListPerDefenseSystem());
  // The mean runs over three phases: positional offense has 100 and the two without possessions
  // have 0, so the result is 100 / 3.
  expect(perDefense.effAgainst60).toBeCloseTo(100 / 3, 10);
  // Equality pools 6:0 and 5:1, and 1 goal from 2 possessions is 50. Split by defence below, 6:0
  // has 1 of 1, so 100, and 5:1 has 0 of 1, which moved leaves out.
  expect(moved(averageEffPerPhaseHelper(pooled))).toEqual({
    offensePositionalSuperiorityEfficiency: 100,
    offensePositionalInferiorityEfficiency: 100,
    offensePositionalEqualityEfficiency: 50,
  });
  expect(moved(averageEffOffenseDefenseSystem(pooled))).toEqual({
    sixZeroSuperiorityEfficiency: 100,
    sixZeroInferiorityEfficiency: 100,
    sixZeroEqualityEfficiency: 100,
  });
  expect(moved(averageFailedShotsPerPhaseHelper(byPhase))).toEqual({ offensePositionalFailedShots: 1 });
  expect(moved(averagePostOurPerPhaseHelper(byPhase))).toEqual({});
});

test.each([
  ['EQUALITY-6vs5+1', 'EQUALITY'],
  ['SUPERIORITY-OTHER', 'SUPERIORITY'],
  ['INFERIORITY-6vs7', 'INFERIORITY'],
  ['', 'INFERIORITY'],
])('%s is a situation of %s', (system, situation) => {
  expect(startGame().core.calculateOffenseSituation(system)).toBe(situation);
});

/*
 * Pins down how counters pass their value on, which role pairs count as assists, and how the
 * helpers fill and sum maps. Keys are written out by hand, so the sums are checked against the
 * text matching alone.
 */
import {
  aggregateCounterByTypeAndOffenseSystem,
  aggregateLostBallsByPhase,
  aggregateOverallCounter,
  aggregateOverallPossessionCounter,
  aggregateOverallPossessionCounterByTypeAndOffenseSystem,
  populateCounterByTypes,
  populatePossessionsCounterWithFoulsByTypes,
} from './counter-helpers';
import { AssistCounterModel, assistantRelationshipTypes, CounterModel } from './counter.model';

test('incrementing raises the counter called and hands on an independent one', () => {
  const first = new CounterModel('GOAL');
  const second = first.increment();
  // Both show 1 because `increment` raises its own value before it copies it. From then on they
  // part: the second goes to 2 while the first stays at 1.
  expect([first.counter, second.counter]).toEqual([1, 1]);
  expect(second.increment().counter).toBe(2);
  expect(first.counter).toBe(1);
  expect(new CounterModel('GOAL').decrement().counter).toBe(-1);
});

test('assists count only between two different roles', () => {
  // Seven roles with six possible partners each. The first six pairs start with "gk", so index 5
  // is the last of them and index 6 opens the "lw" group.
  expect(assistantRelationshipTypes).toHaveLength(42);
  expect(assistantRelationshipTypes.slice(5, 8)).toEqual(['gk_lp', 'lw_gk', 'lw_rw']);

  const assists = new AssistCounterModel();
  assists.incrementCounter('cb', 'lp');
  // Neither "lw_lw" nor "lw_undefined" is a key of the map, so these two calls change nothing.
  assists.incrementCounter('lw', 'lw');
  assists.incrementCounter('lw', undefined);
  expect([...assists.playerRelationMap.values()].filter(({ counter }) => counter > 0)).toHaveLength(1);
  expect([assists.getCounterValue('cb_lp'), assists.getCounterValue('lw_lw')]).toEqual([1, 0]);
});

test('filling a map keeps what it holds in front', () => {
  const map = populateCounterByTypes(['GOAL', 'SAVE'], populateCounterByTypes(['GOAL_ASSIST']));
  expect([...map.keys()]).toEqual(['GOAL_ASSIST', 'GOAL', 'SAVE']);
});

test('sums take every key that contains the words', () => {
  const counters = new Map(
    Object.entries({
      'GOAX-FAST_BREAK-SUPERIORITY-6vs5': 2,
      'GOAX-FAST_BREAK-SUPERIORITY-OTHER': 3,
      'XLOST_BALL-FAST_BREAK-EQUALITY': 4,
    }).map(([key, count]) => [key, new CounterModel(key, count)]),
  );
  expect(aggregateOverallCounter('GOAX', counters)).toBe(5);
  expect(aggregateOverallCounter('SAV', counters)).toBe(0);
  expect(aggregateCounterByTypeAndOffenseSystem('FAST_BREAK', 'EQUALITY', counters)).toBe(4);
  expect(aggregateLostBallsByPhase('FAST_BREAK', counters)).toBe(4);
});

test('possession sums keep those with an attacking foul apart', () => {
  const keys = ['POSSES-FAST_BREAK-EQUALITY', 'POSSES-FAST_BREAK-SUPERIORITY', 'ALL_POSSX'];
  const possessions = populatePossessionsCounterWithFoulsByTypes(keys);
  // With a foul there is one possession under each of the first two keys, without one only the
  // third possession: 2 and 1. The last key also gets possession 3, which must not raise the sum.
  possessions.get(keys[0])?.increment(1, true);
  possessions.get(keys[1])?.increment(2, true);
  possessions.get(keys[1])?.increment(3);
  possessions.get(keys[2])?.increment(3);
  expect(aggregateOverallPossessionCounter(possessions)).toEqual({ posWithout: 1, posWithFouls: 2 });
  expect(aggregateOverallPossessionCounterByTypeAndOffenseSystem('EQUALITY', possessions)).toMatchObject({
    posWithout: 0,
    posWithFouls: 1,
  });
});

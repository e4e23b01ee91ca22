/*
 * Pins the counter key lists by size, uniqueness, order and spelling. The first table checks whole
 * lists by their length and both ends, the second counts the shot keys that contain a given text,
 * and the last test fixes the index at which blocks of shot keys begin. Adding or dropping a key
 * changes a number here.
 */
import {
  easyStatsCounterTypes,
  goalCounterTypes,
  type GoalCounterType,
  goalLocationMap,
  lostBallCounterTypes,
  miscEventCounterTypes,
  possessionsSubscriptionModel,
  suspensionCounterTypes,
} from './event-counter-keys';
import { PlayerEventModelOptions } from './vocabulary';

test.each([
  ['event types', PlayerEventModelOptions, 40, 'FIRST_HALF_START', 'TIME_OUT'],
  ['easy statistics', easyStatsCounterTypes, 13, 'GOAL', 'DEFENSE_GOAL-PHASE_UNDEFINED'],
  ['shots', goalCounterTypes, 323, 'GOAL', 'OPPONENT_FAILED_SHOTX'],
  ['lost balls', lostBallCounterTypes, 21, 'PASSIVE-OFFENSE_POSITIONAL', 'ALL_LOST_BALL'],
  ['provoked and committed', miscEventCounterTypes, 30, '2MIN_PROVOKE-OFFENSE_POSITIONAL', '1-1_LOST'],
  ['sanctions', suspensionCounterTypes, 16, '2_MIN-OFFENSE_POSITIONAL', 'BLUE_CARD-PHASE_UNDEFINED'],
  ['possessions', possessionsSubscriptionModel, 13, 'ATTACK_FAULT_COMMIT', 'POST_OUT'],
  ['goal graph', [...goalLocationMap.keys()], 10, 'GOAL-LEFT_WING', 'GOAL-OPPOSITE_FIELD'],
])('%s: every key once, from first to last', (_name, keys: readonly string[], size, first, last) => {
  // A key listed twice leaves the set smaller than the list, so the second number falls short even
  // where the first is right.
  expect([keys.length, new Set(keys).size]).toEqual([size, size]);
  expect([keys[0], keys.at(-1)]).toEqual([first, last]);
});

// 240 is two blocks of 120, from 10 positions times 12 cells; one position within one block gives
// 12. `GKSAVE-` and `GK-SAVE-` are separate spellings with 4 phase slots apiece.
test.each([
  ['CONNECT', 240],
  ['_G_', 120],
  ['CONNECT_G_LEFT_6M', 12],
  ['CONNECT_S_7_METERS', 12],
  ['GKSAVE-', 4],
  ['GK-SAVE-', 4],
])('%s is found in %d shot keys', (word, count) => {
  expect(goalCounterTypes.filter((key) => key.includes(word))).toHaveLength(count);
});

test('the blocks of the shot keys start where stored games expect them', () => {
  // Between `GOAL-1` at 5 and `SAVE` at 24 lie 9 net cells and 10 positions, so the index shows
  // which part of a block grew or shrank.
  const starts: [GoalCounterType, number][] = [
    ['GOAL-1', 5],
    ['SAVE', 24],
    ['GKRECEIVED-OFFENSE_POSITIONAL', 29],
    ['POST_OUT-0', 61],
    ['7-M_FAILED_SHOT', 78],
    ['CONNECT_G_LEFT_WING_0', 82],
    ['CONNECT_S_LEFT_WING_0', 202],
  ];
  expect(starts.map(([key]) => [key, goalCounterTypes.indexOf(key)])).toEqual(starts);
  expect(goalCounterTypes).not.toContain('GOAL-0');
  expect(goalCounterTypes).not.toContain('POST_OUT-1');
});

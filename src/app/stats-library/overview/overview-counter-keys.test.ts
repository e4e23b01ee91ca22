/*
 * Pins down the key lists that the overview counters are built from: their sizes, their first and
 * last keys, and that no key occurs twice. It also checks how many main keys a search by words
 * finds and where certain keys stand in the extended list, so a changed order, prefix or
 * vocabulary shows up here.
 */
import {
  goalKeeperOverviewCounterModel,
  overviewDefenseSystemCounterSubscriptionModel,
  overviewDoubleEventsCounterSubscriptionModel,
  overviewPlayerPossitionsGoals,
  overviewStatsPossessionCounterSubscriptionModel,
  overviewStatsSubscriptionModel,
  overviewSubscriptionModelGoalsExtendedEff,
  overviewSubscriptionModelPossessionsExtendedEff,
} from './overview-counter-keys';

// The sizes follow from 20 cells, 4 phases by 5 defence systems. The main list has 4 prefixes by 3
// situations by 20 cells, 240; the extended goals have 9 offence systems by 20 plus 3 prefixes by
// 4 situations by 20, 420.
test.each<[string, readonly string[], number, string, string]>([
  [
    'main',
    overviewStatsSubscriptionModel,
    240,
    'GOAX-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY',
    'XLOST_BALL-PHASE_UNDEFINED-AGAINST_OTHER-INFERIORITY',
  ],
  [
    'goalkeeper',
    goalKeeperOverviewCounterModel,
    60,
    'GKSAX-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY',
    'GKSAX-PHASE_UNDEFINED-AGAINST_OTHER-INFERIORITY',
  ],
  [
    'possessions',
    overviewStatsPossessionCounterSubscriptionModel,
    61,
    'ALL_POSSX',
    'POSSES-PHASE_UNDEFINED-AGAINST_OTHER-INFERIORITY',
  ],
  [
    'extended goals',
    overviewSubscriptionModelGoalsExtendedEff,
    420,
    'GOAX-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY',
    'PST-PHASE_UNDEFINED-AGAINST_OTHER-SUPERIORITY-7vs6',
  ],
  [
    'extended possessions',
    overviewSubscriptionModelPossessionsExtendedEff,
    180,
    'POSSES-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY',
    'POSSES-PHASE_UNDEFINED-AGAINST_OTHER-INFERIORITY-OTHER',
  ],
  ['double events', overviewDoubleEventsCounterSubscriptionModel, 22, 'ATTACK_FAULT_COMMIT', 'BLUE_CARD'],
  ['defence systems', overviewDefenseSystemCounterSubscriptionModel, 5, 'DEF_6:0', 'DEF_OTHER'],
  ['roles', overviewPlayerPossitionsGoals, 7, 'GOALPOS-GK', 'GOALPOS-LP'],
])('%s: every key once, from first to last', (_name, keys, size, first, last) => {
  // A repeated key would make the second number smaller than the first.
  expect([keys.length, new Set(keys).size]).toEqual([size, size]);
  expect([keys[0], keys.at(-1)]).toEqual([first, last]);
});

/**
 * The sum is 240 + 60 + 22 + 5 + 7 = 334, which holds only if the five lists don't overlap.
 */
const mainKeys = [
  ...overviewStatsSubscriptionModel,
  ...goalKeeperOverviewCounterModel,
  ...overviewDoubleEventsCounterSubscriptionModel,
  ...overviewDefenseSystemCounterSubscriptionModel,
  ...overviewPlayerPossitionsGoals,
];

// The words match anywhere in a key, so a prefix must not occur inside foreign keys: the duel key
// 'LOST_BALL' doesn't contain 'XLOST_BALL'. One phase of it gives 5 systems by 3 situations, 15.
test.each([
  [['GOAX'], 60],
  [['SAV'], 60],
  [['GKSAX'], 60],
  [['PST'], 60],
  [['XLOST_BALL'], 60],
  [['GOAX', 'INFERIORITY'], 20],
  [['XLOST_BALL-FAST_BREAK'], 15],
])('the sum over %j takes %d of the 334 main keys', (words, count) => {
  expect(new Set(mainKeys).size).toBe(334);
  expect(mainKeys.filter((key) => words.every((word) => key.includes(word)))).toHaveLength(count);
});

// Positions count from 1. The goals fill the first 180, and each situation then takes 20: the
// second one of 'SAV' starts at 201, 'XLOST_BALL' at 261 and 'PST' at 341.
test.each([
  [181, 'SAV-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY-5+1vs6'],
  [201, 'SAV-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY'],
  [261, 'XLOST_BALL-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY-5+1vs6'],
  [341, 'PST-OFFENSE_POSITIONAL-AGAINST_6:0-EQUALITY-5+1vs6'],
])('extended key %d is %s', (position, key) => {
  expect(overviewSubscriptionModelGoalsExtendedEff[position - 1]).toBe(key);
});

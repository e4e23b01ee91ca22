/*
 * Pins down the numbers of the player score: what single actions credit, how minute and goal
 * difference weigh, the order of the elements, and how scores align to a scale. Most expectations
 * come from one event on a fresh model, so each value can be worked out by hand as weight times
 * difference factor times minute factor.
 */
import { calculateAlignedScores } from './aligned-score';
import { PlayerScoreViewModel } from './player-score.model';

/**
 * The argument list of `addEvent`, so that a table row can be spread straight into the call.
 */
type Event = Parameters<PlayerScoreViewModel['addEvent']>;

function scoreOf(...event: Event) {
  const model = new PlayerScoreViewModel();
  model.addEvent(...event);
  const { score, scorePos, scoreNeg, scoreAttack, scoreDef } = model;
  // Untouched elements stay at 0 and are dropped, which leaves those the event credited.
  const elements = [...model.elementValues].filter(([, value]) => value !== 0);
  return { parts: [score, scorePos, scoreNeg, scoreAttack, scoreDef], elements: Object.fromEntries(elements) };
}

test.each<[string, Event, number[], Record<string, number>]>([
  [
    'a 9-metre goal in a level game',
    [45, 0, 'lb', 'addGoal', 'CENTER_9M', 'OFFENSE_POSITIONAL'],
    [3.738, 3.738, 0, 3.738, 0],
    { '9mGoal': 3.738 },
  ],
  [
    'a saved fast-break shot raises the attack part',
    [10, 3, 'lb', 'addSave', 'CENTER_9M', 'FAST_BREAK'],
    [-1.5933, 0, -1.5933, 1.5933, 0],
    { FBSave: -1.5933 },
  ],
  [
    'a 7-metre goal on a fast break',
    [30, 0, 'lw', 'addGoal', '7_METERS', 'FAST_BREAK'],
    [1.984, 1.984, 0, 1.984, 0],
    { FBGoal: 1.984 },
  ],
  [
    'a 7-metre throw with suspension: the last element makes the score',
    [30, 0, 'lw', 'add7MeterSuspensionProvoke'],
    [1.5872, 1.5872, 0, 1.5872, 0],
    { Received7m: 1.984, Provoke2m: 1.5872 },
  ],
  ["a field player's suspension", [30, 0, 'lw', 'add2Min'], [-1.5872, 0, -1.5872, 0, 1.5872], { '2mJ': -1.5872 }],
  ["a goalkeeper's suspension", [30, 0, 'gk', 'add2Min'], [-1.5872, 0, -1.5872, 1.5872, 0], { '2mJ': -1.5872 }],
  ["a goalkeeper's block", [30, 0, 'gk', 'addBlock'], [0, 0, 0, 0, 0], {}],
  ['no action', [30, 0, 'lw'], [0, 0, 0, 0, 0], {}],
])('%s', (_name, event, parts, elements) => {
  const score = scoreOf(...event);
  // A 9-metre goal in minute 45 of a level game gives 1.5 * 2 * 1.246 = 3.738.
  score.parts.forEach((part, index) => expect(part).toBeCloseTo(parts[index], 4));
  expect(Object.keys(score.elements)).toEqual(Object.keys(elements));
  for (const [name, value] of Object.entries(elements)) expect(score.elements[name]).toBeCloseTo(value, 4);
});

test.each([
  [-2, 0, 2 * 0.5],
  [0.4, 0, 2 * 0.5],
  [1.5, 0, 2 * 0.517],
  [58.6, 0, 2 * 1.483],
  [59.01, 0, 2 * 1.5],
  [59.01, -3, 1.62667102469968 * 1.5],
  [59.01, 12, 0.073340819427408 * 1.5],
  [59.01, 21, 0.000205597686906 * 1.5],
  [59.01, -25, 0.000205597686906 * 1.5],
])('minute %d at a goal difference of %d weighs %d', (minute, difference, weight) => {
  // A field player's goal without a position has weight 1, so the score equals the bare factor.
  // Differences of 21 and -25 give the same value, since both are capped at 20.
  expect(scoreOf(minute, difference, 'lw', 'addGoal').parts[0]).toBe(weight);
});

test('the elements keep the order of the CSV columns', () => {
  const names = [...new PlayerScoreViewModel().elementValues.keys()];
  expect([names.length, names[0], names[8], names[22], names[30]]).toEqual([
    31,
    'FBGoal',
    'FBSave',
    'Received7m',
    'RedBlueCard',
  ]);
});

test.each([
  [
    [10, 5, 2.5],
    [5, 2.5, 1.3],
  ],
  [[], []],
  [
    [4, 1, -1],
    [5, 1.3, -1.2],
  ],
  [
    [6, 0.3],
    [5, 0.3],
  ],
  [
    [0, 0],
    [0, 0],
  ],
  [
    [0, -3],
    [0, 0],
  ],
  [
    [-1, -8],
    [0, 0],
  ],
])('scores %j align to %j', (scores, aligned) => {
  // Halves round upward, also below zero: with a best of 4 on a scale of 5, 1 gives 1.25 and
  // becomes 1.3, while -1 gives -1.25 and becomes -1.2.
  expect(calculateAlignedScores(scores, 5)).toEqual(aligned);
});

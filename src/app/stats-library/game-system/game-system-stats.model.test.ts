/*
 * Tests the counting of tactical actions from event to view row, then the parsing of a record's
 * actions and the sorting of rows. Most cases feed short plays through a fresh model and look at
 * the rows that come out. The row order matters in several of them, because rows appear in the
 * order of first play.
 */
import type { EventType, ShootingPosition } from '../vocabulary';
import {
  type GameSystemAction,
  GameSystemStatsModel,
  type GameSystemStatsViewRow,
  parseGameSystemField,
  sortGameSystemStatsView,
} from './game-system-stats.model';

/**
 * The display name differs from the action name in case, so a mix-up of the two would show.
 */
const action = (actionName: string, categoryName = 'Crossings'): GameSystemAction => ({
  categoryName,
  actionName,
  actionDisplayName: actionName.toLowerCase(),
  colorCode: 'red',
});

type Play = readonly [EventType, readonly GameSystemAction[], ShootingPosition?];

function rowsAfter(...events: Play[]) {
  const model = new GameSystemStatsModel('Albanord');
  for (const [event, actions, position] of events) model.addEvent(event, actions, position);
  return model.generateGameSystemStats().gameSystemStatsView;
}

// Expected rows list just the numbers that aren't zero. In the last case six events give four
// plays, since `7M_PROVOKE` and `2_MIN` don't end an action; both kinds of suspension add up to 2.
test.each<[string, [EventType, ShootingPosition?][], Partial<GameSystemStatsViewRow>]>([
  [
    'a goal from 7 metres counts twice',
    [['GOAL', '7_METERS']],
    {
      numberOfActionsPlayed: 1,
      numberOfGoals: 1,
      numberOfActionsPlayedWith7Meters: 1,
      percentageGoals: 100,
      percentage7MetersGoals: 100,
    },
  ],
  [
    'goals and failed shots',
    [['GOAL'], ['SAVE', '7_METERS'], ['POST_OUT'], ['LOST_BALL']],
    {
      numberOfActionsPlayed: 4,
      numberOfGoals: 1,
      numberOfSaves: 1,
      numberOfPostOuts: 1,
      numberOfLostBall: 1,
      numberOfActionsPlayedWith7Meters: 1,
      percentageGoals: 25,
      percentageNoGoals: 50,
    },
  ],
  [
    'other ends of an action',
    [['ATTACK_FAULT_COMMIT'], ['2MIN_PROVOKE'], ['7M_PROVOKE_SUSPENSION'], ['FOUL_RECEIVE'], ['7M_PROVOKE'], ['2_MIN']],
    { numberOfActionsPlayed: 4, numberOfLostBall: 1, numberOfSuspension: 2, numberOfFault: 1 },
  ],
])('%s', (_name, events, expected) => {
  const rows = rowsAfter(...events.map(([event, position]): Play => [event, [action('CROSS')], position]));
  // Dropping texts and zeros leaves every counter that moved, so the comparison also fails when an
  // event touches a counter it shouldn't.
  const moved = Object.entries(rows[0]).filter(([, value]) => typeof value === 'number' && value !== 0);
  expect(rows).toHaveLength(1);
  expect(Object.fromEntries(moved)).toEqual(expected);
});

// The second CROSS comes with another category, yet it lands in the first row, which keeps the
// category it started with.
test('one row per action name, as it was first played', () => {
  const rows = rowsAfter(
    ['GOAL', [action('CROSS'), action('SCREEN', 'Blocks')]],
    ['GOAL', [action('CROSS', 'Blocks')]],
  );
  expect(rows.map((row) => [row.actionName, row.categoryName, row.numberOfGoals])).toEqual([
    ['CROSS', 'Crossings', 2],
    ['SCREEN', 'Blocks', 1],
  ]);
});

test("a player's rows begin with his description", () => {
  const model = new GameSystemStatsModel('Albanord');
  model.addFault(action('CROSS'));
  const player = { teamName: 'Albanord', id: 7, name: 'Costa', isBench: false, position: 'lw' } as const;
  const rowOf = (backNumber: number | null) =>
    model.generateGameSystemPlayerStats({ ...player, backNumber }).gameSystemPlayerStatsView[0];
  // Checks the position of the key as well as its text: the description has to be the first
  // property of the row.
  expect(Object.entries(rowOf(7))[0]).toEqual(['playerDescription', '7, Costa - lw']);
  expect(rowOf(null).playerDescription).toBe(', Costa - lw');
  // Without a player the property is absent, not merely undefined.
  expect(model.generateGameSystemPlayerStats().gameSystemPlayerStatsView[0]).not.toHaveProperty('playerDescription');
});

// Valid JSON may still hold no action: `null` parses and is then filtered out, while the broken
// object fails to parse. Both end as an empty list.
test.each<[string | undefined, string[]]>([
  [undefined, []],
  ['', []],
  ['[]', []],
  ['null', []],
  ['{"actionName":', []],
  [JSON.stringify(action('CROSS')), ['CROSS']],
  [JSON.stringify([action('CROSS'), action('SCREEN')]), ['CROSS', 'SCREEN']],
])('the actions of %j', (text, names) => {
  expect(parseGameSystemField(text).map(({ actionName }) => actionName)).toEqual(names);
});

// Category A has 1 + 3 = 4 plays and falls behind B and C with 5 each. B stays ahead of C because
// equal categories keep their order of appearance.
test('the most played category comes first, and in it the most played action', () => {
  const play = (name: string, category: string, times: number) =>
    Array.from({ length: times }, (): Play => ['GOAL', [action(name, category)]]);
  const rows = rowsAfter(...play('A1', 'A', 1), ...play('B', 'B', 5), ...play('A3', 'A', 3), ...play('C', 'C', 5));
  expect(sortGameSystemStatsView(rows).map(({ actionName }) => actionName)).toEqual(['B', 'C', 'A3', 'A1']);
  // The input still starts with A1, so sorting left the caller's array alone.
  expect(rows[0].actionName).toBe('A1');
});

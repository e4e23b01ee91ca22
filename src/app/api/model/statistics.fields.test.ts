/*
 * Checks the two tables of many-game figures against the one-game figures they draw on. Both are
 * first turned into lookups by name, which the cases then query, and `undefined` stands for a name
 * that a table lacks.
 */
import { playerAggregateFields, teamAggregateFields } from './statistics.fields';

const sourcesOf = (fields: readonly { name: string; figure: string }[]) =>
  new Map(fields.map(({ name, figure }) => [name, figure]));
const team = sourcesOf(teamAggregateFields);
const player = sourcesOf(playerAggregateFields);

// A Map keeps one entry a key, so a repeated name would make its size fall below the length of the
// list.
test('an aggregate has each field once', () => {
  expect([team.size, teamAggregateFields.length]).toEqual([587, 587]);
  expect([player.size, playerAggregateFields.length]).toEqual([429, 429]);
});

// The cases are names that differ from prefix plus figure, or that only one table has, such as
// avgLostBalls, which neither knows because that average is called avgTotalBalls.
test.each([
  ['totalPossessions', 'possessionsPlayed', 'possessionsPlayed'],
  ['totalLostBalls', 'lostBalls', 'lostBalls'],
  ['avgTotalBalls', 'lostBalls', 'lostBalls'],
  ['avgLostBalls', undefined, undefined],
  ['totalTotalShots', 'totalShots', 'totalShots'],
  ['avgShotBlock', 'block', 'block'],
  ['totalGoalsCounterGoals', 'goalsCounterGoal', 'goalsCounterGoal'],
  ['totalPostOutCounterGoal', 'postOutCounterGoal', 'postOutCounterGoal'],
  ['avgLostBallsCounterGoals', undefined, 'lostBallsCounterGoal'],
  ['avgPossFastBreak', 'possessionsFastBreak', undefined],
  ['totalPossessionsFastBreak', undefined, 'possessionsFastBreak'],
  ['totalDefenseThreeToTwoToOne', 'def3to2to1', undefined],
  ['totalGoalsLeftWing0', 'goalsLeftWing0', 'goalsLeftWing0'],
  ['avgAssistGkLw', 'assistGkLw', undefined],
  ['totalAssist', undefined, 'assist'],
  ['totalPostOut', undefined, 'postOut'],
  ['avgSixZeroSuperiorityEfficiency', 'sixZeroSuperiorityEfficiency', undefined],
  ['totalGkSaves7m', undefined, 'gkSaves7Meters'],
  ['totalScore', undefined, 'playerScore'],
  ['avgScore', undefined, 'score'],
])('%s comes from %s in a team, from %s in a player', (name, ofTeam, ofPlayer) => {
  expect([team.get(name), player.get(name)]).toEqual([ofTeam, ofPlayer]);
});

/*
 * Feeds a team's timeline with goals, shots, saves and lost balls and checks the view built from
 * them: goal buckets, expected goals, the percentage and the possession points. Expected values
 * are worked out in the tests from the same weights that the model uses.
 */
import type { HalfTime } from '../vocabulary';
import { GoalsXgTimelineModel } from './goals-xg-timeline.model';

test.each<[HalfTime, number, string | undefined]>([
  ['T1', 0, 'min5GoalCounter'],
  ['T1', 5.02, 'min10GoalCounter'],
  ['T1', 30, 'min30GoalCounter'],
  ['T1', 30.01, undefined],
  ['T2', 29, 'min30GoalCounter'],
  ['T2', 60, 'min60GoalCounter'],
  ['T2', 60.5, undefined],
])('a goal in %s at minute %d lands in %s', (half, minute, bucket) => {
  const timeline = new GoalsXgTimelineModel('Albanord');
  timeline.addGoal('OFFENSE_POSITIONAL', undefined, half, minute, 1);
  const { firstHalfGoals, secondHalfGoals, goalPossessionOverview, accumulatedGoals } = timeline.timeLineStatsModel;
  // The totals are taken out first, as a total of 1 would pass the filter below like a bucket.
  const { total: first, ...firstHalf } = firstHalfGoals;
  const { total: second, ...secondHalf } = secondHalfGoals;
  const moved = Object.entries({ ...firstHalf, ...secondHalf }).filter(([, value]) => value === 1);
  expect(moved.map(([field]) => field)).toEqual(bucket ? [bucket] : []);
  expect([first + second, goalPossessionOverview.goals]).toEqual(bucket ? [1, 1] : [0, 0]);
  // The running list takes the goal even when no bucket does.
  expect(accumulatedGoals).toEqual([{ minuteOfGame: minute, accumulatedCounter: 1 }]);
});

test('expected goals add up possession by possession, and reading changes nothing', () => {
  const timeline = new GoalsXgTimelineModel('Albanord');
  timeline.addSavePostOut('OFFENSE_POSITIONAL', 'RIGHT_WING', 3, 2);
  timeline.addGoal('OFFENSE_POSITIONAL', 'LEFT_6M', 'T1', 3.5, 2);
  timeline.addSavePostOut('FAST_BREAK', 'CENTER_9M', 6, 4);
  timeline.addSavePostOut('OFFENSE_POSITIONAL', undefined, 9, 7);

  // Both shots belong to possession 2, so they combine as one minus the chance that both fail,
  // dated by the later shot at 3.5.
  const rebound = 1 - (1 - 0.619565217) * (1 - 0.73012933);
  const { xGoalItems, goalPossessionOverview } = timeline.timeLineStatsModel;
  expect(xGoalItems.xGoalItems.map(({ minutesSinceStartOfGame }) => minutesSinceStartOfGame)).toEqual([3.5, 6]);
  expect(xGoalItems.xGoalItems[0].xg).toBeCloseTo(rebound, 12);
  // The fast break replaces the weight of CENTER_9M.
  expect(xGoalItems.xGoalItems[1].xg).toBeCloseTo(rebound + 0.768257059, 12);
  // The shot of possession 7 has no position, so the number stays at 4.
  expect(goalPossessionOverview.possessions).toBe(4);
  expect(timeline.timeLineStatsModel.xGoalItems).toEqual(xGoalItems);
});

test('the victory percentage takes both ends of the court and the lost balls', () => {
  const timeline = new GoalsXgTimelineModel('Albanord');
  for (const minute of [1, 2, 3]) timeline.addLostBall(minute);
  timeline.addLostBallOpponent();
  // With no shots both percentages are 0, leaving 1 - 3 = -2.
  expect(timeline.timeLineStatsModel.semaphor.percent).toBe(-2);

  timeline.addGoal('OFFENSE_POSITIONAL', undefined, 'T1', 4, 1);
  timeline.addSavePostOut('OFFENSE_POSITIONAL', undefined, 5, 2);
  for (const minute of [6, 7, 8]) timeline.addSavesOfGk(minute);
  timeline.addGoalsOfGk();
  // One goal in two shots gives 50, three saves against one goal give 75, and the lost balls still
  // take 2.
  expect(timeline.timeLineStatsModel.semaphor.percent).toBe(50 + 75 - 2);
});

test('possessions get one point each, the first counting 1', () => {
  const timeline = new GoalsXgTimelineModel('Albanord');
  for (const [possession, minute] of [
    [3, 1],
    [3, 2],
    [5, 3],
    [4, 4],
  ])
    timeline.addPossessions(possession, minute);
  expect(timeline.timeLineStatsModel.accumulatedPosessions).toEqual([
    { minuteOfGame: 1, accumulatedCounter: 1 },
    { minuteOfGame: 2, accumulatedCounter: 3 },
    { minuteOfGame: 3, accumulatedCounter: 5 },
  ]);
});

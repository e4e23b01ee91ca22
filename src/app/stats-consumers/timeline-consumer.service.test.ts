/*
 * Feeds made-up records to the consumers and checks what the timeline streams hold afterwards.
 * Each test starts a game first, since that sets up the teams whose figures the streams show.
 */
import type { EventType } from '../stats-library';
import { Consumers } from './consumers.fixture';
import { game, homeRecord } from './records.fixture';

/**
 * Minutes may have fractions: 12.5 becomes 750 seconds since the start of the game.
 */
const at = (event: EventType, minute: number, possessions = 1) =>
  homeRecord({
    event,
    possessions,
    executionPosition: 'LEFT_9M',
    eventTime: { ...homeRecord({}).eventTime, secondsSinceStartOfGame: 60 * minute },
  });

test('a goal shows in periods, totals and running counts, twice published', () => {
  const consumers = new Consumers().start(game);
  const timeline = consumers.timelineConsumerService;
  const goals: number[] = [];
  timeline.timeLineStatsGoalPossessionOverview$.subscribe(([home]) => goals.push(home?.goals));
  expect(timeline.accumulatedCounterList$.value).toEqual([]);

  consumers.feed([at('GOAL', 12.5), at('GOAL', 30.5, 2)]);
  // The undefined comes on subscribing, while the list is still empty. Two goals with two
  // publications each make the other four values.
  expect(goals).toEqual([undefined, 1, 1, 1, 1]);
  expect(timeline.timeLineStatsGoalsFirstHalf$.value).toMatchObject([
    { teamName: 'Albanord', min15GoalCounter: 1, total: 1 },
    { teamName: 'Rivamar', total: 0 },
  ]);
  expect(timeline.timeLineStatsGoalsSecondHalf$.value).toMatchObject([{ total: 0 }, { total: 0 }]);
  expect(timeline.timeLineStatsXGoalGraph$.value.map(({ xGoalItems }) => xGoalItems.length)).toEqual([2, 0]);
  expect(
    timeline.accumulatedCounterList$.value.map((points) => points.map((point) => point.accumulatedCounter)),
  ).toEqual([[1, 2], [], [], [], [1, 2], [], [], []]);
  // A new start has to clear what the last game left in the streams.
  consumers.start(game);
  expect(timeline.timeLineSemaphor$.value).toEqual([]);
});

test.each<[EventType[], number, number]>([
  [['GOAL', 'SAVE'], 50, 50],
  [['POST_OUT'], 0, 0],
  [['PASSIVE', 'LOST_BALL', 'ATTACK_FAULT_COMMIT'], -3, 3],
  [['FOUL_RECEIVE'], 0, 0],
])('victory percentage after %j of the home team: %d to %d', (events, home, visitor) => {
  const consumers = new Consumers().start(game);
  consumers.feed(events.map((event) => at(event, 1)));
  const { timeLineSemaphor$, accumulatedCounterList$ } = consumers.timelineConsumerService;
  expect(timeLineSemaphor$.value.map(({ percent }) => percent)).toEqual([home, visitor]);
  // Place 3 holds the visitor's saves. The record of a save belongs to the home team that shot,
  // yet the visitor's goalkeeper gets the point.
  expect(accumulatedCounterList$.value[3]).toHaveLength(events.includes('SAVE') ? 1 : 0);
});

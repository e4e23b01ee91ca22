/*
 * Feeds single records, made from the first one of a demo game, and compares the non-zero counters
 * of both teams. The record's `teamMarker` names the acting team, so a save marked `VISITOR` adds
 * `GK_SAVE_POST_OUT` to the home team and `SAVE_POST_OUT` to the visitors.
 */
import type { CounterModel, PlayByPlayRecord } from '../stats-library';
import { playDemoGame } from '../stats-library/demo-game';
import { Consumers } from './consumers.fixture';

const { game, playByPlay } = playDemoGame();

function counted(counters: readonly CounterModel[]): Record<string, number> {
  return Object.fromEntries(
    counters.filter(({ counter }) => counter).map(({ counterType, counter }) => [counterType, counter]),
  );
}

test.each<[Partial<PlayByPlayRecord>, Record<string, number>, Record<string, number>]>([
  [
    { event: 'GOAL', teamMarker: 'HOME', phase: 'FAST_BREAK' },
    { GOAL: 1, 'OFFENSE_GOAL-FAST_BREAK': 1 },
    { GK_GOAL: 1, 'DEFENSE_GOAL-FAST_BREAK': 1 },
  ],
  [{ event: 'SAVE', teamMarker: 'VISITOR' }, { GK_SAVE_POST_OUT: 1 }, { SAVE_POST_OUT: 1 }],
  [{ event: 'PASSIVE', teamMarker: 'VISITOR' }, {}, { RED_ACTIONS: 1 }],
])('%o', (record, home, visitor) => {
  const consumers = new Consumers().start(game);
  const { homeTeamCounters$, visitorTeamCounters$ } = consumers.easyStatsService;
  // Before the first counted event the streams hold empty lists, not lists of zeros.
  expect([homeTeamCounters$.value, visitorTeamCounters$.value]).toEqual([[], []]);
  consumers.feed([{ ...playByPlay[0], ...record }]);
  expect(counted(homeTeamCounters$.value)).toEqual(home);
  expect(counted(visitorTeamCounters$.value)).toEqual(visitor);
  // Once published, the list holds all 13 counters, including those still at zero.
  expect(homeTeamCounters$.value).toHaveLength(13);
});

test('a post counts nothing, and a second game starts at nothing', () => {
  const consumers = new Consumers().start(game);
  const { homeTeamCounters$ } = consumers.easyStatsService;
  consumers.feed([{ ...playByPlay[0], event: 'POST_OUT' }]);
  expect(homeTeamCounters$.value).toEqual([]);
  for (let round = 0; round < 2; round++) {
    // Both rounds use the same consumers, so a goal kept from the first would make this 2.
    consumers.start(game).feed([{ ...playByPlay[0], event: 'GOAL', teamMarker: 'HOME' }]);
    expect(counted(homeTeamCounters$.value)).toMatchObject({ GOAL: 1 });
  }
});

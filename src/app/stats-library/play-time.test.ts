/*
 * Checks court time in two ways: through the aggregation model, which is fed whole event lists,
 * and through the helper functions, which take the seconds played so far and the events before.
 * Both work on seconds since the start of the game, so the other time fields hold fillers.
 */
import type { EventTime } from './event-time.model';
import { PlayTimeAggregationModel } from './play-time-aggregation.model';
import { calculateNewAggPlaytime, calculatePlaytimeSecWithCurrent } from './play-time-helpers';
import type { PlayTimeEvent } from './play-time.model';

function stint(event: 'START' | 'END', second: number): PlayTimeEvent {
  const eventTime: EventTime = {
    halftime: 'T1',
    secondsSinceStartOfGame: second,
    minutesSinceHalftime: 0,
    secondsSinceHalftime: 0,
    timestamp: '',
  };
  return { playerId: 1, eventType: `PLAY_TIME_${event}`, eventTime, seq: 1 };
}

test.each([
  ['nothing yet', [], { playTimeSec: 0, isInGame: false, lastTimeSecondsSinceStart: 0 }],
  [
    'back on court',
    [stint('START', 100), stint('END', 160), stint('START', 300)],
    { playTimeSec: 60, isInGame: true, lastTimeSecondsSinceStart: 300 },
  ],
  ['two starts in a row', [stint('START', 100), stint('START', 130), stint('END', 160)], { playTimeSec: 30 }],
  ['an end first', [stint('END', 100), stint('END', 160)], { playTimeSec: 0, isInGame: false }],
])('play time: %s', (_case, events, info) => {
  const player = new PlayTimeAggregationModel(1, 'Vidal', 1, 'gk');
  // Each call returns a new model, so the fold has to hand it on.
  const played = events.reduce((model, event) => model.addPlayTimeEvent(event), player);
  // A partial match: rows list just the fields that matter to their case.
  expect(played.playTimeInfo).toMatchObject(info);
});

test.each([
  ['on court', [stint('START', 400)], 460, 160],
  ['no current second', [stint('START', 400)], 0, 100],
  ['off court', [stint('END', 400)], 460, 100],
  ['no event', [], 460, 100],
])('100 s played before, now %s', (_case, events, second, played) => {
  // On court since second 400, the player has 100 + (460 - 400) = 160 at second 460.
  expect(calculatePlaytimeSecWithCurrent(100, events, second)).toBe(played);
});

test('only leaving the court adds play time', () => {
  expect(calculateNewAggPlaytime(0, [stint('START', 400)], stint('END', 700))).toBe(300);
  expect(calculateNewAggPlaytime(0, [stint('END', 400)], stint('START', 700))).toBe(0);
  // With no event before it, an end has no start to measure from and adds nothing.
  expect(calculateNewAggPlaytime(0, [], stint('END', 700))).toBe(0);
});

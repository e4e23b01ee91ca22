/*
 * Feeds saves into one player series and reads them back by bucket and as a total.
 */
import { PlayerTimeSeriesModel } from './player-time-series.model';
import { calculate7MeterGoalKeeperSaves, createSimplifiedPlayerEventCountersModel } from './time-series-helpers';

test('time series fill the simplified counters bucket by bucket', () => {
  const saves = new PlayerTimeSeriesModel(1, 'Vidal', 1, 'gk');
  saves.incrementCounter(4, 'T1');
  saves.incrementCounter(5, 'T1');
  saves.incrementCounter(61, 'T2');
  const series = new Map([['7METERS_GK_SAVES', saves]]);
  // Minutes 4 and 5 share the first bucket; minute 61 appears only in the total of 3.
  expect(createSimplifiedPlayerEventCountersModel('min10Counter', series)).toMatchObject({
    meters7GkSaves: 2,
    save: 0,
  });
  expect(calculate7MeterGoalKeeperSaves(saves)).toBe(3);
});

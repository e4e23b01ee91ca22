/*
 * Checks the edges of two bucket schemes: five-minute buckets chosen by minute alone, and a
 * player's wider buckets, which also depend on the half. Each table filters the full field list,
 * so a count that lands in a second bucket fails too.
 */
import { playerTimeSeriesFields, PlayerTimeSeriesModel, type PlayerTimeSeriesField } from './player-time-series.model';
import {
  TimeBucketCounterModelModel,
  timeBucketFields,
  TimeBucketPossessionCounterModel,
  type TimeBucketField,
} from './time-bucket.model';
import type { HalfTime } from './vocabulary';

test.each<[number, TimeBucketField, string]>([
  [0, 'min5Counter', '5_MIN_BUCKET'],
  [5, 'min5Counter', '5_MIN_BUCKET'],
  [5.01, 'min10Counter', '10_MIN_BUCKET'],
  [30, 'min30Counter', '30_MIN_BUCKET'],
  [30.5, 'min35Counter', '35_MIN_BUCKET'],
  [61, 'min60Counter', '60_MIN_BUCKET'],
])('minute %d counts in %s', (minute, field, key) => {
  const buckets = new TimeBucketCounterModelModel();
  buckets.incrementCounter(minute);
  expect(timeBucketFields.filter((bucket) => buckets[bucket].counter > 0)).toEqual([field]);
  expect(buckets[field].counterType).toBe(key);
});

// Possession 1 starts at 4.9 and stays in the first bucket, its record at 5.2 being ignored;
// possession 2 starts at 5.3 and goes to the second.
test('a possession counts in the bucket of its first record', () => {
  const buckets = new TimeBucketPossessionCounterModel();
  buckets.incrementCounter(1, 4.9);
  buckets.incrementCounter(1, 5.2);
  buckets.incrementCounter(2, 5.3);
  expect([buckets.min5Counter.counter, buckets.min10Counter.counter]).toEqual([1, 1]);
});

// The half decides where a late minute goes: 31 in T1 is extra time, while 30.5 in T2 belongs to
// min40Counter.
test.each<[HalfTime, number, PlayerTimeSeriesField]>([
  ['T1', 10, 'min10Counter'],
  ['T1', 31, 'extraFHCounter'],
  ['T2', 30.5, 'min40Counter'],
  ['T2', 40, 'min40Counter'],
  ['T2', 62, 'extraSHCounter'],
])("a player's event in %s, minute %d counts in %s", (half, minute, field) => {
  const series = new PlayerTimeSeriesModel(1, 'Vidal', 1, 'gk');
  series.incrementCounter(minute, half);
  expect(playerTimeSeriesFields.filter((bucket) => series.returnCounter(bucket) > 0)).toEqual([field]);
});

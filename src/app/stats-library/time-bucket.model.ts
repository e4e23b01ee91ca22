/*
 * Spreads events and possessions over twelve five-minute buckets of a game. Both classes choose
 * the bucket through the same function and then replace the counter in the field of that name. The
 * plain one counts every call, while the possession one first compares the id with the previous
 * one and drops repeats.
 */
import { CounterModel } from './counter.model';
import { PossessionCounterModel } from './possession.model';

/** Buckets of five game minutes; the upper limit belongs to the bucket, the last one is open. */
export const timeBucketFields = [
  'min5Counter',
  'min10Counter',
  'min15Counter',
  'min20Counter',
  'min25Counter',
  'min30Counter',
  'min35Counter',
  'min40Counter',
  'min45Counter',
  'min50Counter',
  'min55Counter',
  'min60Counter',
] as const;
export type TimeBucketField = (typeof timeBucketFields)[number];

/**
 * A field's place in the list sets its limit, so the order of timeBucketFields must not change.
 * Minute 5.01 fails 5 at index 0 and passes 10 at index 1, giving min10Counter; 61 passes no limit
 * and falls back to min60Counter.
 */
function bucketOfMinute(minute: number): TimeBucketField {
  return timeBucketFields.find((_, index) => minute <= 5 * (index + 1)) ?? 'min60Counter';
}

export class TimeBucketCounterModelModel {
  constructor(
    public min5Counter = new CounterModel('5_MIN_BUCKET'),
    public min10Counter = new CounterModel('10_MIN_BUCKET'),
    public min15Counter = new CounterModel('15_MIN_BUCKET'),
    public min20Counter = new CounterModel('20_MIN_BUCKET'),
    public min25Counter = new CounterModel('25_MIN_BUCKET'),
    public min30Counter = new CounterModel('30_MIN_BUCKET'),
    public min35Counter = new CounterModel('35_MIN_BUCKET'),
    public min40Counter = new CounterModel('40_MIN_BUCKET'),
    public min45Counter = new CounterModel('45_MIN_BUCKET'),
    public min50Counter = new CounterModel('50_MIN_BUCKET'),
    public min55Counter = new CounterModel('55_MIN_BUCKET'),
    public min60Counter = new CounterModel('60_MIN_BUCKET'),
  ) {}

  incrementCounter(minute: number): void {
    const bucket = bucketOfMinute(minute);
    // The counter returned by increment is stored back in the field, so read the bucket again
    // after a call instead of holding on to an earlier counter.
    this[bucket] = this[bucket].increment();
  }
}

/** Counts each possession once, in the bucket of its first record. */
export class TimeBucketPossessionCounterModel {
  /**
   * Only the latest id is remembered, so records of one possession must arrive together. Ids are
   * expected to differ from the starting value 0, since a first record with id 0 would be skipped.
   */
  private lastPossessionId = 0;

  constructor(
    public min5Counter = new PossessionCounterModel('5_MIN_BUCKET'),
    public min10Counter = new PossessionCounterModel('10_MIN_BUCKET'),
    public min15Counter = new PossessionCounterModel('15_MIN_BUCKET'),
    public min20Counter = new PossessionCounterModel('20_MIN_BUCKET'),
    public min25Counter = new PossessionCounterModel('25_MIN_BUCKET'),
    public min30Counter = new PossessionCounterModel('30_MIN_BUCKET'),
    public min35Counter = new PossessionCounterModel('35_MIN_BUCKET'),
    public min40Counter = new PossessionCounterModel('40_MIN_BUCKET'),
    public min45Counter = new PossessionCounterModel('45_MIN_BUCKET'),
    public min50Counter = new PossessionCounterModel('50_MIN_BUCKET'),
    public min55Counter = new PossessionCounterModel('55_MIN_BUCKET'),
    public min60Counter = new PossessionCounterModel('60_MIN_BUCKET'),
  ) {}

  incrementCounter(possessionId: number, minute: number): void {
    if (possessionId === this.lastPossessionId) return;
    // Set before the bucket is chosen, so later records of this possession return early even when
    // their minute lies in another bucket.
    this.lastPossessionId = possessionId;
    const bucket = bucketOfMinute(minute);
    this[bucket] = this[bucket].increment(possessionId);
  }
}

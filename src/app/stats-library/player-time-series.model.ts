/*
 * Spreads one player's events over ten time buckets, five for each half. `incrementCounter` uses
 * the half to choose a list of buckets and the minute to choose within it; `returnCounter` reads
 * one back. Minutes run on through the game, so the second half begins its buckets at 40, not at
 * 10.
 */
import { CounterModel } from './counter.model';
import type { HalfTime, PlayerPosition } from './vocabulary';

export type PlayerTimeSeriesField =
  | 'min10Counter'
  | 'min20Counter'
  | 'min25Counter'
  | 'min30Counter'
  | 'extraFHCounter'
  | 'min40Counter'
  | 'min50Counter'
  | 'min55Counter'
  | 'min60Counter'
  | 'extraSHCounter';

/** Buckets of each half with the last minute they take; what comes later is extra time. */
const bucketsOfHalf: Record<HalfTime, readonly (readonly [PlayerTimeSeriesField, number])[]> = {
  T1: [
    ['min10Counter', 10],
    ['min20Counter', 20],
    ['min25Counter', 25],
    ['min30Counter', 30],
    ['extraFHCounter', Infinity],
  ],
  T2: [
    ['min40Counter', 40],
    ['min50Counter', 50],
    ['min55Counter', 55],
    ['min60Counter', 60],
    ['extraSHCounter', Infinity],
  ],
};

/**
 * First half before second, each in order of time.
 */
export const playerTimeSeriesFields: readonly PlayerTimeSeriesField[] = [...bucketsOfHalf.T1, ...bucketsOfHalf.T2].map(
  ([field]) => field,
);

/** One kind of event of one player, spread over the game. */
export class PlayerTimeSeriesModel {
  constructor(
    readonly id: number,
    readonly name: string,
    readonly backNumber: number | null,
    readonly position: PlayerPosition,
    public min10Counter = new CounterModel('COUNTER_10_MIN'),
    public min20Counter = new CounterModel('COUNTER_20_MIN'),
    public min25Counter = new CounterModel('COUNTER_25_MIN'),
    public min30Counter = new CounterModel('COUNTER_30_MIN'),
    public extraFHCounter = new CounterModel('COUNTER_EXTRA_FH'),
    public min40Counter = new CounterModel('COUNTER_40_MIN'),
    public min50Counter = new CounterModel('COUNTER_50_MIN'),
    public min55Counter = new CounterModel('COUNTER_55_MIN'),
    public min60Counter = new CounterModel('COUNTER_60_MIN'),
    public extraSHCounter = new CounterModel('COUNTER_EXTRA_SH'),
  ) {}

  /**
   * Takes the first bucket whose limit is not below the minute, so the lists must stay ascending.
   * In T1 minute 10 goes to `min10Counter`, 10.5 to `min20Counter` and 31 to `extraFHCounter`. A
   * half without a list is ignored.
   */
  incrementCounter(minute: number, half: HalfTime): void {
    const bucket = bucketsOfHalf[half]?.find(([, lastMinute]) => minute <= lastMinute);
    // `increment` returns the counter to keep, hence the assignment.
    if (bucket) this[bucket[0]] = this[bucket[0]].increment();
  }

  returnCounter(field: PlayerTimeSeriesField): number {
    return this[field].counter;
  }
}

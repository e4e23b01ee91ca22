/*
 * Tracks a goalkeeper's share of saved shots for eight parts of the game. A shot is assigned to a
 * part by its half and minute, raises one counter, and the percentage of that part is worked out
 * afresh from its goals and saves. The other parts stay as they are.
 */
import { populateCounterByTypes } from '../counter-helpers';
import { incrementCounter } from '../increment-counter';
import { percentage } from '../percentage';
import type { HalfTime } from '../vocabulary';

/** Share of shots saved, in per cent, by part of the game. */
export interface GoalkeeperEfficiency {
  goalkeeperLabel: string;
  min10eff: number;
  min20eff: number;
  min30eff: number;
  extraFHeff: number;
  min40eff: number;
  min50eff: number;
  min60eff: number;
  extraSHeff: number;
}

/**
 * `lastMinute` is inclusive. `name` ends the counter keys, as in `SAVE_10_MIN`, and `field` is
 * where the percentage goes.
 */
interface Bucket {
  name: string;
  lastMinute: number;
  field: Exclude<keyof GoalkeeperEfficiency, 'goalkeeperLabel'>;
}

/**
 * The first part whose last minute isn't exceeded wins, so the entries must stay in ascending
 * order with Infinity last. The half is looked up first: minute 30.01 of T1 is extra time, but in
 * T2 it belongs to `min40eff`, as does minute 29.
 */
const bucketsOfHalf: Record<HalfTime, readonly Bucket[]> = {
  T1: [
    { name: '10_MIN', lastMinute: 10, field: 'min10eff' },
    { name: '20_MIN', lastMinute: 20, field: 'min20eff' },
    { name: '30_MIN', lastMinute: 30, field: 'min30eff' },
    { name: 'EXTRA_FH', lastMinute: Infinity, field: 'extraFHeff' },
  ],
  T2: [
    { name: '40_MIN', lastMinute: 40, field: 'min40eff' },
    { name: '50_MIN', lastMinute: 50, field: 'min50eff' },
    { name: '60_MIN', lastMinute: 60, field: 'min60eff' },
    { name: 'EXTRA_SH', lastMinute: Infinity, field: 'extraSHeff' },
  ],
};
const bucketNames = [...bucketsOfHalf.T1, ...bucketsOfHalf.T2].map(({ name }) => name);

/** What one goalkeeper let in and saved. */
export class GoalkeeperEfficiencyModel {
  /** Updated in place: who holds it sees later shots. */
  readonly externalEfficiencyModel: GoalkeeperEfficiency;
  private readonly counters = populateCounterByTypes([
    ...bucketNames.map((name) => `GOAL_${name}`),
    ...bucketNames.map((name) => `SAVE_${name}`),
  ]);

  constructor(
    readonly id: number,
    readonly goalkeeperLabel: string,
  ) {
    this.externalEfficiencyModel = {
      goalkeeperLabel,
      min10eff: 0,
      min20eff: 0,
      min30eff: 0,
      extraFHeff: 0,
      min40eff: 0,
      min50eff: 0,
      min60eff: 0,
      extraSHeff: 0,
    };
  }

  incrementGoalCounter(minute: number, half: HalfTime): void {
    this.count('GOAL', minute, half);
  }

  incrementSaveCounter(minute: number, half: HalfTime): void {
    this.count('SAVE', minute, half);
  }

  private count(event: 'GOAL' | 'SAVE', minute: number, half: HalfTime): void {
    const bucket = bucketsOfHalf[half]?.find(({ lastMinute }) => minute <= lastMinute);
    // A half without parts, or a minute that is NaN and fails every comparison, leaves the
    // counters and percentages untouched.
    if (!bucket) return;
    // Must come before the reads below, so that the percentage includes this shot: a save after
    // one goal gives 1 of 2, or 50.
    incrementCounter(this.counters, `${event}_${bucket.name}`);
    const goals = this.counterOf(`GOAL_${bucket.name}`);
    const saves = this.counterOf(`SAVE_${bucket.name}`);
    this.externalEfficiencyModel[bucket.field] = percentage(saves, saves + goals);
  }

  private counterOf(type: string): number {
    return this.counters.get(type)?.counter ?? 0;
  }
}

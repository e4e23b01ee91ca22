/*
 * Keeps one set of counters for each team and publishes both after each counted event. `register`
 * ties events to counters: the acting team gets its own counter, and for goals and saves the
 * opponent gets the matching one. `init` must run between games, since it replaces the counters
 * and empties the streams.
 */
import { Injectable } from '@angular/core';
import {
  type CounterModel,
  type EasyStatsCounterType,
  easyStatsCounterTypes,
  getOpponentTeamMarker,
  incrementCounter,
  joinKey,
  type PlayByPlayRecord,
  populateCounterByTypes,
  type TeamMarker,
} from '../stats-library';
import { snapshotOf, StatsConsumer } from './stats-consumer';

type Counters = Map<EasyStatsCounterType, CounterModel>;

/**
 * Builds new maps on each call, so neither the two teams nor two games share a counter.
 */
const newCounters = (): Record<TeamMarker, Counters> => ({
  HOME: populateCounterByTypes(easyStatsCounterTypes),
  VISITOR: populateCounterByTypes(easyStatsCounterTypes),
});

/** The few counters that the tracking page shows beside the courts. */
@Injectable({ providedIn: 'root' })
export class EasyStatsService extends StatsConsumer {
  readonly homeTeamCounters$ = this.stream<CounterModel[]>([]);
  readonly visitorTeamCounters$ = this.stream<CounterModel[]>([]);

  private counters = newCounters();

  init(): void {
    this.counters = newCounters();
    this.homeTeamCounters$.next([]);
    this.visitorTeamCounters$.next([]);
  }

  protected register(): void {
    this.on(['GOAL'], (record) => this.countGoal(record));
    this.on(['PASSIVE', 'ATTACK_FAULT_COMMIT', 'TECHNICAL_MISTAKE_COMMIT', 'LOST_BALL'], (record) =>
      this.count(record, 'RED_ACTIONS'),
    );
    this.on(['SAVE'], (record) => this.count(record, 'SAVE_POST_OUT', 'GK_SAVE_POST_OUT'));
  }

  private countGoal(record: PlayByPlayRecord): void {
    // A home goal in `FAST_BREAK` raises `OFFENSE_GOAL-FAST_BREAK` and `GOAL` for home,
    // `DEFENSE_GOAL-FAST_BREAK` and `GK_GOAL` for the visitors. `count` comes last because it
    // publishes.
    incrementCounter(this.counters[record.teamMarker], joinKey('OFFENSE_GOAL', record.phase));
    incrementCounter(this.counters[getOpponentTeamMarker(record.teamMarker)], joinKey('DEFENSE_GOAL', record.phase));
    this.count(record, 'GOAL', 'GK_GOAL');
  }

  private count({ teamMarker }: PlayByPlayRecord, own: EasyStatsCounterType, others?: EasyStatsCounterType): void {
    incrementCounter(this.counters[teamMarker], own);
    if (others) incrementCounter(this.counters[getOpponentTeamMarker(teamMarker)], others);
    this.publish();
  }

  private publish(): void {
    // The callbacks hold on to these maps, even if `init` replaces the field later.
    const { HOME, VISITOR } = this.counters;
    this.homeTeamCounters$.publish(() => snapshotOf(HOME));
    this.visitorTeamCounters$.publish(() => snapshotOf(VISITOR));
  }
}

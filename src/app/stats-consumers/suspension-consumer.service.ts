/*
 * Counts suspensions and cards and enters them in the player's list of events. Each matching
 * record runs through two handlers, first the counting, which also informs the team overview, then
 * the listing. Selecting a player publishes a copy of his counters.
 */
import { Injectable } from '@angular/core';
import {
  type CounterModel,
  type PlayByPlayRecord,
  SuspensionConsumerCore,
  type SuspensionEventType,
} from '../stats-library';
import { minuteOf, snapshotOf, StatsConsumer } from './stats-consumer';

export const SUSPENSION_EVENTS = [
  '2_MIN',
  'YELLOW_CARD',
  'RED_CARD',
  'BLUE_CARD',
] as const satisfies readonly SuspensionEventType[];

/** Suspensions and cards of players. */
@Injectable({ providedIn: 'root' })
export class SuspensionConsumerService extends StatsConsumer {
  readonly selectedPlayerCounters$ = this.stream<CounterModel[]>([]);

  /**
   * Empty until `init` puts in the counters of the game, so that a selection made earlier finds no
   * player and shows an empty list.
   */
  private counters = new SuspensionConsumerCore([], []);

  init(): void {
    this.counters = new SuspensionConsumerCore(this.game.home.players, this.game.visitor.players);
  }

  selectPlayer(playerId: number): void {
    // Shows the figures as they are at this moment; a record counted later doesn't publish here,
    // so the player has to be selected again to see it.
    this.selectedPlayerCounters$.next(snapshotOf(this.counters.playerCounterMap.get(playerId)));
  }

  deSelectPlayer(): void {
    this.selectedPlayerCounters$.next([]);
  }

  protected register(): void {
    this.on(
      SUSPENSION_EVENTS,
      (record) => this.count(record),
      'SuspensionConsumerService.SuspensionEventsForCounters: ',
    );
    this.on(
      SUSPENSION_EVENTS,
      (record) => this.listEvent(record, record.event, record.offensePlayer?.id),
      'SuspensionConsumerService.SuspensionEventsForPlayerEvents: ',
    );
  }

  private count(record: PlayByPlayRecord): void {
    const { teamMarker, phase, eventTime } = record;
    // The player may be undefined, in which case the record is still passed on for the team.
    this.counters.addSuspensionEvent(
      teamMarker,
      phase,
      record.event as SuspensionEventType,
      this.actorOf(record),
      this.core.teamOverviewSubConsumerService,
      minuteOf(record),
      eventTime.halftime,
    );
  }
}

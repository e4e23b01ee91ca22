/*
 * Ties fouls, provoked throws and suspensions, won duels and blocked shots to the methods of the
 * team overview that count them. `register` binds one method to each event, and the minute handed
 * on comes from the record. `init` builds new counters from the players of `game`, so the game
 * must be set before.
 */
import { Injectable } from '@angular/core';
import { MiscEventConsumerCore } from '../stats-library';
import { DuelConsumer } from './duel-consumer';
import { minuteOf } from './stats-consumer';

type Duel = '7M_PROVOKE' | '7M_PROVOKE_SUSPENSION' | '2MIN_PROVOKE' | 'FOUL_RECEIVE' | '1-1_WON' | 'SHOT_BLOCKED';

/** Fouls, duels and blocks of players. */
@Injectable({ providedIn: 'root' })
export class MiscEventConsumerService extends DuelConsumer<Duel> {
  protected counters = new MiscEventConsumerCore([], []);

  init(): void {
    this.counters = new MiscEventConsumerCore(this.game.home.players, this.game.visitor.players);
  }

  protected register(): void {
    this.onFoulOrDuel('7M_PROVOKE', 'add7Meter', 'subscribeTo7MeterProvoke');
    this.onFoulOrDuel('7M_PROVOKE_SUSPENSION', 'add7MeterSuspension', 'subscribeTo7MeterProvokeSuspension');
    this.onFoulOrDuel('2MIN_PROVOKE', 'add2MinEvent', 'subscribeTo2MinProvoke');
    this.onFoulOrDuel('FOUL_RECEIVE', 'addFoul', 'subscribeToFoulReceive');
    this.onFoulOrDuel('1-1_WON', 'add1And1', '1-1WonSubscription');
    // Bound apart from the others because `addShotBlocked` also takes the position of the throw
    // and the halftime, for which `onFoulOrDuel` has no place.
    this.onDuel(
      'SHOT_BLOCKED',
      (record) =>
        this.core.teamOverviewSubConsumerService.addShotBlocked(
          record.executionPosition,
          record.teamMarker,
          record.offensePlayer?.id,
          record.defensePlayer?.id,
          minuteOf(record),
          record.eventTime.halftime,
        ),
      'MiscEventConsumerService.shotBlockedSubscription: ',
    );
  }

  /**
   * The union of `operation` admits just the methods that take team, attacker, defender and minute
   * in this order. A player missing from the record is passed on as an undefined id.
   */
  private onFoulOrDuel(
    event: Duel,
    operation: 'add7Meter' | 'add7MeterSuspension' | 'add2MinEvent' | 'addFoul' | 'add1And1',
    label: string,
  ): void {
    this.onDuel(
      event,
      (record) =>
        this.core.teamOverviewSubConsumerService[operation](
          record.teamMarker,
          record.offensePlayer?.id,
          record.defensePlayer?.id,
          minuteOf(record),
        ),
      `MiscEventConsumerService.${label}: `,
    );
  }
}

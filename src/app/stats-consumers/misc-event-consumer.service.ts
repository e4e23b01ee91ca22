import { Injectable } from '@angular/core';
import { MiscEventConsumerCore } from '../stats-library';
import { DuelConsumer } from './duel-consumer';
import { minuteOf } from './stats-consumer';

type Duel = '7M_PROVOKE' | '7M_PROVOKE_SUSPENSION' | '2MIN_PROVOKE' | 'FOUL_RECEIVE' | '1-1_WON' | 'SHOT_BLOCKED';
type Counterpart = '7M_COMMIT' | '7M_SUSPENSION_COMMIT' | '2MIN_COMMIT' | 'FOUL_COMMIT' | '1-1_LOST' | 'BLOCK';

/** Fouls, duels and blocks of players. */
@Injectable({ providedIn: 'root' })
export class MiscEventConsumerService extends DuelConsumer<Duel, Counterpart> {
  protected counters = new MiscEventConsumerCore([], []);

  init(): void {
    this.counters = new MiscEventConsumerCore(this.game.home.players, this.game.visitor.players);
  }

  protected register(): void {
    this.onFoulOrDuel('7M_PROVOKE', '7M_COMMIT', 'add7Meter', 'subscribeTo7MeterProvoke');
    this.onFoulOrDuel(
      '7M_PROVOKE_SUSPENSION',
      '7M_SUSPENSION_COMMIT',
      'add7MeterSuspension',
      'subscribeTo7MeterProvokeSuspension',
    );
    this.onFoulOrDuel('2MIN_PROVOKE', '2MIN_COMMIT', 'add2MinEvent', 'subscribeTo2MinProvoke');
    this.onFoulOrDuel('FOUL_RECEIVE', 'FOUL_COMMIT', 'addFoul', 'subscribeToFoulReceive');
    this.onFoulOrDuel('1-1_WON', '1-1_LOST', 'add1And1', '1-1WonSubscription');
    this.onDuel(
      'SHOT_BLOCKED',
      'BLOCK',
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

  private onFoulOrDuel(
    event: Duel,
    counterpart: Counterpart,
    operation: 'add7Meter' | 'add7MeterSuspension' | 'add2MinEvent' | 'addFoul' | 'add1And1',
    label: string,
  ): void {
    this.onDuel(
      event,
      counterpart,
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

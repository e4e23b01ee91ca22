/*
 * Counts attack faults, technical mistakes and lost balls and passes them on to the team overview.
 * register wires each of the three events through onLostBall to the base class's onDuel, together
 * with the overview method that takes it. init must run for a game so that the counters know its
 * players.
 */
import { Injectable } from '@angular/core';
import { LostBallConsumerCore } from '../stats-library';
import { DuelConsumer } from './duel-consumer';
import { minuteOf } from './stats-consumer';

/**
 * PASSIVE is not among them, although the line-up counters book it as a lost ball.
 */
type LostBall = 'ATTACK_FAULT_COMMIT' | 'TECHNICAL_MISTAKE_COMMIT' | 'LOST_BALL';

/** Balls lost by players, and by whom they were won. */
@Injectable({ providedIn: 'root' })
export class LostBallConsumerService extends DuelConsumer<LostBall> {
  protected counters = new LostBallConsumerCore([], []);

  init(): void {
    // A new core drops the counts of the game before.
    this.counters = new LostBallConsumerCore(this.game.home.players, this.game.visitor.players);
  }

  protected register(): void {
    this.onLostBall('ATTACK_FAULT_COMMIT', 'addAttackFault', 'attackFaultSubscription');
    this.onLostBall('TECHNICAL_MISTAKE_COMMIT', 'addTechnicalMistake', 'technicalMistakeSubscription');
    this.onLostBall('LOST_BALL', 'addLostBall', 'lostBallSubscription');
  }

  private onLostBall(
    event: LostBall,
    operation: 'addAttackFault' | 'addTechnicalMistake' | 'addLostBall',
    label: string,
  ): void {
    this.onDuel(
      event,
      (record) =>
        this.core.teamOverviewSubConsumerService[operation](
          record.teamMarker,
          record.offensePlayer?.id,
          record.phase,
          record.offenseSystem,
          record.defensePlayer?.id,
          minuteOf(record),
          record.eventTime.halftime,
        ),
      `LostBallConsumerService.${label}: `,
    );
  }
}

import { Injectable } from '@angular/core';
import type { CounterModel } from '../stats-library';
import { StatsConsumer } from './stats-consumer';

/** Balls lost by players, and by whom they were won. */
@Injectable({ providedIn: 'root' })
export class LostBallConsumerService extends StatsConsumer {
  readonly selectedPlayerCounters$ = this.stream<CounterModel[]>([]);

  init(): void {}

  selectPlayer(_playerId: number): void {
    throw new Error('not built yet');
  }

  deSelectPlayer(): void {
    throw new Error('not built yet');
  }

  protected register(): void {}
}

import { Injectable } from '@angular/core';
import type { CounterModel } from '../stats-library';
import { StatsConsumer } from './stats-consumer';

/** Fouls, duels and blocks of players. */
@Injectable({ providedIn: 'root' })
export class MiscEventConsumerService extends StatsConsumer {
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

import { Injectable } from '@angular/core';
import type { GoalkeeperEfficiency } from '../stats-library';
import { StatsConsumer } from './stats-consumer';

/** The share of shots that each goalkeeper saved, by part of the game. */
@Injectable({ providedIn: 'root' })
export class GoalkeeperEfficiencyConsumerService extends StatsConsumer {
  readonly homeGoalkeeperEfficiencyCounters$ = this.stream<GoalkeeperEfficiency[]>([]);
  readonly visitorGoalkeeperEfficiencyCounters$ = this.stream<GoalkeeperEfficiency[]>([]);

  init(): void {}

  protected register(): void {}
}

import { Injectable } from '@angular/core';
import type { GameSystemStatsViewRow } from '../stats-library';
import { StatsConsumer } from './stats-consumer';

/** How the tactical actions of both teams ended, by team and by player. */
@Injectable({ providedIn: 'root' })
export class GameSystemConsumerService extends StatsConsumer {
  readonly homeTeamName$ = this.stream('');
  readonly visitorTeamName$ = this.stream('');
  readonly homeGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);
  readonly visitorGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);
  readonly homePlayerGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);
  readonly visitorPlayerGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);

  init(): void {}

  protected register(): void {}
}

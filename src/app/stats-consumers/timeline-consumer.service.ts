import { Injectable } from '@angular/core';
import type {
  AccumulatedCounter,
  GoalPossessionOverview,
  GoalsOfFirstHalf,
  GoalsOfSecondHalf,
  SemaphorModel,
  XGoalTimeSeries,
} from '../stats-library';
import { StatsConsumer } from './stats-consumer';

/** Both teams along the minutes of the game, home first. */
@Injectable({ providedIn: 'root' })
export class TimelineConsumerService extends StatsConsumer {
  readonly timeLineStatsGoalsFirstHalf$ = this.stream<GoalsOfFirstHalf[]>([]);
  readonly timeLineStatsGoalsSecondHalf$ = this.stream<GoalsOfSecondHalf[]>([]);
  readonly timeLineStatsGoalPossessionOverview$ = this.stream<GoalPossessionOverview[]>([]);
  readonly timeLineStatsXGoalGraph$ = this.stream<XGoalTimeSeries[]>([]);
  /** Goals, saves, possessions and lost balls, each of home and of visitor. */
  readonly accumulatedCounterList$ = this.stream<AccumulatedCounter[][]>([]);
  readonly timeLineSemaphor$ = this.stream<SemaphorModel[]>([]);

  init(): void {}

  protected register(): void {}
}

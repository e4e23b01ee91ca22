import {
  playerTimeSeriesFields,
  type PlayerTimeSeriesField,
  type PlayerTimeSeriesModel,
} from './player-time-series.model';
import { SimplifiedPlayerEventCounters } from './team-overview/simplified-player-event-counters.model';

/**
 * Which field of the simplified counters each time series of a player fills. Two hold more than the counter of the same
 * name: '2_MIN' also red and blue cards, 'LOST_BALL_PROVOKE' also provoked technical mistakes.
 */
export const playerTimeSeriesModelToSimplifiedPlayerEventCountersModel: ReadonlyMap<
  string,
  keyof SimplifiedPlayerEventCounters
> = new Map([
  ['SHOT_BLOCKED', 'shotBlocked'],
  ['LOST_BALL_PROVOKE', 'lostBallProvoke'],
  ['GK_NO_GOAL', 'goalKeeperNoGoal'],
  ['SAVE', 'save'],
  ['RECEIVED_GOALS', 'recievedGoal'],
  ['2_MIN', 'min2Suspensions'],
  ['ASSIST', 'assist'],
  ['GOAL', 'goal'],
  ['FAILED_SHOTS', 'failedShot'],
  ['7METERS_FAILED_SHOTS', 'meters7FailedShot'],
  ['7METERS_GOALS', 'meters7Goal'],
  ['LOST_BALLS', 'lostBalls'],
  ['7METERS_GK_SAVES', 'meters7GkSaves'],
]);

export function createSimplifiedPlayerEventCountersModel(
  bucket: PlayerTimeSeriesField,
  timeSeries: ReadonlyMap<string, PlayerTimeSeriesModel>,
): SimplifiedPlayerEventCounters {
  const counters = new SimplifiedPlayerEventCounters();
  for (const [key, series] of timeSeries) {
    const field = playerTimeSeriesModelToSimplifiedPlayerEventCountersModel.get(key);
    if (field) counters[field] = series.returnCounter(bucket);
  }
  return counters;
}

export function calculate7MeterGoalKeeperSaves(series: PlayerTimeSeriesModel): number {
  return playerTimeSeriesFields.reduce((sum, bucket) => sum + series.returnCounter(bucket), 0);
}

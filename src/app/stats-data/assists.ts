import type { TeamGameStats } from '../api/model/statistics.model';
import { sumOf } from '../stats-library/sum-of';

/** A team has one figure for each pair of who passes and who scores. */
export function sumAssists(record: object, key = 'totalAssist'): number {
  const assists = Object.entries(record).filter(([field]) => field.includes(key));
  return sumOf(assists, ([, count]) => Number(count));
}

export const sumAvgAssists = (record: object, key = 'avgAssist'): number => sumAssists(record, key);

export const sumGameAssists = (game: TeamGameStats): number => sumAssists(game, 'assist');

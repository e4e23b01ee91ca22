/*
 * Compares two players for an ascending sort by back number, where a missing number counts as 0.
 */
import type { GamePlayerModel } from '../../../stats-library';

export function byBackNumber(one: GamePlayerModel, other: GamePlayerModel): number {
  return (one.backNumber ?? 0) - (other.backNumber ?? 0);
}

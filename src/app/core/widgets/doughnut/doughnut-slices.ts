import { toWholePercent } from '../../../stats-library/figure-text';
import { percentage } from '../../../stats-library/percentage';

/** "3 [60%]", and nothing before there is anything to share. */
export function sliceText(values: readonly number[], index: number): string {
  const total = values.reduce((sum, value) => sum + value, 0);
  return total ? `${values[index]} [${toWholePercent(percentage(values[index], total))}]` : '';
}

/** By how many degrees the ring is turned, so that its last slice lies at the top. */
export function ringRotation(values: readonly number[]): number {
  const total = values.reduce((sum, value) => sum + value, 0);
  return total ? (180 * values[values.length - 1]) / total : 0;
}

/*
 * Turns seconds into clock text without zero hours; NaN counts as 0.
 */
import { formatClockDuration } from '../../../../stats-library/time-text';

/** 307 seconds are 05:07, and 3725 are 01:02:05. */
export function neatTime(seconds: number): string {
  return formatClockDuration(0, Math.floor(seconds) || 0).replace(/^00:/, '');
}

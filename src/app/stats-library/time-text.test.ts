/*
 * Checks the duration texts at their edges, one formatter per table.
 */
import { formatClockDuration, formatMinutesSeconds } from './time-text';

test.each([
  [59, '00:59'],
  [60, '01:00'],
  [6000, '100:00'],
])('%i seconds are %s', (seconds, text) => expect(formatMinutesSeconds(seconds)).toBe(text));

// Each end is rounded first: 0.5 becomes 1 and 2.4 becomes 2, leaving one second.
test.each([
  [0, 3661, '01:01:01'],
  [0.5, 2.4, '00:00:01'],
  [10, 5, '00:00:00'],
])('from %d to %d it takes %s', (start, end, text) => expect(formatClockDuration(start, end)).toBe(text));

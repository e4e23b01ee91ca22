/*
 * Pins the rounding and its edge cases: a negative that rounds to zero loses its sign, and null is
 * "0.0" to `toOneDecimal` but empty to `formatFigure`.
 */
import { formatFigure, toOneDecimal, toPercentText, toWholePercent } from './figure-text';

test('how figures read', () => {
  expect([1204, 66.666, 0.15, -12.45, 50, -0.04, 0, NaN, null, undefined].map(formatFigure)).toEqual([
    ...['1,204', '66.7', '0.2', '-12.5', '50', '0', '0', '', '', ''],
  ]);
  expect([2, 2.25, '7', -0.04, null, undefined].map(toOneDecimal)).toEqual(['2.0', '2.3', '7.0', '0.0', '0.0', 'NaN']);
  expect([toPercentText(1, 8), toPercentText(1, 0)]).toEqual(['12.5 %', '0.0 %']);
  expect([toWholePercent(12.5), toWholePercent(66.6, ' ')]).toEqual(['13%', '67 %']);
});

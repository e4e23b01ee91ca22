/*
 * Checks that `compareCells` brings cells of one kind into the order in which each list is
 * written, least first, and into the opposite one when descending.
 */
import { compareCells } from './compare-cells';

it.each([
  ['figures', [-3.5, 0, '1.5', 2, '10']],
  ['percentages', ['9.25 %', '9.5 %', '33.3 % GkSave', '100.0 %']],
  ['shares of a count', ['4/30 (13.3%)', '12/30 (40.0%)']],
  ['times', ['05:07', '9:59', '12:34', '62:05']],
  ['dates', ['2023-11-25', '2024-3-7', '2024-11-01 18:30']],
  ['games', ['Sep 13, 2025 - A vs B', 'Jan 3, 2026 - B vs A', 'Apr 11, 2026 - A vs B', 'Apr 11, 2026 - C vs A']],
  ['games on a phone', ['13/09/25 - A vs B', '03/01/26 - B vs A', '11/04/26 - A vs B']],
  ['moments', [new Date(2024, 2, 7), new Date(2024, 10, 1)]],
  ['players', ['4 Ana Costa', '11 Paula Prats', 'Álvarez', 'Bosch']],
])('sorts %s in both directions, and what says nothing last', (_, cells) => {
  const nothing = ['n/a', null, '', NaN];
  const reversed = [...cells].reverse();
  // The empty cells go in first and must move behind the others both ways. They compare as 0 among
  // themselves, so the stable sort keeps their order.
  const sorted = (isDescending: boolean) => [...nothing, ...reversed].sort((a, b) => compareCells(a, b, isDescending));
  expect(sorted(false)).toEqual([...cells, ...nothing]);
  expect(sorted(true)).toEqual([...reversed, ...nothing]);
});

/*
 * Runs `measureTotals` in a browser slowed four times and prints the medians for opening the
 * sections and for drawing their rows as bare tables, with the ratio of the two.
 */
import { runInBrowser } from './in-browser';
import type { ListTimes } from './list-times';
import { median } from './times';

const { list, bare } = await runInBrowser<ListTimes>('tools/bench/totals.page.ts', 'measureTotals', 4);

console.log(`
"Expand All" of the rankings of 14 teams and 200 players, median of ${list.length} rounds in a browser slowed four times
their sections                    ${median(list).toFixed(1)} ms
the same rows as bare tables      ${median(bare).toFixed(1)} ms
ratio                             ${(median(list) / median(bare)).toFixed(2)} (aim: below 3)`);

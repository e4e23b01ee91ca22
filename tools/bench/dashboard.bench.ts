/*
 * Has the team dashboard measured in a slowed browser and prints how long its opened sections take
 * beside bare tables with the same texts, with the ratio.
 */
import { runInBrowser } from './in-browser';
import type { ListTimes } from './list-times';
import { median } from './times';

const { list, bare } = await runInBrowser<ListTimes>('tools/bench/dashboard.page.ts', 'measureDashboard', 4);

console.log(`
"Expand All" of a team with 18 players and six games, median of ${list.length} rounds in a browser slowed four times
its sections                      ${median(list).toFixed(1)} ms
the same rows as bare tables      ${median(bare).toFixed(1)} ms
ratio                             ${(median(list) / median(bare)).toFixed(2)} (aim: below 2)`);

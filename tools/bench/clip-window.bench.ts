/*
 * Has the clip window measured in a slowed browser and prints the median times with many and with
 * few clips, and the ratio between them.
 */
import { runInBrowser } from './in-browser';
import type { ListTimes } from './list-times';
import { median } from './times';

const { list, bare } = await runInBrowser<ListTimes>('tools/bench/clip-window.page.ts', 'measureClipWindow', 4);

console.log(`
The clip window, median of ${list.length} rounds in a browser slowed four times
with 1,764 clips                  ${median(list).toFixed(1)} ms
with 20 clips                     ${median(bare).toFixed(1)} ms
ratio                             ${(median(list) / median(bare)).toFixed(2)} (aim: below 1.5)`);

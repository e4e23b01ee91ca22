/*
 * Has a folder's list of clips measured in a slowed browser and prints its median time beside that
 * of bare rows of text, with the ratio.
 */
import { runInBrowser } from './in-browser';
import type { ListTimes } from './list-times';
import { median } from './times';

const { list, bare } = await runInBrowser<ListTimes>('tools/bench/folder.page.ts', 'measureFolder', 4);

console.log(`
A folder of My Team with 300 clips, median of ${list.length} rounds in a browser slowed four times
its list                          ${median(list).toFixed(1)} ms
300 bare rows of text             ${median(bare).toFixed(1)} ms
ratio                             ${(median(list) / median(bare)).toFixed(2)} (aim: below 3)`);

import type { FolderTimes } from './folder.page';
import { runInBrowser } from './in-browser';

const { folder, bare } = await runInBrowser<FolderTimes>('tools/bench/folder.page.ts', 'measureFolder', 4);

function median(times: readonly number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)];
}

console.log(`
A folder of My Team with 300 clips, median of ${folder.length} rounds in a browser slowed four times
its list                          ${median(folder).toFixed(1)} ms
300 bare rows of text             ${median(bare).toFixed(1)} ms
ratio                             ${(median(folder) / median(bare)).toFixed(2)} (aim: below 3)`);

import { runInBrowser } from './in-browser';
import type { SaveTimes } from './video.page';

const { saving, writing } = await runInBrowser<SaveTimes>('tools/bench/video.page.ts', 'measureSaves');

function median(times: readonly number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)];
}

console.log(`
A game of 1200 records tracked from a video, median of ${saving.length} saves, in the browser
one save, without the network     ${median(saving).toFixed(1)} ms
bare delete and bulk add          ${median(writing).toFixed(1)} ms
ratio                             ${(median(saving) / median(writing)).toFixed(2)} (aim: below 1.5)`);

/*
 * Runs two measurements and prints them in one report: arrow keys in a slowed browser, then saves
 * at full speed. The saves are judged by their ratio to a bare write, the keys by their
 * milliseconds, as a person waits for them.
 */
import { runInBrowser } from './in-browser';
import type { SaveTimes } from './video.page';
import { median, percentile } from './times';

/**
 * Awaited before the next run starts, so that the two do not compete for the machine.
 */
const keys = await runInBrowser<number[]>('tools/bench/video-keys.page.ts', 'measureKeys', 4);
const { saving, writing } = await runInBrowser<SaveTimes>('tools/bench/video.page.ts', 'measureSaves');

console.log(`
A game of 1200 records tracked from a video, median of ${saving.length} saves, in the browser
one save, without the network     ${median(saving).toFixed(1)} ms
bare delete and bulk add          ${median(writing).toFixed(1)} ms
ratio                             ${(median(saving) / median(writing)).toFixed(2)} (aim: below 1.5)

${keys.length} arrow keys with a full first half recorded, in a browser slowed four times
key to painted game time          median ${median(keys).toFixed(0)} ms, 95th ${percentile(keys, 95).toFixed(0)} ms (aim: below 50)`);

/*
 * Runs `measureLive` in a browser and prints the median and the 99th percentile of both series it
 * returns. The ratio is taken from the medians, so a few slow events hardly move it.
 */
import { runInBrowser } from './in-browser';
import type { LiveTimes } from './live.page';
import { percentile } from './times';

const { storing, writing } = await runInBrowser<LiveTimes>('tools/bench/live.page.ts', 'measureLive');

function summary(times: readonly number[]): string {
  const [median, late] = [50, 99].map((percent) => percentile(times, percent).toFixed(2));
  return `median ${median} ms, 99th ${late} ms`;
}

const ratio = percentile(storing, 50) / percentile(writing, 50);
console.log(`
${storing.length} events of a game tracked live, with all consumers, in the browser
committed event to stored record  ${summary(storing)}
bare write to the local table     ${summary(writing)}
ratio of the medians              ${ratio.toFixed(1)} (aim: below 2)`);

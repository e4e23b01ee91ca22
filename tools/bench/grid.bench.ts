/*
 * Has the play-by-play grid measured in a slowed browser and prints a line for each step, with the
 * medians for few and for many events and their ratio.
 */
import type { GridTimes } from './grid.page';
import { runInBrowser } from './in-browser';
import { median } from './times';

const times = await runInBrowser<GridTimes>('tools/bench/grid.page.ts', 'measureGrid', 4);

console.log('\nPlay-by-play grid with 12 and with 1200 events, medians in a browser slowed four times');
for (const [step, lists] of Object.entries(times)) {
  const [few, many] = lists.map(median);
  const figures = `${few.toFixed(1)} ms, ${many.toFixed(1)} ms`;
  console.log(`${step.padEnd(34)}${figures}  ratio ${(many / few).toFixed(2)} (aim: below 1.5)`);
}

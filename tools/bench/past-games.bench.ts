/*
 * Starts `measurePastGames` through `runInBrowser` and compares medians, so that a single slow
 * round hardly counts.
 */
import { runInBrowser } from './in-browser';
import type { ListTimes } from './past-games.page';

const { games, bare } = await runInBrowser<ListTimes>('tools/bench/past-games.page.ts', 'measurePastGames', 4);

/**
 * Sorts a copy, since `times` is read-only. Of 25 times it takes the one at index 12; of an even
 * number, the upper of the middle two.
 */
function median(times: readonly number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)];
}

console.log(`
300 past games, median of ${games.length} rounds in a browser slowed four times
their list                        ${median(games).toFixed(1)} ms
300 bare rows of text             ${median(bare).toFixed(1)} ms
ratio                             ${(median(games) / median(bare)).toFixed(2)} (aim: below 3)`);

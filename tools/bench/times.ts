/**
 * Times work until the promise it returns has settled, and picks percentiles out of such times.
 */
export async function millisecondsOf(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

/**
 * Takes an element of a sorted copy, without averaging: of 60 times, the 95th is at index 57.
 * `percent` must stay below 100.
 */
export function percentile(times: readonly number[], percent: number): number {
  return [...times].sort((a, b) => a - b)[Math.floor((times.length * percent) / 100)];
}

export const median = (times: readonly number[]): number => percentile(times, 50);

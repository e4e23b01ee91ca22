/* What it costs to turn one long game into statistics. Run by `npm run bench`. */
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import type { PlayByPlayRecord } from '../../src/app/stats-library';
import { AllCores } from './all-cores';

const rounds = 200;
const { game, playByPlay } = playDemoGame({ records: 1200 });

function readEveryField(records: readonly PlayByPlayRecord[]): number {
  let present = 0;
  for (const record of records) {
    for (const field in record) if (record[field as keyof PlayByPlayRecord] !== undefined) present++;
  }
  return present;
}

function millisecondsOf(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

function heapUsed(): number {
  global.gc?.();
  return process.memoryUsage().heapUsed;
}

const feedTimes: number[] = [];
const readTimes: number[] = [];
let fieldsRead = 0;
for (let round = 0; round < rounds; round++) {
  const cores = new AllCores(game);
  feedTimes.push(millisecondsOf(() => cores.feed(playByPlay)));
  readTimes.push(millisecondsOf(() => (fieldsRead = readEveryField(playByPlay))));
}

const before = heapUsed();
const cores = new AllCores(game);
const created = heapUsed();
cores.feed(playByPlay);
const after = heapUsed();
console.log('first', feedTimes[0], readTimes[0]);
const feed = median(feedTimes), read = median(readTimes);
console.log({ feed, read, ratio: feed / read, fieldsRead, min: feedTimes[0], created: (created - before) / 1024, held: (after - before) / 1024 }, cores.bus.pbpRecords.length);

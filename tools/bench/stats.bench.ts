import type { PlayByPlayRecord } from '../../src/app/stats-library';
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { AllCores } from './all-cores';

const { game, playByPlay } = playDemoGame({ records: 1200 });
const rounds = 200;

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

function median(times: number[]): number {
  return times.sort((a, b) => a - b)[Math.floor(times.length / 2)];
}

/** Feeding and reading take turns, so that a busy machine slows both. */
function measureTimes(): { feeding: number; reading: number } {
  const feeding: number[] = [];
  const reading: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const cores = new AllCores(game);
    feeding.push(millisecondsOf(() => cores.feed(playByPlay)));
    reading.push(millisecondsOf(() => readEveryField(playByPlay)));
  }
  return { feeding: median(feeding), reading: median(reading) };
}

function heapUsed(): number {
  globalThis.gc?.();
  return process.memoryUsage().heapUsed;
}

/** Of one game, averaged over several, so that what the engine itself frees or keeps doesn't show. */
function measureMemory(): number {
  const games = 20;
  const before = heapUsed();
  const held = Array.from({ length: games }, () => new AllCores(game));
  for (const cores of held) cores.feed(playByPlay);
  return (heapUsed() - before) / held.length;
}

const { feeding, reading } = measureTimes();
const memory = measureMemory();
console.log(`A game of ${playByPlay.length} records, median of ${rounds} rounds
through all cores       ${feeding.toFixed(2)} ms
reading every field     ${reading.toFixed(3)} ms
ratio                   ${(feeding / reading).toFixed(0)}
memory the cores hold   ${(memory / 1024 / 1024).toFixed(2)} MB`);

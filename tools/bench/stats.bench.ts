/*
 * Compares a replay of a whole demo game through the statistics consumers with `JSON.parse` of the
 * same game. The game and its JSON are made once, before the rounds, so neither is part of a
 * measured time. The ratio of the medians says more than the milliseconds, which depend on the
 * machine.
 */
import { convertPbpModelToPbpDto, convertPtmModelToPtmDto } from '../../src/app/game-engine/records/record-dto';
import { StatsStream } from '../../src/app/stats-consumers/stats-stream';
import { Consumers } from '../../src/app/stats-consumers/consumers.fixture';
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { median } from './times';

const { game, playByPlay, playTime } = playDemoGame({ records: 1200 });
const rounds = 200;
/** The game as the back end answers it. */
const json = JSON.stringify({
  gameModelSnapshot: JSON.stringify(game),
  playByPlayDto: convertPbpModelToPbpDto(playByPlay),
  playTimeDto: convertPtmModelToPtmDto(playTime),
});

/**
 * Looks at the fields of each consumer and reads the value of those that are a `StatsStream`.
 * Streams nested deeper are not found.
 */
function readEveryStream(consumers: Consumers): unknown[] {
  const streams = Object.values(consumers).flatMap((consumer: object) => Object.values(consumer));
  return streams.filter((stream) => stream instanceof StatsStream).map((stream) => stream.value);
}

/**
 * For synchronous work only: a promise returned by `work` would not be awaited.
 */
function millisecondsOf(work: () => unknown): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** Both take turns, so that a busy machine slows both. */
function measureTimes(): { replaying: number; parsing: number } {
  // The same consumers serve all rounds; `start` is called on them again before each replay.
  const consumers = new Consumers();
  const replaying: number[] = [];
  const parsing: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const replay = () => consumers.start(game, playTime, false).feed(playByPlay);
    // The comma puts both the replay and the reading of the streams into the measured time.
    replaying.push(millisecondsOf(() => (replay(), readEveryStream(consumers))));
    // The snapshot of the game is a string inside the JSON, so this parse leaves it as text.
    parsing.push(millisecondsOf(() => JSON.parse(json)));
  }
  return { replaying: median(replaying), parsing: median(parsing) };
}

const { replaying, parsing } = measureTimes();
console.log(`A game of ${playByPlay.length} records, median of ${rounds} rounds
replayed, every stream read once  ${replaying.toFixed(2)} ms
JSON.parse of the same game       ${parsing.toFixed(2)} ms
ratio                             ${(replaying / parsing).toFixed(1)} (aim: below 20)`);

import { playDemoGame } from '../stats-library/demo-game';
import { Consumers } from './consumers.fixture';
import { StatsStream } from './stats-stream';

const { game, playByPlay, playTime } = playDemoGame();

function valuesOf(consumers: Consumers): Record<string, unknown> {
  const streams = Object.entries(consumers).flatMap(([service, members]) =>
    Object.entries(members as object).map(([name, member]) => [`${service}.${name}`, member] as const),
  );
  return Object.fromEntries(
    streams.flatMap(([name, stream]) => (stream instanceof StatsStream ? [[name, stream.value]] : [])),
  );
}

test('reading after every record ends with the same values as reading once, and a second game starts anew', () => {
  const reader = new Consumers().start(game, playTime, false);
  for (const record of playByPlay) {
    reader.feed([record]);
    valuesOf(reader);
  }
  const late = new Consumers().start(game, playTime, false);
  late.feed(playByPlay);
  late.start(game, playTime, false).feed(playByPlay);
  const values = valuesOf(reader);
  expect(Object.keys(values).length).toBeGreaterThan(40);
  expect(valuesOf(late)).toEqual(values);
});

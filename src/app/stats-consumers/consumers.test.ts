/*
 * Checks the consumers as a whole, through the streams they expose and the result read from them.
 * One test compares a run that is read after each record with one that is read only at the end of
 * a second game. The other feeds single events into new consumers and looks for those that leave
 * the players' and teams' figures as they were.
 */
import { readStatistics } from '../game-engine/data/game-result';
import { duels, type EventType, PlayerEventModelOptions } from '../stats-library';
import { Consumers } from './consumers.fixture';
import { game, homeRecord, playByPlay, playTime, visitorDefender } from './records.fixture';
import { StatsStream } from './stats-stream';

function valuesOf(consumers: Consumers): Record<string, unknown> {
  // `Object.entries` sees own properties only, so a stream is compared if it is an instance field,
  // not a getter on the prototype.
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
    // The result is dropped: the reading itself is what might disturb later values.
    valuesOf(reader);
  }
  const late = new Consumers().start(game, playTime, false);
  late.feed(playByPlay);
  // The same consumers play the game twice, so a count left over from the first round would show
  // up as a difference.
  late.start(game, playTime, false).feed(playByPlay);
  const values = valuesOf(reader);
  // Guards against two empty objects passing as equal.
  expect(Object.keys(values).length).toBeGreaterThan(40);
  expect(valuesOf(late)).toEqual(values);
});

/** Those of the clock, and those that no record has: other events tell them along. */
const eventsWithoutFigures: readonly EventType[] = [
  ...(['FIRST_HALF_START', 'FIRST_HALF_END', 'SECOND_HALF_START', 'SECOND_HALF_END'] as const),
  ...(['GOAL_ASSIST', 'PLAY_TIME_START', 'PLAY_TIME_END', 'GK_SAVE', 'GK_GOAL'] as const),
  ...(['YELLOW_CARD', '2_MIN', 'RED_CARD', 'BLUE_CARD'] as const).map((it) => `SUSPENSION_TO_BENCH_${it}` as const),
  ...duels.map(({ defender }) => defender.event),
];

test('every other event changes a figure of a player or a team', () => {
  const figuresAfter = (event: EventType) => {
    const record = homeRecord({ event, defensePlayer: visitorDefender });
    const { playerStatsDto, teamStatsDto } = readStatistics(new Consumers().start(game).feed([record]));
    return JSON.stringify([playerStatsDto, teamStatsDto]);
  };
  // This event is in the list above, so its figures serve as the baseline for no change.
  const none = figuresAfter('FIRST_HALF_START');
  const others = PlayerEventModelOptions.filter((event) => !eventsWithoutFigures.includes(event));
  expect(others.filter((event) => figuresAfter(event) === none)).toEqual([]);
});

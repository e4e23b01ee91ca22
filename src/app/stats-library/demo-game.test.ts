/*
 * Checks the made-up game for what its users rely on: gapless records, a full hour of play, the
 * same result for the same seed, and playing times that pair up.
 */
import { playDemoGame } from './demo-game';

test.each([300, 1200])('a game of %d records is whole and repeatable', (records) => {
  const { playByPlay, playTime } = playDemoGame({ records });
  expect(playByPlay.map(({ orderId }) => orderId)).toEqual(Array.from({ length: records }, (_, index) => index + 1));
  expect(playByPlay.at(-1)).toMatchObject({ event: 'SECOND_HALF_END', eventTime: { secondsSinceStartOfGame: 3600 } });
  expect(playDemoGame({ records })).toMatchObject({ playByPlay, playTime });

  const onCourt = new Set<number>();
  for (const { eventType, playerId } of playTime) {
    // Replays the events in order: an END is only right for a player on court, a START only for
    // one who is off it.
    expect(onCourt.has(playerId)).toBe(eventType === 'PLAY_TIME_END');
    if (eventType === 'PLAY_TIME_START') onCourt.add(playerId);
    else onCourt.delete(playerId);
  }
  expect(onCourt.size).toBe(0);
});

test('the game has the situations that statistics treat apart', () => {
  const { playByPlay } = playDemoGame();
  const count = (matches: (record: (typeof playByPlay)[number]) => boolean) => playByPlay.filter(matches).length;
  expect(count(({ event }) => event === '2_MIN')).toBeGreaterThan(2);
  expect(count(({ event }) => event === 'RED_CARD')).toBeGreaterThan(0);
  expect(count(({ executionPosition }) => executionPosition === '7_METERS')).toBeGreaterThan(2);
  // A goal without a defending player is one thrown at an empty goal, as the keeper is recorded
  // there otherwise.
  expect(count(({ event, defensePlayer }) => event === 'GOAL' && !defensePlayer)).toBeGreaterThan(0);
  expect(count(({ offenseSystem }) => offenseSystem === 'SUPERIORITY-6vs5')).toBeGreaterThan(0);
});

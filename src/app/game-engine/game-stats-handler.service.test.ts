/*
 * Replays a whole demo game through GameStatsHandlerService, with a fake core that notes each call
 * it gets. The game is played once and its records are turned into their stored form, which the
 * tests then feed back in. One test checks the order in which loading reaches the services,
 * another that the round trip loses nothing, and the last what happens to players the game doesn't
 * know.
 */
import { TestBed } from '@angular/core/testing';
import { fakeCore } from '../core/core.fixture';
import { Logger } from '../core/logger';
import type { PlayByPlayRecord } from '../stats-library';
import { playDemoGame } from '../stats-library/demo-game';
import { GameStatsHandlerService } from './game-stats-handler.service';
import { convertPbpModelToPbpDto } from './records/record-dto';
import { fakeConsumers } from './reset-statistics.fixture';

const { game, playByPlay } = playDemoGame();
const stored = convertPbpModelToPbpDto(playByPlay);

function loadGame() {
  const steps: string[] = [];
  // Gives a stub that adds its name to the shared list, so the list shows the order of calls
  // across all services.
  const step = (name: string) => () => steps.push(name);
  const replayed: PlayByPlayRecord[] = [];
  const service = TestBed.inject(GameStatsHandlerService);
  service.initCore(
    fakeCore({
      gameService: { initGame: step('game') },
      timerWrapperService: { initTimeWrapperService: (isRealtime: boolean) => steps.push(`realtime ${isRealtime}`) },
      playTimeService: { initFromExternalModel: step('play time') },
      eventFeedService: {
        init: step('feed'),
        addExternalPlayByPlayPEvent: (record: PlayByPlayRecord) => replayed.push(record),
      },
      gameSeedService: { init: step('players') },
      ...fakeConsumers(step('consumer')),
    }),
  );
  service.init({ gameModelSnapshot: JSON.stringify(game), gameType: 'COMPLETE_MODE', playTimeDto: [] });
  return { service, steps, replayed };
}

test('consumers count from zero once game and play time are loaded', () => {
  const { steps } = loadGame();
  expect(steps.slice(0, 5)).toEqual(['game', 'realtime false', 'play time', 'feed', 'players']);
  // One entry for each reset that resetStatistics makes on the fake consumers; the count changes
  // when a consumer is added or removed.
  expect(steps.filter((name) => name === 'consumer')).toHaveLength(13);
});

test('a replayed game has the records it was tracked with', () => {
  const { service, replayed } = loadGame();
  stored.forEach((record) => service.addPlayByPlayEvent(record));
  // toEqual ignores keys that are undefined, so fields that the conversion leaves out match absent
  // players and values.
  expect(replayed).toEqual(playByPlay);
});

test('players who are not in the game are left out, and logged when they stood on court', () => {
  const { service } = loadGame();
  const error = vi.spyOn(TestBed.inject(Logger), 'error').mockReturnValue();
  const [known] = game.home.players;
  // Three cases in one record: 0 means no player, 9999 is an id without a player, and an empty
  // line-up gives an empty list rather than one player with id 0.
  const record = { ...stored[0], offensePlayer: 0, assistantPlayer: 9999, offense: `9999:${known.id}`, defense: '' };
  const converted = service.convertPbpDtoToPbpModel(record);
  expect([converted.offensePlayer, converted.assistantPlayer]).toEqual([undefined, undefined]);
  expect(converted.offense.map(({ id }) => id)).toEqual([known.id]);
  expect(converted.defense).toEqual([]);
  // Once only, for the line-up: the unknown assistant is dropped without a log entry.
  expect(error).toHaveBeenCalledExactlyOnceWith(
    'Player 9999 from offense not found in gamePlayerMap',
    record,
    service.gamePlayerMap,
  );
});

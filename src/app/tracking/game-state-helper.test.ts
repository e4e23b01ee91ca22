/*
 * Checks that both helpers hand out the right streams by name. The first test loads a game into
 * GameService and reads its current values; the second pushes counters into the statistics service
 * and compares the numbers that come through each filter.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { Logger } from '../core/logger';
import { createGame } from '../game-engine/engines/team.fixture';
import { GameService } from '../game-engine/game.service';
import { CounterModel } from '../stats-library';
import { EasyStatsService } from '../stats-consumers/easy-stats.service';
import { GoalConsumerService } from '../stats-consumers/goal-consumer.service';
import { GameStateHelper, TeamStatsStateHelper } from './game-state-helper';

test('the streams of the game that is loaded, by name', () => {
  const gameService = TestBed.inject(GameService);
  // Has to come before the helper is built, which picks up the streams in its constructor.
  gameService.initGame(createGame('G A', 'K'), 'LITE_MODE', 'LIVE_MODE');
  const debug = vi.spyOn(TestBed.inject(Logger), 'debug').mockReturnValue();
  const helper = new GameStateHelper(gameService, TestBed.inject(Logger));
  expect(helper.getObservableByName('homeTimeOuts$').value).toEqual(['open', 'open', 'disabled']);
  expect(helper.getObservableByName('visitorName$').value).toBe('Visitor');
  // The cast gets a name without "$" past the compiler, to show that it yields undefined.
  expect(helper.getObservableByName('homeScore' as never)).toBeUndefined();
  // The number of streams found on GameService: a stream added or removed there changes it.
  expect(debug.mock.calls[0][1]).toHaveLength(20);
});

test('the figures of each team, by name', async () => {
  const easyStats = TestBed.inject(EasyStatsService);
  const helper = new TeamStatsStateHelper(easyStats, TestBed.inject(GoalConsumerService));
  const read = (name: 'goalSavePostOutRedAction' | 'goalKeeperGoalSavePostOut' | 'goalDefensePerPhase') =>
    firstValueFrom(helper.getObservableByName('VISITOR', name));
  expect(await read('goalSavePostOutRedAction')).toEqual([]);
  const types = ['GOAL', 'SAVE_POST_OUT', 'RED_ACTIONS', 'GK_GOAL', 'GK_SAVE_POST_OUT', 'DEFENSE_GOAL-FAST_BREAK'];
  // Each counter's value is its place in the list, so the numbers read back tell which types got
  // through. GK_GOAL has 3 and is missing from the first group, although its name contains GOAL.
  easyStats.visitorTeamCounters$.next(types.map((type, count) => new CounterModel(type, count)));
  expect(await read('goalSavePostOutRedAction')).toEqual([0, 1, 2]);
  expect(await read('goalKeeperGoalSavePostOut')).toEqual([3, 4]);
  expect(await read('goalDefensePerPhase')).toEqual([5]);
});

/*
 * Tests the per-half models of players and teams with the home team of a demo game. The game is
 * played once, when the module loads, and is shared; each test that counts builds a new statistics
 * model, so no counts carry over. The event helper supplies a complete event of which tests vary
 * the type, second and half.
 */
import { playDemoGame } from '../demo-game';
import type { EventType, HalfTime } from '../vocabulary';
import { convertTeamsStatsCounterWithPhaseToArray } from './phase-counter.model';
import type { PlayerEvent } from './player-event.model';
import { PlayerTeamStatisticsModel } from './player-statistics.model';
import { populatePlayerGoalMap, positionShooterMap } from './shot-counter.model';
import { TeamStatisticsModel } from './team-statistics.model';

const { game } = playDemoGame();
const starter = game.home.currentField[1].id;
const substitute = game.home.currentBench[1].id;

function event(eventType: EventType, second = 0, halftime: HalfTime = 'T1'): PlayerEvent {
  return {
    eventType,
    eventTime: {
      halftime,
      secondsSinceStartOfGame: second,
      minutesSinceHalftime: 0,
      secondsSinceHalftime: 0,
      timestamp: '',
    },
    phase: 'OFFENSE_POSITIONAL',
    executionPosition: '7_METERS',
    shotLocation: '5',
  };
}

test('play time runs from the start for those on court', () => {
  const team = new PlayerTeamStatisticsModel(game.home.id, game.home.name, game.home);
  const player = team.playerMap.get(starter)!;
  expect([player.playTimeT1List.length, team.playerMap.get(substitute)!.playTimeT1List.length]).toEqual([1, 0]);

  // The starter already has a start at second 0, so this end gives 600. The end at 700 is ignored
  // as a repeat, and the spell from 900 adds 100 only when second 1000 is passed. The end in T2
  // has no start in its own half and adds nothing.
  team.addPlayerEvent(starter, event('PLAY_TIME_END', 600));
  team.addPlayerEvent(starter, event('PLAY_TIME_END', 700));
  team.addPlayerEvent(starter, event('PLAY_TIME_START', 900));
  team.addPlayerEvent(starter, event('PLAY_TIME_END', 2000, 'T2'));
  expect([player.getPlayTimeT1(), player.getPlayTimeT1(1000), player.getPlayTimeAll()]).toEqual([600, 700, 600]);
});

test("a player's events count by half", () => {
  const team = new PlayerTeamStatisticsModel(game.home.id, game.home.name, game.home);
  const player = team.playerMap.get(starter)!;
  for (const type of ['GOAL', 'PASSIVE', 'LOST_BALL'] as const) team.addPlayerEvent(starter, event(type));
  // An unknown id must pass without an exception and change nothing.
  team.addPlayerEvent(-1, event('GOAL'));

  const key = '7_METERS:5:OFFENSE_POSITIONAL';
  expect(player.goalCounterMapT1.goalMap.get(key)).toEqual({ goals: 1, shots: 1 });
  expect(player.goalCounterMapT2.goalMap.get(key)).toEqual({ goals: 0, shots: 0 });
  expect(player.eventList.map(({ sequenceNumber, eventType }) => [sequenceNumber, eventType])).toEqual([
    [0, 'GOAL'],
    [1, 'LOST_BALL'],
  ]);
  expect([player.eventCounterMapT1.size, player.eventCounterMapT2.size]).toEqual([1, 0]);
});

test('a team counts by phase, position and total', () => {
  const team = new TeamStatisticsModel(game.home.id, game.home.name);
  for (const type of ['GOAL', 'SAVE', 'PASSIVE', 'PASSIVE'] as const) team.addTeamEvent(event(type));
  expect(team.goalSavePostOutRedEvents).toEqual([1, 1, 2]);
  expect(team.teamGoalPositionCounter.positionShotMap.get('7_METERS')).toEqual({ goals: 1, shots: 2 });
  // The shared template must still be zero, which shows that the team counts on its own copy.
  expect(positionShooterMap.get('7_METERS')).toEqual({ goals: 0, shots: 0 });
  expect(convertTeamsStatsCounterWithPhaseToArray(team.eventCounterMapT1.get('PASSIVE'), [1, 0, 0, 0])).toEqual([
    3, 0, 0, 0,
  ]);
});

test('the goal map runs through positions, cells and phases', () => {
  const keys = [...populatePlayerGoalMap().keys()];
  // Ten positions, twelve cells and four phases make 480 keys, with the phase changing fastest and
  // the position slowest.
  expect([keys.length, keys[0], keys[479]]).toEqual([
    480,
    'LEFT_WING:0:OFFENSE_POSITIONAL',
    'OPPOSITE_FIELD:11:PHASE_UNDEFINED',
  ]);
});

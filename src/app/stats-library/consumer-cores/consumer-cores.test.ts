/*
 * Checks the counting cores for shots, lost balls, suspensions and possessions on two small teams,
 * and possessions also on a whole demo game. Events are fed in by hand, then `moved` reduces a
 * counter map to what is no longer 0, so that an exact comparison also proves that nothing else
 * was counted. A recording sink stands in for the receivers of suspensions and possessions and
 * keeps the calls in their order.
 */
import { playDemoGame } from '../demo-game';
import { possessionsSubscriptionModel } from '../event-counter-keys';
import type { EventType, TeamMarker } from '../vocabulary';
import { GoalConsumerCore } from './goal-consumer.core';
import type { CounterMap } from './keyed-counter.core';
import { LostBallConsumerCore } from './lost-ball-consumer.core';
import { PossessionConsumerCore, type PossessionSink } from './possession-consumer.core';
import { SuspensionConsumerCore, type SuspensionSink } from './suspension-consumer.core';

const home = [{ id: 1 }, { id: 2 }];
const visitor = [{ id: 11 }, { id: 12 }];
const phase = 'FAST_BREAK';

/** The counters that moved, by key. */
function moved(counters: CounterMap | undefined): Record<string, number> {
  // A missing map gives an empty result, the same as a map in which nothing was counted. Where
  // that difference matters, a test has to check the size or the keys as well.
  const values = [...(counters?.values() ?? [])].filter(({ counter }) => counter !== 0);
  return Object.fromEntries(values.map(({ counterType, counter }) => [counterType, counter]));
}

/**
 * One object serves as both kinds of sink. Each call is stored as its short name followed by the
 * arguments, so a test can compare name, order and values in one go.
 */
function recordingSink(): SuspensionSink & PossessionSink & { calls: unknown[][] } {
  const calls: unknown[][] = [];
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      void calls.push([name, ...args]);
  return {
    calls,
    add2Min: note('2min'),
    addRedCard: note('red'),
    addBlueCard: note('blue'),
    addYellowCard: note('yellow'),
    addPossessions: note('attack'),
    addDefPossessions: note('defense'),
  };
}

test('a player has his assists in front of the shot counters', () => {
  const core = new GoalConsumerCore(home, visitor);
  // Players hold one key more than teams, the assist, hence 324 against 323.
  expect([core.teamCounterMap.get('HOME')?.size, core.playerCounterMap.get(1)?.size]).toEqual([323, 324]);
  expect([...core.playerCounterMap.keys()]).toEqual([1, 2, 11, 12]);
  // Maps keep the order of insertion, so the order of the keys given to the core is the order that
  // readers see.
  expect(core.playerCounterMap.get(1)?.keys().next().value).toBe('GOAL_ASSIST');
});

test('a goal without place counts by type and phase only', () => {
  const core = new GoalConsumerCore(home, visitor);
  // Without cell and position only two keys arise for the shooting team. The opponent gets one for
  // the goal received, again by phase.
  core.performEventReceived('GOAL', 'HOME', 1, 'lw', phase);
  expect(moved(core.teamCounterMap.get('HOME'))).toEqual({ GOAL: 1, 'GOAL-FAST_BREAK': 1 });
  expect(moved(core.teamCounterMap.get('VISITOR'))).toEqual({ 'GKRECEIVED-FAST_BREAK': 1 });
});

test('a saved 7-metre throw counts for shooter, goalkeeper, assistant and both teams', () => {
  const core = new GoalConsumerCore(home, visitor);
  // This call counts the shot itself, the assist and the opponent's OPPONENT_FAILED_SHOTX. The
  // four calls after it add one counter each, which performEventReceived leaves alone.
  core.performEventReceived('SAVE', 'HOME', 1, 'lw', phase, '5', '7_METERS', 2, 11);
  core.incrementFailedShots('HOME', 'SAVE');
  core.increment7MetersFailedShotsForSave('HOME', 'SAVE', '7_METERS');
  core.incrementSaveEventForGk('HOME', phase);
  core.incrementSaveEvent7MetersForGk('HOME', 'SAVE', 11, '7_METERS');

  // Shooter, goalkeeper and shooting team share these five keys. There is no CONNECT_G key, since
  // the shot was no goal.
  const shot = { SAVE: 1, 'SAVE-FAST_BREAK': 1, 'SAVE-5': 1, 'SAVE-7_METERS': 1, CONNECT_S_7_METERS_5: 1 };
  expect(moved(core.teamCounterMap.get('HOME'))).toEqual({ ...shot, FAILED_SHOT: 1, '7-M_FAILED_SHOT': 1 });
  expect(moved(core.teamCounterMap.get('VISITOR'))).toEqual({ OPPONENT_FAILED_SHOTX: 1, 'GK-SAVE-FAST_BREAK': 1 });
  expect(moved(core.playerCounterMap.get(1))).toEqual(shot);
  // The assist counts although the shot was saved.
  expect(moved(core.playerCounterMap.get(2))).toEqual({ GOAL_ASSIST: 1 });
  expect(moved(core.playerCounterMap.get(11))).toEqual({ ...shot, 'GK-SAVE_7_METERS': 1 });
});

test("a goalkeeper's own goal stays out of his counters, cell 0 is a cell", () => {
  const core = new GoalConsumerCore(home, visitor);
  // Cell '0' is text and not empty, so it passes the check for a given cell. Shooter 1 is a
  // goalkeeper and gets nothing, while goalkeeper 11 gets the shot he faced.
  core.performEventReceived('POST_OUT', 'HOME', 1, 'gk', phase, '0', 'OPPOSITE_FIELD', undefined, 11);
  expect(moved(core.playerCounterMap.get(1))).toEqual({});
  expect(moved(core.playerCounterMap.get(11))).toMatchObject({ 'POST_OUT-0': 1, CONNECT_S_OPPOSITE_FIELD_0: 1 });
});

test('an unknown player costs nobody else the count', () => {
  const sink = recordingSink();
  const goals = new GoalConsumerCore(home, visitor);
  // Neither 99 nor 98 is on a team list, yet team and goalkeeper 11 must still get their count.
  goals.performEventReceived('GOAL', 'HOME', 99, 'lw', phase, undefined, undefined, 98, 11);
  goals.performEventReceived('GOAL', 'HOME', undefined, undefined, phase);
  expect(moved(goals.teamCounterMap.get('HOME'))).toMatchObject({ GOAL: 2 });
  expect(moved(goals.playerCounterMap.get(11))).toMatchObject({ GOAL: 1 });

  const lostBalls = new LostBallConsumerCore(home, visitor);
  lostBalls.incrementPlayerCounter(99, 'LOST_BALL-FAST_BREAK');
  // The size stays at 4, since counting for an unknown player adds no entry for him.
  expect([lostBalls.playerCounterMap.size, lostBalls.teamCounterMap.get('HOME')?.size]).toEqual([4, 21]);

  const suspensions = new SuspensionConsumerCore(home, visitor);
  suspensions.addSuspensionEvent('HOME', phase, '2_MIN', { id: 99 }, sink, 12.5, 'T1');
  // Without a player the suspension still counts for the team, which makes 2 with the one of
  // player 99.
  suspensions.addSuspensionEvent('HOME', phase, '2_MIN', undefined, sink, 12.5, 'T1');
  expect(moved(suspensions.teamCounterMap.get('HOME'))).toEqual({ '2_MIN-FAST_BREAK': 2 });

  const possessions = new PossessionConsumerCore(home, visitor);
  possessions.addPossessions('HOME', 1, [{ id: 99 }, { id: 1 }], undefined, phase, 'EQUALITY', sink);
  expect(possessions.teamCounterMap.get('HOME')?.counter).toBe(1);
  // The sink hears of player 1 alone. Player 99 comes first in the list, so he must not end the
  // loop either.
  expect(sink.calls).toEqual([['attack', 'HOME', 1, phase, 'EQUALITY']]);
});

test('sanctions reach player and sink', () => {
  const sink = recordingSink();
  const core = new SuspensionConsumerCore(home, visitor);
  // Each type moves a counter of its own, hence four keys for the player afterwards.
  for (const type of ['2_MIN', 'RED_CARD', 'BLUE_CARD', 'YELLOW_CARD'] as const) {
    core.addSuspensionEvent('VISITOR', phase, type, { id: 11 }, sink, 12.5, 'T1');
  }
  expect(Object.keys(moved(core.playerCounterMap.get(11)))).toHaveLength(4);
  expect(sink.calls).toEqual([
    ['2min', 'VISITOR', 11, 12.5, 'T1'],
    ['red', 'VISITOR', 11, 12.5, 'T1'],
    ['blue', 'VISITOR', 11, 12.5, 'T1'],
    ['yellow', 'VISITOR', 11],
  ]);
});

test('possessions count once for the team and for everybody on court', () => {
  // The wider type lets `includes` take any event, not only those in the list.
  const possessionEvents: readonly EventType[] = possessionsSubscriptionModel;
  const { game, playByPlay } = playDemoGame();
  const core = new PossessionConsumerCore(game.home.players, game.visitor.players);
  const sink = recordingSink();
  const records = playByPlay.filter(({ event }) => possessionEvents.includes(event));
  // Several records can share a possession, so the same id comes in repeatedly. Only the first one
  // may count for a team or player.
  for (const { teamMarker, possessionId, offense, defense, phase, offenseSystem } of records) {
    core.addPossessions(teamMarker, possessionId, offense, defense, phase, offenseSystem, sink);
  }

  // Counts the distinct ids per team straight from the records, as a figure to compare with that
  // doesn't depend on the core.
  const possessionsOf = (team: TeamMarker) =>
    new Set(records.filter(({ teamMarker }) => teamMarker === team).map(({ possessionId }) => possessionId)).size;
  expect(core.teamCounterMap.get('HOME')?.counter).toBe(possessionsOf('HOME'));
  expect(core.teamCounterMap.get('VISITOR')?.counter).toBe(possessionsOf('VISITOR'));

  // Each count of a player, in attack or defence, must have led to exactly one call of the sink,
  // so the sum of all counters equals the number of calls.
  const perPlayer = [...core.playerCounterMap.values(), ...core.playerCounterMapDefPossessions.values()];
  expect(sink.calls).toHaveLength(perPlayer.reduce((sum, { counter }) => sum + counter, 0));
});

test('possessions by event count the two players of events that end an attack', () => {
  const core = new PossessionConsumerCore(home, visitor);
  const sink = recordingSink();
  // A received foul doesn't end the attack: it counts the possession for the team, but nothing for
  // the two players. The lost ball then counts for both players, and the team stays at 1 because
  // the possession is the same.
  core.addPossessionsWithPlayerEvents('FOUL_RECEIVE', 1, 11, 'HOME', 1, phase, 'EQUALITY', sink);
  core.addPossessionsWithPlayerEvents('LOST_BALL', 1, 11, 'HOME', 1, phase, 'EQUALITY', sink);
  expect(core.teamCounterMap.get('HOME')?.counter).toBe(1);
  expect(core.playerPossessionEventCounterMap.get(1)?.counter).toBe(1);
  expect(core.playerPossessionEventCounterMapDefPossessions.get(11)?.counter).toBe(1);
  expect(sink.calls.map(([name, team]) => [name, team])).toEqual([
    ['attack', 'HOME'],
    ['defense', 'VISITOR'],
  ]);
});

/*
 * Runs CourtCounters over short, hand-made sequences of records and checks the figures of teams,
 * players and line-ups. Courts and players come from the demo game; record builds one record, and
 * count feeds a sequence into fresh counters. Most expected numbers follow from the gaps between
 * seconds and from changes of the possession id.
 */
import type { EventType, PlayByPlayRecord, PlayTimeEvent, PlayTimeEventType, TeamMarker } from '../stats-library';
import { playDemoGame } from '../stats-library/demo-game';
import { CourtCounters, orderedFieldSetupKey } from './lineup-counters';

const { game, playByPlay } = playDemoGame();
const courts = { HOME: game.home.currentField, VISITOR: game.visitor.currentField };
const [substitute] = game.home.currentBench;
const [, winger] = courts.HOME;
/**
 * The home court with the winger replaced by the substitute, which makes a different line-up of
 * the same team.
 */
const changedCourt = courts.HOME.map((player) => (player === winger ? substitute : player));

function record(
  second: number,
  event: EventType,
  teamMarker: TeamMarker = 'HOME',
  possessionId = 1,
  changes: Partial<PlayByPlayRecord> = {},
): PlayByPlayRecord {
  // Starts from the demo game's first record. The changes are spread last, so a test can override
  // the courts, phase and system set here.
  return {
    ...playByPlay[0],
    event,
    eventTime: { ...playByPlay[0].eventTime, secondsSinceStartOfGame: second },
    teamMarker,
    possessionId,
    phase: 'OFFENSE_POSITIONAL',
    offenseSystem: 'EQUALITY',
    offense: courts[teamMarker],
    defense: courts[teamMarker === 'HOME' ? 'VISITOR' : 'HOME'],
    ...changes,
  };
}

function count(records: readonly PlayByPlayRecord[], playTime: readonly PlayTimeEvent[] = []): CourtCounters {
  const counters = new CourtCounters();
  for (const each of records) counters.add(each, game, playTime);
  return counters;
}

/** Without the counters that stayed at 0. */
function moved(counters: object | undefined): Record<string, number> {
  // Texts such as a team name also differ from 0 and stay in the result.
  return Object.fromEntries(Object.entries(counters ?? {}).filter(([, value]) => value !== 0));
}

// The first record covers the seconds 0 to 40 and the second one 40 to 50. The unknown system ODD
// adds its 10 seconds to the totals only, and the goal in superiority raises gkReceivedInferiority
// of the visitors.
test("time and events count under the attackers' situation for both sides", () => {
  const { teams, players } = count([
    record(40, 'GOAL', 'HOME', 1, { offenseSystem: 'SUPERIORITY-7vs6', phase: 'FAST_BREAK' }),
    record(50, 'TIME_OUT', 'VISITOR', 2, { offenseSystem: 'ODD' as PlayByPlayRecord['offenseSystem'] }),
  ]);
  const attack = { eventsOffense: 1, eventsFastBreak: 1, eventsSuperiority7vs6: 1 };
  const defense = { eventsDefense: 1, playedTimeDefense: 10 };
  const homeTime = { playedTimeOffense: 40, playedTimeOffenseSuperiority: 40 };
  expect(moved(teams.HOME)).toEqual({ ...attack, ...defense, ...homeTime });
  expect(moved(players.get(winger.id))).toEqual({ ...attack, ...defense, ...homeTime });
  expect(moved(teams.VISITOR)).toEqual({
    eventsDefense: 1,
    playedTimeDefense: 40,
    playedTimeDefenseSuperiority: 40,
    gkReceivedInferiority: 1,
    eventsOffense: 1,
    eventsOffensePositional: 1,
    playedTimeOffense: 10,
    timeOuts: 1,
  });
});

// The last column holds the seconds that the winger gets for the interval from 10 to 40. Leaving
// at 15 and returning at 30 gives 5 + 10 = 15; changes at exactly 10 or 40 leave the full 30.
test.each<[string, [number, PlayTimeEventType][], boolean, number]>([
  ['on court all the time', [], true, 30],
  ['left for good', [[20, 'PLAY_TIME_END']], false, 10],
  ['came on', [[25, 'PLAY_TIME_START']], true, 15],
  ['left and came back', [[15, 'PLAY_TIME_END'], [30, 'PLAY_TIME_START']], true, 15], // prettier-ignore
  ['changed together with a record', [[10, 'PLAY_TIME_END'], [40, 'PLAY_TIME_START']], true, 30], // prettier-ignore
])('a player who %s', (_, changes, isStillOnCourt, seconds) => {
  const playTime = changes.map(([second, eventType], index): PlayTimeEvent => {
    return { playerId: winger.id, eventType, seq: index + 1, eventTime: record(second, 'GOAL').eventTime };
  });
  const before = record(10, 'FOUL_RECEIVE', 'VISITOR');
  // Home defends in the first record and attacks in the second, so playedTimeOffense covers only
  // the 30 seconds in between. A winger who left for good is missing from the second court and is
  // found through the first.
  const after = record(40, 'FOUL_RECEIVE', 'HOME', 2, { offense: isStillOnCourt ? courts.HOME : changedCourt });
  // Events arrive in any order; their numbers count.
  const { players } = count([before, after], playTime.reverse());
  expect(players.get(winger.id)?.playedTimeOffense).toBe(seconds);
  expect(players.get(winger.id)?.playedTimeOffenseEquality).toBe(seconds);
});

// The numbers are the expected noGoals of home and visitors. In the second row the visitors are
// credited when possession 2 begins and home when possession 3 begins; in the last row the end of
// the game closes possession 2.
test.each<[string, PlayByPlayRecord[], number, number]>([
  ['the first possession begins', [record(0, 'FIRST_HALF_START', 'HOME', 0), record(1, 'SAVE')], 0, 0],
  ['the next one begins', [record(1, 'SAVE'), record(2, 'SAVE', 'VISITOR', 2), record(3, 'SAVE', 'HOME', 3)], 1, 1],
  ['there was a goal', [record(1, 'GOAL'), record(2, 'FOUL_RECEIVE', 'VISITOR', 2)], 0, 0],
  ['the game ends', [record(1, 'SAVE', 'VISITOR', 2), record(2, 'SECOND_HALF_END', 'VISITOR', 2)], 1, 0],
])('defended without a goal: %s', (_, records, home, visitor) => {
  const { teams, lineups } = count(records);
  expect([teams.HOME.noGoals, teams.VISITOR.noGoals]).toEqual([home, visitor]);
  // The credit must reach the defending line-up as well as its team.
  expect(lineups.get(orderedFieldSetupKey(courts.HOME))?.noGoals).toBe(home);
  expect(lineups.get(orderedFieldSetupKey(courts.VISITOR))?.noGoals).toBe(visitor);
});

// The half start creates both line-ups without a possession. The visitors' BLOCK falls into
// possession 1, which already counted as defense for them, and the reversed court still finds the
// first line-up. The swapped court becomes a third one, credited when possession 3 begins.
test('a line-up is a set of players; a possession counts once for it', () => {
  const { lineups } = count([
    record(0, 'FIRST_HALF_START', 'HOME', 1),
    record(5, 'FOUL_RECEIVE'),
    record(6, 'BLOCK', 'VISITOR'),
    record(9, 'GOAL', 'HOME', 1, { offense: [...courts.HOME].reverse() }),
    record(20, 'PASSIVE', 'VISITOR', 2, { defense: changedCourt }),
    record(30, 'SAVE', 'HOME', 3),
  ]);
  expect([...lineups.values()].map(moved)).toMatchObject([
    { teamId: 1, teamName: 'Albanord', possessionsPlayed: 2, possessionsOffense: 2, goals: 1 },
    { teamId: 2, possessionsPlayed: 3, possessionsOffense: 1, possessionsDefense: 2, lostBalls: 1, saves: 1 },
    { teamId: 1, possessionsPlayed: 1, possessionsDefense: 1, noGoals: 1 },
  ]);
  expect([...lineups.keys()][0]).toBe('107:106:105:104:103:102:101');
});

// The substitute stands in neither court list, so the card is his only figure and no time or event
// is added.
test('a card counts for the punished player, also when he sits on the bench', () => {
  const { players } = count([record(0, 'BLUE_CARD', 'HOME', 0, { offensePlayer: substitute }), record(1, 'RED_CARD')]);
  expect(moved(players.get(substitute.id))).toEqual({ blueCard: 1 });
});

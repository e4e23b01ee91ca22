/*
 * Tests how shots are counted and passed on. The first part swaps the neighbouring consumers for
 * recorders and compares the calls a single shot causes. The second feeds the full set of
 * consumers and reads the team streams and a selected player's counters. The last builds the team,
 * player and line-up lists of a result and checks their fields, their order and the percentages in
 * them.
 */
import log from 'loglevel';
import { playerStatsFields, teamStatsFields } from '../api/model/game-statistics.fields';
import type { PlayerStatsDto, TeamStatsDto } from '../api/model/game-statistics.model';
import type { CounterModel, PlayByPlayRecord, TeamMarker } from '../stats-library';
import { Consumers } from './consumers.fixture';
import {
  game,
  homeKeeper,
  homePartner as assistant,
  homeRecord,
  homeShooter as shooter,
  visitorKeeper as keeper,
} from './records.fixture';
import type { TeamStatsRecord } from './team-stats-record';

const visitorCourt = game.visitor.currentField;

// `void` matters here: Vitest runs a function returned from `beforeEach` as a cleanup, and a spy
// is a function. The spy also keeps the log quiet and lets the last test look at the warnings.
beforeEach(() => void vi.spyOn(log, 'warn').mockReturnValue());

/** A shot of the home team from 7 metres, in minute 10. */
function shot(changes: Partial<PlayByPlayRecord>): PlayByPlayRecord {
  // `changes` is spread last, so a test can override any default, also with `undefined`.
  return homeRecord({
    phase: 'FAST_BREAK',
    defensePlayer: keeper,
    executionPosition: '7_METERS',
    shotLocation: '5',
    ...changes,
  });
}

/** What a record tells the team overview and the players' event lists. */
function told(record: PlayByPlayRecord): { calls: unknown[][]; events: unknown[][] } {
  const consumers = new Consumers();
  const calls: unknown[][] = [];
  const events: unknown[][] = [];
  // The recorders must be in place before `init` and `feed`. The proxy answers to whatever method
  // name is called and notes the name with its arguments, so an unexpected call shows up in the
  // comparison instead of failing as an unknown method.
  Object.assign(consumers, {
    teamOverviewSubConsumerService: new Proxy(
      {},
      { get: (_, name) => (...args: unknown[]) => calls.push([name, ...args]) }, // prettier-ignore
    ),
    playerEventListConsumerService: {
      addPlayerEvent: ({ eventType, playerId }: { eventType: string; playerId: number }) =>
        events.push([eventType, playerId]),
    },
  });
  // Sets the game by hand and initialises the goal consumer alone, where the other tests use
  // `start`.
  consumers.gameService.gameModel = game;
  consumers.goalConsumerService.init();
  consumers.feed([record]);
  // Calls with "possessions" in their name are left out, so the tables below list only what
  // concerns the shot.
  return { calls: calls.filter(([name]) => !/possessions/i.test(String(name))), events };
}

const where = ['7_METERS', 'FAST_BREAK'] as const;
const when = [10, 'T1'] as const;
/**
 * A goal is also charged to the defenders on the court, apart from the goalkeeper, who has a call
 * of his own.
 */
const fieldDefenders = visitorCourt.filter(({ position }) => position !== 'gk');

// Each row gives the changes to the shot, the expected calls in their order and the expected list
// entries. A save from 7 metres brings an extra `add7MetersFailedShot`. With no goalkeeper named,
// the miss at an empty goal reaches the shooter alone. A goal by an unknown player still goes to
// the team, with `undefined` as the id, but to no player's list, and an empty `defense` means that
// no field defender is charged.
test.each<[string, Partial<PlayByPlayRecord>, unknown[][], unknown[][]]>([
  [
    'a goal with an assist',
    { event: 'GOAL', assistantPlayer: assistant },
    [
      ['addGoal', 'HOME', shooter.id, ...where, 'EQUALITY', ...when],
      ['addGoalGk', 'VISITOR', keeper.id, ...where, ...when],
      ...fieldDefenders.map(({ id }) => ['addReceivedGoal', 'VISITOR', id, ...where, 10]),
      ['addAssist', 'HOME', assistant.id, ...where, ...when],
    ],
    [['GOAL', shooter.id], ['GOAL_ASSIST', assistant.id], ['GOAL', keeper.id]], // prettier-ignore
  ],
  [
    'a save',
    { event: 'SAVE' },
    [
      ['addSave', 'HOME', shooter.id, ...where, 'EQUALITY', ...when],
      ['add7MetersFailedShot', 'HOME', shooter.id, ...when],
      ['addSaveGk', 'VISITOR', keeper.id, ...where, ...when],
    ],
    [['SAVE', shooter.id], ['SAVE', keeper.id]], // prettier-ignore
  ],
  [
    "a goalkeeper's miss at an empty goal",
    { event: 'POST_OUT', offensePlayer: homeKeeper, defensePlayer: undefined, executionPosition: 'OPPOSITE_FIELD' },
    [['addPostOut', 'HOME', homeKeeper.id, 'OPPOSITE_FIELD', 'FAST_BREAK', 'EQUALITY', ...when]],
    [['POST_OUT_SHOT', homeKeeper.id]],
  ],
  [
    'a goal of a player whom the stored game has lost',
    { offensePlayer: undefined, defense: [], assistantPlayer: assistant },
    [
      ['addGoal', 'HOME', undefined, ...where, 'EQUALITY', ...when],
      ['addGoalGk', 'VISITOR', keeper.id, ...where, ...when],
      ['addAssist', 'HOME', assistant.id, ...where, ...when],
    ],
    [['GOAL_ASSIST', assistant.id], ['GOAL', keeper.id]], // prettier-ignore
  ],
])('%s is told to the other consumers', (_, changes, calls, events) => {
  expect(told(shot(changes))).toEqual({ calls, events });
});

function counted(counters: readonly CounterModel[]): Record<string, number> {
  return Object.fromEntries(
    counters.filter(({ counter }) => counter).map(({ counterType, counter }) => [counterType, counter]),
  );
}

test("streams show both teams' shots, and a selected player as he was", () => {
  const consumers = new Consumers().start(game);
  const goals = consumers.goalConsumerService;
  // Until a shot is counted the streams hold empty lists.
  expect([goals.homeTeamCounters$.value, goals.visitorGoalPositionList$.value]).toEqual([[], []]);

  goals.selectPlayer(shooter.id);
  // The save names no shooter, yet it counts for the home team below.
  consumers.feed([shot({}), shot({ event: 'SAVE', offensePlayer: undefined })]);
  expect(goals.homeTeamCounters$.value).toHaveLength(83);
  expect(counted(goals.homeTeamCounters$.value)).toMatchObject({ GOAL: 1, SAVE: 1, '7-M_FAILED_SHOT': 1 });
  expect(counted(goals.visitorTeamCounters$.value)).toEqual({
    'GKRECEIVED-FAST_BREAK': 1,
    'GK-SAVE-FAST_BREAK': 1,
    OPPONENT_FAILED_SHOTX: 1,
  });
  expect(goals.homeGoalConnectionsCounters$.value).toHaveLength(240);
  // Both shots went to the same spot: the `S` counter takes the goal and the save, the `G` counter
  // the goal alone.
  expect(counted(goals.homeGoalConnectionsCounters$.value)).toEqual({
    CONNECT_G_7_METERS_5: 1,
    CONNECT_S_7_METERS_5: 2,
  });
  expect(goals.homeGoalPositionList$.value).toHaveLength(10);
  expect(goals.homeGoalPositionList$.value[8]).toEqual({ position: '7Meters', label: '1', weight: 1 });

  // The player was selected before the shots, so his counters still show nothing; selecting him
  // again brings the goal in.
  expect(counted(goals.selectedPlayerCounters$.value)).toEqual({});
  goals.selectPlayer(shooter.id);
  expect(goals.selectedPlayerCounters$.value).toHaveLength(84);
  expect(counted(goals.selectedPlayerCounters$.value)).toMatchObject({ GOAL: 1 });
  consumers.start(game);
  // A new game empties the team streams but leaves the selected player's figures standing.
  expect(counted(goals.selectedPlayerGoalConnectionCounters$.value)).toMatchObject({ CONNECT_G_7_METERS_5: 1 });
  expect(goals.homeTeamCounters$.value).toEqual([]);
});

/** As much of the overview's figures as the lists reckon with, or must not take. */
function teamRecords(): Map<TeamMarker, TeamStatsRecord> {
  // The value 1000 is far from anything the four records could yield, so it shows where a figure
  // came from: `goals` is taken from the overview, while `effAgainst60` comes out as 0.
  const figures = { possessionsPlayed: 25, effAgainst60: 1000, goals: 1000 };
  return new Map([
    ['HOME', { teamId: 1, teamName: 'Albanord', ...figures } as TeamStatsRecord],
    ['VISITOR', { teamId: 2, teamName: 'Rivamar', ...figures } as TeamStatsRecord],
  ]);
}

test('the lists of a result hold every field in its place', () => {
  const consumers = new Consumers().start(game);
  // Three shots and one foul, with different possession ids: hence 3 for `shots7Meters` but 4 for
  // `eventsOffense`.
  consumers.feed([
    shot({}),
    shot({ event: 'SAVE', possessionId: 2 }),
    shot({ event: 'POST_OUT', possessionId: 3, shotLocation: '10' }),
    shot({ event: 'FOUL_RECEIVE', possessionId: 4 }),
  ]);
  const { goalConsumerService: goals, teamOverviewSubConsumerService: overview } = consumers;
  const players = goals.transformToPlayerStatisticsDto(overview.getPlayerStatisticsDto());
  const teams = goals.transformToTeamStatisticsDto(teamRecords());
  const lineups = goals.transformToLineupStatisticsDto();

  expect([teamStatsFields.length, playerStatsFields.length]).toEqual([529, 395]);
  // Comparing the key arrays checks the order of the fields as well as their presence.
  expect(teams.map((team) => Object.keys(team))).toEqual([teamStatsFields, teamStatsFields]);
  expect(teams[0]).toMatchObject<Partial<TeamStatsDto>>({
    teamName: 'Albanord',
    shots7Meters: 3,
    goals: 1000,
    goals7Meters5: 1,
    shoots7Meters10: 1,
    effAgainst60: 0,
    eventsOffense: 4,
  });
  // The save and the post make 2 attacks without a goal; out of the 25 possessions given above
  // that is 8 percent.
  expect(teams[1]).toMatchObject<Partial<TeamStatsDto>>({
    savesFastBreak: 1,
    gkSaveFastBreak: 1,
    opponentFailedShots: 2,
    noGoals: 2,
    efficiencyDefense: 8,
  });

  expect(players.map(({ playerId }) => playerId)).toEqual(
    [...game.home.players, ...game.visitor.players].map(({ id }) => id),
  );
  const playerOf = (id: number) => players.find(({ playerId }) => playerId === id)!;
  expect(Object.keys(playerOf(shooter.id))).toEqual(playerStatsFields);
  expect(playerOf(shooter.id)).toMatchObject<Partial<PlayerStatsDto>>({ shots7Meters: 3, goals: 1, yellowCard: 0 });
  // The goalkeeper answers for the goal and the save; the shot at the post isn't among his figures
  // here.
  expect(playerOf(keeper.id)).toMatchObject({ gkReceivedGoals7Meters: 1, gkSaves7Meters: 1, saves7Meters: 1 });
  // A player on the bench lacks the last three fields altogether, rather than having them at zero.
  expect(Object.keys(playerOf(game.home.currentBench[0].id))).toEqual(playerStatsFields.slice(0, -3));

  // Line-ups reckon with the 4 possessions played: 1 goal gives 25 percent in attack, 2 attacks
  // without a goal give 50 in defence.
  expect(lineups).toMatchObject([
    { teamId: 1, goals: 1, possessionsOffense: 4, efficiencyOffense: 25, efficiencyDefense: 0 },
    { teamId: 2, saves: 1, noGoals: 2, possessionsDefense: 4, efficiencyDefense: 50 },
  ]);
  expect(log.warn).toHaveBeenCalledWith('LINEUP__STATS', expect.any(Map));
});

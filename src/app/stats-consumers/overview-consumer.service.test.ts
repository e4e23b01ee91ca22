/*
 * Checks the figures of both teams by running records through a complete set of consumers and
 * reading the result back. `statsAfter` starts a game, feeds it and returns both teams' records.
 * The first tests compare complete sets of figures, the table looks at chosen ones for special
 * cases, and the last test watches what a subscriber receives while records arrive.
 */
import type { PlayByPlayRecord } from '../stats-library';
import { Consumers } from './consumers.fixture';
import {
  game,
  homeRecord,
  homeKeeper,
  homePartner,
  homeShooter,
  visitorDefender,
  visitorKeeper,
} from './records.fixture';
import type { TeamStatsRecord } from './team-stats-record';

/**
 * The order matters: `start` sets up the game, `feed` counts, and the records are computed last
 * from what was counted. Without arguments it shows a game in which nothing has happened.
 */
function statsAfter(...records: PlayByPlayRecord[]) {
  const consumers = new Consumers().start(game);
  consumers.feed(records);
  const teams = consumers.overviewConsumerService.generateTeamStatsDto();
  return { consumers, home: teams.get('HOME')!, visitor: teams.get('VISITOR')! };
}

/** The figures that aren't 0. */
function moved(record: TeamStatsRecord): Partial<TeamStatsRecord> {
  // Texts such as the team name drop out as well. `teamId` is a number other than 0, so it appears
  // in each expectation built on this.
  return Object.fromEntries(Object.entries(record).filter(([, value]) => typeof value === 'number' && value !== 0));
}

/**
 * Replaces just the seconds: `at(60.5)` gives 3630, while the other fields, such as the halftime,
 * stay those of the fixture.
 */
const at = (minute: number) => ({ ...homeRecord({}).eventTime, secondsSinceStartOfGame: 60 * minute });

test('a game begins with zeros under the names of both teams', () => {
  const { consumers, home, visitor } = statsAfter();
  // The number of keys guards the shape of the record: a figure that is dropped or added fails
  // here even if its value is 0.
  expect([Object.keys(home).length, Object.keys(visitor).length]).toEqual([200, 200]);
  expect([home.teamName, moved(home)]).toEqual(['Albanord', { teamId: game.home.id }]);
  expect([visitor.teamName, moved(visitor)]).toEqual(['Rivamar', { teamId: game.visitor.id }]);
  const { quickStatsViewModelList$, homeConnectionModel$ } = consumers.overviewConsumerService;
  // These streams already have values before the first record, because `init` publishes once at
  // the start of a game.
  expect(quickStatsViewModelList$.value).toMatchObject([{ teamName: 'Albanord', totalGoals: 0 }, { totalGoals: 0 }]);
  expect(homeConnectionModel$.value?.connections).toHaveLength(42);
});

test('every figure of a goal and a lost ball', () => {
  // Two possessions with one goal: 1 of 2 gives an efficiency of 50, and 1 goal from 1 shot gives
  // a shot efficiency of 100. The lost ball at 60.5 minutes falls into the "Min60" figures.
  const { home, visitor } = statsAfter(
    homeRecord({ event: 'GOAL', assistantPlayer: homePartner }),
    homeRecord({ event: 'LOST_BALL', possessionId: 3, eventTime: at(60.5) }),
  );
  // Checked with a tolerance, since 50 / 9 has no exact binary value. The full comparison below
  // then takes the computed number itself.
  expect(home.effAgainst60).toBeCloseTo(50 / 9, 10);
  expect(moved(home)).toEqual({
    teamId: game.home.id,
    possessionsPlayed: 2,
    goals: 1,
    lostBalls: 1,
    lostBallsOffensePositional: 1,
    lostBall: 1,
    pace: 2,
    efficiency: 50,
    shotEfficiency: 100,
    lostBallPerc: 50,
    possessionsOffensePositional: 2,
    effOffensePositionalEquality: 50,
    effAgainst60: home.effAgainst60,
    sixZeroEqualityEfficiency: 50,
    lostBallMin60: 1,
    goalMin10: 1,
    possMin10: 1,
    possMin60: 1,
    assistRwLw: 1,
    equalityEfficiency: 50,
    possessionsEquality: 2,
    goalsEquality: 1,
    totalShots: 1,
    possessionsEquality6vs6: 2,
    goalsEquality6vs6: 1,
    lostBallsEquality6vs6: 1,
    shotsEquality6vs6: 1,
  });
  // The same two possessions seen from the defence: 2 defended, 1 goal received, hence 50.
  expect(moved(visitor)).toEqual({
    teamId: game.visitor.id,
    def6To0: 2,
    effDefense: 50,
    defensePossessions: 2,
    defenseReceivedGoals: 1,
  });
});

// Each row holds a title, the records, and the figures expected of home and visitor; figures that
// a row doesn't name go unchecked. Take the possession that touches two cells: both records share
// its id, so `possessionsPlayed` is 1 and one goal makes 100, but the equality figure counts it
// once per phase, so 1 goal in 2 makes 50.
test.each<[string, PlayByPlayRecord[], Partial<TeamStatsRecord>, Partial<TeamStatsRecord>]>([
  [
    'a saved shot counts for the goalkeeper whom the record names',
    [homeRecord({ event: 'SAVE' }), homeRecord({ event: 'SAVE', defensePlayer: visitorKeeper })],
    // The second save is a rebound.
    { saves: 0, savesMin10: 2, failedShotsOffensePositional: 2, totalShots: 2, pace: -1 },
    { saves: 1, savesMin10: 0, pace: 1, totalShots: 0, effDefense: 100 },
  ],
  [
    'a goal from an unusual superiority',
    [homeRecord({ event: 'GOAL', offenseSystem: 'SUPERIORITY-OTHER', assistantPlayer: homeShooter })],
    { goals: 1, goalsSuperiority: 1, superiorityEfficiency: 100, goalsSuperiority6vs5: 0, goalsSuperiority7vs6: 0 },
    { goals: 0 },
  ],
  [
    'a 7-metre throw provoked with and without a suspension',
    [
      homeRecord({ event: '7M_PROVOKE', defensePlayer: visitorDefender }),
      homeRecord({ event: '7M_PROVOKE_SUSPENSION' }),
      homeRecord({ event: '7M_PROVOKE_SUSPENSION' }),
    ],
    { sevenMetersProvoke: 1, sevenMSuspProvoke: 2, possessionsPlayed: 1 },
    { sevenMetersCommit: 1, sevenMSuspCommit: 0, def6To0: 3 },
  ],
  [
    'a possession is counted in each cell that it touches',
    [
      homeRecord({ event: 'FOUL_RECEIVE', phase: 'FAST_BREAK' }),
      homeRecord({ event: 'GOAL', phase: 'OFFENSE_POSITIONAL' }),
    ],
    { possessionsPlayed: 1, possessionsEquality: 2, efficiency: 100, equalityEfficiency: 50 },
    { defensePossessions: 1 },
  ],
  [
    'a goal whose scorer the replay has lost',
    [homeRecord({ event: 'GOAL', offensePlayer: undefined, assistantPlayer: homeKeeper })],
    { goals: 1, goalMin10: 1, goalsEquality6vs6: 1, assistGkLw: 0 },
    { defenseReceivedGoals: 1 },
  ],
])('%s', (_name, records, home, visitor) => {
  const stats = statsAfter(...records);
  expect(stats.home).toMatchObject(home);
  expect(stats.visitor).toMatchObject(visitor);
  // Shows that the records were taken in, so that an expected 0 can't stem from a record that
  // never arrived.
  expect(stats.consumers.playByPlayProducerService.pbpRecords).toHaveLength(records.length);
});

test('live, each handler of a record publishes anew', () => {
  const consumers = new Consumers().start(game);
  // One entry per publication: lost balls and possessions of home, then the same two of the
  // visitors.
  const published: number[][] = [];
  consumers.overviewConsumerService.overviewStatsAggregatedViewModel$.subscribe((teams) =>
    published.push(teams.flatMap(({ lostBalls, possessions }) => [lostBalls, possessions])),
  );
  // The lost ball runs through three handlers and the card through one. With the publication at
  // the start this makes five: zeros, the lost ball without its possession, then three times the
  // full state.
  consumers.feed([homeRecord({ event: 'LOST_BALL' }), homeRecord({ event: 'YELLOW_CARD' })]);
  const after = [1, 1, 0, 0];
  expect(published).toEqual([[0, 0, 0, 0], [1, 0, 0, 0], after, after, after]);
  consumers.start(game);
  // A restart first empties the stream and then publishes the zeros of the new game, in that
  // order.
  expect(published.slice(5)).toEqual([[], [0, 0, 0, 0]]);
});

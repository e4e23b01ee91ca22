/*
 * Checks what the consumers know about single players: possessions, cards, play time, and the
 * figures and scores of the result. Each test builds its own consumers and starts a game. Most of
 * them feed records as a live game would; the test of the figures also calls the team overview
 * directly to set exact counts. Several expectations concern when a value is taken, because a
 * selection is a snapshot and play time depends on the clock.
 */
import type { PlayerRef } from '../stats-library';
import { Consumers } from './consumers.fixture';
import {
  game,
  homeKeeper,
  homePartner as partner,
  homeRecord as record,
  homeShooter as shooter,
  playTime,
  visitorDefender as defender,
  visitorKeeper,
} from './records.fixture';

/**
 * The players on court swap roles with the ball: home attacks in the fixture's records, while the
 * visitors' possession below names `visitorCourt` as offense and `homeCourt` as defense.
 */
const homeCourt = game.home.currentField;
const visitorCourt = game.visitor.currentField;

test('a possession counts once for the team and once for everybody on court', () => {
  const consumers = new Consumers().start(game);
  const { possessionsConsumerService: possessions, teamOverviewSubConsumerService: players } = consumers;
  // Null, not a counter of 0, as long as no possession has been counted.
  expect(possessions.homeTeamPossessionsCounter$.value).toBeNull();

  // The first three records belong to possession 1 and the last to possession 2. Home therefore
  // ends at 1, not 3.
  consumers.feed([
    record({ event: 'FOUL_RECEIVE' }),
    record({ event: 'SAVE' }),
    record({ event: 'GOAL' }),
    record({ event: 'PASSIVE', teamMarker: 'VISITOR', possessionId: 2, offense: visitorCourt, defense: homeCourt }),
  ]);
  expect(possessions.homeTeamPossessionsCounter$.value).toMatchObject({ counter: 1, possessionId: 1 });
  expect(possessions.visitorTeamPossessionsCounter$.value).toMatchObject({ counter: 1, possessionId: 2 });
  // The selection copies the counter as it stands, so it has to come after the records.
  possessions.selectPlayerPossessions(shooter.id);
  expect(possessions.selectedPlayerPossessionCounter$.value).toMatchObject([
    { playerId: shooter.id, possessionCounter: { counter: 1 } },
  ]);
  const records = players.getPlayerStatisticsDto();
  // The shooter attacks in possession 1 and defends in possession 2, the defender the other way
  // round. Both end with one of each.
  for (const { id } of [shooter, defender]) {
    expect(records.get(id)).toMatchObject({ possessionsPlayed: 1, defensePossOffensePositional: 1 });
  }
});

test('a card reaches the counters, the team overview and the list of events', () => {
  const consumers = new Consumers().start(game);
  const { suspensionConsumerService: suspensions, playerEventListConsumerService: events } = consumers;
  // Selects the player in both consumers, because each keeps a selection of its own.
  const select = ({ id }: PlayerRef) => [suspensions, events].forEach((consumer) => consumer.selectPlayer(id));
  // Gives a pair: the kinds of counters above 0, then the kinds of events. The counters need the
  // filter because a selection also lists those that are still 0.
  const shown = () => [
    suspensions.selectedPlayerCounters$.value.filter(({ counter }) => counter).map(({ counterType }) => counterType),
    events.selectedPlayerEventList$.value.map(({ eventType }) => eventType),
  ];

  select(shooter);
  // The full set of counters is there before any card has been shown.
  expect(suspensions.selectedPlayerCounters$.value).toHaveLength(16);
  consumers.feed([record({ event: 'YELLOW_CARD', phase: 'FAST_BREAK' }), record({ event: '2_MIN' })]);
  // Both lists stay empty although two cards have arrived: records don't refresh a selection, and
  // the player must be selected again.
  expect(shown()).toEqual([[], []]);
  select(shooter);
  // The two lists differ in order. Events stand as they happened, the yellow card first, while the
  // counters put the suspension first.
  expect(shown()).toEqual([
    ['2_MIN-OFFENSE_POSITIONAL', 'YELLOW_CARD-FAST_BREAK'],
    ['YELLOW_CARD', '2_MIN'],
  ]);
  expect(consumers.teamOverviewSubConsumerService.individualStatsModel1$.value).toContainEqual({
    playerId: shooter.id,
    min2: 1,
    yellowCard: 1,
    redCard: 0,
    blueCard: 0,
  });

  // The next game keeps the snapshot of the counters, but begins with an empty list of events.
  consumers.start(game);
  // Starting a game clears the list of events but leaves the selected counters, so the two cards
  // of the previous game remain visible until the next selection.
  expect(shown()[0]).toHaveLength(2);
  expect(shown()[1]).toEqual([]);
  // Selecting somebody replaces the snapshot that was kept.
  select(partner);
  expect(shown()).toEqual([[], []]);
});

test('a card of a player whom the replay has lost costs nobody anything', () => {
  const consumers = new Consumers().start(game);
  // Both records are kept, but the first names no player. One red card must therefore show up in
  // the rows, and it must be the shooter's.
  consumers.feed([record({ event: 'RED_CARD', offensePlayer: undefined }), record({ event: 'RED_CARD' })]);
  expect(consumers.playByPlayProducerService.pbpRecords).toHaveLength(2);
  expect(consumers.teamOverviewSubConsumerService.individualStatsModel1$.value.filter((row) => row.redCard)).toEqual([
    expect.objectContaining({ playerId: shooter.id, redCard: 1 }),
  ]);
});

test('a game begins with a row of zeros for everybody', () => {
  // Play times are loaded here as well, and the first row still begins at 0 minutes.
  const { teamOverviewSubConsumerService: players } = new Consumers().start(game, playTime);
  const overview = players.homeTeamOverviewModel$.value;
  expect(overview).toHaveLength(game.home.players.length);
  expect(overview[0]).toMatchObject({ goals: 0, totalMinutes: 0 });
  // Compares all the values, so a counter that is added or begins at another number fails the
  // test.
  expect(Object.values(players.visitorTeamEventCounters$.value!)).toEqual(Array(18).fill(0));
});

test('play time shown late is that of the last publication', () => {
  const consumers = new Consumers().start(game, playTime.slice(0, 14));
  const { teamOverviewSubConsumerService: players, timerWrapperService: timer } = consumers;
  const secondsOf = ({ id }: PlayerRef) =>
    players.homeTeamOverviewModel$.value.find(({ playerId }) => playerId === id)?.totalMinutes;

  // The card causes a publication. The clock then moves to 700 before anybody reads, and the value
  // must still be 600, the play time at the moment of publication.
  consumers.feed([record({ event: 'YELLOW_CARD' })]);
  timer.currentGameSeconds = 700;
  expect(secondsOf(shooter)).toBe(600);

  const eventTime = { ...playTime[0].eventTime, secondsSinceStartOfGame: 650 };
  // The shooter leaves at 650 and his time stops there. His partner plays on until the publication
  // at 700; the clock's later 800 counts for neither.
  consumers.feedPlayTime({ playerId: shooter.id, eventType: 'PLAY_TIME_END', eventTime, seq: 15 });
  timer.currentGameSeconds = 800;
  expect([secondsOf(shooter), secondsOf(partner)]).toEqual([650, 700]);
});

test('the figures of a goalkeeper, a shooter and somebody who did nothing', () => {
  const consumers = new Consumers().start(game);
  const { teamOverviewSubConsumerService: players } = consumers;
  const position = 'OFFENSE_POSITIONAL';
  // Brings in one possession by way of a record, before the calls below set throws and goals
  // directly.
  consumers.feed([record({ event: 'FOUL_RECEIVE' })]);
  players.addSave('HOME', shooter.id, '7_METERS', position, 'EQUALITY', 10, 'T1');
  players.add7MetersFailedShot('HOME', shooter.id, 10, 'T1');
  players.addSaveGk('VISITOR', visitorKeeper.id, '7_METERS', position, 10, 'T1');
  players.addGoal('HOME', shooter.id, 'LEFT_9M', position, 'EQUALITY', 10, 'T1');
  players.addGoalGk('VISITOR', visitorKeeper.id, 'LEFT_9M', position, 10, 'T1');
  // The same goal is booked for the goalkeeper and for a defender, so that the two ways of
  // counting it can be told apart.
  players.addReceivedGoal('VISITOR', defender.id, 'LEFT_9M', position, 10);

  const records = players.getPlayerStatisticsDto();
  // The order is fixed: home players first, then the visitors, each in the order of their team's
  // list.
  expect([...records.keys()]).toEqual([...game.home.players, ...game.visitor.players].map(({ id }) => id));
  expect(Object.keys(records.get(shooter.id)!)).toHaveLength(78);
  expect(records.get(homeKeeper.id)).toMatchObject({ efficiency: -100, shotEfficiency: 0 });
  expect(records.get(visitorKeeper.id)).toMatchObject({
    efficiency: 0,
    shotEfficiency: 50,
    saves: 1,
    receivedGoals: 1,
    defenseReceivedGoalsOffensePositional: 0,
  });
  // For a defender the received goal also counts under its phase. For the goalkeeper above that
  // figure stays 0, although his total is 1 too.
  expect(records.get(defender.id)).toMatchObject({ receivedGoals: 1, defenseReceivedGoalsOffensePositional: 1 });
  // One goal and one failed throw make 2 shots and a shot efficiency of 50. The failed 7-metre
  // throw has a counter of its own as well, which doesn't raise the total to 3.
  expect(records.get(shooter.id)).toMatchObject({
    goals: 1,
    shots7Meters: 1,
    totalShots: 2,
    efficiency: 100,
    shotEfficiency: 50,
  });

  // Someone from the bench has no possession and no action. The score is then exactly its base of
  // 100, and the other figures are 0.
  const bystander = game.visitor.currentBench[0];
  expect(records.get(bystander.id)).toMatchObject({ score: 100, plusMinus: 0, playerScore: 0, score5: 0 });
  const rows = players.getPlayerScoreStatistics();
  const rowOf = ({ name }: PlayerRef) => Object.entries(rows.find(({ playerName }) => playerName === name)!);
  // Skips the three texts at the front and borrows the names from the shooter's row. Somebody
  // without actions must have the same columns in the same order, all "0.0" and none "-0.0".
  expect(rowOf(bystander).slice(3)).toEqual(
    rowOf(shooter)
      .slice(3)
      .map(([element]) => [element, '0.0']),
  );
  // Compares the order too: the three texts, the elements of the score, then the five totals.
  expect(rowOf(shooter).map(([element]) => element)).toEqual([
    ...['teamName', 'playerName', 'position'],
    ...'FBGoal 9mGoal 7mGoal 6mGoal WingGoal GoalOF GoalOther Assist FBSave 9mSave 7mSave 6mSave WingSave'.split(' '),
    ...'SaveOF SaveOther FBOut 9mOut 7mOut 6mOut WingOut OutOF OutOther Received7m Received7mDefense'.split(' '),
    ...'Provoke2m Block ShotBlocked Steal Turnover 2mJ RedBlueCard'.split(' '),
    ...['score', 'scorePos', 'scoreNeg', 'scoreAttack', 'scoreDef'],
  ]);
  expect(Object.fromEntries(rowOf(shooter))).toMatchObject({ '9mGoal': '1.9', '7mSave': '-1.3' });
});

/*
 * Plays each duel through all consumers and checks both sides of it: the players' counters and
 * event lists, the uploaded player figures and the team figures. A table pairs the attacker's
 * event with the defender's and with the names of both uploaded figures. Two further tests cover
 * records without an attacker and the moment at which a selected player's figures are taken.
 */
import { duels, type EventType, type PlayerRef } from '../stats-library';
import { Consumers } from './consumers.fixture';
import { game, homeRecord, homeShooter, visitorDefender } from './records.fixture';

/** What a player's lists show: counters that moved, and events. */
function shownOf({ id }: PlayerRef, consumers: Consumers) {
  const { lostBallConsumerService, miscEventConsumerService, playerEventListConsumerService } = consumers;
  // Selecting takes the player's figures as they are now, so it has to be repeated for each look
  // at them.
  for (const consumer of [lostBallConsumerService, miscEventConsumerService, playerEventListConsumerService]) {
    consumer.selectPlayer(id);
  }
  const counters = [
    ...lostBallConsumerService.selectedPlayerCounters$.value,
    ...miscEventConsumerService.selectedPlayerCounters$.value,
  ];
  // The two lists hold their counters at zero as well, 21 and 30 of them, even for a player
  // without any event. Checking this first shows that an empty result below means zeros and not
  // missing counters.
  expect(counters).toHaveLength(21 + 30);
  return {
    counters: counters.filter(({ counter }) => counter).map(({ counterType, counter }) => [counterType, counter]),
    events: playerEventListConsumerService.selectedPlayerEventList$.value.map(({ eventType }) => eventType),
  };
}

/**
 * Each row holds the attacker's event, the defender's event, the attacker's uploaded figure and
 * the defender's.
 */
const rows: [EventType, EventType, string, string][] = [
  ['ATTACK_FAULT_COMMIT', 'ATTACK_FAULT_PROVOKE', 'attackFaultCommit', 'attackFaultProvoke'],
  ['TECHNICAL_MISTAKE_COMMIT', 'TECHNICAL_MISTAKE_PROVOKE', 'technicalMistakeCommit', 'technicalMistakeProvoke'],
  ['LOST_BALL', 'LOST_BALL_PROVOKE', 'lostBall', 'lostBallProvoke'],
  ['7M_PROVOKE', '7M_COMMIT', 'sevenMetersProvoke', 'sevenMetersCommit'],
  ['7M_PROVOKE_SUSPENSION', '7M_SUSPENSION_COMMIT', 'sevenMSuspProvoke', 'sevenMSuspCommit'],
  ['2MIN_PROVOKE', '2MIN_COMMIT', 'twoMinProvoke', 'twoMinCommit'],
  ['FOUL_RECEIVE', 'FOUL_COMMIT', 'foulReceive', 'foulCommit'],
  ['1-1_WON', '1-1_LOST', 'oneAndOneWon', 'oneAndOneLost'],
  ['SHOT_BLOCKED', 'BLOCK', 'shotBlocked', 'block'],
];

test('no duel is left out here', () => {
  // Both sides are sorted because the rows needn't follow the order of `duels`.
  expect(rows.map(([event]) => event).sort()).toEqual(duels.map(({ attacker }) => attacker.event).sort());
});

test.each(rows)('%s of the attacker is %s of the defender', (event, counterpart, attackersFigure, defendersFigure) => {
  const consumers = new Consumers().start(game);
  const record = homeRecord({ event, phase: 'FAST_BREAK' });
  // This record doesn't name `visitorDefender`, so nothing may show for him yet.
  consumers.feed([record]);
  expect(shownOf(visitorDefender, consumers)).toEqual({ counters: [], events: [] });

  consumers.feed([{ ...record, defensePlayer: visitorDefender }]);
  // After two records the attacker stands at 2 and the defender, named once, at 1. The attacker's
  // counter carries the phase, as in `LOST_BALL-FAST_BREAK`, while the defender's is the bare
  // counterpart, `LOST_BALL_PROVOKE`.
  expect(shownOf(homeShooter, consumers)).toEqual({ counters: [[`${event}-FAST_BREAK`, 2]], events: [event, event] });
  expect(shownOf(visitorDefender, consumers)).toEqual({ counters: [[counterpart, 1]], events: [counterpart] });
  const uploaded = consumers.teamOverviewSubConsumerService.getPlayerStatisticsDto();
  expect(uploaded.get(homeShooter.id)).toMatchObject({ [attackersFigure]: 2 });
  expect(uploaded.get(visitorDefender.id)).toMatchObject({ [defendersFigure]: 1 });
  const teams = consumers.overviewConsumerService.generateTeamStatsDto();
  expect(teams.get('HOME')).toMatchObject({ [attackersFigure]: 2 });
  expect(teams.get('VISITOR')).toMatchObject({ [defendersFigure]: 1 });
});

test('a ball lost by nobody in particular, or by a player whom the replay has lost', () => {
  const consumers = new Consumers().start(game);
  consumers.feed([
    homeRecord({ event: 'PASSIVE', offensePlayer: undefined }),
    homeRecord({ event: 'LOST_BALL', offensePlayer: undefined, defensePlayer: visitorDefender }),
  ]);
  // A missing attacker doesn't keep a record out of the play-by-play, and the defender is still
  // credited.
  expect(consumers.playByPlayProducerService.pbpRecords).toHaveLength(2);
  expect(shownOf(visitorDefender, consumers)).toEqual({
    counters: [['LOST_BALL_PROVOKE', 1]],
    events: ['LOST_BALL_PROVOKE'],
  });
  const uploaded = consumers.teamOverviewSubConsumerService.getPlayerStatisticsDto();
  expect(uploaded.get(visitorDefender.id)).toMatchObject({ lostBallProvoke: 1 });
});

test('a selected player keeps his figures until he is selected again', () => {
  const consumers = new Consumers().start(game);
  const { selectedPlayerCounters$ } = consumers.lostBallConsumerService;
  consumers.lostBallConsumerService.selectPlayer(homeShooter.id);
  const shown = selectedPlayerCounters$.value;
  consumers.feed([homeRecord({ event: 'LOST_BALL' })]);
  consumers.start(game);
  // `toBe` demands the very same array: neither the lost ball nor the new game may have put out
  // another one.
  expect(selectedPlayerCounters$.value).toBe(shown);
  // The array must also be a copy, since the lost ball has raised the live counter from 0 to 1
  // meanwhile.
  expect(shown.every(({ counter }) => counter === 0)).toBe(true);
  consumers.lostBallConsumerService.deSelectPlayer();
  expect(selectedPlayerCounters$.value).toEqual([]);
});

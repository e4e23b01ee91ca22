/*
 * Checks the lookup of streams by name and the passing on of a player's selection. Real consumers
 * come from the fixture and are fed one goal; play time is replaced by a small stub. The second
 * test needs no started game, as it only compares stream objects.
 */
import { BehaviorSubject } from 'rxjs';
import type { PlayTimeService } from '../game-engine/play-time.service';
import { Consumers } from './consumers.fixture';
import { game, homeRecord, homeShooter } from './records.fixture';
import { IndividualStatsStateHelper, TimelineStatsStateHelper } from './state-helpers';

test('a selected player is selected everywhere', () => {
  const consumers = new Consumers().start(game);
  const playerPlayTimeInfo$ = new BehaviorSubject<number[]>([]);
  const helper = new IndividualStatsStateHelper(
    consumers.goalConsumerService,
    consumers.lostBallConsumerService,
    consumers.miscEventConsumerService,
    consumers.playerEventListConsumerService,
    consumers.possessionsConsumerService,
    consumers.suspensionConsumerService,
    {
      playerPlayTimeInfo$,
      // The stub answers a selection with a list of one element, which is the 1 expected for
      // `playTimeEventList`.
      selectEventsForPlayer: (id: number) => playerPlayTimeInfo$.next([id]),
      deSelectPlayer: () => playerPlayTimeInfo$.next([]),
    } as unknown as PlayTimeService,
  );
  // The expected lengths below follow this order.
  const names = [
    ...['goalCounter', 'lostBallCounter', 'miscEventCounter', 'playerEventList'],
    ...['possessionCounter', 'suspensionCounter', 'playTimeEventList', 'goalConnectionCounter'],
  ];
  const lengths = names.map(() => 0);
  // Subscribing comes before the selection, so each entry holds the length of the latest list its
  // stream has sent.
  names.forEach((name, index) => {
    helper.getObservableByName(name)?.subscribe((list) => (lengths[index] = (list as unknown[]).length));
  });

  // The goal is fed before the selection, so that the selected player already has something
  // counted.
  consumers.feed([homeRecord({ event: 'GOAL' })]);
  helper.selectPlayer(homeShooter.id);
  expect(lengths).toEqual([84, 21, 30, 1, 1, 16, 1, 240]);
  helper.deSelectPlayer();
  expect(lengths).toEqual(Array(8).fill(0));
});

test('a name that no stream has gives nothing', () => {
  const { timelineConsumerService } = new Consumers();
  const helper = new TimelineStatsStateHelper(timelineConsumerService);
  expect(helper.getObservableByName('semaphor')).toBe(timelineConsumerService.timeLineSemaphor$);
  // Names are the helper's own keys; the name of the consumer's property isn't one of them.
  expect(helper.getObservableByName('timeLineSemaphor$')).toBeUndefined();
});

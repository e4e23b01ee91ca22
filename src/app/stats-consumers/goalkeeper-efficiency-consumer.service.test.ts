/*
 * Feeds home shots to the goalkeeper efficiency consumer and checks the lists it publishes for
 * both teams: which shots count, how the share moves, and that a new start empties the list.
 */
import type { PlayByPlayRecord } from '../stats-library';
import { Consumers } from './consumers.fixture';
import { game, homeRecord, visitorKeeper } from './records.fixture';

test('goalkeepers in the order of their first shot, with the share that they saved', () => {
  const consumers = new Consumers().start(game);
  const { homeGoalkeeperEfficiencyCounters$, visitorGoalkeeperEfficiencyCounters$ } =
    consumers.goalkeeperEfficiencyConsumerService;
  const published: unknown[] = [];
  homeGoalkeeperEfficiencyCounters$.subscribe((list) => published.push(list));
  const shot = (event: 'GOAL' | 'SAVE' | 'POST_OUT', defensePlayer?: PlayByPlayRecord['defensePlayer']) =>
    homeRecord({ event, defensePlayer });

  // Neither shot counts: the goal names no goalkeeper and a post-out is not a faced shot. Only the
  // initial empty list has been published.
  consumers.feed([shot('GOAL'), shot('POST_OUT', visitorKeeper)]);
  expect(published).toEqual([[]]);

  consumers.feed([shot('GOAL', visitorKeeper), shot('SAVE', visitorKeeper)]);
  const before = visitorGoalkeeperEfficiencyCounters$.value;
  consumers.feed([
    shot('SAVE', visitorKeeper),
    shot('SAVE', visitorKeeper),
    shot('SAVE', { id: 999, name: 'Mora', backNumber: 16, position: 'gk' }),
  ]);
  // Five counted shots publish five times, on the home stream too, although its list stays empty.
  expect(published).toHaveLength(1 + 5);
  // One save out of two shots gave 50. The later saves raise Keller to 3 of 4, which is 75, but
  // must not alter the list handed out earlier.
  expect(before).toMatchObject([{ min10eff: 50 }]);
  expect(visitorGoalkeeperEfficiencyCounters$.value).toMatchObject([
    { goalkeeperLabel: '1 - Keller', min10eff: 75, min20eff: 0 },
    { goalkeeperLabel: '16 - Mora', min10eff: 100 },
  ]);
  expect(homeGoalkeeperEfficiencyCounters$.value).toEqual([]);

  consumers.start(game);
  expect(visitorGoalkeeperEfficiencyCounters$.value).toEqual([]);
});

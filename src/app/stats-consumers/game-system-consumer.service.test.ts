/*
 * Feeds goals and a lost ball, with and without a list of tactical actions, and checks the rows
 * for the team and its players. It also follows the home team's name stream to see when the
 * service publishes.
 */
import { Consumers } from './consumers.fixture';
import { game, homePartner, homeRecord, homeShooter } from './records.fixture';

const cross = { categoryName: 'Crossings', actionName: 'CROSS', actionDisplayName: 'Cross', colorCode: 'red' };
const gameSystem = JSON.stringify([cross]);

test('an action counts for the team and for the player who ended it', () => {
  const consumers = new Consumers().start(game);
  const service = consumers.gameSystemConsumerService;
  const names: string[] = [];
  service.homeTeamName$.subscribe((name) => names.push(name));
  expect(service.visitorTeamName$.value).toBe('Rivamar');

  consumers.feed([
    homeRecord({ event: 'GOAL' }),
    homeRecord({ event: 'GOAL', gameSystem: 'no list' }),
    homeRecord({ event: 'LOST_BALL', gameSystem, offensePlayer: homePartner }),
    homeRecord({ event: 'GOAL', gameSystem }),
    homeRecord({ event: 'GOAL', gameSystem, offensePlayer: undefined }),
  ]);
  // One name comes on subscribing and one for each of the five records, even those without a
  // readable action.
  expect(names).toEqual(Array(6).fill('Albanord'));
  expect(consumers.playByPlayProducerService.pbpRecords).toHaveLength(5);
  // The first two goals carry no usable list, which leaves the lost ball and two goals. The last
  // goal names no player and counts for the team alone.
  expect(service.homeGameSystemStatsView$.value).toMatchObject([
    { actionName: 'CROSS', numberOfActionsPlayed: 3, numberOfGoals: 2 },
  ]);
  expect(service.homePlayerGameSystemStatsView$.value).toMatchObject([
    { playerDescription: `${homePartner.backNumber}, ${homePartner.name} - rw`, numberOfLostBall: 1 },
    { playerDescription: `${homeShooter.backNumber}, ${homeShooter.name} - lw`, numberOfGoals: 1 },
  ]);
  expect(service.visitorGameSystemStatsView$.value).toEqual([]);

  consumers.start(game);
  expect(service.homeGameSystemStatsView$.value).toEqual([]);
  expect(names.slice(-2)).toEqual(['', 'Albanord']);
});

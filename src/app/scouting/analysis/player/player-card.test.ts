/*
 * Checks that fillPlayerInfo tells failed shots as 12 shots less 7 goals and 2 post outs, which
 * leaves 3.
 */
import { playerWith } from '../../../stats-data/statistics.fixture';
import { fillPlayerInfo } from './player-card.component';

test('the failed shots of a player are told without the goals and the misses', () => {
  const shots = { totalTotalShots: '12', totalGoals: '7', totalPostOut: '2', totalFailedShotsFastBreak: '3' };
  expect(fillPlayerInfo(playerWith(shots), undefined, {})).toMatchObject({ totalFailedShots: '3', totalGoals: '7' });
});

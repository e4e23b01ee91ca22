/*
 * Runs both radar functions on one team whose figures are texts: 3 of 4 gives 75, 1.3 of 2.6 gives
 * 50, and 0.0 possessions give 0.
 */
import { teamWith } from '../../stats-data/statistics.fixture';
import { efficiencyOf, phaseEfficiencyOf } from './compared-team';

it('gives the radars a value for each axis, and 0 where nothing was played', () => {
  const team = teamWith({
    ...{ avgEfficiency: '45.2', avgShotEfficiency: '61.8', avgLostBallPerc: '30.8' },
    ...{ totalGoals7Meters: '3', totalShots7Meters: '4', avgPossCounterGoal: '0.0' },
    ...{ avgGoalsFastBreak: '1.3', avgPossFastBreak: '2.6' },
  });
  expect(efficiencyOf(team)).toEqual([45.2, 61.8, 30.8, 75]);
  expect(phaseEfficiencyOf(team)).toEqual([0, 50, 0, 0, 0]);
});

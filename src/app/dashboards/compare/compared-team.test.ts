import { teamWith } from '../../stats-data/statistics.fixture';
import { efficiencyOf, phaseEfficiencyOf } from './compared-team';

it('gives the radars a value for each axis, and 0 where nothing was played', () => {
  const team = teamWith({
    ...{ totalGoals: '6', totalFailedShotsFastBreak: '1', totalPostOutCounterGoal: '1', totalLostBalls: '3' },
    ...{ totalPossessions: '12', avgEfficiency: '45.2', avgShotEfficiency: '61.8' },
    ...{ totalGoals7Meters: '3', totalShots7Meters: '4', totalGoalsFastBreak: '1', totalPossFastBreak: '2' },
  });
  expect(efficiencyOf(team)).toEqual([50, 75, 25, 75]);
  expect(phaseEfficiencyOf(team)).toEqual([0, 50, 0, 0, 0]);
});

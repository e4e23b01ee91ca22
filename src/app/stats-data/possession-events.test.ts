/*
 * Checks how possessions are summed by phase, over several games, on average and in one game.
 */
import { sumAvgPossessionEvents, sumGamePossessionEvents, sumTotalPossessionEvents } from './possession-events';
import { gameWith, playerWith, teamWith } from './statistics.fixture';

describe('possession events', () => {
  // 6 goals, 1 failed shot, 1 post or out and 4 lost balls make 12; the empty text counts as 0.
  // The 4 lost balls in equality stay outside that sum, as a situation overlaps the phases.
  const aggregate = playerWith({
    ...{ totalGoalsOffensePositional: '3', totalGoalsCounterGoals: '1', totalGoalsFastBreak: '2' },
    ...{ totalFailedShotsFastBreak: '1', totalPostOutCounterGoal: '1', totalPostOutFastBreak: '' },
    ...{ totalLostBallsOffensePositional: '3', totalLostBallsCounterGoals: '1', totalLostBallsEquality: '4' },
  });

  it.each([
    [undefined, 12],
    ['OFFENSE_POSITIONAL', 6],
    ['COUNTER_GOAL', 3],
    ['FAST_BREAK', 3],
    ['EQUALITY', 4],
    ['SUPERIORITY', 0],
    ['INFERIORITY', 0],
  ])('in %s are %i', (phase, count) => {
    // INFERIORITY has no list of figures and falls back to an empty one; SUPERIORITY has one,
    // whose figures come to 0.
    expect(sumTotalPossessionEvents(aggregate, phase)).toBe(count);
  });

  it('are counted in averages and in one game, and as 0 where a team has no such figure', () => {
    // 12 events over the fixture's 6 games.
    expect(sumAvgPossessionEvents(aggregate)).toBe(2);
    expect(sumGamePossessionEvents(gameWith({ goalsCounterGoal: 2, lostBallsCounterGoal: 1 }), 'COUNTER_GOAL')).toBe(3);
    expect(sumTotalPossessionEvents(teamWith({}, '1'), 'EQUALITY')).toBe(1);
  });
});

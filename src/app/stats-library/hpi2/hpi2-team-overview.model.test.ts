/*
 * Checks the points of single actions on a new player, with the good and the bad total side by
 * side so that neither moves unnoticed.
 */
import { Hpi2TeamOverviewViewModel } from './hpi2-team-overview.model';

// Fast-break points come on top of those for the position: 7 + 5 = 12 for the wing goal, 9 + 8 =
// 17 for the save, -4 - 2 = -6 for the goal received. `COUNTER_GOAL` adds nothing.
test.each<[string, (hpi2: Hpi2TeamOverviewViewModel) => void, number, number]>([
  ['wing goal on a fast break', (hpi2) => hpi2.addGoal('LEFT_WING', 'FAST_BREAK'), 12, 0],
  ['9-metre goal', (hpi2) => hpi2.addGoal('CENTER_9M', 'OFFENSE_POSITIONAL'), 10, 0],
  ['save from the other half on a fast break', (hpi2) => hpi2.addSave('OPPOSITE_FIELD', 'FAST_BREAK'), 17, 0],
  ['wing goal received on a fast break', (hpi2) => hpi2.addGoalForGk('LEFT_WING', 'FAST_BREAK'), 0, -6],
  ['assist to 9 metres', (hpi2) => hpi2.addAssist('LEFT_9M', 'COUNTER_GOAL'), 0, 0],
  ['assist to 9 metres on a fast break', (hpi2) => hpi2.addAssist('LEFT_9M', 'FAST_BREAK'), 5, 0],
  ['7-metre throw missed', (hpi2) => hpi2.addFailedShot('7_METERS', 'OFFENSE_POSITIONAL'), 0, -7],
  ['red card', (hpi2) => hpi2.addRedCard(), 0, -10],
])('%s', (_name, act, plus, minus) => {
  const hpi2 = new Hpi2TeamOverviewViewModel();
  act(hpi2);
  expect([hpi2.hpi2Plus, hpi2.hpi2Minus]).toEqual([plus, minus]);
});

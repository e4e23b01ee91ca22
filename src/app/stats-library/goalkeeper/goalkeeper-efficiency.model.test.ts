/*
 * Checks that a shot lands in the right part of the game, last minutes included: 10 belongs to the
 * first part, 10.01 to the next. One goal and one save must move a single field to 50.
 */
import type { HalfTime } from '../vocabulary';
import { GoalkeeperEfficiencyModel } from './goalkeeper-efficiency.model';

test.each<[HalfTime, number, string]>([
  ['T1', 10, 'min10eff'],
  ['T1', 10.01, 'min20eff'],
  ['T1', 30.01, 'extraFHeff'],
  ['T2', 29, 'min40eff'],
  ['T2', 55, 'min60eff'],
  ['T2', 60.5, 'extraSHeff'],
])('a shot in %s at minute %d counts in %s', (half, minute, field) => {
  const goalkeeper = new GoalkeeperEfficiencyModel(1, '1 - Vidal');
  const published = goalkeeper.externalEfficiencyModel;
  goalkeeper.incrementGoalCounter(minute, half);
  expect(published).toMatchObject({ [field]: 0 });
  goalkeeper.incrementSaveCounter(minute, half);
  const moved = Object.entries(published).filter(([, value]) => value === 50);
  expect(moved).toEqual([[field, 50]]);
});

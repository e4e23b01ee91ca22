/*
 * Checks the cell texts that the component renders and the possession text that
 * calculateTotalPossesions builds. createView mounts the component and returns one function that
 * sets inputs, renders and reads all cells, so a single call both changes and inspects the view.
 * Later calls in a test work on the same fixture, and inputs set earlier stay in force.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { QuickStatsViewModel } from '../../../stats-library';
import { CounterModel } from '../../../stats-library/counter.model';
import { calculateTotalPossesions, QuickStatsTeamTeamStatsComponent } from './quick-stats-team-team-stats.component';

/**
 * The pairs cover the edge cases of a rate: 2 of 3 reads 66.7 %, 3 of 2 reads 150 %, and 1 of 0
 * reads 0 %.
 */
const home = {
  ...{ totalGoals: 23, totalPossessions: 40, totalLostBalls: 9, totalSaves: 15 },
  ...{ offensePositionalGoals: 2, offensePositionalPossession: 3, counterGoalGoals: 3, counterGoalPossession: 2 },
  ...{ fastBreakGoals: 1, fastBreakPossession: 0, superiorityGoals: 0, superiorityPossessions: 5 },
  ...{ equalityGoals: 1, equalityPossessions: 2 },
};
const models = [home, { totalGoals: 20, totalPossessions: 60 }] as QuickStatsViewModel[];

function createView() {
  TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
  const fixture = TestBed.createComponent(QuickStatsTeamTeamStatsComponent);
  const rowsWith = (values: Partial<QuickStatsTeamTeamStatsComponent>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    const cells = (fixture.nativeElement as HTMLElement).querySelectorAll('td');
    return [...cells].map((cell) => cell.textContent.trim());
  };
  return rowsWith;
}

describe('QuickStatsTeamTeamStatsComponent', () => {
  it('lists the rates of the shown team, and nothing before they arrive', () => {
    const rowsWith = createView();
    // A list with one model is ignored, so rates fall to 0 % and missing counts stay blank. The
    // 100 % is the defence: 100 minus 0.
    const nothing = ['0 %', '0 %', '0 %', '', '0 %', '0', '', '', '0', '0 %', '0 %', '100 %', '0 %'];
    expect(rowsWith({ quickStatsColumnModelList: models.slice(0, 1) })).toEqual(nothing);
    const quickGoalCounters = [new CounterModel('GOAL', 23), new CounterModel('GOAL-7_METERS', 4)];
    expect(rowsWith({ quickStatsColumnModelList: models, quickGoalCounters })).toEqual([
      ...['66.7 %', '150 %', '0 %', '9', '22.5 %', '4', '23', '15', '40', '0 %', '50 %', '66.7 %', '57.5 %'],
    ]);
    // For the visitors the defence is 100 - 57.5 = 42.5, and the offence is 20 of 60, or 33.3.
    expect(rowsWith({ isHomeTeam: false, quickGoalCounters: quickGoalCounters.slice(1) }).slice(-2)).toEqual([
      '42.5 %',
      '33.3 %',
    ]);
  });

  // In the first case 40 + 10 + 5 = 55, which is 3 above 52. In the second the sum of 45 stays
  // below the total, so nothing is added.
  it.each([
    [52, 40, 10, 5, '52 + 3'],
    [52, 30, 10, 5, '52'],
    [0, 0, 0, 0, '0'],
  ])('%i possessions with %i, %i and %i in the phases read %s', (total, positional, fastBreak, counterGoal, text) => {
    expect(calculateTotalPossesions(total, positional, fastBreak, counterGoal)).toBe(text);
  });
});

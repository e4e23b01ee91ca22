/*
 * Renders the shots page for both teams with stub services and checks how inputs of one side reach
 * the other side's rings, the efficiency tables and the headings. Tables are compared as text, one
 * string per row, so a test covers values and visible columns together.
 */
import { DeferBlockBehavior, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { CounterModel } from '../../../stats-library/counter.model';
import { ShotsStatsComponent } from './shots-stats.component';

/**
 * The zeros are left out of the means: (50 + 100) / 2 = 75 for the first half, and (50 + 100 +
 * 66.7) / 3 = 72.2 for the game.
 */
const goalkeeper = {
  ...{ goalkeeperLabel: '1 - Ana', min10eff: 50, min20eff: 0, min30eff: 100, extraFHeff: 0 },
  ...{ min40eff: 200 / 3, min50eff: 0, min60eff: 0, extraSHeff: 0 },
};
const counters = (goals: number, saves: number, misses: number) => [
  new CounterModel('GOAL', goals),
  new CounterModel('SAVE', saves),
  new CounterModel('POST_OUT', misses),
];

/**
 * The device flag is read from the stubbed `CoreService` and picks the set of tables. Deferred
 * blocks are set to manual, so they don't load their content during these tests.
 */
function createView(isMobileDevice = false) {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: { isMobileDevice } },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
    deferBlockBehavior: DeferBlockBehavior.Manual,
  });
  const fixture = TestBed.createComponent(ShotsStatsComponent);
  const set = (values: Partial<ShotsStatsComponent>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  const element = fixture.nativeElement as HTMLElement;
  // Joins the cells with "|", so the number of parts in a row is its number of visible columns.
  const rows = () =>
    [...element.querySelectorAll('tbody tr')].map((row) =>
      [...row.children].map((cell) => cell.textContent.trim()).join('|'),
    );
  return { view: fixture.componentInstance, set, rows, element };
}

describe('ShotsStatsComponent', () => {
  it("fills a side's rings with the shots of the other team", () => {
    const { view, set } = createView();
    // The home team's 3 goals, 2 saves and 1 miss belong to the visitors' goalkeeper: 3 goals
    // against 2 saves, and 3 goals against 2 + 1 shots that didn't go in.
    set({ homeGoalCounters: counters(3, 2, 1), visitorGoalCounters: [] });
    expect([view.visitorGoalSavesValues, view.visitorGoalNoGoalValues]).toEqual([
      [3, 2],
      [3, 3],
    ]);
    expect([view.homeGoalSavesValues, view.homeGoalNoGoalValues]).toEqual([
      [0, 0],
      [0, 0],
    ]);
    // A home list with nothing but goals leaves the visitors' rings at their former values,
    // whereas the visitors' complete list fills the home rings.
    set({ visitorGoalCounters: counters(5, 4, 0), homeGoalCounters: [new CounterModel('GOAL', 9)] });
    expect([view.visitorGoalSavesValues, view.homeGoalNoGoalValues]).toEqual([
      [3, 2],
      [5, 4],
    ]);
  });

  it('shows how much each goalkeeper saved in every part of the game', () => {
    const { set, rows } = createView();
    set({
      homeGoalkeeperEfficiencyCounters: [goalkeeper],
      visitorGoalkeeperEfficiencyCounters: Array(7).fill(goalkeeper),
    });
    // The first table covers the first half, the second one the rest of the game with the overall
    // mean.
    expect(rows().slice(0, 2)).toEqual(['1 - Ana|50 %|0 %|100 %|0 %|75 %', '1 - Ana|66.7 %|0 %|0 %|0 %|72.2 %']);
    // The home goalkeeper has one row in each of two tables. Of the visitors' seven, each table
    // shows five.
    expect(rows()).toHaveLength(2 + 2 * 5);
  });

  it("brings a phone's hidden columns for one side only", () => {
    const { view, set, rows } = createView(true);
    view.onExpandTableColumnsClick();
    set({ homeGoalkeeperEfficiencyCounters: [goalkeeper], visitorGoalkeeperEfficiencyCounters: [goalkeeper] });
    // The expanded home tables have all six columns; the visitors' keep four, without extra time
    // and the mean.
    expect(rows().map((row) => row.split('|').length)).toEqual([6, 6, 4, 4]);
  });

  it("keeps a team's name when an empty one arrives", () => {
    const { set, element } = createView();
    // The second call passes only the home label, and both headings must survive it.
    set({ homeTeamLabel: 'Alba Nord', visitorTeamLabel: 'Costa Verde' });
    set({ homeTeamLabel: '' });
    expect([...element.querySelectorAll('h2')].map(({ textContent }) => textContent)).toEqual([
      'Alba Nord',
      'Costa Verde',
    ]);
  });
});

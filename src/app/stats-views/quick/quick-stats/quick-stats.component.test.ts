/*
 * Exercises the page through its inputs and reads either the component's state or the rendered
 * elements. The core service is reduced to its drawing function, which produces real SVG text, so
 * the tests can look inside the pictures. Deferred template blocks are set to manual and don't
 * load by themselves. The cases cover which team receives which shots, the one-team mode of narrow
 * windows, the team chooser and the labels beside the court.
 */
import { DeferBlockBehavior, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { shootingFieldSvg, type ShootingFieldModel } from '../../../core/shooting-field';
import type { QuickStatsViewModel } from '../../../stats-library';
import { CounterModel } from '../../../stats-library/counter.model';
import { QuickStatsComponent } from './quick-stats.component';

function createView() {
  // The default for the label colour applies when the component passes undefined, as it does for
  // the visitors.
  const getShootingFieldImg = (model: ShootingFieldModel, fill: string, label = 'black') =>
    shootingFieldSvg(model, fill, label, undefined, () => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: CoreService, useValue: { getShootingFieldImg } },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
    deferBlockBehavior: DeferBlockBehavior.Manual,
  });
  const fixture = TestBed.createComponent(QuickStatsComponent);
  const set = (values: Partial<QuickStatsComponent>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  return { view: fixture.componentInstance, set, element: fixture.nativeElement as HTMLElement };
}

/**
 * 10 goals and 5 saves give [10, 5]; the 5 saves and 3 shots at the post or out add up to the 8 in
 * [10, 8].
 */
const shots = { GOAL: 10, SAVE: 5, POST_OUT: 3, 'GOAL-7_METERS': 3, '7-M_FAILED_SHOT': 1 };
const counters = Object.entries(shots).map(([type, count]) => new CounterModel(type, count));

describe('QuickStatsComponent', () => {
  it("fills the visitors' rings with the shots of the home team", () => {
    const { view, set } = createView();
    set({ homeGoalCounters: counters });
    // Neither an empty list nor a single counter may overwrite anything: the visitors keep the
    // home team's shots, and the home rings stay at zero.
    set({ homeGoalCounters: [], visitorGoalCounters: counters.slice(0, 1) });
    expect(view.visitor).toMatchObject({ goalSavesValues: [10, 5], goalNoGoalValues: [10, 8], sevenMetersGoals: 0 });
    expect(view.home).toMatchObject({ goalSavesValues: [0, 0], sevenMetersGoals: 3, sevenMetersFailed: 1 });
  });

  it('shows one team in a narrow window, the home team first', () => {
    const { view, set } = createView();
    const teamAt = (screenWidth: number) => {
      set({ screenWidth });
      return view.selectedTeam$.value;
    };
    expect(teamAt(400)).toBe('Home');
    view.changeTeamMode('Visitor');
    // From 400 to 560 the window stays narrow and the choice holds. 591 shows both teams, and
    // coming back to 590 starts with the home team again.
    expect([560, 591, 590].map(teamAt)).toEqual(['Visitor', false, 'Home']);
  });

  it('switches table, rings and pictures with the chooser', () => {
    const { set, element } = createView();
    const model = (teamName: string, totalPossessions: number) => ({ teamName, totalPossessions });
    set({
      quickStatsColumnModelList: [model('Alba Nord', 56), model('Costa Verde', 55)] as QuickStatsViewModel[],
      screenWidth: 390,
    });
    element.querySelectorAll<HTMLElement>('.chooser button')[1].click();
    // Another narrow width must not undo the click, and setting it also renders the new state.
    set({ screenWidth: 391 });
    expect(element.querySelector('td')?.textContent.trim()).toBe('55');
    expect(element.querySelector('.rings')?.getAttribute('aria-label')).toBe('Costa Verde');
    expect(element.querySelectorAll('.pictures svg')).toHaveLength(2);
  });

  it('names the two places beside the court once, however often the goals arrive', () => {
    const { set, element } = createView();
    const goals = [{ position: 'LeftWing', weight: 2, label: '2' }];
    set({ homeGoalsPositionModel: goals });
    // A copy is a new reference, so the setter runs a second time with the same goals.
    set({ homeGoalsPositionModel: [...goals] });
    // The extra labels must not be added to the caller's own array.
    expect(goals).toHaveLength(1);
    const labels = [...element.querySelectorAll('.locations svg')].map((picture) =>
      [...picture.querySelectorAll('text[text-anchor=middle]')].map((text) => text.textContent),
    );
    // The visitors' court is drawn from the start but has no labels, since no goals were set for
    // them.
    expect(labels).toEqual([['2', '7 Meters', 'Opposite Field'], []]);
  });
});

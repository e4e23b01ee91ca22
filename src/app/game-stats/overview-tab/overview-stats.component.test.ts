/*
 * Draws the overview tab with made-up figures and reads names, goals and headings back from its
 * five tables: team totals first, then home and visitor by numbers, then both by situation. Each
 * goal figure encodes the place its row came from, so one cell tells which defence system is on
 * show. A single Spanish entry reveals that phase names are translated.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { OverviewStatsAggregatedViewModel, OverviewStatsByPhaseModel } from '../../stats-library';
import { OverviewStatsComponent } from './overview-stats.component';

/**
 * The last phase is fed in but gets no row: the first test expects only the first three.
 */
const phases = ['OFFENSE_POSITIONAL', 'COUNTER_GOAL', 'FAST_BREAK', 'PHASE_UNDEFINED'] as const;

/**
 * Holds just the fields a test looks at; the cast stands in for the rest.
 */
const team = (teamName: string, other: Partial<OverviewStatsAggregatedViewModel> = {}) =>
  ({ teamName, goals: 0, efficiency: 0, ...other }) as OverviewStatsAggregatedViewModel;

/** Rows whose goals tell the defence system, counted from 0, and after it the phase. */
const perDefense = (first = 0) =>
  [0, 1, 2, 3, 4].map((system) =>
    phases.map((phase, index) => ({ phase, goals: first + system * 10 + index }) as OverviewStatsByPhaseModel),
  );

function createTab(isMobileDevice = false) {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({ lang: 'es' }),
      { provide: CoreService, useValue: { isMobileDevice } },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  // The key has a space where the phase has an underscore, so the code must be put into words
  // before it is looked up.
  TestBed.inject(TranslateService).setTranslation('es', { 'FAST BREAK': 'CONTRAATAQUE' });
  const fixture = TestBed.createComponent(OverviewStatsComponent);
  const element = fixture.nativeElement as HTMLElement;
  // Drawn once without figures, so tables and headings can be checked before any input arrives.
  fixture.detectChanges();
  const tables = () => [...element.querySelectorAll('table')];
  return {
    element,
    // Goes through setInput, which marks the component for check and runs its change hooks; a
    // plain assignment would do neither.
    set: (values: Partial<OverviewStatsComponent>) => {
      for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
      fixture.detectChanges();
    },
    // Finds the tab by a part of its label; a label that matches none fails at the click.
    choose: (label: string) => {
      const tab = [...element.querySelectorAll<HTMLElement>('[role=tab]')].find((own) =>
        own.textContent.includes(label),
      );
      tab!.click();
      fixture.detectChanges();
    },
    // Sends the toggle's event by hand, with the checked flag in its detail, and can only switch
    // on.
    flip: (index: number) => {
      const event = new CustomEvent('ionChange', { detail: { checked: true } });
      element.querySelectorAll('ion-toggle')[index].dispatchEvent(event);
      fixture.detectChanges();
    },
    /** Names and goals of a table's rows. */
    lines: (table: number) =>
      [...tables()[table].tBodies].flatMap(({ rows }) =>
        [...rows].map(({ cells }) => `${cells[0].textContent.trim()} ${cells[1].textContent.trim()}`),
      ),
    heads: () => tables().map(({ tHead }) => tHead!.rows[0].cells[0].textContent.trim()),
    widths: () => tables().map(({ tHead }) => tHead!.rows[0].cells.length),
  };
}

describe('OverviewStatsComponent', () => {
  it('shows one defence system at a time, the chosen one also when new figures arrive', () => {
    const { set, choose, lines } = createTab();
    set({ homeOverviewStatsByPhaseModelList: perDefense(), visitorOverviewStatsByPhaseModelList: perDefense(100) });
    expect(lines(1)).toEqual(['OFFENSE POSITIONAL 0', 'COUNTER GOAL 1', 'CONTRAATAQUE 2']);

    // The data is ordered 6:0, 5:1, 3:2:1, 4:2, OTHER, so 4:2 starts at 30 and OTHER at 40. The
    // clicks follow another order, to show that the label decides.
    for (const [label, first] of [
      ['5:1', 10],
      ['3:2:1', 20],
      ['OTHER', 40],
      ['6:0', 0],
      ['4:2', 30],
    ] as const) {
      choose(label);
      // One click moves both teams: table 1 is the home team's, table 2 the visitor's, whose goals
      // are 100 higher.
      expect([lines(1)[0], lines(2)[0]]).toEqual([`OFFENSE POSITIONAL ${first}`, `OFFENSE POSITIONAL ${first + 100}`]);
    }
    // 4:2 was chosen last and stays chosen: 5 + 3 * 10 + 0 = 35.
    set({ homeOverviewStatsByPhaseModelList: perDefense(5) });
    expect(lines(1)[0]).toBe('OFFENSE POSITIONAL 35');
  });

  it('keeps its rows while a game is counted anew', () => {
    const { set, choose, lines } = createTab();
    set({ homeOverviewStatsByPhaseModelList: perDefense() });
    // Null leaves the former figures in place, so 5:1 can still be chosen from them.
    set({ homeOverviewStatsByPhaseModelList: null });
    choose('5:1');
    expect(lines(1)[0]).toBe('OFFENSE POSITIONAL 10');
    // An empty list has no rows for 4:2, so those last shown, of 5:1, stay: 10 and not 30.
    set({ homeOverviewStatsByPhaseModelList: [] });
    choose('4:2');
    expect(lines(1)[0]).toBe('OFFENSE POSITIONAL 10');
  });

  it('names and colours the teams and rounds their percentages', () => {
    const { set, heads, element } = createTab();
    // General names head the tables until the teams are known.
    expect(heads()).toEqual(['Team', 'HOME TEAM', 'AWAY TEAM', 'HOME TEAM', 'AWAY TEAM']);
    set({
      overviewStatsAggregatedViewModel: [
        team('Alba Nord', { efficiency: 12.5, shootingEfficiency: 200 / 3 }),
        team('Costa Verde'),
      ],
    });
    expect(heads().slice(1)).toEqual(['Alba Nord', 'Costa Verde', 'Alba Nord', 'Costa Verde']);
    expect([...element.querySelectorAll('b')].map(({ className }) => className)).toEqual(['home', 'visitor']);
    // Cell 7 is the efficiency and cell 8 the shooting efficiency: 12.5 is rounded up to 13%,
    // 66.67 to 67%.
    const [first, second] = element.querySelector('tbody')!.rows;
    expect([first.cells[7], first.cells[8], second.cells[7]].map((cell) => cell.textContent.trim())).toEqual([
      '13%',
      '67%',
      '0%',
    ]);
  });

  it('has two switches on a phone, one for the teams and one for all four tables below', () => {
    const { widths, flip } = createTab(true);
    expect(widths()).toEqual([4, 4, 4, 4, 4]);
    // The second switch opens the four lower tables, to 12 columns by numbers and 10 by situation,
    // and leaves the team table at 4.
    flip(1);
    expect(widths()).toEqual([4, 12, 12, 10, 10]);
    // The first switch opens only the team table, with its 13 columns.
    flip(0);
    expect(widths()).toEqual([13, 12, 12, 10, 10]);
  });
});

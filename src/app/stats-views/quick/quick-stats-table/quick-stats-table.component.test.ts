/*
 * Tests the comparison in two layers: first the rows as plain data, then the table as rendered
 * inside a host component. `column` builds the input and `read` boils the rows down to an object
 * from label to home text, so an expectation fits on one line. The rendered cases check which
 * columns and headings are left for a given choice of team.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Logger } from '../../../core/logger';
import type { QuickStatsViewModel } from '../../../stats-library';
import { quickStatsRows } from './quick-stats-rows';
import { QuickStatsTableComponent, type SelectedTeam } from './quick-stats-table.component';

/**
 * The cast lets a test name just the fields that matter; the others are undefined at run time,
 * which the rows have to cope with.
 */
const model = (fields: Partial<QuickStatsViewModel>) => fields as QuickStatsViewModel;
const column = (fields?: Partial<QuickStatsViewModel>, sevenMetersGoals = 0, sevenMetersFailed = 0) => ({
  model: fields && model(fields),
  sevenMetersGoals,
  sevenMetersFailed,
});
const plain = { showDashBoard: false, showSaves: false, usePossessionEvents: false };

/**
 * Reads the home cell alone. A share gets its percentage appended, as in "6 / 15: 40", while a
 * count has none and stays as it is.
 */
function read(home: ReturnType<typeof column>, visitor = column(), options = {}) {
  return Object.fromEntries(
    quickStatsRows(home, visitor, { ...plain, ...options }).map(({ label, cells: [{ text, percentage }] }) => [
      label,
      percentage === undefined ? text : `${text}: ${percentage}`,
    ]),
  );
}

describe('rows of the quick statistics', () => {
  // 23 / 40 times 100 comes out a little under 57.5 in floating point, so it rounds down, while 1
  // / 8 is exactly 12.5 and rounds up. Goals without a count of failed shots add up to NaN, which
  // prints as nothing and counts as 0 percent. Without a model the whole is 0 instead, hence " /
  // 0: 0".
  it.each([
    ['EFF %', { totalGoals: 23, totalPossessions: 40 }, '23 / 40: 57'], // just below a half
    ['EFF %', { totalGoals: 1, totalPossessions: 8 }, '1 / 8: 13'],
    ['EFF %', { totalGoals: 12.5, totalPossessions: 30.2 }, '12.5 / 30.2: 41'],
    ['EFF %', { totalGoals: 5, totalPossessions: 0 }, '5 / 0: 0'],
    ['Shooting EFF %', { totalGoals: 31, totalFailedShots: 19 }, '31 / 50: 62'],
    ['Shooting EFF %', { totalGoals: 31 }, '31 / : 0'],
    ['Shooting EFF %', undefined, ' / 0: 0'],
    ['Counter Goal %', { counterGoalGoals: 3, counterGoalPossession: 2 }, '3 / 2: 150'],
  ])('%s of %j reads %s', (label, fields, expected) => {
    expect(read(column(fields))[label]).toBe(expected);
  });

  it('counts throws from 7 metres', () => {
    // Three scored and one failed make four throws, with an empty model to show that these figures
    // do not depend on it.
    expect(read(column({}, 3, 1))['7 Meters Goals %']).toBe('3 / 4: 75');
  });

  it('shows the volume where the home column has one, and more on a dashboard', () => {
    // The goals give 40 percent of 15 possession events but 60 percent of 10 possessions, so the
    // expected value proves which whole was used.
    const home = { totalGoals: 6, totalPossessions: 10, totalPossessionEvents: 15, totalPlayedTime: '62:05' };
    expect(read(column(home), column(), { usePossessionEvents: true })).toMatchObject({
      Time: '62:05',
      Possessions: '10',
      'Possession Events': '15',
      'EFF %': '6 / 15: 40',
    });
    // Nine is the number of efficiency rows, which do not depend on any value. Home possessions of
    // 0 add no row even though the visitor has 10.
    expect(Object.keys(read(column({ totalPossessions: 0 }), column(home)))).toHaveLength(9);
    // `showSaves` alone adds nothing. The dashboard brings four rows without it and five with it.
    expect(Object.keys(read(column(), column(), { showSaves: true }))).toHaveLength(9);
    expect(Object.keys(read(column(), column(), { showDashBoard: true }))).toHaveLength(9 + 4);
    expect(Object.keys(read(column(), column(), { showDashBoard: true, showSaves: true }))).toHaveLength(9 + 5);
  });
});

@Component({
  imports: [QuickStatsTableComponent],
  template: `
    <app-quick-stats-table
      [homeQuickOverviewModel]="home"
      [visitorQuickOverviewModel]="visitor"
      [selectedTeam]="selectedTeam"
      [showOneTeam]="showOneTeam"
    >
      <span second-column-header>Alba Nord</span>
      <span third-column-header>Costa Verde</span>
    </app-quick-stats-table>
  `,
})
class HostComponent {
  /**
   * Different numbers for the two teams, so a cell tells which column it came from. With no played
   * time given, 'Possessions' is the first row of the table.
   */
  home = model({ totalPossessions: 56 });
  visitor = model({ totalPossessions: 55 });
  selectedTeam: SelectedTeam = false;
  showOneTeam = false;
}

// A single team can be shown in two ways: `showOneTeam` keeps the home heading, whereas
// `selectedTeam` picks the side and leaves out the headings.
it.each([
  [{}, 'Alba Nord|Costa Verde', '56|55'],
  [{ showOneTeam: true }, 'Alba Nord', '56'],
  [{ selectedTeam: 'Home' }, '', '56'],
  [{ selectedTeam: 'Visitor' }, '', '55'],
])('the columns with %j', (state, names, possessions) => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService({}), { provide: Logger, useValue: { debug: () => undefined } }],
  });
  const fixture = TestBed.createComponent(HostComponent);
  // The state is set before the first change detection, so the table is rendered with it from the
  // start.
  Object.assign(fixture.componentInstance, state);
  fixture.detectChanges();
  const textsOf = (selector: string) =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)].map((cell) => cell.textContent.trim());
  expect(textsOf('thead span').join('|')).toBe(names);
  expect(textsOf('tbody tr:first-child td').join('|')).toBe(possessions);
});

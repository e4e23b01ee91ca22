/*
 * Renders the stats table inside a host component and reads it back as text, one string for a
 * table row. A test hands `createTable` the host fields that it wants different, clicks real
 * buttons and runs change detection before it reads the lines again. The faked `CoreService`
 * decides whether the table takes itself to be on a phone.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { CoreService } from '../../core.service';
import { StatsCellDirective, StatsHeadDirective } from './stats-cell.directive';
import type { StatsColumn } from './stats-column.model';
import { StatsTableComponent } from './stats-table.component';

interface Shooter {
  name: string;
  goals: number;
  rate: string;
}

/**
 * The `name` template turns names into capitals, so "ANA" in a line proves that the template drew
 * the cell and not the field. The two `place` templates stay unused until a test adds a column
 * with that `prop`.
 */
@Component({
  imports: [StatsCellDirective, StatsHeadDirective, StatsTableComponent],
  template: `
    <app-stats-table
      [columns]="columns"
      [rows]="rows"
      [limit]="limit"
      [groupName]="groupName"
      [areAllColumnsShown]="areAllShown"
      [pageSize]="pageSize"
      [(pageNumber)]="pageNumber"
    >
      <ng-template appStatsCell="name" [appStatsCellOf]="rows" let-row>{{ row.name.toUpperCase() }}</ng-template>
      <ng-template appStatsHead="place">all</ng-template>
      <ng-template appStatsCell="place" [appStatsCellOf]="rows" let-index="index">{{ index + 1 }}</ng-template>
    </app-stats-table>
  `,
})
class HostComponent {
  columns: StatsColumn<Shooter>[] = [
    { prop: 'name', code: 'Alba Nord', width: 100 },
    { prop: 'goals', name: 'Goals', width: 50 },
    { prop: 'rate', code: 'EFF%', help: 'Efficiency %', width: 50, isExtra: true, frozenLeft: true, sortable: true },
  ];
  /**
   * The rates tell sorting by number from sorting by text: as text "100.0 %" would come before
   * "9.0 %". Ana and Ida have equal goals, so that they fall into one group.
   */
  rows: Shooter[] = [
    { name: 'Ana', goals: 1, rate: '100.0 %' },
    { name: 'Eva', goals: 2, rate: '9.0 %' },
    { name: 'Ida', goals: 1, rate: '12.5 %' },
  ];
  limit = 5;
  areAllShown = false;
  pageSize?: number;
  pageNumber = 0;
  groupName?: (row: Shooter) => string;
}

function createTable(host: Partial<HostComponent> = {}, isMobileDevice = false) {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: { isMobileDevice } },
    ],
  });
  const fixture = TestBed.createComponent(HostComponent);
  // The fields must be set before the first change detection, so that the table's first
  // `ngOnChanges` already works with them.
  Object.assign(fixture.componentInstance, host);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  const lines = () =>
    [...element.querySelectorAll('tr')].map((row) =>
      [...row.cells].map((cell) => cell.textContent.replace(/\s+/g, ' ').trim()).join('|'),
    );
  return { fixture, element, lines };
}

describe('StatsTableComponent', () => {
  it('shows pinned columns first, and on a phone the extra ones only when asked for', () => {
    expect(createTable().lines().slice(0, 2)).toEqual(['Alba Nord|EFF% Efficiency %|Goals', 'ANA|100.0 %|1']);
    // `createTable` configures the test module, which can't be done again once a component was
    // created, so each further table needs a reset.
    TestBed.resetTestingModule();
    expect(createTable({}, true).lines()[1]).toBe('ANA|1');
    TestBed.resetTestingModule();
    expect(createTable({ areAllShown: true }, true).lines()[1]).toBe('ANA|100.0 %|1');
  });

  it('sorts by the numbers in its texts, up and then down', () => {
    const { fixture, element, lines } = createTable({ limit: 2 });
    const names = () =>
      lines()
        .slice(1)
        .map((line) => line.split('|')[0]);
    expect(names()).toEqual(['ANA', 'EVA']);
    // The limit cuts the list after sorting. Upwards the rates are 9, 12.5 and 100, which leaves
    // Eva and Ida; downwards they are 100, 12.5 and 9, which leaves Ana and Ida.
    for (const expected of [
      ['EVA', 'IDA'],
      ['ANA', 'IDA'],
    ]) {
      element.querySelector<HTMLElement>('th button')!.click();
      fixture.detectChanges();
      expect(names()).toEqual(expected);
    }
  });

  it('turns its pages, counts the places over all of them, and shows the first one after sorting', () => {
    const place = { prop: 'place', frozenRight: true };
    const { fixture, element, lines } = createTable({
      ...{
        columns: [...new HostComponent().columns.slice(0, 1), place, ...new HostComponent().columns.slice(1)],
        pageSize: 2,
        pageNumber: 7,
      },
    });
    // Three rows at two a page make two pages, so page 7 is pulled back to 1. That page starts at
    // index 2, hence Ida with place 3. `frozenRight` moves the place column from second to last.
    expect(lines()).toEqual(['Alba Nord|EFF% Efficiency %|Goals|all', 'IDA|12.5 %|1|3']);
    element.querySelector<HTMLElement>('th button')!.click();
    fixture.detectChanges();
    expect(lines().slice(1)).toEqual(['EVA|9.0 %|2|1', 'IDA|12.5 %|1|2']);
    element.querySelector<HTMLElement>('[aria-label="Next page"]')!.click();
    fixture.detectChanges();
    expect([lines().slice(1), fixture.componentInstance.pageNumber]).toEqual([['ANA|100.0 %|1|3'], 1]);
  });

  it('shows the first rows of a long list at once, and then the others', async () => {
    const rows = Array.from({ length: 200 }, (_, goals) => ({ name: 'Ana', goals, rate: '' }));
    const { fixture, lines } = createTable({ rows, limit: Infinity });
    // One head row and the first 40 rows. A timer draws the rest, so the test has to wait before
    // it counts again.
    expect(lines()).toHaveLength(1 + 40);
    await fixture.whenStable();
    fixture.detectChanges();
    expect(lines()).toHaveLength(1 + 200);
  });

  it('keeps the meaning of a code in sight after a tap, until the next one', () => {
    const { columns } = new HostComponent();
    // With no sortable column, the tap on the heading is left to the help text.
    const { element } = createTable({ columns: columns.map((column) => ({ ...column, sortable: false })) });
    const tooltip = () => document.querySelector('.tooltip')?.textContent;
    element.querySelector<HTMLElement>('th button')!.click();
    expect(tooltip()).toBe('Efficiency %');
    document.body.dispatchEvent(new Event('pointerdown', { bubbles: true }));
    expect(tooltip()).toBeUndefined();
  });

  it('gathers rows under the name of their group and limits the groups', () => {
    const { lines } = createTable({ limit: 1, groupName: ({ goals }) => `${goals} goals` });
    // The limit counts groups, not rows: "1 goals" keeps both Ana and Ida, though Eva stands
    // between them, and "2 goals" is cut off.
    expect(lines().slice(1)).toEqual(['1 goals', 'ANA|100.0 %|1', 'IDA|12.5 %|1']);
  });
});

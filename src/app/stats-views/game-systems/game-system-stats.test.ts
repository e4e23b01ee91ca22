/*
 * Renders the container with its real views and tables and reads the results from the DOM. Only
 * the core service and the logger are replaced. Tests set inputs through the helpers of
 * createView, which also run change detection, and address tables by index: 0 is the home side, 1
 * the visitors.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { GameSystemStatsViewRow } from '../../stats-library';
import { GameSystemStatsContainerComponent } from './game-system-stats-container.component';

/**
 * Builds a full row with zeros for whatever isn't given. The category is the first letter of the
 * name, so B1 and B2 share category B. Values in "other" are spread last and win.
 */
function row(name: string, played: number, other: Partial<GameSystemStatsViewRow> = {}): GameSystemStatsViewRow {
  return {
    ...{ categoryName: name[0], actionName: name, actionDisplayName: name, colorCode: 'red' },
    ...{ numberOfActionsPlayed: played, numberOfGoals: 0, numberOfSaves: 0, numberOfPostOuts: 0, numberOfFault: 0 },
    ...{ numberOfSuspension: 0, numberOfLostBall: 0, numberOfActionsPlayedWith7Meters: 0 },
    ...{ percentageGoals: 0, percentageNoGoals: 0, percentage7MetersGoals: 0 },
    ...other,
  };
}

const ofPlayer = (playerDescription: string, name: string, played: number) => row(name, played, { playerDescription });

function createView(isMobileDevice = false) {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({ lang: 'es' }),
      { provide: CoreService, useValue: { isMobileDevice } },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  // Just two keys are translated, so other headings appear as their keys, such as TIMES PLAYED.
  // The player table's first column has a code instead of a name, and its heading is expected to
  // stay ACTION.
  TestBed.inject(TranslateService).setTranslation('es', { ACTION: 'ACCIÓN', INDIVIDUAL: 'INDIVIDUALES' });
  const fixture = TestBed.createComponent(GameSystemStatsContainerComponent);
  const element = fixture.nativeElement as HTMLElement;
  const set = (values: Partial<GameSystemStatsContainerComponent>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set({ homeTeamName: 'Alba Nord', visitorTeamName: 'Costa Verde' });
  return {
    element,
    set,
    open: (tab: number) => {
      element.querySelectorAll<HTMLElement>('[role=tab]')[tab].click();
      fixture.detectChanges();
    },
    // Imitates the event of an Ionic toggle being switched on. The index counts the toggles now in
    // the DOM, so open the wanted tab first.
    flip: (side: number) => {
      const event = new CustomEvent('ionChange', { detail: { checked: true } });
      element.querySelectorAll('ion-toggle')[side].dispatchEvent(event);
      fixture.detectChanges();
    },
    /** The rows of a side, head first. */
    lines: (side: number) =>
      [...element.querySelectorAll('table')[side].rows].map((line) =>
        [...line.cells].map((cell) => cell.textContent.trim()).join('|'),
      ),
    // Counts the heading cells of each table, which tells how many columns are shown.
    widths: () => [...element.querySelectorAll('table')].map((table) => table.tHead!.rows[0].cells.length),
  };
}

describe('GameSystemStatsContainerComponent', () => {
  it("begins with the teams' actions, those of the most played category first", () => {
    const { set, lines, element } = createView();
    // Fractions to check the rounding: 12.5 is expected as 13 % and 200 / 3 as 67 %.
    const tried = row('C', 8, { numberOfGoals: 1, percentageGoals: 12.5, percentageNoGoals: 200 / 3, colorCode: '' });
    // Categories are ranked by their sums: C has 8, B has 1 + 5 = 6, A has 4. B1 therefore comes
    // before A although it was played just once, and after B2 within its own category.
    set({ homeGameSystemStatsView: [row('A', 4), row('B1', 1), row('B2', 5), tried] });
    expect(lines(0)[0]).toMatch(/^ACCIÓN\|TIMES PLAYED\|N° GOALS\|/);
    expect(lines(0)[1]).toBe('C - C|8|1|0|0|0|0|0|0|13 %|67 %');
    expect(lines(0).slice(2)).toEqual(['B - B2', 'B - B1', 'A - A'].map((name) => expect.stringContaining(name)));
    expect([...element.querySelectorAll('b')].map(({ className }) => className)).toEqual([
      'green',
      'red',
      'red',
      'red',
    ]);

    set({ visitorGameSystemStatsView: Array.from({ length: 25 }, (_, index) => row(`V${index}`, 1)) });
    // Of the 25 rows given, 20 are shown below the one heading row.
    expect(lines(1)).toHaveLength(1 + 20);
  });

  it("gathers the players' actions and keeps a newcomer's open", () => {
    const { set, open, lines } = createView();
    // Y sums to 4 and X to 3, so the sorted rows are Y1, Y2, X. Groups follow their first row: Eva
    // comes first through Y1, then Ana with Y2 and X.
    const rows = [ofPlayer('1, Ana - lw', 'X', 3), ofPlayer('2, Eva - cb', 'Y1', 2), ofPlayer('1, Ana - lw', 'Y2', 2)];
    open(1);
    const names = () => lines(0).map((line) => line.split('|')[0]);
    set({ homePlayerGameSystemStatsView: rows });
    expect(names()).toEqual(['ACTION', '2, Eva - cb', 'Y - Y1', '1, Ana - lw', 'Y - Y2', 'X - X']);
    // Z sums to 2 and ranks last. Z2 has no player description and lands under the dash.
    set({ homePlayerGameSystemStatsView: [...rows, ofPlayer('3, Ida - rw', 'Z1', 1), row('Z2', 1)] });
    expect(names().slice(6)).toEqual(['3, Ida - rw', 'Z - Z1', '–', 'Z - Z2']);
  });

  it('shows the first columns on a phone, and all of one side when asked, also after a look at the other tab', () => {
    const { widths, flip, open } = createView(true);
    expect(widths()).toEqual([3, 3]);
    flip(0);
    expect(widths()).toEqual([11, 3]);
    open(1);
    expect(widths()).toEqual([2, 2]);
    flip(1);
    expect(widths()).toEqual([2, 11]);
    open(0);
    // The home side is still expanded here, since each view keeps its own switches while the other
    // tab is open.
    expect(widths()).toEqual([11, 3]);
  });
});

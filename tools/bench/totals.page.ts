/*
 * Measures "Expand All" on the rankings against bare tables. The app's own component runs on a
 * plain object in place of `CoreService`, which answers with made-up totals. In each round
 * `measureList` has the sections opened and closed through the page's buttons and then shows and
 * removes the bare tables.
 */
import 'zone.js';
import '@angular/compiler';
import { type AfterViewInit, Component, enableProdMode, ViewChild } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../src/app/core/core.service';
import { Logger } from '../../src/app/core/logger';
import { TotalAnalysisComponent } from '../../src/app/dashboards/totals/total-analysis.component';
import { playerWith, teamWith } from '../../src/app/stats-data/statistics.fixture';
import { BareTablesComponent, listOf, readTables } from './bare-tables.component';
import { type ListBench, type ListTimes, measureList } from './list-times';

const [TEAMS, PLAYERS] = [14, 200];
/** Of all sections together. */
const TABLES = 16;

const teams = listOf(TEAMS, (id) => ({ id, name: `Monte Olivo ${id}` }));

@Component({
  selector: 'app-bench',
  imports: [BareTablesComponent, TotalAnalysisComponent],
  template: `
    <app-total-analysis />
    @if (bareRows.length) {
      <app-bare-tables [tables]="tables" />
    }
  `,
  styles: `
    :host {
      display: block;
      width: 1024px;
    }
  `,
})
class BenchComponent implements ListBench<number>, AfterViewInit {
  @ViewChild(TotalAnalysisComponent) private readonly totals!: TotalAnalysisComponent;
  /**
   * What the bare tables show. `showList` replaces it each time it closes the sections.
   */
  protected tables = readTables();
  bareRows: number[] = [];

  /**
   * The child component is there only from this hook on. The calls are not awaited, and the
   * sections fill when the answers arrive.
   */
  ngAfterViewInit(): void {
    void this.totals.onTypeChange('COMPLETE_MODE');
    void this.totals.teamChange(teams);
  }

  /**
   * Only the length of `tables` counts: entries mean open, an empty array means close.
   */
  showList(tables: number[]): void {
    // Relies on the order of the buttons, first the one that expands, then the one that collapses.
    const [expand, collapse] = document.querySelectorAll<HTMLElement>('app-expand-all button');
    if (tables.length) return expand.click();
    // Has to come before the click below, while the sections are still open. The bare half of the
    // round follows and draws these tables.
    this.tables = readTables();
    collapse.click();
  }
}

function makeCore() {
  // Teams and players share the same figures, so the rows differ only in id, name and position.
  const figures = { totalGoals: '25', totalPossessions: '60', totalSaves: '12', totalTime: '3000' };
  const none$ = new BehaviorSubject(null);
  return {
    isMobileDevice: false,
    accountEquipoService: { selectedAccountEquipo$: none$ },
    dashboardsService: {
      seasonOptionsTotal$: new BehaviorSubject([{ gameId: 1, name: 'Alba Nord vs Costa Verde', date: '2026-12-26' }]),
      getTeams: async () => teams,
      generateSeasonsTotal: async () => undefined,
      // Every eighth player is a 'gk', which makes 25 of the 200, so the rankings get players of
      // both positions.
      getTotals: async () => ({
        teamTotals: listOf(TEAMS, (id) => teamWith({ ...figures, teamId: id, teamName: teams[id].name })),
        playerTotals: listOf(PLAYERS, (playerId) =>
          playerWith({
            ...{ ...figures, playerId, playerName: `Ana Belmonte ${playerId}` },
            playerPosition: playerId % 8 ? 'lw' : 'gk',
          }),
        ),
      }),
    },
    seasonService: { seasons$: new BehaviorSubject([]), selectedSeason$: none$ },
    trans: { instant: (text: string) => text },
    userService: { isSuperAdmin$: new BehaviorSubject(true) },
  };
}

export function measureTotals(): Promise<ListTimes> {
  enableProdMode(); // else every table is drawn and checked once more
  const providers = [
    { provide: CoreService, useValue: makeCore() },
    { provide: Logger, useValue: { debug() {}, error() {} } },
  ];
  // The 16 entries stand for the tables, not for their rows: `measureList` throws unless 16
  // elements `app-stats-table` are in the page after the sections are opened.
  return measureList(BenchComponent, providers, listOf(TABLES, Number), 'app-stats-table');
}

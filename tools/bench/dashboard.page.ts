/*
 * Measures what "Expand All" costs on a team's dashboard against plain HTML tables with the same
 * texts. The dashboard gets its data from a made-up core service whose answers are there from the
 * start, so no request plays a part. Showing the list presses the dashboard's own button; clearing
 * it first copies the texts of the open tables, which the bare tables then repeat. The bare side
 * therefore depends on the sections having been open before.
 */
import 'zone.js';
import '@angular/compiler';
import { Component, enableProdMode } from '@angular/core';
import { provideRouter } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../src/app/core/core.service';
import { Logger } from '../../src/app/core/logger';
import { DashTeamStatsComponent } from '../../src/app/dashboards/team/dash-team-stats.component';
import { SharedAnswer } from '../../src/app/stats-data/shared-answer';
import { playerWith, teamWith } from '../../src/app/stats-data/statistics.fixture';
import { BareTablesComponent, listOf, readTables } from './bare-tables.component';
import { type ListBench, type ListTimes, measureList } from './list-times';

const [PLAYERS, GAMES, ACTIONS] = [18, 6, 16];
/** In the five sections that "Expand All" opens beside the first. */
const TABLES = 7;

@Component({
  selector: 'app-bench',
  imports: [BareTablesComponent, DashTeamStatsComponent],
  template: `
    <app-dash-team-stats [conf]="conf" />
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
class BenchComponent implements ListBench<number> {
  protected readonly conf = { mode: 'COMPLETE_MODE' } as const;
  protected tables = readTables();
  bareRows: number[] = [];

  showList(tables: number[]): void {
    // Only whether there are numbers matters here, not which ones.
    if (tables.length) return press('app-expand-all button');
    // Has to come before the next click, while the tables still hold the texts to copy.
    this.tables = readTables();
    press('app-expand-all button:last-child');
    // Only the first accordion on the page gets this click, as the selector takes the first match.
    press('app-dashboard-accordion button');
  }
}

function press(selector: string): void {
  // Throws if nothing matches, so a renamed element stops the run and no time is taken of a click
  // that never happened.
  document.querySelector<HTMLElement>(selector)!.click();
}

const answered = <Answer>(answer: Answer) => new SharedAnswer(answer);

function makeCore() {
  const figures = { totalGoals: '25', totalPossessions: '60', totalTime: '3000' };
  // The 16 actions fall into four categories of four: number 5 joins 1, 9 and 13 in "Category 1".
  // Each one is turned into JSON below, as the game system of an event.
  const action = (index: number) => ({
    ...{ categoryName: `Category ${index % 4}`, actionName: `${index}`, actionDisplayName: `Action ${index}` },
    colorCode: 'red',
  });
  return {
    isMobileDevice: false,
    getShootingFieldImg: () => '',
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ id: 1, grants: [] }) },
    dashboardsService: {
      // Does nothing, so the answers below stay in place whenever the dashboard asks for a reset.
      resetAll() {},
      teamAggregated$: answered(teamWith(figures)),
      teamOpponentAggregated$: answered(teamWith(figures)),
      teamPlayers$: answered(
        listOf(PLAYERS, (playerId) => playerWith({ ...figures, playerId, playerName: `Ana Belmonte ${playerId}` })),
      ),
      teamLast6$: answered(
        listOf(GAMES, (gameId) => ({ gameId, homeTeam: 'Alba Nord', visitorTeam: 'Costa Verde', result: '30:25' })),
      ),
      filteredPlayByPlay$: answered(
        listOf(ACTIONS, (index) => ({ event: 'GOAL', gameSystem: JSON.stringify(action(index)) })),
      ),
    },
    gameDataService: { gameSystems$: new BehaviorSubject([{}]), gameSystemEnabled$: new BehaviorSubject(true) },
    i18nService: { tg: async (text: string) => text },
  };
}

export function measureDashboard(): Promise<ListTimes> {
  enableProdMode(); // else every table is drawn and checked once more
  const providers = [
    provideRouter([]),
    { provide: CoreService, useValue: makeCore() },
    { provide: Logger, useValue: { debug() {} } },
  ];
  // Seven numbers, 0 to 6, stand for the seven tables that the selector should find once the
  // sections are open.
  return measureList(BenchComponent, providers, listOf(TABLES, Number), 'app-stats-table');
}

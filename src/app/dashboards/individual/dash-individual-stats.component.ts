/*
 * Presents one player's figures in sections that open and close, and hands the same figures to a
 * CSV file and a PDF report. The streams of the shared service are the source: they are mapped to
 * table rows here, and a new answer or configuration renews them. Whether the player is a
 * goalkeeper decides which rows and columns the last games have; the mode and the device then
 * narrow the columns. A report starts when `printConf` is set, and only if the figures it needs
 * are there.
 */
import { AsyncPipe } from '@angular/common';
import { Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, combineLatest, filter, firstValueFrom, map, switchMap } from 'rxjs';
import { ShortDatePipe } from '../../core/pipes/date.pipes';
import { DashboardAccordionComponent } from '../../core/widgets/accordion/dashboard-accordion.component';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { generatePlayerReportPdf } from '../../reports/player/player-report-pdf';
import { toTitleCase } from '../../reports/report-texts';
import { toDefenseEventRows, toOffenseEventRows } from '../../stats-data/counter-list-mapper';
import {
  toGkLastGameRow,
  toGoalsFailedShotsChart,
  toGoalsPerPhaseChart,
  toLastGameRow,
} from '../../stats-data/dashboard-stats-mapper';
import { buildGameSystemStatsFromPlayByPlay } from '../../stats-data/game-system-rows';
import { toShotConnectionCounters } from '../../stats-data/shot-connection-counter-mapper';
import { ActionTableComponent } from '../../stats-views/game-systems/action-table.component';
import { gameSystemColumns } from '../../stats-views/game-systems/game-system-columns';
import { ColumnChoiceComponent } from '../column-choice.component';
import { Dashboard } from '../dashboard';
import type { PlayerPrintConf } from '../dashboard-conf.model';
import { EventTablesComponent } from '../event-tables.component';
import { ExpandAllComponent } from '../expand-all.component';
import {
  gkLastGamesColumns,
  LAST_GAMES_COLUMNS,
  type LastGameRow,
  lastGamesColumns,
  type LastGamesColumn,
  withoutTime,
} from './last-games-table';
import { playerQuickStats } from './player-figures';
import { PlayerOverviewComponent } from './player-overview.component';

/**
 * All five are needed to download: a user who lacks just one isn't offered the button.
 */
const CSV_GRANTS = ['view_game', 'scouting', 'dashboard', 'create_game', 'manage_teams'];

/** A player's figures over the chosen games. Its host asks for them. */
@Component({
  selector: 'app-dash-individual-stats',
  imports: [
    ActionTableComponent,
    AsyncPipe,
    ColumnChoiceComponent,
    DashboardAccordionComponent,
    EventTablesComponent,
    ExpandAllComponent,
    IonRouterLinkWithHref,
    PlayerOverviewComponent,
    RouterLink,
    ShortDatePipe,
    StatsCellDirective,
    StatsTableComponent,
    TranslatePipe,
  ],
  templateUrl: './dash-individual-stats.component.html',
  styles: `
    :host {
      display: block;
    }

    app-dashboard-accordion + app-dashboard-accordion {
      margin-top: var(--vel-space-1);
    }
  `,
  host: { '(window:resize)': 'onResize()', '[style.display]': "individualAggregated$.value ? null : 'none'" },
})
export class DashIndividualStatsComponent extends Dashboard {
  /** Each one asks for a report. */
  @Input() set printConf(conf: PlayerPrintConf | null) {
    // A setter, so that each newly bound object starts a print. Angular doesn't call it again for
    // the same reference, hence a second report needs a new object; null starts nothing.
    if (conf) void this.print(conf);
  }

  /**
   * `setAllOpen` writes these four one by one, so the flag of a new section has to be added there
   * too.
   */
  overviewAccordionOpen = true;
  indEventsAccordionOpen = false;
  lastGamesAccordionOpen = false;
  gameSystemAccordionOpen = false;

  // On a phone, whether a table shows all its columns.
  lastGamesTableAllColsShown = false;
  gameSystemTableAllColsShown = false;

  protected readonly individualAggregated$ = this.service.individualAggregated$;
  /** Until the next one is there, the sections are only hidden: their tables keep the order that the user chose. */
  protected readonly player$ = this.individualAggregated$.pipe(filter((player) => player !== null));
  /**
   * The mapper answers later, as it translates. `switchMap` drops an answer still pending for the
   * former player, so that it can't replace the rows of the new one.
   */
  protected readonly individualAggregatedTbl3$ = this.individualAggregated$.pipe(
    switchMap((player) => toDefenseEventRows(player, this.translate)),
  );
  protected readonly individualAggregatedTbl4$ = this.individualAggregated$.pipe(
    switchMap((player) => toOffenseEventRows(player, this.translate)),
  );
  /**
   * The configuration's value isn't used, but its change must renew the rows, because the mappings
   * below read `selectedType` and `teamAccountId` at that moment. The list is copied before
   * sorting, since `sort` would reorder the array that the service shares. Games of 31 January and
   * 7 February come out with February first.
   */
  private readonly newestGames$ = combineLatest([this.service.individual$, this.confData]).pipe(
    map(([games]) => [...games].sort((a, b) => Date.parse(b.gameDate) - Date.parse(a.gameDate))),
  );
  protected readonly lastGames$ = this.newestGames$.pipe(
    map((games) => games.map((game) => toLastGameRow(this.selectedType, game, this.teamAccountId!))),
  );
  protected readonly gkLastGames$ = this.newestGames$.pipe(
    map((games) => games.map((game) => toGkLastGameRow(this.selectedType, game, this.teamAccountId!))),
  );
  protected readonly gameSystemStatsView$ = this.service.filteredPlayByPlayByPlayer$.pipe(
    map(buildGameSystemStatsFromPlayByPlay),
  );

  protected readonly lastGamesColumns = lastGamesColumns;
  /**
   * `firstColumns` reads `lastGamesTableAllColsShown`, so that field has to be initialised above
   * this one.
   */
  protected readonly selectedLastGamesColumns = new BehaviorSubject(this.firstColumns());
  /**
   * Picks rows and columns together, so that a goalkeeper's rows never meet a field player's
   * columns. The brackets around `gkLastGamesColumns` make it a source that emits the whole list
   * once; without them `combineLatest` would emit one column after another.
   */
  protected readonly lastGamesTable$ = this.individualAggregated$.pipe(
    map((player) => player?.playerPosition === 'gk'),
    switchMap((isGoalkeeper) =>
      combineLatest([
        isGoalkeeper ? this.gkLastGames$ : this.lastGames$,
        isGoalkeeper ? [gkLastGamesColumns] : this.selectedLastGamesColumns,
      ]),
    ),
    map(([rows, columns]): { rows: readonly LastGameRow[]; columns: readonly LastGamesColumn[] } => ({
      rows,
      columns: this.selectedType === 'COMPLETE_MODE' ? columns : withoutTime(columns),
    })),
  );
  /**
   * The call means the imported function, not this field of the same name. Each column is copied
   * to make it sortable, which leaves the function's own objects unchanged.
   */
  protected readonly gameSystemColumns = gameSystemColumns({ name: 'System', width: 140 }, 4).map((column) => ({
    ...column,
    sortable: true,
  }));

  constructor() {
    super();
    // Runs before any input is bound, as Angular sets inputs after construction. Figures delivered
    // to the service before this component exists would therefore be lost to the reset.
    this.service.resetAll();
  }

  protected get canDownload(): boolean {
    return this.mayAll(CSV_GRANTS);
  }

  protected setAllOpen(isOpen: boolean): void {
    this.overviewAccordionOpen = isOpen;
    this.indEventsAccordionOpen = isOpen;
    this.lastGamesAccordionOpen = isOpen;
    this.gameSystemAccordionOpen = isOpen;
  }

  /** A turned device begins with the first columns again. */
  protected onResize(): void {
    // The device is looked at 100 ms after the event, not during it. Off the phone the flag keeps
    // its value, but the columns are set back in either case, which replaces a choice the user
    // made.
    setTimeout(() => {
      if (this.core.isMobileDevice) this.lastGamesTableAllColsShown = false;
      this.selectedLastGamesColumns.next(this.firstColumns());
    }, 100);
  }

  protected onExpandLastGamesTableColumnsClick(): void {
    this.lastGamesTableAllColsShown = !this.lastGamesTableAllColsShown;
    // Has to follow the change of the flag, which `firstColumns` reads.
    this.selectedLastGamesColumns.next(this.firstColumns());
  }

  protected async onDownloadLastGamesCSVClick(): Promise<void> {
    // Takes the selected columns as they are, before `withoutTime` has removed any, and the field
    // player's rows even for a goalkeeper. His file thus has 15 columns at first, where his table
    // shows 12.
    this.saveAsCsv('Last Games', this.selectedLastGamesColumns.value, await firstValueFrom(this.lastGames$));
  }

  private firstColumns(): readonly LastGamesColumn[] {
    const isNarrow = this.core.isMobileDevice && !this.lastGamesTableAllColsShown;
    // A phone gets 4 columns, of which a basic game keeps 2, as `withoutTime` later takes out time
    // and possessions. Other screens get 15, or 13 in a basic game.
    return lastGamesColumns.slice(0, LAST_GAMES_COLUMNS[isNarrow ? 'phone' : 'wide']);
  }

  private async print(conf: PlayerPrintConf): Promise<void> {
    const { individual$, individualAggregated$, filteredPlayByPlayByPlayer$ } = this.service;
    // The aggregate is needed for each report, the single games and the actions only for a field
    // player's. A goalkeeper's report therefore doesn't have to wait for those two.
    const printed = [
      individualAggregated$,
      ...(conf.goalkeeperReport ? [] : [individual$, filteredPlayByPlayByPlayer$]),
    ];
    const player = individualAggregated$.value;
    // Leaves before anything is changed, so a refused print keeps the sections as the user left
    // them.
    if (!this.canPrint(printed) || !player) return;
    this.overviewAccordionOpen = true;
    // Waits until all five streams have emitted, takes that one set and unsubscribes. Figures that
    // arrive later don't alter a report under way.
    const tables = await firstValueFrom(
      combineLatest({
        individualAggregatedTbl3: this.individualAggregatedTbl3$,
        individualAggregatedTbl4: this.individualAggregatedTbl4$,
        lastGames: this.lastGames$,
        gkLastGames: this.gkLastGames$,
        gameSystemTbl: this.gameSystemStatsView$,
      }),
    );
    const { loadingCtrl, modalCtrl, trans } = this.core;
    // Quick stats and charts are computed again from the player, with the functions that the
    // overview also uses for a field player, so paper and screen show the same numbers.
    generatePlayerReportPdf(
      {
        ...tables,
        quickStats: playerQuickStats(player, this.selectedType === 'LITE_MODE'),
        goalsAndFailedShots: toGoalsFailedShotsChart(player),
        goalsPerPhase: toGoalsPerPhaseChart(player),
        shots: toShotConnectionCounters(player),
        selectedGames: conf.selectedGames,
        goalkeeperReport: conf.goalkeeperReport,
      },
      loadingCtrl,
      trans,
      conf.selectedPlayerPosition,
      new ShortDatePipe(),
      conf.entityFilterDtoMap,
      conf.selectedPlayer,
      modalCtrl,
      this.core,
      {
        individualPlayerPdfInfo: {
          title: trans.instant('PDF Report'),
          author: 'Velmora',
          subject: trans.instant('Game pdf report'),
        },
        pageTitle: toTitleCase(trans.instant('OVERVIEW')),
        playerImageURL: conf.playerImageURL,
        teamName: conf.teamName,
      },
    );
  }
}

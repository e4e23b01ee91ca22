/*
 * Shows a team's statistics over a set of games, prints them as a PDF report and saves the
 * players' table as CSV. The service holds the figures as streams, and the fields below map them
 * to table rows, so a new value there flows on without further calls. Which sections, sides and
 * columns are on show is plain state of the component, and the report reads part of it. The
 * players' columns are the exception: they arrive by a subscription and are cut to the screen each
 * time that they, the screen size or the phone's switch change.
 */
import { AsyncPipe } from '@angular/common';
import { Component, Input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, combineLatest, distinctUntilChanged, filter, firstValueFrom, map, switchMap } from 'rxjs';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import { DashboardAccordionComponent } from '../../core/widgets/accordion/dashboard-accordion.component';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { generateTeamReportPdf } from '../../reports/team/team-report-pdf';
import { toDefenseEventRows, toOffenseEventRows } from '../../stats-data/counter-list-mapper';
import { buildGameSystemStatsFromPlayByPlay } from '../../stats-data/game-system-rows';
import {
  individualTableColumnsExtended,
  type IndividualTableRow,
  toIndividualTableRows,
} from '../../stats-data/player-stats-table-mapper';
import { toShotConnectionCounters } from '../../stats-data/shot-connection-counter-mapper';
import { ActionTableComponent } from '../../stats-views/game-systems/action-table.component';
import { gameSystemColumns } from '../../stats-views/game-systems/game-system-columns';
import { buildGoalConnectionSvg } from '../../stats-views/goal-connections';
import { ColumnChoiceComponent } from '../column-choice.component';
import { Dashboard } from '../dashboard';
import type { TeamPrintConf } from '../dashboard-conf.model';
import { EventTablesComponent } from '../event-tables.component';
import { ExpandAllComponent } from '../expand-all.component';
import { PaceTableComponent } from '../pace-table.component';
import { toPaceAndPhases } from './last-games-table';
import { OffenseDefenseTableComponent } from './offense-defense-table.component';
import { offenseEventsCols, offenseEventsValCols, toPhaseEventsRows, toSituationEventsRows } from './phase-tables';
import { goalkeeperFigures, teamQuickStats } from './team-figures';
import { TeamOverviewComponent } from './team-overview.component';

type PlayerColumn = StatsColumn<IndividualTableRow>;

/** How many of the players' columns are on show before the user chooses. */
const PLAYER_COLUMNS = { wide: 35, phone: 3, wholePhone: 16 };
const CSV_GRANTS = ['view_game', 'dashboard', 'create_game', 'manage_teams'];

/** A team's figures over the chosen games. Its host asks for them. */
@Component({
  selector: 'app-dash-team-stats',
  imports: [
    ActionTableComponent,
    AsyncPipe,
    ColumnChoiceComponent,
    ColumnsSwitchComponent,
    DashboardAccordionComponent,
    EventTablesComponent,
    ExpandAllComponent,
    OffenseDefenseTableComponent,
    PaceTableComponent,
    StatsTableComponent,
    TeamOverviewComponent,
    TranslatePipe,
  ],
  templateUrl: './dash-team-stats.component.html',
  styleUrl: './dash-team-stats.component.scss',
  host: { '(window:resize)': 'onResize()', '[style.display]': "teamAggregated$.value ? null : 'none'" },
})
export class DashTeamStatsComponent extends Dashboard {
  /**
   * Begins with an empty list, so that paceAndPhases$ doesn't have to wait for a first choice of
   * games.
   */
  private readonly chosenGames = new BehaviorSubject<readonly DashboardGameOption[]>([]);

  /** The chosen games; none stands for all. */
  @Input() set season(games: readonly DashboardGameOption[] | null) {
    // Null leaves the last choice in place, while an empty list goes through and brings all games
    // back.
    if (games) this.chosenGames.next(games);
  }
  /** Each one asks for a report. */
  @Input() set printConf(conf: TeamPrintConf | null) {
    // Angular calls the setter only when the bound reference changes, so a second report needs a
    // new object, even with equal contents. The promise isn't awaited, as a setter can't wait.
    if (conf) void this.print(conf);
  }

  overviewAccordionOpen = true;
  offDefAccordionOpen = false;
  teamEventsAccordionOpen = false;
  paceAndPhasesAccordionOpen = false;
  playersAccordionOpen = false;
  gameSystemAccordionOpen = false;

  goalConnectionOffenseVisible = true;
  offenseEventsViewShown = true;
  offenseEventsEqualitySuperiorityViewShown = true;

  // On a phone, whether a table shows all its columns.
  superiorityEqualityTableColsShown = false;
  offenseDefenseTableColsShown = false;
  pacePhasesTableColsShown = false;
  playersTableColsShown = false;
  gameSystemTableColsShown = false;

  /**
   * Repeated configurations of the same mode are held back. Without that, each would load the
   * players' columns again and discard the user's choice of them. A missing configuration counts
   * as not lite.
   */
  private readonly isLite$ = this.confData.pipe(
    map((conf) => conf?.mode === 'LITE_MODE'),
    distinctUntilChanged(),
  );

  /**
   * The host binding reads its current value directly, so the whole component is hidden while that
   * is null.
   */
  protected readonly teamAggregated$ = this.service.teamAggregated$;
  /** Until the next one is there, the sections are only hidden: their tables keep the order that the user chose. */
  protected readonly team$ = this.teamAggregated$.pipe(filter((team) => team !== null));
  protected readonly teamOpponentAggregated$ = this.service.teamOpponentAggregated$;
  protected readonly players$ = this.service.teamPlayers$;
  /**
   * The mappers of these four streams turn null into an empty list, so the tables have no rows
   * rather than an error before the figures are there.
   */
  protected readonly offenseEventsRows$ = this.teamAggregated$.pipe(map(toSituationEventsRows));
  protected readonly defenseEventsRows$ = this.teamOpponentAggregated$.pipe(map(toSituationEventsRows));
  protected readonly offenseEventsValRows$ = this.teamAggregated$.pipe(map(toPhaseEventsRows));
  protected readonly defenseEventsValRows$ = this.teamOpponentAggregated$.pipe(map(toPhaseEventsRows));
  /**
   * The rows come asynchronously. When a new team arrives first, switchMap drops the pending rows
   * of the one before, so that late rows can't replace newer ones.
   */
  protected readonly teamAggregatedTbl3$ = this.teamAggregated$.pipe(
    switchMap((team) => toDefenseEventRows(team, this.translate)),
  );
  protected readonly teamAggregatedTbl4$ = this.teamAggregated$.pipe(
    switchMap((team) => toOffenseEventRows(team, this.translate)),
  );
  /**
   * The configuration itself isn't used by the mapping. It takes part so that the account's id,
   * which the links to the games contain, is read again when a configuration arrives.
   */
  protected readonly paceAndPhases$ = combineLatest([this.service.teamLast6$, this.chosenGames, this.confData]).pipe(
    map(([games, chosen]) => toPaceAndPhases(games, chosen, this.teamAccountId)),
  );
  protected readonly teamPlayers$ = combineLatest([this.players$, this.isLite$]).pipe(
    map(([players, isLite]) => toIndividualTableRows(players, isLite)),
  );
  protected readonly gameSystemStatsView$ = this.service.filteredPlayByPlay$.pipe(
    map(buildGameSystemStatsFromPlayByPlay),
  );

  protected readonly offenseEventsCols = offenseEventsCols;
  protected readonly offenseEventsValCols = offenseEventsValCols;
  /**
   * The columns are copied to make them sortable, which leaves the objects that gameSystemColumns
   * returned as they were.
   */
  protected readonly gameSystemColumns = gameSystemColumns({ name: 'System', width: 140 }, 3).map((column) => ({
    ...column,
    sortable: true,
  }));

  /**
   * All columns that the mode offers. The selected ones below are a part of them, and it is those
   * that the CSV file contains.
   */
  protected playerColumns: readonly PlayerColumn[] = [];
  protected selectedPlayersColumns: readonly PlayerColumn[] = [];

  constructor() {
    super();
    // The field initialisers have run by now and hold on to the service's streams. The reset
    // therefore has to work through these same streams; replaced ones would go unnoticed here.
    this.service.resetAll();
    // This has to stay in the constructor, or another injection context, because
    // takeUntilDestroyed is called without a DestroyRef.
    this.isLite$
      .pipe(
        switchMap((isLite) => individualTableColumnsExtended(isLite, this.translate)),
        takeUntilDestroyed(),
      )
      .subscribe((columns) => {
        this.playerColumns = columns;
        this.showFirstPlayerColumns();
      });
  }

  protected get canDownload(): boolean {
    return this.mayAll(CSV_GRANTS);
  }

  protected setAllOpen(isOpen: boolean): void {
    this.overviewAccordionOpen = isOpen;
    this.offDefAccordionOpen = isOpen;
    this.teamEventsAccordionOpen = isOpen;
    this.paceAndPhasesAccordionOpen = isOpen;
    this.playersAccordionOpen = isOpen;
    this.gameSystemAccordionOpen = isOpen;
  }

  /** A turned device begins with the first columns again. */
  protected onResize(): void {
    // Every resize event starts a timer of its own. Several of them do no harm, as each sets the
    // same state. The user's own choice of players' columns is replaced as well, on a wide screen
    // too.
    setTimeout(() => {
      this.superiorityEqualityTableColsShown = false;
      this.offenseDefenseTableColsShown = false;
      this.pacePhasesTableColsShown = false;
      this.playersTableColsShown = false;
      this.gameSystemTableColsShown = false;
      this.showFirstPlayerColumns();
    }, 100);
  }

  protected onExpandPlayersTableColumnsClick(): void {
    // The switch has to turn first, since showFirstPlayerColumns reads it to find the number of
    // columns.
    this.playersTableColsShown = !this.playersTableColsShown;
    this.showFirstPlayerColumns();
  }

  protected async onDownloadPlayersCSVClick(): Promise<void> {
    // Takes one set of rows and ends its subscription. Only the columns on show are saved, so a
    // phone with its columns folded saves three.
    this.saveAsCsv('Players', this.selectedPlayersColumns, await firstValueFrom(this.teamPlayers$));
  }

  /**
   * Selects from the start of playerColumns: up to 35 columns on a wide screen, and on a phone 3,
   * or 16 once all are asked for. The switch has no effect on a wide screen.
   */
  private showFirstPlayerColumns(): void {
    if (!this.core.isMobileDevice) {
      this.selectedPlayersColumns = this.playerColumns.slice(0, PLAYER_COLUMNS.wide);
      return;
    }
    const count = this.playersTableColsShown ? PLAYER_COLUMNS.wholePhone : PLAYER_COLUMNS.phone;
    // The first column becomes 150 wide and the others lose 12, so one of 60 becomes 48. Copies
    // are changed, not playerColumns itself; otherwise the columns would shrink further with each
    // call.
    const columns = this.playerColumns.slice(0, count);
    // Its cells stand closer together.
    this.selectedPlayersColumns = columns.map(({ width = 0, ...column }, index) => ({
      ...column,
      width: index ? width - 12 : 150,
    }));
  }

  private async print(conf: TeamPrintConf): Promise<void> {
    const { service } = this;
    // A goalkeeper report takes the team's own shot connections, whichever side is on show. Other
    // reports follow the side that the user sees.
    const isOfOwnShots = conf.goalkeeperReport || this.goalConnectionOffenseVisible;
    // Lists only the streams that this kind of report depends on: a goalkeeper report names the
    // team's aggregate alone, and the opponents join when their shots are to be printed.
    const printed = [
      service.teamAggregated$,
      ...(conf.goalkeeperReport ? [] : [service.teamPlayers$, service.teamLast6$, service.filteredPlayByPlay$]),
      ...(isOfOwnShots ? [] : [service.teamOpponentAggregated$]),
    ];
    const team = service.teamAggregated$.value;
    if (!this.canPrint(printed) || !team) return;
    // Comes after the check, so that a refused report leaves the section as it was.
    this.overviewAccordionOpen = true;
    const [goalkeeperSaves, goalkeeperNoGoals] = goalkeeperFigures(team);
    const figures = {
      ...{ quickStats: teamQuickStats(team), goalkeeperSaves, goalkeeperNoGoals },
      connections: buildGoalConnectionSvg(this.core, team, service.teamPlayers$.value),
      shots: toShotConnectionCounters(isOfOwnShots ? team : service.teamOpponentAggregated$.value),
    };
    // Waits until each of the five streams has given a value, then takes that first full set. A
    // stream that stays silent holds the report back.
    const tables = await firstValueFrom(
      combineLatest({
        teamEventsTbl3: this.teamAggregatedTbl3$,
        teamEventsTbl4: this.teamAggregatedTbl4$,
        paceAndPhases: this.paceAndPhases$,
        playersTbl: this.teamPlayers$,
        gameSystemTbl: this.gameSystemStatsView$,
      }),
    );
    const { columns, rows: paceAndPhase } = tables.paceAndPhases;
    const areAllGamesShown = !this.core.isMobileDevice || this.pacePhasesTableColsShown;
    // On a phone with folded columns the report has the labels and the first two games. With five
    // games that is three columns out of six; the label column has no isExtra and so remains.
    const paceAndPhaseColumns = columns.filter(({ isExtra }) => areAllGamesShown || !isExtra);
    const { loadingCtrl, modalCtrl, trans } = this.core;
    generateTeamReportPdf(
      { ...figures, ...tables, ...conf, paceAndPhaseColumns, paceAndPhase },
      loadingCtrl,
      trans,
      modalCtrl,
      conf.selectedTeam,
      conf.selectedTeamData,
      this.core,
    );
  }
}

import { AsyncPipe } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { IonButton, IonRouterLinkWithHref } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, combineLatest, distinctUntilChanged, firstValueFrom, map, switchMap } from 'rxjs';
import type { GameType } from '../../api/model/game.model';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import { CoreService } from '../../core/core.service';
import { DashboardAccordionComponent } from '../../core/widgets/accordion/dashboard-accordion.component';
import { ListPickerComponent } from '../../core/widgets/list-picker/list-picker.component';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { generateTeamReportPdf } from '../../reports/team/team-report-pdf';
import { toDefenseEventRows, toOffenseEventRows } from '../../stats-data/counter-list-mapper';
import {
  buildGameSystemStatsFromPlayByPlay,
  individualTableColumnsExtended,
  type IndividualTableRow,
  toIndividualTableRows,
} from '../../stats-data/player-stats-table-mapper';
import { toShotConnectionCounters } from '../../stats-data/shot-connection-counter-mapper';
import { ActionTableComponent } from '../../stats-views/game-systems/action-table.component';
import { gameSystemColumns } from '../../stats-views/game-systems/game-system-columns';
import { buildGoalConnectionSvg } from '../../stats-views/goal-connections';
import { csvField } from '../csv-field';
import type { DashboardConf, TeamPrintConf } from '../dashboard-conf.model';
import { ExpandAllComponent } from '../expand-all.component';
import { SectionHeadComponent } from '../section-head.component';
import { LINKS, toPaceAndPhases } from './last-games-table';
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
    ColumnsSwitchComponent,
    DashboardAccordionComponent,
    ExpandAllComponent,
    IonButton,
    IonRouterLinkWithHref,
    ListPickerComponent,
    OffenseDefenseTableComponent,
    RouterLink,
    SectionHeadComponent,
    StatsCellDirective,
    StatsTableComponent,
    TeamOverviewComponent,
    TranslatePipe,
  ],
  templateUrl: './dash-team-stats.component.html',
  styleUrl: './dash-team-stats.component.scss',
  host: { '(window:resize)': 'onResize()' },
})
export class DashTeamStatsComponent {
  protected readonly core = inject(CoreService);
  private readonly service = this.core.dashboardsService;
  private readonly confData = new BehaviorSubject<DashboardConf | null>(null);
  private readonly chosenGames = new BehaviorSubject<readonly DashboardGameOption[]>([]);

  @Input() set conf(conf: DashboardConf | null) {
    if (conf) this.confData.next(conf);
  }
  /** The chosen games; none stands for all. */
  @Input() set season(games: readonly DashboardGameOption[] | null) {
    if (games) this.chosenGames.next(games);
  }
  /** Each one asks for a report. */
  @Input() set printConf(conf: TeamPrintConf | null) {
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

  private readonly translate = (text: string) => this.core.i18nService.tg(text);
  private readonly isLite$ = this.confData.pipe(
    map((conf) => conf?.mode === 'LITE_MODE'),
    distinctUntilChanged(),
  );

  protected readonly teamAggregated$ = this.service.teamAggregated$;
  protected readonly teamOpponentAggregated$ = this.service.teamOpponentAggregated$;
  protected readonly players$ = this.service.teamPlayers$;
  protected readonly offenseEventsRows$ = this.teamAggregated$.pipe(map(toSituationEventsRows));
  protected readonly defenseEventsRows$ = this.teamOpponentAggregated$.pipe(map(toSituationEventsRows));
  protected readonly offenseEventsValRows$ = this.teamAggregated$.pipe(map(toPhaseEventsRows));
  protected readonly defenseEventsValRows$ = this.teamOpponentAggregated$.pipe(map(toPhaseEventsRows));
  protected readonly teamAggregatedTbl3$ = this.teamAggregated$.pipe(
    switchMap((team) => toDefenseEventRows(team, this.translate)),
  );
  protected readonly teamAggregatedTbl4$ = this.teamAggregated$.pipe(
    switchMap((team) => toOffenseEventRows(team, this.translate)),
  );
  protected readonly paceAndPhases$ = combineLatest([this.service.teamLast6$, this.chosenGames, this.confData]).pipe(
    map(([games, chosen, conf]) => toPaceAndPhases(games, chosen, conf?.aeOverride ?? this.selectedTeamAccount?.id)),
  );
  protected readonly teamPlayers$ = combineLatest([this.players$, this.isLite$]).pipe(
    map(([players, isLite]) => toIndividualTableRows(players, isLite)),
  );
  protected readonly gameSystemStatsView$ = this.service.filteredPlayByPlay$.pipe(
    map(buildGameSystemStatsFromPlayByPlay),
  );

  protected readonly offenseEventsCols = offenseEventsCols;
  protected readonly offenseEventsValCols = offenseEventsValCols;
  protected readonly totalAvg: readonly StatsColumn[] = [
    { prop: 'template', name: 'Events', width: 180, sortable: true },
    { prop: 'total', name: 'Total', width: 60 },
    { prop: 'average', name: 'Average', width: 70 },
  ];
  protected readonly gameSystemColumns = gameSystemColumns({ name: 'System', width: 140 }, 3).map((column) => ({
    ...column,
    sortable: true,
  }));
  protected readonly LINKS = LINKS;

  /** In the order of the table. */
  private allPlayerColumns: readonly PlayerColumn[] = [];
  /** The same in the order of the picker. */
  protected playerColumns: readonly PlayerColumn[] = [];
  protected selectedPlayersColumns: readonly PlayerColumn[] = [];
  protected readonly nameOfColumn = ({ name }: PlayerColumn): string => name ?? '';

  constructor() {
    this.service.resetAll();
    this.isLite$
      .pipe(
        switchMap((isLite) => individualTableColumnsExtended(isLite, this.translate)),
        takeUntilDestroyed(),
      )
      .subscribe((columns) => {
        this.allPlayerColumns = columns;
        this.playerColumns = [...columns].sort((a, b) => a.prop.localeCompare(b.prop));
        this.showFirstPlayerColumns();
      });
  }

  get selectedType(): GameType | undefined {
    return this.confData.value?.mode;
  }

  protected get isGameSystemEnabled(): boolean {
    const { gameSystems$, gameSystemEnabled$ } = this.core.gameDataService;
    return gameSystems$.value.length > 0 && gameSystemEnabled$.value;
  }

  protected get canDownloadPlayers(): boolean {
    return CSV_GRANTS.every((grant) => this.selectedTeamAccount?.grants?.includes(grant));
  }

  private get selectedTeamAccount() {
    return this.core.accountEquipoService.selectedAccountEquipo$.value;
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
    this.playersTableColsShown = !this.playersTableColsShown;
    this.showFirstPlayerColumns();
  }

  /** However they were tapped, the columns keep their order. */
  protected onSelectColumns(chosen: readonly PlayerColumn[]): void {
    this.selectedPlayersColumns = this.allPlayerColumns.filter((column) => chosen.includes(column));
  }

  protected async onDownloadPlayersCSVClick(): Promise<void> {
    const players = await firstValueFrom(this.teamPlayers$);
    const rows = players.map((player) =>
      Object.fromEntries(
        this.selectedPlayersColumns.map(({ prop }) => [prop, csvField(player[prop as keyof IndividualTableRow])]),
      ),
    );
    if (rows.length) this.core.csvDownloadService.exportArrayOfObjectsToCSV(rows, 'Players');
  }

  private showFirstPlayerColumns(): void {
    if (!this.core.isMobileDevice) {
      this.selectedPlayersColumns = this.allPlayerColumns.slice(0, PLAYER_COLUMNS.wide);
      return;
    }
    const count = this.playersTableColsShown ? PLAYER_COLUMNS.wholePhone : PLAYER_COLUMNS.phone;
    const columns = this.allPlayerColumns.slice(0, count);
    this.selectedPlayersColumns = columns.map((column, index) => ({ ...column, width: index ? 75 : 150 }));
  }

  /** Does nothing while figures that it would print are on their way, or when they could not be read. */
  private async print(conf: TeamPrintConf): Promise<void> {
    const { service } = this;
    const isOfOwnShots = conf.goalkeeperReport || this.goalConnectionOffenseVisible;
    const printed = [
      service.teamAggregated$,
      ...(conf.goalkeeperReport ? [] : [service.teamPlayers$, service.teamLast6$, service.filteredPlayByPlay$]),
      ...(isOfOwnShots ? [] : [service.teamOpponentAggregated$]),
    ];
    const team = service.teamAggregated$.value;
    if (!team || !printed.every(({ isAnswered }) => isAnswered)) return;
    this.overviewAccordionOpen = true;
    const [goalkeeperSaves, goalkeeperNoGoals] = goalkeeperFigures(team);
    const figures = {
      ...{ quickStats: teamQuickStats(team), goalkeeperSaves, goalkeeperNoGoals },
      connections: buildGoalConnectionSvg(this.core, team, service.teamPlayers$.value),
      shots: toShotConnectionCounters(isOfOwnShots ? team : service.teamOpponentAggregated$.value),
    };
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

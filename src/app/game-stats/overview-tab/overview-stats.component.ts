/*
 * Shows both teams over the whole game and, below that, four tables of attacks against the defence
 * system that is picked by its tab. The inputs bring one list of rows for each system. A change of
 * inputs and a change of tab both end in the same step, which copies the rows of the picked system
 * into the selected lists. The tables read those copies and not the inputs, so they still have
 * rows while new inputs are incomplete. Team names come from the aggregated rows and are built
 * into the columns, which are therefore made anew when those rows change.
 */
import { ChangeDetectionStrategy, Component, inject, Input, type OnChanges, type SimpleChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger } from '../../core/logger';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import type {
  OverviewStatsAggregatedViewModel,
  OverviewStatsByPhaseModel,
  OverviewStatsExtendedOffenseSystemByPhaseModel,
  PhaseSlot,
} from '../../stats-library';
import { type DefenseRow, phaseColumns, situationColumns, teamColumns } from './overview-columns';

/** A list of rows for each of the five defence systems. */
type PerDefense<Row> = readonly (readonly Row[])[];

/**
 * Phases without an entry here are shown by their key, see phaseName.
 */
const phaseNames: Partial<Record<PhaseSlot, string>> = {
  OFFENSE_POSITIONAL: 'OFFENSE POSITIONAL',
  COUNTER_GOAL: 'COUNTER GOAL',
  FAST_BREAK: 'FAST BREAK',
};

/** Both teams over the whole game, then their attacks against one defence system at a time. */
@Component({
  selector: 'app-overview-stats',
  imports: [
    ColumnsSwitchComponent,
    CustomTabComponent,
    CustomTabsComponent,
    StatsCellDirective,
    StatsTableComponent,
    TranslatePipe,
  ],
  templateUrl: './overview-stats.component.html',
  styleUrl: './overview-stats.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewStatsComponent implements OnChanges {
  private readonly logger = inject(Logger);

  /** Home first. */
  @Input() overviewStatsAggregatedViewModel: readonly OverviewStatsAggregatedViewModel[] | null = [];
  /**
   * The outer index of this and the next three inputs is the position in defenseSystems. A list of
   * another length, or null, leaves its table as it is.
   */
  @Input() homeOverviewStatsByPhaseModelList: PerDefense<OverviewStatsByPhaseModel> | null = [];
  @Input() visitorOverviewStatsByPhaseModelList: PerDefense<OverviewStatsByPhaseModel> | null = [];
  @Input() homeOverStatsOffenseSystemModelList: PerDefense<OverviewStatsExtendedOffenseSystemByPhaseModel> | null = [];
  @Input() visitorOverStatsOffenseSystemModelList: PerDefense<OverviewStatsExtendedOffenseSystemByPhaseModel> | null =
    [];

  /**
   * What the tables show now. These outlive an input that is null or incomplete, because they are
   * only overwritten once a full set has come.
   */
  selectedHomeOverviewStatsByPhaseModelList: readonly OverviewStatsByPhaseModel[] = [];
  selectedVisitorOverviewStatsByPhaseModelList: readonly OverviewStatsByPhaseModel[] = [];
  selectedHomeOverStatsOffenseSystemModelList: readonly OverviewStatsExtendedOffenseSystemByPhaseModel[] = [];
  selectedVisitorOverStatsOffenseSystemModelList: readonly OverviewStatsExtendedOffenseSystemByPhaseModel[] = [];

  /**
   * The order must match that of the input lists, since a position found here is used as an index
   * there. A tab is recognised by its desc, so that text must equal the label which
   * onSelectDefenseSystem receives.
   */
  readonly defenseSystems = [
    { code: '6_0', desc: 'Against 6:0' },
    { code: '5_1', desc: 'Against 5:1' },
    { code: '3_2_1', desc: 'Against 3:2:1' },
    { code: '4_2', desc: 'Against 4:2' },
    { code: 'OTHER', desc: 'Against OTHER' },
  ];
  selectedDefenseSystem: unknown = '6_0';
  teamsAllColsShown = false;
  defenseSystemAllColsShown = false;

  protected readonly teamColumns = teamColumns;
  /**
   * Built before the inputs are set, hence with the placeholder names until the first aggregated
   * rows arrive.
   */
  protected defenseColumns = this.createDefenseColumns();
  private _selectedDefenseIndex = 0;

  get homeTeamName(): string {
    return this.teamNames[0];
  }

  get visitorTeamName(): string {
    return this.teamNames[1];
  }

  ngOnChanges(changes: SimpleChanges): void {
    // A falsy input gets its previous value back, or an empty list if it had none: rows followed
    // by null stay, while null at the start becomes []. An empty list is truthy and does replace
    // the old rows.
    for (const [name, { currentValue, previousValue }] of Object.entries(changes)) {
      this.logger.debug(`OverviewStatsComponent.${name}`, currentValue);
      // Nothing at all isn't news.
      if (!currentValue) Object.assign(this, { [name]: previousValue ?? [] });
    }
    // Has to follow the loop, because the names are read from the input that the loop may just
    // have restored.
    if (changes['overviewStatsAggregatedViewModel']) this.defenseColumns = this.createDefenseColumns();
    this.assignOverviewStatsByPhaseModelList();
  }

  onSelectDefenseSystem(label: unknown): void {
    this.selectedDefenseSystem = label;
    // findIndex gives -1 for an unknown label, which becomes 0, the first system. 'Against 3:2:1'
    // gives 2.
    this._selectedDefenseIndex = Math.max(
      0,
      this.defenseSystems.findIndex(({ desc }) => desc === label),
    );
    this.assignOverviewStatsByPhaseModelList();
  }

  /**
   * Each list is decided on its own, so one side may be renewed while the other keeps its rows.
   * Only undefined keeps the old rows: a system without any rows gives [] and empties its table.
   */
  assignOverviewStatsByPhaseModelList(): void {
    this.selectedHomeOverviewStatsByPhaseModelList =
      this.rowsAgainstDefense(this.homeOverviewStatsByPhaseModelList) ?? this.selectedHomeOverviewStatsByPhaseModelList;
    this.selectedVisitorOverviewStatsByPhaseModelList =
      this.rowsAgainstDefense(this.visitorOverviewStatsByPhaseModelList) ??
      this.selectedVisitorOverviewStatsByPhaseModelList;
    this.selectedHomeOverStatsOffenseSystemModelList =
      this.rowsAgainstDefense(this.homeOverStatsOffenseSystemModelList) ??
      this.selectedHomeOverStatsOffenseSystemModelList;
    this.selectedVisitorOverStatsOffenseSystemModelList =
      this.rowsAgainstDefense(this.visitorOverStatsOffenseSystemModelList) ??
      this.selectedVisitorOverStatsOffenseSystemModelList;
  }

  onExpandTeamsTableColumnsClick(): void {
    this.teamsAllColsShown = !this.teamsAllColsShown;
  }

  onExpandDefenseSystemTableColumnsClick(): void {
    this.defenseSystemAllColsShown = !this.defenseSystemAllColsShown;
  }

  getRowClass({ teamName }: OverviewStatsAggregatedViewModel): string {
    return teamName === this.homeTeamName ? 'home' : 'visitor';
  }

  /**
   * Home and visitor alternate, first by phase and then by situation. The outer array is new on
   * each read, but the columns and rows in it stay the same objects until they are assigned anew.
   */
  protected get defenseTables(): { columns: readonly StatsColumn<DefenseRow>[]; rows: readonly DefenseRow[] }[] {
    const [home, visitor] = this.defenseColumns;
    return [
      { columns: home.byPhase, rows: this.selectedHomeOverviewStatsByPhaseModelList },
      { columns: visitor.byPhase, rows: this.selectedVisitorOverviewStatsByPhaseModelList },
      { columns: home.bySituation, rows: this.selectedHomeOverStatsOffenseSystemModelList },
      { columns: visitor.bySituation, rows: this.selectedVisitorOverStatsOffenseSystemModelList },
    ];
  }

  protected phaseName(phase: PhaseSlot): string {
    return phaseNames[phase] ?? phase;
  }

  /**
   * Names are taken only from exactly two rows, in their order, so the first is home. Any other
   * count gives the placeholders. There are thus two names in either case, which the destructuring
   * in defenseTables relies on.
   */
  private get teamNames(): string[] {
    const teams = this.overviewStatsAggregatedViewModel ?? [];
    return teams.length === 2 ? teams.map(({ teamName }) => teamName) : ['HOME TEAM', 'AWAY TEAM'];
  }

  private createDefenseColumns() {
    return this.teamNames.map((name) => ({ byPhase: phaseColumns(name), bySituation: situationColumns(name) }));
  }

  /** Nothing while the game is counted anew: then the tables keep what they show. */
  private rowsAgainstDefense<Row extends { phase: PhaseSlot }>(lists: PerDefense<Row> | null): Row[] | undefined {
    // Also true for null, whose length reads as undefined. Past this line the index from 0 to 4 is
    // sure to find a list.
    if (lists?.length !== this.defenseSystems.length) return undefined;
    return lists[this._selectedDefenseIndex].filter(({ phase }) => phase !== 'PHASE_UNDEFINED');
  }
}

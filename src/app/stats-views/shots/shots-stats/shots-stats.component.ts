/*
 * Prepares the shots of a game for two sides of one page: goal counters become ring values,
 * goalkeeper records become table rows, and the marked connection counters are passed on for the
 * shot picture. The ring values cross over, as one team's shots are what the other's goalkeepers
 * face. `sides` gathers all this into two objects of the same shape, so that home and visitors can
 * be drawn alike. Each side switches its extra columns separately.
 */
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { DoughnutComponent } from '../../../core/widgets/doughnut/doughnut.component';
import { ColumnsSwitchComponent } from '../../../core/widgets/stats-table/columns-switch.component';
import type { StatsColumn } from '../../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../../core/widgets/stats-table/stats-table.component';
import type { GoalkeeperEfficiency } from '../../../stats-library';
import type { CounterModel } from '../../../stats-library/counter.model';
import { formatFigure } from '../../../stats-library/figure-text';
import { type GoalkeeperRing, goalkeeperRings, shotsReceived } from '../../goalkeeper-rings';
import { ExecutionPositionComponent } from '../execution-position/execution-position.component';
import { type GoalkeeperEfficiencyRow, toGoalkeeperEfficiencyRow } from './goalkeeper-efficiency-row';

interface Side {
  name: 'home' | 'visitor';
  label: string;
  goalCounters: readonly CounterModel[];
  /**
   * Counters by zone and cell, unlike `goalCounters`, which holds the plain events of the same
   * team.
   */
  connectionCounters: readonly CounterModel[];
  goalkeepers: readonly GoalkeeperEfficiencyRow[];
  areAllColumnsShown: boolean;
  /**
   * Flips the flag of this side only; the object itself is a snapshot and doesn't change.
   */
  toggleColumns: () => void;
  rings: readonly GoalkeeperRing[];
}

/**
 * Describes a column with a percentage. `isExtra` marks those that a phone hides until the columns
 * are expanded.
 */
const period = (
  prop: keyof GoalkeeperEfficiencyRow,
  name: string,
  width: number,
  isExtra = false,
): StatsColumn<GoalkeeperEfficiencyRow> => ({
  prop,
  name,
  width,
  isExtra,
  // `Number` is needed because a row also holds the goalkeeper's label, so the type of `row[prop]`
  // includes strings. A value of 66.67 reads "66.7 %".
  text: (row) => `${formatFigure(Number(row[prop]))} %`,
});

/**
 * Makes the table of the first half and that of the second from one set of widths, so their
 * columns line up. The last column differs in meaning: `totalFH` is the mean of the first half,
 * `total` that of the whole game.
 */
const tablesWith = (
  label: number,
  minutes: number,
  extraTime: number,
  total: number,
): StatsColumn<GoalkeeperEfficiencyRow>[][] => {
  const goalkeeper = { prop: 'goalkeeperLabel', name: 'Goalkeeper', width: label };
  return [
    [
      goalkeeper,
      period('min10eff', 'Min 10', minutes),
      period('min20eff', 'Min 20', minutes),
      period('min30eff', 'Min 30', minutes),
      period('extraFHeff', 'Extra Time', extraTime, true),
      period('totalFH', 'Total FH', total, true),
    ],
    [
      goalkeeper,
      period('min40eff', 'Min 40', minutes),
      period('min50eff', 'Min 50', minutes),
      period('min60eff', 'Min 60', minutes),
      period('extraSHeff', 'Extra Time', extraTime, true),
      period('total', 'Total', total, true),
    ],
  ];
};
/** So narrow that a tablet has room for both teams. */
const TABLES = tablesWith(124, 58, 84, 62);
/**
 * The four columns that stay visible take 160 + 3 × 70 = 370, and all six take 540, against 444 in
 * the other set.
 */
const MOBILE_TABLES = tablesWith(160, 70, 90, 80);

/** Where both teams of a game shot, and how their goalkeepers did against it. */
@Component({
  selector: 'app-shots-stats',
  imports: [ColumnsSwitchComponent, DoughnutComponent, ExecutionPositionComponent, StatsTableComponent, TranslatePipe],
  templateUrl: './shots-stats.component.html',
  styleUrl: './shots-stats.component.scss',
})
export class ShotsStatsComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /**
   * Keeps the list for the home side but fills the visitors' rings from it. With 3 goals, 2 saves
   * and 1 miss they get [3, 2] and [3, 3].
   */
  @Input() set homeGoalCounters(counters: readonly CounterModel[] | null) {
    this.homeCounters = counters ?? [];
    this.logger.debug('ShotsStatsComponent.homeGoalCounters', counters);
    // A team's goalkeepers face the shots of the other team.
    const received = shotsReceived(this.homeCounters);
    // Without a result the rings keep their last values instead of falling back to 0, while the
    // stored counters are replaced all the same.
    if (!received) return;
    [this.visitorGoalSavesValues, this.visitorGoalNoGoalValues] = received;
  }
  /**
   * The mirror image: the visitors' shots fill the home rings. Swapping the targets would credit
   * goalkeepers with saves from shots of their own team.
   */
  @Input() set visitorGoalCounters(counters: readonly CounterModel[] | null) {
    this.visitorCounters = counters ?? [];
    this.logger.debug('ShotsStatsComponent.visitorGoalCounters', counters);
    const received = shotsReceived(this.visitorCounters);
    if (!received) return;
    [this.homeGoalSavesValues, this.homeGoalNoGoalValues] = received;
  }
  /** With keys marked by `shotTransform`, like the visitors'. */
  @Input() homeGoalConnectionCounter: readonly CounterModel[] = [];
  @Input() visitorGoalConnectionCounter: readonly CounterModel[] = [];
  /**
   * Null empties the tables, unlike the rings and the labels, which can outlast an unusable input.
   * The means are worked out here once, not at each drawing.
   */
  @Input() set homeGoalkeeperEfficiencyCounters(records: readonly GoalkeeperEfficiency[] | null) {
    this.logger.debug('HomeGoalKeeperEfficiency: ', records);
    this.homeEfficiencyTableModel = (records ?? []).map(toGoalkeeperEfficiencyRow);
  }
  @Input() set visitorGoalkeeperEfficiencyCounters(records: readonly GoalkeeperEfficiency[] | null) {
    this.logger.debug('VisitorGoalKeeperEfficiency: ', records);
    this.visitorEfficiencyTableModel = (records ?? []).map(toGoalkeeperEfficiencyRow);
  }
  /**
   * An empty or missing name is ignored, so a heading doesn't vanish when a later update comes
   * without one.
   */
  @Input() set homeTeamLabel(label: string | null | undefined) {
    if (label) this.homeLabel = label;
  }
  @Input() set visitorTeamLabel(label: string | null | undefined) {
    if (label) this.visitorLabel = label;
  }

  /**
   * Pairs of goals received and saves; the `NoGoal` pairs set the goals against saves and misses
   * together. Both start at 0 until the other team's counters arrive.
   */
  homeGoalSavesValues = [0, 0];
  homeGoalNoGoalValues = [0, 0];
  visitorGoalSavesValues = [0, 0];
  visitorGoalNoGoalValues = [0, 0];
  homeEfficiencyTableModel: GoalkeeperEfficiencyRow[] = [];
  visitorEfficiencyTableModel: GoalkeeperEfficiencyRow[] = [];
  /**
   * Belongs to the home side.
   */
  tablesAllColsShown = false;
  /**
   * Belongs to the visitors, although the name speaks of goalkeepers: both sides have the same
   * tables.
   */
  tablesGKAllColsShown = false;

  protected readonly ringColors = ['#ECB22E', '#2EB67D'];
  private homeCounters: readonly CounterModel[] = [];
  private visitorCounters: readonly CounterModel[] = [];
  private homeLabel = '';
  private visitorLabel = '';

  /**
   * Returns one of two constants, so repeated reads give the same arrays as long as the device
   * flag stays the same.
   */
  protected get tables(): StatsColumn<GoalkeeperEfficiencyRow>[][] {
    return this.core.isMobileDevice ? MOBILE_TABLES : TABLES;
  }

  /**
   * Each read builds new objects, functions and rings from the current fields, so the result must
   * not be compared by identity. `name` is what stays the same for a side.
   */
  protected get sides(): Side[] {
    return [
      {
        name: 'home',
        label: this.homeLabel,
        goalCounters: this.homeCounters,
        connectionCounters: this.homeGoalConnectionCounter,
        goalkeepers: this.homeEfficiencyTableModel,
        areAllColumnsShown: this.tablesAllColsShown,
        // An arrow function keeps `this`, which would be lost if the method itself were handed
        // over.
        toggleColumns: () => this.onExpandTableColumnsClick(),
        rings: goalkeeperRings(this.homeGoalSavesValues, this.homeGoalNoGoalValues),
      },
      {
        name: 'visitor',
        label: this.visitorLabel,
        goalCounters: this.visitorCounters,
        connectionCounters: this.visitorGoalConnectionCounter,
        goalkeepers: this.visitorEfficiencyTableModel,
        areAllColumnsShown: this.tablesGKAllColsShown,
        toggleColumns: () => this.onExpandGKTableColumnsClick(),
        rings: goalkeeperRings(this.visitorGoalSavesValues, this.visitorGoalNoGoalValues),
      },
    ];
  }

  /**
   * Switches the home side; `onExpandGKTableColumnsClick` does the same for the visitors.
   */
  onExpandTableColumnsClick(): void {
    this.tablesAllColsShown = !this.tablesAllColsShown;
  }

  onExpandGKTableColumnsClick(): void {
    this.tablesGKAllColsShown = !this.tablesGKAllColsShown;
  }
}

/*
 * Prepares the field players' table, the goalkeepers' table and the goal-by-goal tables. Setters
 * keep the last usable input and then rebuild what depends on it: width, players and the column
 * switch lead to updateTables, goals and team names to updateGoalByGoal. Both rebuild from stored
 * fields, so the inputs may arrive in any order. The device flag is read only during updateTables,
 * so a change of it takes effect with the next rebuild.
 */
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { ColumnsSwitchComponent } from '../../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../../core/widgets/stats-table/stats-table.component';
import {
  type ColumnDefinition,
  EVENT_ICON_FOLDER,
  eventIconLegend,
  type EventIcon,
  goalByGoalRows,
  goalkeeperEventIcons,
  goalkeeperTimelineColumns,
  goalkeeperTimelineColumnsShort,
  mergeGoalByGoal,
  playerEventIcons,
  playerTimelineColumns,
  playerTimelineColumnsShort,
} from '../../table-definitions';
import type {
  AccumulatedCounter,
  SimplifiedPlayerEventCounters,
  SimplifiedPlayerStatsViewModel,
} from '../../../stats-library';
import { formatFigure } from '../../../stats-library/figure-text';
import { EventIconsPipe } from './event-icons.pipe';

type Player = SimplifiedPlayerStatsViewModel;
type PlayerColumn = StatsColumn<Player>;
type GoalByGoalCell = string | number;

interface PlayerTable {
  columns: readonly PlayerColumn[];
  players: readonly Player[];
  icons: readonly EventIcon[];
}

/**
 * In windows of these widths the sums stand beside the players, and only the parts of the game scroll. A phone has no
 * room for both.
 */
const [NARROWEST_WITH_SUMS, NARROW_WIDTH] = [600, 930];
/**
 * Index of the first sum in the full column lists: 0 is the player, and 1 to 10 are the parts of
 * the game. Adding or removing a part there means changing this number as well.
 */
const FIRST_SUM = 11;
const GOALS_IN_TABLE = 50;

/** What each player of a team did in every part of a game, and the goals of both teams in their order. */
@Component({
  selector: 'app-quick-stats-team',
  imports: [ColumnsSwitchComponent, EventIconsPipe, StatsCellDirective, StatsTableComponent, TranslatePipe],
  templateUrl: './quick-stats-team.component.html',
  styleUrl: './quick-stats-team.component.scss',
})
export class QuickStatsTeamComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /** The window's inner width. */
  @Input() set screenWidth(width: number) {
    // Pinned from 600 up to and including 929. A width of 0 also counts as pinned, which matches
    // the field's starting value.
    this.areSumsPinned = width < NARROW_WIDTH && (width >= NARROWEST_WITH_SUMS || !width);
    this.updateTables();
  }
  @Input() set simplifiedPlayerModels(players: readonly Player[] | null | undefined) {
    // Missing players keep the former tables, whereas an empty list is taken over and empties
    // them.
    if (!players) return;
    this.logger.debug('QuickStatsTeamComponent.SimplifiedPlayerStats', players);
    this.players = players;
    this.updateTables();
  }
  /** The goals of the home team, then those of the visitors. What follows them isn't used. */
  @Input() set accumulatedCounterListWithTiming(lists: readonly (readonly AccumulatedCounter[])[] | null) {
    this.logger.debug('QuickStatsTeamComponent.accumulatedCounterListWithTiming', lists);
    // A missing or empty outer list keeps the goals already shown. Two empty inner lists do pass,
    // and leave no goal-by-goal table.
    if (!lists?.length) return;
    const [home, visitor] = lists
      .slice(0, 2)
      .map((points) =>
        points.map(({ minuteOfGame, accumulatedCounter }) => ({ x: minuteOfGame, y: accumulatedCounter })),
      );
    // The points hold the minute as x and the team's running score as y, and are merged here into
    // one sequence for both teams.
    this.goals = mergeGoalByGoal(home, visitor);
    this.updateGoalByGoal();
  }
  /** Home first. */
  @Input() set teamLabels(teams: readonly { teamName: string }[] | null) {
    this.logger.debug('QuickStatsTeamComponent.teamLabels', teams);
    // Names already known survive a missing or empty list.
    if (!teams?.length) return;
    this.teamNames = teams.map(({ teamName }) => teamName);
    this.updateGoalByGoal();
  }

  playerPerformanceTableAllColsShown = false;
  protected tables: PlayerTable[] = [];
  /** Fifty goals a table, two rows each. */
  protected goalByGoalTables: GoalByGoalCell[][][] = [];
  protected readonly eventIconLegend = eventIconLegend;
  protected readonly iconFolder = EVENT_ICON_FOLDER;
  protected readonly formatFigure = formatFigure;

  private players: readonly Player[] = [];
  private areSumsPinned = true;
  private goals: ReturnType<typeof mergeGoalByGoal> = [];
  private teamNames: string[] = [];

  /**
   * Flips the stored state instead of taking the switch's new value, so it must run exactly once
   * for each change of the switch.
   */
  onExpandPlayerPerformanceTableColumnsClick(): void {
    this.playerPerformanceTableAllColsShown = !this.playerPerformanceTableAllColsShown;
    this.updateTables();
  }

  /**
   * The two names in the cast stand for the two kinds of field, a plain number and a bucket of
   * counters; the actual prop may be another one. isNumber can tell the results apart.
   */
  protected valueOf(player: Player, { prop }: PlayerColumn): number | SimplifiedPlayerEventCounters {
    return player[prop as 'assists' | 'extra1Bucket'];
  }

  protected isNumber(value: unknown): value is number {
    return typeof value === 'number';
  }

  /**
   * Team names and the blanks for the other team's goals fall under no-goal; only a positive score
   * marks a goal.
   */
  protected getCellClass(cell: GoalByGoalCell): string {
    return this.isNumber(cell) && cell > 0 ? 'is-goal' : 'no-goal';
  }

  private updateTables(): void {
    const isGoalkeeper = ({ playerPosition }: Player) => playerPosition === 'gk';
    // The switch matters on a mobile device only; elsewhere all columns show whatever its state.
    const areBucketsShown = this.playerPerformanceTableAllColsShown || !this.core.isMobileDevice;
    // The same test splits the players, once negated, so each player lands in exactly one table.
    // Field players come first.
    this.tables = [
      {
        columns: this.columnsOf(areBucketsShown ? playerTimelineColumns : playerTimelineColumnsShort),
        players: this.players.filter((player) => !isGoalkeeper(player)),
        icons: playerEventIcons,
      },
      {
        columns: this.columnsOf(areBucketsShown ? goalkeeperTimelineColumns : goalkeeperTimelineColumnsShort),
        players: this.players.filter(isGoalkeeper),
        icons: goalkeeperEventIcons,
      },
    ];
  }

  private columnsOf(definitions: readonly ColumnDefinition[]): PlayerColumn[] {
    // The first column is the player's and is always frozen. The sums join it only while they are
    // pinned, and a list shorter than twelve columns has none to freeze.
    return definitions.map(({ prop, name }, index) => ({
      prop,
      name,
      width: widthOf(name, !index),
      frozenLeft: !index || (this.areSumsPinned && index >= FIRST_SUM),
      cellClass: () => getCellClassPlayerTable(prop),
    }));
  }

  private updateGoalByGoal(): void {
    const rows = goalByGoalRows(this.teamNames[0], this.teamNames[1], this.goals);
    // Cell 0 holds the team name, so the tables start at cells 1 and 51. A start is dropped when
    // neither row has a number there, which means that the sequence ended earlier. With 51 goals
    // the second table holds one goal, and its other 49 slots are filled with blanks.
    this.goalByGoalTables = [1, 1 + GOALS_IN_TABLE]
      .filter((first) => rows.some((row) => this.isNumber(row[first])))
      .map((first) =>
        rows.map((row) => [row[0], ...Array.from({ length: GOALS_IN_TABLE }, (_, slot) => row[first + slot] ?? '')]),
      );
  }
}

/** Extra time closes a half. */
function getCellClassPlayerTable(prop: string): string {
  return ['extra1Bucket', 'extra2Bucket'].includes(prop) ? 'ends-half' : '';
}

function widthOf(heading: string, isPlayer: boolean): number {
  // The player column is the widest; of the others, a heading with a percent sign such as LB% gets
  // 59 and the rest get 50.
  if (isPlayer) return 110;
  return heading.includes('%') ? 59 : 50;
}

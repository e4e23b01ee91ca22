/*
 * Shows one team at a time in one of three tables: its players' figures, its players' events or
 * the events of the whole team. Changed inputs pass through ngOnChanges, which sorts the players,
 * finds the maxima for the bars and pushes the event counters into subjects. From these, streams
 * of translated rows are made. The template reads the selected side through the team getter, so it
 * needn't tell home from visitor itself.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input, type OnChanges, type SimpleChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, type Observable, switchMap } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { ColumnsSwitchComponent } from '../../core/widgets/stats-table/columns-switch.component';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import { type StatsTemplateRow, toDefenseEventRows, toOffenseEventRows } from '../../stats-data/counter-list-mapper';
import type { IndividualStatsEventRow, TeamEventCounters, TeamOverviewViewModel } from '../../stats-library';
import { type BarField, barFields, barOwners, completeColumns, liteColumns, teamEventColumns } from './team-columns';

/**
 * The figure of each column that counts as 100% for the bars of one team.
 */
type Maxima = Record<BarField, number>;

/** The players of one team with their figures or events, or the events of the whole team. */
@Component({
  selector: 'app-team-stats',
  imports: [
    AsyncPipe,
    ColumnsSwitchComponent,
    CustomTabComponent,
    CustomTabsComponent,
    StatsCellDirective,
    StatsTableComponent,
    TranslatePipe,
  ],
  templateUrl: './team-stats.component.html',
  styleUrl: './team-stats.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamStatsComponent implements OnChanges {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  @Input() isPublic = false;
  /**
   * Replaced in ngOnChanges by a sorted copy, so after a change this is no longer the array that
   * the parent passed.
   */
  @Input() homeTeamOverStats: readonly TeamOverviewViewModel[] | null = [];
  @Input() visitorTeamOverStats: readonly TeamOverviewViewModel[] | null = [];
  @Input() homeTeamEventCounters: TeamEventCounters | null = null;
  @Input() visitorTeamEventCounters: TeamEventCounters | null = null;
  @Input() homePlayerEventsTbl$?: Observable<readonly IndividualStatsEventRow[]>;
  @Input() visitorPlayerEventsTbl$?: Observable<readonly IndividualStatsEventRow[]>;

  /**
   * The code decides which side is shown. The name stays empty until a team is chosen, so the team
   * getter takes the name from the players instead.
   */
  selectedTeam: { code: 'home' | 'visitor'; name: string } = { code: 'home', name: '' };
  /** By its English name, so that a change of language leaves it open. */
  selectedTable: unknown = 'Players Table';
  tablesAllColsShown = false;

  protected readonly tables = ['Players Table', 'Player Events Table', 'Team Events Table'];
  protected readonly barFields = barFields;
  protected readonly teamEventColumns = teamEventColumns;

  /**
   * Without players each maximum is 0, which barOf can handle before any input has arrived.
   */
  private homeTeamOverStatsMax = this.calculateMax([]);
  private visitorTeamOverStatsMax = this.calculateMax([]);
  private readonly homeCounters$ = new BehaviorSubject<TeamEventCounters | null>(null);
  private readonly visitorCounters$ = new BehaviorSubject<TeamEventCounters | null>(null);
  /**
   * Translating takes time, so switchMap drops the rows of older counters when newer ones arrive
   * first. The subject has to be declared above, because fields are initialised in order.
   */
  private readonly homeEvents$ = this.homeCounters$.pipe(switchMap((counters) => this.eventRows(counters)));
  private readonly visitorEvents$ = this.visitorCounters$.pipe(switchMap((counters) => this.eventRows(counters)));

  /**
   * Taken from the first player, so a team without players has an empty name.
   */
  get homeTeamName(): string {
    return this.homeTeamOverStats?.[0]?.teamName ?? '';
  }

  get visitorName(): string {
    return this.visitorTeamOverStats?.[0]?.teamName ?? '';
  }

  ngOnChanges(changes: SimpleChanges): void {
    for (const [name, { currentValue }] of Object.entries(changes)) {
      this.logger.debug(`TeamStatsComponent.${name}`, currentValue);
    }
    if (changes['homeTeamOverStats']) {
      // Writing to an input from inside doesn't call ngOnChanges again, so this can't loop.
      this.homeTeamOverStats = mostPlayedFirst(this.homeTeamOverStats);
      this.homeTeamOverStatsMax = this.calculateMax(this.homeTeamOverStats);
    }
    if (changes['visitorTeamOverStats']) {
      this.visitorTeamOverStats = mostPlayedFirst(this.visitorTeamOverStats);
      this.visitorTeamOverStatsMax = this.calculateMax(this.visitorTeamOverStats);
    }
    if (changes['homeTeamEventCounters']) this.homeCounters$.next(this.homeTeamEventCounters);
    if (changes['visitorTeamEventCounters']) this.visitorCounters$.next(this.visitorTeamEventCounters);
  }

  /** The longest bar of each column. A goalkeeper's efficiency of -100 is none. */
  calculateMax(players: readonly TeamOverviewViewModel[]): Maxima {
    // The leading 0 keeps an empty list from giving -Infinity and negative figures from becoming
    // the maximum; a missing figure counts as 0. With -100, 0 and 42.6 the best is 42.6.
    const best = (field: BarField) => Math.max(0, ...players.map((player) => player[field] || 0));
    return Object.fromEntries(barFields.map((field) => [field, best(field)])) as Maxima;
  }

  /**
   * Any label other than the visitor's name selects the home team.
   */
  setTeamSelected(label: unknown): void {
    this.selectedTeam =
      label === this.visitorName
        ? { code: 'visitor', name: this.visitorName }
        : { code: 'home', name: this.homeTeamName };
  }

  setTableSelected(table: unknown): void {
    this.selectedTable = table;
    // Each table begins with its short set of columns; a change of team leaves the setting alone.
    this.tablesAllColsShown = false;
  }

  onExpandTableColumnsClick(): void {
    this.tablesAllColsShown = !this.tablesAllColsShown;
  }

  /**
   * Read anew at each check of the view, not subscribed to. Any mode other than the complete one
   * gets the lite columns.
   */
  protected get columns(): typeof completeColumns {
    return this.core.gameService.gameMode$.value === 'COMPLETE_MODE' ? completeColumns : liteColumns;
  }

  /**
   * The object is new at each read, but its streams are the same fields or inputs each time. Were
   * a stream built here, the async pipe would see a new one at each check and subscribe again.
   */
  protected get team() {
    return this.selectedTeam.code === 'home'
      ? {
          name: this.homeTeamName,
          players: this.homeTeamOverStats ?? [],
          maxima: this.homeTeamOverStatsMax,
          playerEvents$: this.homePlayerEventsTbl$,
          events$: this.homeEvents$,
        }
      : {
          name: this.visitorName,
          players: this.visitorTeamOverStats ?? [],
          maxima: this.visitorTeamOverStatsMax,
          playerEvents$: this.visitorPlayerEventsTbl$,
          events$: this.visitorEvents$,
        };
  }

  /** In percent of the team's best; nothing where the player's figure isn't compared. */
  protected barOf(player: TeamOverviewViewModel, field: BarField, maxima: Maxima): number | null {
    // One goal against a best of 4 gives 25. If the best is 0, 0 / 0 is NaN and becomes 0, an
    // empty bar, whereas null means no bar at all.
    return barOwners[field](player) ? (player[field] / maxima[field]) * 100 || 0 : null;
  }

  /** The team's events in defence and in attack, row by row from their two sides. */
  private eventRows(counters: TeamEventCounters | null): Promise<StatsTemplateRow[][]> {
    const translate = (text: string) => this.core.i18nService.tg(text);
    // Promise.all keeps this order, defence before attack, whichever is translated first.
    return Promise.all([toDefenseEventRows(counters, translate), toOffenseEventRows(counters, translate)]);
  }
}

/**
 * Sorts a copy, because sort works in place and the array belongs to the parent. Equal times keep
 * their order, and null becomes an empty list.
 */
function mostPlayedFirst(players: readonly TeamOverviewViewModel[] | null): TeamOverviewViewModel[] {
  return [...(players ?? [])].sort((a, b) => b.totalMinutes - a.totalMinutes);
}

/*
 * Picks one player out of lists that hold everybody and shows his figures. The setters store each
 * list as it arrives, and showPlayer then cuts out the rows of the chosen id, after a change of
 * inputs as well as after a choice. The id is announced to the host, which is expected to fill the
 * inputs for the selected player in return. A stored list gives way only to one with entries, so
 * the tables hold still while a game is counted anew.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  type OnInit,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import type { AdvancedStatsPlayerModel } from '../../stats-consumers/game-seed.service';
import type { PlayerEventEntry } from '../../stats-consumers/player-event-entry.model';
import type {
  CounterModel,
  IndividualStatsDiscipline,
  IndividualStatsEventList,
  IndividualStatsEventPair,
  IndividualStatsGoalList,
  IndividualStatsGoalRow,
  IndividualStatsKpiList,
  PlayTimeInfo,
} from '../../stats-library';
import { ExecutionPositionComponent } from '../../stats-views/shots/execution-position/execution-position.component';
import {
  eventColumns1,
  eventColumns2,
  eventColumns3,
  eventListColumns,
  goalEventColumns,
  type KpiRow,
} from './individual-columns';

/** Of a lite game neither time played nor possessions on court are known. */
const LITE_KPIS = ['Possession Events', 'Player Score'];

/** One player of the game: figures, events and shots. */
@Component({
  selector: 'app-individual-stats',
  imports: [
    ExecutionPositionComponent,
    FormsModule,
    NgSelectComponent,
    StatsCellDirective,
    StatsTableComponent,
    TranslatePipe,
  ],
  templateUrl: './individual-stats.component.html',
  styleUrl: './individual-stats.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IndividualStatsComponent implements OnChanges, OnInit {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /** Both teams' players, home first, like the four lists below. */
  @Input() players: readonly AdvancedStatsPlayerModel[] | null = [];
  /**
   * Null and empty lists are skipped, here and in the three setters below. Storing shows nothing
   * yet: the rows change when ngOnChanges calls showPlayer.
   */
  @Input() set individualStatsGoalsModelList(players: readonly IndividualStatsGoalList[] | null) {
    if (players?.length) this.everybody.goals = players;
  }
  @Input() set individualStatsKpiModeList(players: readonly IndividualStatsKpiList[] | null) {
    if (players?.length) this.everybody.kpis = players;
  }
  @Input() set individualStatsEventModelList(players: readonly IndividualStatsEventList[] | null) {
    if (players?.length) this.everybody.events = players;
  }
  /** Takes everybody's cards and suspensions, and gives those of the chosen player. */
  @Input() set individualStatsModel1(players: readonly IndividualStatsDiscipline[] | null) {
    if (players?.length) this.everybody.discipline = players;
  }
  get individualStatsModel1(): readonly IndividualStatsDiscipline[] {
    return this.discipline;
  }
  /** The chosen player's, like the three lists below. */
  @Input() selectedPlayerGoalCounters: readonly CounterModel[] | null = [];
  /** With keys marked by `shotTransform`. */
  @Input() selectedPlayerGoalConnectionCounters: readonly CounterModel[] | null = [];
  @Input() selectedPlayerEventList: PlayerEventEntry[] | null = [];
  @Input() selectedPlayerPlayTimeInfo: readonly PlayTimeInfo[] | null = [];
  /** The id of the chosen player, whose lists the host then asks for, or null. */
  @Output() readonly playerSelected$ = new EventEmitter<number | null>();

  /**
   * This and the next two are filled by showPlayer, and are empty while nobody is chosen.
   */
  individualStatsGoalsMode: readonly IndividualStatsGoalRow[] = [];
  individualStatsKpiModel: readonly KpiRow[] = [];
  individualStatsEventModel: readonly IndividualStatsEventPair[] = [];

  protected readonly goalEventColumns = goalEventColumns;
  protected readonly eventColumns1 = eventColumns1;
  protected readonly eventColumns2 = eventColumns2;
  protected readonly eventColumns3 = eventColumns3;
  protected readonly eventListColumns = eventListColumns;
  protected eventPage = 0;
  protected options: { id: number; label: string }[] = [];
  /** As last counted: the lists are empty for a moment when a game is counted anew. */
  private readonly everybody = {
    goals: [] as readonly IndividualStatsGoalList[],
    kpis: [] as readonly IndividualStatsKpiList[],
    events: [] as readonly IndividualStatsEventList[],
    discipline: [] as readonly IndividualStatsDiscipline[],
  };
  /**
   * What the individualStatsModel1 getter returns, unlike the full list its setter takes.
   */
  private discipline: readonly IndividualStatsDiscipline[] = [];
  private chosenId: number | null = null;

  get selectedPlayer(): number | null {
    return this.chosenId;
  }

  /**
   * Assigning refreshes the tables from the stored lists but tells the host nothing; that is left
   * to onPlayerSelectChange and announce.
   */
  set selectedPlayer(id: number | null) {
    this.logger.debug('IndividualStatsComponent.set selectedPlayer, new selected player', this.chosenId, id);
    this.chosenId = id;
    this.showPlayer();
  }

  ngOnInit(): void {
    this.logger.debug('IndividualStatsComponent.ngOnInit', this.selectedPlayer);
    // The tab starts with nobody chosen, and the host is told so.
    this.selectedPlayer = null;
    this.announce();
  }

  /**
   * Angular calls this after the input setters, so the stored lists are up to date here.
   */
  ngOnChanges(changes: SimpleChanges): void {
    for (const name of ['selectedPlayerGoalCounters', 'selectedPlayerEventList', 'selectedPlayerPlayTimeInfo']) {
      if (changes[name]) this.logger.debug(`IndividualStatsComponent.${name}`, changes[name].currentValue);
    }
    // A null list leaves the former options and the choice as they are.
    if (changes['players'] && this.players) this.takePlayers(this.players);
    this.showPlayer();
  }

  /**
   * Emits at once, without the microtask of announce, so the new id must be assigned before this
   * runs.
   */
  onPlayerSelectChange(): void {
    this.logger.debug('IndividualStatsComponent.onPlayerSelectChange', this.selectedPlayer);
    // The next player's event list may be shorter than the page now open.
    this.eventPage = 0;
    this.playerSelected$.emit(this.selectedPlayer);
  }

  /** The list is new whenever the game was counted anew: then the chosen player's own lists are asked for again. */
  private takePlayers(players: readonly AdvancedStatsPlayerModel[]): void {
    // Gives labels such as "Alba Nord - 4: Ana - lw". Only null drops the number, so a back number
    // of 0 is still shown.
    this.options = players.map(({ id, name, backNumber, position, teamName }) => ({
      id,
      label: `${teamName} - ${backNumber === null ? '' : `${backNumber}: `}${name} - ${position}`,
    }));
    if (this.selectedPlayer === null) return;
    // A player missing from the new list cannot stay chosen. The setter clears his tables, and the
    // call below then announces null instead of his id.
    if (!players.some(({ id }) => id === this.selectedPlayer)) this.selectedPlayer = null;
    this.announce();
  }

  /** Once the page is drawn, for the answer changes what the host has just handed over. */
  private announce(): void {
    // The id is read when the microtask runs, so a choice made in the meantime is the one sent.
    queueMicrotask(() => this.playerSelected$.emit(this.selectedPlayer));
  }

  /**
   * A null choice matches no row, so everything becomes empty. A player missing from just one list
   * empties only what is taken from that list.
   */
  private showPlayer(): void {
    const isChosen = ({ playerId }: { playerId: number }) => playerId === this.selectedPlayer;
    const { goals, kpis, events, discipline } = this.everybody;
    // Read once per call without subscribing: a change of mode shows at the next input or choice.
    const isComplete = this.core.gameService.gameMode$.value === 'COMPLETE_MODE';
    this.individualStatsGoalsMode = goals.find(isChosen)?.goalModel ?? [];
    // A complete game keeps all figures, any other mode only those in LITE_KPIS: of 'Time Played',
    // 'Possessions', 'Possession Events' and 'Player Score' the last two remain.
    this.individualStatsKpiModel = (kpis.find(isChosen)?.kpiModel ?? []).filter(
      ({ kpiName }) => isComplete || LITE_KPIS.includes(kpiName),
    );
    this.individualStatsEventModel = events.find(isChosen)?.eventModel ?? [];
    // Kept as a list, since the getter hands out rows; without a match it is empty.
    this.discipline = discipline.filter(isChosen);
  }
}

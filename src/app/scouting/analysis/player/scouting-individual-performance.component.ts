/*
 * Runs the page of one player. A selection from the form goes through onTargetSelection to the
 * FigureReader, whose callback read() takes the shared player figures and adds the card, the table
 * rows and the game panels. The address can fill the form too, once the view exists. The selection
 * to save is kept apart from the figures, so it doesn't wait for them.
 */
import { type AfterViewInit, Component, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { NgLabelTemplateDirective, NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import type { DashboardGameOption } from '../../../api/model/statistics.model';
import type { CompleteSelection } from '../../../core/clip-search.model';
import { CoreService } from '../../../core/core.service';
import { CustomTabComponent } from '../../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../../core/widgets/tabs/custom-tabs.component';
import {
  type GoalkeeperGameRow,
  type PlayerGameRow,
  toGkLastGameRow,
  toLastGameRow,
} from '../../../stats-data/dashboard-stats-mapper';
import { addToWatchlist } from '../../collections/collection-dialogs';
import { ScoutingService } from '../../collections/scouting.service';
import { TypePlayerTeamGameSelectorComponent } from '../../form/type-player-team-game-selector.component';
import { FigureReader } from '../figure-reader';
import { type GamePanel, gamePanels } from '../panels/game-panel';
import { ScoutingAccordionComponent } from '../panels/scouting-accordion.component';
import { SummaryEventsButtonsComponent } from '../panels/summary-events-buttons.component';
import { openRouteSelection } from '../route-selection';
import { GameStatsIpComponent } from '../tables/game-stats-ip.component';
import { IndividualIpComponent } from './individual-ip.component';
import { fillPlayerInfo, PlayerCardComponent, type PlayerCardInfo } from './player-card.component';
import { type PlayerFigures, readPlayerFigures } from './player-figures';

/**
 * One object holds all that a single read brings, so card, rows and panels can't belong to
 * different players.
 */
interface PageFigures extends PlayerFigures {
  card: PlayerCardInfo;
  rows: readonly PlayerGameRow[];
  goalkeeperRows: readonly GoalkeeperGameRow[];
  panels: readonly GamePanel[];
}

/**
 * The const assertion keeps the literal names, from which selectedTab and tabSelectChange take
 * their types. After renaming a tab, a comparison with the old name no longer compiles.
 */
const MAIN_TABS = ['Individual', 'Games', 'Offense/Defense'] as const;
const GAME_TABS = ['Game Stats', 'Game Video'] as const;

/** One player over the games of the user's choice. */
@Component({
  selector: 'app-individual-performance',
  imports: [
    CustomTabComponent,
    CustomTabsComponent,
    FormsModule,
    GameStatsIpComponent,
    IndividualIpComponent,
    NgLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    PlayerCardComponent,
    ScoutingAccordionComponent,
    SummaryEventsButtonsComponent,
    TranslatePipe,
    TypePlayerTeamGameSelectorComponent,
  ],
  templateUrl: './scouting-individual-performance.component.html',
  styleUrl: '../analysis-page.scss',
})
export class ScoutingIndividualPerformanceComponent implements AfterViewInit {
  protected readonly core = inject(CoreService);
  private readonly scoutingService = inject(ScoutingService);
  /**
   * Without an argument takeUntilDestroyed needs an injection context, hence the field
   * initialiser. It also ends the subscription that openRouteSelection makes without keeping a
   * handle.
   */
  private readonly routeParams$ = inject(ActivatedRoute).paramMap.pipe(takeUntilDestroyed());

  @ViewChild(TypePlayerTeamGameSelectorComponent) private readonly searcher!: TypePlayerTeamGameSelectorComponent;

  protected readonly mainTabs = MAIN_TABS;
  protected readonly gameTabs = GAME_TABS;
  protected selectedTab: (typeof MAIN_TABS)[number] = 'Individual';
  protected gameSelectedTab: (typeof GAME_TABS)[number] = 'Game Stats';
  protected chosenGames: readonly DashboardGameOption[] = [];
  /** What the form holds, while it is whole. */
  protected savable?: CompleteSelection;
  /**
   * The arrow looks up chosenGames when the reader calls it, not when the field is made, so a read
   * gets the list of that moment.
   */
  protected readonly reader = new FigureReader((target) => this.read(target, this.chosenGames));

  ngAfterViewInit(): void {
    // The searcher is a view child and still undefined in the constructor, so the address can't be
    // applied any earlier.
    openRouteSelection(this.routeParams$, this.searcher);
  }

  protected onTargetSelection(selection: CompleteSelection): void {
    this.savable = selection;
    void this.reader.show(selection);
  }

  protected tabSelectChange(key: (typeof MAIN_TABS)[number]): void {
    this.selectedTab = key;
    // Leaving Games resets its inner tab, so the next visit starts at Game Stats.
    if (key !== 'Games') this.gameSelectedTab = 'Game Stats';
  }

  protected save({ games, team, player }: CompleteSelection): void {
    const selection = { gamesIds: games, teamId: team, playerId: player };
    void addToWatchlist(this.core, this.scoutingService, selection);
  }

  private async read(
    target: CompleteSelection,
    chosenGames: readonly DashboardGameOption[],
  ): Promise<PageFigures | undefined> {
    const { accountEquipoService, teamService } = this.core;
    // The team service's lastRead is awaited as well, before a team is looked up below. Both waits
    // run side by side, and if either rejects, so does the whole read.
    const [figures] = await Promise.all([readPlayerFigures(this.core, target), teamService.lastRead]);
    if (!figures) return undefined;
    const accountId = accountEquipoService.selectedAccountEquipo$.value?.id ?? '';
    // sort works in place, so a copy is sorted and figures.games keeps its order for gamePanels.
    // Comparing b with a puts the newest first, as long as the dates sort as text: '2024-05-02'
    // comes before '2024-04-28'. GameStatsIpComponent tells a goalkeeper by the first row, so this
    // order matters beyond looks.
    const games = [...figures.games].sort((a, b) => b.gameDate.localeCompare(a.gameDate));
    return {
      ...figures,
      card: fillPlayerInfo(figures.player, teamService.getTeamByExternalId(target.team), target),
      rows: games.map((game) => toLastGameRow(target.type, game, accountId)),
      goalkeeperRows: games.map((game) => toGkLastGameRow(target.type, game, accountId)),
      panels: gamePanels(figures.games, chosenGames, target),
    };
  }
}

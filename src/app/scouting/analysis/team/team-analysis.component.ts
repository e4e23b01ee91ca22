/*
 * Runs the analysis page of one team. Once the view exists, the route parameters and the form are
 * handed to openRouteSelection. A selection from the form is kept for saving and given to the
 * reader, which calls read to load and assemble the page. Card, summary, player rows and game
 * panels are built in that one step, so they can't come from different selections.
 */
import { type AfterViewInit, Component, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { DashboardGameOption } from '../../../api/model/statistics.model';
import type { CompleteSelection } from '../../../core/clip-search.model';
import { CoreService } from '../../../core/core.service';
import { CustomTabComponent } from '../../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../../core/widgets/tabs/custom-tabs.component';
import { addToWatchlist } from '../../collections/collection-dialogs';
import { ScoutingService } from '../../collections/scouting.service';
import { TypePlayerTeamGameSelectorComponent } from '../../form/type-player-team-game-selector.component';
import { FigureReader } from '../figure-reader';
import { type CompletePlayerRow, fillPlayersData } from '../mappers/player-rows';
import { type GamePanel, gamePanels } from '../panels/game-panel';
import { openRouteSelection } from '../route-selection';
import { GameSystemTaComponent } from '../tables/game-system-ta.component';
import { AdvanceTaComponent } from './advance-ta.component';
import { countSuperiorityClips, type EventsSummary, fillEventsSummary } from './events-summary';
import { OffenseDeffenseTaComponent } from './offense-deffense-ta.component';
import { fillTeamData, TeamCardComponent, type TeamCardInfo } from './team-card.component';
import { readTeamFigures, type TeamFigures } from './team-figures';

/**
 * The team's figures plus what is derived from them, replaced as a whole and not field by field.
 */
interface PageFigures extends TeamFigures {
  card: TeamCardInfo;
  eventsSummary: EventsSummary;
  playerRows: readonly CompletePlayerRow[];
  panels: readonly GamePanel[];
}

/**
 * The type of selectedTab is taken from this list, so a changed name shows up as a type error
 * wherever code assigns the old one.
 */
const TABS = ['Advance', 'Offense/Defense', 'Game System'] as const;

/** One team over the games of the user's choice. */
@Component({
  selector: 'app-team-analysis',
  imports: [
    AdvanceTaComponent,
    CustomTabComponent,
    CustomTabsComponent,
    GameSystemTaComponent,
    OffenseDeffenseTaComponent,
    TeamCardComponent,
    TranslatePipe,
    TypePlayerTeamGameSelectorComponent,
  ],
  templateUrl: './team-analysis.component.html',
  styleUrl: '../analysis-page.scss',
})
export class TeamAnalysisComponent implements AfterViewInit {
  private readonly core = inject(CoreService);
  private readonly scoutingService = inject(ScoutingService);
  /**
   * takeUntilDestroyed without an argument needs an injection context. It works in a field
   * initializer but would throw if moved into ngAfterViewInit.
   */
  private readonly routeParams$ = inject(ActivatedRoute).paramMap.pipe(takeUntilDestroyed());

  /**
   * Empty until Angular has built the view, so neither the constructor nor a field initializer may
   * use it.
   */
  @ViewChild(TypePlayerTeamGameSelectorComponent) private readonly searcher!: TypePlayerTeamGameSelectorComponent;

  protected readonly tabs = TABS;
  protected selectedTab: (typeof TABS)[number] = 'Advance';
  protected chosenGames: readonly DashboardGameOption[] = [];
  /** What the form holds, while it is whole. */
  protected savable?: CompleteSelection;
  /**
   * chosenGames is read at the moment the reader calls this, so the list has to be up to date
   * before show starts.
   */
  protected readonly reader = new FigureReader((target) => this.read(target, this.chosenGames));

  ngAfterViewInit(): void {
    openRouteSelection(this.routeParams$, this.searcher);
  }

  /**
   * Sets savable at once, without waiting for the figures, so saving doesn't depend on their
   * arrival.
   */
  protected onTargetSelection(selection: CompleteSelection): void {
    this.savable = selection;
    void this.reader.show(selection);
  }

  protected save({ games, team }: CompleteSelection): void {
    void addToWatchlist(this.core, this.scoutingService, { gamesIds: games, teamId: team });
  }

  private async read(
    target: CompleteSelection,
    chosenGames: readonly DashboardGameOption[],
  ): Promise<PageFigures | undefined> {
    const { basicDataService, teamService } = this.core;
    // The three run side by side. A failed clip request is already turned into uncounted figures,
    // but a rejection of either of the others rejects the whole read. Only two results are
    // unpacked: the third is awaited for its effect, because getTeamByExternalId below needs the
    // teams in place.
    const [figures, superiorityClips] = await Promise.all([
      readTeamFigures(this.core, target, true),
      countSuperiorityClips(this.core, target),
      teamService.lastRead, // else the card would not know the team
    ]);
    // Without figures there is nothing to derive the rest from, so the clip counts are given up as
    // well.
    if (!figures) return undefined;
    return {
      ...figures,
      card: fillTeamData(figures, teamService.getTeamByExternalId(target.team), basicDataService),
      eventsSummary: fillEventsSummary(figures, superiorityClips),
      playerRows: fillPlayersData(figures.players),
      panels: gamePanels(figures.games, chosenGames, target),
    };
  }
}

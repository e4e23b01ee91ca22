/*
 * Puts the statistics of one game under two levels of tabs and offers the PDF, the match report
 * and the player scores as actions. The figures come as streams from the consumer services of the
 * core, wrapped by state helpers that hand them out by name. The page itself keeps little more
 * than the open tabs and the window's width. The actions read the core's current state at the
 * moment of the click.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonIcon } from '@ionic/angular';
import { NgSelectModule } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { printOutline } from 'ionicons/icons';
import { BehaviorSubject } from 'rxjs';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import { PlayersService } from '../../my-team/players.service';
import { TeamOverviewStatsStateHelper, TimelineStatsStateHelper } from '../../stats-consumers/state-helpers';
import { AdvancedStatsComponent } from '../advanced/advanced-stats.component';
import { QuickStatsTeamTeamStatsComponent } from '../../stats-views/quick/quick-stats-team-team-stats/quick-stats-team-team-stats.component';
import { QuickStatsTeamComponent } from '../../stats-views/quick/quick-stats-team/quick-stats-team.component';
import { QuickStatsComponent } from '../../stats-views/quick/quick-stats/quick-stats.component';
import { generateRunningGamePdf } from '../../reports/running-game-pdf';
import { QuickStatsStateHelper } from './quick-stats-state-helper';

// Runs once when the module loads, so the icon is registered before a page that shows it is
// created.
addIcons({ printOutline });

/** `score5` ranks the players of a game from 0 to this. */
const PLAYER_SCALE = 5;

/** The statistics of the game that this device holds: the running one, or a stored one that was replayed. */
@Component({
  selector: 'app-game-stats',
  imports: [
    AdvancedStatsComponent,
    AsyncPipe,
    CustomTabComponent,
    CustomTabsComponent,
    FormsModule,
    IonButton,
    IonIcon,
    NgSelectModule,
    QuickStatsComponent,
    QuickStatsTeamComponent,
    QuickStatsTeamTeamStatsComponent,
    TranslatePipe,
  ],
  templateUrl: './game-stats.component.html',
  styleUrl: './game-stats.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(window:resize)': 'onResize()' },
})
export class GameStatsComponent {
  /**
   * Must stay the first field: the initialisers below run in order and read the core.
   */
  protected readonly core = inject(CoreService);

  @Input() isPublic = false;
  /** None while the game is still running on this device. */
  @Input() game?: StoredGameDto | null;
  @Input() editable = true;

  /** Tabs are known by their English names, so that a change of language leaves them open. */
  selectedTab: unknown = 'QUICK STATS';
  /**
   * Holds one of the keys in subTabs, also for the teams, whose own names may differ from game to
   * game.
   */
  selectedSubTab: unknown = 'OVERVIEW';
  /**
   * Starts with the present width, so a subscriber has a value before the first resize.
   */
  readonly screenWidth$ = new BehaviorSubject(window.innerWidth);
  /**
   * Read once when the page is created, and null on a route without an id.
   */
  readonly gameId = inject(ActivatedRoute).snapshot.paramMap.get('id');

  protected readonly quickStats = new QuickStatsStateHelper(
    this.core.goalConsumerService,
    this.core.overviewConsumerService,
    this.core.timelineConsumerService,
  );
  protected readonly teamOverview = new TeamOverviewStatsStateHelper(this.core.teamOverviewSubConsumerService);
  protected readonly timeline = new TimelineStatsStateHelper(this.core.timelineConsumerService);
  protected readonly selectedAccountEquipo$ = this.core.accountEquipoService.selectedAccountEquipo$;
  protected readonly subTabs = ['OVERVIEW', 'HOME', 'VISITOR'];
  /**
   * Joins the players of one helper with the goal counters of the other under the key of the
   * sub-tab. Both helpers have to be declared above, because their streams are fetched here at
   * once.
   */
  protected readonly teams = [
    {
      key: 'HOME',
      players$: this.teamOverview.getObservableByName('homeIndividualSimplifiedStatsTeamOverview'),
      goalCounters$: this.quickStats.getObservableByName('homeGoalCounter'),
    },
    {
      key: 'VISITOR',
      players$: this.teamOverview.getObservableByName('visitorIndividualSimplifiedStatsTeamOverview'),
      goalCounters$: this.quickStats.getObservableByName('visitorGoalCounter'),
    },
  ];

  constructor() {
    // The report's viewer offers these folders to save it in.
    void inject(PlayersService).getMyTeamFoldersData();
  }

  onResize(): void {
    this.setUpStatsView(window.innerWidth);
  }

  setUpStatsView(width: number): void {
    this.screenWidth$.next(width);
  }

  /** The strip inside is created anew with each tab, and starts with its first one. */
  onTabSelected(tab: unknown): void {
    this.selectedTab = tab;
    // Without this the page would still hold HOME, say, while the new strip shows its first tab.
    this.selectedSubTab = 'OVERVIEW';
  }

  /**
   * A running game has no stored date, so undefined is passed on for it.
   */
  openPdf(): Promise<void> {
    const { loadingCtrl, modalCtrl } = this.core;
    return generateRunningGamePdf(this.core, loadingCtrl, modalCtrl, this.game?.date);
  }

  /**
   * The team is the one selected at the time of the click, not the one selected when the page was
   * opened.
   */
  matchReport(): void {
    const team = this.selectedAccountEquipo$.value;
    void this.core.navCtrl.navigateForward(`/account/${team?.id}/game/${this.gameId}/match-report`);
  }

  /**
   * Writes one CSV row for each player, with the figures of the service plus the aligned score and
   * the match.
   */
  onDownloadPlayerScoreClick(): void {
    const players = this.core.teamOverviewSubConsumerService.getPlayerScoreStatistics();
    // No players, no file. It also keeps Math.max from being called without arguments, which would
    // give -Infinity.
    if (!players.length) return;
    const { home, visitor } = this.core.gameService.gameModel;
    const match = `${home.name} vs ${visitor.name}`;
    // Scores go through Number here and below, so that text is compared as figures. The highest
    // one is the reference for all rows.
    const best = Math.max(...players.map(({ score }) => Number(score)));
    const rows = players.map((player) => ({
      ...player,
      score5: this.calculateAlignedScore(Number(player.score), PLAYER_SCALE, best),
      match,
    }));
    // The match serves twice: as a column in each row and as the second argument of the export.
    this.core.csvDownloadService.exportArrayOfObjectsToCSV(rows, match);
  }

  /**
   * Passes the calculation on to the game data service. For the download the scale is 5 and best
   * is the highest score among the exported players.
   */
  calculateAlignedScore(score: number, scale: number, best: number): number {
    return this.core.gameDataService.calculateAlignedScore(score, scale, best);
  }

  /**
   * All the grants named are needed, so a single missing one is enough for false. Called without
   * any, it gives true.
   */
  protected mayUse(...grants: string[]): boolean {
    return grants.every((grant) => this.core.userService.checkForGrant(grant, true, false));
  }
}

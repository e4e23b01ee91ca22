/*
 * Shows one of five dashboards behind tabs and decides which one is open. The address sets the
 * default tab, and a tab the user has chosen goes before it. At the start the page reads the game
 * systems that the core services keep. Later, when it is entered again after having been left, it
 * asks the shown view to read its figures anew.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, type OnInit, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, type Params } from '@angular/router';
import { IonContent, type ViewDidLeave, type ViewWillEnter } from '@ionic/angular';
import { NgLabelTemplateDirective, NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { closeDialogsOnLeave } from '../../core/openers';
import { ScrollToTopComponent } from '../../core/widgets/scroll-to-top/scroll-to-top.component';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import { CompareTwoTeamsComponent } from '../compare/compare-two-teams.component';
import { PlayerScoreComponent } from '../player-score/player-score.component';
import { DashboardIndividualPerformanceComponent } from '../selection/individual-performance.component';
import { DashboardTeamAnalysisComponent } from '../selection/team-analysis.component';
import { TotalAnalysisComponent } from '../totals/total-analysis.component';

/**
 * The order matters: the last entry is the one a phone leaves out. "as const" keeps the keys as
 * literal types, from which TabKey is made.
 */
const TABS = [
  { key: 'individual', label: 'INDIVIDUAL PERFORMANCE' },
  { key: 'team', label: 'TEAM ANALYSIS' },
  { key: 'compare_teams', label: 'COMPARE TWO TEAMS' },
  { key: 'totals', label: 'TOTALS' },
  { key: 'player_score', label: 'PLAYER SCORE' },
] as const;

type TabKey = (typeof TABS)[number]['key'];

/** Statistics over many games. */
@Component({
  selector: 'app-dashboard-page',
  imports: [
    AsyncPipe,
    CompareTwoTeamsComponent,
    CustomTabComponent,
    CustomTabsComponent,
    DashboardIndividualPerformanceComponent,
    DashboardTeamAnalysisComponent,
    FormsModule,
    HeaderContainerComponent,
    IonContent,
    NgLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    PlayerScoreComponent,
    ScrollToTopComponent,
    TotalAnalysisComponent,
    TranslatePipe,
  ],
  templateUrl: './dashboard.page.html',
  styleUrl: './dashboard.page.scss',
})
export class DashboardPageComponent implements OnInit, ViewWillEnter, ViewDidLeave {
  protected readonly core = inject(CoreService);
  private readonly route = inject(ActivatedRoute);
  /**
   * Stays false until the first leave, so entering the page for the first time doesn't read
   * everything twice.
   */
  private wasLeft = false;

  /** What is shown reads its figures again when the page comes back. */
  @ViewChild('view') private readonly view?: { readAgain(): Promise<void> };

  protected readonly tabs = TABS;
  /**
   * The first four; a tab added at the end would become the hidden one instead.
   */
  private readonly tabsOnPhone = TABS.slice(0, -1);
  defaultTab: TabKey = 'individual';
  /**
   * Undefined until a tab is chosen, and as long as that holds the address decides.
   */
  selectedTab?: TabKey;
  /** A page that comes back gets the same ones again, which must not undo later choices. */
  readonly queryParams = this.route.queryParams.pipe(distinctUntilChanged(haveSameValues));

  constructor() {
    closeDialogsOnLeave(this.core);
    // The subscription must start in the constructor, because takeUntilDestroyed() without an
    // argument needs an injection context. A key that is missing or not in TABS falls back to
    // "individual": "team" opens the team analysis, "abc" the individual one.
    this.route.paramMap
      .pipe(
        map((params) => params.get('defaultTab')),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((key) => (this.defaultTab = TABS.find((tab) => tab.key === key)?.key ?? 'individual'));
  }

  /** The last tab is reached by its address only, and named while it is there. */
  protected get tabsOfPhone(): readonly object[] {
    // With the full list the open tab also has its name on a phone; on other tabs it disappears
    // again.
    return this.shownTab === 'player_score' ? TABS : this.tabsOnPhone;
  }

  get shownTab(): TabKey {
    // A new address changes only the default, so it doesn't move a user who has already chosen a
    // tab.
    return this.selectedTab ?? this.defaultTab;
  }

  async ngOnInit(): Promise<void> {
    // One after the other: if the flag can't be read, the game systems aren't asked for either.
    await this.core.gameDataService.getGameSystemEnabledFlag();
    await this.core.gameDataService.readGameSystems();
  }

  ionViewWillEnter(): void {
    // Nobody waits for the answer, and without a rendered view nothing is read. The mark is taken
    // back below, so one leave leads to one new reading.
    if (this.wasLeft) void this.view?.readAgain();
    this.wasLeft = false;
  }

  ionViewDidLeave(): void {
    this.wasLeft = true;
  }
}

/**
 * Compares by content, as two objects with the same entries are never identical. The order of the
 * keys counts too; another order merely lets the same values through once more.
 */
function haveSameValues(a: Params, b: Params): boolean {
  return JSON.stringify(a) === JSON.stringify(b);
}

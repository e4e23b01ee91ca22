/*
 * Runs the page of one game: the id in the route starts a reading, and the game and its events
 * then fill the overview and the team tabs. MatchReportEvents is provided by the component, so it
 * lives and ends with the page and holds the rows that shownEvents chooses from. Playing goes to
 * the video on the page or to a popup, and a saved cut has the events loaded again. Every change
 * of the route's id resets the page first, and an answer overtaken by a newer reading is dropped.
 */
import { Component, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonContent, IonIcon, IonSpinner } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { printOutline } from 'ionicons/icons';
import { BrandScreenComponent } from '../accounts/auth/layout/brand-screen.component';
import type { StoredGameDto } from '../api/model/game.model';
import { CoreService } from '../core/core.service';
import { showIconToast } from '../core/feedback/toasts';
import { HeaderContainerComponent } from '../core/header/header-container.component';
import { closeDialogsOnLeave, openDialog } from '../core/openers';
import { ColumnsSwitchComponent } from '../core/widgets/stats-table/columns-switch.component';
import { CustomTabComponent } from '../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../core/widgets/tabs/custom-tabs.component';
import { openStoredGameReport } from '../reports/game/open-game-report';
import { trackChoices } from '../stats-data/newest-choice';
import { GameEventsSelectorComponent } from './counters/game-events-selector.component';
import { MatchReportEvents } from './events/match-report-events';
import type { TeamEventRow } from './events/team-event-row';
import { canChangeCuts, TeamEventsTableComponent } from './events/team-events-table.component';
import { TeamTabComponent } from './team/team-tab.component';
import { GameVideoComponent } from './video/game-video.component';

addIcons({ printOutline });

const OVERVIEW = 'GENERAL OVERVIEW';

/** One game with its video: every event is a tap from its second, every number opens its clips. */
@Component({
  selector: 'app-match-report',
  imports: [
    BrandScreenComponent,
    ColumnsSwitchComponent,
    CustomTabComponent,
    CustomTabsComponent,
    FormsModule,
    GameEventsSelectorComponent,
    GameVideoComponent,
    HeaderContainerComponent,
    IonButton,
    IonContent,
    IonIcon,
    IonSpinner,
    NgSelectComponent,
    TeamEventsTableComponent,
    TeamTabComponent,
    TranslatePipe,
  ],
  providers: [MatchReportEvents],
  templateUrl: './match-report.component.html',
  styleUrl: './match-report.component.scss',
})
export class MatchReportComponent {
  protected readonly core = inject(CoreService);
  protected readonly events = inject(MatchReportEvents);
  private readonly route = inject(ActivatedRoute);
  /**
   * Each call begins a reading and returns a function that tells whether it is still the newest
   * one.
   */
  private readonly beginReading = trackChoices();

  /**
   * Undefined while the template shows no game video; play then falls back to the popup.
   */
  @ViewChild(GameVideoComponent) private readonly video?: GameVideoComponent;

  protected readonly overview = OVERVIEW;
  protected game?: StoredGameDto;
  protected hasFailed = false;
  /**
   * Either the OVERVIEW text or the id of a team, which shownEvents compares with homeId.
   */
  protected selectedTab: string | number = OVERVIEW;
  protected allEventsSelected = true;
  protected eventTableAllColsShown = false;
  private gameId = 0;

  /**
   * takeUntilDestroyed without an argument needs an injection context, so both subscriptions
   * belong in the constructor. The route delivers its current id at once, so open already runs
   * from here, after the subscription to game$ is in place.
   */
  constructor() {
    closeDialogsOnLeave(this.core);
    // Other pages, and the upload of games, publish theirs too.
    this.core.gameDataService.game$.pipe(takeUntilDestroyed()).subscribe((game) => {
      // An empty value or another game is ignored, so this page keeps its own game.
      if (game?.id === this.gameId) this.game = game;
    });
    this.route.paramMap.pipe(takeUntilDestroyed()).subscribe((params) => void this.open(Number(params.get('id'))));
  }

  protected get isOverview(): boolean {
    return this.selectedTab === OVERVIEW;
  }

  protected get shownEvents(): readonly TeamEventRow[] {
    if (this.isOverview) return this.events.all;
    // With a homeId of 12, tab 12 shows the home rows, and any other team id shows the visitor's.
    return this.selectedTab === this.game?.homeId ? this.events.home : this.events.visitor;
  }

  protected get canConfirm(): boolean {
    return !!this.game?.hostedVideoUrl && this.events.hasPendingCuts && canChangeCuts(this.core);
  }

  protected dateOf({ date }: StoredGameDto): string {
    return new Date(date).toLocaleDateString('en-GB');
  }

  protected onTabChange(tab: string | number): void {
    // Must be set before isOverview is asked below, since that getter reads selectedTab. Coming
    // back to the overview loads the events again, which needs a game already read.
    this.selectedTab = tab;
    this.eventTableAllColsShown = false;
    if (this.isOverview) void this.events.load(this.game!);
  }

  protected openPdf(): void {
    void openStoredGameReport(this.core, this.game!);
  }

  protected goToPastGames(): void {
    void this.core.navCtrl.navigateBack(['../../search'], { relativeTo: this.route });
  }

  /** In the video on the page, or else its clip alone. */
  protected async play({ start, clip }: TeamEventRow): Promise<void> {
    if (this.video) return this.video.playFrom(start);
    // The import runs only when a popup is needed, so its code is not loaded with the page.
    const load = async () =>
      (await import('../tracking/popovers/last-event-video/last-event-video-popup.component'))
        .LastEventVideoPopupComponent;
    // The popup plays the clip's own file and begins at 0. The row's start counts from the
    // beginning of the game video and would be wrong here.
    await openDialog(this.core.popoverCtrl, load, {
      cssClass: 'global__popover global__popover--game-system',
      backdropDismiss: false,
      componentProps: { src: clip.videoUrl, videoCurrentTime: 0 },
    });
  }

  protected async editCut(event: TeamEventRow): Promise<void> {
    const load = async () => (await import('./events/video-cut-edit-popover.component')).VideoCutEditPopoverComponent;
    const isChanged = await openDialog<boolean>(this.core.popoverCtrl, load, {
      cssClass: 'confirm-popover cut-popover',
      componentProps: { event, gameId: this.gameId },
    });
    // Only a saved cut closes the popover with true. Cancelling gives false, and then the rows
    // stay as they are.
    if (isChanged) await this.events.load(this.game!);
  }

  private async open(gameId: number): Promise<void> {
    const { gameDataService, toastCtrl, trans, userService } = this.core;
    // Taken before the check of the grants, so that even a page that may not be shown outdates the
    // reading before it.
    const isNewest = this.beginReading();
    // Set before the reading, because the subscription to game$ lets a game through only if its id
    // equals this one.
    this.gameId = gameId;
    this.game = undefined;
    this.hasFailed = false;
    this.selectedTab = OVERVIEW;
    // Without both grants nothing is read: game stays undefined and hasFailed stays false.
    if (!['view_game', 'scouting'].every((grant) => userService.checkForGrant(grant))) return;
    try {
      const game = await gameDataService.readGame(gameId, null, false, true);
      // The user may have moved on to another game meanwhile; without this check the slower answer
      // would replace the newer game.
      if (!isNewest()) return;
      this.game = game;
      // The catch below covers this step too: if loading the events fails, the same message
      // appears although the game itself was read.
      if (game.videoStatus === 'ready') await this.events.load(game);
    } catch {
      // A late failure of a game already left must not mark the current one as failed.
      if (!isNewest()) return;
      this.hasFailed = true;
      void showIconToast(
        toastCtrl,
        'danger',
        trans.instant('The game could not be read, please try it later!'),
        10_000,
      );
    }
  }
}

/*
 * Shows the game whose id is in the address and keeps it up to date. A new address or a tick of
 * the inherited interval asks for the game; the answer comes back through `game$`, where only the
 * game with the current id is taken. A failed read is told to the user once. Taking up a saved
 * game hides the statistics, reads the game again and opens the tracking page, or brings the
 * statistics back if that isn't possible.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationStart, Router } from '@angular/router';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { BrandScreenComponent } from '../../accounts/auth/layout/brand-screen.component';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { closeDialogsOnLeave } from '../../core/openers';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { Logger } from '../../core/logger';
import { HistoricStatsContainerComponent } from '../../game-stats/historic/historic-stats-container.component';
import { RefreshBarComponent } from '../../game-stats/refresh/refresh-bar.component';
import { RefreshedPage } from '../../game-stats/refresh/refreshed-page';
import { loadTrackingPage, openTrackingPage } from '../../tracking/start/creating-game';

/** The statistics of one past game. One that somebody is tracking can be followed, one from a video taken up again. */
@Component({
  selector: 'app-historic-stats',
  imports: [
    BrandScreenComponent,
    HeaderContainerComponent,
    HistoricStatsContainerComponent,
    IonButton,
    RefreshBarComponent,
    TranslatePipe,
  ],
  templateUrl: './historic-stats.component.html',
  styleUrl: './historic-stats.component.scss',
})
export class HistoricStatsComponent extends RefreshedPage {
  private readonly core = inject(CoreService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly logger = inject(Logger);
  private readonly route = inject(ActivatedRoute);

  /**
   * Null until `game$` brings the game of the address.
   */
  protected game: StoredGameDto | null = null;
  protected hasFailed = false;
  protected isContinuing = false;
  private gameId = 0;

  constructor() {
    super();
    closeDialogsOnLeave(this.core);
    // A game that comes during this very call meets the gameId 0 and isn't shown; the address is
    // read only below.
    this.core.gameDataService.game$.pipe(takeUntilDestroyed()).subscribe((game) => this.show(game));
    // Comes again whenever the page does: the services may have counted another game since.
    this.route.paramMap.pipe(takeUntilDestroyed()).subscribe((params) => this.open(Number(params.get('id'))));
    // Stops as soon as a navigation starts. Ionic can keep a page alive in its stack, so waiting
    // for its end could leave the interval running.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.stopInterval());
  }

  refresh(): void {
    const { gameDataService } = this.core;
    void gameDataService.readGameSystems(false);
    void gameDataService.getGameSystemEnabledFlag(false);
    // The result isn't used here, since the game arrives through `game$`. Only a failure has to be
    // caught.
    gameDataService.readGame(this.gameId, null, false, true).catch(() => this.tellMissing());
  }

  protected dateOf({ date }: StoredGameDto): string {
    return new Date(date).toLocaleDateString(undefined, { dateStyle: 'medium' });
  }

  protected goToPastGames(): void {
    void this.core.navCtrl.navigateBack(['../../search'], { relativeTo: this.route });
  }

  protected canContinue({ gameMode, gameStatus }: StoredGameDto): boolean {
    const holds = (grant: string) => this.core.userService.checkForGrant(grant, true, false);
    // Either grant is enough, but a game tracked live is excluded even when it is saved.
    return gameStatus === 'saved' && gameMode !== 'LIVE_MODE' && (holds('create_game') || holds('track_game'));
  }

  /** The statistics leave the page first: they would be counted by the very services that are to track the game. */
  protected async continueTracking(): Promise<void> {
    const { gameDataService, gameHandlerService, loadingService } = this.core;
    this.isContinuing = true;
    await loadingService.present();
    try {
      // Read again because the shown game may be out of date. If it has ended meanwhile, the check
      // below fails and the statistics return without a message.
      const game = await gameDataService.readGame(this.gameId);
      await loadTrackingPage(this.core, game.gameMode);
      // The finally block still runs after this return, so the loading sign goes away.
      if (this.destroyRef.destroyed) return; // the user has left meanwhile
      if (this.canContinue(game)) {
        await gameHandlerService.continueGame(game);
        // Returning skips the last line, so the statistics stay hidden while the tracking page
        // takes over. The await keeps a failed opening inside this try.
        return await openTrackingPage(this.core, game.gameMode);
      }
    } catch (error) {
      this.logger.error('HistoricStatsComponent.continueTracking', error);
      void this.tellFailure('The game could not be continued, please try it later!');
    } finally {
      await loadingService.dismiss();
    }
    this.isContinuing = false;
  }

  private open(gameId: number): void {
    // Set before the read, as the answer is compared with it.
    this.gameId = gameId;
    this.hasFailed = false;
    if (this.core.userService.checkForGrant('view_game')) this.refresh();
  }

  /** Other pages read games too. */
  private show(game: StoredGameDto | null): void {
    // Another game clears the page as well: with 5 in the address, game 4 leaves null here.
    this.game = game?.id === this.gameId ? game : null;
    if (!this.game) return;
    this.hasFailed = false;
    // Only a started game still changes, so for one that is saved or ended the interval stops.
    if (this.game.gameStatus !== 'started') this.stopInterval();
  }

  /** Once, however often the game is asked for in vain. */
  private tellMissing(): void {
    // If a later refresh fails while the game is shown, it simply stays, without a message.
    if (this.game || this.hasFailed || this.destroyRef.destroyed) return;
    this.hasFailed = true;
    void this.tellFailure('The game could not be read, please try it later!');
  }

  private tellFailure(message: string): Promise<void> {
    const { toastCtrl, trans } = this.core;
    return showIconToast(toastCtrl, 'danger', trans.instant(message), 10_000);
  }
}

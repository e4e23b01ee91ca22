/*
 * Turns a scheduled game into a running one from within a popover. Starting reads the game and the
 * teams afresh and checks status, teams and line-ups in that order. Only then does it close the
 * popover, load the tracking page, start the game and open that page. The loading overlay is
 * shared with the rest of the app: it goes up on the first tap, and a start that doesn't reach the
 * tracking page has to bring it down again.
 */
import { AsyncPipe } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { Component, DestroyRef, ElementRef, inject, Input } from '@angular/core';
import { IonButton, IonIcon, type PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline, play, timeOutline } from 'ionicons/icons';
import { BehaviorSubject } from 'rxjs';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { showDialog } from '../../core/openers';
import { giveUpCreating, loadTrackingPage, openTrackingPage } from '../start/creating-game';
import { findLineUpProblems } from '../start/line-up-problems';
import { StartGameEditTeamPopoverComponent } from '../start/start-game-edit-team-popover.component';

addIcons({ arrowBackOutline, play, timeOutline });

/** The last two questions before a scheduled game starts. */
@Component({
  selector: 'app-teams-confirm',
  imports: [AsyncPipe, IonButton, IonIcon, TranslatePipe],
  templateUrl: './teams-confirm.component.html',
  styles: `
    h2 {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--vel-space-1);
    }
  `,
})
export class TeamsConfirmComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input() gameId = 0;

  readonly step$ = new BehaviorSubject<1 | 2>(1);

  static Open(popoverCtrl: PopoverController, gameId: number): Promise<void> {
    return showDialog(popoverCtrl, {
      component: TeamsConfirmComponent,
      componentProps: { gameId },
      cssClass: 'confirm-popover',
    });
  }

  /** The teams are checked where their players are managed. */
  async goToTeams(): Promise<void> {
    const { accountEquipoService, navCtrl } = this.core;
    await this.close();
    // Relies on a selected account: with id 7 this leads to /account/7/team/select.
    await navCtrl.navigateRoot(`/account/${accountEquipoService.selectedAccountEquipo$.value!.id}/team/select`);
  }

  async startGame(): Promise<void> {
    const { gameDataService, gameLoadingService, popoverCtrl, teamService } = this.core;
    // The overlay stands from the first tap until the game is there, or has failed.
    if (gameLoadingService.isShown) return;
    await gameLoadingService.present();
    // The catch turns a failed read into undefined, so Promise.all doesn't reject because of it
    // and the missing game is reported below.
    const reading = gameDataService.readGame(this.gameId).catch(() => undefined);
    // Both reads run side by side, but both must be done before the checks, which look at the
    // teams just refreshed.
    const [game] = await Promise.all([reading, teamService.refresh()]);
    if (this.destroyRef.destroyed) return gameLoadingService.dismiss(); // the user has left meanwhile
    if (!game) return giveUpCreating(this.core, 'The game could not be read, please try it later!');
    // The list may be older than this answer, so the status just read decides.
    if (game.gameStatus !== 'scheduled') return this.dropGame();

    // The game holds external ids, while the line-up check and the start take internal ones.
    const [home, visitor] = [game.homeId, game.visitorId].map((id) => teamService.getTeamByExternalId(id));
    if (!home || !visitor) return giveUpCreating(this.core, 'A team of this game is no longer there!');
    const teamIds = [home.internalTeamId!, visitor.internalTeamId!] as const;
    const problems = findLineUpProblems(teamService, teamIds, game.gameType);
    if (!problems) return this.start(game, ...teamIds);
    // Down before the next popover opens, also because a further tap would be ignored while the
    // overlay stands. The confirmation itself isn't closed here.
    await gameLoadingService.dismiss();
    await StartGameEditTeamPopoverComponent.Open(popoverCtrl, problems);
  }

  async close(): Promise<void> {
    // Searches upwards from the host element and does nothing where no popover surrounds it.
    await this.host.closest('ion-popover')?.dismiss();
  }

  private async start(game: StoredGameDto, homeId: number, visitorId: number): Promise<void> {
    const { gameHandlerService } = this.core;
    // Closing may destroy this component, so the steps below use the services only, not the view.
    await this.close();
    try {
      // Comes before the start: if the page can't be loaded, no game has been started that nobody
      // could track.
      await loadTrackingPage(this.core, game.gameMode);
      await gameHandlerService.startGame(homeId, visitorId, game.gameType, game.gameMode, game);
      await openTrackingPage(this.core, game.gameMode);
    } catch (error) {
      // Status 409 leads to the list being read again, while a 500, for example, only asks to try
      // later.
      this.logger.error('TeamsConfirmComponent.startGame', error);
      // Another tracker was faster.
      if (error instanceof HttpErrorResponse && error.status === 409) await this.dropGame();
      else await giveUpCreating(this.core, 'The game could not be started, please try it later!');
    }
  }

  /** Somebody else has started, ended or deleted it since the list was read. */
  private async dropGame(): Promise<void> {
    // Needed when startGame finds another status, as the popover is still open then; start has
    // closed it already.
    await this.close();
    await giveUpCreating(this.core, 'This game can no longer be started: somebody else has started or ended it.');
    await this.core.gameDataService.readScheduledGamesForFilter();
  }
}

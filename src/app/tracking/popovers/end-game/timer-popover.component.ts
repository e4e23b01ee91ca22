import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline, downloadOutline, handLeftOutline, playCircleOutline } from 'ionicons/icons';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { CoreService } from '../../../core/core.service';
import { showIconToast } from '../../../core/feedback/toasts';
import { Logger } from '../../../core/logger';
import { showDialog } from '../../../core/openers';
import { closeGame, uploadGame } from '../../../game-engine/end-of-half';
import { removeExitGuard } from '../../../game-engine/exit-guard';
import { generateRunningGamePdf } from '../../../reports/running-game-pdf';
import { EventPopover } from '../../shared/event-popover';
import { TapRest } from '../../../core/tap-rest';
import { NetworkErrorPopoverComponent } from './network-error-popover.component';

addIcons({ arrowBackOutline, downloadOutline, handLeftOutline, playCircleOutline });

/** Ends a game tracked live, uploads its result and says what can be done with it. */
@Component({
  selector: 'app-timer-popover',
  imports: [AsyncPipe, IonButton, IonIcon, TranslatePipe],
  providers: [EventPopover],
  templateUrl: './timer-popover.component.html',
  styles: `
    .buttons > ion-button {
      flex: auto;
    }
  `,
})
export class TimerPopoverComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly eventPopover = inject(EventPopover);

  readonly gameEnded$ = this.core.handballTimerService.gameEnded$;
  /** Heading of the reminder that the league wants its report, once it is time for it. */
  readonly asobalActaRemainder$ = new BehaviorSubject('');

  protected readonly endRest = new TapRest();
  /** Other buttons come up under the finger: a double tap must not answer their question. */
  protected readonly questionRest = new TapRest();

  onEndGameConfirm(): Promise<void> {
    void this.questionRest.during(() => firstValueFrom(this.gameEnded$.pipe(filter(Boolean))));
    return this.endRest.during(() => this.endGame());
  }

  dismiss(): Promise<void> {
    return this.eventPopover.close();
  }

  async pdfDownlaod(): Promise<void> {
    await this.openPdf();
    await this.noticeOrDismiss();
  }

  /** The report is finished on whatever page follows. */
  async openPdf(): Promise<void> {
    void generateRunningGamePdf(this.core);
  }

  async noticeOrDismiss(): Promise<void> {
    const { selectedAccountEquipo$ } = this.core.accountEquipoService;
    if (!selectedAccountEquipo$.value?.account?.asobalRemainder) return this.endDismiss();
    this.asobalActaRemainder$.next('Finalizar Acta');
    void this.questionRest.during(() => undefined);
  }

  async endDismiss(): Promise<void> {
    await this.dismiss();
    await this.leaveGame();
  }

  openAsobalLink(): void {
    location.assign(`${environment.links.leagueReport}${this.core.gameService.gameId}`);
  }

  /** It opens without a network: its code came along with this one. */
  async presentAlert(): Promise<void> {
    await this.dismiss();
    await showDialog(this.core.popoverCtrl, {
      component: NetworkErrorPopoverComponent,
      cssClass: 'global__team-verification-popover',
      mode: 'ios',
      backdropDismiss: false,
    });
  }

  private async endGame(): Promise<void> {
    const { houseKeepingService, toastCtrl, trans } = this.core;
    try {
      await uploadGame(this.core, await closeGame(this.core));
      void showIconToast(toastCtrl, 'success', trans.instant('Successfully saved Game on server!'), 1_000);
    } catch (error) {
      this.logger.error(
        'TimerPopoverComponent.onEndGameConfirm Error updating the Game writing to Local Storage',
        error,
      );
      if (!this.isNextGameRunning) await this.leadToSignIn();
    } finally {
      houseKeepingService.checkForPendingUploads();
      if (!this.isNextGameRunning) removeExitGuard();
    }
  }

  /** It may have begun during a long upload, and isn't disturbed then. */
  private get isNextGameRunning(): boolean {
    return !this.core.handballTimerService.gameEnded$.value;
  }

  private async leadToSignIn(): Promise<void> {
    await this.presentAlert();
    await this.leaveGame();
  }

  /** The past games would send a mere tracker away, and the report that is on its way would go with them. */
  private async leaveGame(): Promise<void> {
    const { accountEquipoService, navCtrl, userService } = this.core;
    if (!userService.checkForGrant('view_game', true, false)) return this.core.navigateToUserAllowedPlace();
    await navCtrl.navigateRoot(`/account/${accountEquipoService.selectedAccountEquipo$.value!.id}/game`);
  }
}

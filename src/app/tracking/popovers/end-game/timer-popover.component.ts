import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline, downloadOutline, handLeftOutline, playCircleOutline } from 'ionicons/icons';
import { BehaviorSubject } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { CoreService } from '../../../core/core.service';
import { showIconToast, showToast } from '../../../core/feedback/toasts';
import { Logger } from '../../../core/logger';
import { showDialog } from '../../../core/openers';
import { isoText } from '../../../game-engine/clock/iso-text';
import { GAME_END, type GameEndStorageModel } from '../../../game-engine/data/game-result';
import type { LocalGameRow } from '../../../game-engine/data/local-game-store.service';
import { removeExitGuard } from '../../../game-engine/exit-guard';
import type { PlayTimeEvent } from '../../../stats-library';
import { closePlayTime, readLiveResult } from '../../score-board/end-of-half';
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
  endGameStorageModel: GameEndStorageModel | null = null;

  protected readonly endRest = new TapRest();
  protected readonly answerRest = new TapRest();
  protected readonly noticeRest = new TapRest();

  onEndGameConfirm(): Promise<void> {
    return this.endRest.during(() => this.endGame());
  }

  dismiss(): Promise<void> {
    return this.eventPopover.close();
  }

  async pdfDownlaod(): Promise<void> {
    await this.openPdf();
    await this.noticeOrDismiss();
  }

  /** There are no reports yet. */
  async openPdf(): Promise<void> {
    const message = this.core.trans.instant('Reports are not available yet.');
    void showToast(this.core.toastCtrl, { message, color: 'warning', duration: 5_000 });
  }

  async noticeOrDismiss(): Promise<void> {
    const { selectedAccountEquipo$ } = this.core.accountEquipoService;
    if (!selectedAccountEquipo$.value?.account?.asobalRemainder) return this.endDismiss();
    this.asobalActaRemainder$.next('Finalizar Acta');
    // The next two buttons stand under the finger of a double tap.
    void this.noticeRest.during(() => undefined);
  }

  async endDismiss(): Promise<void> {
    await this.dismiss();
    await this.openPage('game');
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

  closePlayTimeSlots(): Promise<PlayTimeEvent[]> {
    return closePlayTime(this.core, ['PLAY_TIME_END']);
  }

  private async endGame(): Promise<void> {
    const { eventBufferService, gameDataService, handballTimerService, houseKeepingService } = this.core;
    await this.answerRest.during(() => handballTimerService.endGame());
    try {
      await eventBufferService.openTransaction();
      await gameDataService.stopGamePushing();
      await this.closePlayTimeSlots();
      await this.upload();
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
    const canSeeGames = this.core.userService.checkForGrant('view_game', true);
    await this.openPage(canSeeGames ? 'game' : 'team');
  }

  /** Until the result is at the back end, the game counts as pending. */
  private async upload(): Promise<void> {
    const { gameDataService, gameService, toastCtrl, trans } = this.core;
    const { scoreHome, scoreVisitor, startDate } = gameService.gameModel;
    await this.noteOnDevice(gameService.gameId!, {
      ...GAME_END,
      goalsHome: scoreHome,
      goalsVisitor: scoreVisitor,
      gameDateTime: isoText(startDate),
      // Another window may have uploaded the game while it ran.
      isUploadPending: 1,
    });
    this.endGameStorageModel = await readLiveResult(this.core, GAME_END);
    const { gameId, updateGameResultDto } = this.endGameStorageModel;
    await gameDataService.updateGame(gameId, updateGameResultDto);
    void showIconToast(toastCtrl, 'success', trans.instant('Successfully saved Game on server!'), 1_000);
    await this.noteOnDevice(gameId, { isUploadPending: 0 });
  }

  /** From a device without space, the result must reach the back end all the more. */
  private async noteOnDevice(gameId: number, changes: Partial<LocalGameRow>): Promise<void> {
    try {
      await this.core.gameDataService.localGames.updateGame(gameId, changes);
    } catch (error) {
      this.logger.error('TimerPopoverComponent.noteOnDevice', error);
    }
  }

  private async openPage(page: 'game' | 'team'): Promise<void> {
    const { id } = this.core.accountEquipoService.selectedAccountEquipo$.value ?? {};
    await this.core.navCtrl.navigateRoot(`/account/${id}/${page}`);
  }
}

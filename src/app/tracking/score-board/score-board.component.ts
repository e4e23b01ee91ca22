/*
 * Adds to the shared board the clock toggle, the ends of both halves and the navigation between
 * the pages of the game. The clock itself belongs to the timer service: the component reads its
 * streams and calls interrupt or resume. The first half is closed from here and confirmed by a
 * toast, while the end of the game is left to a popover. Team order, colours and protection
 * against double taps come from the base class.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pause, play } from 'ionicons/icons';
import { showIconToast } from '../../core/feedback/toasts';
import { showDialog } from '../../core/openers';
import { startOfHalf, type TimerModel } from '../../game-engine/clock/timer.model';
import { closeFirstHalf } from '../../game-engine/end-of-half';
import { TimerPopoverComponent } from '../popovers/end-game/timer-popover.component';
import { TeamBadgeComponent } from '../team-badge/team-badge.component';
import { TeamsOnBoard } from './teams-on-board';

/** The pages that show the board. */
export type ScoreBoardLocation = 'GAME' | 'PBP' | 'AD_STATS';

// Runs once when the module loads. Ionicons can then find both icons by name.
addIcons({ pause, play });

/** Score, clock and ends of the halves, at the top of every page of the running game. */
@Component({
  selector: 'app-score-board',
  imports: [AsyncPipe, IonButton, IonIcon, TeamBadgeComponent, TranslatePipe],
  templateUrl: './score-board.component.html',
  styleUrl: './score-board.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScoreBoardComponent extends TeamsOnBoard<TimerModel> {
  @Input({ required: true }) scoreBoardLocation!: ScoreBoardLocation;
  /**
   * Null is allowed because the async pipe gives null before the first value.
   */
  @Input() isUndoEnabled: boolean | null = false;

  @Output() readonly undoClicked$ = new EventEmitter<void>();

  protected readonly gameRunning$ = this.core.handballTimerService.gameRunning$;
  protected readonly gameEnded$ = this.core.handballTimerService.gameEnded$;
  /**
   * The base class ignores a null or undefined `timerModel`, so this start value is what the board
   * shows until a real one arrives.
   */
  protected timer = startOfHalf('T1');
  /**
   * The run in progress, or undefined between runs.
   */
  private endOfFirstHalf?: Promise<void>;

  async onRunningToggle(): Promise<void> {
    const { handballTimerService } = this.core;
    if (handballTimerService.isGameRunning) handballTimerService.interruptGame();
    else await handballTimerService.resumeGame();
  }

  onUndoSelected(): void {
    this.undoClicked$.emit();
  }

  /** A second tap waits for the first one's run. */
  onEndFirstHalf(): Promise<void> {
    // Two quick taps start `endFirstHalf` once and get the same promise. `finally` clears the
    // field even after a failure, so that a later tap can try again.
    this.endOfFirstHalf ??= this.endFirstHalf().finally(() => (this.endOfFirstHalf = undefined));
    return this.endOfFirstHalf;
  }

  onEndGame(): Promise<void> {
    return this.openEndGamePopover();
  }

  openEndGamePopover(): Promise<void> {
    // With `backdropDismiss` off, a stray tap beside the popover does not close it.
    return showDialog(this.core.popoverCtrl, {
      component: TimerPopoverComponent,
      cssClass: 'global__timer-popover',
      backdropDismiss: false,
    });
  }

  /** The tracking page still stands below the others. */
  goToGame(): void {
    // Comes before the navigation, because the page returned to was kept and not built anew.
    this.core.uiEventDispatcherService.resetEventStateToInitial();
    void this.core.navCtrl.navigateBack(this.addressOf('manage'));
  }

  goToAdvancedStats(): void {
    void this.core.navCtrl.navigateForward(this.addressOf('manage/advanced-stats'));
  }

  private addressOf(page: string): string {
    // The account id 7 and the page 'manage' give '/account/7/game/manage'.
    return `/account/${this.core.accountEquipoService.selectedAccountEquipo$.value?.id}/game/${page}`;
  }

  private async endFirstHalf(): Promise<void> {
    try {
      await closeFirstHalf(this.core);
    } catch (error) {
      console.error('Connection error saving at half time', error);
      // The error is not thrown on, so the caller's promise resolves normally; leaving here keeps
      // the success toast away.
      return;
    }
    const message = this.core.trans.instant('Successfully saved First Half Game Stats on server!');
    // Not awaited, so the run counts as finished without waiting for the toast.
    void showIconToast(this.core.toastCtrl, 'success', message, 5_000);
  }
}

/*
 * Asks for a confirmation, then uploads the pending games and closes itself. One flag, set for the
 * length of a run, blocks both a second start and the close button. A failed run clears the flag
 * and ends in a toast, so the user can try again or close.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { CoreService } from '../core.service';
import { handleHttpError } from '../feedback/request-steps';

const FAILURE = 'Pending games could not be uploaded';

/** Asks before the games that wait on this device are uploaded. */
@Component({
  selector: 'app-sync-popver',
  imports: [IonButton, TranslatePipe],
  template: `
    <h2>Pending Synchronization of Game Data</h2>
    <hr />
    <p>{{ 'This action canot be reverted' | translate }}</p>
    <div class="buttons">
      <ion-button fill="clear" (click)="dismiss()">{{ 'Close' | translate }}</ion-button>
      <ion-button (click)="onStartSync()">{{ 'Start Sync' | translate }}</ion-button>
    </div>
  `,
})
export class SyncPopoverComponent {
  private readonly core = inject(CoreService);

  /**
   * Stays true after a successful run; only a failure sets it back.
   */
  syncStarted = false;

  dismiss(): void {
    if (!this.syncStarted) void this.core.popoverCtrl.dismiss();
  }

  async onStartSync(): Promise<void> {
    if (this.syncStarted) return;
    this.syncStarted = true;
    try {
      await this.core.loadGameServices(); // the header stands on pages without games too
      await this.core.houseKeepingService.processPendingGame();
      // Goes to the controller directly, since dismiss() still refuses here. With no popover left
      // on top there is nothing to close.
      if (await this.core.popoverCtrl.getTop()) await this.core.popoverCtrl.dismiss();
    } catch (error) {
      // Set back before the report is awaited, so that the buttons work again while it is being
      // shown.
      this.syncStarted = false;
      const report = handleHttpError(this.core.toastCtrl, this.core.loadingService, FAILURE, false);
      await firstValueFrom(report(error));
    }
  }
}

/*
 * Tells the user that the game is stored on the device but didn't reach the server, and offers one
 * button that leads back to the start page, logged out. TimerPopoverComponent opens it with
 * backdropDismiss off, so a tap beside it doesn't close it.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import { EventPopover } from '../../shared/event-popover';

/**
 * The whole text is also the key given to the translate pipe: change one letter here and
 * translations stored under the old wording are no longer found.
 */
const EXPLANATION =
  'The game its saved at your device, but the connection to the server was lost during the game. ' +
  'don\'t worry! Please login and click "Sync Data". After that the game will be correctly saved.';

/** A game's end didn't reach the back end: the user signs in anew and uploads it then. */
@Component({
  selector: 'app-network-error-popover',
  imports: [IonButton, TranslatePipe],
  providers: [EventPopover],
  template: `
    <h2>{{ 'Network Issues' | translate }}</h2>
    <hr />
    <p>{{ explanation | translate }}</p>
    <ion-button color="primary" (click)="dismiss()">{{ 'Login' | translate }}</ion-button>
  `,
})
export class NetworkErrorPopoverComponent {
  private readonly core = inject(CoreService);
  private readonly eventPopover = inject(EventPopover);

  protected readonly explanation = EXPLANATION;

  /**
   * Each step waits for the one before. The popover goes last, so it covers the page until the
   * root page is reached.
   */
  async dismiss(): Promise<void> {
    await this.core.userService.logout();
    await this.core.loadingService.dismissAll();
    await this.core.navCtrl.navigateRoot('/');
    await this.eventPopover.close();
  }
}

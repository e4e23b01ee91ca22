/*
 * Shows the messages it was opened with and one button that leads to the team page of the selected
 * account. `Open` hands the inputs over, and the button first closes the popover and then changes
 * the page.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon, type PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { showDialog } from '../../core/openers';

// Registered here as well, so that the icon doesn't depend on the other popover having been
// loaded.
addIcons({ warningOutline });

interface VerificationInputs {
  popupType: 'NoTeamsValidationError';
  validationMessages: string[];
}

/** Without teams there is no game: the only way on leads to where they are created. */
@Component({
  selector: 'app-start-game-verification-popover',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <h2><ion-icon name="warning-outline" aria-hidden="true" /> {{ 'Team setup has issues!' | translate }}</h2>
    <hr />
    @for (message of validationMessages; track $index) {
      <p>{{ message }}</p>
    }
    <div class="buttons">
      <ion-button (click)="onGotoTeamManagerButton()">{{ 'Goto Coaching Zone' | translate }}</ion-button>
    </div>
  `,
  styleUrl: './start-game-popovers.scss',
})
export class StartGameVerificationPopoverComponent implements VerificationInputs {
  private readonly core = inject(CoreService);

  @Input() popupType: VerificationInputs['popupType'] = 'NoTeamsValidationError';
  @Input() validationMessages: string[] = [];

  static Open(popoverCtrl: PopoverController, inputs: VerificationInputs): Promise<void> {
    return showDialog(popoverCtrl, {
      component: StartGameVerificationPopoverComponent,
      componentProps: { ...inputs },
      cssClass: 'global__team-verification-popover',
      backdropDismiss: false,
    });
  }

  async onGotoTeamManagerButton(): Promise<void> {
    const { accountEquipoService, navCtrl, popoverCtrl } = this.core;
    // Without an id this closes the topmost popover, which is this one as long as nothing lies
    // above it. It is awaited, so that the overlay is gone before the page changes.
    await popoverCtrl.dismiss();
    // An account has to be selected here, as its id is part of the path: id 7 leads to
    // `/account/7/team`. As the new root, the team page leaves no start page to go back to.
    await navCtrl.navigateRoot(`/account/${accountEquipoService.selectedAccountEquipo$.value!.id}/team`);
  }
}

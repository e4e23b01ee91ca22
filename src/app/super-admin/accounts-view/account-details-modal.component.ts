/*
 * Lists the given team accounts in a dialog that hands nothing back. Open passes both arrays as
 * component properties, which fill the inputs of the same names, and close dismisses the dialog
 * without data.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { Account, AccountEquipo } from '../../api/model/account.model';
import { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';
import { XPS_TOKEN_MASK } from '../xps-token';

/** Shows team accounts with their organization. Nothing can be changed here. */
@Component({
  selector: 'app-account-details-modal',
  imports: [IonButton, TranslatePipe],
  templateUrl: './account-details-modal.component.html',
  styleUrl: './account-details-modal.component.scss',
})
export class AccountDetailsModalComponent {
  private readonly core = inject(CoreService);

  @Input() accountEquipos: readonly AccountEquipo[] = [];
  /** Callers have them at hand; each team account names its organization itself. */
  @Input() accounts: readonly Account[] = [];

  protected readonly mask = XPS_TOKEN_MASK;

  static Open(
    core: CoreService,
    accountEquipos: readonly AccountEquipo[],
    accounts: readonly Account[],
  ): Promise<void> {
    // The keys of componentProps must match the input names, or the lists stay at their empty
    // defaults. A tap on the backdrop doesn't close the dialog, which leaves that to close.
    return openDialog(core.modalCtrl, async () => AccountDetailsModalComponent, {
      backdropDismiss: false,
      componentProps: { accountEquipos, accounts },
      cssClass: 'confirm-popover',
    });
  }

  protected close(): void {
    void this.core.modalCtrl.dismiss();
  }
}

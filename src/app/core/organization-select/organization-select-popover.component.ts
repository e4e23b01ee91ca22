/*
 * Lists the accounts it is given and closes itself with the id of the one picked, or with nothing
 * through `close`. Options and creation are left to `organization-dialogs`, and the list stays
 * open meanwhile.
 */
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline, ellipsisHorizontal } from 'ionicons/icons';
import { createOrganization, openOrganizationOptions } from '../../accounts/organization/popups/organization-dialogs';
import type { Account } from '../../api/model/account.model';
import { CoreService } from '../core.service';
import { ownDialog } from '../openers';
import { IconButtonComponent } from '../widgets/icon-button/icon-button.component';

addIcons({ addOutline, closeOutline, ellipsisHorizontal });

/** The user's organizations on a phone: pick, rename or create one. Returns the id of the one picked. */
@Component({
  selector: 'app-organization-select-popover',
  imports: [IconButtonComponent, TranslatePipe],
  templateUrl: './organization-select-popover.component.html',
  styleUrl: '../header/full-screen-list.scss',
})
export class OrganizationSelectPopoverComponent {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();

  @Input() accounts: Account[] = [];
  @Input() selectedAccount?: number;

  protected onAccountSelected(id: number): void {
    this.selectedAccount = id;
    // Not awaited, so the popover closes at once. A failed request is ignored here, and the id is
    // returned all the same.
    void this.core.accountService.getAccountEquipos(id).catch(() => undefined);
    void this.dialog.dismiss(id);
  }

  protected openOrganizationOptions(event: Event, organization: Account): void {
    // Without `this.` the name means the imported function, so the method doesn't call itself.
    void openOrganizationOptions(this.core, event, organization);
  }

  protected async onCreateAccount(): Promise<void> {
    await createOrganization(this.core);
    // `accounts` still holds the list passed in, so it is taken anew from the service after the
    // dialog. While `accounts$` has no value, the old list stays.
    this.accounts = this.core.accountService.accounts$.value ?? this.accounts;
  }

  protected close(): void {
    void this.dialog.dismiss();
  }
}

/*
 * Pages and sorts the organizations of the account service and keeps track of the one row that is
 * open. Each new list resets page and open row through the subscription in ngOnInit, and the other
 * methods work around that: showStored restores the page after it has pushed a changed list. Edits
 * go through AccountModalComponent, then into both lists of organizations, and then into the
 * service's selection.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input, type OnChanges, type OnInit, DestroyRef, type SimpleChanges } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, chevronDownOutline, chevronUpOutline, pencilOutline } from 'ionicons/icons';
import { AdminUserService } from '../../accounts/admin-user.service';
import { ManageTableComponent } from '../../accounts/organization/manage-table/manage-table.component';
import { createAccountEquipo } from '../../accounts/organization/team-accounts';
import type { Account, AccountEquipo } from '../../api/model/account.model';
import type { User } from '../../api/model/registration.model';
import { CoreService } from '../../core/core.service';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { SortHeadingComponent } from '../table/sort-heading.component';
import { type RowOrder, SortedRowsPipe } from '../table/sorted-rows.pipe';
import { TableFooterComponent } from '../../core/widgets/table-footer/table-footer.component';
import { underOverlay } from '../under-overlay';
import { AccountModalComponent } from './account-modal.component';

addIcons({ addOutline, chevronDownOutline, chevronUpOutline, pencilOutline });

/** The organizations in view. One at a time is open and shows its team accounts, to be edited there. */
@Component({
  selector: 'app-account-table',
  imports: [
    AsyncPipe,
    IconButtonComponent,
    ManageTableComponent,
    SortedRowsPipe,
    SortHeadingComponent,
    TableFooterComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './account-table.component.html',
})
export class AccountTableComponent implements OnChanges, OnInit {
  private readonly core = inject(CoreService);
  private readonly adminUserService = inject(AdminUserService);
  private readonly destroyRef = inject(DestroyRef);

  @Input() selectedUser?: User;
  @Input() selectedAccount: Account | null = null;
  @Input() selectedAccountEquipo: AccountEquipo | null = null;

  protected readonly accounts$ = this.core.accountService.accounts$;
  protected readonly pageSize = 10;
  protected pageNumber = 0;
  protected order?: RowOrder;
  /** The organization whose row is open. */
  protected selectedManageAccount: number | null = null;

  ngOnInit(): void {
    // The page number and open row belong to the old list; in a shorter one the page might not
    // exist.
    this.accounts$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.pageNumber = 0;
      this.selectedManageAccount = null;
    });
  }

  ngOnChanges({ selectedAccountEquipo }: SimpleChanges): void {
    // The change entry is there only when the parent's binding changed. A change to null leaves
    // the open row as it is.
    if (selectedAccountEquipo && this.selectedAccountEquipo) {
      this.selectedManageAccount = this.selectedAccountEquipo.account.id;
    }
  }

  protected toggle({ id }: Account): void {
    // With row 4 open, toggling 4 closes it, and toggling 7 opens 7 in its place.
    this.selectedManageAccount = this.selectedManageAccount === id ? null : id;
    // The chosen team account may belong to the row just left. This changes the table's own value
    // only; the parent isn't told.
    this.selectedAccountEquipo = null;
  }

  protected async editAccount(account: Account): Promise<void> {
    const stored = await AccountModalComponent.Open(this.core, account, true);
    // The dialog may have been open for long, and the table may be gone by now.
    if (this.destroyRef.destroyed) return;
    // Nothing is stored when the dialog was closed without saving; the steps below run all the
    // same.
    if (stored) this.showStored(stored);
    await this.reloadSelected(account);
    this.selectedManageAccount = null;
  }

  protected async addAccountEquipo({ id }: Account): Promise<void> {
    await underOverlay(this.core, async () => {
      // Opens the row before the new team account is made. If it was open already, the choice in
      // it is kept for the fallback below.
      if (this.selectedManageAccount !== id) {
        this.selectedManageAccount = id;
        this.selectedAccountEquipo = null;
      }
      // When no team account comes back, the present choice stays.
      this.selectedAccountEquipo = (await createAccountEquipo(this.core, id)) ?? this.selectedAccountEquipo;
    });
  }

  private showStored(stored: Account): void {
    // Has to be read before the lists are pushed, since the subscription in ngOnInit sets it to 0
    // at once.
    const { pageNumber } = this;
    for (const accounts$ of [this.accounts$, this.adminUserService.accounts$]) {
      // Builds a new array with the record of the same id replaced. A list without that id keeps
      // its records, and a list that is still null becomes empty.
      accounts$.next((accounts$.value ?? []).map((account) => (account.id === stored.id ? stored : account)));
    }
    this.pageNumber = pageNumber; // the row stays in sight
  }

  private async reloadSelected({ id }: Account): Promise<void> {
    const { accountService } = this.core;
    const { selectedAccount, selectedUser } = this;
    // Without both a chosen user and a chosen organization there is no selection to refresh.
    if (!selectedAccount || !selectedUser) return;
    await underOverlay(this.core, async () => {
      const accounts = await accountService.getAccountsByUserId(selectedUser.id);
      const edited = accounts.find((account) => account.id === id);
      // Hands on the freshly read record rather than the one from the dialog, and only if the
      // organization is among those of the chosen user.
      if (edited) accountService.selectedAccount(edited);
    });
  }
}

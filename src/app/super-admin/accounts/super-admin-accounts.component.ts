/*
 * Joins a searchable, paged list of all organizations with a path from a user to an organization
 * and on to its team accounts. The choices live here, while the records come from the services:
 * methods start requests, and followInView and followAccountEquipos take up what the streams then
 * bring. An organization must therefore be chosen before its team accounts are requested, since
 * the arriving list is filtered by that choice. Requests run under the overlay, except those for
 * the pages of the full list.
 */
import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForwardOutline } from 'ionicons/icons';
import { AdminUserService } from '../../accounts/admin-user.service';
import { listedAccountEquipos } from '../../accounts/organization/team-accounts';
import type { Account, AccountEquipo } from '../../api/model/account.model';
import type { User } from '../../api/model/registration.model';
import { CoreService } from '../../core/core.service';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { saveAdminCsv } from '../admin-csv';
import { UserPickerComponent } from '../item-selector/user-picker.component';
import { SearchLineComponent } from '../table/search-line.component';
import { TableFooterComponent } from '../../core/widgets/table-footer/table-footer.component';
import { underOverlay } from '../under-overlay';
import { XPS_TOKEN_MASK } from '../xps-token';
import { AccountModalComponent } from './account-modal.component';
import { AccountTableComponent } from './account-table.component';

addIcons({ arrowForwardOutline });

/** All organizations, and those of one user with their team accounts. */
@Component({
  selector: 'app-super-admin-accounts',
  imports: [
    AccountTableComponent,
    AsyncPipe,
    FormsModule,
    IconButtonComponent,
    IonButton,
    NgSelectComponent,
    SearchLineComponent,
    TableFooterComponent,
    TooltipDirective,
    TranslatePipe,
    UserPickerComponent,
  ],
  templateUrl: './super-admin-accounts.component.html',
})
export class SuperAdminAccountsComponent implements OnInit {
  private readonly core = inject(CoreService);
  protected readonly adminUserService = inject(AdminUserService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly accounts$ = this.core.accountService.accounts$;
  protected readonly page = { pageNumber: 0, size: 10 };
  protected searchValue = '';
  protected users: readonly User[] = [];
  /** There may be many thousands, and each row of a page names one. */
  private usersById = new Map<number, User>();

  protected selectedUser?: User;
  protected accountsFromSelectedUser: Account[] = [];
  protected selectedAccount: Account | null = null;
  protected accountsEquipos: AccountEquipo[] = [];
  protected selectedAccountEquipo: AccountEquipo | null = null;
  /** Names won't do: every new team account has the same one, and a choice may be renamed. */
  protected readonly isSameRecord = (one: { id: number }, other: { id: number }) => one.id === other.id;

  ngOnInit(): void {
    const { accountService, userService } = this.core;
    userService.users$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((users) => {
      this.users = users;
      // Rebuilt with each list of users, so that administratorOf needs no search through them for
      // every row.
      this.usersById = new Map(users.map((user) => [user.id, user]));
    });
    accountService.accounts$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((accounts) => this.followInView(accounts ?? []));
    accountService.lastAccountEquipos$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((accountEquipos) => this.followAccountEquipos(accountEquipos));
    // The selection lives in the shared service and would otherwise outlast this page.
    this.destroyRef.onDestroy(() => accountService.unselectSelectedAccounts());
    void this.adminUserService.fetchAccounts(0, this.page.size);
  }

  protected administratorOf({ administratorId }: Account): User | undefined {
    // An organization without an administrator id finds no user here, which gives undefined.
    return this.usersById.get(administratorId!);
  }

  protected search(): void {
    this.onPageChange({ offset: 0 });
  }

  protected onPageChange({ offset }: { offset: number }): void {
    // Pages count from 0. The number is kept here as well as sent, so the footer and the request
    // agree.
    this.page.pageNumber = offset;
    void this.adminUserService.fetchAccounts(offset, this.page.size, this.searchValue.toLowerCase());
  }

  protected onPageSizeChange(size: number): void {
    this.page.size = size;
    // The same page number means other rows at another size: page 5 starts at row 50 with 10 a
    // page, but at row 250 with 50.
    this.onPageChange({ offset: 0 });
  }

  protected selectUser(user: User): Promise<void> {
    return underOverlay(this.core, async () => {
      // Loaded before anything is changed: if the request fails, the former user and choice stay
      // together.
      this.accountsFromSelectedUser = await this.core.accountService.getAccountsByUserId(user.id);
      this.selectedUser = user;
      this.chooseAccount(null);
    });
  }

  /** Null when the picker is cleared: the table then lists all organizations of the user again. */
  protected async selectAccount(account: Account | null): Promise<void> {
    const { accountService } = this.core;
    // Comes before the requests because followAccountEquipos compares what arrives with this
    // choice. It also empties the old list at once, so no team accounts of the former organization
    // remain while loading.
    this.chooseAccount(account);
    await underOverlay(this.core, async () => {
      if (account) {
        accountService.selectedAccount(account);
        // The returned list isn't used; the picker's entries come through lastAccountEquipos$.
        await accountService.getAccountEquipos(account.id);
      } else if (this.selectedUser) {
        await accountService.getAccountsByUserId(this.selectedUser.id);
      }
    });
  }

  /** From the list of all organizations to the one, its administrator and its team accounts. */
  protected async jumpTo(account: Account): Promise<void> {
    const { accountService } = this.core;
    const administrator = this.administratorOf(account);
    // Without a known administrator there is no user to show the organization under, so everything
    // stays as it was.
    if (!administrator) return;
    await underOverlay(this.core, async () => {
      this.accountsFromSelectedUser = await accountService.getAccountsByUserId(administrator.id);
      this.selectedUser = administrator;
      // After the user's organizations are in, so that the choice has its entry in the picker, and
      // before the team accounts are requested, so that they pass the filter.
      this.chooseAccount(account);
      await accountService.getAccountEquipos(account.id);
      accountService.selectedAccount(account);
    });
  }

  protected async createAccount(): Promise<void> {
    const { accountService, userService } = this.core;
    // The signed-in user becomes the administrator of the new organization.
    const administratorId = userService.user$.value?.id;
    await AccountModalComponent.Open(this.core, { name: '', xpsReminder: false, administratorId });
    // Read after the dialog has closed, to get the user chosen by then. The list is loaded again
    // even if nothing was created.
    const { selectedUser } = this;
    if (!selectedUser || this.destroyRef.destroyed) return;
    await underOverlay(this.core, async () => {
      this.accountsFromSelectedUser = await accountService.getAccountsByUserId(selectedUser.id);
    });
  }

  protected exportToCsv(): void {
    const { accountService, userService } = this.core;
    const accounts = accountService.accounts$.value;
    if (!accounts?.length) return;
    // Masks the token in a copy, which leaves the records of the service untouched. A team account
    // without a token is passed on as it is.
    const accountEquipos = listedAccountEquipos(accountService.lastAccountEquipos$.value).map((accountEquipo) =>
      accountEquipo.xpsToken ? { ...accountEquipo, xpsToken: XPS_TOKEN_MASK } : accountEquipo,
    );
    // Takes out empty blocks, because adminCsvBlock gets its column names from the first record
    // and would throw without one. An organization list with no team accounts thus gives two
    // blocks instead of three.
    const blocks = [[userService.user$.value!], accounts, accountEquipos].filter(({ length }) => length);
    saveAdminCsv('account-export.csv', ...blocks);
  }

  /**
   * Clears what hangs on the organization along with it, so that a team account of one is never
   * shown under another.
   */
  private chooseAccount(account: Account | null): void {
    this.selectedAccount = account;
    this.selectedAccountEquipo = null;
    this.accountsEquipos = [];
  }

  /** An organization that was renamed in the table has its new name in the picker too. */
  private followInView(accounts: readonly Account[]): void {
    // Falls back to the record at hand, since the list in view may not hold every organization of
    // the user.
    const newest = (account: Account) => accounts.find(({ id }) => id === account.id) ?? account;
    this.accountsFromSelectedUser = this.accountsFromSelectedUser.map(newest);
    // No choice stays no choice. Unlike chooseAccount, this keeps the chosen team account, as the
    // organization is still the same.
    this.selectedAccount &&= newest(this.selectedAccount);
  }

  private followAccountEquipos(accountEquipos: readonly AccountEquipo[] | null): void {
    // With no organization chosen the comparison fails for every entry, so the list stays empty,
    // as it does for null.
    this.accountsEquipos = (accountEquipos ?? []).filter(
      ({ deleted, account }) => !deleted && account.id === this.selectedAccount?.id,
    );
  }
}

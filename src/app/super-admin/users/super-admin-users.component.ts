/*
 * Lists the users of the installation and runs the actions of a super-admin on them: create, edit,
 * block, view accounts, impersonate and export. It works with two sources: adminUserService
 * fetches one page at a time, filtered by the search text, while userService delivers the whole
 * list, on which ticking all users and the export rely. Creating a user is a chain in which each
 * dialog needs the result of the one before. After most waits the code checks whether the page
 * still exists before it opens a dialog or changes the session.
 */
import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { banOutline, eyeOutline, logInOutline, pencilOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { environment } from '../../../environments/environment';
import { AdminUserService } from '../../accounts/admin-user.service';
import { ReportedRequests } from '../../accounts/reported-requests';
import { toCreateUserDto, toUser } from '../../accounts/user.model';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import { ExternalAccountService } from '../../api/external-account.service';
import type { CreateUserDto, TokenPair, User } from '../../api/model/registration.model';
import { RegistrationService } from '../../api/registration.service';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { openDialog } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { AccountDetailsModalComponent } from '../accounts-view/account-details-modal.component';
import { AccountModalComponent } from '../accounts/account-modal.component';
import { saveAdminCsv } from '../admin-csv';
import { SearchLineComponent } from '../table/search-line.component';
import { SortHeadingComponent } from '../table/sort-heading.component';
import { type RowOrder, SortedRowsPipe } from '../table/sorted-rows.pipe';
import { TableFooterComponent } from '../../core/widgets/table-footer/table-footer.component';
import { underOverlay } from '../under-overlay';
import { UserModalComponent } from './user-modal.component';

// The names in the actions below, such as 'pencil-outline', are found only because these icons are
// registered here.
addIcons({ banOutline, eyeOutline, logInOutline, pencilOutline });

/** All users of the installation. */
@Component({
  selector: 'app-super-admin-users',
  imports: [
    AsyncPipe,
    IconButtonComponent,
    IonButton,
    IonCheckbox,
    SearchLineComponent,
    SortedRowsPipe,
    SortHeadingComponent,
    TableFooterComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './super-admin-users.component.html',
  styleUrl: './super-admin-users.component.scss',
})
export class SuperAdminUsersComponent implements OnInit {
  private readonly core = inject(CoreService);
  protected readonly adminUserService = inject(AdminUserService);
  private readonly registrationService = inject(RegistrationService);
  private readonly externalAccountService = inject(ExternalAccountService);
  private readonly externalAccountEquipoService = inject(ExternalAccountEquipoService);
  /**
   * Must stay below core, since field initializers run in order and this one reads it.
   */
  private readonly requests = new ReportedRequests(this.core, this.core.sessionService, inject(Logger));
  private readonly destroyRef = inject(DestroyRef);

  protected readonly columns = [
    { field: 'email', label: 'User / Email' },
    { field: 'firstName', label: 'First Name' },
    { field: 'lastName', label: 'Last Name' },
    { field: 'country', label: 'Country' },
    { field: 'receiveNewsletter', label: 'Newsletter' },
  ];
  /**
   * Arrow functions keep "this" bound to the component when an action is run from elsewhere.
   */
  protected readonly actions = [
    { label: 'Edit User', icon: 'pencil-outline', run: (user: User) => this.onOpenEditUserPopup(user) },
    { label: 'View Accounts', icon: 'eye-outline', run: (user: User) => this.onViewUserAccounts(user) },
    { label: 'Block User', icon: 'ban-outline', run: (user: User) => this.onBlockUser(user) },
    { label: 'Impersonate User', icon: 'log-in-outline', run: (user: User) => this.impersonateUser(user) },
  ];
  protected readonly page = { pageNumber: 0, size: 50 };
  protected searchValue = '';
  protected order?: RowOrder;
  /** The users to be exported, by id: also those on other pages. */
  protected readonly selection = new Set<number>();
  /**
   * The whole list from userService, not just the page on display.
   */
  private allUsers: readonly User[] = [];

  ngOnInit(): void {
    const { userService } = this.core;
    void userService.getAllUsers();
    void this.adminUserService.fetchUsers(0, this.page.size);
    // Outside an injection context takeUntilDestroyed needs the DestroyRef handed to it.
    userService.users$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((users) => (this.allUsers = users));
  }

  /**
   * Being blocked is read from the email alone. The comparison is case-sensitive, so "blocked" in
   * small letters doesn't count.
   */
  protected isBlocked({ email }: User): boolean {
    return email.includes('BLOCKED');
  }

  /**
   * A new search starts on the first page, as the old page number belonged to another result.
   */
  protected search(): void {
    this.onPageChange({ offset: 0 });
  }

  /**
   * Each page is a request of its own. Typing "Anna" and searching asks for fetchUsers(0, 50,
   * 'anna') at the initial size.
   */
  protected onPageChange({ offset }: { offset: number }): void {
    this.page.pageNumber = offset;
    void this.adminUserService.fetchUsers(offset, this.page.size, this.searchValue.toLowerCase());
  }

  protected onPageSizeChange(size: number): void {
    this.page.size = size;
    this.onPageChange({ offset: 0 });
  }

  /**
   * Ticking takes in all users of the whole list, whatever page or search is shown. Clearing first
   * makes unticking the same path without the loop.
   */
  protected selectAllUsers(isTicked: boolean): void {
    this.selection.clear();
    if (isTicked) for (const { id } of this.allUsers) this.selection.add(id);
  }

  protected selectUser({ id }: User, isTicked: boolean): void {
    if (isTicked) this.selection.add(id);
    else this.selection.delete(id);
  }

  /**
   * Filtering the whole list keeps its order and drops ids which are no longer in it. With nothing
   * left no file is saved.
   */
  protected exportToCsv(): void {
    const users = this.allUsers.filter(({ id }) => this.selection.has(id));
    if (users.length) saveAdminCsv('user-export.csv', users);
  }

  /** One dialog after the other: the user, his organization, its first team account. A refused user can be corrected. */
  protected async createUser(draft?: CreateUserDto): Promise<void> {
    const user = await UserModalComponent.Open(this.core, draft);
    // The dialog was closed without saving, which also ends the repetition after a refusal.
    if (!user) return;
    const request = this.registrationService.registrationControllerRegisterUser(
      environment.signInTenant,
      toCreateUserDto(user),
    );
    // A successful registration answers with the new user's tokens, which createFirstAccount needs
    // to learn his id.
    const isRegistered = await this.requests.attempt(
      'createUser',
      request,
      { success: ['Registration', 'New User was successfully created'], failure: 'User could not be registered!' },
      (pair) => this.createFirstAccount(user, pair),
    );
    // Calls itself with what was typed, so the dialog opens filled in. This goes on until the
    // registration succeeds, the dialog is closed or the page is left.
    if (!isRegistered && !this.destroyRef.destroyed) await this.createUser(user);
  }

  /** The row shows at once what was entered, the export what was stored. */
  protected async onOpenEditUserPopup(user: User): Promise<void> {
    // The dialog works on a copy, so closing it without saving leaves the row untouched.
    const edited = await UserModalComponent.Open(this.core, user);
    if (!edited) return;
    Object.assign(user, edited);
    const request = this.registrationService.registrationControllerUpdateUser(String(user.id), toUser(edited));
    await this.requests.attempt(
      'updateUser',
      request,
      { success: ['Registration', 'User updated'], failure: 'Error! User cannot be updated at this moment!' },
      (stored) => {
        // The row comes from the fetched page and may be another object than the entry in the
        // whole list, hence the search by id.
        const listed = this.allUsers.find(({ id }) => id === stored.id);
        if (listed) Object.assign(listed, stored);
      },
    );
  }

  /**
   * The two requests run one after the other. As no failure text is given, an error just ends the
   * work without a toast.
   */
  protected onViewUserAccounts({ id }: User): Promise<void> {
    return underOverlay(this.core, async () => {
      const accountEquipos = await firstValueFrom(
        this.externalAccountEquipoService.accountEquipoHandlerControllerGetAccountEquipos(id),
      );
      const accounts = await firstValueFrom(this.externalAccountService.accountHandlerControllerGetAccounts(id));
      // Not awaited, so that the overlay goes away without waiting for the dialog.
      if (!this.destroyRef.destroyed) void AccountDetailsModalComponent.Open(this.core, accountEquipos, accounts);
    });
  }

  protected onBlockUser({ id, email }: User): Promise<void> {
    const question = { title: 'Confirm User Blocking', text: `Are you sure you want to block ${email} ?` };
    return ConfirmPopoverComponent.Open(this.core.popoverCtrl, question, async ({ data }) => {
      // No data means that the question wasn't confirmed.
      if (!data) return;
      // The list is read only after the blocking has finished, so that it can contain the change.
      await this.core.userService.blockUser(String(id));
      this.searchValue = '';
      await this.core.userService.getAllUsers();
    });
  }

  /** The menu leads back for as long as the super-admin's own tokens are stored. */
  protected impersonateUser({ id }: User): Promise<void> {
    // The order matters. The super-admin's own tokens are read while he is still signed in, and
    // they are put aside only after the impersonation was granted, so a refused request leaves
    // nothing stored. Only then does loginByToken switch to the other user.
    const { accountEquipoService, navCtrl, storageService, userService } = this.core;
    const impersonate = async () => {
      const accessToken = await storageService.getAccessTokenAsPromise();
      const refresherToken = await storageService.getRefresherTokenAsPromise();
      const pair = await firstValueFrom(this.registrationService.registrationControllerImpersonate(String(id)));
      if (this.destroyRef.destroyed) return; // "Back" is a change of mind
      await storageService.saveSuperAdminToken({ accessToken: accessToken!, refresherToken: refresherToken! });
      await accountEquipoService.fireAccountEquipoChange();
      await userService.loginByToken(pair);
      void navCtrl.navigateRoot('/user/profile');
    };
    // With this text a failure in any of the steps shows a toast.
    return underOverlay(this.core, impersonate, 'Error! User cannot be impersonated at this moment!');
  }

  /**
   * Continues createUser with the organization and its first team account. Each step that yields
   * nothing ends the chain quietly: no id in the token, a closed dialog, or an account that isn't
   * found. The user stays registered in each of these cases.
   */
  private async createFirstAccount(user: CreateUserDto, { accessToken }: TokenPair): Promise<void> {
    const { accountService, modalCtrl, storageService, userService } = this.core;
    // The registration returns tokens instead of a user, so the id is taken from the subject of
    // the access token.
    const id = storageService.decodeToken(accessToken)?.sub;
    if (!id || this.destroyRef.destroyed) return;
    void userService.getAllUsers();
    const created = await AccountModalComponent.Open(this.core, { name: '', administratorId: id });
    if (!created) return;
    // The next dialog needs the stored account with its id, so the new user's accounts are read
    // and matched by the name just entered. A failed read counts as an empty list.
    const accounts = await accountService.getAccountsByUserId(id).catch(() => []);
    const account = accounts.find(({ name }) => name === created.name);
    if (!account || this.destroyRef.destroyed) return;
    // Takes the password out, so that the record handed to the next dialog doesn't carry it.
    const { password, ...record } = user;
    // The popup is imported only when it is opened, which keeps it out of the code loaded with
    // this page.
    await openDialog(
      modalCtrl,
      async () =>
        (await import('../../accounts/organization/edit-popup/account-equipo-edit-popup.component'))
          .AccountEquipoEditPopupComponent,
      {
        componentProps: {
          accountId: account.id,
          createAccount: true,
          selectedAccountEquipo: {
            name: '',
            account,
            deleted: false,
            gameSystemEnabled: false,
            users: [{ ...record, id, userEmail: user.email, grants: [] }],
          },
        },
        cssClass: 'confirm-popover create-player-modal wide',
        mode: 'ios',
      },
    );
  }
}

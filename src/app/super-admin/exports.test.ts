/*
 * Checks what two tabs write into their CSV files. Each test builds a tab with an empty template
 * and calls its protected methods by bracket access, while a fake core supplies users,
 * organizations and team accounts through subjects. The browser calls behind a download are
 * replaced, so that a file lands in an array from which its lines are read back. The tests share
 * that array, and it is emptied before each of them.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { AdminUserService } from '../accounts/admin-user.service';
import { ExternalAccountEquipoService } from '../api/external-account-equipo.service';
import { ExternalAccountService } from '../api/external-account.service';
import type { Account, AccountEquipo } from '../api/model/account.model';
import type { User } from '../api/model/registration.model';
import { RegistrationService } from '../api/registration.service';
import { fakeCore } from '../core/core.fixture';
import { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { SuperAdminAccountsComponent } from './accounts/super-admin-accounts.component';
import { SuperAdminUsersComponent } from './users/super-admin-users.component';

const users = [1, 2, 3].map((id) => ({ id, email: `user${id}@club.example` }) as User);
const account: Account = { id: 1, name: 'Alba Nord' };

const core = () =>
  fakeCore({
    accountService: {
      accounts$: new BehaviorSubject<Account[] | null>([account]),
      lastAccountEquipos$: new BehaviorSubject(
        [
          { id: 5, deleted: false, xpsToken: null },
          { id: 6, deleted: true, xpsToken: 'gone' },
          { id: 7, deleted: false, xpsToken: 'secret' },
        ].map((record) => ({ ...record, account }) as AccountEquipo),
      ),
      unselectSelectedAccounts: () => undefined,
    },
    sessionService: {},
    userService: {
      getAllUsers: async () => undefined,
      user$: new BehaviorSubject(users[0]),
      users$: new BehaviorSubject(users),
    },
  });

/** The tab without its screen. */
function openTab<Tab>(component: new () => Tab, facade = core()): Tab {
  // With neither template nor imports left, no child component asks for a provider, and empty
  // objects do for the services that the tests don't reach.
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: facade },
      { provide: AdminUserService, useValue: { fetchAccounts() {}, fetchUsers() {} } },
      ...[ExternalAccountEquipoService, ExternalAccountService, Logger, RegistrationService].map((provide) => ({
        provide,
        useValue: {},
      })),
    ],
  }).overrideComponent(component, { set: { imports: [], template: '' } });
  const fixture = TestBed.createComponent(component);
  fixture.detectChanges();
  return fixture.componentInstance;
}

describe('exports of the super-admin area', () => {
  const files: Blob[] = [];
  // Reads the newest file, so an export must have run before.
  const lines = async () => (await files.at(-1)!.text()).split('\r\n');

  beforeEach(() => {
    files.length = 0;
    // push returns the new length, so the first file gets blob:1 and the next blob:2.
    URL.createObjectURL = (file) => `blob:${files.push(file as Blob)}`;
    URL.revokeObjectURL = () => undefined;
    HTMLAnchorElement.prototype.click = () => undefined;
  });

  it('hold the ticked users, also those of other pages, in the order of the list', async () => {
    const tab = openTab(SuperAdminUsersComponent);
    // User 3 is ticked first and user 2 unticked at the end; the file still has 1 before 3, as in
    // users$.
    tab['selectUser'](users[2], true);
    tab['selectAllUsers'](true);
    tab['selectUser'](users[1], false);
    tab['exportToCsv']();
    expect(await lines()).toEqual(['id,email', '1,"user1@club.example"', '3,"user3@club.example"']);
  });

  it('hold the organizations in view and no XPS token, which stays in the records for the editor', async () => {
    const facade = core();
    const tab = openTab(SuperAdminAccountsComponent, facade);
    tab['exportToCsv']();
    // Record 6 is deleted and left out, and 7 comes before 5. A token that is set turns into
    // asterisks and a null one into an empty text, so the two can still be told apart.
    expect(await lines()).toEqual([
      ...['id,email', '1,"user1@club.example"'],
      ...['id,name', '1,"Alba Nord"'],
      'id,deleted,xpsToken,account',
      '7,false,"***",{"id":1,"name":"Alba Nord"}',
      '5,false,"",{"id":1,"name":"Alba Nord"}',
    ]);
    // Masking the shared record itself would give the same file, so the subject is looked at too.
    expect(facade.accountService.lastAccountEquipos$.value[2].xpsToken).toBe('secret');

    facade.accountService.accounts$.next([]);
    tab['exportToCsv']();
    // Without organizations the second call writes nothing: the count stays at the one file from
    // above.
    expect(files).toHaveLength(1);
  });
});

/*
 * Runs the accounts page with faked services and checks that its team account picker goes by id,
 * not by name. Lists are pushed through lastAccountEquipos$, the stream the page listens to, and
 * the page is redrawn after each push. The steps build on one another: every choice is made in the
 * list read just before it.
 */
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { AdminUserService } from '../../accounts/admin-user.service';
import type { Account, AccountEquipo } from '../../api/model/account.model';
import type { User } from '../../api/model/registration.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { AccountTableComponent } from './account-table.component';
import { SuperAdminAccountsComponent } from './super-admin-accounts.component';

const account: Account = { id: 1, name: 'Alba Nord', administratorId: 1 };

it('tells team accounts with the same name apart, also once they are read anew', async () => {
  // Ids follow the position, from 5 on: the first name gets 5, the second 6. Each call makes new
  // objects, so identity can't match old and new records.
  const accountEquipos = (...names: string[]) =>
    names.map((name, index) => ({ id: index + 5, name, account, deleted: false }) as AccountEquipo);
  const lastAccountEquipos$ = new BehaviorSubject<AccountEquipo[] | null>(null);
  const core = fakeCore({
    accountService: {
      accounts$: new BehaviorSubject<Account[] | null>(null),
      getAccountEquipos: async () => [],
      getAccountsByUserId: async () => [account],
      lastAccountEquipos$,
      selectedAccount: () => undefined,
      unselectSelectedAccounts: () => undefined,
    },
    loadingService: { present: async () => undefined, dismiss: async () => undefined },
    userService: { users$: new BehaviorSubject([{ id: 1 } as User]) },
  });
  const admin = { accounts$: new BehaviorSubject([account]), fetchAccounts: () => undefined };
  // The table is taken out of the page to keep its own needs out of the test; the schema lets its
  // tag stand in the template as an unknown element.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: core },
      { provide: AdminUserService, useValue: admin },
    ],
  }).overrideComponent(SuperAdminAccountsComponent, {
    remove: { imports: [AccountTableComponent] },
    add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
  });
  const fixture = TestBed.createComponent(SuperAdminAccountsComponent);
  const tab = fixture.componentInstance;
  const redraw = async () => {
    fixture.detectChanges();
    await fixture.whenStable();
  };
  await redraw();
  // Needed before any list is read, as the page drops team accounts of organizations other than
  // the chosen one. It works because user 1 is both in users$ and the administrator of the
  // organization.
  await tab['jumpTo'](account);
  const picker: NgSelectComponent = fixture.debugElement.queryAll(By.directive(NgSelectComponent))[1].componentInstance;
  const read = (...names: string[]) => {
    lastAccountEquipos$.next(accountEquipos(...names));
    return redraw();
  };

  await read('New team account', 'New team account');
  // Both entries have the same name, so only the id can show that the second was taken.
  picker.select(picker.itemsList.items[1]);
  expect(tab['selectedAccountEquipo']?.id).toBe(6);
  await read('New team account', 'New team account');
  picker.select(picker.itemsList.items[0]);
  expect(tab['selectedAccountEquipo']?.id).toBe(5);
  // The chosen record, id 5, comes back renamed; the picker must keep it and show the new name.
  await read('Juniors', 'New team account');
  expect(picker.selectedItems.map(({ label }) => label)).toEqual(['Juniors']);
});

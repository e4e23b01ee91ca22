/*
 * Checks that a refused registration opens the user dialog a second time with the data typed
 * before. The dialogs, the overlay and the registration request are fakes: one queue supplies what
 * each dialog returns, and one list records what each was opened with.
 */
import { TestBed } from '@angular/core/testing';
import { throwError } from 'rxjs';
import { AdminUserService } from '../../accounts/admin-user.service';
import { RegistrationService } from '../../api/registration.service';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { EditedUser } from './user-modal.component';
import { SuperAdminUsersComponent } from './super-admin-users.component';

it('shows what was typed again when the registration is refused', async () => {
  const typed = { firstName: 'Marta', email: 'taken@club.example', password: 'handball7' };
  // The first dialog returns the typed user. The second returns undefined, as if closed, which
  // ends the repetition in createUser.
  const answers = [typed, undefined];
  const shown: { user: EditedUser; editMode: boolean }[] = [];
  const overlay = { present: async () => undefined, dismiss: async () => undefined };
  const core = fakeCore({
    loadingService: overlay,
    modalCtrl: {
      create: async ({ componentProps }: { componentProps: (typeof shown)[number] }) => {
        shown.push(componentProps);
        return { ...overlay, onDidDismiss: async () => ({ data: answers.shift() }) };
      },
    },
    sessionService: { session: 1 },
    toastCtrl: { create: async () => ({ ...overlay }) },
  });
  const refuse = () => throwError(() => new Error('This address is taken'));
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: core },
      { provide: AdminUserService, useValue: {} },
      { provide: RegistrationService, useValue: { registrationControllerRegisterUser: refuse } },
      { provide: Logger, useValue: {} },
    ],
  });
  // The class is created without its template, so ngOnInit doesn't run and an empty
  // AdminUserService is enough. Its inject() calls need the injection context.
  await TestBed.runInInjectionContext(() => new SuperAdminUsersComponent())['createUser']();
  // The typed user has no id, so the second dialog isn't in edit mode either.
  expect(shown.map(({ user, editMode }) => [user.email, editMode])).toEqual([
    ['', false],
    ['taken@club.example', false],
  ]);
});

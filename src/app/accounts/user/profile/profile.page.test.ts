/*
 * Runs the profile page against a fake user service whose `updateUser` publishes what it receives.
 * A refused save must keep edit mode and the changed copy, and the next save must end it and show
 * the stored record.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { AlertController } from '@ionic/angular';
import { BehaviorSubject, firstValueFrom, of } from 'rxjs';
import type { User } from '../../../api/model/registration.model';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { ProfilePage } from './profile.page';

it('stays in edit mode until the record is saved', async () => {
  const user$ = new BehaviorSubject({ id: 7, firstName: 'José' });
  const updateUser = vi.fn(async (user: User) => {
    user$.next({ ...user });
    return true;
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: fakeCore({ userService: { user$, updateUser } }) },
      { provide: ActivatedRoute, useValue: { queryParamMap: of(convertToParamMap({ edit: 'true' })) } },
      { provide: AlertController, useValue: {} },
    ],
  });
  // The constructor calls `inject`, so it needs this context, and `of` emits at once, so edit mode
  // is already on afterwards.
  const page = TestBed.runInInjectionContext(() => new ProfilePage());
  const edited = (await firstValueFrom(page.user$))!;
  edited.firstName = 'Pepe';

  // Replaces the publishing implementation for one call only, so `user$` keeps its record until
  // the second save.
  updateUser.mockResolvedValueOnce(false);
  await page.save();
  expect([page.editMode, await firstValueFrom(page.user$)]).toEqual([true, edited]);
  expect(user$.value.firstName).toBe('José');

  await page.save();
  expect([page.editMode, await firstValueFrom(page.user$)]).toEqual([false, { id: 7, firstName: 'Pepe' }]);
});

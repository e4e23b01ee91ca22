import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import type { RegistrationRecord } from './register-form.component';
import { RegisterPage } from './register.page';

describe('RegisterPage', () => {
  const club = { __createAccountExtra: { name: 'Alba Nord' } };

  it.each([
    ['without an organization', {}, true, ['signed out', 'sent', '/auth/register-success', 'tokens removed']],
    ['with one', club, true, ['signed out', 'sent', 'Alba Nord', '/auth/register-success', 'tokens removed']],
    ['with one that cannot be created', { __createAccountExtra: { name: '' } }, true, ['signed out', 'sent', '']],
    ['that is refused', club, false, ['signed out', 'sent']],
  ])('acts once on the outcome of a registration %s', async (_, extra, outcome, expected) => {
    const steps: string[] = [];
    const step = (name: string) => async () => void steps.push(name);
    const loginSuccess$ = new BehaviorSubject(true); // of somebody who signed in before
    const core = fakeCore({
      userService: { loginSuccess$, logout: step('signed out'), registerUser: step('sent') },
      storageService: { wipeOutTokens: step('tokens removed') },
      navCtrl: { navigateRoot: async (page: string) => steps.push(page) },
      accountService: {
        createAccount: async ({ name }: { name: string }) => {
          steps.push(name);
          if (!name) throw new Error('refused');
        },
      },
    });
    TestBed.configureTestingModule({ providers: [{ provide: CoreService, useValue: core }] });
    TestBed.overrideComponent(RegisterPage, { set: { imports: [], template: '' } });
    const page = TestBed.createComponent(RegisterPage).componentInstance;

    const record = extra as RegistrationRecord;
    const registration = page.onRegister(record);
    await page.onRegister(record); // a double tap
    expect(steps).toEqual(['signed out', 'sent']);
    loginSuccess$.next(outcome);
    await registration;
    loginSuccess$.next(true);
    await Promise.resolve();
    expect(steps).toEqual(expected);
  });
});

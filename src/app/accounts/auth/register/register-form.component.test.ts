import { TestBed } from '@angular/core/testing';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { RegisterFormComponent, type RegistrationRecord } from './register-form.component';

describe('RegisterFormComponent', () => {
  let component: RegisterFormComponent;

  beforeEach(() => {
    const core = fakeCore({ basicDataService: { countries: [] } });
    TestBed.configureTestingModule({ providers: [{ provide: CoreService, useValue: core }] });
    component = TestBed.runInInjectionContext(() => new RegisterFormComponent());
  });

  it.each([
    ['1234567', '1234567', ['minlength'], ['minlength']],
    ['12345678', '1234567', [], ['minlength']],
    ['12345678', '1234567a', [], ['passwordMismatch']],
    ['Handball', 'handball', [], ['passwordMismatch']],
    ['       8', '       8', [], []],
  ])('password "%s", verification "%s": %j, %j', (password, verification, ...expected) => {
    const { password1Fc, password2Fc } = component.form.controls;
    password1Fc.setValue('something else');
    password2Fc.setValue(verification);
    password1Fc.setValue(password);
    expect([password1Fc, password2Fc].map(({ errors }) => Object.keys(errors ?? {}))).toEqual(expected);
  });

  it('asks for the name of an organization only while one is wanted', () => {
    const records: RegistrationRecord[] = [];
    component.createUserDto$.subscribe((record) => records.push(record));
    const { form } = component;
    form.patchValue({
      ...{ firstNameFc: 'Noa', lastNameFc: 'Prat', countryFc: 'ES', emailFc: 'noa@albanord.example' },
      ...{ password1Fc: 'handball7', password2Fc: 'handball7', termsAndCondFc: true },
    });
    expect(form.valid).toBe(true);
    component.onButtonClicked();

    form.patchValue({ accountName: '' });
    expect(form.valid).toBe(false);
    form.patchValue({ accountCreate: false });
    expect(form.valid).toBe(true);
    component.onButtonClicked();

    const user = {
      ...{ firstName: 'Noa', lastName: 'Prat', email: 'noa@albanord.example', country: 'ES', password: 'handball7' },
      ...{ lang: 'en', city: '', postalCode: '', street: '', receiveNewsletter: false },
    };
    expect(records).toEqual([{ ...user, __createAccountExtra: { name: 'My first organization' } }, user]);
  });
});

/*
 * Checks where the login page sends a user who is already signed in, and when it hides its form.
 * The first part only constructs the page and records each visible step of the fakes in one list,
 * so the order counts as well as the steps. The second part renders the template with its child
 * components left as unknown elements and changes the user and the navigation from outside.
 */
import { AsyncPipe } from '@angular/common';
import { CUSTOM_ELEMENTS_SCHEMA, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { I18nService } from '../../../core/i18n/i18n.service';
import { LoginPage } from './login.page';

// Each case names only what differs from a signed-in user with team account 5. An explicit null
// for selected stays null, since defaults replace only undefined.
it.each([
  { name: 'nobody', isKnown: false, steps: [] },
  { name: 'a user whose sign-in has ended', hasToken: false, steps: [] },
  { name: 'a signed-in user', steps: ['first allowed page'] },
  { name: 'a signed-in user without team accounts', selected: null, steps: ['/organization'] },
  {
    name: 'a user whose team account was withdrawn',
    info: 'refused',
    steps: ["You don't have permission for this.", 'new token', 'select 5', '/organization'],
  },
])('leads $name on', async ({ isKnown = true, hasToken = true, selected = { id: 5 }, info, steps }) => {
  const taken: string[] = [];
  // Makes a fake method that does nothing but note its name when called.
  const step = (name: string) => async () => void taken.push(name);
  const selectedAccountEquipo$ = new BehaviorSubject(selected);
  const core = fakeCore({
    userService: {
      user$: new BehaviorSubject(isKnown ? {} : null),
      resetLoginState() {},
      refreshToken: step('new token'),
    },
    storageService: { accessToken: Promise.resolve(hasToken ? 'token' : null) },
    accountEquipoService: {
      selectedAccountEquipo$,
      // Plays a withdrawn account: selecting 5 again leaves nothing selected. That is why the last
      // case ends at /organization and not at the first allowed page.
      fireAccountEquipoChange: async (id: number) => {
        taken.push(`select ${id}`);
        selectedAccountEquipo$.next(null);
      },
    },
    navigateToUserAllowedPlace: step('first allowed page'),
    navCtrl: { navigateRoot: async (page: string) => taken.push(page) },
    toastCtrl: {
      create: async ({ message }: { message: string }) => {
        taken.push(message);
        return { present: async () => undefined };
      },
    },
    trans: { instant: (text: string) => text },
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: core },
      { provide: I18nService, useValue: {} },
      { provide: Router, useValue: { currentNavigation: () => ({ extras: { info } }) } },
    ],
  });
  // The constructor starts the forwarding, and the injection context is enough for it; nothing is
  // rendered.
  TestBed.runInInjectionContext(() => new LoginPage());
  // The forwarding is not awaited by the constructor. A timer fires after the pending promise
  // steps, so the list is complete, and an empty one really means that nothing happened.
  await new Promise((resolve) => setTimeout(resolve));
  expect(taken).toEqual(steps);
});

it('asks nobody to sign in whose next page is on its way', () => {
  // The signal is itself callable, so it serves directly as the router's currentNavigation. The
  // user starts as null, which ends the forwarding early and leaves just the template to test.
  const [user$, navigation] = [new BehaviorSubject<object | null>(null), signal<object | null>({ extras: {} })];
  const userService = { user$, loginFailed$: new BehaviorSubject(false), resetLoginState() {} };
  TestBed.configureTestingModule({
    providers: [
      { provide: CoreService, useValue: fakeCore({ userService, accountEquipoService: {} }) },
      { provide: I18nService, useValue: {} },
      { provide: Router, useValue: { currentNavigation: navigation } },
    ],
  });
  // Has to come before createComponent. Without the real imports, the schema lets the unknown tags
  // pass, and hidden becomes a plain property of the element that isAsked can read.
  TestBed.overrideComponent(LoginPage, { set: { imports: [AsyncPipe], schemas: [CUSTOM_ELEMENTS_SCHEMA] } });
  const page = TestBed.createComponent(LoginPage);
  const isAsked = () => {
    page.detectChanges();
    return !page.nativeElement.querySelector('app-login-form').hidden;
  };
  expect(isAsked()).toBe(true);
  user$.next({});
  expect(isAsked()).toBe(false);
  // The user is still signed in, but with no navigation under way the form must return, or the
  // page would stay without it.
  navigation.set(null); // it could not be loaded
  expect(isAsked()).toBe(true);
});

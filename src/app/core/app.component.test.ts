/*
 * Runs the root component with an empty template against hand-made services and checks its effect
 * on menus, language, styles, overlays and sign-in. The fakes, the two subjects and the steps
 * array are shared by all tests, and some fakes write a name into steps when called, so that a
 * test can compare the order of calls. Each test calls create() first, because the component
 * subscribes in its constructor and in ngOnInit, and only then navigates, emits or dispatches.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController, Platform } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { AccountEquipoService } from '../accounts/account-equipo.service';
import { UserService } from '../accounts/user.service';
import { AppComponent } from './app.component';
import { fakeCore } from './core.fixture';
import { CoreService } from './core.service';
import { IconService } from './icons/icon.service';

/**
 * The '**' route leads here from any address, so a navigation succeeds and ends with the
 * NavigationEnd that the component waits for.
 */
@Component({ template: '' })
class Page {}

describe('AppComponent', () => {
  const steps: string[] = [];
  // The name is written at the call, not when the promise is awaited; void drops the number that
  // push returns.
  const step = (name: string) => vi.fn(async () => void steps.push(name));
  const loginByToken = vi.fn();
  // Plain subjects hold no value, so until a test emits, the component works with its own starting
  // values.
  const gameSystems$ = new Subject<unknown[]>();
  const gameSystemEnabled$ = new Subject<boolean>();
  // Read at each call of getAccessTokenAsObject, so a test may still set it after create().
  let signedIn: { sub: number } | null;
  const core = fakeCore({
    handballTimerService: { gameEnded$: new BehaviorSubject(true) },
    isMobileDevice: false as boolean,
    isMobileMenuOpen: false as boolean,
    // Refers to core itself, which works because the arrow runs only after core has been assigned.
    toggleMobileDevice: () => (core.isMobileMenuOpen = !core.isMobileMenuOpen),
    gameDataService: { gameSystems$, gameSystemEnabled$ },
    loadingService: { present: step('overlay up'), dismiss: step('overlay down') },
    storageService: {
      getAccessTokenAsObject: async () => signedIn,
      getSuperAdminAccessTokenAsPromise: async () => 'access',
      getSuperAdminRefresherTokenAsPromise: async () => 'refresher',
      wipeOutSuperAdminTokens: step('stored pair removed'),
    },
    toastCtrl: { create: async ({ color }: { color: string }) => ({ present: step(`${color} toast`) }) },
  });

  const create = () => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: Page }]),
        provideTranslateService({}),
        { provide: Platform, useValue: { ready: async () => 'dom' } },
        { provide: NavController, useValue: { navigateRoot: async (page: string) => steps.push(page) } },
        { provide: CoreService, useValue: core },
        { provide: IconService, useValue: { registerExternalIcons: () => undefined } },
        { provide: UserService, useValue: { loginByToken, user$: new BehaviorSubject({ id: 7 }) } },
        {
          provide: AccountEquipoService,
          useValue: { selectedAccountEquipo$: new BehaviorSubject(null), fireAccountEquipoChange: step('deselected') },
        },
      ],
    }).overrideComponent(AppComponent, { set: { imports: [], template: '' } });
    const fixture = TestBed.createComponent(AppComponent);
    // Runs ngOnInit, without which no navigation would reach the menu.
    fixture.detectChanges();
    return fixture.componentInstance;
  };

  beforeEach(() => {
    // Emptied in place, since the fakes keep writing to this very array.
    steps.length = 0;
    // Else the 'de' stored by one row would still be there when the 'it' row expects null.
    localStorage.clear();
    // The document outlives a test, and renewKeptPage may have hidden it.
    document.documentElement.hidden = false;
  });

  it.each([
    ['/account/5/game/manage/live', true],
    ['/public/realtime-stats/1/hash', true],
    ['/auth/login?lang=de', true],
    ['/account/5/team', false],
  ])('collapses the menu on %s (hidden: %s)', async (address, isHidden) => {
    const app = create();
    // Starts from true, as false is the initial value and would prove nothing.
    app.isOpen = true;
    await TestBed.inject(Router).navigateByUrl(address);
    expect(app).toMatchObject({ isOpen: false, disableMenu: isHidden });
  });

  it.each([
    ['de', 'de'],
    ['it', null],
  ])('with the language %s in the address stores %s', async (lang, stored) => {
    create();
    await TestBed.inject(Router).navigateByUrl(`/auth/login?lang=${lang}`);
    expect(localStorage.getItem('langCode')).toBe(stored);
  });

  it('widens the goal popover while game systems exist and are enabled', () => {
    create();
    const width = () => document.body.style.getPropertyValue('--vel-gamesystem-enabled-popwidth');
    // The first width is read before any emission and comes from the component's starting values.
    const widths = [width()];
    for (const emit of [
      () => gameSystemEnabled$.next(true),
      () => gameSystems$.next([{}]),
      () => gameSystemEnabled$.next(false),
      () => gameSystemEnabled$.next(true),
      () => gameSystems$.next([]),
    ]) {
      emit();
      widths.push(width());
    }
    // Both flags must hold: enabled without a system stays '--auto', a system makes it '80%', and
    // switching off or emptying the list takes it back.
    expect(widths).toEqual(['--auto', '--auto', '80%', '--auto', '80%', '--auto']);
  });

  it("closes the other screen's menu when a phone is turned", () => {
    const app = create();
    app.isOpen = core.isMobileMenuOpen = true;
    // The phone goes first: it closes isOpen and leaves the mobile menu open, which gives the
    // second pass something to close.
    for (const isPhone of [true, false]) {
      core.isMobileDevice = isPhone;
      app.checkScreenSize();
      expect([app.isOpen, core.isMobileMenuOpen]).toEqual([false, isPhone]);
    }
  });

  // The user in memory has id 7. A missing token or sub 8 differs from it and reloads, sub 7 does
  // not, and a running game returns before the token is even read.
  it.each([
    ['loads a kept page anew once its user has signed out', null, true, 1],
    ['loads a kept page anew for another user', { sub: 8 }, true, 1],
    ['leaves that of the same user', { sub: 7 }, true, 0],
    ['leaves a running game', null, false, 0],
  ])('%s', async (_, stored, isGameEnded, reloads) => {
    const reload = vi.fn();
    vi.stubGlobal('location', { reload });
    const app = create();
    signedIn = stored;
    core.handballTimerService.gameEnded$.next(isGameEnded);
    // The token is read asynchronously, so reload can be counted only after this await.
    await app.renewKeptPage({ persisted: true } as PageTransitionEvent);
    expect(reload).toHaveBeenCalledTimes(reloads);
    expect(document.documentElement.hidden).toBe(reloads > 0);
  });

  it('gives the page back to screen readers when two dialogs close at once', () => {
    create();
    // The popover with the class overlay-hidden stays in the document throughout, yet must not
    // count as open.
    document.body.innerHTML =
      '<ion-router-outlet aria-hidden="true"></ion-router-outlet><ion-modal></ion-modal><ion-loading></ion-loading>' +
      '<ion-popover class="overlay-hidden"></ion-popover>';
    // The loading overlay closes while the modal is still there, so the outlet stays hidden; the
    // modal closes last, and the attribute goes.
    const isHidden = ['ion-loading', 'ion-modal'].map((name) => {
      const dialog = document.querySelector(name)!;
      // Sent before the removal, so the closing dialog is still found and must be left out as the
      // event's own target. It has to bubble, because the component listens on the document.
      dialog.dispatchEvent(
        new Event(name === 'ion-modal' ? 'ionModalDidDismiss' : 'ionLoadingDidDismiss', { bubbles: true }),
      );
      dialog.remove();
      return document.querySelector('ion-router-outlet')!.ariaHidden;
    });
    expect(isHidden).toEqual(['true', null]);
  });

  it('returns from an impersonation, or keeps the stored pair for another try', async () => {
    const app = create();
    loginByToken.mockResolvedValueOnce(undefined);
    await app.onLoginBackToSuperAdminClick();
    expect(loginByToken).toHaveBeenCalledWith({ accessToken: 'access', refresherToken: 'refresher' });
    // The stored pair goes only after the login has succeeded, and the page changes once the
    // overlay is down.
    expect(steps).toEqual(['overlay up', 'deselected', 'stored pair removed', 'overlay down', '/super-admin']);

    steps.length = 0;
    loginByToken.mockRejectedValueOnce(new Error('offline'));
    await app.onLoginBackToSuperAdminClick();
    // A rejected login skips both the removal and the navigation, but the overlay still closes
    // before the toast.
    expect(steps).toEqual(['overlay up', 'deselected', 'overlay down', 'danger toast']);
  });
});

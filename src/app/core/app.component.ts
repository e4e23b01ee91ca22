import { Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, filter, map, startWith } from 'rxjs';
import { AccountEquipoService } from '../accounts/account-equipo.service';
import { UserService } from '../accounts/user.service';
import { CoreService, type Device } from './core.service';
import { showIconToast } from './feedback/toasts';
import { I18nService } from './i18n/i18n.service';
import { IconService } from './icons/icon.service';
import { Logger } from './logger';
import { NativeDeviceService } from './native/native-device.service';
import { SideMenuComponent } from './side-menu/side-menu.component';

const ADDRESS_LANGUAGES: readonly string[] = ['en', 'es', 'de', 'fr'];

/** The frame of every page: the side menu and the outlet. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet, SideMenuComponent],
  templateUrl: './app.component.html',
  host: {
    '(window:resize)': 'checkScreenSize()',
    '(window:pageshow)': 'renewKeptPage($event)',
    '(document:ionModalWillPresent)': 'nameDialog($event)',
    '(document:ionPopoverWillPresent)': 'nameDialog($event)',
    '(document:ionAlertDidDismiss)': 'revealPage($event)',
    '(document:ionLoadingDidDismiss)': 'revealPage($event)',
    '(document:ionModalDidDismiss)': 'revealPage($event)',
    '(document:ionPopoverDidDismiss)': 'revealPage($event)',
  },
})
export class AppComponent implements OnInit {
  private readonly platform = inject(Platform);
  private readonly native = inject(NativeDeviceService);
  private readonly navCtrl = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly i18nService = inject(I18nService);
  private readonly translate = inject(TranslateService);
  private readonly userService = inject(UserService);
  private readonly accountEquipoService = inject(AccountEquipoService);
  readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly iconService = inject(IconService);
  private readonly destroyRef = inject(DestroyRef);

  readonly user$ = this.userService.user$;
  readonly selectedAccountEquipo$ = this.accountEquipoService.selectedAccountEquipo$;
  readonly isSuperAdmin$ = this.userService.isSuperAdmin$;

  /** The menu is expanded on a wide screen. */
  isOpen = false;
  /** The menu is hidden on this page, and until the first page is known. */
  disableMenu = true;

  constructor() {
    this.initializeApp();
    this.iconService.registerExternalIcons();
    this.followLanguageOfAddress();
    this.followGameSystems();
  }

  ngOnInit(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        const { url } = this.router;
        this.disableMenu = url.includes('/game/manage/') || url.startsWith('/public/') || url.startsWith('/auth');
        this.isOpen = false;
      });
  }

  get isMobileScreen(): boolean {
    return this.core.isMobileDevice;
  }

  /** The selected team account, -1 when there is none. */
  get accountId(): number {
    return this.selectedAccountEquipo$.value?.id ?? -1;
  }

  initializeApp(): void {
    void this.platform.ready().then(() => this.native.revealApp());
    this.translate.setFallbackLang('en');
  }

  checkScreenSize(): void {
    // A phone that is turned: neither screen has anything that closes the other one's menu.
    if (this.isMobileScreen) this.isOpen = false;
    else if (this.core.isMobileMenuOpen) this.core.toggleMobileDevice();
  }

  /** "Back" to here from another page may show all as it was left, with the data of who has signed out since. */
  async renewKeptPage({ persisted }: PageTransitionEvent): Promise<void> {
    const { handballTimerService, storageService } = this.core;
    const user = this.user$.value;
    if (!persisted || !user || !handballTimerService.gameEnded$.value) return; // a running game goes on
    const claims = await storageService.getAccessTokenAsObject();
    if (claims?.sub === user.id) return;
    document.documentElement.hidden = true; // else it stays in sight until the new one comes
    location.reload();
  }

  /** A screen reader announces a dialog by its heading. */
  nameDialog(event: Event): void {
    const dialog = event.target as HTMLElement;
    const frame = dialog.shadowRoot?.querySelector('[role=dialog]') ?? dialog; // a modal has it inside
    frame.role ??= 'dialog';
    frame.ariaLabel ??= dialog.querySelector('h1, h2')?.textContent?.trim() ?? null;
  }

  /** Of two dialogs that close at once each leaves it to the other to give the page back to screen readers. */
  revealPage({ target }: Event): void {
    const open = document.querySelectorAll(':is(ion-alert, ion-loading, ion-modal, ion-popover):not(.overlay-hidden)');
    if ([...open].some((dialog) => dialog !== target)) return;
    document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  }

  toggleMenu(): void {
    if (this.isMobileScreen) this.core.toggleMobileDevice();
    this.isOpen = !this.isMobileScreen && !this.isOpen;
  }

  /** On a phone the menu closes after an entry is chosen. */
  onRouteSelect(): void {
    if (this.isMobileScreen) this.toggleMenu();
  }

  async logout(): Promise<void> {
    this.isOpen = false;
    await this.userService.logout();
    this.disableMenu = true;
    await this.navCtrl.navigateRoot('/');
  }

  /** Ends an impersonation. When that fails, the super-admin's own tokens stay for another try. */
  async onLoginBackToSuperAdminClick(): Promise<void> {
    const { loadingService, toastCtrl } = this.core;
    await loadingService.present();
    const isBack = await this.signInSuperAdmin();
    await loadingService.dismiss();
    if (isBack) {
      await this.navCtrl.navigateRoot('/super-admin');
    } else {
      const text = this.translate.instant('The return to the super admin account failed. Please try again.');
      await showIconToast(toastCtrl, 'danger', text, 10_000);
    }
  }

  goToLink(address: string): void {
    window.open(address, '_blank')?.focus();
  }

  humanizeDevice(device: Device): string {
    return device === 'pwa' ? 'web' : device;
  }

  private async signInSuperAdmin(): Promise<boolean> {
    const { storageService } = this.core;
    try {
      await this.accountEquipoService.fireAccountEquipoChange();
      const accessToken = await storageService.getSuperAdminAccessTokenAsPromise();
      const refresherToken = await storageService.getSuperAdminRefresherTokenAsPromise();
      if (!accessToken || !refresherToken) throw new Error('No super-admin tokens are stored');
      await this.userService.loginByToken({ accessToken, refresherToken });
      await storageService.wipeOutSuperAdminTokens();
      return true;
    } catch (error) {
      this.logger.error('AppComponent.signInSuperAdmin', error);
      return false;
    }
  }

  private followLanguageOfAddress(): void {
    this.route.queryParamMap.pipe(takeUntilDestroyed()).subscribe((params) => {
      const code = params.get('lang');
      if (code && ADDRESS_LANGUAGES.includes(code)) {
        this.i18nService.curLangCode = { code, label: code.toUpperCase() };
      }
    });
  }

  // The goal popover needs more room where the team tells the game system of a goal.
  private followGameSystems(): void {
    const { gameSystems$, gameSystemEnabled$ } = this.core.gameDataService;
    const exist$ = gameSystems$.pipe(
      map((systems) => systems.length > 0),
      startWith(false),
    );
    combineLatest([exist$, gameSystemEnabled$.pipe(startWith(false))])
      .pipe(takeUntilDestroyed())
      .subscribe((flags) => {
        const width = flags.every(Boolean) ? '80%' : '--auto';
        document.body.style.setProperty('--vel-gamesystem-enabled-popwidth', width);
      });
  }
}

import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, inject, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, exhaustMap, fromEvent, interval, merge, takeWhile } from 'rxjs';
import type { AccessTokenClaims } from '../../api/model/registration.model';
import { Logger } from '../../core/logger';
import { AccountEquipoService } from '../account-equipo.service';
import { SessionService } from '../session.service';
import { StorageService } from '../storage.service';
import { UserService } from '../user.service';

/** Bad reception never tells that it has ended. */
const RETRY_INTERVAL = 15_000;

/** The root page: brings back the sign-in of the last run before it shows any page. */
@Component({
  selector: 'app-main',
  imports: [AsyncPipe, IonRouterOutlet],
  template: `
    @if (appLoaded$ | async) {
      <ion-router-outlet />
    }
  `,
})
export class MainComponent {
  private readonly storageService = inject(StorageService);
  private readonly userService = inject(UserService);
  private readonly accountEquipoService = inject(AccountEquipoService);
  private readonly sessionService = inject(SessionService);
  private readonly navCtrl = inject(NavController);
  private readonly logger = inject(Logger);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  readonly appLoaded$ = new BehaviorSubject(false);

  constructor() {
    void this.restoreSignIn();
  }

  private async restoreSignIn(): Promise<void> {
    const address = await this.startStoredUser(mustStay(location));
    try {
      if (address) await this.navCtrl.navigateRoot(address);
    } finally {
      this.appLoaded$.next(true);
    }
  }

  /** Resolves with the address to open instead of the current one, if any. */
  private async startStoredUser(keepPage: boolean): Promise<string | undefined> {
    const claims = await this.readClaims();
    if (claims) {
      try {
        await this.userService.userInitialization(claims, null, false, keepPage);
        return undefined;
      } catch (error) {
        this.logger.error('MainComponent - the signed-in user could not be started', error);
        if (keepPage) return undefined;
        if (await this.storageService.hasRefresherToken()) {
          this.startOnceConnected(claims);
          return '/user';
        }
      }
    }
    return /^\/(auth|public)/.test(location.pathname) ? undefined : '/auth/login';
  }

  /** Tries again until a start succeeds, this one or another, or the user signs out. The page stays. */
  private startOnceConnected(claims: AccessTokenClaims): void {
    const { session } = this.sessionService;
    const isWaiting = () =>
      session === this.sessionService.session && !this.accountEquipoService.selectedAccountEquipo$.value;
    const start = () =>
      this.userService.userInitialization(claims, null, false, true).then(
        () => true,
        () => false,
      );
    // The clock would keep the app from ever coming to rest.
    this.zone.runOutsideAngular(() =>
      merge(fromEvent(window, 'online'), interval(RETRY_INTERVAL))
        .pipe(
          takeWhile(isWaiting),
          exhaustMap(() => this.zone.run(start)),
          takeWhile((hasStarted) => !hasStarted),
          takeUntilDestroyed(this.destroyRef),
        )
        .subscribe(),
    );
  }

  /** Nothing for a damaged token, and for one that was left behind by a registration. */
  private async readClaims(): Promise<AccessTokenClaims | null> {
    try {
      const claims = await this.storageService.getAccessTokenAsObject();
      if (!(await this.userService.isWaitingForValidation(claims))) return claims;
      await this.storageService.wipeOutTokens();
    } catch (error) {
      this.logger.error('MainComponent - the stored token cannot be read', error);
    }
    return null;
  }
}

/** Public pages, and links that carry a token or a code, stay open whoever is signed in here. */
function mustStay({ pathname, search }: Location): boolean {
  return /^\/(public|auth\/login\/token\/)/.test(pathname) || new URLSearchParams(search).has('code');
}

import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject } from 'rxjs';
import type { AccessTokenClaims } from '../../api/model/registration.model';
import { Logger } from '../../core/logger';
import { StorageService } from '../storage.service';
import { UserService } from '../user.service';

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
  private readonly navCtrl = inject(NavController);
  private readonly logger = inject(Logger);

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
        if (await this.storageService.hasRefresherToken()) return '/user';
      }
    }
    return /^\/(auth|public)/.test(location.pathname) ? undefined : '/auth/login';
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

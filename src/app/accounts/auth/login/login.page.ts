/*
 * Signs visitors in and moves on those who are signed in already. The form's events go to the user
 * service and the language service, and the state of the sign-in comes back through their streams.
 * On construction the page also checks for a known user with a token and leads them to their first
 * allowed page or to the organization page. If the back end has refused a page, the token and the
 * team account are renewed before that, since the old grants would lead back here.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import type { LoginDto } from '../../../api/model/registration.model';
import { CoreService } from '../../../core/core.service';
import { showIconToast } from '../../../core/feedback/toasts';
import { I18nService, type LanguageItem } from '../../../core/i18n/i18n.service';
import { Logger } from '../../../core/logger';
import { AuthLayoutComponent } from '../layout/auth-layout.component';
import { LoginFormComponent } from './login-form.component';

@Component({
  selector: 'app-login',
  imports: [AsyncPipe, AuthLayoutComponent, LoginFormComponent],
  template: `
    <app-auth-layout>
      <!-- Who is signed in only passes by. -->
      <app-login-form
        [hidden]="!!(user$ | async) && !!router.currentNavigation()"
        [hasFailed]="(loginFailed$ | async) ?? false"
        (loginDto$)="onLogin($event)"
        (langSelected$)="onLangSelected($event)"
      />
    </app-auth-layout>
  `,
})
export class LoginPage implements ViewWillEnter {
  private readonly core = inject(CoreService);
  private readonly i18nService = inject(I18nService);
  private readonly logger = inject(Logger);

  protected readonly router = inject(Router);
  protected readonly user$ = this.core.userService.user$;
  protected readonly loginFailed$ = this.core.userService.loginFailed$;

  /**
   * A constructor can't await, so a failed forwarding is caught and logged here; the user then
   * stays on the login page.
   */
  constructor() {
    this.core.userService.resetLoginState();
    this.forwardSignedInUser().catch((error: unknown) => this.logger.error('LoginPage.forwardSignedInUser', error));
  }

  /**
   * Ionic keeps pages alive, so coming back may not run the constructor again; an old failure
   * would otherwise still be showing.
   */
  ionViewWillEnter(): void {
    this.core.userService.resetLoginState();
  }

  /**
   * Nothing is returned to the form: a failure reaches it through loginFailed$.
   */
  async onLogin(loginDto: LoginDto): Promise<void> {
    await this.core.userService.login(loginDto);
  }

  onLangSelected(language: LanguageItem): void {
    this.i18nService.curLangCode = language;
  }

  private async forwardSignedInUser(): Promise<void> {
    const { accountEquipoService, navCtrl, storageService, toastCtrl, trans, userService } = this.core;
    const { selectedAccountEquipo$ } = accountEquipoService;
    // Read before the first await: the router clears the current navigation when it ends, and the
    // reason would be lost with it.
    const wasRefused = this.router.currentNavigation()?.extras.info === 'refused';
    // Without a token the user is only still known: the back end has ended the sign-in.
    if (!userService.user$.value || !(await storageService.accessToken)) return;
    if (wasRefused) {
      // Not awaited, so the renewal below doesn't wait for the message.
      void showIconToast(toastCtrl, 'danger', trans.instant("You don't have permission for this."), 6_000);
      // A page that the back end refuses leads here, and would again with the grants of the old token.
      await userService.refreshToken();
      // Selects the same account again, after the refresh so that this happens with the new token.
      await accountEquipoService.fireAccountEquipoChange(selectedAccountEquipo$.value?.id);
    }
    // Read afresh, because the renewal above may have left no account selected. With account 5
    // still there, the user goes to the first allowed page, with null to /organization.
    if (selectedAccountEquipo$.value) this.core.navigateToUserAllowedPlace();
    else await navCtrl.navigateRoot('/organization');
  }
}

import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BehaviorSubject, catchError, firstValueFrom } from 'rxjs';
import { environment } from '../../environments/environment';
import type { AccessTokenClaims, LoginDto, TokenPair } from '../api/model/registration.model';
import { showToast } from '../core/feedback/toasts';
import { failOnMarker, handleHttpError } from '../core/feedback/request-steps';
import { AnalyticsService } from '../core/observability/analytics.service';
import { ErrorReportingService } from '../core/observability/error-reporting.service';
import { SeasonService } from './season.service';
import { chooseAccountEquipoId } from './team-account-claims';
import { TeamService } from './team.service';
import { UserOperations } from './user-operations';

interface StartOptions {
  requestedId?: number | null;
  /** The user has just signed in with a password: show the overlay, then open the first allowed page. */
  isSignIn?: boolean;
  /** The address must stay, whatever the start finds. */
  keepPage?: boolean;
}

/** Knows who is signed in: signs in and out, and gets the app ready for the signed-in user. */
@Injectable({ providedIn: 'root' })
export class UserService extends UserOperations {
  private readonly seasonService = inject(SeasonService);
  private readonly teamService = inject(TeamService);
  private readonly errorReporting = inject(ErrorReportingService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  readonly isSuperAdmin$ = new BehaviorSubject(false);

  private lastStart = { session: 0, ended: Promise.resolve() };
  private lastStartedUser?: number;

  /** Only sends the request: toasts, navigation and `loginSuccess$` tell how it ends. */
  async login(loginDto: LoginDto): Promise<void> {
    const { session } = this.storageService;
    await this.core.loadingService.present();
    void this.finishLogin(loginDto, session);
  }

  async loginByToken(pair: TokenPair, isSignIn = false): Promise<void> {
    const claims = this.storageService.decodeToken(pair.accessToken);
    const session = this.storageService.beginSession();
    await this.storageService.saveToken(pair, session);
    this.storageService.assertSession(session);
    if (await this.isWaitingForValidation(claims)) {
      this.notifyFailure('You need to validate your account before login!');
      void this.logout();
      return;
    }
    await this.start(claims, session, { isSignIn });
    if (this.user$.value && !this.user$.value.firstName?.trim()) void this.offerProfileEditor();
  }

  /** Fetches a new token pair, and with it the team accounts and grants as the back end has them now. */
  async refreshToken(): Promise<TokenPair> {
    const { session } = this.storageService;
    const refresherToken = await this.storageService.refresherToken;
    const pair = await firstValueFrom(
      this.registrationService
        .registrationControllerLoginWithRefresher({ refresherToken })
        .pipe(
          catchError(handleHttpError(this.core.toastCtrl, this.core.loadingService, 'Error while refreshing token!')),
          failOnMarker(),
        ),
    );
    await this.storageService.saveToken(pair, session);
    await this.start(this.storageService.decodeToken(pair.accessToken), session);
    return pair;
  }

  resetLoginState(): void {
    this.loginSuccess$.next(false);
  }

  /** True for a new user whose address isn't validated yet, except while a super-admin acts as that user. */
  async isWaitingForValidation(claims: AccessTokenClaims | null): Promise<boolean> {
    if (!claims?.roles.includes('restricted')) return false;
    return !(await this.storageService.getSuperAdminAccessTokenAsPromise());
  }

  /**
   * Reads what the app needs of a signed-in user (his record, team accounts, seasons and teams) and selects a team
   * account. With `keepPage` it never navigates.
   */
  userInitialization(
    claims: AccessTokenClaims | null,
    requestedId: number | null = null,
    isSignIn = false,
    keepPage = false,
  ): Promise<void> {
    return this.start(claims, this.storageService.session, { requestedId, isSignIn, keepPage });
  }

  /** Selects a team account: through the address where it names one, else in place. */
  async setAccountEquipo(id: number | string): Promise<void> {
    if (!this.core.handballTimerService.gameEnded$.value) {
      this.logger.info('Prevented account equipo change because game is not ended');
      return;
    }
    const requestedId = parseInt(String(id), 10);
    if (Number.isNaN(requestedId)) {
      this.logger.warn(`UserService.setAccountEquipo - "${id}" is no team account`);
      return;
    }
    const { url } = this.router;
    const [prefix, urlId] = /^\/account\/([^/?#]*)/.exec(url) ?? [];
    if (prefix && Number(urlId) !== requestedId) {
      await this.core.navCtrl.navigateRoot(url.replace(prefix, `/account/${requestedId}`));
      return;
    }
    const claims = await this.storageService.getAccessTokenAsObject();
    // Back to a page after the sign-out: it still holds what the user saw.
    if (!claims) {
      await this.core.navCtrl.navigateRoot('/auth/login');
      return;
    }
    this.userInitialization(claims, requestedId).catch((error: unknown) =>
      this.logger.error('UserService.setAccountEquipo', error),
    );
  }

  checkForGrant(grant: string, stay = false, refuse = true): boolean {
    const isHeld = this.accountEquipoService.selectedAccountEquipo$.value?.grants?.includes(grant) ?? false;
    if (!isHeld && refuse) this.handleNoPermission(grant, stay);
    return isHeld;
  }

  handleNoPermission(grant: string, stay = false): void {
    const message = `You need the grant "${grant}" for this team account!`;
    void showToast(this.core.toastCtrl, { message, color: 'danger', duration: 6_000 });
    if (!stay) this.core.navigateToUserAllowedPlace();
  }

  private async finishLogin(loginDto: LoginDto, session: number): Promise<void> {
    let pair: TokenPair;
    try {
      pair = await firstValueFrom(
        this.registrationService.registrationControllerLogin(environment.signInTenant, loginDto),
      );
    } catch (error) {
      if (!(error instanceof HttpErrorResponse)) this.notifyFailure('Unknown Login Error!');
      else if (error.status === 400) this.notifyFailure('Wrong User or Password!');
      await this.core.loadingService.dismiss();
      this.loginSuccess$.next(false);
      return;
    }
    void this.core.loadingService.dismiss();
    if (session !== this.storageService.session) return;
    await this.loginByToken(pair, true).catch((error: unknown) => this.logger.error('UserService.login', error));
  }

  private async offerProfileEditor(): Promise<void> {
    const { ConfirmPopoverComponent } = await import('../core/confirm-popover/confirm-popover.component');
    const title = this.core.trans.instant('Your profile is empty. Edit it now?');
    await ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title, noAndYesButtons: true }, ({ data }) => {
      if (data) void this.core.navCtrl.navigateForward('/user/profile?edit=true');
    });
  }

  /**
   * Starts run one after the other, so that the latest one decides what is selected. Nobody waits for a start whose
   * user has signed out: it stores and publishes nothing more.
   */
  private start(claims: AccessTokenClaims | null, session: number, options: StartOptions = {}): Promise<void> {
    if (!claims) return Promise.resolve();
    const former = this.lastStart.session === session ? this.lastStart.ended : Promise.resolve();
    const start = former.then(() => this.runStart(claims, session, options));
    this.lastStart = { session, ended: start.catch(() => undefined) };
    return start;
  }

  private async runStart(claims: AccessTokenClaims, session: number, options: StartOptions): Promise<void> {
    const { requestedId = null, isSignIn = false, keepPage = false } = options;
    const step = async <T>(work: Promise<T>): Promise<T> => {
      const result = await work;
      this.storageService.assertSession(session);
      return result;
    };
    try {
      this.storageService.assertSession(session);
      this.forgetFormerUser(claims.sub);
      await step(this.findUserByIdSilent(claims.sub, true, false, isSignIn));
      this.errorReporting.setTag('userId', claims.sub);
      this.analytics.identify(String(claims.sub), claims.username);

      const wantedId = requestedId ?? (await step(this.storageService.getSelectedAccountEquipoIdAsPromise()));
      const chosenId = chooseAccountEquipoId(claims, wantedId);
      await step(this.accountEquipoService.getAccountEquipos());
      if (chosenId !== null) {
        this.errorReporting.setTag('accountEquipoId', chosenId);
        await step(this.seasonService.getSeasons(chosenId));
        await step(this.storageService.saveSelectedAccountEquipoId(chosenId));
        await step(this.accountEquipoService.fireAccountEquipoChange(chosenId));
      }
      this.core.houseKeepingService.checkForPendingUploads();

      if (chosenId !== null) {
        await step(this.teamService.initializeModelFromRemote(claims.sub));
        if (isSignIn) this.core.navigateToUserAllowedPlace();
      } else if (!keepPage) {
        await step(this.core.navCtrl.navigateRoot('/organization'));
      }

      this.isSuperAdmin$.next(Boolean(claims.superAdmin));
      await this.keepSuperAdminToken(step);
      this.loginSuccess$.next(true);
    } catch (error) {
      const canRenew = await this.storageService.hasRefresherToken();
      if (!canRenew && session === this.storageService.session) void this.logout();
      throw error;
    }
  }

  /** Another user's team accounts, teams, seasons and organizations must not stay in sight. */
  private forgetFormerUser(userId: number): void {
    if (this.lastStartedUser !== undefined && this.lastStartedUser !== userId) {
      this.accountEquipoService.reset();
      this.seasonService.reset();
      this.teamService.reset();
      this.core.accountService.reset();
      this.user$.next(null);
      this.isSuperAdmin$.next(false);
    }
    this.lastStartedUser = userId;
  }

  /** After a restart this brings the menu's way back from an impersonation again. */
  private async keepSuperAdminToken(step: <T>(work: Promise<T>) => Promise<T>): Promise<void> {
    const accessToken = await step(this.storageService.getSuperAdminAccessTokenAsPromise());
    const refresherToken = await step(this.storageService.getSuperAdminRefresherTokenAsPromise());
    if (accessToken && refresherToken)
      await step(this.storageService.saveSuperAdminToken({ accessToken, refresherToken }));
  }
}

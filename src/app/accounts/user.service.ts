import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BehaviorSubject, catchError, firstValueFrom } from 'rxjs';
import { environment } from '../../environments/environment';
import type {
  AccessTokenClaims,
  CreateUserDto,
  LoginDto,
  ResetPasswordDto,
  TokenPair,
  User,
} from '../api/model/registration.model';
import { RegistrationService } from '../api/registration.service';
import type { CoreService } from '../core/core.service';
import { showIconToast, showToast } from '../core/feedback/toasts';
import { failOnMarker, handleHttpError } from '../core/feedback/request-steps';
import { Logger } from '../core/logger';
import { AnalyticsService } from '../core/observability/analytics.service';
import { ErrorReportingService } from '../core/observability/error-reporting.service';
import { AccountEquipoService } from './account-equipo.service';
import { ReportedRequests } from './reported-requests';
import { SeasonService } from './season.service';
import { SessionService } from './session.service';
import { StorageService } from './storage.service';
import { chooseAccountEquipoId, hasNewRights } from './team-account-claims';
import { TeamService } from './team.service';
import { toCreateUserDto, toUser } from './user.model';

interface StartOptions {
  requestedId?: number | null;
  /** The user has just signed in with a password: show the overlay, then open the first allowed page. */
  isSignIn?: boolean;
  /** The address must stay, whatever the start finds. */
  keepPage?: boolean;
}

/** Knows who is signed in: signs in and out, and gets the app ready for the signed-in user. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly registrationService = inject(RegistrationService);
  private readonly storageService = inject(StorageService);
  private readonly sessionService = inject(SessionService);
  private readonly accountEquipoService = inject(AccountEquipoService);
  private readonly seasonService = inject(SeasonService);
  private readonly teamService = inject(TeamService);
  private readonly errorReporting = inject(ErrorReportingService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly logger = inject(Logger);
  private core!: CoreService;
  private requests!: ReportedRequests;

  readonly user$ = new BehaviorSubject<User | null>(null);
  readonly users$ = new BehaviorSubject<User[]>([]);
  readonly loginSuccess$ = new BehaviorSubject(false);
  /** The last sign-in failed, and not for a wrong password: nothing else has told the user. */
  readonly loginFailed$ = new BehaviorSubject(false);
  readonly isSuperAdmin$ = new BehaviorSubject(false);

  private lastStart = { session: 0, ended: Promise.resolve() };
  private lastStartedUser?: number;

  initCore(core: CoreService): void {
    this.core = core;
    this.requests = new ReportedRequests(core, this.sessionService, this.logger);
  }

  /** Only sends the request: toasts, navigation and `loginSuccess$` tell how it ends. */
  async login(loginDto: LoginDto): Promise<void> {
    const { session } = this.sessionService;
    this.loginFailed$.next(false);
    await this.core.loadingService.present();
    void this.finishLogin(loginDto, session);
  }

  async loginByToken(pair: TokenPair, isSignIn = false): Promise<void> {
    const claims = this.storageService.decodeToken(pair.accessToken);
    const session = this.sessionService.beginSession();
    await this.storageService.saveToken(pair);
    this.sessionService.assertSession(session);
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
    const { session } = this.sessionService;
    const pair = await this.renewToken(session);
    await this.start(this.storageService.decodeToken(pair.accessToken), session);
    return pair;
  }

  resetLoginState(): void {
    this.loginSuccess$.next(false);
    this.loginFailed$.next(false);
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
    return this.start(claims, this.sessionService.session, { requestedId, isSignIn, keepPage });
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
    const [prefix, urlId] = this.readAddress();
    if (prefix && Number(urlId) !== requestedId) {
      await this.core.navCtrl.navigateRoot(this.router.url.replace(prefix, `/account/${requestedId}`));
      return;
    }
    const claims = await this.storageService.getAccessTokenAsObject();
    // Signed out in another tab, for instance.
    if (!claims) {
      await this.core.navCtrl.navigateRoot('/auth/login');
      return;
    }
    this.userInitialization(claims, requestedId)
      .then(() => this.leaveLostAccountEquipo(requestedId))
      .catch((error: unknown) => this.logger.error('UserService.setAccountEquipo', error));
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

  /** The selected team account stays, so that the next sign-in starts from it. */
  async logout(): Promise<void> {
    this.user$.next(null);
    await this.storageService.wipeOutTokens();
  }

  async findUserByIdSilent(id: number, isSilent = false, noStore = false, showOverlay = true): Promise<User> {
    if (showOverlay) await this.core.loadingService.present();
    const reply = await this.sessionService.duringSession(() =>
      this.requests.send('findUserByIdSilent', this.registrationService.registrationControllerFindUserById(id), {
        failure: 'Error while reading user data!',
        isSilent,
      }),
    );
    const user = toUser(reply);
    if (!noStore) this.publishUser(user);
    return user;
  }

  /** Rejects when the code is refused, so that the page stays. */
  async validateAccount(verificationCode: string): Promise<void> {
    await this.core.loadingService.present();
    await this.requests.send(
      'validateAccount',
      this.registrationService.registrationControllerVerifyLogin({ verificationCode }),
      {
        success: ['Registration', 'Account validated'],
        failure: 'Error! Account cannot be validated at this moment!',
      },
    );
  }

  async requestPasswordReset(email: string): Promise<void> {
    const { signInTenant } = environment;
    await this.requests.attempt(
      'requestPasswordReset',
      this.registrationService.registrationControllerResetRequestPassword(signInTenant, { email }),
      {
        success: ['Registration', 'Reset link sent'],
        failure: 'Error! Reset link cannot be sended at this moment!',
      },
    );
  }

  async getAllUsers(): Promise<void> {
    await this.requests.attempt(
      'getAllUsers',
      this.registrationService.registrationControllerGetAccountEquiposByIds(),
      { failure: 'Error! Could not retrieve Users!' },
      (users) => this.users$.next(users),
    );
  }

  /** The record that the back end stored becomes the published one. Resolves with whether it was saved. */
  updateUser(user: User): Promise<boolean> {
    return this.requests.attempt(
      'updateUser',
      this.registrationService.registrationControllerUpdateUser(user.id, toUser(user)),
      {
        success: ['Registration', 'User updated'],
        failure: 'Error! User cannot be updated at this moment!',
      },
      (stored) => this.publishUser(toUser(stored)),
    );
  }

  async deleteUser(id: string): Promise<void> {
    await this.requests.attempt(
      'deleteUser',
      this.registrationService.registrationControllerDeleteUser(id),
      {
        success: ['Registration', 'User deleted'],
        failure: 'Error! User cannot be deleted at this moment!',
      },
      async () => {
        await this.logout();
        await this.core.navCtrl.navigateRoot('/');
      },
    );
  }

  async blockUser(id: string): Promise<void> {
    await this.requests.attempt('blockUser', this.registrationService.registrationControllerBlockUser(id), {
      success: ['Administration', 'User blocked'],
      failure: 'Error! User cannot be blocked at this moment!',
    });
  }

  /** Runs the callback only once the password has been changed. */
  async changePassword(resetPasswordDto: ResetPasswordDto, onChanged?: () => void): Promise<void> {
    await this.requests.attempt(
      'changePassword',
      this.registrationService.registrationControllerResetPassword(resetPasswordDto),
      {
        success: ['Registration', 'Password has been changed, you can now login with your new password'],
        failure: 'Password has not been changed!',
      },
      onChanged,
    );
  }

  /** Signs nobody in: the registration page goes on when `loginSuccess$` tells how it ended. */
  async registerUser(record: CreateUserDto): Promise<void> {
    const isRegistered = await this.requests.attempt(
      'registerUser',
      this.registrationService.registrationControllerRegisterUser(environment.signInTenant, toCreateUserDto(record)),
      {
        success: ['Registration', 'Registration was successful'],
        failure: 'User could not be registered!',
      },
      (pair) => this.storageService.saveToken(pair),
    );
    if (!isRegistered) this.notifyFailure('User could not be registered!');
    this.loginSuccess$.next(isRegistered);
  }

  /** Whether the teams change sides at half time. */
  checkSwapFieldHalftime(): boolean | undefined {
    return this.user$.value?.swapFieldHalftime;
  }

  checkForXpsKey(): boolean {
    return Boolean(this.accountEquipoService.selectedAccountEquipo$.value?.xpsToken);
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
      else this.loginFailed$.next(true);
      await this.core.loadingService.dismiss();
      this.loginSuccess$.next(false);
      return;
    }
    if (session === this.sessionService.session) {
      await this.loginByToken(pair, true).catch((error: unknown) => {
        this.logger.error('UserService.login', error);
        this.loginFailed$.next(true);
      });
    }
    // Only now: on a weak network the start takes its time, and the form would look as if nobody had tapped.
    await this.core.loadingService.dismiss();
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
      this.sessionService.assertSession(session);
      return result;
    };
    try {
      this.sessionService.assertSession(session);
      this.forgetFormerUser(claims.sub);
      await step(this.findUserByIdSilent(claims.sub, true, false, isSignIn));
      this.errorReporting.setTag('userId', claims.sub);
      this.analytics.identify(String(claims.sub), claims.username);

      const wantedId = requestedId ?? (await step(this.storageService.getSelectedAccountEquipoIdAsPromise()));
      await step(this.accountEquipoService.getAccountEquipos());
      // One lost answer must not end the first start.
      const { accountEquipos$ } = this.accountEquipoService;
      if (!accountEquipos$.value) await step(this.accountEquipoService.getAccountEquipos());
      // Else a team account is listed that can't be opened before the token is renewed.
      if (hasNewRights(claims, this.user$.value?.email ?? '', accountEquipos$.value ?? [])) {
        await step(this.renewToken(session).catch(() => undefined)); // then the old rights must do
        claims = (await step(this.storageService.getAccessTokenAsObject())) ?? claims;
        await step(this.accountEquipoService.getAccountEquipos());
      }
      if (!accountEquipos$.value && claims.accountEquipos.length) {
        throw new Error('Without the team accounts there is no page to go to');
      }
      const chosenId = chooseAccountEquipoId(claims, wantedId, accountEquipos$.value ?? []);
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
      } else if (!keepPage && !this.isInSuperAdminArea(claims)) {
        await step(this.core.navCtrl.navigateRoot('/organization'));
      }

      this.isSuperAdmin$.next(Boolean(claims.superAdmin));
      await this.keepSuperAdminToken(step);
      this.loginSuccess$.next(true);
    } catch (error) {
      const canRenew = await this.storageService.hasRefresherToken();
      if (!canRenew && session === this.sessionService.session) void this.logout();
      throw error;
    }
  }

  private async renewToken(session: number): Promise<TokenPair> {
    const refresherToken = await this.storageService.refresherToken;
    const pair = await firstValueFrom(
      this.registrationService
        .registrationControllerLoginWithRefresher({ refresherToken })
        .pipe(
          catchError(handleHttpError(this.core.toastCtrl, this.core.loadingService, 'Error while refreshing token!')),
          failOnMarker(),
        ),
    );
    this.sessionService.assertSession(session);
    await this.storageService.saveToken(pair);
    return pair;
  }

  /** Deleted meanwhile, or no longer the user's: at its address he would wait for ever. */
  private leaveLostAccountEquipo(id: number): void {
    const selected = this.accountEquipoService.selectedAccountEquipo$.value;
    if (!selected || selected.id === id || Number(this.readAddress()[1]) !== id) return;
    this.notifyFailure(this.core.trans.instant("You don't have permission for this."));
    this.core.navigateToUserAllowedPlace();
  }

  /** The part of the address that names a team account, and the id in it. */
  private readAddress(): string[] {
    return /^\/account\/([^/?#]*)/.exec(this.router.url) ?? [];
  }

  /** The one area that needs no team account. */
  private isInSuperAdminArea({ superAdmin }: AccessTokenClaims): boolean {
    return superAdmin && /^\/super-admin\b/.test(this.router.url);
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

  private notifyFailure(message: string): void {
    void showIconToast(this.core.toastCtrl, 'danger', message, 10_000);
  }

  private publishUser(user: User): void {
    void this.storageService.saveUser(user);
    this.user$.next(user);
  }
}

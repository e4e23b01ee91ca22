import { inject } from '@angular/core';
import { BehaviorSubject, catchError, firstValueFrom, identity, type Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import type { CreateUserDto, ResetPasswordDto, User } from '../api/model/registration.model';
import { RegistrationService } from '../api/registration.service';
import type { CoreService } from '../core/core.service';
import { showIconToast } from '../core/feedback/toasts';
import { failOnMarker, handleHttpError, logReceivedData, showSuccessToast } from '../core/feedback/request-steps';
import { Logger } from '../core/logger';
import { AccountEquipoService } from './account-equipo.service';
import { StorageService } from './storage.service';
import { toCreateUserDto, toUser } from './user.model';

/** What the user reads about a request: header and text of the success toast, text of the error toast. */
interface Outcome {
  success?: [header: 'Registration' | 'Administration', message: string];
  failure: string;
  isSilent?: boolean;
}

/** What users and super-admins do with user accounts. Toasts and the overlay tell how each request ends. */
export abstract class UserOperations {
  protected readonly registrationService = inject(RegistrationService);
  protected readonly storageService = inject(StorageService);
  protected readonly accountEquipoService = inject(AccountEquipoService);
  protected readonly logger = inject(Logger);
  protected core!: CoreService;

  readonly user$ = new BehaviorSubject<User | null>(null);
  readonly users$ = new BehaviorSubject<User[]>([]);
  readonly loginSuccess$ = new BehaviorSubject(false);

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** The selected team account stays, so that the next sign-in starts from it. */
  async logout(): Promise<void> {
    this.user$.next(null);
    await this.storageService.wipeOutTokens();
  }

  async findUserByIdSilent(id: number, isSilent = false, noStore = false, showOverlay = true): Promise<User> {
    if (showOverlay) await this.core.loadingService.present();
    const reply = await this.storageService.duringSession(() =>
      this.send('findUserByIdSilent', this.registrationService.registrationControllerFindUserById(id), {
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
    await this.send(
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
    await this.attempt(
      'requestPasswordReset',
      this.registrationService.registrationControllerResetRequestPassword(signInTenant, { email }),
      {
        success: ['Registration', 'Reset link sent'],
        failure: 'Error! Reset link cannot be sended at this moment!',
      },
    );
  }

  async getAllUsers(): Promise<void> {
    await this.attempt(
      'getAllUsers',
      this.registrationService.registrationControllerGetAccountEquiposByIds(),
      { failure: 'Error! Could not retrieve Users!' },
      (users) => this.users$.next(users),
    );
  }

  /** The record that the back end stored becomes the published one. */
  async updateUser(user: User): Promise<void> {
    await this.attempt(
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
    await this.attempt(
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
    await this.attempt('blockUser', this.registrationService.registrationControllerBlockUser(id), {
      success: ['Administration', 'User blocked'],
      failure: 'Error! User cannot be blocked at this moment!',
    });
  }

  /** Runs the callback only once the password has been changed. */
  async changePassword(resetPasswordDto: ResetPasswordDto, onChanged?: () => void): Promise<void> {
    await this.attempt(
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
    const isRegistered = await this.attempt(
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

  protected notifyFailure(message: string): void {
    void showIconToast(this.core.toastCtrl, 'danger', message, 10_000);
  }

  private publishUser(user: User): void {
    void this.storageService.saveUser(user);
    this.user$.next(user);
  }

  /**
   * Runs a request under the overlay. Resolves with whether it succeeded; nothing is left to report. A reply that comes
   * after a sign-out has no effect.
   */
  private async attempt<T>(
    operation: string,
    request: Observable<T>,
    outcome: Outcome,
    onReply?: (reply: T) => unknown,
  ): Promise<boolean> {
    const { session } = this.storageService;
    await this.core.loadingService.present();
    let reply: T;
    try {
      reply = await this.send(operation, request, outcome);
    } catch {
      return false;
    }
    if (session === this.storageService.session) await onReply?.(reply);
    return true;
  }

  /** Sends a request, tells the user how it ended and takes one claim off the overlay. */
  private async send<T>(operation: string, request: Observable<T>, outcome: Outcome): Promise<T> {
    const { toastCtrl, loadingService } = this.core;
    const reply = await firstValueFrom(
      request.pipe(
        logReceivedData(this.logger, `UserService.${operation}`),
        outcome.success ? showSuccessToast(toastCtrl, ...outcome.success) : identity,
        catchError(handleHttpError(toastCtrl, loadingService, outcome.failure, true, outcome.isSilent)),
        failOnMarker(),
      ),
    );
    await loadingService.dismiss();
    return reply;
  }
}

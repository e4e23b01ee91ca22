import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom, skip } from 'rxjs';
import { CoreService } from '../../../core/core.service';
import { AuthLayoutComponent } from '../layout/auth-layout.component';
import { RegisterFormComponent, type RegistrationRecord } from './register-form.component';

/** Registers a user and his first organization. He signs in himself, once his address is validated. */
@Component({
  selector: 'app-register',
  imports: [AuthLayoutComponent, RegisterFormComponent],
  template: `
    <app-auth-layout>
      <app-register-form (createUserDto$)="onRegister($event)" />
    </app-auth-layout>
  `,
  styles: 'app-auth-layout { --form-width: 460px; }',
})
export class RegisterPage {
  private readonly core = inject(CoreService);
  private readonly destroyRef = inject(DestroyRef);

  private isWaiting = false;

  async onRegister(record: RegistrationRecord): Promise<void> {
    if (this.isWaiting) return;
    this.isWaiting = true;
    // Whoever was signed in here is not the user that registers.
    void this.core.userService.logout();
    const isReady = (await this.registerUser(record)) && (await this.createOrganization(record));
    this.isWaiting = false;
    if (!isReady) return;
    void this.core.navCtrl.navigateRoot('/auth/register-success');
    void this.core.storageService.wipeOutTokens();
  }

  /** The next report tells how it ended; the one before may be of a former sign-in. */
  private registerUser(record: RegistrationRecord): Promise<boolean> {
    const { userService } = this.core;
    const outcome$ = userService.loginSuccess$.pipe(skip(1), takeUntilDestroyed(this.destroyRef));
    const outcome = firstValueFrom(outcome$, { defaultValue: false });
    void userService.registerUser(record);
    return outcome;
  }

  private async createOrganization({ __createAccountExtra }: RegistrationRecord): Promise<boolean> {
    if (!__createAccountExtra) return true;
    try {
      await this.core.accountService.createAccount({ name: __createAccountExtra.name });
      return true;
    } catch {
      return false;
    }
  }
}

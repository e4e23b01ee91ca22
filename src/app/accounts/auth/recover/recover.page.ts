import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { lockClosedOutline } from 'ionicons/icons';
import { CoreService } from '../../../core/core.service';
import { AuthLayoutComponent } from '../layout/auth-layout.component';
import { InfoCardComponent } from '../layout/info-card.component';
import { RecoverFormComponent } from './recover-form.component';

addIcons({ lockClosedOutline });

/** Sets a new password. The link of the mail leads here, with the code that allows it. */
@Component({
  selector: 'app-recover',
  imports: [AuthLayoutComponent, InfoCardComponent, RecoverFormComponent, TranslatePipe],
  template: `
    <app-auth-layout>
      <app-info-card icon="lock-closed-outline" [heading]="'Password change' | translate">
        <p>{{ 'Please type your new password at the next input field.' | translate }}</p>
      </app-info-card>
      <app-recover-form (recover$)="onRecover($event)" />
    </app-auth-layout>
  `,
})
export class RecoverPage {
  private readonly core = inject(CoreService);

  private code?: string;

  constructor() {
    const { queryParams } = inject(ActivatedRoute);
    queryParams.pipe(takeUntilDestroyed()).subscribe(({ code }) => (this.code = code));
  }

  onRecover(newPassword: string): void {
    // Without a code the back end refuses. A used one has no place in the browser's history.
    const openLogin = () => void this.core.navCtrl.navigateRoot('/auth/login', { replaceUrl: true });
    void this.core.userService.changePassword({ verificationCode: this.code!, newPassword }, openLogin);
  }
}

/*
 * Frames the form for a password reset with an explanation and passes the submitted address on to
 * the user service. The form emits, the page calls, and nothing comes back into the template. The
 * text therefore speaks of a mail only for the case that the address is registered.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { CoreService } from '../../../core/core.service';
import { AuthLayoutComponent } from '../layout/auth-layout.component';
import { InfoCardComponent } from '../layout/info-card.component';
import { ForgotFormComponent } from './forgot-form.component';

// The info card gets its icon by name, so the page has to register it.
addIcons({ informationCircleOutline });

/** Asks for the mail with the link to a new password. */
@Component({
  selector: 'app-forgot',
  imports: [AuthLayoutComponent, ForgotFormComponent, InfoCardComponent, TranslatePipe],
  template: `
    <app-auth-layout>
      <app-info-card icon="information-circle-outline" [heading]="'Remark' | translate">
        <p>
          {{ 'An Email is sent out if this Email address has been registered with your account.' | translate }}
          {{ 'The Email contains a link which redirects to our password reset page.' | translate }}
          {{ 'Please consider your Spam Folder!' | translate }}
        </p>
      </app-info-card>
      <app-forgot-form (forgot$)="onForgot($event)" />
    </app-auth-layout>
  `,
})
export class ForgotPage {
  private readonly core = inject(CoreService);

  /**
   * The request isn't awaited: the page stays as it is, whatever the outcome.
   */
  onForgot(email: string): void {
    void this.core.userService.requestPasswordReset(email);
  }
}

/*
 * Asks for an email address and hands it to the parent on submit; it sends nothing itself. One
 * control drives the field, the error text and the button, which stays disabled while the address
 * is invalid. The error appears only after the user has changed the field, and it is hidden by
 * visibility, so its space stays reserved and the form doesn't jump.
 */
import { Component, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonButton, IonIcon, IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mailOutline } from 'ionicons/icons';
import { FieldErrorComponent } from '../../../core/widgets/field-error/field-error.component';

// Makes the icon known under the name mail-outline, which the template uses; unregistered names
// aren't found in the bundle.
addIcons({ mailOutline });

@Component({
  selector: 'app-forgot-form',
  imports: [FieldErrorComponent, IonButton, IonIcon, IonInput, ReactiveFormsModule, RouterLink, TranslatePipe],
  template: `
    <form [formGroup]="form" (ngSubmit)="forgot$.emit(userFc.value)">
      <div>
        <ion-input
          formControlName="userFc"
          type="email"
          inputmode="email"
          autocapitalize="off"
          autocomplete="username"
          labelPlacement="stacked"
          [label]="'Email' | translate"
          [placeholder]="'Email' | translate"
        />
        <app-field-error [style.visibility]="userFc.invalid && userFc.dirty ? 'visible' : 'hidden'">
          {{ 'Email is required!' | translate }}
        </app-field-error>
      </div>

      <ion-button type="submit" expand="block" [disabled]="userFc.invalid">
        <ion-icon slot="start" name="mail-outline" aria-hidden="true" />
        {{ 'Submit Reset' | translate }}
      </ion-button>
      <a routerLink="/auth/login">{{ 'Back to Log In' | translate }}</a>
    </form>
  `,
  styleUrl: '../layout/auth-form.scss',
})
export class ForgotFormComponent {
  /**
   * Carries the address as it was typed, without trimming.
   */
  readonly forgot$ = output<string>();

  /**
   * Both validators are needed, since the email one accepts an empty field. Being non-nullable,
   * the control yields a plain string, as the output expects.
   */
  readonly userFc = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  readonly form = new FormGroup({ userFc: this.userFc });
}

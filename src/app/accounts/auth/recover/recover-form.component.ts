/*
 * Asks for a new password and hands it to the parent on submit. The single control feeds the
 * field, the error text and the button, which is disabled while the field is empty. The form
 * neither knows whose password it is nor sends it; both are left to whoever listens to the output.
 */
import { Component, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton, IonIcon, IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mailOutline } from 'ionicons/icons';
import { FieldErrorComponent } from '../../../core/widgets/field-error/field-error.component';

// Needed for the name mail-outline in the template.
addIcons({ mailOutline });

@Component({
  selector: 'app-recover-form',
  imports: [FieldErrorComponent, IonButton, IonIcon, IonInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <form [formGroup]="form" (ngSubmit)="recover$.emit(passwordFc.value)">
      <div>
        <ion-input
          formControlName="passwordFc"
          type="password"
          autocomplete="new-password"
          labelPlacement="stacked"
          [label]="'Password' | translate"
          [placeholder]="'Password' | translate"
        />
        <app-field-error [style.visibility]="passwordFc.invalid && passwordFc.dirty ? 'visible' : 'hidden'">
          {{ 'Password is required!' | translate }}
        </app-field-error>
      </div>

      <ion-button type="submit" expand="block" [disabled]="passwordFc.invalid">
        <ion-icon slot="start" name="mail-outline" aria-hidden="true" />
        {{ 'Submit Reset' | translate }}
      </ion-button>
    </form>
  `,
  styleUrl: '../layout/auth-form.scss',
})
export class RecoverFormComponent {
  /**
   * Emits the password unchanged, including spaces at either end.
   */
  readonly recover$ = output<string>();

  /**
   * Being filled is the only rule here; length and strength aren't checked. Non-nullable keeps the
   * value a string, as the output requires.
   */
  readonly passwordFc = new FormControl('', { nonNullable: true, validators: Validators.required });
  /**
   * The key must equal the formControlName in the template, which finds the control by it.
   */
  readonly form = new FormGroup({ passwordFc: this.passwordFc });
}

/*
 * Collects the credentials and the language choice and reports both to the parent, without calling
 * the back end. The parent tells it through hasFailed whether the last sign-in failed. The
 * language travels by an output of its own and isn't part of the emitted credentials, so it can
 * change before anyone signs in.
 */
import { Component, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { logInOutline } from 'ionicons/icons';
import type { LoginDto } from '../../../api/model/registration.model';
import { I18nService, type LanguageItem } from '../../../core/i18n/i18n.service';
import { FieldErrorComponent } from '../../../core/widgets/field-error/field-error.component';

// Registered once when the module loads, for use by name as log-in-outline.
addIcons({ logInOutline });

@Component({
  selector: 'app-login-form',
  imports: [
    FieldErrorComponent,
    IonButton,
    IonIcon,
    IonInput,
    NgSelectComponent,
    ReactiveFormsModule,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './login-form.component.html',
  styleUrl: '../layout/auth-form.scss',
})
export class LoginFormComponent {
  /**
   * Has to stay above the fields that read it, because field initializers run from top to bottom.
   */
  private readonly i18nService = inject(I18nService);

  readonly hasFailed = input(false);
  readonly loginDto$ = output<LoginDto>();
  readonly langSelected$ = output<LanguageItem>();

  /**
   * A copy, so that changes to this array leave the service's own list alone.
   */
  readonly languages = [...this.i18nService.languageSelectorItems];
  /**
   * Starts with the code of the language in use. It is read once, so a later change elsewhere
   * doesn't reach this control. The control holds a code, whereas langSelected$ carries the whole
   * item.
   */
  readonly langFc = new FormControl(this.i18nService.currLang$.value.code, {
    nonNullable: true,
    validators: Validators.required,
  });
  readonly userFc = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  /**
   * Only an empty password is invalid; whether it is the right one is for the back end to say.
   */
  readonly passwordFc = new FormControl('', { nonNullable: true, validators: Validators.required });
  readonly form = new FormGroup({ langFc: this.langFc, userFc: this.userFc, passwordFc: this.passwordFc });

  /** Enter comes here too, whatever the fields hold: the back end then refuses the sign-in. */
  onButtonClicked(): void {
    this.loginDto$.emit({ email: this.userFc.value, password: this.passwordFc.value });
  }
}

import { Component, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonButton, IonCheckbox, IonIcon, IonInput } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { enterOutline } from 'ionicons/icons';
import type { CreateUserDto } from '../../../api/model/registration.model';
import { CoreService } from '../../../core/core.service';
import { FieldErrorComponent } from '../../../core/widgets/field-error/field-error.component';
import { startsWord } from '../../../core/widgets/selects';
import { matchPasswords } from './match-passwords';

addIcons({ enterOutline });

/** The new user, and the organization that he wants to start with. */
export interface RegistrationRecord extends CreateUserDto {
  __createAccountExtra?: { name: string };
}

const required = (value = '') => new FormControl(value, { nonNullable: true, validators: Validators.required });
const password = () =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.minLength(8)] });

@Component({
  selector: 'app-register-form',
  imports: [
    FieldErrorComponent,
    IonButton,
    IonCheckbox,
    IonIcon,
    IonInput,
    NgSelectComponent,
    ReactiveFormsModule,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './register-form.component.html',
  styleUrls: ['../layout/auth-form.scss', './register-form.component.scss'],
})
export class RegisterFormComponent {
  readonly createUserDto$ = output<RegistrationRecord>();

  protected readonly startsWord = startsWord;
  readonly countries = [...inject(CoreService).basicDataService.countries];
  readonly form = new FormGroup(
    {
      firstNameFc: required(),
      lastNameFc: required(),
      countryFc: new FormControl<string | null>(null, Validators.required),
      emailFc: new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] }),
      password1Fc: password(),
      password2Fc: password(),
      accountCreate: new FormControl(true, { nonNullable: true }),
      accountName: required('My first organization'),
      termsAndCondFc: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
    },
    { validators: matchPasswords },
  );

  constructor() {
    const { accountCreate, accountName } = this.form.controls;
    // A name that nobody sees must not hold up the registration.
    accountCreate.valueChanges.pipe(takeUntilDestroyed()).subscribe((isWanted) => {
      if (isWanted) accountName.enable();
      else accountName.disable();
    });
  }

  get createAccountRequest(): boolean {
    return this.form.controls.accountCreate.value;
  }

  isWrong(field: keyof typeof this.form.controls): boolean {
    const { invalid, dirty } = this.form.controls[field];
    return invalid && dirty;
  }

  onButtonClicked(): void {
    const value = this.form.getRawValue();
    this.createUserDto$.emit({
      firstName: value.firstNameFc,
      lastName: value.lastNameFc,
      email: value.emailFc,
      country: value.countryFc!,
      password: value.password1Fc,
      lang: 'en',
      city: '',
      postalCode: '',
      street: '',
      receiveNewsletter: false,
      ...(this.createAccountRequest && { __createAccountExtra: { name: value.accountName } }),
    });
  }
}

import type { AbstractControl, ValidationErrors } from '@angular/forms';

/** Reports a difference on the verification, once that would do as a password by itself. */
export function matchPasswords(form: AbstractControl): ValidationErrors | null {
  const password = form.get('password1Fc')!;
  const verification = form.get('password2Fc')!;
  if (!verification.errors || verification.hasError('passwordMismatch')) {
    verification.setErrors(password.value === verification.value ? null : { passwordMismatch: true });
  }
  return null;
}

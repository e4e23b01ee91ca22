/*
 * Holds what popovers that ask for a name have in common: the field, its control and the two ways
 * to close. A subclass adds the title and the prompt. The opener tells the two ways apart by the
 * data, which only a confirmed name brings along.
 */
import { Directive, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton, IonInput, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

export const NAME_POPUP_IMPORTS = [IonButton, IonInput, ReactiveFormsModule, TranslatePipe];

/** Asks for a name and returns it as typed. */
@Directive()
export abstract class NamePopup {
  protected readonly popoverCtrl = inject(PopoverController);

  protected abstract readonly title: string;
  protected abstract readonly prompt: string;
  protected readonly placeholder: string = 'My new account';
  protected readonly nameFc = new FormControl('', { nonNullable: true });

  protected onCancel(): void {
    void this.popoverCtrl.dismiss();
  }

  /**
   * An empty field gives `{ name: '' }`, which still differs from a cancel.
   */
  protected onConfirmName(): void {
    void this.popoverCtrl.dismiss({ name: this.nameFc.value });
  }
}

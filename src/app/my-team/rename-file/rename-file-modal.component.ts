/*
 * Shows a small form that starts with the current file name and closes its popover with the new
 * one. Confirming returns `{ file: { name } }`, while cancelling returns no data, which is how the
 * opener tells the two apart.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton, IonInput, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

/** Asks for the new name of a file and returns it as typed. */
@Component({
  selector: 'app-rename-file-modal',
  imports: [IonButton, IonInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <form [formGroup]="formGroup" (ngSubmit)="onConfirm()">
      <h2>{{ 'Rename file' | translate }}</h2>
      <hr />
      <ion-input
        formControlName="name"
        [attr.aria-label]="'File Name' | translate"
        [placeholder]="'File Name' | translate"
      />
      <div class="buttons">
        <ion-button fill="clear" (click)="onCancel()">{{ 'Close' | translate }}</ion-button>
        <ion-button type="submit" [disabled]="formGroup.invalid">{{ 'Confirm' | translate }}</ion-button>
      </div>
    </form>
  `,
})
export class RenameFileModalComponent implements OnInit {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() fileName = '';

  /**
   * `nonNullable` keeps the type of the value at string, without null. `required` refuses an empty
   * name but accepts one made of blanks.
   */
  protected readonly formGroup = new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  ngOnInit(): void {
    // The input is set by now; while the fields were initialised it still held its default.
    this.formGroup.setValue({ name: this.fileName });
  }

  protected onCancel(): void {
    void this.popoverCtrl.dismiss();
  }

  protected onConfirm(): void {
    // Checked again here because the submit event of a form doesn't depend on the state of the
    // button.
    if (this.formGroup.valid) void this.popoverCtrl.dismiss({ file: this.formGroup.getRawValue() });
  }
}

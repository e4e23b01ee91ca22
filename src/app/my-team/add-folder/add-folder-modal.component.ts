/*
 * Shows a small form with one required name and closes the popover with the result. Given a
 * folder, it starts with that folder's name, and otherwise empty. Cancelling closes without data,
 * so the opener can tell the two endings apart.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton, IonInput, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { MyTeamFolderDto } from '../../api/model/my-team.model';

/** Asks for the name of a folder and returns it as typed. Whoever opens it creates or renames the folder. */
@Component({
  selector: 'app-add-folder-modal',
  imports: [IonButton, IonInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <form [formGroup]="formGroup" (ngSubmit)="onConfirm()">
      <h2>{{ (folder ? 'Edit Folder' : 'Add New Folder') | translate }}</h2>
      <hr />
      <ion-input
        formControlName="name"
        [attr.aria-label]="'Folder Name' | translate"
        [placeholder]="'Folder Name' | translate"
      />
      <div class="buttons">
        <ion-button fill="clear" (click)="onCancel()">{{ 'Close' | translate }}</ion-button>
        <ion-button type="submit" [disabled]="formGroup.invalid">{{ 'Confirm' | translate }}</ion-button>
      </div>
    </form>
  `,
})
export class AddFolderModalComponent implements OnInit {
  private readonly popoverCtrl = inject(PopoverController);

  /** The folder to rename. Without one a new folder gets its name. */
  @Input() folder?: MyTeamFolderDto;

  protected readonly formGroup = new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  ngOnInit(): void {
    // setValue throws on keys without a control, so only the name is handed over and not the whole
    // folder.
    if (this.folder) this.formGroup.setValue({ name: this.folder.name });
  }

  protected onCancel(): void {
    void this.popoverCtrl.dismiss();
  }

  protected onConfirm(): void {
    // Checked again here, because this handler answers the form's submit and not the button alone.
    // The result is { folder: { name } }: it has no id, so the opener must remember which folder
    // it wanted renamed.
    if (this.formGroup.valid) void this.popoverCtrl.dismiss({ folder: this.formGroup.getRawValue() });
  }
}

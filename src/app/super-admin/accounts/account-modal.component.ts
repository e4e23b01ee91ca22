/*
 * Asks for the name and the XPS reminder of an organization and stores them through the account
 * service. Open passes the draft in, ngOnInit copies it, the form changes the copy, and save sends
 * it under the overlay. Only a successful save dismisses the dialog with a record, so a caller can
 * tell it from a plain close, which gives none.
 */
import { Component, DestroyRef, inject, Input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton, IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { Account } from '../../api/model/account.model';
import type { Draft } from '../../api/model/draft';
import { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';
import { underOverlay } from '../under-overlay';

/** Creates or edits an organization. It works on a copy and closes with the stored record. */
@Component({
  selector: 'app-account-modal',
  imports: [FormsModule, IonButton, IonInput, TranslatePipe],
  template: `
    <h2>{{ (editMode ? 'Edit Account' : 'Create Account') | translate }}</h2>
    <hr />
    <ion-input labelPlacement="stacked" [label]="('Organization Name' | translate) + '*'" [(ngModel)]="edited.name" />
    <div>
      <ion-button
        size="small"
        [attr.aria-pressed]="!!edited.xpsReminder"
        [fill]="edited.xpsReminder ? 'solid' : 'outline'"
        (click)="edited.xpsReminder = !edited.xpsReminder"
      >
        XPS Reminder
      </ion-button>
    </div>
    <div class="buttons">
      <ion-button fill="outline" (click)="close()">{{ 'Close' | translate }}</ion-button>
      <ion-button (click)="save()">{{ editMode ? 'Save Account' : 'Create Account' }}</ion-button>
    </div>
  `,
  styles: `
    ion-input {
      text-align: left;
    }
  `,
})
export class AccountModalComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly destroyRef = inject(DestroyRef);

  @Input({ required: true }) account!: Draft<Account>;
  /**
   * Chooses the service call as well as the labels: true updates the record, false creates one.
   */
  @Input() editMode = false;

  protected edited!: Draft<Account>;
  private isSaving = false;

  static Open(core: CoreService, account: Draft<Account>, editMode = false): Promise<Account | undefined> {
    return openDialog<Account>(core.modalCtrl, async () => AccountModalComponent, {
      backdropDismiss: false,
      componentProps: { account, editMode },
      cssClass: 'confirm-popover',
    });
  }

  ngOnInit(): void {
    // Inputs aren't set yet in the constructor, hence the copy here. Without it, typing would
    // change the caller's record even if the dialog is then closed without saving.
    this.edited = { ...this.account };
  }

  protected close(): void {
    void this.core.modalCtrl.dismiss();
  }

  /** The editor stays open when saving fails. */
  protected async save(): Promise<void> {
    if (this.isSaving) return; // a second tap would create a second organization
    this.isSaving = true;
    await underOverlay(this.core, () => this.send(), 'The organization could not be saved');
  }

  private async send(): Promise<void> {
    const { accountService, modalCtrl } = this.core;
    try {
      // The cast holds only if callers pass a stored record, with its id, whenever editMode is
      // true.
      const stored = await (this.editMode
        ? accountService.updateAccount(this.edited as Account)
        : accountService.createAccountByAdmin(this.edited));
      // Closed meanwhile: another dialog may be open by now.
      if (!this.destroyRef.destroyed) await modalCtrl.dismiss(stored);
    } finally {
      // Runs after a failure too, so that the open editor can be saved again.
      this.isSaving = false;
    }
  }
}

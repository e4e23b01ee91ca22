import { Component, DestroyRef, inject, Input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import type { AccountEquipo } from '../../../api/model/account.model';
import type { Draft } from '../../../api/model/draft';
import { CoreService } from '../../../core/core.service';
import { IconButtonComponent } from '../../../core/widgets/icon-button/icon-button.component';
import { AccountEquipoManageTableComponent } from './account-equipo-manage-table.component';

addIcons({ closeOutline });

/** Edits a copy of the given team account, or a new one, and returns it as saved. */
@Component({
  selector: 'app-account-equipo-edit-popup',
  imports: [AccountEquipoManageTableComponent, IconButtonComponent, IonButton, TranslatePipe],
  templateUrl: './account-equipo-edit-popup.component.html',
  styleUrl: './account-equipo-edit-popup.component.scss',
})
export class AccountEquipoEditPopupComponent implements OnInit {
  protected readonly core = inject(CoreService);
  private readonly destroyRef = inject(DestroyRef);

  @Input() accountId!: number | string;
  @Input() selectedAccountEquipo?: Draft<AccountEquipo>;
  @Input() createAccount = false;

  protected edited?: Draft<AccountEquipo>;
  protected isSaving = false;

  ngOnInit(): void {
    this.edited = structuredClone(this.selectedAccountEquipo);
  }

  protected onCancel(): void {
    void this.core.modalCtrl.dismiss();
  }

  /** The popup stays open when saving fails. */
  protected async onConfirm(): Promise<void> {
    if (!this.edited || this.isSaving) return;
    this.isSaving = true; // a second tap would create a second team account
    const saved = await AccountEquipoManageTableComponent.OnAccountEquipoCreateOrUpdate(
      this.core,
      this.accountId,
      this.edited,
      false,
      this.selectedAccountEquipo,
    );
    this.isSaving = false;
    // Closed meanwhile: another dialog may be open by now.
    if (saved && !this.destroyRef.destroyed) await this.core.modalCtrl.dismiss(saved);
  }
}

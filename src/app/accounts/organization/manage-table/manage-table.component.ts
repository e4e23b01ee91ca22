import { AsyncPipe } from '@angular/common';
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkOutline, closeOutline, pencilOutline, trashOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import type { AccountEquipo } from '../../../api/model/account.model';
import { CoreService } from '../../../core/core.service';
import { showIconToast } from '../../../core/feedback/toasts';
import { Logger } from '../../../core/logger';
import { IconButtonComponent } from '../../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../../core/widgets/tooltip/tooltip.directive';
import { AccountEquipoMembersComponent } from '../members/account-equipo-members.component';
import {
  GRANTS,
  listedAccountEquipos,
  loadAccountEquipos,
  readAccountEquipo,
  saveAccountEquipo,
} from '../team-accounts';

addIcons({ checkmarkOutline, closeOutline, pencilOutline, trashOutline });

const MAX_ROWS = 50;
const DOUBLE_TAP = 600;

/** The team accounts of an organization. One at a time can be edited, in a copy until it is saved. */
@Component({
  selector: 'app-manage-table',
  imports: [
    AccountEquipoMembersComponent,
    AsyncPipe,
    FormsModule,
    IconButtonComponent,
    IonInput,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './manage-table.component.html',
  styleUrl: './manage-table.component.scss',
})
export class ManageTableComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  @Input({ required: true }) accountId!: number | string;
  /** The record being edited. */
  @Input() selectedAccountEquipo: AccountEquipo | null = null;

  /** After a save other buttons come under the finger: the second tap of a double tap must not delete a row. */
  protected isLocked = false;

  protected readonly availableGrants = GRANTS.filter((grant) => grant !== 'manage_my_team');
  protected readonly accountEquipos$ = this.core.accountService.lastAccountEquipos$.pipe(
    map((accountEquipos) => listedAccountEquipos(accountEquipos).slice(0, MAX_ROWS)),
  );

  ngOnInit(): void {
    this.logger.debug('ManageTableComponent.ngOnInit - id: ', this.accountId);
    void loadAccountEquipos(this.core, this.accountId);
  }

  /** Starts editing a listed record; null ends it. */
  async onAccountEquipoSelectChange(accountEquipo: AccountEquipo | null): Promise<void> {
    const current = accountEquipo && (await readAccountEquipo(this.core, accountEquipo));
    this.selectedAccountEquipo = structuredClone(current ?? null);
    if (!accountEquipo || current) return;
    const message = this.core.trans.instant('There was a problem fetching account information');
    void showIconToast(this.core.toastCtrl, 'danger', message, 10_000);
  }

  async onAccountEquipoCreateOrUpdate(
    accountEquipo: AccountEquipo,
    isDeletion = false,
  ): Promise<AccountEquipo | undefined> {
    this.isLocked = true;
    const saved = await saveAccountEquipo(this.core, this.accountId, accountEquipo, isDeletion);
    if (saved && this.selectedAccountEquipo === accountEquipo) this.selectedAccountEquipo = null;
    setTimeout(() => (this.isLocked = false), saved ? DOUBLE_TAP : 0);
    return saved;
  }
}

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
import { Logger } from '../../../core/logger';
import { IconButtonComponent } from '../../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../../core/widgets/tooltip/tooltip.directive';
import { AccountEquipoMembersComponent } from '../members/account-equipo-members.component';
import { GRANTS, listedAccountEquipos, loadAccountEquipos, saveAccountEquipo } from '../team-accounts';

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
  /** The record being edited: a copy of the one that was chosen. */
  @Input() set selectedAccountEquipo(accountEquipo: AccountEquipo | null) {
    this.opened = accountEquipo;
    this.edited = structuredClone(accountEquipo);
  }

  get selectedAccountEquipo(): AccountEquipo | null {
    return this.edited;
  }

  private opened: AccountEquipo | null = null;
  private edited: AccountEquipo | null = null;
  private hasJustChanged = false;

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

  /** Starts editing a listed record; null ends it. The second tap of a double tap must not undo the first. */
  onAccountEquipoSelectChange(accountEquipo: AccountEquipo | null): void {
    if (this.hasJustChanged) return;
    this.selectedAccountEquipo = accountEquipo;
    this.hasJustChanged = true;
    setTimeout(() => (this.hasJustChanged = false), DOUBLE_TAP);
  }

  /** A record that somebody has deleted meanwhile is edited nowhere: it must not keep the buttons of the others away. */
  protected isEditing(listed: AccountEquipo[]): boolean {
    return listed.some(({ id }) => id === this.selectedAccountEquipo?.id);
  }

  async onAccountEquipoCreateOrUpdate(
    accountEquipo: AccountEquipo,
    isDeletion = false,
  ): Promise<AccountEquipo | undefined> {
    this.isLocked = true;
    const saved = await saveAccountEquipo(this.core, this.accountId, accountEquipo, isDeletion, this.opened);
    if (saved && this.selectedAccountEquipo === accountEquipo) this.selectedAccountEquipo = null;
    setTimeout(() => (this.isLocked = false), saved ? DOUBLE_TAP : 0);
    return saved;
  }
}

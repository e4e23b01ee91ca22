/*
 * Edits a team account draft by reference, so what is typed ends up in the caller's own object.
 * The edit popup passes its private copy to the save function exposed here and decides itself when
 * to call it.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { AccountEquipo } from '../../../api/model/account.model';
import type { Draft } from '../../../api/model/draft';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { AccountEquipoMembersComponent } from '../members/account-equipo-members.component';
import { GRANTS, loadAccountEquipos, saveAccountEquipo } from '../team-accounts';

/** Edits one team account in place. Its owner saves it. */
@Component({
  selector: 'app-account-equipo-manage-table',
  imports: [AccountEquipoMembersComponent, FormsModule, IonInput, TranslatePipe],
  templateUrl: './account-equipo-manage-table.component.html',
  styleUrl: './account-equipo-manage-table.component.scss',
})
export class AccountEquipoManageTableComponent implements OnInit {
  /**
   * The plain function from team-accounts, so a caller needs no instance of this component but has
   * to hand over its own core service.
   */
  static readonly OnAccountEquipoCreateOrUpdate = saveAccountEquipo;

  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  @Input({ required: true }) accountId!: number | string;
  @Input({ required: true }) selectedAccountEquipo!: Draft<AccountEquipo>;

  /**
   * The full list, with manage_my_team, which the table of the organization page leaves out.
   */
  protected readonly availableGrants = GRANTS;

  ngOnInit(): void {
    this.logger.debug('AccountEquipoManageTableComponent.ngOnInit - id: ', this.accountId);
    // Refreshes the shared list; the result isn't put into the draft, so typing isn't overwritten.
    void loadAccountEquipos(this.core, this.accountId);
  }
}

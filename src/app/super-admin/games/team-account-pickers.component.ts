/*
 * Leads through up to three dependent choices and reports the last one to the page. Picking a user
 * loads his team accounts and organizations; picking an organization, which may be skipped, loads
 * its team accounts into a second list. A new user or organization first drops what was chosen
 * further down and says so through teamAccountDropped, and only then starts its request.
 * teamAccountPicked carries the user along, because the page needs both for its own requests.
 */
import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, EventEmitter, inject, Input, Output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import type { Account, AccountEquipo } from '../../api/model/account.model';
import type { User } from '../../api/model/registration.model';
import { CoreService } from '../../core/core.service';
import { UserPickerComponent } from '../item-selector/user-picker.component';
import { underOverlay } from '../under-overlay';

export interface TeamAccountChoice {
  user: User;
  /** Null when the choice is cleared. */
  accountEquipo: AccountEquipo | null;
}

const isListed = ({ deleted }: AccountEquipo) => !deleted;

/** From a user to one of his team accounts, by way of an organization where that helps. */
@Component({
  selector: 'app-team-account-pickers',
  imports: [AsyncPipe, FormsModule, NgSelectComponent, TranslatePipe, UserPickerComponent],
  template: `
    <app-user-picker [selectedUser]="selectedUser" [users]="(users$ | async) ?? []" (picked)="userChange($event)" />
    <label class="field">
      <span>{{ accountLabel }}</span>
      <ng-select
        bindLabel="name"
        [items]="accounts"
        [ngModel]="selectedAccount"
        [placeholder]="'Type to select' | translate"
        (change)="accountChange($event ?? null)"
      />
    </label>
    <label class="field">
      <span>Select an Account Equipo*</span>
      <ng-select
        bindLabel="name"
        [items]="selectedAccount ? accountsEquipos : basicAccountsEquipos"
        [ngModel]="selectedAccountEquipo"
        [placeholder]="'Type to select' | translate"
        (change)="accountEquipoChange($event ?? null)"
      />
    </label>
  `,
})
export class TeamAccountPickersComponent {
  private readonly core = inject(CoreService);
  private readonly externalAccountEquipoService = inject(ExternalAccountEquipoService);

  @Input() accountLabel = 'Select an Account*';
  /** Another user or organization: no team account is chosen any more. */
  @Output() readonly teamAccountDropped = new EventEmitter<void>();
  @Output() readonly teamAccountPicked = new EventEmitter<TeamAccountChoice>();

  protected readonly users$ = this.core.userService.users$;
  protected selectedUser?: User;
  /**
   * While this is null, the team account field offers the user's own list; once it is set, that of
   * the organization.
   */
  protected selectedAccount: Account | null = null;
  protected selectedAccountEquipo: AccountEquipo | null = null;
  protected accounts: Account[] = [];
  /** All of the user's. */
  protected basicAccountsEquipos: AccountEquipo[] = [];
  /** Those of the organization. */
  protected accountsEquipos: AccountEquipo[] = [];

  constructor() {
    inject(DestroyRef).onDestroy(() => this.core.accountService.unselectSelectedAccounts());
  }

  protected userChange(user: User): Promise<void> {
    this.selectedUser = user;
    // Done before the request, so the page hears of it at once and no choice made for the former
    // user stays while the answer is pending.
    this.dropChoices(null);
    const read = async () => {
      const accountEquipos = await firstValueFrom(
        this.externalAccountEquipoService.accountEquipoHandlerControllerGetAccountEquipos(user.id),
      );
      // Filled before the organizations are asked for: if that second request fails, the user's
      // team accounts can still be chosen.
      this.basicAccountsEquipos = accountEquipos.filter(isListed);
      this.accounts = await this.core.accountService.getAccountsByUserId(user.id);
    };
    return underOverlay(this.core, read, 'Error! Could not retrieve the Accounts of the User!');
  }

  protected async accountChange(account: Account | null): Promise<void> {
    this.dropChoices(account);
    // Clearing the organization needs no request, as the template falls back to the user's own
    // list.
    if (!account) return;
    const read = async () => {
      // Asked for by the organization alone, without the user's id. Deleted ones are left out here
      // as well.
      this.accountsEquipos = (await this.core.accountService.getAccountEquipos(account.id)).filter(isListed);
    };
    await underOverlay(this.core, read, 'Error! Could not retrieve the Account Equipos!');
  }

  protected accountEquipoChange(accountEquipo: AccountEquipo | null): void {
    this.selectedAccountEquipo = accountEquipo;
    // The assertion holds because both lists are empty until a user is picked, so there is nothing
    // to choose before that.
    this.teamAccountPicked.emit({ user: this.selectedUser!, accountEquipo });
  }

  /**
   * Sets the organization, null or not, and forgets what depended on the former one. The event
   * comes last, so a listener finds the fields already reset.
   */
  private dropChoices(account: Account | null): void {
    this.selectedAccount = account;
    this.selectedAccountEquipo = null;
    this.accountsEquipos = [];
    this.teamAccountDropped.emit();
  }
}

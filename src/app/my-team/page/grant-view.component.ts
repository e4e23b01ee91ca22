import { Component, inject, Input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { AccountEquipo } from '../../api/model/account.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { PlayersService } from '../players.service';
import type { AccountsByMyTeam } from './team-accounts';

/** For who may not manage My Team in the selected team account: another team account, or the grant for one of them. */
@Component({
  selector: 'app-grant-view',
  imports: [IonButton, TranslatePipe],
  templateUrl: './grant-view.component.html',
  styleUrl: './grant-view.component.scss',
})
export class GrantViewComponent {
  private readonly core = inject(CoreService);
  private readonly playersService = inject(PlayersService);

  @Input({ required: true }) accounts!: AccountsByMyTeam;
  /** Ids of the team accounts whose owner has been asked. */
  @Input({ required: true }) accountAccessRequests!: Set<number>;

  /** The team account to get the grant for. Without one it is still to be chosen. */
  protected selectedAccount?: AccountEquipo;

  constructor() {
    this.core.accountEquipoService.selectedAccountEquipo$.pipe(takeUntilDestroyed()).subscribe(() => this.goBack());
  }

  protected get isOwner(): boolean {
    return this.selectedAccount?.account.administratorId === this.core.userService.user$.value?.id;
  }

  protected accountWithManageMyTeamPermissionSelected({ id }: AccountEquipo): void {
    void this.core.userService.setAccountEquipo(id);
  }

  protected accountWithoutManageMyTeamPermissionSelected(account: AccountEquipo): void {
    this.selectedAccount = account;
  }

  protected onRequestAccessButtonClick(id: number): void {
    this.accountAccessRequests.add(id);
    void this.playersService.requestMyTeamPermission(id);
  }

  protected async onGrantMyTeamPermissionButtonClick(account: AccountEquipo): Promise<void> {
    const { loadingService, toastCtrl } = this.core;
    await loadingService.present();
    try {
      const message = await this.grantMyTeam(account);
      if (!message) return;
      this.goBack();
      void showIconToast(toastCtrl, 'success', message, 5_000);
    } catch {
      // Logged, and told where the user can do something about it.
    } finally {
      await loadingService.dismiss();
    }
  }

  protected goBack(): void {
    this.selectedAccount = undefined;
  }

  /** Resolves with what to tell the user: nothing when he isn't a member. */
  private async grantMyTeam({ id, account }: AccountEquipo): Promise<string | undefined> {
    const { accountService, userService } = this.core;
    const accountEquipo = (await accountService.getAccountEquipos(account.id)).find((listed) => listed.id === id);
    const member = accountEquipo?.users.find(({ userEmail }) => userEmail === userService.user$.value?.email);
    if (!accountEquipo || !member) return undefined;
    if (member.grants.includes('manage_my_team')) return 'You have already granted My Team Permission!';
    member.grants.push('manage_my_team');
    await accountService.saveAccountEquipo(accountEquipo);
    await userService.refreshToken();
    return 'Successfully granted My Team Permission!';
  }
}

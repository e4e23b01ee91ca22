/*
 * Shows the user's organizations and the team accounts of the selected one, and opens, creates and
 * deletes team accounts. Entering the page loads the organizations and then watches the address,
 * which can send the user on to his team or name a team account to open. Selecting an organization
 * reloads the shared list that the template reads. Changes go through the team-accounts functions,
 * which refresh that list and report failed saves themselves. Leaving the page stops the watch and
 * closes its dialogs.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonContent, IonIcon, type ViewDidEnter, type ViewWillLeave } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, ellipsisHorizontal, trashOutline } from 'ionicons/icons';
import { filter, from, map, type Subscription, switchMap, tap, timer } from 'rxjs';
import type { Account, AccountEquipo } from '../../../api/model/account.model';
import { ConfirmPopoverComponent } from '../../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../../core/core.service';
import { HeaderContainerComponent } from '../../../core/header/header-container.component';
import { Logger } from '../../../core/logger';
import { closeDialogs, showDialog } from '../../../core/openers';
import { IconButtonComponent } from '../../../core/widgets/icon-button/icon-button.component';
import { StackedNavigationComponent } from '../../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../../core/widgets/stacked-pages/stacked-page.component';
import { createOrganization, openOrganizationOptions } from '../popups/organization-dialogs';
import { createAccountEquipo, listedAccountEquipos, loadAccountEquipos, saveAccountEquipo } from '../team-accounts';

addIcons({ addOutline, ellipsisHorizontal, trashOutline });

/** The header selects the first organization a second after the list arrives. What a link names comes after that. */
const LINK_DELAY = 1_100;

/** The user's organizations, and the team accounts of the selected one. */
@Component({
  selector: 'app-account-select',
  imports: [
    AsyncPipe,
    HeaderContainerComponent,
    IconButtonComponent,
    IonButton,
    IonContent,
    IonIcon,
    StackedNavigationComponent,
    StackedPageComponent,
    TranslatePipe,
  ],
  templateUrl: './account-manager.page.html',
  styleUrl: './account-manager.page.scss',
})
export class AccountManagerPage implements ViewDidEnter, ViewWillLeave {
  protected readonly core = inject(CoreService);
  private readonly route = inject(ActivatedRoute);
  private readonly logger = inject(Logger);

  protected readonly accounts$ = this.core.accountService.accounts$;
  /**
   * Sorted by id, highest first, and without the deleted ones, also before a first list has
   * arrived.
   */
  protected readonly lastAccountEquipos$ = this.core.accountService.lastAccountEquipos$.pipe(map(listedAccountEquipos));
  protected selectedAccount?: number;

  private linkWatch?: Subscription;
  /**
   * Tells work that is still waiting that the page has been left; unsubscribing can't stop a popup
   * whose code is already loading.
   */
  private isLeft = false;

  /**
   * Ionic can keep a page alive in its stack, so the watch starts at each entry and not once at
   * creation.
   */
  ionViewDidEnter(): void {
    this.isLeft = false;
    // The organizations have to be there before a link is followed. With acc=3 and org=7 in the
    // address, the stream waits 1,100 ms and then opens team account 7 of organization 3. If the
    // address changes during the wait, switchMap drops the old target and starts the wait again.
    this.linkWatch = from(this.core.accountService.getAccounts())
      .pipe(
        switchMap(() => this.route.queryParamMap),
        tap((params) => {
          // In place of this page: going back must not lead here and forward again.
          if (params.get('extra') === 'myTeam') void this.core.navCtrl.navigateRoot('/my-team', { replaceUrl: true });
        }),
        filter((params) => params.has('acc') && params.has('org')),
        switchMap((params) => timer(LINK_DELAY).pipe(map(() => params))),
      )
      .subscribe({
        next: (params) => void this.openLinked(Number(params.get('acc')), Number(params.get('org'))),
        // A failed getAccounts ends the stream here. Without this handler RxJS would rethrow it as
        // an unhandled error.
        error: () => undefined, // without organizations a link leads nowhere
      });
  }

  ionViewWillLeave(): void {
    // Set before the dialogs are closed, so that a popup still loading doesn't open after them.
    this.isLeft = true;
    this.linkWatch?.unsubscribe();
    void closeDialogs(this.core.modalCtrl);
    void closeDialogs(this.core.popoverCtrl);
  }

  protected async onAccountSelected(id: number): Promise<void> {
    this.logger.debug('AccountManagerPage.onAccountSelected: ', id);
    // Set before the list arrives, so a team account created during the loading already goes to
    // this organization.
    this.selectedAccount = id;
    await loadAccountEquipos(this.core, id);
  }

  protected onCreateAccount(): void {
    void createOrganization(this.core);
  }

  protected openOrganizationOptions(event: Event, account: Account): void {
    void openOrganizationOptions(this.core, event, account);
  }

  protected async createAccountEquipo(): Promise<void> {
    const accountId = this.selectedAccount!; // the header may select another one meanwhile
    await this.core.loadingService.present(); // a double tap must not create two
    try {
      const created = await createAccountEquipo(this.core, accountId);
      // A failed creation gives undefined, which must not reach the popup: it would take it for a
      // record that wasn't found.
      if (created) await this.editAccountEquipo(created);
    } finally {
      // Loading the popup's code can fail too, and the loading indicator must not stay on the
      // screen then.
      await this.core.loadingService.dismiss();
    }
  }

  protected deleteAccountEquipo(accountEquipo: AccountEquipo): void {
    const title = `Are you sure you want to delete ${accountEquipo.name}?`;
    // The confirmation answers through the callback; closing it without data deletes nothing.
    void ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) void this.deleteConfirmed(accountEquipo);
    });
  }

  /** Without a record the popup says that something went wrong. */
  protected async editAccountEquipo(accountEquipo?: AccountEquipo): Promise<void> {
    // Loaded on demand, so the popup's code isn't part of what the page needs to start.
    const { AccountEquipoEditPopupComponent: component } =
      await import('../edit-popup/account-equipo-edit-popup.component');
    // The user may have left while the code was loading. The dialogs of this page are closed by
    // then, and a new one would lie over another page.
    if (this.isLeft) return;
    await showDialog(this.core.modalCtrl, {
      component,
      cssClass: 'confirm-popover create-player-modal wide',
      mode: 'ios',
      componentProps: { accountId: accountEquipo?.account.id, selectedAccountEquipo: accountEquipo },
    });
  }

  private async deleteConfirmed(accountEquipo: AccountEquipo): Promise<void> {
    await this.core.loadingService.present();
    // Deleting is a save with the deleted mark. No opened record is passed, so nothing is merged
    // with the server's state. A failure resolves with undefined after a toast, so the loading
    // indicator is dismissed in that case as well.
    await saveAccountEquipo(this.core, accountEquipo.account.id, accountEquipo, true);
    await this.core.loadingService.dismiss();
  }

  /** By its own answer: the header may have selected an organization meanwhile, whose list is shown in its place. */
  private async openLinked(accountId: number, accountEquipoId: number): Promise<void> {
    this.selectedAccount = accountId;
    // A failed request counts as an empty list, so the user gets the popup's message instead of
    // silence.
    const accountEquipos = await this.core.accountService.getAccountEquipos(accountId).catch(() => []);
    // A deleted team account is filtered out first, so a link to it ends the same way as one with
    // an unknown id.
    await this.editAccountEquipo(listedAccountEquipos(accountEquipos).find(({ id }) => id === accountEquipoId));
  }
}

import { firstValueFrom } from 'rxjs';
import type { Account } from '../../../api/model/account.model';
import type { CoreService } from '../../../core/core.service';
import { handleHttpError } from '../../../core/feedback/request-steps';
import { openDialog } from '../../../core/openers';

/** Asks for a name and creates an organization that belongs to the signed-in user. */
export async function createOrganization(core: CoreService): Promise<void> {
  const answer = await openDialog<{ name: string }>(
    core.popoverCtrl,
    async () => (await import('./create-account-popup.component')).CreateAccountPopupComponent,
    { cssClass: 'confirm-popover' },
  );
  if (!answer) return;
  await core.loadingService.present();
  try {
    await core.accountService.createAccount({ name: answer.name });
  } catch (error) {
    const report = handleHttpError(core.toastCtrl, core.loadingService, 'The organization could not be created');
    await firstValueFrom(report(error));
    return;
  }
  // Both tell of a failure themselves. The new access token says what the user may do in the new organization.
  await Promise.allSettled([core.accountService.getAccounts(), core.userService.refreshToken()]);
  await core.loadingService.dismiss();
}

/** The menu of an organization in a list, at the tapped button. */
export async function openOrganizationOptions(core: CoreService, event: Event, organization: Account): Promise<void> {
  const choice = await openDialog<{ accountRename?: boolean }>(
    core.popoverCtrl,
    async () => (await import('./organization-options-popover.component')).OrganizationOptionsPopoverComponent,
    { event, htmlAttributes: { 'aria-label': core.trans.instant('Options') } },
  );
  if (choice?.accountRename) await renameOrganization(core, organization);
}

async function renameOrganization(core: CoreService, organization: Account): Promise<void> {
  const answer = await openDialog<{ name: string }>(
    core.popoverCtrl,
    async () => (await import('./account-rename-popup.component')).AccountRenamePopupComponent,
    { cssClass: 'confirm-popover', componentProps: { currentName: organization.name } },
  );
  if (!answer?.name.trim()) return;
  try {
    await core.accountService.saveAccountName(organization.id, answer.name);
    organization.name = answer.name;
    // The header names the organization beside each team account.
    await Promise.all([core.accountService.getAccounts(), core.accountEquipoService.getAccountEquipos()]);
  } catch {
    // The service has logged it, and the list keeps the old name.
  }
}

/*
 * Sets up the shared name popup for renaming an organization, starting from its present name.
 */
import { Component, Input } from '@angular/core';
import { NAME_POPUP_IMPORTS, NamePopup } from '../../../core/widgets/name-popup/name-popup';

@Component({
  selector: 'app-account-rename-popup',
  imports: NAME_POPUP_IMPORTS,
  templateUrl: '../../../core/widgets/name-popup/name-popup.html',
})
export class AccountRenamePopupComponent extends NamePopup {
  protected readonly title = 'Edit Organization';
  protected readonly prompt = 'Type the new name for your account';

  /**
   * Turns a missing name into an empty string, so the field doesn't start with null or undefined.
   */
  @Input() set currentName(name: string) {
    this.nameFc.setValue(name ?? '');
  }
}

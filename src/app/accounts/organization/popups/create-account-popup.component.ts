/*
 * Sets up the shared name popup for a new organization and holds back blank names.
 */
import { Component } from '@angular/core';
import { NAME_POPUP_IMPORTS, NamePopup } from '../../../core/widgets/name-popup/name-popup';

@Component({
  selector: 'app-create-account-popup',
  imports: NAME_POPUP_IMPORTS,
  templateUrl: '../../../core/widgets/name-popup/name-popup.html',
})
export class CreateAccountPopupComponent extends NamePopup {
  protected readonly title = 'Create Account';
  protected readonly prompt = 'Fill the name for you new account';

  /**
   * A name of spaces trims to nothing, and the confirmation is dropped. The trimming is just a
   * test: the field keeps its spaces.
   */
  protected override onConfirmName(): void {
    if (this.nameFc.value.trim()) super.onConfirmName();
  }
}

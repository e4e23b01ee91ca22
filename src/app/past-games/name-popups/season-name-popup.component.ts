/*
 * Reuses the shared name template and the inherited control, and adds one rule of its own: an
 * empty name cannot be confirmed.
 */
import { Component } from '@angular/core';
import { Validators } from '@angular/forms';
import { NAME_POPUP_IMPORTS, NamePopup } from '../../core/widgets/name-popup/name-popup';

/** Asks for the name of a new season. Closes with the name itself. */
@Component({
  selector: 'app-season-name-popup',
  imports: NAME_POPUP_IMPORTS,
  templateUrl: '../../core/widgets/name-popup/name-popup.html',
})
export class SeasonNamePopupComponent extends NamePopup {
  protected readonly title = 'Create Season';
  protected readonly prompt = 'Type the new season name';
  protected override readonly placeholder = 'My new season';

  constructor() {
    super();
    this.nameFc.addValidators(Validators.required);
    // Angular does not run a validator when it is added. Without this call the control would keep
    // its former validity until the value changes.
    this.nameFc.updateValueAndValidity();
  }

  protected override onConfirmName(): void {
    if (this.nameFc.valid) void this.popoverCtrl.dismiss(this.nameFc.value);
  }
}

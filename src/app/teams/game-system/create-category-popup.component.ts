import { Component, Input } from '@angular/core';
import { NAME_POPUP_IMPORTS, NamePopup } from '../../accounts/organization-popups/name-popup';
import type { GameSystemCategory } from '../../api/model/game-system.model';

@Component({
  selector: 'app-create-category-popup',
  imports: NAME_POPUP_IMPORTS,
  templateUrl: '../../accounts/organization-popups/name-popup.html',
  styleUrl: '../../accounts/organization-popups/name-popup.scss',
})
export class CreateCategoryPopupComponent extends NamePopup {
  protected readonly title = 'Create game system category';
  protected readonly prompt = 'Enter a new game system constant (without spaces and uppercased)';

  /** The category that gets another name. */
  @Input() set category(category: GameSystemCategory | undefined) {
    this.nameFc.setValue(category?.categoryName ?? '');
  }
}

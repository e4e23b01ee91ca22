/*
 * A variant of the shared name popup that can start from a category's present name. The base class
 * brings the name control; this class supplies the texts and the starting value.
 */
import { Component, Input } from '@angular/core';
import type { GameSystemCategory } from '../../api/model/game-system.model';
import { NAME_POPUP_IMPORTS, NamePopup } from '../../core/widgets/name-popup/name-popup';

@Component({
  selector: 'app-create-category-popup',
  imports: NAME_POPUP_IMPORTS,
  templateUrl: '../../core/widgets/name-popup/name-popup.html',
})
export class CreateCategoryPopupComponent extends NamePopup {
  protected readonly title = 'Create game system category';
  protected readonly prompt = 'Enter a new game system constant (without spaces and uppercased)';

  /** The category that gets another name. */
  @Input() set category(category: GameSystemCategory | undefined) {
    // Without a category the field is emptied rather than set to undefined.
    this.nameFc.setValue(category?.categoryName ?? '');
  }
}

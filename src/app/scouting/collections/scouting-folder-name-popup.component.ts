import { Component, Input } from '@angular/core';
import { NAME_POPUP_IMPORTS, NamePopup } from '../../core/widgets/name-popup/name-popup';

/** Asks for the name of a folder, a playlist or a clip. Closes with `{ name }`, which may be empty. */
@Component({
  selector: 'app-scouting-folder-name-popup',
  imports: NAME_POPUP_IMPORTS,
  templateUrl: '../../core/widgets/name-popup/name-popup.html',
})
export class ScoutingFolderNamePopupComponent extends NamePopup {
  protected readonly prompt = 'Type the new folder name';
  protected override readonly placeholder = 'My new folder';

  @Input() modalTitle = '';
  @Input() set currentName(name: string | undefined) {
    if (name) this.nameFc.setValue(name);
  }

  protected get title(): string {
    return this.modalTitle;
  }
}

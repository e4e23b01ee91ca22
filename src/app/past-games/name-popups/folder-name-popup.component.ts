import { Component, Input } from '@angular/core';
import { NAME_POPUP_IMPORTS, NamePopup } from '../../core/widgets/name-popup/name-popup';

/** Asks for the name of a new game folder, or for another name of an existing one. Closes with `{ name }`. */
@Component({
  selector: 'app-folder-name-popup',
  imports: NAME_POPUP_IMPORTS,
  templateUrl: '../../core/widgets/name-popup/name-popup.html',
})
export class FolderNamePopupComponent extends NamePopup {
  protected readonly prompt = 'Type the new folder name';
  protected override readonly placeholder = 'My new folder';
  protected hasCurrentName = false;

  @Input() set currentName(name: string | undefined) {
    if (!name) return;
    this.hasCurrentName = true;
    this.nameFc.setValue(name);
  }

  protected get title(): string {
    return this.hasCurrentName ? 'Edit Folder' : 'Create Folder';
  }
}

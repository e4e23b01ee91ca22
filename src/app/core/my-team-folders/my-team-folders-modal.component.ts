/*
 * Shows the folders it is given and closes itself with the one picked, or with nothing through
 * `close`. Adding and deleting first ask in a dialog of their own and then go to `PlayersService`,
 * while this one stays open.
 */
import { Component, inject, Input } from '@angular/core';
import { IonItem, IonLabel } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import type { MyTeamFolderDto } from '../../api/model/my-team.model';
import { askForFolderName, openFolderAccess } from '../../my-team/my-team-dialogs';
import { PlayersService } from '../../my-team/players.service';
import { ConfirmPopoverComponent } from '../confirm-popover/confirm-popover.component';
import { CoreService } from '../core.service';
import { ownDialog } from '../openers';
import { FolderTreeComponent } from '../widgets/folder-tree/folder-tree.component';
import { IconButtonComponent } from '../widgets/icon-button/icon-button.component';

addIcons({ closeOutline });

/** The folder tree of My Team on a phone. Returns the folder picked. */
@Component({
  selector: 'app-my-team-folders-modal',
  imports: [FolderTreeComponent, IconButtonComponent, IonItem, IonLabel, TranslatePipe],
  templateUrl: './my-team-folders-modal.component.html',
  styleUrl: '../header/full-screen-list.scss',
})
export class MyTeamFoldersModalComponent {
  private readonly core = inject(CoreService);
  /**
   * Has to be called while the component is constructed, because it injects the host element. It
   * closes the dialog around this component, even when another lies on top.
   */
  private readonly dialog = ownDialog();
  private readonly playersService = inject(PlayersService);

  @Input() folders: MyTeamFolderDto[] = [];
  @Input() selectedFolder?: MyTeamFolderDto;

  /**
   * Compares names, so a `selectedFolder` that is another object than the one in `folders` still
   * counts. An arrow function keeps `this` when it is handed on as a value.
   */
  protected readonly isSelected = ({ name }: MyTeamFolderDto): boolean => name === this.selectedFolder?.name;

  protected close(): void {
    void this.dialog.dismiss();
  }

  protected onFolderSelect(folder: MyTeamFolderDto): void {
    void this.dialog.dismiss(folder);
  }

  protected onFolderDetailsClick(folder: MyTeamFolderDto): void {
    void openFolderAccess(this.core, { folder });
  }

  /**
   * The new folder goes below the one passed in. `parentId` is written after the spread, so it
   * wins over one in the answer. Without an answer nothing is created.
   */
  protected async addFolder({ id }: MyTeamFolderDto): Promise<void> {
    const folder = await askForFolderName(this.core);
    if (folder) await this.playersService.addNewFolder({ ...folder, parentId: id });
  }

  /**
   * Only a truthy `data` deletes, so a popover closed without an answer leaves the folder as it
   * is.
   */
  protected async onDeleteFolderClick({ id, name }: MyTeamFolderDto): Promise<void> {
    const title = `${this.core.trans.instant('Are you sure you want to delete folder')} ${name}?`;
    await ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) void this.playersService.deleteFolder(id);
    });
  }
}

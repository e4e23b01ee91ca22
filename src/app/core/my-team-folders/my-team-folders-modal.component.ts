import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { IonIcon, IonItem, IonLabel, IonList, IonPopover } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronForwardOutline, closeOutline, ellipsisHorizontal } from 'ionicons/icons';
import type { MyTeamFolderDto } from '../../api/model/my-team.model';
import { PlayersService } from '../../my-team/my-team.stand-ins';
import { ConfirmPopoverComponent } from '../confirm-popover/confirm-popover.component';
import { CoreService } from '../core.service';
import { dialogs, openDialog } from '../openers';

addIcons({ chevronDownOutline, chevronForwardOutline, closeOutline, ellipsisHorizontal });

/** The folder tree of My Team on a phone. Returns the folder picked. */
@Component({
  selector: 'app-my-team-folders-modal',
  imports: [IonIcon, IonItem, IonLabel, IonList, IonPopover, NgTemplateOutlet, TranslatePipe],
  templateUrl: './my-team-folders-modal.component.html',
  styleUrl: '../header/full-screen-list.scss',
})
export class MyTeamFoldersModalComponent {
  private readonly core = inject(CoreService);
  private readonly playersService = inject(PlayersService);

  @Input() folders: MyTeamFolderDto[] = [];
  @Input() selectedFolder?: MyTeamFolderDto;

  protected menuFolder?: MyTeamFolderDto;

  protected close(): void {
    void this.core.popoverCtrl.dismiss();
  }

  protected onFolderSelect(folder: MyTeamFolderDto): void {
    void this.core.popoverCtrl.dismiss(folder);
  }

  /** A folder that is folded and opened again shows its children folded. */
  protected onExpandClick(folder: MyTeamFolderDto): void {
    folder.expanded = !folder.expanded;
    if (!folder.expanded) folder.children?.forEach((child) => (child.expanded = false));
  }

  protected async onFolderDetailsClick(folder: MyTeamFolderDto): Promise<void> {
    await openDialog(this.core.modalCtrl, dialogs.folderAccess, {
      id: 'folder-access-modal',
      backdropDismiss: true,
      componentProps: { folder },
    });
  }

  protected async addFolder({ id }: MyTeamFolderDto): Promise<void> {
    const answer = await openDialog<{ folder: { name: string } }>(this.core.popoverCtrl, dialogs.addFolder, {
      cssClass: 'add-player-popover',
    });
    if (answer) await this.playersService.addNewFolder({ ...answer.folder, parentId: id });
  }

  protected async onDeleteFolderClick({ id, name }: MyTeamFolderDto): Promise<void> {
    const title = `${this.core.trans.instant('Are you sure you want to delete folder')} ${name}?`;
    await ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) void this.playersService.deleteFolder(id);
    });
  }
}

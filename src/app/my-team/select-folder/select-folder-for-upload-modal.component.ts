import { Component, inject, Input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, arrowBackOutline } from 'ionicons/icons';
import type { AccountEquipo } from '../../api/model/account.model';
import type { MyTeamFolderDto } from '../../api/model/my-team.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { ownDialog } from '../../core/openers';
import { FolderTreeComponent } from '../../core/widgets/folder-tree/folder-tree.component';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { askForFolderName, type FolderChoice } from '../my-team-dialogs';
import { PlayersService } from '../players.service';

addIcons({ addOutline, arrowBackOutline });

/** Asks for the folder that something goes into, and first for its team account where there are several. */
@Component({
  selector: 'app-select-folder-for-upload-modal',
  imports: [FolderTreeComponent, IconButtonComponent, IonButton, TooltipDirective, TranslatePipe],
  templateUrl: './select-folder-for-upload-modal.component.html',
  styleUrl: './select-folder-for-upload-modal.component.scss',
})
export class SelectFolderForUploadModalComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  private readonly playersService = inject(PlayersService);

  @Input() accounts: AccountEquipo[] = [];
  /** The tree to choose from where no team accounts are given. */
  @Input() folders: MyTeamFolderDto[] = [];
  /** Where the file lies that is being shared: it can't go there again. */
  @Input() selectedFolderId?: number;
  @Input() folderToBeMovedId?: number;

  /** While it holds several, one of them has to be chosen first. */
  protected accountsCopy: AccountEquipo[] = [];
  protected accountHasAnyFolders = true;
  protected showBackArrow = false;
  private selectedAccount?: AccountEquipo;

  ngOnInit(): void {
    this.accountsCopy = [...this.accounts];
    if (this.accounts.length === 1) void this.onAccountSelect(this.accounts[0], false);
  }

  protected async onAccountSelect(account: AccountEquipo, showBackArrow = true): Promise<void> {
    this.selectedAccount = account;
    try {
      const folders = await this.playersService.getFoldersForAccount(account.id);
      if (this.selectedAccount !== account) return; // another one was tapped while this one took its time
      this.folders = folders;
    } catch {
      return; // logged by the service
    }
    this.accountsCopy = [];
    this.accountHasAnyFolders = this.folders.length > 0;
    this.showBackArrow = showBackArrow;
  }

  protected onBackArrowClick(): void {
    this.accountsCopy = [...this.accounts];
    this.accountHasAnyFolders = true;
  }

  protected onFolderSelect(folder: MyTeamFolderDto): void {
    if (folder.id === this.selectedFolderId) {
      const refusal = 'You cannot share file to the same folder where you selected it !';
      void showIconToast(this.core.toastCtrl, 'danger', refusal, 4_000);
      return;
    }
    const choice: FolderChoice = { folder, accountEquipoId: this.selectedAccount?.id };
    void this.dialog.dismiss(choice);
  }

  protected onAddSubFolderClick({ id }: MyTeamFolderDto): Promise<void> {
    return this.addNewFolder(id);
  }

  protected async addNewFolder(parentId?: number): Promise<void> {
    const folder = await askForFolderName(this.core);
    if (!folder) return;
    const accountEquipoId = this.selectedAccount?.id;
    try {
      await this.playersService.addNewFolderPromise({ ...folder, parentId }, accountEquipoId);
      const folders = await this.playersService.getFoldersForAccount(accountEquipoId);
      if (this.selectedAccount?.id === accountEquipoId) this.folders = folders;
    } catch {
      // Logged by the service; the tree stays as it is.
    }
  }

  protected onCancel(): void {
    void this.dialog.dismiss();
  }
}

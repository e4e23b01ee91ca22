import type { AccountEquipo } from '../api/model/account.model';
import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto, MyTeamFilesDto, MyTeamFolderDto, MyTeamPlayerDto } from '../api/model/my-team.model';
import type { CoreService } from '../core/core.service';
import { openDialog } from '../core/openers';

/** The folder that something goes into, and its team account where the user could choose one. */
export interface FolderChoice {
  folder: MyTeamFolderDto;
  accountEquipoId?: number;
}

/** The team accounts in which the user manages My Team. */
export function accountsWithMyTeam({ accountEquipoService }: CoreService): AccountEquipo[] {
  const accounts = accountEquipoService.accountEquipos$.value ?? [];
  return accounts.filter(({ deleted, grants }) => !deleted && grants?.includes('manage_my_team'));
}

/** Asks for the name of a new folder, or for another name of the given one. */
export async function askForFolderName(
  { popoverCtrl }: CoreService,
  folder?: MyTeamFolderDto,
): Promise<{ name: string } | undefined> {
  const load = async () => (await import('./add-folder/add-folder-modal.component')).AddFolderModalComponent;
  const answer = await openDialog<{ folder: { name: string } }>(popoverCtrl, load, {
    cssClass: 'add-player-popover',
    componentProps: { folder },
  });
  return answer?.folder;
}

/** Lets the user say who may open a folder. Resolves once the dialog is closed. */
export function openFolderAccess(
  { modalCtrl }: CoreService,
  inputs: { folder: MyTeamFolderDto; players?: MyTeamPlayerDto[]; accountEquipoId?: number },
): Promise<void> {
  const load = async () =>
    (await import('./folder-access/manage-folder-access-modal.component')).ManageFolderAccessModalComponent;
  return openDialog(modalCtrl, load, { id: 'folder-access-modal', backdropDismiss: true, componentProps: inputs });
}

/** Asks for the folder that something goes into. */
export function askForFolder(
  { popoverCtrl }: CoreService,
  inputs: {
    accounts?: AccountEquipo[];
    folders?: MyTeamFolderDto[];
    selectedFolderId?: number;
    folderToBeMovedId?: number;
  },
): Promise<FolderChoice | undefined> {
  const load = async () =>
    (await import('./select-folder/select-folder-for-upload-modal.component')).SelectFolderForUploadModalComponent;
  return openDialog(popoverCtrl, load, { cssClass: 'select-folder-popover', componentProps: inputs });
}

/** Lets the user rename files before they are added. The names go into the given records as they are typed. */
export function askForFileNames(
  { popoverCtrl }: CoreService,
  files: Draft<MyTeamFileDto>[],
): Promise<MyTeamFilesDto | undefined> {
  const load = async () =>
    (await import('./rename-files/upload-files-rename-modal.component')).UploadFilesRenameModalComponent;
  return openDialog(popoverCtrl, load, { cssClass: 'select-folder-popover', componentProps: { files } });
}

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

/** The form of a player: a new one, or the given one with its values. */
export async function askForPlayer(
  { popoverCtrl }: CoreService,
  player?: MyTeamPlayerDto,
): Promise<Draft<MyTeamPlayerDto> | undefined> {
  const load = async () => (await import('./add-player/add-player-modal.component')).AddPlayerModalComponent;
  const answer = await openDialog<{ player: Draft<MyTeamPlayerDto> }>(popoverCtrl, load, {
    cssClass: 'add-player-popover',
    componentProps: { player },
  });
  return answer?.player;
}

/** Asks for another name of a file. */
export async function askForFileName(
  { popoverCtrl }: CoreService,
  fileName: string,
): Promise<{ name: string } | undefined> {
  const load = async () => (await import('./rename-file/rename-file-modal.component')).RenameFileModalComponent;
  const answer = await openDialog<{ file: { name: string } }>(popoverCtrl, load, {
    cssClass: 'add-player-popover',
    componentProps: { fileName },
  });
  return answer?.file;
}

/** Plays one video. Resolves once the user has closed it. */
export function playVideo({ popoverCtrl }: CoreService, src: string): Promise<void> {
  const load = async () => (await import('./video-popup/my-team-video-popup.component')).MyTeamVideoPopupComponent;
  return openDialog(popoverCtrl, load, {
    cssClass: 'global__popover global__popover--game-system',
    backdropDismiss: false,
    componentProps: { src, videoCurrentTime: 0 },
  });
}

/** Plays videos of a folder in turn; they need an address. Resolves once the user has closed the player. */
export function playVideos(
  { popoverCtrl }: CoreService,
  inputs: { selectedVideos: MyTeamFileDto[]; selectedFolderId?: number },
): Promise<void> {
  const load = async () => (await import('./play-videos/videos-play-modal.component')).VideosPlayModalComponent;
  return openDialog(popoverCtrl, load, { cssClass: 'scouting-video-popover wide', componentProps: inputs });
}

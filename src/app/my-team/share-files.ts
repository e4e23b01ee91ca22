import type { AccountEquipo } from '../api/model/account.model';
import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto } from '../api/model/my-team.model';
import type { CoreService } from '../core/core.service';
import { askForFileNames, askForFolder } from './my-team-dialogs';
import type { PlayersService } from './players.service';

interface Sharing {
  /** Whose folders are offered. */
  accounts: AccountEquipo[];
  toFiles(folderId: number): Draft<MyTeamFileDto>[];
  /** Whoever closes the question for the names is back at the choice of the folder. */
  startsOver?: boolean;
}

/** Copies videos into a folder of the user's choice, under names that he may change. Resolves with false if he stops. */
export async function shareFiles(
  core: CoreService,
  playersService: PlayersService,
  sharing: Sharing,
): Promise<boolean> {
  const target = await askForFolder(core, { accounts: sharing.accounts });
  if (!target) return false;
  const named = await askForFileNames(core, sharing.toFiles(target.folder.id));
  if (!named) return !!sharing.startsOver && shareFiles(core, playersService, sharing);
  await playersService.addMultipleFiles(target.folder.id, named, false, target.accountEquipoId);
  return true;
}

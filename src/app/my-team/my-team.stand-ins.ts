import { Injectable } from '@angular/core';
import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto, MyTeamFolderDto } from '../api/model/my-team.model';

/* Stand-ins for the My Team library and its REST client, until they are built: nobody has a folder yet. */

@Injectable({ providedIn: 'root' })
export class MyTeamFilesService {}

@Injectable({ providedIn: 'root' })
export class MyTeamFoldersService {}

@Injectable({ providedIn: 'root' })
export class MyTeamPlayersService {}

@Injectable({ providedIn: 'root' })
export class PlayersService {
  async addNewFolder(_folder: Draft<MyTeamFolderDto>, _accountEquipoId?: number): Promise<void> {}

  async deleteFolder(_id: number): Promise<void> {}

  async addNewFile(
    _folderId: number,
    _file: Draft<MyTeamFileDto>,
    _content?: Blob,
    _isShared?: boolean,
    _accountEquipoId?: number,
  ): Promise<void> {}
}

import type { MyTeamFolderDto, MyTeamPlayerDto } from '../../src/app/api/model/my-team.model';
import { type Database, withoutNulls } from '../database';
import { Refusal } from '../refusal';

export interface Folder {
  id: number;
  name: string;
  accountEquipoId: number;
  parentId: number | null;
}

export interface FolderNode extends MyTeamFolderDto {
  children: FolderNode[];
}

export function findFolder(db: Database, accountEquipoId: number, id: number): Folder {
  const sql = 'SELECT * FROM myTeamFolder WHERE id = ? AND accountEquipoId = ?';
  const folder = db.get<Folder>(sql, id, accountEquipoId);
  if (!folder) throw new Refusal(404, 'This folder does not exist.');
  return folder;
}

export function readTree(db: Database, accountEquipoId: number): FolderNode[] {
  const folders = db.all<Folder>('SELECT * FROM myTeamFolder WHERE accountEquipoId = ? ORDER BY id', accountEquipoId);
  const inside = (id: number | null): FolderNode[] =>
    folders
      .filter(({ parentId }) => parentId === id)
      .map((folder) => ({ ...withoutNulls(folder), children: inside(folder.id) }));
  return inside(null);
}

/** The folder's own id and those of all folders inside it. */
export function idsWithin(db: Database, folderId: number): number[] {
  return db
    .all<{ id: number }>(
      `WITH RECURSIVE inside(id) AS (
         SELECT ? UNION ALL SELECT myTeamFolder.id FROM inside JOIN myTeamFolder ON parentId = inside.id
       ) SELECT id FROM inside`,
      folderId,
    )
    .map(({ id }) => id);
}

/** Refuses a parent of another team account, and one that the folder itself holds. */
export function checkParent(db: Database, accountEquipoId: number, parentId?: number | null, folderId?: number): void {
  if (parentId === undefined || parentId === null) return;
  findFolder(db, accountEquipoId, parentId);
  if (folderId && idsWithin(db, folderId).includes(parentId)) {
    throw new Refusal(409, 'A folder can not be moved into itself.');
  }
}

export function findPlayer(db: Database, accountEquipoId: number, id: number): MyTeamPlayerDto {
  const sql = 'SELECT * FROM myTeamPlayer WHERE id = ? AND accountEquipoId = ?';
  const player = db.get<MyTeamPlayerDto>(sql, id, accountEquipoId);
  if (!player) throw new Refusal(404, 'This player does not exist.');
  return player;
}

export function readPlayers(db: Database, accountEquipoId: number): MyTeamPlayerDto[] {
  return db.all('SELECT * FROM myTeamPlayer WHERE accountEquipoId = ? ORDER BY id', accountEquipoId);
}

/** Access covers whatever a folder holds: the folder where it was given, if any. */
export function accessSource(db: Database, folderId: number, playerId: number): Folder | undefined {
  return pathTo(db, folderId).find(({ id }) => isGiven(db, id, playerId));
}

/** The players who may open the folder, with the name of the folder that lets them in. */
export function readPlayersOf(db: Database, { id, accountEquipoId }: Folder): MyTeamPlayerDto[] {
  return readPlayers(db, accountEquipoId)
    .map((player) => ({ ...player, linkedViaFolder: accessSource(db, id, player.id)?.name }))
    .filter(({ linkedViaFolder }) => linkedViaFolder);
}

/** The folders that were opened to the player, none a second time inside another. */
export function readTreeOf(db: Database, accountEquipoId: number, playerId: number): FolderNode[] {
  const given = (folder: FolderNode): FolderNode[] =>
    isGiven(db, folder.id, playerId) ? [folder] : folder.children.flatMap(given);
  return readTree(db, accountEquipoId).flatMap(given);
}

function isGiven(db: Database, folderId: number, playerId: number): boolean {
  return !!db.get('SELECT 1 FROM myTeamAccess WHERE folderId = ? AND playerId = ?', folderId, playerId);
}

/** The folder and those around it, the nearest first. */
function pathTo(db: Database, id: number): Folder[] {
  return db.all(
    `WITH RECURSIVE path AS (
       SELECT *, 0 AS distance FROM myTeamFolder WHERE id = ?
       UNION ALL SELECT around.*, distance + 1 FROM path JOIN myTeamFolder around ON around.id = path.parentId
     ) SELECT * FROM path ORDER BY distance`,
    id,
  );
}

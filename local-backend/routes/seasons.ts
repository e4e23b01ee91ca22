/*
 * Registers the routes for a team account's seasons and the game folders inside them. Members may
 * read, and writing takes a right of its own. Paths that name a season go through findSeason,
 * which ties it to the team account, and a folder is in turn tied to that season. Nothing is
 * removed here: setting the deleted flag by a PUT takes a row out of the lists.
 */
import type { Season } from '../../src/app/api/model/account.model';
import type { Backend } from '../backend';
import type { Database } from '../database';
import { Refusal } from '../refusal';
import { flag, record, text } from '../schemas';
import { ACCOUNT_EQUIPO } from './teams';

/**
 * Creation requires the name; a change may send any part of these fields.
 */
const seasonFields = { seasonName: text, deleted: flag, isCurrent: flag };
const folderFields = { gameFolderName: text, deleted: flag };

interface GameFolder {
  gameFolderName: string;
  deleted: boolean;
}

export function seasonRoutes({ route, db }: Backend): void {
  route('GET', `${ACCOUNT_EQUIPO}/seasons`, 'member', ({ id }) =>
    db.all('SELECT * FROM season WHERE accountEquipoId = ? AND NOT deleted ORDER BY id', id('aid')),
  );

  route<Season>(
    'POST',
    `${ACCOUNT_EQUIPO}/season`,
    'writeSeasons',
    ({ body, id }) => findSeason(db, id('aid'), db.insert('season', { ...body, accountEquipoId: id('aid') })),
    record(seasonFields, ['seasonName']),
  );

  route<Partial<Season>>(
    'PUT',
    `${ACCOUNT_EQUIPO}/season/:sid`,
    'writeSeasons',
    ({ body, id }) => {
      db.update('season', findSeason(db, id('aid'), id('sid')).id, body);
      // The second lookup returns the values after the update. findSeason ignores the deleted
      // flag, so a season just marked as deleted can still be answered.
      return findSeason(db, id('aid'), id('sid'));
    },
    record(seasonFields),
  );

  route('GET', `${ACCOUNT_EQUIPO}/season/:sid/game-folders`, 'member', ({ id }) =>
    db.all(
      'SELECT * FROM gameFolder WHERE seasonId = ? AND NOT deleted ORDER BY id',
      findSeason(db, id('aid'), id('sid')).id,
    ),
  );

  route<GameFolder>(
    'POST',
    `${ACCOUNT_EQUIPO}/season/:sid/game-folder`,
    'writeSeasons',
    ({ body, id }) => {
      // Both ids come from the season found, not from the body, so a folder cannot end up under
      // another team account.
      const { id: seasonId, accountEquipoId } = findSeason(db, id('aid'), id('sid'));
      db.insert('gameFolder', { ...body, accountEquipoId, seasonId });
    },
    record(folderFields, ['gameFolderName']),
  );

  route<Partial<GameFolder>>(
    'PUT',
    `${ACCOUNT_EQUIPO}/season/:sid/game-folder/:fid`,
    'writeSeasons',
    ({ body, id }) => {
      const season = findSeason(db, id('aid'), id('sid'));
      // Checks the last link of the chain from team account to season to folder; a folder of
      // another season gets the 404.
      if (!db.get('SELECT id FROM gameFolder WHERE id = ? AND seasonId = ?', id('fid'), season.id)) {
        throw new Refusal(404, 'This folder does not exist.');
      }
      db.update('gameFolder', id('fid'), body);
    },
    record(folderFields),
  );
}

/**
 * Throws instead of returning undefined, so callers can use the id at once. A season of another
 * team account looks the same as one that does not exist.
 */
export function findSeason(db: Database, accountEquipoId: number, id: number): Season {
  const season = db.get<Season>('SELECT * FROM season WHERE id = ? AND accountEquipoId = ?', id, accountEquipoId);
  if (!season) throw new Refusal(404, 'This season does not exist.');
  return season;
}

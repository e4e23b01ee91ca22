/*
 * Serves watchlist folders and scouting playlists with the same code, driven by the table `kinds`.
 * For each kind it registers reading, creating and changing; both writing routes go through
 * `save`, which stores the list, then each entry with `saveEntry`, and answers with what is stored
 * afterwards.
 */
import type { Backend } from '../backend';
import { type Database, withoutNulls } from '../database';
import { Refusal } from '../refusal';
import { flag, list, orNone, record, text, whole } from '../schemas';

const SCOUTING = '/api/v1/scouting/user/:uid/account-equipo/:aid';

/**
 * Only playlist entries have a `pbpId`, and `saveEntry` tells the two kinds apart by it.
 */
interface Entry {
  id?: number | null;
  pbpId?: number;
}

interface Collection {
  name?: string;
  deleted?: boolean;
  [entries: string]: unknown;
}

/** Both kinds work alike: lists of a user in a team account, each with entries. Nothing ever leaves them. */
const kinds = [
  {
    path: 'watchlist-folder',
    table: 'watchlistFolder',
    entries: 'watchlists',
    entryTable: 'watchlist',
    entryFields: { name: text, gamesIds: text, teamId: whole, playerId: orNone(whole) },
  },
  {
    path: 'scouting-playlist',
    table: 'scoutingPlaylist',
    entries: 'videos',
    entryTable: 'playlistVideo',
    entryFields: { pbpId: { ...whole, minimum: 1 }, info: text },
  },
] as const;

export function collectionRoutes({ route, db }: Backend): void {
  for (const { path, table, entries, entryTable, entryFields } of kinds) {
    // Only `playerId`, `id` and `deleted` may be missing from an entry.
    const entry = record(
      { ...entryFields, id: orNone(whole), deleted: flag },
      Object.keys(entryFields).filter((name) => name !== 'playerId'),
    );
    const body = record({ name: text, deleted: flag, [entries]: list(entry) });

    // Entries marked as deleted are included, with their flag. The `folderId` is dropped, since
    // the nesting already shows it.
    const read = (id: number) => ({
      ...db.get<object>(`SELECT id, name, deleted FROM ${table} WHERE id = ?`, id),
      [entries]: db
        .all<{ folderId: number }>(`SELECT * FROM ${entryTable} WHERE folderId = ? ORDER BY id`, id)
        .map(({ folderId, ...one }) => withoutNulls(one)),
    });
    // Entries that weren't sent stay untouched, so a client with an older state can't remove what
    // it doesn't know about.
    const save = (id: number, collection: Collection) => {
      db.update(table, id, collection);
      for (const sent of (collection[entries] as Entry[] | undefined) ?? []) saveEntry(db, entryTable, id, sent);
      return read(id);
    };

    route('GET', `${SCOUTING}/${path}`, 'collectClips', ({ id }) =>
      db
        .all<{ id: number }>(`SELECT id FROM ${table} WHERE userId = ? AND accountEquipoId = ?`, id('uid'), id('aid'))
        .map((one) => read(one.id)),
    );

    // The list is inserted first because its entries need its id; `save` then stores them from the
    // same body.
    route<Collection>(
      'POST',
      `${SCOUTING}/${path}`,
      'collectClips',
      ({ body: sent, id }) =>
        save(db.insert(table, { name: '', ...sent, userId: id('uid'), accountEquipoId: id('aid') }), sent),
      body,
    );

    route<Collection>(
      'PUT',
      `${SCOUTING}/${path}/:cid`,
      'collectClips',
      ({ body: sent, id }) => {
        // All three ids must match, so a list of another user or team account is answered with
        // 404.
        const own = db.get<{ id: number }>(
          `SELECT id FROM ${table} WHERE id = ? AND userId = ? AND accountEquipoId = ?`,
          id('cid'),
          id('uid'),
          id('aid'),
        );
        if (!own) throw new Refusal(404, 'This list does not exist.');
        return save(own.id, sent);
      },
      body,
    );
  }
}

/** A clip is in a playlist once: added again, as an entry without an id, it comes back. */
function saveEntry(db: Database, table: string, folderId: number, { id, ...entry }: Entry): void {
  // A playlist entry is found by its clip, whatever id was sent; the schema's minimum of 1 keeps
  // `pbpId` truthy. A watchlist entry is found by its id, and without one it is inserted as new.
  const stored = entry.pbpId
    ? db.get<{ id: number }>(`SELECT id FROM ${table} WHERE folderId = ? AND pbpId = ?`, folderId, entry.pbpId)
    : db.get<{ id: number }>(`SELECT id FROM ${table} WHERE folderId = ? AND id = ?`, folderId, id);
  if (!stored) {
    if (id) throw new Refusal(404, 'This entry does not exist.');
    db.insert(table, { ...entry, folderId });
    return;
  }
  // No id means that the clip was added, so a row marked as deleted is shown again. An entry sent
  // with its id doesn't get this reset.
  if (!id) db.run(`UPDATE ${table} SET deleted = FALSE WHERE id = ?`, stored.id);
  db.update(table, stored.id, entry);
}

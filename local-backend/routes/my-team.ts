/*
 * Registers the HTTP routes through which a team account keeps a tree of folders, files inside
 * them and a list of players. The account id in the path ties the parts together: a folder or
 * player named in a path is looked up together with it, and the handler goes on with the row
 * found. Folder and file routes share one MyTeamFiles object, because removing a folder also
 * removes the files beneath it. Access rows link folders to players, and a player can also have
 * access that comes from another folder.
 */
import type { MyTeamPlayerDto } from '../../src/app/api/model/my-team.model';
import type { Backend } from '../backend';
import { withoutNulls } from '../database';
import { MyTeamFiles, type SentFile } from '../my-team/files';
import {
  accessSource,
  checkParent,
  findFolder,
  findPlayer,
  type Folder,
  idsWithin,
  readPlayers,
  readPlayersOf,
  readTree,
  readTreeOf,
} from '../my-team/folders';
import { Refusal } from '../refusal';
import { holds, teamAccountRights } from '../rights';
import { email, filledText, list, orNone, record, text, whole } from '../schemas';

const MY_TEAM = '/my-team-api/user/:uid/account/:aid/my-team';
const FOLDERS = `${MY_TEAM}/folders`;
const ACCESS = `${FOLDERS}/:fid/player/:pid`;
const FILES = `${MY_TEAM}/files/folder/:fid`;
const PLAYERS = `${MY_TEAM}/players`;
const MAX_PLAYERS = 18;

/** Spaces alone make a name too. */
const name = { type: 'string', minLength: 1 };
/**
 * Both fields serve creation and change; only creation insists on the name.
 */
const folderFields = { name, parentId: orNone(whole) };
const fileBody = record(
  {
    name,
    s3Url: orNone(text),
    type: { enum: ['Video', 'Document'] },
    pbpId: orNone(whole),
    videoDateTime: orNone(text),
    eventPosition: orNone(text),
  },
  ['name', 'type'],
);
const playerBody = record(
  {
    firstName: filledText,
    lastName: filledText,
    email,
    position: filledText,
    dateOfBirth: orNone(text),
    imageUrl: orNone(text),
  },
  ['firstName', 'lastName', 'email', 'position'],
);

type FolderBody = Pick<Folder, 'name' | 'parentId'>;

/** A team account's private library: folders, the files in them and the players who may open them. */
export function myTeamRoutes(backend: Backend): void {
  // One instance goes to the folder routes as well as the file routes, since both delete files.
  const files = new MyTeamFiles(backend.db, backend.storage);
  folderRoutes(backend, files);
  accessRoutes(backend);
  fileRoutes(backend, files);
  playerRoutes(backend);
}

function folderRoutes({ route, db }: Backend, files: MyTeamFiles): void {
  route('GET', FOLDERS, 'manageMyTeam', ({ id }) => readTree(db, id('aid')));

  route<FolderBody>(
    'POST',
    FOLDERS,
    'manageMyTeam',
    ({ body, id }) => {
      // The result is not used, so a bad parent can only be refused by a throw, and that has to
      // happen before the row is inserted.
      checkParent(db, id('aid'), body.parentId);
      const folderId = db.insert('myTeamFolder', { ...body, accountEquipoId: id('aid') });
      // Reading the row back answers with what was stored, including the new id.
      return withoutNulls(findFolder(db, id('aid'), folderId));
    },
    record(folderFields, ['name']),
  );

  route<Partial<FolderBody>>(
    'PUT',
    `${FOLDERS}/:fid`,
    'manageMyTeam',
    ({ body, id }) => {
      const folder = findFolder(db, id('aid'), id('fid'));
      // The folder's own id goes along here, which creation cannot do because there is none yet.
      checkParent(db, id('aid'), body.parentId, folder.id);
      // A parentId of null and a missing one reach the update alike, as undefined.
      db.update('myTeamFolder', folder.id, { ...body, parentId: body.parentId ?? undefined });
    },
    record(folderFields),
  );

  route('DELETE', `${FOLDERS}/:fid`, 'manageMyTeam', ({ id }) => {
    const folder = findFolder(db, id('aid'), id('fid'));
    // Files go first: the ids beneath this folder are collected from the folder rows, so the row
    // must still be there.
    files.delete(idsWithin(db, folder.id));
    db.run('DELETE FROM myTeamFolder WHERE id = ?', folder.id);
  });
}

function accessRoutes({ route, db }: Backend): void {
  route('GET', `${FOLDERS}/player/:pid`, 'manageMyTeam', ({ id }) =>
    readTreeOf(db, id('aid'), findPlayer(db, id('aid'), id('pid')).id),
  );

  route('GET', `${PLAYERS}/folder/:fid`, 'manageMyTeam', ({ id }) =>
    readPlayersOf(db, findFolder(db, id('aid'), id('fid'))),
  );

  route('POST', ACCESS, 'manageMyTeam', ({ id }) => {
    // Folder and player are both looked up under the same account, so a row cannot join a folder
    // of one account to a player of another.
    const { id: folderId } = findFolder(db, id('aid'), id('fid'));
    const { id: playerId } = findPlayer(db, id('aid'), id('pid'));
    // Granting the same access twice is not an error: the second insert is ignored.
    db.run('INSERT OR IGNORE INTO myTeamAccess VALUES (?, ?)', folderId, playerId);
  });

  route('DELETE', ACCESS, 'manageMyTeam', ({ id }) => {
    const { id: folderId } = findFolder(db, id('aid'), id('fid'));
    const { id: playerId } = findPlayer(db, id('aid'), id('pid'));
    // A removed row ends the request here. If none existed, the access may come from another
    // folder: with a grant on A that also covers B, a removal at B finds no row and the 409 names
    // A. Without such a source the request succeeds and changes nothing.
    if (db.run('DELETE FROM myTeamAccess WHERE folderId = ? AND playerId = ?', folderId, playerId)) return;
    const source = accessSource(db, folderId, playerId);
    if (source) throw new Refusal(409, `This access comes from the folder "${source.name}": remove it there.`);
  });
}

function fileRoutes({ route, db }: Backend, files: MyTeamFiles): void {
  /** What a member may not see looks empty: after filing elsewhere, the app asks the selected team account for it. */
  route('GET', FILES, 'member', ({ user, id }) =>
    holds(db, user, id('aid'), teamAccountRights.manageMyTeam) &&
    db.get('SELECT 1 FROM myTeamFolder WHERE id = ? AND accountEquipoId = ?', id('fid'), id('aid'))
      ? files.read(id('fid'))
      : [],
  );

  route<SentFile>(
    'POST',
    FILES,
    'manageMyTeam',
    ({ user, body, id }) => files.add(user, findFolder(db, id('aid'), id('fid')).id, body),
    fileBody,
  );

  route<{ files: SentFile[] }>(
    'POST',
    `${FILES}/bulk-save`,
    'manageMyTeam',
    ({ user, body, id }) => {
      // The folder is checked once, before the first file is added; an empty list adds nothing.
      const { id: folderId } = findFolder(db, id('aid'), id('fid'));
      for (const file of body.files) files.add(user, folderId, file);
    },
    record({ files: list(fileBody) }, ['files']),
  );

  route<{ name: string }>(
    'PUT',
    `${FILES}/:id`,
    'manageMyTeam',
    ({ body, id }) => {
      const { id: folderId } = findFolder(db, id('aid'), id('fid'));
      // The folder is part of the condition, so the id of a file that lies in another folder
      // changes no row and ends in the 404.
      const sql = 'UPDATE myTeamFile SET name = ? WHERE id = ? AND folderId = ?';
      if (!db.run(sql, body.name, id('id'), folderId)) throw new Refusal(404, 'This file does not exist.');
    },
    record({ name }, ['name']),
  );

  route('DELETE', `${FILES}/:id`, 'manageMyTeam', ({ id }) => {
    const { id: folderId } = findFolder(db, id('aid'), id('fid'));
    // The second argument narrows the deletion to single files; the folder route leaves it out to
    // clear whole folders.
    if (!files.delete([folderId], [id('id')])) throw new Refusal(404, 'This file does not exist.');
  });

  route('DELETE', `${FILES}/bulk/delete`, 'manageMyTeam', ({ query, id }) => {
    const { id: folderId } = findFolder(db, id('aid'), id('fid'));
    // "4,7" becomes [4, 7]. Without the parameter the list is [0], not an absent argument, so the
    // call still names single files. Ids that match nothing are passed over, unlike in the single
    // deletion.
    files.delete([folderId], (query['fileIds'] ?? '').split(',').map(Number));
  });
}

function playerRoutes({ route, db, outbox }: Backend): void {
  // Needs only the address, so it serves a body just posted as well as a stored player.
  const invite = ({ email }: MyTeamPlayerDto) => outbox.mail(email, 'Your team invites you', '/auth/register');

  route('GET', PLAYERS, 'manageMyTeam', ({ id }) => readPlayers(db, id('aid')));

  route<MyTeamPlayerDto>(
    'POST',
    PLAYERS,
    'manageMyTeam',
    ({ body, id }) => {
      // Counted before the insert: with 17 players one more is accepted, with 18 the request is
      // refused.
      if (readPlayers(db, id('aid')).length >= MAX_PLAYERS) {
        throw new Refusal(409, `My Team has room for ${MAX_PLAYERS} players.`);
      }
      // The row is stored before the mail goes out, so a failed insert invites nobody.
      db.insert('myTeamPlayer', { ...body, accountEquipoId: id('aid') });
      invite(body);
    },
    playerBody,
  );

  // Saving sends no mail, even if the address changes; the resend route does that.
  route<MyTeamPlayerDto>(
    'PUT',
    `${PLAYERS}/:pid`,
    'manageMyTeam',
    ({ body, id }) => db.update('myTeamPlayer', findPlayer(db, id('aid'), id('pid')).id, body),
    playerBody,
  );

  route('DELETE', `${PLAYERS}/:pid`, 'manageMyTeam', ({ id }) => {
    db.run('DELETE FROM myTeamPlayer WHERE id = ?', findPlayer(db, id('aid'), id('pid')).id);
  });

  route('DELETE', `${PLAYERS}/delete/all`, 'manageMyTeam', ({ id }) => {
    db.run('DELETE FROM myTeamPlayer WHERE accountEquipoId = ?', id('aid'));
  });

  route('GET', `${PLAYERS}/:pid/resend`, 'manageMyTeam', ({ id }) => invite(findPlayer(db, id('aid'), id('pid'))));

  route('GET', `${PLAYERS}/requestpermission`, 'member', ({ user, id }) => {
    // The joins lead from the team account to its account and on to that account's administrator.
    // They are inner joins, so an account without an administrator yields no row and the 409
    // below.
    const administrator = db.get<{ email: string; accountId: number }>(
      `SELECT email, accountId FROM accountEquipo JOIN account ON account.id = accountId
       JOIN user ON user.id = administratorId WHERE accountEquipo.id = ?`,
      id('aid'),
    );
    if (!administrator) throw new Refusal(409, 'This organization has no administrator who could give access.');
    // The link carries both ids, the team account as org and the account above it as acc.
    const editor = `/organization/select?org=${id('aid')}&acc=${administrator.accountId}`;
    outbox.mail(administrator.email, `${user.email} asks for access to My Team`, editor);
  });
}

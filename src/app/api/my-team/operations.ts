/*
 * Describes the requests of the My Team service as three tables, for files, folders and people.
 * Nothing is sent from here: the service classes build their methods from the tables. The tuple
 * types label the arguments for the compiler, while the real order is reckoned from path, query
 * and body, so the two have to be kept in step by hand.
 */
import type { Draft } from '../model/draft';
import type { MyTeamFileDto, MyTeamFilesDto, MyTeamFolderDto, MyTeamPlayerDto } from '../model/my-team.model';
import { get, post, put, remove } from '../operation';

type Id = number | string;
type Library = [uid: Id, aid: Id];
/** Whether the files are copies that keep their stored content. */
type Share = 'true' | 'false';

/**
 * The names in braces become arguments in the order of the path, which is why `Library` begins
 * with uid and aid.
 */
const library = '/user/{uid}/account/{aid}/my-team';
const files = `${library}/files/folder/{fid}`;
const folders = `${library}/folders`;
/**
 * Granting and withdrawing access share this path and differ only in the verb.
 */
const access = `${folders}/{folderId}/player/{playerId}`;
const players = `${library}/players`;

/**
 * Adding a file takes uid, aid and fid from the path, then `share`, then the body. Updating one
 * names its `places` because callers pass id before fid, though the path has fid first; without
 * that list the two ids would change places.
 */
export const myTeamFileOperations = {
  myTeamFileControllerAddBulkFiles: post<[...Library, fid: Id, share: Share, myTeamFilesDto: MyTeamFilesDto], unknown>(
    `${files}/bulk-save`,
    { query: ['share'], body: 'myTeamFilesDto' },
  ),
  myTeamFileControllerAddFile: post<
    [...Library, fid: Id, share: Share, myTeamFileDto: Draft<MyTeamFileDto>],
    MyTeamFileDto
  >(files, { query: ['share'], body: 'myTeamFileDto' }),
  myTeamFileControllerDeleteFile: remove<[...Library, fid: Id, id: Id], unknown>(`${files}/{id}`, { accept: [] }),
  myTeamFileControllerDeleteFiles: remove<[...Library, fid: Id, fileIds: string], unknown>(`${files}/bulk/delete`, {
    query: ['fileIds'],
    accept: [],
  }),
  myTeamFileControllerGetAllFilesForFolder: get<[...Library, fid: Id], MyTeamFileDto[]>(files),
  myTeamFileControllerGetFilePresignedDownloadUrl: get<[...Library, fid: Id, fileIds: string], unknown>(
    `${files}/presigned-urls`,
    { query: ['fileIds'], accept: [] },
  ),
  myTeamFileControllerUpdateFile: put<[...Library, id: Id, fid: Id, myTeamFileDto: MyTeamFileDto], unknown>(
    `${files}/{id}`,
    { places: ['uid', 'aid', 'id', 'fid'], body: 'myTeamFileDto' },
  ),
};

/**
 * An empty `accept` means that no media type is asked for. Deleting a folder has it, withdrawing a
 * permission keeps the JSON default.
 */
export const myTeamFolderOperations = {
  myTeamFolderControllerAddFolder: post<[...Library, myTeamFolderDto: Draft<MyTeamFolderDto>], MyTeamFolderDto>(
    folders,
    { body: 'myTeamFolderDto' },
  ),
  myTeamFolderControllerAddFolderPermissionToThePlayer: post<[...Library, folderId: Id, playerId: Id], unknown>(access),
  myTeamFolderControllerDeleteFolder: remove<[...Library, id: Id], unknown>(`${folders}/{id}`, { accept: [] }),
  myTeamFolderControllerGetAllFolders: get<Library, MyTeamFolderDto[]>(folders),
  myTeamFolderControllerGetAllFoldersForPlayer: get<[...Library, playerId: Id], MyTeamFolderDto[]>(
    `${folders}/player/{playerId}`,
  ),
  myTeamFolderControllerRemoveFolderPermissionFromThePlayer: remove<[...Library, folderId: Id, playerId: Id], unknown>(
    access,
  ),
  myTeamFolderControllerUpdateFolder: put<[...Library, id: Id, myTeamFolderDto: MyTeamFolderDto], unknown>(
    `${folders}/{id}`,
    { body: 'myTeamFolderDto' },
  ),
};

/**
 * Resending an invitation and requesting permission are marked as no reads, because a GET counts
 * as a read unless told otherwise.
 */
export const myTeamPlayerOperations = {
  myTeamPlayersControllerAddPlayer: post<[...Library, myTeamPlayerDto: Draft<MyTeamPlayerDto>], unknown>(players, {
    body: 'myTeamPlayerDto',
  }),
  myTeamPlayersControllerDeleteAllPlayers: remove<Library, unknown>(`${players}/delete/all`, { accept: [] }),
  myTeamPlayersControllerDeletePlayer: remove<[...Library, id: Id], unknown>(`${players}/{id}`, { accept: [] }),
  myTeamPlayersControllerGetAllPlayersForAccount: get<Library, MyTeamPlayerDto[]>(players),
  myTeamPlayersControllerGetAllPlayersForFolder: get<[...Library, folderId: Id], MyTeamPlayerDto[]>(
    `${players}/folder/{folderId}`,
  ),
  myTeamPlayersControllerResendInvitationLinkToThePlayer: get<[...Library, id: Id], unknown>(`${players}/{id}/resend`, {
    isRead: false,
    accept: [],
  }),
  myTeamPlayersControllerSendRequestForMyTeamPermission: get<Library, unknown>(`${players}/requestpermission`, {
    isRead: false,
    accept: [],
  }),
  myTeamPlayersControllerUpdatePlayer: put<[...Library, id: Id, myTeamPlayerDto: Draft<MyTeamPlayerDto>], unknown>(
    `${players}/{id}`,
    { body: 'myTeamPlayerDto' },
  ),
};

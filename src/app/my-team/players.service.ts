/*
 * Reads and changes the folders, files and players of a team account and publishes them as lists
 * that views subscribe to. A request takes one of two ways: `ask` waits and hands the reply or the
 * error to its caller, while `start` shows the overlay, lets `follow` run on alone and reports by
 * toast. Both end in `answerTo`, which finds the user and account ids and sends within the
 * session. Reads for a list pass through `publish`, whose tokens in `reads` let only the latest
 * answer in. A change of user or team account drops these tokens and empties the lists.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, merge } from 'rxjs';
import { changesOf } from '../accounts/changes-of';
import type { TeamAccountRequest } from '../accounts/session.service';
import type { AccountEquipo } from '../api/model/account.model';
import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto, MyTeamFilesDto, MyTeamFolderDto, MyTeamPlayerDto } from '../api/model/my-team.model';
import { CoreService } from '../core/core.service';
import { readAsDataAddress } from '../core/data-address';
import { showIconToast } from '../core/feedback/toasts';
import { Logger } from '../core/logger';
import { openFolderAccess } from './my-team-dialogs';

const TOAST_DURATION = 5_000;

/**
 * The private library of a team account: its folders, the files in them, and the players who may open them. Changes
 * resolve as soon as their request is sent; toasts and the lists tell what came of it.
 */
@Injectable({ providedIn: 'root' })
export class PlayersService {
  /**
   * Fields are initialised from top to bottom, so this has to stay above the three API fields that
   * read from it.
   */
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly filesApi = this.core.myTeamFilesService;
  private readonly foldersApi = this.core.myTeamFoldersService;
  private readonly playersApi = this.core.myTeamPlayersService;

  readonly myTeamFolders$ = new BehaviorSubject<MyTeamFolderDto[]>([]);
  readonly myTeamPlayers$ = new BehaviorSubject<MyTeamPlayerDto[]>([]);
  /** The files of the folder read last. */
  readonly myTeamFilesForFolder$ = new BehaviorSubject<MyTeamFileDto[]>([]);
  /** Who may open the folder asked for last. */
  readonly myTeamPlayersForSpecificFolder$ = new BehaviorSubject<MyTeamPlayerDto[]>([]);

  /** The latest read of each list: only its answer counts. */
  private readonly reads = new Map<unknown, object>();
  /** The folder whose files are wanted. */
  private folderId?: number;

  constructor() {
    const { accountEquipoService, userService } = this.core;
    // A new user and a new team account lead to the same reset. The subscription lasts as long as
    // the service, which is provided in root.
    merge(changesOf(userService.user$), changesOf(accountEquipoService.selectedAccountEquipo$)).subscribe(() =>
      this.forgetLibrary(),
    );
  }

  async getMyTeamFoldersData(): Promise<void> {
    // Without the grant on the selected account nothing is sent, and the list keeps what it holds.
    if (!this.managesMyTeam) return;
    // `follow` is called without `start`, so this read presents no overlay, and the method
    // resolves before the answer is there.
    void this.follow(
      (uid, aid) => this.foldersApi.myTeamFolderControllerGetAllFolders(uid, aid),
      this.publish(this.myTeamFolders$),
    );
  }

  getPresignedUrlsForDownloadFiles(fileIds: number[]): Promise<unknown> {
    // The call takes the first id and also the whole list as text: [4, 7] is sent as 4 and '4,7'.
    // It needs at least one id.
    return this.ask(
      (uid, aid) =>
        this.filesApi.myTeamFileControllerGetFilePresignedDownloadUrl(uid, aid, fileIds[0], fileIds.join(',')),
      'PlayersService.getPresignedUrlForDownloadFile() - presigned url read successfully',
      'PlayersService.getPresignedUrlForDownloadFile() - error reading presigned url!',
    );
  }

  /**
   * Unlike `addNewFolder`, this returns the created folder and rejects on failure, so the caller
   * can go on with it. Without an account id `ask` takes the selected one.
   */
  async addNewFolderPromise(folder: Draft<MyTeamFolderDto>, accountEquipoId?: number): Promise<MyTeamFolderDto> {
    const created = await this.ask(
      this.creationOf(folder),
      'PlayersService.addNewFolderPromise() - folder added successfully',
      'PlayersService.addNewFolderPromise() - error adding folder for account!',
      accountEquipoId,
    );
    void this.getMyTeamFoldersData(); // the page behind the dialog lists it too
    return created;
  }

  /**
   * Hands the folders to the caller only and leaves `myTeamFolders$` alone, so a dialog can show
   * another account without changing the page behind it.
   */
  getFoldersForAccount(accountEquipoId?: number): Promise<MyTeamFolderDto[]> {
    return this.ask(
      (uid, aid) => this.foldersApi.myTeamFolderControllerGetAllFolders(uid, aid),
      'PlayersService.getFoldersForAccount() - folders for account read successfully',
      'PlayersService.getFoldersForAccount() - error reading folders for account!',
      accountEquipoId,
    );
  }

  getFoldersForPlayer(playerId: number): Promise<MyTeamFolderDto[]> {
    return this.ask(
      (uid, aid) => this.foldersApi.myTeamFolderControllerGetAllFoldersForPlayer(uid, aid, playerId),
      'PlayersService.getFoldersForPlayer() - folders for player read successfully',
      'PlayersService.getFoldersForPlayer() - error reading folders for player!',
    );
  }

  getPlayersPromise(accountEquipoId?: number): Promise<MyTeamPlayerDto[]> {
    return this.ask(
      (uid, aid) => this.playersApi.myTeamPlayersControllerGetAllPlayersForAccount(uid, aid),
      'PlayersService.getPlayersPromise - players read successfully',
      'PlayersService.getPlayersPromise - error reading players!',
      accountEquipoId,
    );
  }

  async getMyTeamPlayersData(): Promise<void> {
    if (!this.managesMyTeam) return;
    // `publish` is called while the arguments are evaluated, before the overlay is awaited. The
    // order of the calls therefore decides which read is the latest, not the order of the answers.
    await this.start(
      (uid, aid) => this.playersApi.myTeamPlayersControllerGetAllPlayersForAccount(uid, aid),
      this.publish(this.myTeamPlayers$),
    );
  }

  getMyTeamPlayersByFolderId(folderId: number, accountEquipoId?: number): Promise<void> {
    return this.start(
      (uid, aid) => this.playersApi.myTeamPlayersControllerGetAllPlayersForFolder(uid, aid, folderId),
      this.publish(this.myTeamPlayersForSpecificFolder$),
      accountEquipoId,
    );
  }

  getMyTeamFilesByFolderId(folderId: number): Promise<void> {
    // The files of another folder go at once, so they never stand under the new one. Reading the
    // same folder again keeps its list in place until the answer comes.
    if (this.folderId !== folderId) this.myTeamFilesForFolder$.next([]);
    // Set before the request is sent, because `readFilesAgain` compares with it to tell whether a
    // change still concerns the folder on view.
    this.folderId = folderId;
    return this.start(
      (uid, aid) => this.filesApi.myTeamFileControllerGetAllFilesForFolder(uid, aid, folderId),
      this.publish(this.myTeamFilesForFolder$),
    );
  }

  deleteFile(folderId: number, fileId: number): Promise<void> {
    return this.changeFiles(
      folderId,
      (uid, aid) => this.filesApi.myTeamFileControllerDeleteFile(uid, aid, folderId, fileId),
      'Successfully deleted the file!',
    );
  }

  /** `fileIds` is one text: the ids joined by commas. */
  deleteFiles(folderId: number, fileIds: string): Promise<void> {
    return this.changeFiles(
      folderId,
      (uid, aid) => this.filesApi.myTeamFileControllerDeleteFiles(uid, aid, folderId, fileIds),
      'Successfully deleted selected videos!',
    );
  }

  updateFile(folderId: number, file: MyTeamFileDto): Promise<void> {
    return this.changeFiles(
      folderId,
      (uid, aid) => this.filesApi.myTeamFileControllerUpdateFile(uid, aid, file.id, folderId, file),
      'Successfully updated the file!',
    );
  }

  /** Rejects when the storage doesn't take the content; the overlay of the caller is released then. */
  async uploadFileToS3(content: Blob, address: string): Promise<void> {
    const headers = { 'prevent-auth': 'true' };
    try {
      // With 'text' HttpClient doesn't parse the body as JSON, which would turn a successful
      // answer in another format into an error.
      await firstValueFrom(this.core.http.put(address, content, { headers, responseType: 'text' }));
    } catch (error) {
      this.logger.error('PlayersService.uploadFileToS3', error);
      // Released here because the error is thrown on: the catch in `addNewFile` shows its toast
      // and returns without releasing.
      await this.release();
      throw error;
    }
  }

  /** The content of a stored file in base64. */
  async downloadFileFromS3(address: string): Promise<string> {
    // A weak network may swallow the request, and the overlay would stay. A large file that is arriving takes its time.
    const patience = new AbortController();
    // The limit of 30 seconds covers only the wait for the response to begin. `fetch` resolves
    // once the headers are there, the timer is cleared, and the body may then take longer.
    const timer = setTimeout(() => patience.abort(), 30_000);
    const response = await fetch(address, { credentials: 'omit', signal: patience.signal });
    clearTimeout(timer);
    // `fetch` rejects on network failures but not on an HTTP status such as 404, so the status
    // needs its own check.
    if (!response.ok) throw new Error('Failed to download file');
    const dataAddress = await readAsDataAddress(await response.blob());
    // Keeps what follows the comma: 'data:text/plain;base64,SGk=' gives 'SGk='. Base64 itself
    // contains no comma, so the content isn't cut.
    return dataAddress.split(',')[1] ?? '';
  }

  /** A document comes with its content, which is uploaded once the record is there. */
  addNewFile(
    folderId: number,
    file: Draft<MyTeamFileDto>,
    content?: Blob,
    isShared = false,
    accountEquipoId?: number,
  ): Promise<void> {
    // The record is created first because its reply carries the address that the content is
    // uploaded to. An upload that fails ends in the catch below, so neither the list is read again
    // nor success reported.
    return this.start(
      (uid, aid) => this.filesApi.myTeamFileControllerAddFile(uid, aid, folderId, shareFlag(isShared), file),
      async ({ type, s3Url }) => {
        try {
          if (type === 'Document' && content) await this.uploadFileToS3(content, s3Url);
        } catch {
          // The overlay is already gone, since `uploadFileToS3` releases it before it rethrows.
          // Catching here also keeps `follow` from handling the same error a second time.
          this.fail('A technical problem occurred while saving the file, please try it later!');
          return;
        }
        // A shared file leaves the list on view as it is. Otherwise the folder is read again,
        // without waiting for it, if it is still the one wanted.
        if (!isShared) void this.readFilesAgain(folderId);
        await this.succeed('Successfully saved new file!');
      },
      accountEquipoId,
    );
  }

  async addMultipleFiles(
    folderId: number,
    files: MyTeamFilesDto,
    isShared = false,
    accountEquipoId?: number,
  ): Promise<void> {
    // The grant is looked up on the selected account, so it is asked for only when the caller
    // names no account of its own.
    if (!accountEquipoId && !this.managesMyTeam) return;
    await this.start(
      (uid, aid) => this.filesApi.myTeamFileControllerAddBulkFiles(uid, aid, folderId, shareFlag(isShared), files),
      () => this.succeed('Successfully saved new files!'),
      accountEquipoId,
    );
  }

  /** Once the folder is there, the user says who may open it. */
  addNewFolder(folder: Draft<MyTeamFolderDto>, accountEquipoId?: number): Promise<void> {
    return this.start(
      this.creationOf(folder),
      async (created) => {
        // A failed read becomes undefined, while an account without players gives an empty array.
        // That array is truthy, so the access dialog opens for it too, and only the failure ends
        // at the next line.
        const players = await this.getPlayersPromise(accountEquipoId).catch(() => undefined);
        if (!players) return this.release();
        void openFolderAccess(this.core, { folder: created, players, accountEquipoId });
        void this.getMyTeamFoldersData();
        await this.succeed('Successfully saved new folder!');
      },
      accountEquipoId,
    );
  }

  updateFolder(folder: MyTeamFolderDto): Promise<void> {
    return this.changeFolders(
      (uid, aid) =>
        this.foldersApi.myTeamFolderControllerUpdateFolder(uid, aid, folder.id, { ...folder, accountEquipoId: aid }),
      'Successfully updated folder!',
    );
  }

  deleteFolder(id: number): Promise<void> {
    return this.changeFolders(
      (uid, aid) => this.foldersApi.myTeamFolderControllerDeleteFolder(uid, aid, id),
      'Successfully deleted folder!',
    );
  }

  addNewPlayer(player: Draft<MyTeamPlayerDto>): Promise<void> {
    return this.changePlayers(
      (uid, aid) => this.playersApi.myTeamPlayersControllerAddPlayer(uid, aid, player),
      'Successfully saved new player!',
    );
  }

  deletePlayer(id: number): Promise<void> {
    return this.changePlayers(
      (uid, aid) => this.playersApi.myTeamPlayersControllerDeletePlayer(uid, aid, id),
      'Successfully deleted player!',
    );
  }

  deleteAllPlayers(): Promise<void> {
    return this.changePlayers(
      (uid, aid) => this.playersApi.myTeamPlayersControllerDeleteAllPlayers(uid, aid),
      'Successfully deleted all players!',
    );
  }

  updatePlayer(id: number, player: Draft<MyTeamPlayerDto>): Promise<void> {
    return this.changePlayers(
      (uid, aid) => this.playersApi.myTeamPlayersControllerUpdatePlayer(uid, aid, id, player),
      'Successfully updated player!',
    );
  }

  /**
   * The players of the folder are read again afterwards with the same `accountEquipoId`, so the
   * list belongs to the account that was changed, even if another one is selected.
   */
  addFolderPermissionToThePlayer(playerId: number, folderId: number, accountEquipoId?: number): Promise<void> {
    return this.change(
      (uid, aid) => this.foldersApi.myTeamFolderControllerAddFolderPermissionToThePlayer(uid, aid, folderId, playerId),
      'Successfully added player!',
      () => this.getMyTeamPlayersByFolderId(folderId, accountEquipoId),
      accountEquipoId,
    );
  }

  removeFolderPermissionFromThePlayer(playerId: number, folderId: number, accountEquipoId?: number): Promise<void> {
    return this.change(
      (uid, aid) =>
        this.foldersApi.myTeamFolderControllerRemoveFolderPermissionFromThePlayer(uid, aid, folderId, playerId),
      'Successfully removed player!',
      () => this.getMyTeamPlayersByFolderId(folderId, accountEquipoId),
      accountEquipoId,
    );
  }

  requestMyTeamPermission(accountEquipoId: number): Promise<void> {
    // Success only releases the overlay and shows no toast; a failed HTTP request is still
    // reported by `follow`.
    return this.start(
      (uid, aid) => this.playersApi.myTeamPlayersControllerSendRequestForMyTeamPermission(uid, aid),
      () => this.release(),
      accountEquipoId,
    );
  }

  resendInvitationLinkToThePlayer(id: number): Promise<void> {
    return this.start(
      (uid, aid) => this.playersApi.myTeamPlayersControllerResendInvitationLinkToThePlayer(uid, aid, id),
      () => this.succeed('Successfully resent an invitation link to the player!', 3_500),
    );
  }

  private get selectedEquipo(): AccountEquipo | null {
    return this.core.accountEquipoService.selectedAccountEquipo$.value;
  }

  private get managesMyTeam(): boolean {
    // No selected account, or one without a list of grants, counts as not permitted.
    return this.selectedEquipo?.grants?.includes('manage_my_team') ?? false;
  }

  /** Neither the next user on the device nor the next team account may show it, whatever is still under way. */
  private forgetLibrary(): void {
    // Reads still under way no longer find their token in `publish`, so a late answer can't refill
    // the lists emptied below.
    this.reads.clear();
    // A file change that finishes later then finds no matching folder in `readFilesAgain` and
    // reads nothing.
    this.folderId = undefined;
    this.myTeamFolders$.next([]);
    this.myTeamPlayers$.next([]);
    this.myTeamFilesForFolder$.next([]);
    this.myTeamPlayersForSpecificFolder$.next([]);
  }

  private creationOf(folder: Draft<MyTeamFolderDto>): TeamAccountRequest<MyTeamFolderDto> {
    // `accountEquipoId` comes after the spread, so the account the request is sent for replaces
    // the one the folder may carry.
    return (uid, aid) => this.foldersApi.myTeamFolderControllerAddFolder(uid, aid, { ...folder, accountEquipoId: aid });
  }

  private changeFiles(folderId: number, send: TeamAccountRequest<unknown>, message: string): Promise<void> {
    return this.change(send, message, () => this.readFilesAgain(folderId));
  }

  /** Unless the user has gone on to another folder. */
  private async readFilesAgain(folderId: number): Promise<void> {
    // If files are deleted in folder 9 and the user opens folder 12 before the answer, `folderId`
    // is 12 and folder 9 isn't read again.
    if (folderId === this.folderId) await this.getMyTeamFilesByFolderId(folderId);
  }

  private changeFolders(send: TeamAccountRequest<unknown>, message: string): Promise<void> {
    // `void` makes the reload return nothing, so `change` doesn't wait for it. The reload of files
    // does return its promise.
    return this.change(send, message, () => void this.getMyTeamFoldersData());
  }

  private changePlayers(send: TeamAccountRequest<unknown>, message: string): Promise<void> {
    return this.change(send, message, () => void this.getMyTeamPlayersData());
  }

  private change(
    send: TeamAccountRequest<unknown>,
    message: string,
    reload: () => Promise<void> | void,
    accountEquipoId?: number,
  ): Promise<void> {
    const finish = async () => {
      // Waits at most until the new read has been started, not for its answer, so the success
      // toast may appear before the list changes. A reload that throws skips the toast and lands
      // in the catch of `follow`.
      await reload();
      await this.succeed(message);
    };
    return this.start(send, finish, accountEquipoId);
  }

  private publish<Item>(list$: BehaviorSubject<Item[]>): (items: Item[]) => Promise<void> {
    // An empty object serves as the token, since each one is equal only to itself. If read A is
    // followed by read B of the same list, B's token replaces A's; A's answer is dropped even when
    // it comes last.
    const read = {};
    this.reads.set(list$, read);
    return (items) => {
      if (this.reads.get(list$) === read) list$.next(items);
      // An outdated answer releases the overlay as well, since its request went through the same
      // steps.
      return this.release();
    };
  }

  /** Sends a request under the overlay and hands on its answer. */
  private async ask<Reply>(
    send: TeamAccountRequest<Reply>,
    success: string,
    failure: string,
    accountEquipoId = this.selectedEquipo?.id,
  ): Promise<Reply> {
    // Stands before the try, so `finally` releases only after the overlay has been presented.
    await this.core.loadingService.present();
    try {
      const reply = await this.answerTo(send, accountEquipoId);
      this.logger.debug(success);
      return reply;
    } catch (error) {
      this.logger.error(failure, error);
      // Logged and thrown on without a toast: what the user gets to see is left to the caller.
      throw error;
    } finally {
      await this.release();
    }
  }

  /** Sends a request under the overlay, without waiting for its answer. `finish` releases the overlay. */
  private async start<Reply>(
    send: TeamAccountRequest<Reply>,
    finish: (reply: Reply) => Promise<void>,
    accountEquipoId = this.selectedEquipo?.id,
  ): Promise<void> {
    await this.core.loadingService.present();
    // Not awaited, so a caller of `start` can't catch a failed request; `follow` handles it. The
    // default account was read when `start` was called, so selecting another one while the overlay
    // comes up doesn't redirect the request.
    void this.follow(send, finish, accountEquipoId);
  }

  private async follow<Reply>(
    send: TeamAccountRequest<Reply>,
    finish: (reply: Reply) => Promise<void>,
    accountEquipoId?: number,
  ): Promise<void> {
    try {
      // `finish` runs inside the try, so an error in it is treated like one of the request.
      await finish(await this.answerTo(send, accountEquipoId));
    } catch (error) {
      this.logger.error('PlayersService', error);
      // Only a failed HTTP request is shown to the user, with the message from its body if there
      // is one. Other errors are just logged.
      if (error instanceof HttpErrorResponse) this.fail(error.error?.message);
      // `finish` normally releases the overlay; after an error this line does it instead.
      await this.release();
    }
  }

  /** An answer for a user who has signed out meanwhile is none for the next one. */
  private answerTo<Reply>(
    send: TeamAccountRequest<Reply>,
    accountEquipoId: number | null = this.selectedEquipo?.id ?? null,
  ): Promise<Reply> {
    const { sessionService } = this.core;
    return sessionService.duringSession(async () => {
      // The ids are found before `send` is called, and are spread into it as `uid` and `aid`. An
      // account id of null means that none is selected.
      const owner = await sessionService.requestOwner(accountEquipoId);
      // Turns the observable into a promise of its first value; subscribing is what makes
      // HttpClient send the request.
      return firstValueFrom(send(...owner));
    });
  }

  private async succeed(message: string, duration = TOAST_DURATION): Promise<void> {
    // The overlay goes first, so the toast isn't shown beneath it.
    await this.release();
    void showIconToast(this.core.toastCtrl, 'success', message, duration);
  }

  /** Without a network the back end says nothing. */
  private fail(message?: string): void {
    // `||` also replaces an empty message, which would otherwise give a toast without text.
    const text = message || this.core.trans.instant('A technical problem occurred, please try it later!');
    void showIconToast(this.core.toastCtrl, 'danger', text, TOAST_DURATION);
  }

  private release(): Promise<void> {
    return this.core.loadingService.dismiss();
  }
}

/**
 * The API methods take the flag as text. This constant may stand below the class because methods
 * read it only when they run, after the module has been evaluated.
 */
const shareFlag = (isShared: boolean) => (isShared ? 'true' : 'false');

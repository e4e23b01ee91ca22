import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, type Observable } from 'rxjs';
import type { AccountEquipo } from '../api/model/account.model';
import type { Draft } from '../api/model/draft';
import type { MyTeamFileDto, MyTeamFilesDto, MyTeamFolderDto, MyTeamPlayerDto } from '../api/model/my-team.model';
import type { User } from '../api/model/registration.model';
import { CoreService } from '../core/core.service';
import { readAsDataAddress } from '../core/data-address';
import { showIconToast } from '../core/feedback/icon-toast';
import { Logger } from '../core/logger';
import { openFolderAccess } from './my-team-dialogs';

const TOAST_DURATION = 5_000;

/**
 * The private library of a team account: its folders, the files in them, and the players who may open them. Changes
 * resolve as soon as their request is sent; toasts and the lists tell what came of it.
 */
@Injectable({ providedIn: 'root' })
export class PlayersService {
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

  private user: User | null = null;

  constructor() {
    void this.core.storageService.getUserAsPromise().then((user) => (this.user ??= user));
    this.core.userService.user$.subscribe((user) => {
      if (!user) return;
      if (this.user && this.user.id !== user.id) this.forgetLibrary();
      this.user = user;
    });
  }

  async getMyTeamFoldersData(): Promise<void> {
    if (!this.managesMyTeam) return;
    const aid = this.selectedEquipo!.id;
    const user = await this.core.storageService.getUserAsPromise();
    void this.follow(
      () => this.foldersApi.myTeamFolderControllerGetAllFolders(user?.id as number, aid),
      this.publish(this.myTeamFolders$),
    );
  }

  getPresignedUrlsForDownloadFiles(fileIds: number[]): Promise<unknown> {
    return this.ask(
      () =>
        this.filesApi.myTeamFileControllerGetFilePresignedDownloadUrl(...this.library(), fileIds[0], fileIds.join(',')),
      'PlayersService.getPresignedUrlForDownloadFile() - presigned url read successfully',
      'PlayersService.getPresignedUrlForDownloadFile() - error reading presigned url!',
    );
  }

  addNewFolderPromise(folder: Draft<MyTeamFolderDto>, accountEquipoId?: number): Promise<MyTeamFolderDto> {
    return this.ask(
      () => this.sendNewFolder(folder, accountEquipoId),
      'PlayersService.addNewFolderPromise() - folder added successfully',
      'PlayersService.addNewFolderPromise() - error adding folder for account!',
    );
  }

  getFoldersForAccount(accountEquipoId?: number): Promise<MyTeamFolderDto[]> {
    return this.ask(
      () => this.foldersApi.myTeamFolderControllerGetAllFolders(...this.library(accountEquipoId)),
      'PlayersService.getFoldersForAccount() - folders for account read successfully',
      'PlayersService.getFoldersForAccount() - error reading folders for account!',
    );
  }

  getFoldersForPlayer(playerId: number): Promise<MyTeamFolderDto[]> {
    return this.ask(
      () => this.foldersApi.myTeamFolderControllerGetAllFoldersForPlayer(...this.library(), playerId),
      'PlayersService.getFoldersForPlayer() - folders for player read successfully',
      'PlayersService.getFoldersForPlayer() - error reading folders for player!',
    );
  }

  getPlayersPromise(accountEquipoId?: number): Promise<MyTeamPlayerDto[]> {
    return this.ask(
      () => this.playersApi.myTeamPlayersControllerGetAllPlayersForAccount(...this.library(accountEquipoId)),
      'PlayersService.getPlayersPromise - players read successfully',
      'PlayersService.getPlayersPromise - error reading players!',
    );
  }

  async getMyTeamPlayersData(): Promise<void> {
    if (!this.managesMyTeam) return;
    await this.start(
      () => this.playersApi.myTeamPlayersControllerGetAllPlayersForAccount(...this.library()),
      this.publish(this.myTeamPlayers$),
    );
  }

  getMyTeamPlayersByFolderId(folderId: number, accountEquipoId?: number): Promise<void> {
    return this.start(
      () => this.playersApi.myTeamPlayersControllerGetAllPlayersForFolder(...this.library(accountEquipoId), folderId),
      this.publish(this.myTeamPlayersForSpecificFolder$),
    );
  }

  getMyTeamFilesByFolderId(folderId: number): Promise<void> {
    return this.start(
      () => this.filesApi.myTeamFileControllerGetAllFilesForFolder(...this.library(), folderId),
      this.publish(this.myTeamFilesForFolder$),
    );
  }

  deleteFile(folderId: number, fileId: number): Promise<void> {
    return this.changeFiles(
      folderId,
      () => this.filesApi.myTeamFileControllerDeleteFile(...this.library(), folderId, fileId),
      'Successfully deleted the file!',
    );
  }

  /** `fileIds` is one text: the ids joined by commas. */
  deleteFiles(folderId: number, fileIds: string): Promise<void> {
    return this.changeFiles(
      folderId,
      () => this.filesApi.myTeamFileControllerDeleteFiles(...this.library(), folderId, fileIds),
      'Successfully deleted selected videos!',
    );
  }

  updateFile(folderId: number, file: MyTeamFileDto): Promise<void> {
    return this.changeFiles(
      folderId,
      () => this.filesApi.myTeamFileControllerUpdateFile(...this.library(), file.id, folderId, file),
      'Successfully updated the file!',
    );
  }

  /** Rejects when the storage doesn't take the content; the overlay of the caller is released then. */
  async uploadFileToS3(content: Blob, address: string): Promise<void> {
    const headers = { 'prevent-auth': 'true' };
    try {
      await firstValueFrom(this.core.http.put(address, content, { headers, responseType: 'text' }));
    } catch (error) {
      this.logger.error('PlayersService.uploadFileToS3', error);
      await this.release();
      throw error;
    }
  }

  /** The content of a stored file in base64. */
  async downloadFileFromS3(address: string): Promise<string> {
    const response = await fetch(address, { credentials: 'omit' });
    if (!response.ok) throw new Error('Failed to download file');
    const dataAddress = await readAsDataAddress(await response.blob());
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
    return this.start(
      () =>
        this.filesApi.myTeamFileControllerAddFile(
          ...this.library(accountEquipoId),
          folderId,
          shareFlag(isShared),
          file,
        ),
      async ({ type, s3Url }) => {
        try {
          if (type === 'Document' && content) await this.uploadFileToS3(content, s3Url);
        } catch {
          this.fail('A technical problem occurred while saving the file, please try it later!');
          return;
        }
        if (!isShared) void this.getMyTeamFilesByFolderId(folderId);
        await this.succeed('Successfully saved new file!');
      },
    );
  }

  async addMultipleFiles(
    folderId: number,
    files: MyTeamFilesDto,
    isShared = false,
    accountEquipoId?: number,
  ): Promise<void> {
    if (!accountEquipoId && !this.managesMyTeam) return;
    await this.start(
      () =>
        this.filesApi.myTeamFileControllerAddBulkFiles(
          ...this.library(accountEquipoId),
          folderId,
          shareFlag(isShared),
          files,
        ),
      () => this.succeed('Successfully saved new files!'),
    );
  }

  /** Once the folder is there, the user says who may open it. */
  addNewFolder(folder: Draft<MyTeamFolderDto>, accountEquipoId?: number): Promise<void> {
    return this.start(
      () => this.sendNewFolder(folder, accountEquipoId),
      async (created) => {
        const players = await this.getPlayersPromise(accountEquipoId).catch(() => undefined);
        if (!players) return this.release();
        void openFolderAccess(this.core, { folder: created, players, accountEquipoId });
        void this.getMyTeamFoldersData();
        await this.succeed('Successfully saved new folder!');
      },
    );
  }

  updateFolder(folder: MyTeamFolderDto): Promise<void> {
    return this.changeFolders(() => {
      const [uid, accountEquipoId] = this.library();
      return this.foldersApi.myTeamFolderControllerUpdateFolder(uid, accountEquipoId, folder.id, {
        ...folder,
        accountEquipoId,
      });
    }, 'Successfully updated folder!');
  }

  deleteFolder(id: number): Promise<void> {
    return this.changeFolders(
      () => this.foldersApi.myTeamFolderControllerDeleteFolder(...this.library(), id),
      'Successfully deleted folder!',
    );
  }

  addNewPlayer(player: Draft<MyTeamPlayerDto>): Promise<void> {
    return this.changePlayers(
      () => this.playersApi.myTeamPlayersControllerAddPlayer(...this.library(), player),
      'Successfully saved new player!',
    );
  }

  deletePlayer(id: number): Promise<void> {
    return this.changePlayers(
      () => this.playersApi.myTeamPlayersControllerDeletePlayer(...this.library(), id),
      'Successfully deleted player!',
    );
  }

  deleteAllPlayers(): Promise<void> {
    return this.changePlayers(
      () => this.playersApi.myTeamPlayersControllerDeleteAllPlayers(...this.library()),
      'Successfully deleted all players!',
    );
  }

  updatePlayer(id: number, player: Draft<MyTeamPlayerDto>): Promise<void> {
    return this.changePlayers(
      () => this.playersApi.myTeamPlayersControllerUpdatePlayer(...this.library(), id, player),
      'Successfully updated player!',
    );
  }

  addFolderPermissionToThePlayer(playerId: number, folderId: number, accountEquipoId?: number): Promise<void> {
    return this.change(
      () =>
        this.foldersApi.myTeamFolderControllerAddFolderPermissionToThePlayer(
          ...this.library(accountEquipoId),
          folderId,
          playerId,
        ),
      'Successfully added player!',
      () => this.getMyTeamPlayersByFolderId(folderId, accountEquipoId),
    );
  }

  removeFolderPermissionFromThePlayer(playerId: number, folderId: number, accountEquipoId?: number): Promise<void> {
    return this.change(
      () =>
        this.foldersApi.myTeamFolderControllerRemoveFolderPermissionFromThePlayer(
          ...this.library(accountEquipoId),
          folderId,
          playerId,
        ),
      'Successfully removed player!',
      () => this.getMyTeamPlayersByFolderId(folderId, accountEquipoId),
    );
  }

  requestMyTeamPermission(accountEquipoId: number): Promise<void> {
    return this.start(
      () => this.playersApi.myTeamPlayersControllerSendRequestForMyTeamPermission(...this.library(accountEquipoId)),
      () => this.release(),
    );
  }

  resendInvitationLinkToThePlayer(id: number): Promise<void> {
    return this.start(
      () => this.playersApi.myTeamPlayersControllerResendInvitationLinkToThePlayer(...this.library(), id),
      () => this.succeed('Successfully resent an invitation link to the player!', 3_500),
    );
  }

  private get selectedEquipo(): AccountEquipo | null {
    return this.core.accountEquipoService.selectedAccountEquipo$.value;
  }

  private get managesMyTeam(): boolean {
    return this.selectedEquipo?.grants?.includes('manage_my_team') ?? false;
  }

  /** The next user on the device must not see it. */
  private forgetLibrary(): void {
    this.myTeamFolders$.next([]);
    this.myTeamPlayers$.next([]);
    this.myTeamFilesForFolder$.next([]);
    this.myTeamPlayersForSpecificFolder$.next([]);
  }

  /** User and team account of a request. The client refuses a request that lacks one of them. */
  private library(accountEquipoId = this.selectedEquipo?.id): [uid: number, aid: number] {
    return [this.user?.id, accountEquipoId] as [number, number];
  }

  private sendNewFolder(folder: Draft<MyTeamFolderDto>, forAccountEquipoId?: number): Observable<MyTeamFolderDto> {
    const [uid, accountEquipoId] = this.library(forAccountEquipoId);
    return this.foldersApi.myTeamFolderControllerAddFolder(uid, accountEquipoId, { ...folder, accountEquipoId });
  }

  private changeFiles(folderId: number, send: () => Observable<unknown>, message: string): Promise<void> {
    return this.change(send, message, () => this.getMyTeamFilesByFolderId(folderId));
  }

  private changeFolders(send: () => Observable<unknown>, message: string): Promise<void> {
    return this.change(send, message, () => void this.getMyTeamFoldersData());
  }

  private changePlayers(send: () => Observable<unknown>, message: string): Promise<void> {
    return this.change(send, message, () => void this.getMyTeamPlayersData());
  }

  private change(send: () => Observable<unknown>, message: string, reload: () => Promise<void> | void): Promise<void> {
    return this.start(send, async () => {
      await reload();
      await this.succeed(message);
    });
  }

  private publish<Item>(list$: BehaviorSubject<Item[]>): (items: Item[]) => Promise<void> {
    return (items) => {
      list$.next(items);
      return this.release();
    };
  }

  /** Sends a request under the overlay and hands on its answer. */
  private async ask<Reply>(send: () => Observable<Reply>, success: string, failure: string): Promise<Reply> {
    await this.core.loadingService.present();
    try {
      const reply = await this.answerTo(send);
      this.logger.debug(success);
      return reply;
    } catch (error) {
      this.logger.error(failure, error);
      throw error;
    } finally {
      await this.release();
    }
  }

  /** Sends a request under the overlay, without waiting for its answer. `finish` releases the overlay. */
  private async start<Reply>(send: () => Observable<Reply>, finish: (reply: Reply) => Promise<void>): Promise<void> {
    await this.core.loadingService.present();
    void this.follow(send, finish);
  }

  private async follow<Reply>(send: () => Observable<Reply>, finish: (reply: Reply) => Promise<void>): Promise<void> {
    try {
      await finish(await this.answerTo(send));
    } catch (error) {
      this.logger.error('PlayersService', error);
      if (error instanceof HttpErrorResponse) this.fail(error.error?.message);
      await this.release();
    }
  }

  /** An answer for a user who has signed out meanwhile is none for the next one. */
  private answerTo<Reply>(send: () => Observable<Reply>): Promise<Reply> {
    return this.core.storageService.duringSession(() => firstValueFrom(send()));
  }

  private async succeed(message: string, duration = TOAST_DURATION): Promise<void> {
    await this.release();
    void showIconToast(this.core.toastCtrl, 'success', message, duration);
  }

  private fail(message = ''): void {
    void showIconToast(this.core.toastCtrl, 'danger', message, TOAST_DURATION);
  }

  private release(): Promise<void> {
    return this.core.loadingService.dismiss();
  }
}

const shareFlag = (isShared: boolean) => (isShared ? 'true' : 'false');

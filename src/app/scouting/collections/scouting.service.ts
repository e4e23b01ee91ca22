import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, merge } from 'rxjs';
import { changesOf } from '../../accounts/changes-of';
import type { TeamAccountRequest } from '../../accounts/session.service';
import type { Draft } from '../../api/model/draft';
import type { ScoutingPlaylistDto, WatchlistFolderDto } from '../../api/model/scouting.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { TeamAccountRequests } from '../../game-engine/data/team-account-requests';
import { shownRecords } from './records';

const TOAST_DURATION = 5_000;

/** What the user has chosen of a list: always as it was read last. One that is gone meanwhile stays as it was. */
class Chosen<Entry extends { id: number }> extends BehaviorSubject<Entry | undefined> {
  constructor(private readonly list$: BehaviorSubject<Entry[]>) {
    super(undefined);
    list$.subscribe(() => this.inList && this.next(this.inList));
  }

  /** Only this one can be changed. */
  get inList(): Entry | undefined {
    return this.list$.value.find(({ id }) => id === this.value?.id);
  }
}

/**
 * What the user has saved in the selected team account: selections in watchlist folders, clips in playlists. Whoever
 * changes a list hands over a changed copy; the published one changes once the copy is stored.
 */
@Injectable({ providedIn: 'root' })
export class ScoutingService {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly api = this.core.externalScoutingService;
  private readonly requests = new TeamAccountRequests(this.core, this.core.sessionService);

  readonly watchListFolders$ = new BehaviorSubject<WatchlistFolderDto[]>([]);
  readonly playListFolders$ = new BehaviorSubject<ScoutingPlaylistDto[]>([]);
  readonly selectedFolder$ = new Chosen(this.watchListFolders$);
  readonly selectedPlaylist$ = new Chosen(this.playListFolders$);
  /** The selections of the chosen folder. */
  readonly watchLists$ = this.selectedFolder$.pipe(map((folder) => shownRecords(folder?.watchlists ?? [])));
  /** The clips of the chosen playlist. */
  readonly videoFilter$ = this.selectedPlaylist$.pipe(map((playlist) => shownRecords(playlist?.videos ?? [])));

  constructor() {
    const { accountEquipoService, userService } = this.core;
    merge(changesOf(userService.user$), changesOf(accountEquipoService.selectedAccountEquipo$)).subscribe(() => {
      this.selectedFolder$.next(undefined);
      this.selectedPlaylist$.next(undefined);
      this.watchListFolders$.next([]);
      this.playListFolders$.next([]);
    });
  }

  async getWatchListData(): Promise<boolean> {
    const read: TeamAccountRequest<WatchlistFolderDto[]> = (uid, aid) =>
      this.api.scoutingControllerGetWatchlistFolder(uid, aid);
    return this.attempt(() => this.requests.show(this.watchListFolders$, read, shownRecords));
  }

  async getPlayListData(): Promise<boolean> {
    const read: TeamAccountRequest<ScoutingPlaylistDto[]> = (uid, aid) =>
      this.api.scoutingControllerGetScoutingPlaylist(uid, aid);
    return this.attempt(() => this.requests.show(this.playListFolders$, read, shownRecords, { showOverlay: true }));
  }

  /** The new folder is listed, but not chosen. */
  createWatchlistFolder(name: string): Promise<boolean> {
    const folder: Draft<WatchlistFolderDto> = { name, deleted: false, watchlists: [] };
    return this.save(
      (uid, aid) => this.api.scoutingControllerPostWatchlistFolder(uid, aid, folder),
      () => this.getWatchListData(),
    );
  }

  async editWatchlistFolder(folder: WatchlistFolderDto): Promise<boolean> {
    const isSaved = await this.save(
      (uid, aid) => this.api.scoutingControllerPutWatchlistFolder(uid, aid, folder.id, folder),
      () => this.getWatchListData(),
    );
    if (isSaved) this.tell('Successfully saved on selected Watchlist!');
    return isSaved;
  }

  /** Changes the folder as it is now, whatever the page still shows. */
  changeWatchlistFolder(id: number, change: (folder: WatchlistFolderDto) => WatchlistFolderDto): Promise<boolean> {
    return this.underOverlay(async () => {
      if (!(await this.getWatchListData())) return false;
      const folder = this.watchListFolders$.value.find((one) => one.id === id);
      return !!folder && this.editWatchlistFolder(change(folder));
    });
  }

  /** No playlist is chosen then. */
  async createPlayList(name: string): Promise<boolean> {
    const playlist: Draft<ScoutingPlaylistDto> = { name, deleted: false, videos: [] };
    const isSaved = await this.save(
      (uid, aid) => this.api.scoutingControllerPostScoutingPlaylist(uid, aid, playlist),
      () => {
        this.selectedPlaylist$.next(undefined);
        return this.getPlayListData();
      },
    );
    if (isSaved) this.tell('Successfully');
    return isSaved;
  }

  async editPlayList(playlist: ScoutingPlaylistDto): Promise<boolean> {
    const isSaved = await this.savePlayList(playlist);
    if (isSaved) this.tell('Successfully!');
    return isSaved;
  }

  /** The same without a word about success, for one step of several. */
  savePlayList(playlist: ScoutingPlaylistDto): Promise<boolean> {
    return this.save(
      (uid, aid) => this.api.scoutingControllerPutScoutingPlaylist(uid, aid, playlist.id, playlist),
      () => this.getPlayListData(),
    );
  }

  /** Changes the playlist as it is now, whatever the page still shows. One that is gone can't be changed. */
  changePlayList(
    id: number,
    change: (playlist: ScoutingPlaylistDto) => ScoutingPlaylistDto,
    save: (playlist: ScoutingPlaylistDto) => Promise<boolean> = (playlist) => this.editPlayList(playlist),
  ): Promise<boolean> {
    return this.underOverlay(async () => {
      if (!(await this.getPlayListData())) return false;
      const playlist = this.playListFolders$.value.find((one) => one.id === id);
      if (!playlist) this.tell('This playlist no longer exists.', 'danger');
      return !!playlist && save(change(playlist));
    });
  }

  tell(message: string, color: 'success' | 'danger' = 'success'): void {
    void showIconToast(this.core.toastCtrl, color, this.core.trans.instant(message), TOAST_DURATION);
  }

  private save(request: TeamAccountRequest<unknown>, readAgain: () => Promise<unknown>): Promise<boolean> {
    return this.underOverlay(async () => {
      const isSaved = await this.attempt(() => this.requests.send(request));
      if (isSaved) await readAgain();
      return isSaved;
    });
  }

  /** Another change made meanwhile would start from the former lists, and undo this one. */
  private async underOverlay(change: () => Promise<boolean>): Promise<boolean> {
    const { loadingService } = this.core;
    await loadingService.present();
    try {
      return await change();
    } finally {
      await loadingService.dismiss();
    }
  }

  private async attempt(work: () => Promise<unknown>): Promise<boolean> {
    try {
      await work();
      return true;
    } catch (error) {
      this.logger.error('ScoutingService', error);
      const reason = error instanceof HttpErrorResponse ? error.error?.message : undefined;
      this.tell(reason || 'A technical problem occurred, please try it later!', 'danger');
      return false;
    }
  }
}

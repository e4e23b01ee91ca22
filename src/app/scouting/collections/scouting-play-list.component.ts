/*
 * Shows the saved playlists and acts on them and their clips. ScoutingService holds the lists and
 * the chosen playlist, and each change to a clip goes through its changePlayList, which reads the
 * playlists again, applies a pure function from the records module to the fresh copy and stores
 * the result. Playing and sharing first turn the short playlist entries into full clips by their
 * `pbpId`. Since the service outlives the page, the choice is cleared on the way in and out.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, type OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton, IonContent, IonIcon, IonSearchbar } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, ellipsisVertical, listOutline, play, videocam } from 'ionicons/icons';
import { debounceTime, distinctUntilChanged, map, merge, Subject } from 'rxjs';
import type { PlaylistVideoDto, ScoutingClipDto, ScoutingPlaylistDto } from '../../api/model/scouting.model';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { closeDialogsOnLeave } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import { humanizeValue, toMyTeamFile } from '../../my-team/clip-file';
import { accountsWithMyTeam, askForFolder } from '../../my-team/my-team-dialogs';
import { PlayersService } from '../../my-team/players.service';
import { formatMinutesSeconds } from '../../stats-library/time-text';
import { ScoutingHeaderComponent } from '../area/scouting-header.component';
import { openClipWindow } from '../clips/open-clip-window';
import {
  askForName,
  askForOption,
  choosePlaylist,
  confirmDeletion,
  createPlaylist,
  deletePlaylist,
  renamePlaylist,
} from './collection-dialogs';
import { shownRecords, withChangedVideo, withVideos } from './records';
import { ScoutingService } from './scouting.service';

addIcons({ addOutline, ellipsisVertical, listOutline, play, videocam });

/** Milliseconds without a key until the search starts. */
const PAUSE = 300;

/** Saved clips: to be played, moved, renamed and handed to the team. */
@Component({
  selector: 'app-scouting-play-list',
  imports: [
    AsyncPipe,
    HeaderContainerComponent,
    IconButtonComponent,
    IonButton,
    IonContent,
    IonIcon,
    IonSearchbar,
    ScoutingHeaderComponent,
    StackedNavigationComponent,
    StackedPageComponent,
    TranslatePipe,
  ],
  templateUrl: './scouting-play-list.component.html',
  styleUrl: './collection-page.scss',
})
export class ScoutingPlayListComponent implements OnDestroy {
  protected readonly core = inject(CoreService);
  protected readonly scoutingService = inject(ScoutingService);
  private readonly playersService = inject(PlayersService);
  private readonly router = inject(Router);

  /**
   * Each text filters the list that was read last, once 300 ms pass without another. Upper and
   * lower case count: of Talk and Cup, "Cu" leaves Cup and "cu" leaves nothing.
   */
  protected readonly searchInput$ = new Subject<string>();
  /** Each read shows all of them, whatever was searched for before. */
  protected readonly playlists$ = merge(
    this.scoutingService.playListFolders$,
    this.searchInput$.pipe(
      debounceTime(PAUSE),
      distinctUntilChanged(),
      map((text) => this.scoutingService.playListFolders$.value.filter(({ name }) => name.includes(text))),
    ),
  );

  /**
   * The choice is cleared before the read: a playlist still chosen from elsewhere would be
   * published again as soon as the new list contains it.
   */
  constructor() {
    closeDialogsOnLeave(this.core);
    this.scoutingService.selectedPlaylist$.next(undefined);
    void this.scoutingService.getPlayListData();
  }

  /**
   * Both are needed. Emptying the list alone would leave the choice as it was, since a chosen
   * entry that is missing from the list keeps its last value.
   */
  ngOnDestroy(): void {
    this.scoutingService.selectedPlaylist$.next(undefined);
    this.scoutingService.playListFolders$.next([]);
  }

  protected addFolder(): void {
    void createPlaylist(this.core, this.scoutingService);
  }

  /**
   * Moving is for single clips, so it isn't offered here. Clips marked as deleted are still part
   * of `videos` and have to be filtered out before sharing.
   */
  protected async openPlaylistOptions(event: Event, playlist: ScoutingPlaylistDto): Promise<void> {
    const option = await askForOption(this.core, event, { hasMoveOption: false });
    if (option === 'edit') await renamePlaylist(this.core, this.scoutingService, playlist);
    if (option === 'delete') await deletePlaylist(this.core, this.scoutingService, playlist);
    if (option === 'share') await this.shareVideosToFolder(shownRecords(playlist.videos));
  }

  protected async openVideoOptions(event: Event, video: PlaylistVideoDto): Promise<void> {
    // `inList` rather than `value`: the chosen playlist may have gone from the list, and then
    // there is nothing left to change. The steps below use only its `id`, as the service reads it
    // again.
    const playlist = this.scoutingService.selectedPlaylist$.inList;
    if (!playlist) return;
    const option = await askForOption(this.core, event);
    if (option === 'edit') await this.renameVideo(playlist, video);
    if (option === 'delete') await this.deleteVideo(playlist, video);
    if (option === 'move') await this.moveVideo(playlist, video);
    if (option === 'share') await this.shareVideosToFolder([video]);
  }

  /**
   * An empty playlist gives an empty array, which passes the check, so the window opens without
   * clips. Only a failed read stops here.
   */
  protected async openVideoModal({ name, videos }: ScoutingPlaylistDto): Promise<void> {
    const clips = await this.readClips(videos.filter(({ deleted }) => !deleted));
    if (!clips) return;
    const modalTitle = `${name} ${this.core.trans.instant('playlist')}`;
    await openClipWindow(this.core, { modalTitle, allClips: clips });
  }

  private async renameVideo({ id }: ScoutingPlaylistDto, video: PlaylistVideoDto): Promise<void> {
    // The text of a clip has two lines, teams and then date with time, which become one for the
    // name field.
    const info = await askForName(this.core, 'Edit video name', video.info.replace('\n', ' '));
    // Undefined ends it without a change.
    if (info === undefined) return;
    // Only `info` is handed over, so the clip's other values stay as they are in the copy read
    // again.
    await this.scoutingService.changePlayList(id, (playlist) => withChangedVideo(playlist, video.pbpId, { info }));
  }

  private async deleteVideo({ id }: ScoutingPlaylistDto, video: PlaylistVideoDto): Promise<void> {
    if (!(await confirmDeletion(this.core, video.info, 'video'))) return;
    // The clip is marked, not taken out of the array. shownRecords then hides it, and withVideos
    // can bring it back when it is added again.
    const remove = (playlist: ScoutingPlaylistDto) => withChangedVideo(playlist, video.pbpId, { deleted: true });
    await this.scoutingService.changePlayList(id, remove);
  }

  /** It leaves its playlist only once the other one has it. */
  private async moveVideo({ id }: ScoutingPlaylistDto, video: PlaylistVideoDto): Promise<void> {
    const { scoutingService } = this;
    const targetId = await choosePlaylist(this.core);
    if (targetId === undefined) return;
    // Within one playlist the first step would find the clip already there and change nothing, and
    // the second would then mark it as deleted: the clip would be gone from view.
    if (targetId === id) return scoutingService.tell('Choose a different Playlist', 'danger');
    // Replaces the default save, which reports success by itself; two steps would otherwise give
    // two messages before the final one.
    const save = (playlist: ScoutingPlaylistDto) => scoutingService.savePlayList(playlist);
    const add = (playlist: ScoutingPlaylistDto) => withVideos(playlist, [video]);
    const remove = (playlist: ScoutingPlaylistDto) => withChangedVideo(playlist, video.pbpId, { deleted: true });
    // The second step runs only if the first returned true. If the second fails, the clip is in
    // both playlists, and moving it again adds no duplicate because withVideos compares the
    // `pbpId`.
    const isMoved =
      (await scoutingService.changePlayList(targetId, add, save)) &&
      (await scoutingService.changePlayList(id, remove, save));
    if (isMoved) scoutingService.tell('Successfully saved video on selected Playlist!');
  }

  private async shareVideosToFolder(videos: PlaylistVideoDto[]): Promise<void> {
    // Only the selected account is offered as a target. Without one, or if it has no team of its
    // own, the user is taken to the team page instead.
    const selectedId = this.core.accountEquipoService.selectedAccountEquipo$.value?.id;
    const accounts = accountsWithMyTeam(this.core).filter(({ id }) => id === selectedId);
    if (!accounts.length) return void this.router.navigateByUrl('/my-team');
    if (!videos.length) return;
    // The clips load while the user is still choosing a folder. If no folder is chosen, what was
    // loaded is dropped.
    const [target, clips] = await Promise.all([askForFolder(this.core, { accounts }), this.readClips(videos)]);
    if (!target || !clips) return;
    // Keeps the order of the playlist, whatever order the answer has, and drops clips that weren't
    // returned: for 7 and 8 with only 8 found, clip 8 remains.
    const found = videos.flatMap(({ pbpId }) => clips.find(({ id }) => id === pbpId) ?? []);
    if (!found.length) return this.scoutingService.tell('These clips no longer exist.', 'danger');
    const { id: folderId } = target.folder;
    const files = found.map((clip) => toNamedFile(clip, folderId));
    // What counts is how many were asked for, not found: two clips of which one is left still go
    // as a list. With a single one, the check above ensures that `files[0]` exists.
    if (videos.length === 1) await this.playersService.addNewFile(folderId, files[0]);
    else await this.playersService.addMultipleFiles(folderId, { files });
  }

  /** Nothing after a failure, which the user is told. */
  private async readClips(videos: PlaylistVideoDto[]): Promise<ScoutingClipDto[] | undefined> {
    // No request without ids; callers get an empty array, which differs from the undefined of a
    // failure.
    if (!videos.length) return [];
    // Joined by commas: 7 and 8 become "7,8".
    const pbpIds = videos.map(({ pbpId }) => pbpId).join();
    try {
      // The `await` matters: if the promise were returned as it is, its rejection would bypass the
      // catch below.
      return await this.core.gameDataService.getScoutingClipsByIds({ pbpIds });
    } catch {
      this.scoutingService.tell('The clips could not be loaded.', 'danger');
      return undefined;
    }
  }
}

/** Its name tells everything, since it is all that a folder of single files shows. */
function toNamedFile(clip: ScoutingClipDto, folderId: number) {
  const { name, s3Url, type, pbpId } = toMyTeamFile(clip, folderId);
  const time = `${clip.halftime} ${formatMinutesSeconds(clip.secondsSinceStartOfGame)}`;
  const event = `${humanizeValue(clip.event)} / ${humanizeValue(clip.phase)}`;
  // Reads as name / date - half and time / event / phase. Only the fields listed here go on to the
  // folder.
  return { name: `${name} / ${clip.gameDate} - ${time} / ${event}`, folderId, s3Url, type, pbpId };
}

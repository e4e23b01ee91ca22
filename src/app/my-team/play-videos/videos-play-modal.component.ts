/*
 * Plays a list of videos one after another and lets the user act on the ticked ones. The clip on
 * show is selectedClip, while selectedClipIndex remembers its place in selectedVideos, and the two
 * must stay in step. Every change of clip goes through selectVideo, which first removes the player
 * and brings in the next one after a short timer. Deleting shortens the list, so the index is
 * worked out again afterwards.
 */
import { Component, inject, Input, type OnDestroy, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  arrowBackCircleOutline,
  cloudDownloadOutline,
  folderOutline,
  playCircleOutline,
  trashOutline,
} from 'ionicons/icons';
import type { MyTeamFileDto } from '../../api/model/my-team.model';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { ownDialog } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { downloadFiles } from '../download-files';
import { FileNameComponent } from '../file-name/file-name.component';
import { accountsWithMyTeam } from '../my-team-dialogs';
import { PlayersService } from '../players.service';
import { shareFiles } from '../share-files';

addIcons({ arrowBackCircleOutline, cloudDownloadOutline, folderOutline, playCircleOutline, trashOutline });

/** Milliseconds for which the former player is gone before the next one is built. */
const CHANGE_OF_PLAYER = 100;

/** Plays the videos of a folder in turn. The ticked ones can be deleted, downloaded or copied. */
@Component({
  selector: 'app-videos-play-modal',
  imports: [FileNameComponent, IconButtonComponent, IonButton, IonIcon, TranslatePipe],
  templateUrl: './videos-play-modal.component.html',
  styleUrl: './videos-play-modal.component.scss',
  host: { '[class.is-mobile]': 'core.isMobileDevice' },
})
export class VideosPlayModalComponent implements OnInit, OnDestroy {
  protected readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  private readonly playersService = inject(PlayersService);
  private readonly router = inject(Router);

  @Input() selectedVideos: MyTeamFileDto[] = [];
  /** Where the videos lie. */
  @Input() selectedFolderId?: number;

  protected selectedClip?: MyTeamFileDto;
  protected isSelectionClicked = true;
  /** The ticked ones by id, in the order in which they were ticked. */
  protected readonly allSelectedVideos = new Map<number, MyTeamFileDto>();
  private selectedClipIndex = 0;
  private changeOfPlayer?: ReturnType<typeof setTimeout>;

  ngOnInit(): void {
    // Inputs are set by now. An empty list leaves the clip undefined.
    this.selectedClip = this.selectedVideos[0];
  }

  ngOnDestroy(): void {
    // Stops a change that is still pending from setting a clip after the dialog has closed.
    clearTimeout(this.changeOfPlayer);
  }

  /** Starts it from its beginning, also when it was playing already. */
  protected selectVideo(video: MyTeamFileDto | undefined, index: number): void {
    // Of two quick choices only the later may start, so the first one's timer is dropped.
    clearTimeout(this.changeOfPlayer);
    // Leaving the clip empty for a moment is what makes the same video start anew; setting it to
    // the same object would change nothing. Without a video it stays empty.
    this.selectedClip = undefined;
    this.selectedClipIndex = index;
    if (video) this.changeOfPlayer = setTimeout(() => (this.selectedClip = video), CHANGE_OF_PLAYER);
  }

  protected playNextVideo(): void {
    const next = this.selectedClipIndex + 1;
    // Stops after the last one: with three videos and index 2, next is 3 and nothing happens.
    if (next < this.selectedVideos.length) this.selectVideo(this.selectedVideos[next], next);
  }

  protected getSelectedVideos(video: MyTeamFileDto): void {
    // Delete returns false if the video wasn't ticked, and only then is it added. Ticking it again
    // later puts it at the end of the order.
    if (!this.allSelectedVideos.delete(video.id)) this.allSelectedVideos.set(video.id, video);
  }

  protected async onDeleteVideosClick(): Promise<void> {
    const title = 'Are you sure you want to delete selected videos';
    await ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) void this.deleteVideos();
    });
  }

  protected async downloadVideos(): Promise<void> {
    await downloadFiles(this.core, 'Download Video', [...this.allSelectedVideos.values()]);
  }

  protected async addVideosToFolderClick(): Promise<void> {
    const accounts = accountsWithMyTeam(this.core);
    if (!accounts.length) {
      // The dialog is closed before the navigation, so it doesn't stay on top of the page that
      // opens.
      await this.dialog.dismiss();
      await this.router.navigateByUrl('/my-team');
      return;
    }
    // A function, so the ticks are read when it is called, and each call gives new copies that can
    // be renamed without touching the videos in the list.
    const toFiles = () => [...this.allSelectedVideos.values()].map((video) => ({ ...video }));
    const isShared = await shareFiles(this.core, this.playersService, { accounts, toFiles, startsOver: true });
    // The ticks stay if nothing was shared, so the user can try again.
    if (isShared) this.allSelectedVideos.clear();
  }

  protected back(): void {
    void this.dialog.dismiss();
  }

  private async deleteVideos(): Promise<void> {
    // The ids are copied before the request, so ticks changed while it runs don't alter which
    // videos leave the list.
    const deleted = new Set(this.allSelectedVideos.keys());
    await this.playersService.deleteFiles(this.selectedFolderId!, [...deleted].join());
    // Read after the request, as playback may have moved on, but before the filter, while the
    // index still fits the old list.
    const current = this.selectedVideos[this.selectedClipIndex];
    this.selectedVideos = this.selectedVideos.filter(({ id }) => !deleted.has(id));
    this.selection();
    // If the current video is still there, it plays on and only its index moves: with A, B, C and
    // C playing, deleting A turns 2 into 1. If it was deleted, playback starts over with the first
    // one left, or the player goes away when none is.
    const index = this.selectedVideos.indexOf(current);
    if (index < 0) this.selectVideo(this.selectedVideos[0], 0);
    else this.selectedClipIndex = index;
  }

  private selection(): void {
    this.allSelectedVideos.clear();
    // Flips the mode rather than setting it, so the result depends on what it was before.
    this.isSelectionClicked = !this.isSelectionClicked;
  }
}

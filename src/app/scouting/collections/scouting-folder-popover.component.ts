/*
 * Lists the watchlist folders or the playlists of ScoutingService, and hands the entry the user
 * picks back to whoever opened the popover as the result of the dialog. The template reads the
 * service's subjects through the async pipe, so it follows each list they publish while the
 * popover is open. Creating, renaming and deleting run in further dialogs on top of this one.
 * Picking an entry, closing, or renaming a playlist while a listed one is selected ends the
 * popover.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline, ellipsisVertical, listOutline } from 'ionicons/icons';
import type { ScoutingPlaylistDto, WatchlistFolderDto } from '../../api/model/scouting.model';
import { CoreService } from '../../core/core.service';
import { ownDialog } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import {
  askForOption,
  createPlaylist,
  createWatchlistFolder,
  deletePlaylist,
  renamePlaylist,
} from './collection-dialogs';
import { ScoutingService } from './scouting.service';

// The template names its icons as strings, and Ionic finds them only once they are registered:
// `addOutline` here answers to `add-outline` there.
addIcons({ addOutline, closeOutline, ellipsisVertical, listOutline });

/** The watchlist folders or the playlists, on a phone. Closes with the one that the user picks. */
@Component({
  selector: 'app-scouting-folder-popover',
  imports: [AsyncPipe, IconButtonComponent, IonButton, IonIcon, TranslatePipe],
  template: `
    <div class="heading">
      <h2>{{ (isWatchList ? 'Folders' : 'Playlist') | translate }}</h2>
      <ion-button
        [attr.aria-label]="(isWatchList ? 'Create Watchlist' : 'Create Playlist') | translate"
        (click)="add()"
      >
        <ion-icon slot="icon-only" name="add-outline" aria-hidden="true" />
      </ion-button>
      <button appIcon="close-outline" [attr.aria-label]="'Close' | translate" (click)="close()"></button>
    </div>
    <hr />
    <ul>
      @if (isWatchList) {
        @for (folder of scoutingService.watchListFolders$ | async; track folder.id) {
          <li [class.selected]="folder.id === selectedWatchlistFolder?.id">
            <button class="pick" type="button" (click)="pick(folder)">
              <img src="/assets/svg/folder.svg" alt="" />{{ folder.name }}
            </button>
          </li>
        }
      } @else {
        @for (playlist of scoutingService.playListFolders$ | async; track playlist.id) {
          <li [class.selected]="playlist.id === selectedPlaylistFolder?.id">
            <button class="pick" type="button" (click)="pick(playlist)">
              <ion-icon name="list-outline" aria-hidden="true" />{{ playlist.name }}
            </button>
            <button
              appIcon="ellipsis-vertical"
              [attr.aria-label]="('Options' | translate) + ' ' + playlist.name"
              (click)="openVideoOptions($event, playlist)"
            ></button>
          </li>
        }
      }
    </ul>
  `,
  styleUrls: ['../../core/header/full-screen-list.scss', './scouting-folder-popover.scss'],
})
export class ScoutingFolderPopoverComponent {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  protected readonly scoutingService = inject(ScoutingService);

  /**
   * Decides which of the two lists is shown and what the add button creates.
   */
  @Input() isWatchList = false;
  /**
   * Of both selected entries only the `id` is compared, so an older copy still marks the right
   * row.
   */
  @Input() selectedWatchlistFolder?: WatchlistFolderDto | null;
  @Input() selectedPlaylistFolder?: ScoutingPlaylistDto | null;

  protected pick(folder?: WatchlistFolderDto | ScoutingPlaylistDto): void {
    void this.dialog.dismiss(folder);
  }

  /**
   * Dismisses without data, which is how the opener can tell this from a pick.
   */
  protected close(): void {
    void this.dialog.dismiss();
  }

  /**
   * Nothing waits for the dialog here: the popover stays open, and a new entry appears once the
   * service publishes a list that has it.
   */
  protected add(): void {
    const create = this.isWatchList ? createWatchlistFolder : createPlaylist;
    void create(this.core, this.scoutingService);
  }

  /** After a new name the page goes on with its playlist, if it has one. */
  protected async openVideoOptions(event: Event, playlist: ScoutingPlaylistDto): Promise<void> {
    const option = await askForOption(this.core, event, { hasMoveOption: false, hasShareOption: false });
    if (option === 'delete') await deletePlaylist(this.core, this.scoutingService, playlist);
    // After a deletion, or when no option was chosen, the popover stays open.
    if (option !== 'edit') return;
    const isRenamed = await renamePlaylist(this.core, this.scoutingService, playlist);
    // Looked up anew by `id`, because the input still holds the copy from before the renaming.
    // Without a selected playlist the `id` is undefined, nothing matches and the popover stays
    // open.
    const selected = this.scoutingService.playListFolders$.value.find(
      ({ id }) => id === this.selectedPlaylistFolder?.id,
    );
    // The selected playlist is handed over, not the renamed one: with 2 selected and 1 renamed,
    // the popover closes with 2.
    if (isRenamed && selected) this.pick(selected);
  }
}

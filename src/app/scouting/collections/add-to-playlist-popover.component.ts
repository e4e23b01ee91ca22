/*
 * Lists the playlists that the scouting service holds and closes with the id of the tapped one, or
 * with nothing after "Close". Opening it has the service read the lists, and the rows follow the
 * service's stream. The page below uses the same service, so creating a playlist from here must
 * take care of what is selected there.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, type OnInit } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, listOutline } from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { ownDialog } from '../../core/openers';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { createPlaylist } from './collection-dialogs';
import { ScoutingService } from './scouting.service';

addIcons({ addOutline, listOutline });

/** Asks for the playlist that clips go into, and closes with its id. */
@Component({
  selector: 'app-add-to-playlist-popover',
  imports: [AsyncPipe, IonButton, IonIcon, TooltipDirective, TranslatePipe],
  template: `
    <div class="heading">
      <h2>{{ 'Select a Playlist' | translate }}</h2>
      <ion-button [appTooltip]="'Add new Playlist' | translate" (click)="addPlaylist()">
        <ion-icon slot="icon-only" name="add-outline" [attr.aria-label]="'Add new Playlist' | translate" />
      </ion-button>
    </div>
    <hr />
    <p>{{ 'Select the playlist where you want to add the videos' | translate }}</p>
    <ul>
      @for (playlist of scoutingService.playListFolders$ | async; track playlist.id) {
        <li>
          <button type="button" (click)="close(playlist.id)">
            <ion-icon name="list-outline" aria-hidden="true" />
            {{ playlist.name }}
          </button>
        </li>
      }
    </ul>
    <div class="buttons">
      <ion-button fill="clear" (click)="close()">{{ 'Close' | translate }}</ion-button>
    </div>
  `,
  styleUrl: './add-to-popover.scss',
})
export class AddToPlaylistPopoverComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  protected readonly scoutingService = inject(ScoutingService);

  /**
   * Not awaited, as the rows come from the stream and not from this call.
   */
  ngOnInit(): void {
    void this.scoutingService.getPlayListData();
  }

  /** The new one is for the clips: the page below goes on with the playlist that it shows. */
  protected async addPlaylist(): Promise<void> {
    const { playListFolders$, selectedPlaylist$ } = this.scoutingService;
    // Only the id is remembered, because the records may have been replaced by the time it is
    // needed.
    const shownId = selectedPlaylist$.value?.id;
    await createPlaylist(this.core, this.scoutingService);
    // Steps in only if the selection is empty after the creation. If playlist 4 was shown, its
    // current record is looked up and selected again; if it is gone, or none was shown, the
    // selection stays empty.
    if (!selectedPlaylist$.value) selectedPlaylist$.next(playListFolders$.value.find(({ id }) => id === shownId));
  }

  /**
   * Without an id the opener gets undefined and adds nothing.
   */
  protected close(playlistId?: number): void {
    void this.dialog.dismiss(playlistId);
  }
}

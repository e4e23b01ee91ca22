import { AsyncPipe } from '@angular/common';
import { Component, inject, Input, type OnInit } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, listOutline } from 'ionicons/icons';
import type { PlaylistVideoDto, ScoutingPlaylistDto } from '../../api/model/scouting.model';
import { CoreService } from '../../core/core.service';
import { ownDialog } from '../../core/openers';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { createPlaylist } from './collection-dialogs';
import { withVideos } from './records';
import { ScoutingService } from './scouting.service';

addIcons({ addOutline, listOutline });

/** Asks for the playlist that clips go into, and closes with it as it then should be saved. */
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
          <button type="button" (click)="choose(playlist)">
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

  @Input() selectedVideos: readonly PlaylistVideoDto[] = [];

  ngOnInit(): void {
    void this.scoutingService.getPlayListData();
  }

  protected addPlaylist(): void {
    void createPlaylist(this.core, this.scoutingService);
  }

  protected choose(playlist: ScoutingPlaylistDto): void {
    void this.dialog.dismiss(withVideos(playlist, this.selectedVideos));
  }

  protected close(): void {
    void this.dialog.dismiss();
  }
}

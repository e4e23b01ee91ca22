import { AsyncPipe } from '@angular/common';
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormControl, FormsModule, ReactiveFormsModule } from '@angular/forms';
import { IonButton, IonIcon, IonInput } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline } from 'ionicons/icons';
import type { WatchlistDto, WatchlistFolderDto } from '../../api/model/scouting.model';
import { CoreService } from '../../core/core.service';
import { ownDialog } from '../../core/openers';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { createWatchlistFolder, type SavedSelection } from './collection-dialogs';
import { ScoutingService } from './scouting.service';

addIcons({ addOutline });

/** Asks for a name and a folder for a selection, and closes with the folder as it then should be saved. */
@Component({
  selector: 'app-add-to-watchlist-popover',
  imports: [
    AsyncPipe,
    FormsModule,
    IonButton,
    IonIcon,
    IonInput,
    NgSelectComponent,
    ReactiveFormsModule,
    TooltipDirective,
    TranslatePipe,
  ],
  template: `
    <h2>{{ 'Select a Watchlist Folder' | translate }}</h2>
    <hr />
    <p>{{ 'Select a Watchlist Folder and enter a name' | translate }}</p>
    <ion-input [aria-label]="'Name' | translate" [formControl]="nameFc" [placeholder]="'Name' | translate" />
    <div class="heading">
      <span>{{ 'Select a Watchlist' | translate }}</span>
      <ion-button [appTooltip]="'Add new Watchlist' | translate" (click)="addFolder()">
        <ion-icon slot="icon-only" name="add-outline" [attr.aria-label]="'Add new Watchlist' | translate" />
      </ion-button>
    </div>
    <ng-select
      appendTo="body"
      bindLabel="name"
      bindValue="id"
      class="field"
      [ariaLabel]="'Select a Folder' | translate"
      [clearable]="false"
      [items]="(scoutingService.watchListFolders$ | async) ?? []"
      [placeholder]="'Select a Folder' | translate"
      [(ngModel)]="selectedWatchlist"
    />
    <div class="buttons">
      <ion-button fill="clear" (click)="close()">{{ 'Close' | translate }}</ion-button>
      <ion-button (click)="confirm()">{{ 'Confirm' | translate }}</ion-button>
    </div>
  `,
  styleUrl: './add-to-popover.scss',
})
export class AddToWatchlistPopoverComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  protected readonly scoutingService = inject(ScoutingService);

  @Input({ required: true }) selectedFilters!: SavedSelection;

  protected readonly nameFc = new FormControl('', { nonNullable: true });
  /** The folder's id: each read brings new records. */
  protected selectedWatchlist?: number;

  ngOnInit(): void {
    void this.scoutingService.getWatchListData();
  }

  protected addFolder(): void {
    void createWatchlistFolder(this.core, this.scoutingService);
  }

  protected confirm(): void {
    const folder = this.scoutingService.watchListFolders$.value.find(({ id }) => id === this.selectedWatchlist);
    if (!folder) return;
    const added: WatchlistDto = { id: null, name: this.nameFc.value, deleted: false, ...this.selectedFilters };
    const changed: WatchlistFolderDto = { ...folder, watchlists: [...folder.watchlists, added] };
    void this.dialog.dismiss(changed);
  }

  protected close(): void {
    void this.dialog.dismiss();
  }
}

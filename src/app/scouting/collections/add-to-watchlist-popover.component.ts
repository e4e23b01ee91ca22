/*
 * Asks for a name and a folder and hands both back as the result of the dialog. The folders come
 * from the stream of the scouting service, which is asked to read them on opening, and a new
 * folder can be created on the way. "Confirm" needs a chosen folder, whereas "Close" ends the
 * dialog without a result, upon which `addToWatchlist` saves nothing.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, type OnInit } from '@angular/core';
import { FormControl, FormsModule, ReactiveFormsModule } from '@angular/forms';
import { IonButton, IonIcon, IonInput } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline } from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { ownDialog } from '../../core/openers';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { createWatchlistFolder } from './collection-dialogs';
import { ScoutingService } from './scouting.service';

addIcons({ addOutline });

/** Asks where a selection is kept, and closes with `{ folderId, name }`. The name may be empty. */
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

  /**
   * `nonNullable` types the value as a string and makes a reset return to the empty text instead
   * of null, which fits the `name: string` that the opener expects.
   */
  protected readonly nameFc = new FormControl('', { nonNullable: true });
  /** The folder's id: each read brings new records. */
  protected selectedWatchlist?: number;

  /**
   * Runs in the background. Until the stream has a value the async pipe yields null, which `?? []`
   * in the template turns into an empty list.
   */
  ngOnInit(): void {
    void this.scoutingService.getWatchListData();
  }

  /**
   * Leaves `selectedWatchlist` as it is, so the user still has to pick the new folder from the
   * list.
   */
  protected addFolder(): void {
    void createWatchlistFolder(this.core, this.scoutingService);
  }

  /**
   * Without a folder nothing happens and the dialog stays open. The test is for undefined and not
   * for a falsy value, so an id of 0 would be accepted.
   */
  protected confirm(): void {
    const folderId = this.selectedWatchlist;
    if (folderId !== undefined) void this.dialog.dismiss({ folderId, name: this.nameFc.value });
  }

  protected close(): void {
    void this.dialog.dismiss();
  }
}

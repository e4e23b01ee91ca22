/*
 * Offers the actions for a playlist or a clip as a menu and closes with the one that was tapped.
 * The opener decides through the inputs whether moving and sharing appear, and carries out the
 * action itself.
 */
import { Component, Input } from '@angular/core';
import { IonItem, IonLabel, IonList } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { ownDialog } from '../../core/openers';
import type { ListOption } from './collection-dialogs';

/** What can be done with a playlist or a clip. Closes with the choice. */
@Component({
  selector: 'app-video-options-popover',
  imports: [IonItem, IonLabel, IonList, TranslatePipe],
  template: `
    <ion-list lines="none">
      <ion-item button [detail]="false" (click)="optionSelected('edit')">
        <ion-label>{{ 'Edit' | translate }}</ion-label>
      </ion-item>
      <ion-item button [detail]="false" (click)="optionSelected('delete')">
        <ion-label color="danger">{{ 'Delete' | translate }}</ion-label>
      </ion-item>
      @if (hasMoveOption) {
        <ion-item button [detail]="false" (click)="optionSelected('move')">
          <ion-label>{{ 'Move to Playlist' | translate }}</ion-label>
        </ion-item>
      }
      @if (hasShareOption) {
        <ion-item button [detail]="false" (click)="optionSelected('share')">
          <ion-label>{{ 'Share to a folder' | translate }}</ion-label>
        </ion-item>
      }
    </ion-list>
  `,
})
export class VideoOptionsPopoverComponent {
  private readonly dialog = ownDialog();

  /**
   * Both are offered unless the opener turns them off; editing and deleting are always there. A
   * whole playlist, for instance, is opened without moving.
   */
  @Input() hasMoveOption = true;
  @Input() hasShareOption = true;

  /**
   * The value is what callers compare with 'edit', 'delete', 'move' and 'share', so a new entry in
   * the template needs a branch there as well.
   */
  protected optionSelected(option: ListOption): void {
    void this.dialog.dismiss(option);
  }
}

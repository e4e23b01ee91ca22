/*
 * Shows one of two messages in a popover, depending on the video's status and the grants of the
 * selected account. Both ways out dismiss it: cancelling passes no data, while choosing a file
 * passes the game's id and then starts the upload.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { VideoStatus } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { chooseFile } from '../choose-file';

/** Takes the place of a match report whose video isn't there yet. Closes with the game's id once a file is chosen. */
@Component({
  selector: 'app-upload-video-popup',
  imports: [IonButton, TranslatePipe],
  template: `
    @if (canUpload) {
      <h2>{{ 'Please upload the video' | translate }}</h2>
      <hr />
      <p>{{ 'To look the match report, you need first to upload the video of the game.' | translate }}</p>
      <div class="buttons">
        <ion-button fill="clear" (click)="onCancel()">{{ 'Cancel' | translate }}</ion-button>
        <ion-button (click)="onUploadVideoClick()">{{ 'Upload video' | translate }}</ion-button>
      </div>
    } @else {
      <h2>{{ 'Video is still not ready' | translate }}</h2>
      <hr />
      <p>{{ 'Please check it again a bit later' | translate }}</p>
      <div class="buttons">
        <ion-button fill="clear" (click)="onCancel()">{{ 'Close' | translate }}</ion-button>
      </div>
    }
  `,
})
export class UploadVideoPopupComponent {
  private readonly core = inject(CoreService);

  @Input() gameIdInput = 0;
  @Input() videoStatus?: VideoStatus;

  /**
   * Needs both grants and the status 'absent'. With another status, an unset one included, the
   * template falls back to the message that has just a Close button.
   */
  protected get canUpload(): boolean {
    // With no account selected the list is empty, so the check below finds no grant and the answer
    // is false.
    const grants = this.core.accountEquipoService.selectedAccountEquipo$.value?.grants ?? [];
    const mayUpload = ['create_game', 'manage_teams'].every((grant) => grants.includes(grant));
    return mayUpload && this.videoStatus === 'absent';
  }

  protected onCancel(): void {
    void this.core.popoverCtrl.dismiss();
  }

  protected onUploadVideoClick(): void {
    chooseFile((file) => void this.upload(file));
  }

  /** The upload goes on without this dialog. The list shows how it goes. */
  private async upload(file: File): Promise<void> {
    const { gameDataService, popoverCtrl } = this.core;
    // Awaited first, so the upload begins after the popover has been dismissed.
    await popoverCtrl.dismiss(this.gameIdInput);
    // A rejection ends here: the caller discards this promise with void, so it would otherwise
    // surface as unhandled.
    await gameDataService.videoUpload(this.gameIdInput, file).catch(() => undefined);
  }
}

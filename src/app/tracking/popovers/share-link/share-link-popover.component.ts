/*
 * Shows the public address of the running game as a link, with a button to copy it and one to
 * close the pop-up. The address is worked out from the game's hash as that arrives. The async pipe
 * in the template is what subscribes, and on the way the stream leaves the latest address in a
 * plain field, where copy() picks it up.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton, type PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { map, tap } from 'rxjs';
import type { GameMode } from '../../../api/model/game.model';
import { CoreService } from '../../../core/core.service';
import { showIconToast } from '../../../core/feedback/toasts';
import { showDialog } from '../../../core/openers';
import { publicGameAddress } from '../../public-game-address';

/** Hands out the address under which anybody can follow the running game. */
@Component({
  selector: 'app-sharelink-popover',
  imports: [AsyncPipe, IonButton, TranslatePipe],
  template: `
    <h2>{{ 'Game Share Link' | translate }}</h2>
    <p>{{ 'This is the game realtime share link:' | translate }}</p>
    @if (shareLink$ | async; as link) {
      <a [href]="link" target="_blank" rel="noopener">{{ link }}</a>
    }
    <div class="buttons">
      <ion-button fill="outline" (click)="copy()">{{ 'Copy' | translate }}</ion-button>
      <ion-button (click)="close()">{{ 'Close' | translate }}</ion-button>
    </div>
  `,
  styles: `
    a {
      overflow-wrap: anywhere;
    }
  `,
})
export class SharelinkPopoverComponent {
  private readonly core = inject(CoreService);

  /**
   * Written by the `tap` in `shareLink$`, so it depends on the template's subscription: without
   * one it would stay empty.
   */
  shareLink = '';
  /** Empty until the back end knows the game. */
  readonly shareLink$ = this.core.gameService.gameHash$.pipe(
    map((hash) => (hash ? publicGameAddress(this.core.gameService.gameId!, hash) : '')),
    tap((link) => (this.shareLink = link)),
  );

  /** Only a game that is tracked live can be followed. */
  static async Open(popoverController: PopoverController, liveMode: GameMode | undefined): Promise<void> {
    // An undefined mode is turned away as well, and the caller isn't told that nothing opened.
    if (liveMode !== 'LIVE_MODE') return;
    await showDialog(popoverController, { component: SharelinkPopoverComponent, cssClass: 'global__timer-popover' });
  }

  /** Browsers have no clipboard for pages that come without encryption. */
  async copy(): Promise<void> {
    const { toastCtrl, trans } = this.core;
    try {
      // Where there is no clipboard the access to `writeText` throws, and a refused permission
      // rejects. The `await` inside the `try` brings both to the same message.
      await navigator.clipboard.writeText(this.shareLink);
    } catch {
      await showIconToast(toastCtrl, 'danger', trans.instant('The link could not be copied.'), 5_000);
    }
  }

  close(): void {
    void this.core.popoverCtrl.dismiss();
  }
}

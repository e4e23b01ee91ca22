import { Component, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular';
import { CoreService } from '../../core/core.service';
import type { GuardedPage } from '../../core/guards/can-deactivate.guard';
import { SharelinkPopoverComponent } from '../popovers/share-link/share-link-popover.component';

/** Frames the pages of the running game, and holds the user there until it has ended. */
@Component({
  selector: 'app-main',
  imports: [IonRouterOutlet],
  template: '<ion-router-outlet [swipeGesture]="false" />',
})
export class GameManageShellComponent implements GuardedPage {
  private readonly core = inject(CoreService);

  constructor() {
    // The statistics open without a network too, and so do the past games and the sign-in, to which the end leads.
    const pages = [
      import('./advanced-stats-container.component'),
      import('./play-by-play-container.component'),
      import('../../past-games/search/search-games.routes'),
      import('../../accounts/auth/auth.routes'),
      import('../../accounts/auth/login/login.routes'),
    ];
    void Promise.all(pages).catch(() => undefined);
    // "Back" after the end leads here once more.
    if (this.canDeactivate()) return;
    void SharelinkPopoverComponent.Open(this.core.popoverCtrl, this.core.gameService.liveMode);
  }

  canDeactivate(): boolean {
    const { handballTimerService, videoTrackerService } = this.core;
    return videoTrackerService.gameEnded$.value || handballTimerService.gameEnded$.value;
  }
}

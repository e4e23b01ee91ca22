/*
 * Loads the game named in the route and passes it on to the view, or remembers that loading
 * failed. The game is not taken from the call's result but from the shared game$, which may still
 * hold another one. It is therefore let through only if its id is that of the route.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { HistoricStatsContainerComponent } from '../historic/historic-stats-container.component';

/** The statistics of one stored game. */
@Component({
  selector: 'app-stored-game',
  imports: [AsyncPipe, HeaderContainerComponent, HistoricStatsContainerComponent, IonButton, IonContent, TranslatePipe],
  templateUrl: './stored-game.page.html',
})
export class StoredGamePage {
  private readonly core = inject(CoreService);

  protected hasFailed = false;
  /** A corrected event brings the game once more. */
  protected readonly game$ = this.core.gameDataService.game$.pipe(
    map((game) => (game?.id === this.gameId ? game : null)),
  );
  /**
   * Read by game$ on each emission, so it has to be set before the game is read.
   */
  private gameId = 0;

  constructor() {
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => {
        this.gameId = Number(params.get('id'));
        void this.readGame();
      });
  }

  protected async readGame(): Promise<void> {
    // Without the grant nothing is requested, and hasFailed stays as it was.
    if (!this.core.userService.checkForGrant('view_game')) return;
    // Cleared first, so that another attempt does not show the failure of the last one.
    this.hasFailed = false;
    try {
      await this.core.gameDataService.readGame(this.gameId, null, true, true);
    } catch {
      this.hasFailed = true;
    }
  }
}

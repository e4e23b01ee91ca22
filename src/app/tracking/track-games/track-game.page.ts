/*
 * Shows the scheduled games of the selected team account and opens the dialog that starts one.
 * Asking and showing are separate: readGames only sends the request, and the answer arrives
 * through gameFilter$. The constructor subscribes to that stream before it sets up the reads, so
 * an answer finds its listener in place.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { refreshOutline } from 'ionicons/icons';
import { combineLatest, distinctUntilChanged, filter, map, skip } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { closeDialogsOnLeave } from '../../core/openers';
import type { GameListItem } from '../../game-engine/data/game-list';
import { TeamsConfirmComponent } from './teams-confirm.component';
import { TrackGameTableComponent } from './track-game-table.component';

addIcons({ refreshOutline });

/** The scheduled games, each to be started by those who track it. */
@Component({
  selector: 'app-track-game',
  imports: [HeaderContainerComponent, IonButton, IonContent, IonIcon, TrackGameTableComponent, TranslatePipe],
  template: `
    <app-header-container [headerTitle]="'Track Games' | translate" />
    <ion-content>
      <div class="toolbar">
        <ion-button fill="outline" (click)="readGames()">
          <ion-icon slot="start" name="refresh-outline" aria-hidden="true" />
          {{ 'Refresh' | translate }}
        </ion-button>
      </div>
      @if (games) {
        <app-track-game-table class="card" [rows]="games" (selectedGame$)="onGameSelected($event)" />
      } @else {
        <p class="card state">{{ 'The games are not here yet. "Refresh" asks for them again.' | translate }}</p>
      }
    </ion-content>
  `,
  styles: `
    .toolbar {
      display: flex;
      justify-content: flex-end;
      margin: var(--vel-space-1);
    }

    .card {
      margin: var(--vel-space-1);
    }
  `,
})
export class TrackGamePage {
  private readonly core = inject(CoreService);

  /** None until they have been read: what was listed before may be past games, or those of another team account. */
  protected games?: GameListItem[];

  constructor() {
    const { accountEquipoService, gameDataService } = this.core;
    closeDialogsOnLeave(this.core);
    // Drops the value that the stream replays on subscribing. This counts on there being one;
    // otherwise the first real answer would be lost. An answer without a list leaves games
    // undefined, which brings back the note in the template.
    gameDataService.gameFilter$.pipe(skip(1), takeUntilDestroyed()).subscribe((games) => {
      // Past games come by the same stream. Only they have a status.
      this.games = games?.filter(({ gameStatus }) => !gameStatus);
    });
    // A new account object with the same id doesn't cause another read. Since repeats are dropped
    // before missing ids are, 7, none, 7 does read twice.
    const accountEquipoId$ = accountEquipoService.selectedAccountEquipo$.pipe(
      map((accountEquipo) => accountEquipo?.id),
      distinctUntilChanged(),
      filter(Boolean),
    );
    // Fires once both have a value, then whenever either changes. The values themselves aren't
    // used. This has to stay in the constructor, as inject and takeUntilDestroyed need its
    // injection context.
    combineLatest([accountEquipoId$, inject(ActivatedRoute).paramMap])
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.readGames());
  }

  protected readGames(): void {
    const { gameDataService, userService } = this.core;
    // Without the grant nothing is requested and the list stays as it is.
    if (userService.checkForGrant('track_game')) void gameDataService.readScheduledGamesForFilter();
  }

  protected onGameSelected(gameId: number): Promise<void> {
    return TeamsConfirmComponent.Open(this.core.popoverCtrl, gameId);
  }
}

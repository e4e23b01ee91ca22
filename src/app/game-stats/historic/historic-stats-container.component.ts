import { Component, inject, Input } from '@angular/core';
import { IonContent, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircleOutline } from 'ionicons/icons';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { GameStatsComponent } from '../page/game-stats.component';

addIcons({ alertCircleOutline });

/**
 * The statistics of a stored game, counted on this device from its play-by-play. Every new record of the game is
 * counted anew from its start; tabs and choices stay.
 */
@Component({
  selector: 'app-historic-stats-container',
  imports: [GameStatsComponent, IonContent, IonIcon, TranslatePipe],
  template: `
    <ion-content>
      @if (isUnreadable) {
        <div class="card state error">
          <ion-icon name="alert-circle-outline" aria-hidden="true" />
          <p>{{ 'The statistics could not be read' | translate }}</p>
        </div>
      } @else if (game) {
        <app-game-stats [editable]="editable" [game]="game" [isPublic]="isPublic" />
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
  `,
})
export class HistoricStatsContainerComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  @Input() editable = true;
  @Input() isPublic = false;
  /** Nothing leaves the former game in place. */
  @Input() set game(game: StoredGameDto | null | undefined) {
    if (!game) return;
    this.heldGame = game;
    try {
      this.replayPlayByPayEvents();
      this.isUnreadable = false;
    } catch (error) {
      // What the consumers hold now may be another game's.
      this.isUnreadable = true;
      this.logger.error('HistoricStatsContainerComponent - the game cannot be counted', error);
    }
  }
  get game(): StoredGameDto | undefined {
    return this.heldGame;
  }

  protected isUnreadable = false;
  private heldGame?: StoredGameDto;

  /** In one go: nothing else may reach the consumers between two records. */
  replayPlayByPayEvents(): void {
    if (this.heldGame) this.core.houseKeepingService.recalculateStats(this.heldGame);
  }
}

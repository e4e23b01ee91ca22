import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { GameStatsComponent } from '../../game-stats/page/game-stats.component';
import { RunningScoreBoardComponent } from './running-score-board.component';

/** The running game in numbers. */
@Component({
  selector: 'app-game-advanced-stats',
  imports: [GameStatsComponent, IonContent, RunningScoreBoardComponent],
  template: `
    <app-running-score-board location="AD_STATS" />
    <ion-content><app-game-stats /></ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class GameAdvancedStatsComponent {}

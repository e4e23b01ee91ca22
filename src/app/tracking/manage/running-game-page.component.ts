/*
 * Shows the running game's score board above a notice that the page is not available yet. Clock,
 * names and scores reach the board through async pipes, and the route tells it which page it
 * stands on.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { ScoreBoardComponent } from '../score-board/score-board.component';

/** Holds the place of a page about the running game: the score board leads back to it. */
@Component({
  selector: 'app-running-game-page',
  imports: [AsyncPipe, IonContent, ScoreBoardComponent, TranslatePipe],
  template: `
    <app-score-board
      [timerModel]="core.handballTimerService.gameCounter$ | async"
      [homeTeamName]="game.homeName$ | async"
      [visitorName]="game.visitorName$ | async"
      [homeScore]="game.homeScore$ | async"
      [visitorScore]="game.visitorScore$ | async"
      [scoreBoardLocation]="location"
    />
    <ion-content>
      <div class="state">
        <p>{{ 'This page is not available yet.' | translate }}</p>
      </div>
    </ion-content>
  `,
  styles: `
    .state {
      min-height: 100%;
    }
  `,
})
export class RunningGamePageComponent {
  protected readonly core = inject(CoreService);
  /**
   * Has to stay below core, because fields are initialised in order and this one reads it.
   */
  protected readonly game = this.core.gameService;
  /**
   * Read once from the route's data. The type is asserted and not checked, so a route that uses
   * this component must carry a location.
   */
  protected readonly location: 'PBP' | 'AD_STATS' = inject(ActivatedRoute).snapshot.data['location'];
}

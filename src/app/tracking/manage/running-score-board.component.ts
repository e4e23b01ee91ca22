/*
 * Binds the score board to the running game. The clock comes straight from the timer service,
 * names and scores from a helper that finds the streams by name. Under OnPush it is the async
 * pipes that have the view redrawn when a value arrives.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { GameStateHelper } from '../game-state-helper';
import { ScoreBoardComponent, type ScoreBoardLocation } from '../score-board/score-board.component';

/** The score board of the pages about the running game, from which the game can be run too. */
@Component({
  selector: 'app-running-score-board',
  imports: [AsyncPipe, ScoreBoardComponent],
  template: `
    <app-score-board
      [timerModel]="core.handballTimerService.gameCounter$ | async"
      [homeTeamName]="game.getObservableByName('homeName$') | async"
      [visitorName]="game.getObservableByName('visitorName$') | async"
      [homeScore]="game.getObservableByName('homeScore$') | async"
      [visitorScore]="game.getObservableByName('visitorScore$') | async"
      [scoreBoardLocation]="location"
    />
  `,
  styles: `
    :host {
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RunningScoreBoardComponent {
  protected readonly core = inject(CoreService);

  /**
   * Goes on to the board unchanged; a template that leaves it out does not compile.
   */
  @Input({ required: true }) location!: ScoreBoardLocation;

  /**
   * Each board has its own helper, created after core because it reads the game service from
   * there.
   */
  protected readonly game = new GameStateHelper(this.core.gameService, inject(Logger));
}

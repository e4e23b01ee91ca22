/*
 * Puts a running game on the screen by offering the services' streams to the template and leaving
 * the taps to the inherited handlers. On opening, the loading overlay goes first, then the team
 * colours are read, and last the clock is set back if the game has not begun. Field initialisers
 * run from top to bottom after those of the base class, so `core` is ready for them, and `teams$`
 * has to stay below the streams it uses.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import { map } from 'rxjs';
import { TeamStatsStateHelper } from '../game-state-helper';
import { EasyStatsTableComponent } from '../panels/easy-stats-table.component';
import { ScoreBoardComponent } from '../score-board/score-board.component';
import { OverviewStatsTransformerPipe } from '../shared/overview-stats-transformer.pipe';
import { EventButtonsComponent } from './event-buttons.component';
import { EventTaps } from './event-taps';
import { TrackedTeamComponent } from './tracked-team.component';

/** Records a running game live: a player is tapped, then what happened. Every tap goes on to the services. */
@Component({
  selector: 'app-game3',
  imports: [
    AsyncPipe,
    EasyStatsTableComponent,
    EventButtonsComponent,
    OverviewStatsTransformerPipe,
    ScoreBoardComponent,
    TrackedTeamComponent,
  ],
  templateUrl: './game3.page.html',
  styleUrl: './game3.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Game3Page extends EventTaps implements OnInit {
  readonly gameTimer$ = this.core.handballTimerService.gameCounter$;
  readonly gameEnded$ = this.core.handballTimerService.gameEnded$;
  readonly isUndoEnabled$ = this.core.eventBufferService.isUndoEnabled$;

  readonly teamStatsStateHelper = new TeamStatsStateHelper(this.core.easyStatsService, this.core.goalConsumerService);

  /**
   * A counter that has no value yet arrives as null and is shown as 0.
   */
  readonly homePossessionsCounter$ = this.core.possessionsConsumerService.homeTeamPossessionsCounter$.pipe(
    map((possessions) => possessions?.counter ?? 0),
  );
  readonly visitorPossessionsCounter$ = this.core.possessionsConsumerService.visitorTeamPossessionsCounter$.pipe(
    map((possessions) => possessions?.counter ?? 0),
  );
  readonly homeTeamOverviewModel$ = this.core.teamOverviewSubConsumerService.homeTeamOverviewModel$;
  readonly visitorTeamOverviewModel$ = this.core.teamOverviewSubConsumerService.visitorTeamOverviewModel$;

  protected readonly teams$ = this.inOrder(
    { marker: 'HOME', teamOverviewModel$: this.homeTeamOverviewModel$ },
    { marker: 'VISITOR', teamOverviewModel$: this.visitorTeamOverviewModel$ },
    this.gameTimer$,
  );

  async ngOnInit(): Promise<void> {
    // Awaited before the colours are loaded, so a slow storage does not keep the overlay on the
    // screen.
    await this.core.gameLoadingService.dismiss();
    await this.loadTeamColors();
    this.resetClock();
  }

  onUndoSelected(): void {
    this.core.eventBufferService.undoPendingChanges();
  }

  protected stopClock(): void {
    this.core.handballTimerService.interruptGame();
  }

  /** Without a game in hand the user must be able to leave, and a game that has begun keeps its time. */
  private resetClock(): void {
    const { handballTimerService } = this.core;
    // Both conditions are read once, at opening. An ended game keeps its final time, even if its
    // first half counts as not started.
    if (!this.gameEnded$.value && handballTimerService.isFirstHalftimeNotStarted) handballTimerService.resetGame();
  }
}

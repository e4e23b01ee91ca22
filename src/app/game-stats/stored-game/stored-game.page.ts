import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, fromEvent, map, startWith } from 'rxjs';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import type { PlayerRef } from '../../stats-library';
import { GameSystemStatsContainerComponent } from '../detail/game-systems/game-system-stats-container.component';
import { HistoricPlayByPlayComponent } from '../detail/play-by-play/historic/historic-play-by-play.component';
import { QuickStatsTeamTeamStatsComponent } from '../detail/quick/quick-stats-team-team-stats/quick-stats-team-team-stats.component';
import { QuickStatsTeamComponent } from '../detail/quick/quick-stats-team/quick-stats-team.component';
import { QuickStatsComponent } from '../detail/quick/quick-stats/quick-stats.component';
import { ShotTransformPipe } from '../detail/shots/shot-transform.pipe';
import { ShotsStatsComponent } from '../detail/shots/shots-stats/shots-stats.component';

/** The statistics of one stored game, counted on this device from its play-by-play. */
@Component({
  selector: 'app-stored-game',
  imports: [
    AsyncPipe,
    GameSystemStatsContainerComponent,
    HeaderContainerComponent,
    HistoricPlayByPlayComponent,
    IonButton,
    IonContent,
    QuickStatsComponent,
    QuickStatsTeamComponent,
    QuickStatsTeamTeamStatsComponent,
    ShotsStatsComponent,
    ShotTransformPipe,
    TranslatePipe,
  ],
  templateUrl: './stored-game.page.html',
  styleUrl: './stored-game.page.scss',
})
export class StoredGamePage {
  private readonly core = inject(CoreService);

  protected game?: StoredGameDto;
  protected roster: PlayerRef[] = [];
  protected hasFailed = false;
  protected readonly mayCorrect = this.core.userService.checkForGrant('manage_teams', true, false);
  protected readonly screenWidth$ = fromEvent(window, 'resize').pipe(
    startWith(null),
    map(() => window.innerWidth),
  );
  /** Everything that the views show of the game at hand. */
  protected readonly stats$ = combineLatest(this.statsStreams());
  private gameId = 0;

  constructor() {
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => {
        this.gameId = Number(params.get('id'));
        void this.readGame();
      });
    // A corrected event brings the game once more.
    this.core.gameDataService.game$.pipe(takeUntilDestroyed()).subscribe((game) => this.show(game));
  }

  protected async readGame(): Promise<void> {
    if (!this.core.userService.checkForGrant('view_game')) return;
    this.hasFailed = false;
    try {
      await this.core.gameDataService.readGame(this.gameId, null, true, true);
    } catch {
      this.hasFailed = true;
    }
  }

  private show(game: StoredGameDto | null): void {
    this.game = game?.id === this.gameId ? game : undefined;
    if (!this.game) return;
    const { gameService, houseKeepingService } = this.core;
    houseKeepingService.recalculateStats(this.game);
    this.roster = [gameService.homePlayers$, gameService.visitorPlayers$].flatMap(({ value }) => value);
  }

  private statsStreams() {
    const {
      goalConsumerService: goals,
      overviewConsumerService: overview,
      timelineConsumerService: timeline,
    } = this.core;
    const { teamOverviewSubConsumerService: players, goalkeeperEfficiencyConsumerService: goalkeepers } = this.core;
    const { gameSystemConsumerService: gameSystems, playByPlayProducerService } = this.core;
    return {
      quickStats: overview.quickStatsViewModelList$,
      semaphor: timeline.timeLineSemaphor$,
      goalSequence: timeline.accumulatedCounterList$,
      teams: timeline.timeLineStatsGoalsFirstHalf$,
      homeConnections: overview.homeConnectionModel$,
      visitorConnections: overview.visitorConnectionModel$,
      homeGoalPositions: goals.homeGoalPositionList$,
      visitorGoalPositions: goals.visitorGoalPositionList$,
      homeGoals: goals.homeTeamCounters$,
      visitorGoals: goals.visitorTeamCounters$,
      homeShots: goals.homeGoalConnectionsCounters$,
      visitorShots: goals.visitorGoalConnectionsCounters$,
      homeGoalkeepers: goalkeepers.homeGoalkeeperEfficiencyCounters$,
      visitorGoalkeepers: goalkeepers.visitorGoalkeeperEfficiencyCounters$,
      homePlayers: players.homeIndividualSimplifiedStatsModel$,
      visitorPlayers: players.visitorIndividualSimplifiedStatsModel$,
      homeName: gameSystems.homeTeamName$,
      visitorName: gameSystems.visitorTeamName$,
      homeGameSystems: gameSystems.homeGameSystemStatsView$,
      visitorGameSystems: gameSystems.visitorGameSystemStatsView$,
      homePlayerGameSystems: gameSystems.homePlayerGameSystemStatsView$,
      visitorPlayerGameSystems: gameSystems.visitorPlayerGameSystemStatsView$,
      records: playByPlayProducerService.pBpRecords$,
    };
  }
}

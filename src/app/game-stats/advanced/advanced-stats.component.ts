/*
 * Shows the statistics of one game in tabs, and works out from its inputs and the user's grant
 * which tabs there are. The list is rebuilt when an input changes, and the open tab is derived on
 * each read from that list and the last choice, so a tab that has gone can't stay open. The
 * counting is left to the core's consumer services; the state helpers made here sit between them
 * and the tabs.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input, type OnChanges, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NgSelectModule } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import {
  IndividualStatsStateHelper,
  OverviewStatsStateHelper,
  ShotsStatsStateHelper,
  TeamOverviewStatsStateHelper,
  TimelineStatsStateHelper,
} from '../../stats-consumers/state-helpers';
import { GameSystemStatsContainerComponent } from '../../stats-views/game-systems/game-system-stats-container.component';
import { HistoricPlayByPlayComponent } from '../../stats-views/play-by-play/historic/historic-play-by-play.component';
import { ShotTransformPipe } from '../../stats-views/shots/shot-transform.pipe';
import { ShotsStatsComponent } from '../../stats-views/shots/shots-stats/shots-stats.component';
import { IndividualStatsComponent } from '../individual-tab/individual-stats.component';
import { OverviewStatsComponent } from '../overview-tab/overview-stats.component';
import { TeamStatsComponent } from '../team-tab/team-stats.component';
import { TimelineStatsComponent } from '../timeline-tab/timeline-stats.component';
import { GameSystemStatsStateHelper } from './game-system-stats-state-helper';

/** One game in up to seven tabs. The first one that is there is open at the start. */
@Component({
  selector: 'app-advanced-stats',
  imports: [
    AsyncPipe,
    CustomTabComponent,
    CustomTabsComponent,
    FormsModule,
    GameSystemStatsContainerComponent,
    HistoricPlayByPlayComponent,
    IndividualStatsComponent,
    NgSelectModule,
    OverviewStatsComponent,
    ShotsStatsComponent,
    ShotTransformPipe,
    TeamStatsComponent,
    TimelineStatsComponent,
    TranslatePipe,
  ],
  templateUrl: './advanced-stats.component.html',
  styleUrl: './advanced-stats.component.scss',
})
export class AdvancedStatsComponent implements OnChanges, OnInit {
  /**
   * Must stay above the fields built from it, since field initialisers run from top to bottom.
   */
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /**
   * Leaves only the shots and the individual tab, even with a stored game and the grant.
   */
  @Input() isPublic = false;
  /** None while the game is still running on this device. */
  @Input() game?: StoredGameDto | null;
  @Input() editable = true;

  /** By its English name, so that a change of language leaves it open. */
  selectedTab: unknown = 'OVERVIEW';
  /**
   * The grant is asked for once, at creation. `findTabs` reads the current value without
   * subscribing, so a new value shows in the tabs only after the next change of an input.
   */
  readonly showPlayByPlay$ = new BehaviorSubject(this.core.userService.checkForGrant('manage_teams', true, false));

  readonly players$ = this.core.gameSeedService.advancedStatsPlayerModel$;
  readonly playByPlayRecords$ = this.core.playByPlayProducerService.pBpRecords$;
  readonly gameService = this.core.gameService;
  /**
   * The one helper that this class calls itself, when a player is chosen. Its services go in by
   * position.
   */
  readonly individualStatsStateHelper = new IndividualStatsStateHelper(
    this.core.goalConsumerService,
    this.core.lostBallConsumerService,
    this.core.miscEventConsumerService,
    this.core.playerEventListConsumerService,
    this.core.possessionsConsumerService,
    this.core.suspensionConsumerService,
    this.core.playTimeService,
  );
  readonly shotsStatsStateHelper = new ShotsStatsStateHelper(
    this.core.goalConsumerService,
    this.core.goalkeeperEfficiencyConsumerService,
  );
  readonly timelineStatsStateHelper = new TimelineStatsStateHelper(this.core.timelineConsumerService);
  readonly teamOverviewStatsStateHelper = new TeamOverviewStatsStateHelper(this.core.teamOverviewSubConsumerService);
  readonly overviewStatsStateHelper = new OverviewStatsStateHelper(this.core.overviewConsumerService);
  readonly gameSystemStatsHelper = new GameSystemStatsStateHelper(this.core.gameSystemConsumerService);

  /**
   * In the order of display, which matters because the first entry is the fallback. Empty until
   * the first `findTabs`.
   */
  protected tabs: readonly string[] = [];
  private phoneChoices: readonly string[] = [];

  /** What the drop-down offers. On a phone the strip alone leads to the timeline. */
  protected get choices(): readonly string[] {
    // The device is asked on each read, so both lists have to be kept up to date.
    return this.core.isMobileDevice ? this.phoneChoices : this.tabs;
  }

  protected get openTab(): unknown {
    // With a share link the tabs are 'SHOTS' and 'INDIVIDUAL', so the initial 'OVERVIEW' isn't
    // found and 'SHOTS' opens. `selectedTab` keeps its value, and 'OVERVIEW' opens after all if a
    // later input brings that tab.
    return this.tabs.includes(this.selectedTab as string) ? this.selectedTab : this.tabs[0];
  }

  ngOnChanges(): void {
    this.findTabs();
  }

  /**
   * Angular calls `ngOnChanges` only if an input was set. Without any, this is the call that fills
   * the tabs.
   */
  ngOnInit(): void {
    this.logger.debug('AdvancedStatsComponent.ngOnInit');
    this.findTabs();
  }

  /**
   * null means that the choice was cleared. The strict comparison lets an id of 0 pass as a
   * player.
   */
  onPlayerSelected(playerId: number | null): void {
    this.logger.debug('AdvancedStatsComponent.onPlayerSelected', playerId);
    if (playerId === null) this.individualStatsStateHelper.deSelectPlayer();
    else this.individualStatsStateHelper.selectPlayer(playerId);
  }

  private findTabs(): void {
    // A null game counts like a missing one: both stand for the running game.
    const isStored = Boolean(this.game) && !this.isPublic;
    // A stored game without the grant, for example, gets all but 'Play By Play', and the running
    // game gets 'SHOTS', 'INDIVIDUAL' and 'Game System'. The list is made anew rather than changed
    // in place, so bindings notice it.
    this.tabs = [
      ...(isStored ? ['OVERVIEW', 'TEAM', 'TIMELINE'] : []),
      'SHOTS',
      'INDIVIDUAL',
      ...(this.isPublic ? [] : ['Game System']),
      ...(isStored && this.showPlayByPlay$.value ? ['Play By Play'] : []),
    ];
    // Derived from the finished list, so it has to come last.
    this.phoneChoices = this.tabs.filter((tab) => tab !== 'TIMELINE');
  }
}

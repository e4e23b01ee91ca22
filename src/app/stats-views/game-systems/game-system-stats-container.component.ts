/*
 * Puts two views of the same game into tabs: the actions of the teams, and those of the players.
 * Both views take the same team names and have inputs of the same names, but the second is fed
 * with the player rows. The chosen tab comes up from the tab bar, is stored here and goes down
 * again to both tabs.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import type { GameSystemStatsViewRow } from '../../stats-library';
import { GameSystemPlayerStatsComponent } from './game-system-player-stats.component';
import { GameSystemStatsComponent } from './game-system-stats.component';

/** The tactical actions of a game, by team and by player. */
@Component({
  selector: 'app-game-system-stats-container',
  imports: [
    CustomTabComponent,
    CustomTabsComponent,
    GameSystemPlayerStatsComponent,
    GameSystemStatsComponent,
    TranslatePipe,
  ],
  template: `
    <app-custom-tabs (selection)="selectedTab = $event">
      <app-custom-tab [label]="'TEAM' | translate" [defaultTab]="true" [fullHeight]="true" [selected]="selectedTab">
        <app-game-system-stats
          [homeTeamName]="homeTeamName"
          [visitorTeamName]="visitorTeamName"
          [homeGameSystemStatsView]="homeGameSystemStatsView"
          [visitorGameSystemStatsView]="visitorGameSystemStatsView"
        />
      </app-custom-tab>
      <app-custom-tab [label]="'INDIVIDUAL' | translate" [fullHeight]="true" [selected]="selectedTab">
        <app-game-system-player-stats
          [homeTeamName]="homeTeamName"
          [visitorTeamName]="visitorTeamName"
          [homeGameSystemStatsView]="homePlayerGameSystemStatsView"
          [visitorGameSystemStatsView]="visitorPlayerGameSystemStatsView"
        />
      </app-custom-tab>
    </app-custom-tabs>
  `,
})
export class GameSystemStatsContainerComponent {
  @Input() homeTeamName = '';
  @Input() visitorTeamName = '';
  /**
   * Passed on in the order received; the views sort the rows themselves when their inputs are set.
   */
  @Input() homeGameSystemStatsView: readonly GameSystemStatsViewRow[] = [];
  @Input() visitorGameSystemStatsView: readonly GameSystemStatsViewRow[] = [];
  /**
   * Bound to homeGameSystemStatsView of the player view, which groups by playerDescription, so
   * these rows should carry one.
   */
  @Input() homePlayerGameSystemStatsView: readonly GameSystemStatsViewRow[] = [];
  @Input() visitorPlayerGameSystemStatsView: readonly GameSystemStatsViewRow[] = [];

  /**
   * Undefined until the tab bar emits its first selection. The value is only handed from the bar
   * to the tabs and never inspected here, hence the open type.
   */
  selectedTab: unknown;
}

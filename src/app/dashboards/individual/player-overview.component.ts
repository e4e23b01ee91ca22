/*
 * Draws the first section of the player's dashboard: quick figures, rings and the map of shots.
 * All that the template shows is computed in `ngOnChanges` from the two inputs and kept in fields,
 * so a check of the view repeats no calculation. The position steers the template: "gk" leaves out
 * the quick table and gets taller rings, and an empty position drops the rings with their heading.
 * The shots are shown in each case.
 */
import { ChangeDetectionStrategy, Component, Input, type OnChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlayerStatsAggregate } from '../../api/model/statistics.model';
import type { DashboardQuickStats } from '../../reports/quick-stats-table';
import { toShotConnectionCounters } from '../../stats-data/shot-connection-counter-mapper';
import type { CounterModel } from '../../stats-library';
import { QuickStatsTableComponent } from '../../stats-views/quick/quick-stats-table/quick-stats-table.component';
import { ExecutionPositionComponent } from '../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../stats-views/shots/shot-transform.pipe';
import { type Ring, RingsComponent } from '../rings.component';
import { SectionHeadComponent } from '../section-head.component';
import { playerQuickStats, playerRings } from './player-figures';

/** What a player achieved in all and in the average of a game, and his shots. */
@Component({
  selector: 'app-player-overview',
  imports: [
    ExecutionPositionComponent,
    QuickStatsTableComponent,
    RingsComponent,
    SectionHeadComponent,
    ShotTransformPipe,
    TranslatePipe,
  ],
  template: `
    <div class="column">
      @if (player.playerPosition !== 'gk') {
        <app-quick-stats-table
          [homeQuickOverviewModel]="quickStats.totalQuickStats"
          [home7MetersGoals]="quickStats.total7MetersGoals"
          [home7MetersFailedShoots]="quickStats.total7MetersFailedShoots"
          [visitorQuickOverviewModel]="quickStats.avgQuickStats"
          [visitor7MetersGoals]="quickStats.avg7MetersGoals"
          [visitor7MetersFailedShots]="quickStats.avg7MetersFailedShoots"
          [showDashBoard]="true"
          [usePossessionEvents]="true"
        >
          <span second-column-header>{{ 'PLAYER TOTALS' | translate }}</span>
          <span third-column-header>{{ 'PLAYER AVERAGE' | translate }}</span>
        </app-quick-stats-table>
      }
      @if (player.playerPosition; as position) {
        <app-section-head [text]="(position === 'gk' ? 'Goalkeeper Performance' : 'Player Performance') | translate" />
        <app-rings [colors]="circleColors" [height]="position === 'gk' ? 300 : 250" [rings]="rings" />
      }
    </div>
    <div class="column">
      <app-section-head [text]="'Player Shooting' | translate" />
      <app-shooter-position [goalConnectionCounter]="goalConnection | shotTransform" />
    </div>
  `,
  styleUrl: '../overview.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerOverviewComponent implements OnChanges {
  /**
   * Has to be replaced, not changed in place: with OnPush, and with `ngOnChanges` doing the work,
   * only a new reference renews the figures.
   */
  @Input({ required: true }) player!: PlayerStatsAggregate;
  @Input({ required: true }) isLite = false;

  /**
   * Three colours, as many as the ring of goals per phase has parts. Rings with two parts don't
   * need the last one.
   */
  protected readonly circleColors = ['#2EB67D', '#ECB22E', '#B67D2E'];
  /**
   * May go without an initial value, because Angular calls `ngOnChanges` before it first renders
   * the template, and both inputs are required.
   */
  protected quickStats!: DashboardQuickStats;
  protected rings: readonly Ring[] = [];
  protected goalConnection: readonly CounterModel[] = [];

  ngOnChanges(): void {
    // Computed for a goalkeeper too, although the template then doesn't read it.
    this.quickStats = playerQuickStats(this.player, this.isLite);
    // A change of either input renews all three fields, so table, rings and shots belong to the
    // same player.
    this.rings = playerRings(this.player);
    this.goalConnection = toShotConnectionCounters(this.player);
  }
}

/*
 * Prepares the overview of a team: quick totals and averages, the goalkeeper's rings, a drawing of
 * the goal connections and the shot counters. All of it is computed when inputs change and kept in
 * fields, so the template has nothing to work out while it renders. The side on show belongs to
 * the parent: a click is only sent out, and the counters follow once the input returns changed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import { CoreService } from '../../core/core.service';
import { SafePipe } from '../../core/pipes/safe.pipe';
import type { DashboardQuickStats } from '../../reports/quick-stats-table';
import { toShotConnectionCounters } from '../../stats-data/shot-connection-counter-mapper';
import type { CounterModel } from '../../stats-library';
import { buildGoalConnectionSvg } from '../../stats-views/goal-connections';
import { type GoalkeeperRing, goalkeeperRings } from '../../stats-views/goalkeeper-rings';
import { QuickStatsTableComponent } from '../../stats-views/quick/quick-stats-table/quick-stats-table.component';
import { ExecutionPositionComponent } from '../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../stats-views/shots/shot-transform.pipe';
import { RingsComponent } from '../rings.component';
import { SectionHeadComponent } from '../section-head.component';
import { goalkeeperFigures, teamQuickStats } from './team-figures';

/** What a team achieved in all, who scored for whom, and the shots at both goals. */
@Component({
  selector: 'app-team-overview',
  imports: [
    ExecutionPositionComponent,
    IonButton,
    QuickStatsTableComponent,
    RingsComponent,
    SafePipe,
    SectionHeadComponent,
    ShotTransformPipe,
    TranslatePipe,
  ],
  templateUrl: './team-overview.component.html',
  styleUrls: ['../overview.scss', './team-overview.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamOverviewComponent implements OnChanges {
  private readonly core = inject(CoreService);

  @Input({ required: true }) team!: TeamStatsAggregate;
  /**
   * Read only while the opponents' shots are on show.
   */
  @Input({ required: true }) opponents: TeamStatsAggregate | null = null;
  @Input({ required: true }) players: readonly PlayerStatsAggregate[] = [];
  /** The team's own shots, not those that it received. */
  @Input() goalConnectionOffenseVisible = true;
  @Output() readonly goalConnectionOffDefClick = new EventEmitter<void>();

  protected readonly circleColors = ['#ECB22E', '#2EB67D'];
  /**
   * Needs no initial value, since the required team is among the changes of the first ngOnChanges,
   * which runs before the view is drawn.
   */
  protected quickStats!: DashboardQuickStats;
  protected rings: readonly GoalkeeperRing[] = [];
  protected goalConnection: readonly CounterModel[] = [];
  protected svgConnGoals = '';

  /**
   * Recomputes only what depends on the changed inputs. Angular compares references, so figures
   * that are altered inside the same object don't arrive here; a new object has to be passed.
   */
  ngOnChanges({ team, players }: SimpleChanges): void {
    if (team) {
      this.quickStats = teamQuickStats(this.team);
      // The pair of saves and failed shots is spread into two arguments, so its order matters.
      this.rings = goalkeeperRings(...goalkeeperFigures(this.team));
    }
    // The drawing needs both the team and its players, so either one renews it. Switching the side
    // leaves it alone.
    if (team || players) this.svgConnGoals = buildGoalConnectionSvg(this.core, this.team, this.players);
    // Runs on every change without a check, because the team, the opponents and the side can each
    // alter the result.
    this.goalConnection = toShotConnectionCounters(this.goalConnectionOffenseVisible ? this.team : this.opponents);
  }
}

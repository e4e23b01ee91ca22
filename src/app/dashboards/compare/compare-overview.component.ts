/*
 * Prepares what the template shows of two teams side by side. The labels of the radars and the
 * sizes of their texts are worked out once, when the component is created, while teams, efficiency
 * and phases are built again whenever an input changes. With OnPush and ngOnChanges, a side has to
 * arrive as a new object: a change inside the old one is not noticed.
 */
import { ChangeDetectionStrategy, Component, inject, Input, type OnChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { ChartComponent } from '../../core/widgets/chart/chart.component';
import type { ChartSeries } from '../../core/widgets/chart/chart.model';
import { inLines } from '../../core/widgets/chart/in-lines';
import { QuickStatsTableComponent } from '../../stats-views/quick/quick-stats-table/quick-stats-table.component';
import { ExecutionPositionComponent } from '../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../stats-views/shots/shot-transform.pipe';
import { RingsComponent } from '../rings.component';
import { SectionHeadComponent } from '../section-head.component';
import { type ComparedTeam, EFFICIENCY_AXES, PHASE_AXES } from './compared-team';
import { TEAM_COLORS } from './team-colors';
import { TeamHeadComponent } from './team-head.component';

/** What both teams achieved in all, their goalkeepers, their shots, and their strengths as radars. */
@Component({
  selector: 'app-compare-overview',
  imports: [
    ChartComponent,
    ExecutionPositionComponent,
    QuickStatsTableComponent,
    RingsComponent,
    SectionHeadComponent,
    ShotTransformPipe,
    TeamHeadComponent,
    TranslatePipe,
  ],
  templateUrl: './compare-overview.component.html',
  styleUrl: './compare-overview.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.--first-team]': 'colors[0]', '[style.--second-team]': 'colors[1]' },
})
export class CompareOverviewComponent implements OnChanges {
  /**
   * Has to stay above sizes and the axes: fields are set from top to bottom, and those read it
   * while they are being set.
   */
  private readonly core = inject(CoreService);

  @Input({ required: true }) first!: ComparedTeam;
  @Input({ required: true }) second!: ComparedTeam;

  protected readonly colors = TEAM_COLORS;
  protected readonly circleColors = ['#ECB22E', '#2EB67D'];
  protected readonly sizes = this.core.isMobileDevice ? { labels: 8, legend: 17 } : { labels: 14, legend: 20 };
  /**
   * Shortened before it is translated, so that a phone looks up "% 7 M EFF" and not "% 7 METERS
   * EFF". Both texts need a translation.
   */
  protected readonly efficiencyAxes = this.toLabels(
    EFFICIENCY_AXES.map((axis) => (this.core.isMobileDevice ? axis.replace('METERS', 'M') : axis)),
  );
  protected readonly phaseAxes = this.toLabels(PHASE_AXES);
  protected teams: readonly ComparedTeam[] = [];
  protected efficiency: readonly ChartSeries[] = [];
  protected phases: readonly ChartSeries[] = [];

  ngOnChanges(): void {
    // Comes first, since seriesOf reads the teams from here.
    this.teams = [this.first, this.second];
    this.efficiency = this.seriesOf('efficiency');
    this.phases = this.seriesOf('phases');
  }

  private seriesOf(figures: 'efficiency' | 'phases'): ChartSeries[] {
    // The position in teams picks the colour, so the first team has to stay at index 0.
    return this.teams.map((team, index) => ({ label: team.name, data: team[figures], color: TEAM_COLORS[index] }));
  }

  /** In short lines, which leave the radar its room. */
  private toLabels(axes: readonly string[]): string[][] {
    // The translation is taken at this moment, so a language chosen later doesn't reach labels
    // that are already made.
    return axes.map((axis) => inLines(this.core.trans.instant(axis), 13));
  }
}

import { ChangeDetectionStrategy, Component, inject, Input, type OnChanges, type SimpleChanges } from '@angular/core';
import type { ChartDataset, Point } from 'chart.js';
import { Logger } from '../../core/logger';
import type {
  AccumulatedCounter,
  GoalPossessionOverview,
  GoalsOfFirstHalf,
  GoalsOfSecondHalf,
  SemaphorModel,
  XGoalTimeSeries,
} from '../../stats-library';
import { TimelineChartComponent } from './timeline-chart.component';

/** In the order of the series, of which home and visitor have one each. */
const STATISTICS = [
  { suffix: ' G', color: '#2EB67D' },
  { suffix: ' S', color: '#ECB22E' },
  { suffix: ' POSS', color: '#0D385F' },
  { suffix: ' LB', color: '#E01E5A' },
];

/** How a game developed: goals, saves, possessions and lost balls of both teams along its minutes. */
@Component({
  selector: 'app-timeline-stats',
  imports: [TimelineChartComponent],
  template: `
    @defer (on immediate) {
      <app-timeline-chart class="card" [datasets]="chartData" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimelineStatsComponent implements OnChanges {
  private readonly logger = inject(Logger);

  /** Home first, like all lists here. Both halves tell the names of the teams. */
  @Input() timeLineStatsGoalsFirstHalf: readonly GoalsOfFirstHalf[] | null = [];
  @Input() timeLineStatsGoalsSecondHalf: readonly GoalsOfSecondHalf[] | null = [];
  @Input() timeLineStatsGoalsPossessionOverview: readonly GoalPossessionOverview[] | null = [];
  @Input() timeLineStatsXGoalTimeSeries: readonly XGoalTimeSeries[] | null = [];
  /** Goals, saves, possessions and lost balls, each of home and of visitor. */
  @Input() accumulatedCounterListWithTiming: readonly (readonly AccumulatedCounter[])[] | null = [];
  @Input() semaphoreRows: readonly SemaphorModel[] | null = [];

  homeTeamLabel = '';
  awayTeamLabel = '';
  private points: Point[][] = [];
  chartData = this.createChartData();

  ngOnChanges(changes: SimpleChanges): void {
    for (const [name, { currentValue }] of Object.entries(changes)) {
      this.logger.debug(`TimelineStatsComponent.${name}`, currentValue);
    }
    // The lists are empty while the game is counted anew: then the chart stays as it is.
    for (const teams of [this.timeLineStatsGoalsFirstHalf, this.timeLineStatsGoalsSecondHalf]) {
      if (teams?.length === 2) [this.homeTeamLabel, this.awayTeamLabel] = teams.map(({ teamName }) => teamName);
    }
    if (this.accumulatedCounterListWithTiming?.length) {
      this.points = this.accumulatedCounterListWithTiming.map((series) =>
        series.map(({ minuteOfGame, accumulatedCounter }) => ({ x: minuteOfGame, y: accumulatedCounter })),
      );
    }
    this.chartData = this.createChartData();
  }

  createChartData(): ChartDataset<'scatter', Point[]>[] {
    return STATISTICS.flatMap(({ suffix, color }, index) =>
      [this.homeTeamLabel, this.awayTeamLabel].map((team, side) => ({
        label: team + suffix,
        data: this.points[2 * index + side] ?? [],
        showLine: true,
        fill: false,
        borderColor: color,
        backgroundColor: color,
        borderDash: side ? [10, 10] : [],
      })),
    );
  }
}

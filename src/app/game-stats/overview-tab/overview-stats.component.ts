import { Component, Input } from '@angular/core';
import type {
  OverviewStatsAggregatedViewModel,
  OverviewStatsByPhaseModel,
  OverviewStatsExtendedOffenseSystemByPhaseModel,
} from '../../stats-library';

/** Both teams over the whole game, then their attacks against one defence system at a time. */
@Component({ selector: 'app-overview-stats', template: '' })
export class OverviewStatsComponent {
  /** Home first, as everywhere. */
  @Input() overviewStatsAggregatedViewModel: readonly OverviewStatsAggregatedViewModel[] | null = [];
  @Input() homeOverviewStatsByPhaseModelList: readonly OverviewStatsByPhaseModel[][] | null = [];
  @Input() visitorOverviewStatsByPhaseModelList: readonly OverviewStatsByPhaseModel[][] | null = [];
  @Input() homeOverStatsOffenseSystemModelList: readonly OverviewStatsExtendedOffenseSystemByPhaseModel[][] | null = [];
  @Input() visitorOverStatsOffenseSystemModelList: readonly OverviewStatsExtendedOffenseSystemByPhaseModel[][] | null =
    [];
}

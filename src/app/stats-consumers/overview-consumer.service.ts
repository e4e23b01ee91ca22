import { Injectable } from '@angular/core';
import type {
  BaseSituation,
  ConnectionModel,
  OffenseSystem,
  OverviewStatsAggregatedViewModel,
  OverviewStatsByPhaseModel,
  OverviewStatsExtendedOffenseSystemByPhaseModel,
  QuickStatsViewModel,
  TeamMarker,
} from '../stats-library';
import { StatsConsumer } from './stats-consumer';
import type { TeamStatsRecord } from './team-stats-record';

/** Both teams by phase, by the defence they met and by numerical situation. */
@Injectable({ providedIn: 'root' })
export class OverviewConsumerService extends StatsConsumer {
  readonly overviewStatsAggregatedViewModel$ = this.stream<OverviewStatsAggregatedViewModel[]>([]);
  readonly homeOverStatsByPhaseModelListPerDefenseSystem$ = this.stream<OverviewStatsByPhaseModel[][]>([]);
  readonly visitorOverStatsByPhaseModelListPerDefenseSystem$ = this.stream<OverviewStatsByPhaseModel[][]>([]);
  readonly homeOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$ = this.stream<
    OverviewStatsExtendedOffenseSystemByPhaseModel[][]
  >([]);
  readonly visitorOverviewStatsExtendedOffenseSystemByPhaseModelListPerDefenseSystem$ = this.stream<
    OverviewStatsExtendedOffenseSystemByPhaseModel[][]
  >([]);
  readonly quickStatsViewModelList$ = this.stream<QuickStatsViewModel[]>([]);
  readonly homeConnectionModel$ = this.stream<ConnectionModel | null>(null);
  readonly visitorConnectionModel$ = this.stream<ConnectionModel | null>(null);

  init(): void {}

  fireSubjects(): void {
    throw new Error('not built yet');
  }

  resetSubjects(): void {
    throw new Error('not built yet');
  }

  /** Home first. Its `goals` are the score wherever a result is rebuilt from stored records. */
  generateTeamStatsDto(): Map<TeamMarker, TeamStatsRecord> {
    throw new Error('not built yet');
  }

  calculateOffenseSituation(_offenseSystem: OffenseSystem): BaseSituation {
    throw new Error('not built yet');
  }

  protected register(): void {}
}

/*
 * Gathers the streams of three consumer services under the names by which the quick statistics ask
 * for them. The base class does the handing out.
 */
import type { GoalConsumerService } from '../../stats-consumers/goal-consumer.service';
import type { OverviewConsumerService } from '../../stats-consumers/overview-consumer.service';
import { StatsStateHelper } from '../../stats-consumers/state-helpers';
import type { TimelineConsumerService } from '../../stats-consumers/timeline-consumer.service';

/**
 * The keys are the names that getObservableByName takes, such as 'homeGoalCounter' on the
 * statistics page. The helper's type is derived from this result, so a new stream only has to be
 * added here.
 */
const quickStreams = (
  goals: GoalConsumerService,
  overview: OverviewConsumerService,
  timeline: TimelineConsumerService,
) => ({
  homeGoalPositionList: goals.homeGoalPositionList$,
  visitorGoalPositionList: goals.visitorGoalPositionList$,
  quickStatsViewModelList: overview.quickStatsViewModelList$,
  homeGoalsConnectionsPlPosModel: overview.homeConnectionModel$,
  visitorGoalsConnectionsPlPosModel: overview.visitorConnectionModel$,
  homeGoalCounter: goals.homeTeamCounters$,
  visitorGoalCounter: goals.visitorTeamCounters$,
  victoryPercentage: timeline.timeLineSemaphor$,
});

export class QuickStatsStateHelper extends StatsStateHelper<ReturnType<typeof quickStreams>> {
  constructor(goals: GoalConsumerService, overview: OverviewConsumerService, timeline: TimelineConsumerService) {
    super(quickStreams(goals, overview, timeline));
  }
}

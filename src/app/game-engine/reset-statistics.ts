import type { CoreService } from '../core/core.service';

/** Whoever counts records starts anew, for the teams of the game that is loaded now. */
export function resetStatistics(core: CoreService): void {
  const consumers = [
    core.goalConsumerService,
    core.lostBallConsumerService,
    core.miscEventConsumerService,
    core.playerEventListConsumerService,
    core.possessionsConsumerService,
    core.suspensionConsumerService,
    core.playByPlayProducerService,
    core.easyStatsService,
    core.goalkeeperEfficiencyConsumerService,
    core.timelineConsumerService,
    core.teamOverviewSubConsumerService,
    core.overviewConsumerService,
    core.gameSystemConsumerService,
  ];
  consumers.forEach((consumer) => consumer.init());
}

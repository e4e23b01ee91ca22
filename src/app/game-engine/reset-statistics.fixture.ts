/** All who count records, each with this as its reset. */
export function fakeConsumers(init: () => void) {
  // All entries share one function, so a single spy sees 13 calls per reset. The keys must match
  // those `resetStatistics` reads, or it would call `init` on undefined.
  return {
    goalConsumerService: { init },
    lostBallConsumerService: { init },
    miscEventConsumerService: { init },
    playerEventListConsumerService: { init },
    possessionsConsumerService: { init },
    suspensionConsumerService: { init },
    playByPlayProducerService: { init },
    easyStatsService: { init },
    goalkeeperEfficiencyConsumerService: { init },
    timelineConsumerService: { init },
    teamOverviewSubConsumerService: { init },
    overviewConsumerService: { init },
    gameSystemConsumerService: { init },
  };
}

/*
 * Hands the streams of a game system consumer to the shared state helper as one record, keyed by
 * home and visitor names. The helper's type argument is inferred from the function that builds the
 * record, so a stream added there is typed by itself.
 */
import type { GameSystemConsumerService } from '../../stats-consumers/game-system-consumer.service';
import { StatsStateHelper } from '../../stats-consumers/state-helpers';

const gameSystemStreams = (gameSystems: GameSystemConsumerService) => ({
  homeGameSystemTeamName: gameSystems.homeTeamName$,
  visitorGameSystemTeamName: gameSystems.visitorTeamName$,
  homeGameSystemStatsView: gameSystems.homeGameSystemStatsView$,
  visitorGameSystemStatsView: gameSystems.visitorGameSystemStatsView$,
  homePlayerGameSystemStatsView: gameSystems.homePlayerGameSystemStatsView$,
  visitorPlayerGameSystemStatsView: gameSystems.visitorPlayerGameSystemStatsView$,
});

export class GameSystemStatsStateHelper extends StatsStateHelper<ReturnType<typeof gameSystemStreams>> {
  constructor(gameSystems: GameSystemConsumerService) {
    super(gameSystemStreams(gameSystems));
  }
}

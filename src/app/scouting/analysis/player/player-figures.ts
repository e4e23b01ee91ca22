/*
 * Reads a player's aggregate and the stats of each game, then derives general stats, event
 * counters and shot counters from the aggregate. The selection is kept beside the figures, so that
 * clips opened later match the games that were counted.
 */
import type { PlayerGameStats, PlayerStatsAggregate } from '../../../api/model/statistics.model';
import type { CompleteSelection } from '../../../core/clip-search.model';
import type { CoreService } from '../../../core/core.service';
import { toShotConnectionCounters } from '../../../stats-data/shot-connection-counter-mapper';
import type { CounterModel } from '../../../stats-library/counter.model';
import { playerEventCounters, type ScoutingEventCounters } from '../../scouting-event-counters';
import { type GeneralStatsView, mapPlayerGeneralStats } from '../mappers/general-stats';

/** A player over the chosen games. */
export interface PlayerFigures {
  target: CompleteSelection;
  player: PlayerStatsAggregate;
  games: readonly PlayerGameStats[];
  generalStats: GeneralStatsView;
  events: ScoutingEventCounters;
  shots: readonly CounterModel[];
}

/** Resolves with nothing when a part can't be read; the user has been told then. */
export async function readPlayerFigures(
  { dashboardsService }: CoreService,
  target: CompleteSelection,
): Promise<PlayerFigures | undefined> {
  // These keys carry the same names as the parts taken from the answer below; keep the two in
  // step.
  const requests = { getPlayerStatsByGames: true, playerStatsAggregate: true };
  const read = await dashboardsService.getIndividualStats(target.player, target.games, requests, true);
  const [player, games] = await Promise.all([read.playerStatsAggregate, read.getPlayerStatsByGames]);
  // An empty list of games is truthy and passes: the result then has figures but no games.
  if (!player || !games) return undefined;
  return {
    target,
    player,
    games,
    generalStats: mapPlayerGeneralStats(player),
    events: playerEventCounters(player),
    shots: toShotConnectionCounters(player),
  };
}

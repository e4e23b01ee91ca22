/*
 * Reads the statistics of one team over the selected games and turns them into the figures for
 * display. Two requests run side by side: one for the aggregates of the team and its players, one
 * for play-by-play records. The aggregates are handed on as they came and also feed the mappers
 * for general figures, events, shots and the connection picture, while the records feed only the
 * game system rows.
 */
import type { PlayerStatsAggregate, TeamGameStats, TeamStatsAggregate } from '../../../api/model/statistics.model';
import type { CompleteSelection } from '../../../core/clip-search.model';
import type { CoreService } from '../../../core/core.service';
import { buildGameSystemStatsFromPlayByPlay } from '../../../stats-data/game-system-rows';
import { toShotConnectionCounters } from '../../../stats-data/shot-connection-counter-mapper';
import type { GameSystemStatsViewRow } from '../../../stats-library';
import type { CounterModel } from '../../../stats-library/counter.model';
import { buildGoalConnectionSvg } from '../../../stats-views/goal-connections';
import { type ScoutingEventCounters, teamEventCounters } from '../../scouting-event-counters';
import { type GeneralStatsView, mapTeamGeneralStats } from '../mappers/general-stats';

/** A team over the chosen games. */
export interface TeamFigures {
  target: CompleteSelection;
  team: TeamStatsAggregate;
  players: readonly PlayerStatsAggregate[];
  /** Read only where they are shown. */
  games: readonly TeamGameStats[];
  actions: readonly GameSystemStatsViewRow[];
  generalStats: GeneralStatsView;
  events: ScoutingEventCounters;
  shots: readonly CounterModel[];
  connectionPicture: string;
}

/** Resolves with nothing when a part can't be read; the user has been told then. */
export async function readTeamFigures(
  core: CoreService,
  target: CompleteSelection,
  isByGame = false,
): Promise<TeamFigures | undefined> {
  const { dashboardsService } = core;
  // These keys are read off the answer below by the same names, so both places change together.
  // The figures per game are asked for only with `isByGame`.
  const requests = {
    teamStatsAggregate: true,
    getPlayerStatisticsAggregatedByTeamAndGame: true,
    getTeamsStatisticsByTeamAndGames: isByGame,
  };
  // Both requests start before either is awaited, and a rejection of one rejects the whole read.
  // An absent part for the games becomes an empty list.
  const [read, records] = await Promise.all([
    dashboardsService
      .getTeamStats(target.team, true, target.games, target.type, requests, true)
      .then((parts) =>
        Promise.all([
          parts.teamStatsAggregate,
          parts.getPlayerStatisticsAggregatedByTeamAndGame,
          parts.getTeamsStatisticsByTeamAndGames ?? [],
        ]),
      ),
    dashboardsService.getPlayByPlayForGameSystem(target.team, false, target.games),
  ]);
  const [team, players, games] = read;
  // An empty list of players passes, as an empty array is truthy.
  if (!team || !players) return undefined;
  return {
    target,
    team,
    players,
    games,
    actions: buildGameSystemStatsFromPlayByPlay(records),
    generalStats: mapTeamGeneralStats(team),
    events: teamEventCounters(team, players),
    shots: toShotConnectionCounters(team),
    connectionPicture: buildGoalConnectionSvg(core, team, players),
  };
}

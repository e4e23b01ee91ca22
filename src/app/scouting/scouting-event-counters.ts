/*
 * Turns the aggregated statistics of a player or of teams into one text per scouting event.
 * `readEventCounters` picks the request from the selection, and the player and team variants both
 * build on `eventCounters`, overriding the figures that differ between them. Several teams are
 * added up event by event, but only when each of them could be read. The keys come from the event
 * map, so the result fits the rows that are built from it.
 */
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../api/model/statistics.model';
import type { TargetSelection } from '../core/clip-search.model';
import type { DashboardsService } from '../stats-data/dashboards.service';
import { figureOf } from '../stats-data/aggregate-figures';
import { sumAssists } from '../stats-data/assists';
import { sumOf } from '../stats-library/sum-of';
import { type ScoutingEventProp, scoutingEventPropMap } from './event-map';

/** How often each event happened, as text. */
export type ScoutingEventCounters = Record<ScoutingEventProp, string>;

/**
 * Shots past the goal and failed shots are summed over these phases, since `eventCounters` builds
 * the names of the figures from them, such as `totalPostOutCounterGoal`.
 */
export const PHASES = ['OffensePositional', 'CounterGoal', 'FastBreak'] as const;

export function playerEventCounters(player: PlayerStatsAggregate): ScoutingEventCounters {
  // Received goals are credited only to goalkeepers; any other player gets '0'.
  const isGoalkeeper = player.playerPosition === 'gk';
  return {
    ...eventCounters(player),
    totalReceivedGoals: isGoalkeeper ? String(figureOf(player, 'totalReceivedGoals')) : '0',
    totalPostOutReceived: String(figureOf(player, 'totalGkPostOut')),
  };
}

/** `players` are the team's own: only they know of the shots that missed their goal. */
export function teamEventCounters(
  team: TeamStatsAggregate,
  players: readonly PlayerStatsAggregate[],
): ScoutingEventCounters {
  // The overrides must follow the spread, which already holds a value under both names.
  return {
    ...eventCounters(team),
    totalReceivedGoals: String(figureOf(team, 'totalDefenseReceivedGoals')),
    totalPostOutReceived: String(sumOf(players, (player) => figureOf(player, 'totalGkPostOut'))),
  };
}

/**
 * What a player did, or some teams together. With nothing when a part can't be read: the service has told the user.
 */
export async function readEventCounters(
  dashboardsService: DashboardsService,
  { type, team, player, games }: TargetSelection,
): Promise<ScoutingEventCounters | undefined> {
  if (!games) return undefined; // the service would take the games that another page has chosen
  // A chosen player takes precedence: the team in the selection isn't read then.
  if (player) {
    const read = await dashboardsService.getIndividualStats(player, games, { playerStatsAggregate: true }, true);
    const figures = await read.playerStatsAggregate;
    return figures ? playerEventCounters(figures) : undefined;
  }
  // Both parts are needed: the team's figures lack the shots that missed its goal, which are
  // summed from its players.
  const requests = { teamStatsAggregate: true, getPlayerStatisticsAggregatedByTeamAndGame: true };
  const readTeam = async (teamId: number) => {
    const read = await dashboardsService.getTeamStats(teamId, true, games, type, requests, true);
    const [figures, players] = await Promise.all([
      read.teamStatsAggregate,
      read.getPlayerStatisticsAggregatedByTeamAndGame,
    ]);
    return figures && players ? teamEventCounters(figures, players) : undefined;
  };
  // `team` may be one id, several or none. `flat` makes a list of each: 5 becomes [5], and
  // undefined becomes an empty list.
  const counters = await Promise.all([team ?? []].flat().map(readTeam));
  const complete = counters.filter((ofTeam) => !!ofTeam);
  // All or nothing: with one of two teams unread, the sum would pass for that of both. The check
  // for length also covers an empty list, on which `reduce` without a start value would throw.
  return complete.length && complete.length === counters.length ? complete.reduce(addCounters) : undefined;
}

/**
 * Counters are text, so they are converted before adding: '3' and '4' give '7', not '34'.
 */
function addCounters(some: ScoutingEventCounters, more: ScoutingEventCounters): ScoutingEventCounters {
  const sums = (Object.keys(some) as ScoutingEventProp[]).map((prop) => [
    prop,
    String(Number(some[prop]) + Number(more[prop])),
  ]);
  return Object.fromEntries(sums) as ScoutingEventCounters;
}

function eventCounters(record: PlayerStatsAggregate | TeamStatsAggregate): ScoutingEventCounters {
  const inPhases = (word: 'PostOut' | 'FailedShots') =>
    sumOf(PHASES, (phase) => figureOf(record, `total${word}${phase}`));
  const props = Object.keys(scoutingEventPropMap) as ScoutingEventProp[];
  // Reads each counter straight from the field of the same name; one that the record lacks becomes
  // '0'. Some are replaced below, so the order of the spread matters.
  const asTheyAre = props.map((prop) => [prop, String((record as Partial<ScoutingEventCounters>)[prop] ?? 0)]);
  return {
    ...(Object.fromEntries(asTheyAre) as ScoutingEventCounters),
    totalPostOut: String(inPhases('PostOut')),
    totalFailedShots: String(inPhases('FailedShots')),
    totalAssist: String(sumAssists(record)),
  };
}

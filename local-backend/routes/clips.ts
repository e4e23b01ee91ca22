import type { ScoutingClipDto } from '../../src/app/api/model/scouting.model';
import { parseGameSystemField } from '../../src/app/stats-library/game-system/game-system-stats.model';
import type { Backend } from '../backend';
import type { Value } from '../database';
import { readPlayByPlay } from '../games/game-store';
import { findGames, idsOf, listOf } from '../statistics/stored-figures';
import { STATISTICS } from './statistics';
import { findTeam } from './teams';

type Query = Record<string, string | undefined>;

/** Filters that name the allowed values of a column; an empty one restricts nothing. */
const listFilters: Record<string, string> = {
  eventNames: 'event',
  defenseSystem: 'defenseSystem',
  offenseSystem: 'offenseSystem',
  phase: 'phase',
  executionPosition: 'executionPosition',
  shotLocation: 'shotLocation',
};
/** The end of the time slider: later events count as well. */
const LAST_SECOND = 3600;

/** Searches for the events of games, to watch their clips. */
export function clipRoutes({ route, db }: Backend): void {
  route('GET', `${STATISTICS}/team/:tid/pbp-scouting`, 'readClips', ({ id, query }): ScoutingClipDto[] => {
    const teamId = findTeam(db, id('aid'), id('tid')).id!;
    const games = findGames(db, id('aid'), idsOf(query['gameIds']));
    const [condition, values] = toCondition([[teamSide(query), teamId], ...recordFilters(query)]);
    return games
      .filter(({ homeId, visitorId }) => homeId === teamId || visitorId === teamId)
      .flatMap((game) =>
        readPlayByPlay(db, game.id, condition, ...values).map((record) => ({
          ...record,
          gameHomeTeam: game.home,
          gameVisitorTeam: game.visitor,
          gameDate: localDay(game.date),
        })),
      )
      .filter(({ gameSystem }) => !query['gameSystem'] || playsAction(query['gameSystem'], gameSystem));
  });
}

type Filter = [condition: string, ...values: Value[]];

function toCondition(filters: Filter[]): [condition: string, values: Value[]] {
  return [filters.map(([condition]) => condition).join(' AND '), filters.flatMap(([, ...values]) => values)];
}

/** Whose records: the team's own, its opponent's or both. */
function teamSide({ disableTeamFilter, invertTarget }: Query): string {
  if (disableTeamFilter === 'true') return '? IS NOT NULL';
  return invertTarget === 'true' ? 'teamId <> ?' : 'teamId = ?';
}

function recordFilters(query: Query): Filter[] {
  const filters = Object.entries(listFilters)
    .filter(([key]) => query[key])
    .map(([key, column]): Filter => [`${column} IN (SELECT value FROM json_each(?))`, listOf(query[key])]);
  if (query['returnEventsWithoutVideo'] !== 'true') filters.push(['videoUrl IS NOT NULL']);
  if (query['requireDefensePlayer'] === 'true') filters.push(['defensePlayer IS NOT NULL']);
  if (query['targetAssist'] === 'true') filters.push(['assistantPlayer IS NOT NULL']);
  const { minSecondsSinceStartOfGame: from, maxSecondsSinceStartOfGame: to } = query;
  if (from) filters.push(['secondsSinceStartOfGame >= ?', Number(from)]);
  if (to && Number(to) < LAST_SECOND) filters.push(['secondsSinceStartOfGame <= ?', Number(to)]);
  return filters;
}

function playsAction(actionName: string, gameSystem?: string): boolean {
  return parseGameSystemField(gameSystem).some((action) => action.actionName === actionName);
}

/** As it is shown: "2026-01-31". */
function localDay(isoDate: string): string {
  const date = new Date(isoDate);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
}

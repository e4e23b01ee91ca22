/*
 * Answers searches for game events together with the address of their clip. Each route settles
 * which games to look at and one first condition; `search` joins this with the filters from the
 * query, runs the result on every game and adds the teams and the day to each event. Conditions
 * travel as pairs of SQL text and values, so that input is bound and never becomes part of the
 * statement.
 */
import type { ScoutingClipDto } from '../../src/app/api/model/scouting.model';
import { parseGameSystemField } from '../../src/app/stats-library/game-system/game-system-stats.model';
import type { Backend } from '../backend';
import type { Value } from '../database';
import { type GameRow, readPlayByPlay } from '../games/game-store';
import { findGames, idsOf, listOf } from '../statistics/stored-figures';
import { STATISTICS } from './statistics';
import { findTeam } from './teams';

/**
 * Values are text, so switches are compared with "true" and numbers have to be converted.
 */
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

type GameHead = Pick<GameRow, 'id' | 'home' | 'visitor' | 'homeId' | 'visitorId' | 'date'>;

/** Searches for the events of games, to watch their clips. */
export function clipRoutes({ route, db }: Backend): void {
  // The game system is checked after the query, because its field has to be parsed before the
  // actions in it can be compared.
  const search = (games: readonly GameHead[], query: Query, filters: Filter[]): ScoutingClipDto[] => {
    const [condition, values] = toCondition([...filters, ...recordFilters(query)]);
    return games
      .flatMap((game) =>
        readPlayByPlay(db, game.id, condition, ...values).map((record) => ({
          ...record,
          gameHomeTeam: game.home,
          gameVisitorTeam: game.visitor,
          gameDate: localDay(game.date),
        })),
      )
      .filter(({ gameSystem }) => !query['gameSystem'] || playsAction(query['gameSystem'], gameSystem));
  };

  route('GET', `${STATISTICS}/team/:tid/pbp-scouting`, 'readClips', ({ id, query }) => {
    const teamId = findTeam(db, id('aid'), id('tid')).id!;
    const games = findGames(db, id('aid'), idsOf(query['gameIds']));
    // Only games the team played in. Otherwise the inverted filter `teamId <> ?` would match every
    // event of games between other teams.
    const own = games.filter(({ homeId, visitorId }) => homeId === teamId || visitorId === teamId);
    return search(own, query, [[teamSide(query), teamId]]);
  });

  route('GET', `${STATISTICS}/player/:pid/pbp-scouting`, 'readClips', ({ id, query }) =>
    search(findGames(db, id('aid'), idsOf(query['gameIds'])), query, [playerPart(query, id('pid'))]),
  );

  // Here `gameIds` names the events themselves.
  route('GET', `${STATISTICS}/pbp-scouting`, 'readClips', ({ id, query }) => {
    const ids = idsOf(query['gameIds']);
    const gameIds = db
      .all<{ gameId: number }>(
        'SELECT DISTINCT gameId FROM playByPlay WHERE id IN (SELECT value FROM json_each(?))',
        ids,
      )
      .map(({ gameId }) => gameId);
    // The games were found through the events but hold many more, so the events have to be named
    // again as a condition.
    return search(findGames(db, id('aid'), gameIds), query, [['id IN (SELECT value FROM json_each(?))', ids]]);
  });
}

type Filter = [condition: string, ...values: Value[]];

/**
 * Keeps texts and values in the same order, so that each placeholder meets its value: ['a = ?',
 * 1], ['b IS NOT NULL'] and ['c = ?', 2] give "a = ? AND b IS NOT NULL AND c = ?" with [1, 2]. The
 * list mustn't be empty; each route puts in at least one filter.
 */
function toCondition(filters: Filter[]): [condition: string, values: Value[]] {
  return [filters.map(([condition]) => condition).join(' AND '), filters.flatMap(([, ...values]) => values)];
}

/** Whose records: the team's own, its opponent's or both. */
function teamSide({ disableTeamFilter, invertTarget }: Query): string {
  // True for any team id, yet it still uses up the value, so the caller can pass the id in all
  // three cases.
  if (disableTeamFilter === 'true') return '? IS NOT NULL';
  return invertTarget === 'true' ? 'teamId <> ?' : 'teamId = ?';
}

/** What the player did in the event. */
function playerPart({ disableTeamFilter, invertTarget, targetAssist }: Query, playerId: number): Filter {
  // Matches either role and takes precedence over the other two switches; after it, an assist goes
  // before the inverted target.
  if (disableTeamFilter === 'true') return ['? IN (offensePlayer, defensePlayer)', playerId];
  if (targetAssist === 'true') return ['assistantPlayer = ?', playerId];
  return [invertTarget === 'true' ? 'defensePlayer = ?' : 'offensePlayer = ?', playerId];
}

/**
 * Column names come from the fixed table above and only the values from the query. Events without
 * a clip are left out unless the query asks for them.
 */
function recordFilters(query: Query): Filter[] {
  const filters = Object.entries(listFilters)
    .filter(([key]) => query[key])
    .map(([key, column]): Filter => [`${column} IN (SELECT value FROM json_each(?))`, listOf(query[key])]);
  if (query['returnEventsWithoutVideo'] !== 'true') filters.push(['videoUrl IS NOT NULL']);
  if (query['requireDefensePlayer'] === 'true') filters.push(['defensePlayer IS NOT NULL']);
  if (query['targetAssist'] === 'true') filters.push(['assistantPlayer IS NOT NULL']);
  const { minSecondsSinceStartOfGame: from, maxSecondsSinceStartOfGame: to } = query;
  if (from) filters.push(['secondsSinceStartOfGame >= ?', Number(from)]);
  // With the slider at its end, 3600, there is no upper limit, so an event in second 3700 is
  // found; 3599 does set one.
  if (to && Number(to) < LAST_SECOND) filters.push(['secondsSinceStartOfGame <= ?', Number(to)]);
  return filters;
}

/**
 * An event may hold several actions, and one that matches is enough.
 */
function playsAction(actionName: string, gameSystem?: string): boolean {
  return parseGameSystemField(gameSystem).some((action) => action.actionName === actionName);
}

/** As it is shown: "2026-01-31". */
function localDay(isoDate: string): string {
  // Uses the time zone of the machine, so the day can differ from the one in the text: 23:30 UTC
  // on 30 January is 31 January one hour further east.
  const date = new Date(isoDate);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
}

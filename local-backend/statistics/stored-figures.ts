import { playerStatsFields, teamStatsFields } from '../../src/app/api/model/game-statistics.fields';
import type { PlayerStatsDto, TeamStatsDto } from '../../src/app/api/model/game-statistics.model';
import type { DashboardTeamOption, PlayerStatsAggregate } from '../../src/app/api/model/statistics.model';
import { playerPositions } from '../../src/app/stats-library/vocabulary';
import type { Database, Value } from '../database';
import { Refusal } from '../refusal';
import { createPlayerSummary } from './aggregates';

/* The figures that were last posted for each game, by team and player. */

export interface PlayedGame {
  id: number;
  date: string;
  home: string;
  visitor: string;
  homeId: number;
  visitorId: number;
  goalsHome: number;
  goalsVisitor: number;
  seasonId: number;
}

type PlayerIdentity = Pick<PlayerStatsDto, 'playerId' | 'playerName' | 'playerPosition' | 'playerBackNumber'>;

/** A player with the games that he took part in, oldest first. */
export interface PlayerGames extends PlayerIdentity {
  games: { game: PlayedGame; figures: PlayerStatsDto }[];
}

const GAME = 'id, date, home, visitor, homeId, visitorId, goalsHome, goalsVisitor, seasonId';
const PLAYER = 'id AS playerId, name AS playerName, position AS playerPosition, backNumber AS playerBackNumber';

/** Ids in a query are joined by commas. */
export const listOf = (text = ''): string[] => text.split(',').filter(Boolean);
export const idsOf = (text?: string): number[] => listOf(text).map(Number);

/** Of the given games those that belong to the team account, oldest first. */
export function findGames(db: Database, accountEquipoId: number, ids: number[]): PlayedGame[] {
  return db.all(
    `SELECT ${GAME} FROM game WHERE accountEquipoId = ? AND NOT deleted AND id IN (SELECT value FROM json_each(?))
     ORDER BY date, id`,
    accountEquipoId,
    ids,
  );
}

/** What pages offer to choose from: games that are over, newest first. */
export function findEndedGames(db: Database, accountEquipoId: number, gameType = 'COMPLETE_MODE'): PlayedGame[] {
  return db.all(
    `SELECT ${GAME} FROM game WHERE accountEquipoId = ? AND NOT deleted AND gameStatus = 'ended'
     AND gameType = ? ORDER BY date DESC, id DESC`,
    accountEquipoId,
    gameType,
  );
}

/** The team account's teams, named as in their latest game. */
export function readTeams(db: Database, accountEquipoId: number): DashboardTeamOption[] {
  return db.all(
    `SELECT id, coalesce(
       (SELECT iif(homeId = team.id, home, visitor) FROM game WHERE team.id IN (homeId, visitorId)
        AND gameStatus = 'ended' AND NOT deleted ORDER BY date DESC, id DESC LIMIT 1), name) AS name
     FROM team WHERE accountEquipoId = ? ORDER BY id`,
    accountEquipoId,
  );
}

export function readTeamFigures(db: Database, game: PlayedGame, teamId: number): TeamStatsDto[] {
  return readFigures(db, game, 'team', 'teamId = ?', teamId);
}

export function readOpponentFigures(db: Database, game: PlayedGame, teamId: number): TeamStatsDto[] {
  const isInGame = [game.homeId, game.visitorId].includes(teamId);
  return isInGame ? readFigures(db, game, 'team', 'teamId <> ?', teamId) : [];
}

/** The players of these teams, whether they took part in the games or not, in a stable order. */
export function sumUpTeamPlayers(db: Database, games: PlayedGame[], teamIds: number[]): PlayerStatsAggregate[] {
  const players = db.all<PlayerIdentity>(
    `SELECT ${PLAYER} FROM player WHERE NOT deleted AND teamId IN (SELECT value FROM json_each(?))
     AND position IN (SELECT value FROM json_each(?)) ORDER BY teamId, slot, id`,
    teamIds,
    playerPositions,
  );
  return sumUpPlayers(db, games, 'teamId IN (SELECT value FROM json_each(?))', teamIds, players);
}

export function sumUpPlayer(
  db: Database,
  games: PlayedGame[],
  accountEquipoId: number,
  id: number,
): PlayerStatsAggregate {
  const player = db.get<PlayerIdentity>(
    `SELECT ${PLAYER} FROM player WHERE id = ? AND teamId IN (SELECT id FROM team WHERE accountEquipoId = ?)`,
    id,
    accountEquipoId,
  );
  if (!player) throw new Refusal(404, 'This player does not exist.');
  return sumUpPlayers(db, games, 'playerId = ?', id, [player])[0];
}

/** Names, numbers and positions are those of the latest game. */
function sumUpPlayers(
  db: Database,
  games: PlayedGame[],
  where: string,
  value: Value,
  known: PlayerIdentity[],
): PlayerStatsAggregate[] {
  const players = new Map(known.map((player) => [player.playerId, { player, summary: createPlayerSummary() }]));
  // One game after the other: to hold the figures of all of them takes twice as long.
  for (const game of games) {
    for (const figures of readFigures<PlayerStatsDto>(db, game, 'player', where, value)) {
      const summary = players.get(figures.playerId)?.summary ?? createPlayerSummary();
      players.set(figures.playerId, { player: identityOf(figures), summary });
      if (hasPlayed(figures)) summary.add(figures);
    }
  }
  return Array.from(players.values(), ({ player, summary }) =>
    summary.toRecord({ ...player, totalGamesPlayed: String(summary.games) }),
  );
}

/** Who was in the team's line-up, as he was in his latest game. */
export function readLineUp(db: Database, games: PlayedGame[], teamId: number): PlayerIdentity[] {
  return db
    .all<{ figures: PlayerStatsDto }>(
      `SELECT figures, max(date) FROM gameStatistics JOIN game ON game.id = gameId
       WHERE gameId IN (SELECT value FROM json_each(?)) AND kind = 'player' AND teamId = ? GROUP BY playerId`,
      games.map(({ id }) => id),
      teamId,
    )
    .map(({ figures }) => identityOf(figures));
}

/** Everybody who played in the games, or these players. */
export function readPlayers(db: Database, games: PlayedGame[], playerIds: number[]): PlayerGames[] {
  const [where, value] = playerIds.length
    ? ['playerId IN (SELECT value FROM json_each(?))', playerIds]
    : ['playerId <> ?', 0];
  const players = new Map<number, PlayerGames>();
  for (const game of games) {
    for (const figures of readFigures<PlayerStatsDto>(db, game, 'player', where, value).filter(hasPlayed)) {
      const earlier = players.get(figures.playerId)?.games ?? [];
      players.set(figures.playerId, { ...identityOf(figures), games: [...earlier, { game, figures }] });
    }
  }
  return [...players.values()];
}

function identityOf({ playerId, playerName, playerPosition, playerBackNumber }: PlayerStatsDto): PlayerIdentity {
  return { playerId, playerName, playerPosition, playerBackNumber };
}

/** Everybody in the line-up has a row. */
function hasPlayed({ timePlayed, possessionsPlayed, playerScore }: PlayerStatsDto): boolean {
  return !!(timePlayed || possessionsPlayed || playerScore);
}

function readFigures<Entry>(
  db: Database,
  game: PlayedGame,
  kind: 'player' | 'team',
  where: string,
  value: Value,
): Entry[] {
  return db
    .all<{ figures: Entry }>(
      `SELECT figures FROM gameStatistics WHERE gameId = ? AND kind = ? AND ${where} ORDER BY id`,
      game.id,
      kind,
      value,
    )
    .map(({ figures }) => figures);
}

export const wholeTeamRow = (row?: TeamStatsDto): TeamStatsDto => withEveryFigure(row, teamStatsFields);
export const wholePlayerRow = (row: PlayerStatsDto): PlayerStatsDto => withEveryFigure(row, playerStatsFields);

/** Readers of a row expect every figure. It is filled in place, since copies of such long records are slow. */
function withEveryFigure<Row extends object>(row: Row | undefined, fields: readonly string[]): Row {
  const whole = (row ?? {}) as Record<string, unknown>;
  for (const field of fields) if (!(field in whole)) whole[field] = 0;
  return whole as Row;
}

import { playerStatsFields, teamStatsFields } from '../../src/app/api/model/game-statistics.fields';
import type { PlayerStatsDto, TeamStatsDto } from '../../src/app/api/model/game-statistics.model';
import type { DashboardTeamOption } from '../../src/app/api/model/statistics.model';
import { playerPositions } from '../../src/app/stats-library';
import type { Database, Value } from '../database';
import { Refusal } from '../refusal';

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
export function readTeamPlayers(db: Database, games: PlayedGame[], teamIds: number[]): PlayerGames[] {
  const players = db.all<PlayerIdentity>(
    `SELECT ${PLAYER} FROM player WHERE NOT deleted AND teamId IN (SELECT value FROM json_each(?))
     AND position IN (SELECT value FROM json_each(?)) ORDER BY teamId, slot, id`,
    teamIds,
    playerPositions,
  );
  return gamesByPlayer(db, games, 'teamId IN (SELECT value FROM json_each(?))', teamIds, players);
}

export function readPlayer(db: Database, games: PlayedGame[], accountEquipoId: number, id: number): PlayerGames {
  const player = db.get<PlayerIdentity>(
    `SELECT ${PLAYER} FROM player WHERE id = ? AND teamId IN (SELECT id FROM team WHERE accountEquipoId = ?)`,
    id,
    accountEquipoId,
  );
  if (!player) throw new Refusal(404, 'This player does not exist.');
  return gamesByPlayer(db, games, 'playerId = ?', id, [player])[0];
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
    .map(({ figures }) => figures);
}

/** Everybody in the games, or these players. */
export function readPlayers(db: Database, games: PlayedGame[], playerIds: number[]): PlayerGames[] {
  return playerIds.length
    ? gamesByPlayer(db, games, 'playerId IN (SELECT value FROM json_each(?))', playerIds)
    : gamesByPlayer(db, games, 'playerId <> ?', 0);
}

/** Names, numbers and positions are those of the latest game. */
function gamesByPlayer(
  db: Database,
  games: PlayedGame[],
  where: string,
  value: Value,
  known: PlayerIdentity[] = [],
): PlayerGames[] {
  const players = new Map(known.map((player): [number, PlayerGames] => [player.playerId, { ...player, games: [] }]));
  for (const game of games) {
    for (const figures of readFigures<PlayerStatsDto>(db, game, 'player', where, value)) {
      const { playerId, playerName, playerPosition, playerBackNumber } = figures;
      const earlier = players.get(playerId)?.games ?? [];
      const playerGames = hasPlayed(figures) ? [...earlier, { game, figures }] : earlier;
      players.set(playerId, { playerId, playerName, playerPosition, playerBackNumber, games: playerGames });
    }
  }
  return [...players.values()];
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

const zeros = (fields: readonly string[]) => Object.fromEntries(fields.map((field) => [field, 0]));
const noTeamFigures = zeros(teamStatsFields);
const noPlayerFigures = zeros(playerStatsFields);

/** Readers of a row expect every figure. */
export const wholeTeamRow = (figures: TeamStatsDto): TeamStatsDto => ({ ...noTeamFigures, ...figures });
export const wholePlayerRow = (figures: PlayerStatsDto): PlayerStatsDto => ({ ...noPlayerFigures, ...figures });

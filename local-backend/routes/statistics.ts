/*
 * Answers the dashboards' GET requests for figures on teams, players and attacks. Three tables map
 * the end of a path to a function, and one helper registers them all, turning the account, the
 * query and the chosen games into the Question that each function gets. Answers about one team
 * receive that team already looked up, those about one player just the number from the path. The
 * lists of teams, games and players to choose from, like the last games of a team, pass over the
 * chosen games and start from the ended ones.
 */
import type {
  DashboardGameOption,
  DashboardPlayerOption,
  DashboardTeamOption,
  PlayerGameStats,
  PlayerScoreGameStats,
  TeamEssentialGame,
  TeamGameStats,
  TeamStatsAggregate,
} from '../../src/app/api/model/statistics.model';
import { percentage } from '../../src/app/stats-library/percentage';
import { sumOf } from '../../src/app/stats-library/sum-of';
import type { Backend } from '../backend';
import type { Database } from '../database';
import { readPlayByPlay, withoutCutMark } from '../games/game-store';
import { Refusal } from '../refusal';
import { createTeamSummary } from '../statistics/aggregates';
import {
  findEndedGames,
  findGames,
  idsOf,
  listOf,
  type PlayedGame,
  type PlayerGames,
  readLineUp,
  readOpponentFigures,
  readPlayers,
  readTeamFigures,
  readTeams,
  sumUpPlayer,
  sumUpTeamPlayers,
  wholePlayerRow,
  wholeTeamRow,
} from '../statistics/stored-figures';

export const STATISTICS = '/api/v1/stats/user/:uid/account-equipo/:aid';
const LAST_GAMES = 6;
const TOP_PLAYERS = 10;

type Query = Record<string, string | undefined>;

/**
 * Built anew for each request, so the functions below share nothing between requests.
 */
interface Question {
  db: Database;
  accountEquipoId: number;
  query: Query;
  /** The chosen games, oldest first. */
  games: PlayedGame[];
}

type Answer = (question: Question) => unknown;

/** Questions about the team account, about one of its teams, and about one of its players. */
const answers: Record<string, Answer> = {
  teams: listTeams,
  'team/games': listGames,
  // One total per team, in the order of readTeams and not in that of the ids sent.
  multiteamstotal: (question) => chosenTeams(question).map((team) => teamAggregate(question, team)),
  // All chosen teams go into a single call, unlike the team totals above, which are made one by
  // one.
  multiplayertotal: (question) =>
    sumUpTeamPlayers(
      question.db,
      question.games,
      chosenTeams(question).map(({ id }) => id),
    ),
  playerstats: (question) => chosenPlayers(question).flatMap(playerGameRows),
  playerscorestats: listPlayerScores,
};

/**
 * The team has been found in the account before any of these runs, so they need no check of their
 * own.
 */
const teamAnswers: Record<string, (question: Question, team: DashboardTeamOption) => unknown> = {
  players: listPlayers,
  // Just the exact text 'true' asks for the opponents; any other value, or none, gives the team's
  // own total.
  teamstatsaggregate: (question, team) =>
    question.query['selectOpponent'] === 'true' ? opponentAggregate(question, team) : teamAggregate(question, team),
  // The total time is compared as seconds, since isAskedFor turns the minutes asked for into
  // seconds.
  teamsright: ({ db, games, query }, { id }) =>
    sumUpTeamPlayers(db, games, [id]).filter((player) =>
      isAskedFor(query, player.playerPosition, Number(player.totalGamesPlayed), Number(player.totalTime)),
    ),
  // The highest score comes first, and a team with fewer than ten players gives them all.
  top10players: ({ db, games }, { id }) =>
    sumUpTeamPlayers(db, games, [id])
      .sort((one, other) => Number(other.totalPlayerScore) - Number(one.totalPlayerScore))
      .slice(0, TOP_PLAYERS),
  // One entry per stored row, so a game without rows for this team adds nothing to the list.
  team: ({ db, games }, { id }): TeamGameStats[] =>
    games.flatMap((game) =>
      readTeamFigures(db, game, id).map((row) => Object.assign(wholeTeamRow(row), { game: { gameId: game.id } })),
    ),
  'essential-games': listLastGames,
  'pbp-game-system': (question, { id }) => listGameSystemRecords(question, 'teamId = ?', id),
};

const playerAnswers: Record<string, (question: Question, playerId: number) => unknown> = {
  playerstatsaggregate: ({ db, games, accountEquipoId }, id) => sumUpPlayer(db, games, accountEquipoId, id),
  'pbp-game-system': (question, id) => listGameSystemRecords(question, 'offensePlayer = ?', id),
};

/** Figures over any choice of games. Nothing is kept for them: they come from the rows last posted for each game. */
export function statisticsRoutes({ route, db }: Backend): void {
  // The games are looked up before the answer runs, also for the answers that make no use of them.
  const ask = (path: string, answer: (question: Question, id: (name: string) => number) => unknown) =>
    route('GET', `${STATISTICS}/${path}`, 'readStatistics', ({ id, query }) => {
      const accountEquipoId = id('aid');
      return answer({ db, accountEquipoId, query, games: findGames(db, accountEquipoId, idsOf(query['gameIds'])) }, id);
    });
  for (const [path, answer] of Object.entries(answers)) ask(path, answer);
  for (const [path, answer] of Object.entries(teamAnswers)) {
    // An unknown team ends the request here with a 404, before its answer is called.
    ask(`team/:tid/${path}`, (question, id) => answer(question, findTeam(question, id('tid'))));
  }
  for (const [path, answer] of Object.entries(playerAnswers)) {
    ask(`player/:pid/${path}`, (question, id) => answer(question, id('pid')));
  }
}

function findTeam({ db, accountEquipoId }: Question, teamId: number): DashboardTeamOption {
  // Searching the account's own list gives a team from elsewhere the same refusal as a number that
  // was never used.
  const team = readTeams(db, accountEquipoId).find(({ id }) => id === teamId);
  if (!team) throw new Refusal(404, 'This team does not exist.');
  return team;
}

function chosenTeams({ db, accountEquipoId, query }: Question): DashboardTeamOption[] {
  // Ids that match no team of the account drop out silently, and an id sent twice still gives its
  // team once.
  const teamIds = idsOf(query['teamIds']);
  return readTeams(db, accountEquipoId).filter(({ id }) => teamIds.includes(id));
}

function chosenPlayers({ db, games, query }: Question): PlayerGames[] {
  const { playerIds } = query;
  // The text 'null' stands for no ids and is kept away from idsOf. Inside the filter, games means
  // those of the one player, not the chosen games of the question.
  return readPlayers(db, games, playerIds === 'null' ? [] : idsOf(playerIds)).filter(({ playerPosition, games }) => {
    const seconds = sumOf(games, ({ figures }) => figures.timePlayed);
    return isAskedFor(query, playerPosition, games.length, seconds);
  });
}

/** Of the given roles, and at least so many minutes and games. */
function isAskedFor(query: Query, role: string, games: number, seconds: number): boolean {
  // No roles sent means every role passes, and a limit left out counts as 0. With gamesPlayed=2
  // and minutesPlayed=10, a player needs 2 games and 600 seconds: 599 seconds are too few, 600 are
  // enough.
  const roles = listOf(query['playerPosition']);
  return (
    (!roles.length || roles.includes(role)) &&
    games >= Number(query['gamesPlayed'] ?? 0) &&
    seconds >= 60 * Number(query['minutesPlayed'] ?? 0)
  );
}

function listTeams({ db, accountEquipoId, query }: Question): DashboardTeamOption[] {
  const games = findEndedGames(db, accountEquipoId, query['gameType']);
  // Either side of a game counts, so a team that has no ended game of this type is left out of the
  // choice.
  const teamIds = new Set(games.flatMap(({ homeId, visitorId }) => [homeId, visitorId]));
  return readTeams(db, accountEquipoId).filter(({ id }) => teamIds.has(id));
}

function listPlayers({ db, accountEquipoId, query }: Question, { id }: DashboardTeamOption): DashboardPlayerOption[] {
  return readLineUp(db, findEndedGames(db, accountEquipoId, query['gameType']), id).map((player) => ({
    id: player.playerId,
    name: player.playerName,
    position: player.playerPosition,
    jersey: player.playerBackNumber,
  }));
}

/** Without a choice of seasons, those of the current one. */
function listGames({ db, accountEquipoId, query }: Question): DashboardGameOption[] {
  const teamIds = idsOf(query['teamIds']);
  const chosen = idsOf(query['seasonIds']);
  // Several seasons may be current at once, or none. With none chosen and none current the list
  // stays empty, and the filter below then lets games of every season through.
  const seasonIds = chosen.length ? chosen : currentSeasons(db, accountEquipoId);
  return findEndedGames(db, accountEquipoId, query['gameType'])
    .filter(({ seasonId }) => !seasonIds.length || seasonIds.includes(seasonId))
    .filter(({ homeId, visitorId }) => teamIds.includes(homeId) || teamIds.includes(visitorId))
    .map(({ id, home, visitor, goalsHome, goalsVisitor, date }) => ({
      gameId: id,
      homeTeam: home,
      visitorTeam: visitor,
      goalsHome,
      goalsVisitor,
      date,
    }));
}

function currentSeasons(db: Database, accountEquipoId: number): number[] {
  const sql = 'SELECT id FROM season WHERE accountEquipoId = ? AND isCurrent AND NOT deleted';
  return db.all<{ id: number }>(sql, accountEquipoId).map(({ id }) => id);
}

function teamAggregate({ db, games }: Question, { id, name }: DashboardTeamOption): TeamStatsAggregate {
  // Each call starts a fresh summary, so a team without rows still gets a record with its id and
  // name.
  const summary = createTeamSummary();
  for (const game of games) readTeamFigures(db, game, id).forEach((row) => summary.add(row));
  return summary.toRecord({ teamId: id, teamName: name });
}

/** Has a name only if the team met the same opponent in all games. */
function opponentAggregate({ db, games }: Question, { id }: DashboardTeamOption): TeamStatsAggregate {
  const rows = games.flatMap((game) => readOpponentFigures(db, game, id));
  // Without any rows the set has size 0, not 1, so the last row is read just when there is one. As
  // the games run from oldest to newest, that row brings the name from the latest game.
  const isOneTeam = new Set(rows.map(({ teamId }) => teamId)).size === 1;
  const { teamId, teamName } = isOneTeam ? rows.at(-1)! : { teamId: 0, teamName: '' };
  const summary = createTeamSummary();
  rows.forEach((row) => summary.add(row));
  return summary.toRecord({ teamId, teamName });
}

function playerGameRows({ games }: PlayerGames): PlayerGameStats[] {
  return games.map(({ game, figures }) =>
    Object.assign(wholePlayerRow(figures), {
      gameId: game.id,
      gameDate: game.date,
      gameDesc: `${game.home} vs ${game.visitor}`,
    }),
  );
}

/** Pages compare the team's name with that in the list of teams. */
function listPlayerScores(question: Question): PlayerScoreGameStats[] {
  // The name in a stored row is the fallback for a team that the account's list does not contain.
  const names = new Map(readTeams(question.db, question.accountEquipoId).map(({ id, name }) => [id, name]));
  return chosenPlayers(question)
    .flatMap(playerGameRows)
    .map((row) => ({
      gameId: row.gameId,
      gameDate: row.gameDate,
      gameDesc: row.gameDesc,
      playerName: row.playerName,
      teamName: names.get(row.teamId) ?? row.teamName,
      playerPosition: row.playerPosition,
      timePlayed: row.timePlayed,
      playerScore: row.playerScore,
      score5: row.score5,
      scorePos: row.scorePos,
      scoreNeg: row.scoreNeg,
      scoreAttack: row.scoreAttack,
      scoreDef: row.scoreDef,
    }));
}

function listLastGames({ db, accountEquipoId, query }: Question, team: DashboardTeamOption): TeamEssentialGame[] {
  // The team filter has to come before the cut: otherwise games of other teams would use up the
  // six places.
  return findEndedGames(db, accountEquipoId, query['gameType'])
    .filter(({ homeId, visitorId }) => homeId === team.id || visitorId === team.id)
    .slice(0, LAST_GAMES)
    .map((game) => {
      const row = wholeTeamRow(readTeamFigures(db, game, team.id)[0]);
      // The result puts the home side first, whichever side this team played on: 27 goals at home
      // against 24 read 27:24.
      return {
        gameId: game.id,
        homeTeam: game.home,
        visitorTeam: game.visitor,
        result: `${game.goalsHome}:${game.goalsVisitor}`,
        pace: row.pace,
        totalGoals: row.goals,
        totalSaves: row.saves,
        totalLostBalls: row.lostBalls,
        effOffensePositional: percentage(row.goalsOffensePositional, row.possessionsOffensePositional),
        effFastBreak: percentage(row.goalsFastBreak, row.possessionsFastBreak),
        effCounterGoal: percentage(row.goalsCounterGoal, row.possessionsCounterGoal),
        efficiency: row.efficiency,
        shootingEfficiency: row.shotEfficiency,
        lostBallEfficiency: row.lostBallPerc,
      };
    });
}

/** The attacks with a tactical action, without their clips: embedded dashboards show these figures to everybody. */
function listGameSystemRecords({ db, games }: Question, condition: string, id: number) {
  // The condition becomes part of the SQL text, so callers pass fixed text with one placeholder,
  // and the id travels separately as its value. The null for videoUrl must follow the spread, or
  // the record's own value would replace it.
  return games.flatMap((game) =>
    readPlayByPlay(db, game.id, `gameSystem <> '' AND ${condition}`, id).map((record) => ({
      ...withoutCutMark(record),
      videoUrl: null,
    })),
  );
}

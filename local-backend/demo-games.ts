/*
 * Plays the demo's games and stores them in the way of an upload. For each fixture it reads both
 * teams, lets `playDemoGame` produce the events, turns them into a `GameDto` for `createGame` and,
 * if the game is over, has the consumers count the statistics for `saveResult`. The teams and
 * their players must exist before, and so must the game systems that are to appear in the games.
 * The basic mode takes the same path, with a game that is simplified in between.
 */
import type { GameDto, GameType, PlayByPlayDto, PlayTimeDto } from '../src/app/api/model/game.model';
import { readStatistics, type ResultStatistics } from '../src/app/game-engine/data/game-result';
import type { Consumers } from '../src/app/stats-consumers/consumers.fixture';
import type { EventTime, GameSystemAction, PlayByPlayRecord, PlayerRef, PlayTimeEvent } from '../src/app/stats-library';
import { playDemoGame, type DemoGame, type DemoTeam } from '../src/app/stats-library/demo-game';
import { calculateAlignedScores } from '../src/app/stats-library/player-score/aligned-score';
import { toPlayerRef } from '../src/app/stats-library/team-marker';
import type { Database } from './database';
import { createGame, type GameRow, saveResult } from './games/game-store';

/** Home team, visitor and how many weeks ago they played; a negative number is still to come. */
const fixtures: Record<GameType, [home: string, visitor: string, weeksAgo: number][]> = {
  COMPLETE_MODE: [
    ['Alba Nord', 'Costa Verde', 6],
    ['Monte Olivo', 'Alba Nord', 5],
    ['Alba Nord', 'Ría Alta', 4],
    ['Costa Verde', 'Alba Nord', 3],
    ['Ría Alta', 'Alba Nord', 2],
    ['Alba Nord', 'Monte Olivo', 1],
    ['Ría Alta', 'Alba Nord', -1],
  ],
  LITE_MODE: [
    ['Alba Nord Juniors', 'Costa Verde Juniors', 3],
    ['Monte Olivo Juniors', 'Alba Nord Juniors', 2],
  ],
};

/** Games as the app uploads them, with the statistics that its own consumers count; the older half in a folder. */
export function createDemoGames(
  db: Database,
  consumers: Consumers,
  accountEquipoId: number,
  seasonId: number,
  trackedBy: number,
  gameType: GameType = 'COMPLETE_MODE',
): void {
  // Read once for all fixtures. An account without game systems gives an empty list.
  const gameSystems = readGameSystems(db, accountEquipoId);
  const firstRound: number[] = [];
  for (const [home, visitor, weeksAgo] of fixtures[gameType]) {
    const teams = { home: readTeam(db, accountEquipoId, home), visitor: readTeam(db, accountEquipoId, visitor) };
    const startDate = saturdayEvening(weeksAgo);
    // The seed follows from the week alone: 26 for the game six weeks ago, 19 for the one to come.
    // A coming game is played too, because its snapshot is taken from the result.
    const complete = playDemoGame({ seed: weeksAgo + 20, ...teams, startDate, gameSystems });
    const played = gameType === 'LITE_MODE' ? toLiteGame(complete) : complete;
    const gameDto = { ...toGameDto(teams, startDate, played, weeksAgo > 0), gameType };
    const gameId = createGame(db, accountEquipoId, trackedBy, gameDto);
    // A game still to come exists as a scheduled row, but has no result to save.
    if (weeksAgo < 0) continue;
    const game = db.get<GameRow>('SELECT * FROM game WHERE id = ?', gameId)!;
    saveResult(db, game, countStatistics(consumers, played), false);
    // Of the complete games, those 6, 5 and 4 weeks ago get in. The basic ones are 3 and 2 weeks
    // old, so that account gets no folder.
    if (weeksAgo > 3) firstRound.push(gameId);
  }
  if (!firstRound.length) return;
  const folderId = db.insert('gameFolder', { accountEquipoId, seasonId, gameFolderName: 'League, first round' });
  // `update` touches only the fields it is given, so the saved result stays as it is.
  for (const gameId of firstRound) db.update('game', gameId, { folderId });
}

/** In a basic game the whole roster stands on the court, and nobody's time is taken. */
function toLiteGame({ game, playByPlay }: DemoGame): DemoGame {
  // Copies instead of changing the players in place. `currentField` becomes the same list as
  // `players`, so nobody is left for the bench.
  const [home, visitor] = [game.home, game.visitor].map((team) => {
    const players = team.players.map((player) => ({ ...player, isBench: false, disabled: false }));
    return { ...team, players, currentField: players, currentBench: [] };
  });
  const [atHome, visiting] = [home, visitor].map(({ players }) => players.map(toPlayerRef));
  const records = playByPlay.map((record) => {
    // The marker names the attacking side: for 'HOME' the home roster is the offense, for anything
    // else the visitors are.
    const [offense, defense] = record.teamMarker === 'HOME' ? [atHome, visiting] : [visiting, atHome];
    return { ...record, offense, defense };
  });
  // Without play time events the uploaded `playTimeDto` is empty as well.
  return { game: { ...game, home, visitor }, playByPlay: records, playTime: [] };
}

/** What the app sends at the end of a game. */
function countStatistics(consumers: Consumers, { game, playByPlay, playTime }: DemoGame): ResultStatistics {
  const statistics = readStatistics(consumers.start(game, playTime, false).feed(playByPlay));
  const players = statistics.playerStatsDto;
  const scores = players.map(({ playerScore }) => playerScore);
  // Score and player are matched by their index, so `scores` must keep the order of `players`. The
  // values are written into the objects of `statistics`, which is why that is returned.
  calculateAlignedScores(scores, 5).forEach((score5, index) => (players[index].score5 = score5));
  return statistics;
}

function readGameSystems(db: Database, accountEquipoId: number): GameSystemAction[] {
  return db.all(
    `SELECT categoryName, actionDisplayName, colorCode, actionName FROM gameSystem
     JOIN gameSystemCategory ON gameSystemCategory.id = categoryId WHERE accountEquipoId = ? ORDER BY gameSystem.id`,
    accountEquipoId,
  );
}

function toGameDto(
  { home, visitor }: Record<'home' | 'visitor', DemoTeam>,
  startDate: Date,
  { game, playByPlay, playTime }: DemoGame,
  isPlayed: boolean,
): GameDto {
  // Counted from the events themselves, so the result can't differ from the play-by-play.
  const goalsOf = (team: DemoTeam) =>
    playByPlay.filter(({ event, teamId }) => event === 'GOAL' && teamId === team.id).length;
  // One flag decides about everything that a game only has once it is over; names, ids, date and
  // snapshot are there in either case.
  return {
    date: startDate.toISOString(),
    home: home.name,
    visitor: visitor.name,
    homeId: home.id,
    visitorId: visitor.id,
    goalsHome: isPlayed ? goalsOf(home) : 0,
    goalsVisitor: isPlayed ? goalsOf(visitor) : 0,
    playByPlayDto: isPlayed ? playByPlay.map(toPlayByPlayDto) : [],
    playTimeDto: isPlayed ? playTime.map(toPlayTimeDto) : [],
    gameModelSnapshot: JSON.stringify(game),
    firstHalfEnded: isPlayed,
    secondHalfEnded: isPlayed,
    gameEnded: isPlayed,
    gameStatus: isPlayed ? 'ended' : 'scheduled',
    gameMode: 'LIVE_MODE',
    versionNumber: 'demo',
  } as GameDto;
}

/** On a Saturday the last one was a week ago: its own evening is still to come. */
function saturdayEvening(weeksAgo: number): Date {
  const date = new Date();
  // `getDay` is 0 on Sunday and 6 on Saturday, so the first part goes back to the last Saturday
  // before today. On Wednesday the 15th that is the 11th; 6 weeks ago means 35 days earlier still,
  // and -1 means 14 days later, the 25th. `setDate` carries values below 1 or past the end over
  // into other months.
  date.setDate(date.getDate() - (date.getDay() + 1) - 7 * (weeksAgo - 1));
  date.setHours(18, 0, 0, 0);
  return date;
}

function readTeam(db: Database, accountEquipoId: number, name: string): DemoTeam {
  const { id } = db.get<{ id: number }>(
    'SELECT id FROM team WHERE accountEquipoId = ? AND name = ?',
    accountEquipoId,
    name,
  )!;
  // Only 'playing' and 'bench' take part; those who are out and the staff have another status. The
  // slot keeps the order of the line-up.
  const players = db.all<PlayerRef>(
    `SELECT id, backNumber, name, position FROM player
     WHERE teamId = ? AND status IN ('playing', 'bench') ORDER BY slot`,
    id,
  );
  return { id, name, players };
}

/**
 * Ids in one text, such as '4:5:6'.
 */
const idsOf = (players: PlayerRef[]) => players.map(({ id }) => id).join(':');
const toClockTime = (time: EventTime) => ({ ...time, timestamp: new Date(time.timestamp).toISOString() });

/**
 * The nested time is spread into the record itself, and players shrink to their ids. An event
 * without an assistant, for example, leaves that id undefined.
 */
function toPlayByPlayDto({ eventTime, offense, defense, ...record }: PlayByPlayRecord): PlayByPlayDto {
  return {
    ...record,
    ...toClockTime(eventTime),
    offensePlayer: record.offensePlayer?.id,
    defensePlayer: record.defensePlayer?.id,
    assistantPlayer: record.assistantPlayer?.id,
    offense: idsOf(offense),
    defense: idsOf(defense),
  };
}

/**
 * Two fields change their names on the way: `eventType` becomes `event`, and `seq` becomes
 * `orderId`.
 */
function toPlayTimeDto({ eventTime, eventType, playerId, seq }: PlayTimeEvent): PlayTimeDto {
  return { ...toClockTime(eventTime), event: eventType, playerId, orderId: seq };
}

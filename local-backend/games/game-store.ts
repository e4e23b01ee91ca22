/*
 * Writes games with their events, play times and statistics to the database and reads them back. A
 * game is created whole, or waits as scheduled until a start fills it in; results are then merged
 * into its row. Starting, continuing and saving take a row read beforehand, such as findGame
 * returns, and judge by its status whether they may write. Live records are only added, by order
 * number, while a video save replaces its lists. Dates pass through toIsoDate before they are
 * stored or compared.
 */
import { randomBytes } from 'node:crypto';
import {
  type GameDto,
  type PlayByPlayDto,
  type PlayTimeDto,
  type StoredGameDto,
  UNKNOWN_GAME,
} from '../../src/app/api/model/game.model';
import { type Database, type Value, withoutNulls } from '../database';
import { Refusal } from '../refusal';
import type { SignedInUser } from '../tokens';
import { editedFields, recordsToAdd, replaceRecords, type EditedRecord, type StoredRecord } from './records';
import { isLate, resultFields, whyNotContinue, whyNotStart, type GameResult } from './result';
import { cleanFigures } from './statistics';

export type GameRow = Omit<StoredGameDto, 'playByPlayDto' | 'playTimeDto' | 'playerStatsDto' | 'teamStatsDto'> & {
  deleted: boolean;
};

/** A whole game, sent as the result of a scheduled game that starts or of a video game that goes on. */
type WholeGame = Pick<GameDto, 'date' | 'gameStatus' | 'gameModelSnapshot' | 'versionNumber' | 'playTimeDto'>;

/** Games of a deleted folder are in none. */
export const GAME_FOLDER =
  '(SELECT gameFolder.id FROM gameFolder WHERE gameFolder.id = folderId AND NOT gameFolder.deleted) AS folderId';
export const GAME_HEAD =
  'id, accessHash, date, home, visitor, homeId, visitorId, goalsHome, goalsVisitor, gameType, gameMode';

/**
 * The keys are the values that the `kind` column accepts. A further kind needs its CHECK
 * constraint widened too.
 */
const statisticsLists = { player: 'playerStatsDto', team: 'teamStatsDto', lineup: 'lineupStatsDto' } as const;
type StatisticsKind = keyof typeof statisticsLists;

/** Deleted games too: a device may still hold their last upload. A super-admin finds every game. */
export function findGame(db: Database, user: SignedInUser, accountEquipoId: number, id: number): GameRow {
  // GAME_FOLDER has to follow the `*`: its `folderId`, null for a deleted folder, is meant to
  // replace the plain column of the same name.
  const game = db.get<GameRow>(`SELECT *, ${GAME_FOLDER} FROM game WHERE id = ?`, id);
  if (!game || (game.accountEquipoId !== accountEquipoId && !user.superAdmin)) {
    throw new Refusal(404, UNKNOWN_GAME);
  }
  return game;
}

/** The game with everything recorded. */
export function readWholeGame(db: Database, id: number): StoredGameDto {
  // `folderId` is kept apart from withoutNulls, so a game without a folder still says so. The id
  // must exist, as nothing here handles a missing row.
  const { deleted, folderId, ...game } = db.get<GameRow>(`SELECT *, ${GAME_FOLDER} FROM game WHERE id = ?`, id)!;
  // Line-up figures are stored as well, but aren't part of this answer.
  return {
    ...withoutNulls(game),
    folderId,
    playByPlayDto: readPlayByPlay(db, id).map(withoutCutMark),
    playTimeDto: db
      .all<PlayTimeDto & { gameId: number }>('SELECT * FROM playTime WHERE gameId = ? ORDER BY orderId', id)
      .map(({ gameId, ...record }) => record),
    playerStatsDto: readStatistics(db, id, 'player'),
    teamStatsDto: readStatistics(db, id, 'team'),
  };
}

/** The new game belongs to the current season, or to the newest if none is current. */
export function createGame(db: Database, accountEquipoId: number, trackedBy: number, game: GameDto): number {
  // A deleted season counts only if no other is left: of season 3, deleted but current, and the
  // plain seasons 5 and 7, the game gets 7.
  const season = db.get<{ id: number }>(
    'SELECT id FROM season WHERE accountEquipoId = ? ORDER BY deleted, isCurrent DESC, id DESC LIMIT 1',
    accountEquipoId,
  );
  // The spread comes first, so that the account, season, tracker and access hash set here win over
  // sent ones.
  const id = db.insert('game', {
    ...game,
    goalsHome: game.goalsHome ?? 0,
    goalsVisitor: game.goalsVisitor ?? 0,
    date: toIsoDate(game.date),
    accessHash: randomBytes(16).toString('hex'),
    accountEquipoId,
    seasonId: season?.id,
    trackedBy,
  });
  addPlayByPlay(db, id, game.playByPlayDto ?? []);
  addPlayTime(db, id, game.playTimeDto ?? []);
  return id;
}

export function startGame(db: Database, game: GameRow, sent: WholeGame): void {
  // Must come before whyNotStart, which refuses any started game: a repeated start then ends
  // quietly instead of with 409.
  if (isSameStart(game, sent)) return;
  const reason = whyNotStart(game);
  if (reason) throw new Refusal(409, reason);
  // Old records have to go first, or addPlayTime would skip sent ones whose order numbers are
  // taken.
  db.run('DELETE FROM playByPlay WHERE gameId = ?', game.id);
  db.run('DELETE FROM playTime WHERE gameId = ?', game.id);
  saveWholeGame(db, game.id, sent);
  addPlayTime(db, game.id, sent.playTimeDto);
}

/** The answer to the first try was lost. Another tracker with the same line-ups starts at another moment. */
function isSameStart(game: GameRow, { date, gameModelSnapshot }: WholeGame): boolean {
  // Stored dates are in UTC, so the sent one is converted before the texts are compared:
  // 18:00+02:00 was stored as 16:00:00.000Z.
  return game.gameStatus === 'started' && game.gameModelSnapshot === gameModelSnapshot && game.date === toIsoDate(date);
}

/**
 * Unlike a start, this leaves the stored records alone; the next save that brings a list replaces
 * them.
 */
export function continueGame(db: Database, game: GameRow, sent: WholeGame): void {
  const reason = whyNotContinue(game);
  if (reason) throw new Refusal(409, reason);
  saveWholeGame(db, game.id, sent);
}

/** Its folder, trackers and goals mean nothing. */
function saveWholeGame(db: Database, id: number, game: WholeGame): void {
  const { gameStatus, gameModelSnapshot, versionNumber } = game;
  db.update('game', id, { date: toIsoDate(game.date), gameStatus, gameModelSnapshot, versionNumber });
}

/** Merges a result into the game: what is absent or empty in it stays as stored. */
export function saveResult(db: Database, game: GameRow, result: GameResult, isSuperAdmin: boolean): void {
  // A late result is dropped as a whole, statistics and records included, and its sender gets no
  // error.
  if (isLate(game, result, isSuperAdmin)) return;
  // Can throw, so it runs before the first write.
  checkFolder(db, game, result.folderId);
  db.update('game', game.id, resultFields(game, result, isSuperAdmin));
  for (const kind of Object.keys(statisticsLists) as StatisticsKind[]) {
    saveStatistics(db, game.id, kind, result[statisticsLists[kind]] ?? []);
  }
  const { playByPlayDto = [], playTimeDto = [] } = result;
  // With 1, 2 and 3 stored, a video save of 1 and 2 leaves two records, since its list is
  // complete. The same list from a live game changes nothing. Play times are deleted here so that
  // addPlayTime below finds every number free.
  if (game.gameMode === 'POST_LIVE_VIDEO_MODE') {
    if (playByPlayDto.length) replacePlayByPlay(db, game.id, playByPlayDto);
    if (playTimeDto.length) db.run('DELETE FROM playTime WHERE gameId = ?', game.id);
  } else {
    addPlayByPlay(db, game.id, playByPlayDto);
  }
  addPlayTime(db, game.id, playTimeDto);
}

function checkFolder(db: Database, { accountEquipoId }: GameRow, folderId?: number | null): void {
  // 0 and null name no folder, so there is nothing to look up; resultFields turns 0 into null.
  if (!folderId) return;
  const folder = db.get('SELECT id FROM gameFolder WHERE id = ? AND accountEquipoId = ?', folderId, accountEquipoId);
  if (!folder) throw new Refusal(404, 'This folder does not exist.');
}

/** Adds the records that aren't stored yet. Stored ones keep their corrections. */
export function addPlayByPlay(db: Database, gameId: number, records: PlayByPlayDto[]): void {
  const stored = db.all<{ orderId: number }>('SELECT orderId FROM playByPlay WHERE gameId = ?', gameId);
  // The sent id is dropped: the table assigns a new one, which can't collide with an event of
  // another game.
  for (const { id, ...record } of recordsToAdd(stored, records)) db.insert('playByPlay', { ...record, gameId });
}

export function addPlayTime(db: Database, gameId: number, records: PlayTimeDto[]): void {
  const stored = db.all<{ orderId: number }>('SELECT orderId FROM playTime WHERE gameId = ?', gameId);
  for (const record of recordsToAdd(stored, records)) db.insert('playTime', { ...record, gameId });
}

export function editPlayByPlay(db: Database, gameId: number, records: EditedRecord[]): void {
  for (const { id, ...record } of records) {
    // The update below goes by id alone, so this check is what keeps an edit within its game.
    if (!db.get('SELECT id FROM playByPlay WHERE id = ? AND gameId = ?', id, gameId)) {
      throw new Refusal(404, 'This event does not exist.');
    }
    db.update('playByPlay', id, editedFields(record));
  }
}

function replacePlayByPlay(db: Database, gameId: number, records: PlayByPlayDto[]): void {
  const replacement = replaceRecords(readPlayByPlay(db, gameId), records);
  // The stored list has been read by now. All rows must go before the first insert, because order
  // numbers are unique within a game and a renumbered event may need one that another row holds:
  // if event 1 was dropped, event 2 returns as number 1, with its old id.
  db.run('DELETE FROM playByPlay WHERE gameId = ?', gameId);
  for (const record of replacement) db.insert('playByPlay', { ...record, gameId });
}

/** How a clip was cut is no business of who reads games. */
export function withoutCutMark({ isCutByHand, ...record }: StoredRecord): PlayByPlayDto & { id: number } {
  return record;
}

/** In their order; `condition` may leave some out. */
export function readPlayByPlay(db: Database, gameId: number, condition = 'TRUE', ...values: Value[]): StoredRecord[] {
  // `condition` becomes part of the statement as it stands, so outside input belongs in `values`.
  // One with OR needs its own brackets, or it would also find events of other games. `videoUrl`
  // bypasses withoutNulls and stays present even when null.
  return db
    .all<StoredRecord & { gameId: number }>(
      `SELECT * FROM playByPlay WHERE gameId = ? AND ${condition} ORDER BY orderId`,
      gameId,
      ...values,
    )
    .map(({ gameId, videoUrl, ...record }) => ({ ...withoutNulls(record), videoUrl }));
}

function readStatistics<Entry>(db: Database, gameId: number, kind: StatisticsKind): Entry[] {
  return db
    .all<{ figures: Entry }>(
      'SELECT figures FROM gameStatistics WHERE gameId = ? AND kind = ? ORDER BY id',
      gameId,
      kind,
    )
    .map(({ figures }) => figures);
}

function saveStatistics(db: Database, gameId: number, kind: StatisticsKind, entries: object[]): void {
  if (!entries.length) return;
  // The sent list replaces its whole kind: two player entries sent over fourteen stored ones leave
  // two.
  db.run('DELETE FROM gameStatistics WHERE gameId = ? AND kind = ?', gameId, kind);
  for (const entry of entries) {
    const figures = cleanFigures(entry);
    // Copied into columns, while `figures` keeps the entire entry. cleanFigures has already made a
    // null id 0; an absent one stays undefined.
    const { teamId, playerId } = figures;
    db.insert('gameStatistics', { gameId, kind, teamId, playerId, figures });
  }
}

/** One form for all dates, so that they can be compared as text. */
export function toIsoDate(text: string): string {
  const date = new Date(text);
  // The day is checked as written, without its time, because the UTC result may fall on a
  // neighbouring one: 00:30+02:00 becomes 22:30 of the day before.
  const day = /^\d{4}-\d\d-\d\d/.exec(text)?.[0];
  // 30 February would become 2 March.
  const isOnCalendar = !!day && !isNaN(date.getTime()) && new Date(day).toISOString().startsWith(day);
  if (!isOnCalendar) throw new Refusal(400, `"${text}" is not a date.`);
  return date.toISOString();
}

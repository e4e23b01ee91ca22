/*
 * Registers the routes for listing, reading, creating, saving and managing games. A route that
 * names a game first passes its id through `findGame` with the user and the team account, and
 * works on with the id found there. The lists are queried here directly, while creating, starting
 * and saving are left to the game store. Where a body schema is given, it stands last in the call.
 */
import type {
  GameDto,
  GameHeadDto,
  GameTrackersDto,
  SeasonGameDto,
  UpdateGameResultDto,
} from '../../src/app/api/model/game.model';
import type { Backend } from '../backend';
import {
  continueGame,
  createGame,
  editPlayByPlay,
  findGame,
  GAME_FOLDER,
  GAME_HEAD,
  readWholeGame,
  saveResult,
  startGame,
  toIsoDate,
} from '../games/game-store';
import type { EditedRecord } from '../games/records';
import { editedPlayByPlayList, gameBody, resultBody } from '../games/schemas';
import { list, record, whole } from '../schemas';
import { findSeason } from './seasons';
import { ACCOUNT_EQUIPO, findTeam, findTrackers } from './teams';

export const GAME = `${ACCOUNT_EQUIPO}/game/:gid`;

/**
 * Conditions by query parameter, each with exactly one `?`. Query values are text, and SQLite does
 * not convert them for `IN` over columns, so '3' would not match the number 3 without the cast.
 */
const listFilters: Record<string, string> = {
  gameFolderId: 'folderId = ?',
  firstInvolvedTeam: 'CAST(? AS INTEGER) IN (homeId, visitorId)',
  date: `date(date, 'localtime') = ?`,
};

export function gameRoutes({ route, db, clips }: Backend): void {
  route('GET', `${ACCOUNT_EQUIPO}/season/:sid/games`, 'listGames', ({ id, query }) => {
    // Unknown and empty parameters are dropped. `?gameFolderId=3&date=` gives `seasonId = ? AND
    // NOT deleted AND folderId = ?`. The same array later supplies the values, so they line up
    // with the question marks after the season id.
    const filters = Object.keys(listFilters).filter((key) => query[key]);
    const where = ['seasonId = ?', 'NOT deleted', ...filters.map((key) => listFilters[key])].join(' AND ');
    return db.all<SeasonGameDto>(
      `SELECT ${GAME_HEAD}, ${GAME_FOLDER}, gameStatus, videoStatus FROM game WHERE ${where} ORDER BY date DESC, id DESC`,
      findSeason(db, id('aid'), id('sid')).id,
      ...filters.map((key) => query[key]),
    );
  });

  /**
   * A game is for its trackers, or for everybody once none of them may track any more. The app shows the first 25: those
   * that nobody has tracked for a week come last, the newest of them first.
   */
  route('GET', `${ACCOUNT_EQUIPO}/games/scheduled`, 'listScheduledGames', ({ id }) => {
    const able = findTrackers(db, id('aid')).map((tracker) => tracker.id);
    // The first sort key is 0 or 1, which puts old games last; the second is the distance in days
    // from a week ago. An empty tracker list passes the filter, because `some` finds nobody in it.
    return db
      .all<GameHeadDto & GameTrackersDto>(
        `SELECT ${GAME_HEAD}, trackers FROM game WHERE accountEquipoId = ? AND gameStatus = 'scheduled' AND NOT deleted
         ORDER BY date < date('now', '-7 days'), abs(julianday(date) - julianday('now', '-7 days', 'start of day')), id`,
        id('aid'),
      )
      .filter(({ trackers }) => trackers.includes(id('uid')) || !trackers.some((tracker) => able.includes(tracker)))
      .map(({ trackers, ...head }) => head);
  });

  route('GET', GAME, 'readGame', ({ user, id }) => readWholeGame(db, findGame(db, user, id('aid'), id('gid')).id));

  route<GameDto>(
    'POST',
    `${ACCOUNT_EQUIPO}/game`,
    'runGame',
    ({ user, body, id }) => {
      // Both teams must be found in this team account before anything is written.
      for (const teamId of [body.homeId, body.visitorId]) findTeam(db, id('aid'), teamId);
      return readWholeGame(db, createGame(db, id('aid'), user.id, body));
    },
    gameBody,
  );

  route<UpdateGameResultDto & GameDto>(
    'POST',
    `${GAME}/result`,
    'saveResult',
    ({ user, body, id }) => {
      const game = findGame(db, user, id('aid'), id('gid'));
      // A body without `homeId` is a result, one with it a whole game. Clips are scheduled after
      // the save, so a save that throws schedules none.
      if (body.homeId === undefined) {
        saveResult(db, game, body, user.superAdmin);
        if (body.gameEnded) clips.schedule(game.id);
        return;
      }
      // Play time marks a start; a missing or empty list means that the game goes on.
      return body.playTimeDto?.length ? startGame(db, game, body) : continueGame(db, game, body);
    },
    resultBody,
  );

  route<EditedRecord[]>(
    'PUT',
    `${GAME}/pbp`,
    'editPlayByPlay',
    ({ user, body, id }) => editPlayByPlay(db, findGame(db, user, id('aid'), id('gid')).id, body),
    editedPlayByPlayList,
  );

  route('DELETE', GAME, 'manageGames', ({ user, id }) =>
    db.update('game', findGame(db, user, id('aid'), id('gid')).id, { deleted: true }),
  );

  // Stored in the same ISO form as other dates, which the sorting and the date functions of the
  // lists rely on.
  route('PATCH', `${GAME}/date/:date`, 'manageGames', ({ user, params, id }) =>
    db.update('game', findGame(db, user, id('aid'), id('gid')).id, { date: toIsoDate(params['date']) }),
  );

  route<GameTrackersDto>(
    'PATCH',
    `${GAME}/trackers`,
    'manageGames',
    ({ user, body, id }) => db.update('game', findGame(db, user, id('aid'), id('gid')).id, body),
    record({ trackers: list(whole) }, ['trackers']),
  );
}

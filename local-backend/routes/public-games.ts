import type { XpsTransferDto } from '../../src/app/api/model/game.model';
import type { Backend } from '../backend';
import { findGame, readWholeGame } from '../games/game-store';
import { Refusal } from '../refusal';

/** Games that leave the team account: to whoever has the link, and to the video analysis. */
export function publicGameRoutes({ route, db, outbox }: Backend): void {
  route('GET', '/api/v1/games/:gid/token/:hash', 'public', ({ params, id }) => {
    const sql = 'SELECT id FROM game WHERE id = ? AND accessHash = ? AND NOT deleted';
    if (!db.get(sql, id('gid'), params['hash'])) throw new Refusal(404, 'This game does not exist.');
    const { trackers, trackedBy, videoUrl, hostedVideoUrl, playByPlayDto, ...game } = readWholeGame(db, id('gid'));
    // Videos and clips open without a sign-in, and the page with the figures shows none.
    return { ...game, playByPlayDto: playByPlayDto.map((record) => ({ ...record, videoUrl: null })) };
  });

  const transferPath = '/api/v1/xps/user/:uid/account-equipo/:aid/game/:gid/transferstatus';
  /** A GET, because that is how the app asks for it. */
  route('GET', transferPath, 'transferToXps', ({ user, id }): XpsTransferDto => {
    const { id: gameId, accountEquipoId } = findGame(db, user, id('aid'), id('gid'));
    if (!db.get(`SELECT id FROM accountEquipo WHERE id = ? AND xpsToken <> ''`, accountEquipoId)) {
      return { status: false, message: 'This team account has no XPS token.' };
    }
    outbox.put('xps', { game: readWholeGame(db, gameId) });
    return { status: true, message: '' };
  });
}

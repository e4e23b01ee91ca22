/*
 * Gives the demo's played games a video and a user some collections made from them. Both exported
 * functions start from the games with status 'ended', so the games, their play-by-play and their
 * teams must be in the database before. They write rows through `Database`; only the video also
 * puts a file into the storage.
 */
import { copyFileSync } from 'node:fs';
import { join } from 'node:path';
import { formatMinutesSeconds } from '../src/app/stats-library/time-text';
import type { ClipCutter } from './clips/clip-cutter';
import type { Database } from './database';
import { readPlayByPlay } from './games/game-store';
import { type ObjectStorage, randomName } from './object-storage';

/** Seconds of the video: both halves and the break between them. `node tools/demo-video.mjs` makes it anew. */
const LENGTH = 4260;

interface Game {
  id: number;
  date: string;
  home: string;
  visitor: string;
}

/** A clock that runs over a court, as the video of every game that was played. */
export function createDemoVideo(
  db: Database,
  storage: ObjectStorage,
  cutter: ClipCutter,
  accountEquipoId: number,
): void {
  // One copy serves every played game: the file is stored once, and each game row gets the same
  // address.
  const video = randomName();
  copyFileSync(join(import.meta.dirname, 'demo-game.mp4'), storage.pathOf(video));
  storage.add(video, 'video/mp4');
  for (const { id } of playedGames(db, accountEquipoId)) {
    // Written before `schedule`, so that the row already names its video when the cutter hears of
    // the game.
    db.update('game', id, { hostedVideoUrl: storage.addressOf(video), videoSeconds: LENGTH });
    cutter.schedule(id);
  }
}

/** What a scout has kept: clips for the team talk, and whom to look at again. */
export function createDemoCollections(db: Database, accountEquipoId: number, userId: number): void {
  const owner = { accountEquipoId, userId };
  const games = playedGames(db, accountEquipoId);
  // At most two fast-break goals of each game, oldest game first. Each stays paired with its game,
  // whose names and date the caption needs.
  const goals = games.flatMap((game) =>
    readPlayByPlay(db, game.id, `event = 'GOAL' AND phase = 'FAST_BREAK'`)
      .slice(0, 2)
      .map((record) => ({ game, record })),
  );
  const playlist = db.insert('scoutingPlaylist', { ...owner, name: 'Fast breaks for Thursday' });
  for (const { game, record } of goals.slice(0, 5)) {
    // With two goals in every game, the five clips come from the first three games: two, two and
    // one.
    const seconds = record.secondsSinceStartOfGame;
    const time = formatMinutesSeconds(seconds);
    const info = `${game.home} vs ${game.visitor}\n(${game.date.slice(0, 10)} - ${time})`;
    db.insert('playlistVideo', { folderId: playlist, pbpId: record.id, info });
  }
  // The team has to exist under this very name: without it, reading `costaVerde.id` below throws.
  const costaVerde = db.get<{ id: number }>(
    `SELECT id FROM team WHERE name = 'Costa Verde' AND accountEquipoId = ?`,
    accountEquipoId,
  )!;
  const met = games.filter(({ home, visitor }) => [home, visitor].includes('Costa Verde'));
  const folderId = db.insert('watchlistFolder', { ...owner, name: 'Next opponents' });
  // The ids are stored as one text, such as '1,4'.
  const gamesIds = met.map(({ id }) => id).join(',');
  db.insert('watchlist', { folderId, name: 'Costa Verde, both games', gamesIds, teamId: costaVerde.id });
}

const playedGames = (db: Database, accountEquipoId: number) =>
  db.all<Game>(`SELECT * FROM game WHERE accountEquipoId = ? AND gameStatus = 'ended' ORDER BY date`, accountEquipoId);

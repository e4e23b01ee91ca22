/*
 * Takes a game video in numbered parts and turns them into one stored file. An upload starts as a
 * row in videoUpload with the announced size; a part then gets an open file in the storage, to
 * whose address the app sends the content. Confirming checks the parts against the app's list,
 * joins them, reads the result and, in one transaction, points the game to it, schedules the clips
 * and marks the upload as confirmed. A map of running confirmations keeps two requests from doing
 * this at once for the same upload.
 */
import { createReadStream, createWriteStream } from 'node:fs';
import { copyFile, link, rm } from 'node:fs/promises';
import { pipeline } from 'node:stream/promises';
import type { FilePartsConfirmDto, FilePropsDto } from '../../src/app/api/model/game.model';
import type { Backend } from '../backend';
import type { Database } from '../database';
import { findGame, readWholeGame } from '../games/game-store';
import { randomName, type StoredFile } from '../object-storage';
import { Refusal } from '../refusal';
import { filledText, list, record, text, whole } from '../schemas';
import { GAME } from './games';

/**
 * Handed to the storage with each new part file, so asking for a part again gives a fresh address
 * with the full term.
 */
const PART_HOURS = 12;

/**
 * Only the size is required: the parts must add up to it in the end. Name and type are not kept,
 * as the type is read from the video itself.
 */
const fileBody = record({ fileName: text, mimetype: text, size: whole }, ['size']);
type SentPart = FilePartsConfirmDto['parts'][number];

/**
 * At least one part: with an announced size of 0 an empty list would pass findParts, and joinFiles
 * would have no first file.
 */
const confirmBody = record(
  {
    uploadId: filledText,
    parts: { ...list(record({ ETag: text, PartNumber: whole }, ['ETag', 'PartNumber'])), minItems: 1 },
  },
  ['uploadId', 'parts'],
);

interface Upload {
  id: string;
  size: number;
  confirmed: boolean;
}

/** A game video arrives in parts, which become one file when the app confirms them. */
export function videoRoutes({ app, route, db, storage, clips }: Backend): void {
  const confirmations = new Map<string, Promise<void>>();

  route<FilePropsDto>(
    'POST',
    `${GAME}/video/start-upload`,
    'runGame',
    ({ user, body, id }) => {
      const { id: gameId } = findGame(db, user, id('aid'), id('gid'));
      const videoUploadId = randomName();
      db.insert('videoUpload', { id: videoUploadId, gameId, size: body.size });
      return { videoUploadId };
    },
    fileBody,
  );

  route('POST', `${GAME}/video/:uploadId/:part`, 'runGame', ({ user, params, id }) => {
    const upload = findUpload(db, findGame(db, user, id('aid'), id('gid')).id, params['uploadId']);
    if (upload.confirmed) throw new Refusal(409, 'This upload is already complete.');
    const fileName = storage.open(PART_HOURS);
    // The values go by position and must keep the column order of videoPart.
    db.run('INSERT OR REPLACE INTO videoPart VALUES (?, ?, ?)', upload.id, id('part'), fileName);
    return { videoUploadUrl: storage.addressOf(fileName) };
  });

  // Registered without `route`, so access and schema are given by hand here. The access check in
  // server.ts reads `config.access`.
  app.post<{ Params: Record<string, string>; Body: FilePartsConfirmDto }>(
    `${GAME}/video/confirm-upload`,
    { config: { access: 'runGame' }, schema: { body: confirmBody } },
    async ({ user, params, body }, reply) => {
      const { id: gameId } = findGame(db, user, Number(params['aid']), Number(params['gid']));
      const upload = findUpload(db, gameId, body.uploadId);
      if (!upload.confirmed) {
        // Sent twice, it is done once.
        const running = confirmations.get(upload.id) ?? finishUpload(gameId, upload, body.parts);
        // No await lies between the lookup and this line, so a second request can't slip in and
        // start another run.
        confirmations.set(upload.id, running);
        // Removed after a failure as well, or a later attempt would only get the old error again.
        await running.finally(() => confirmations.delete(upload.id));
      }
      return reply.code(204).send();
    },
  );

  // The parts are given up in two cases: the video is stored, or it can't be read. After other
  // failures they stay, so the app can send what is missing and confirm again.
  const finishUpload = async (gameId: number, upload: Upload, sent: SentPart[]) => {
    const parts = findParts(db, upload, sent);
    const removeParts = () => {
      db.run('DELETE FROM videoPart WHERE uploadId = ?', upload.id);
      storage.remove(parts);
    };
    const video = randomName();
    const path = storage.pathOf(video);
    try {
      await joinFiles(parts.map(storage.pathOf), path);
      // Where that fails, it plays all the same.
      await clips.joinFragments(path).catch((error: unknown) => app.log.error(error));
      const found = await readVideo(path);
      if (!found) {
        removeParts(); // gigabytes perhaps, which nobody sends again
        throw new Refusal(400, 'This file is not a video that can be cut.');
      }
      // Checks and writes without an await in between. If a part has changed, this throws, the
      // joined file is deleted and the game keeps its former video.
      db.transaction(() => {
        // A part may have been sent anew in the meantime.
        findParts(db, upload, sent);
        storage.add(video, found.type);
        db.update('game', gameId, { hostedVideoUrl: storage.addressOf(video), videoSeconds: found.seconds });
        clips.schedule(gameId);
        db.run('UPDATE videoUpload SET confirmed = TRUE WHERE id = ?', upload.id);
      });
    } catch (error) {
      // With `force`, as the file may not exist yet when joining fails.
      await rm(path, { force: true });
      throw error;
    }
    // Outside the try: a failure here must not delete the video that the game now points to.
    removeParts();
  };

  /** After corrections: reckons the clips of all events anew. */
  route('POST', `${GAME}/video/schedule-cut`, 'manageGames', ({ user, id }) => {
    const { id: gameId } = findGame(db, user, id('aid'), id('gid'));
    clips.schedule(gameId);
    return readWholeGame(db, gameId);
  });
}

function findUpload(db: Database, gameId: number, id: string): Upload {
  // An upload of another game counts as unknown.
  const upload = db.get<Upload>('SELECT * FROM videoUpload WHERE id = ? AND gameId = ?', id, gameId);
  if (!upload) throw new Refusal(404, 'This upload does not exist.');
  return upload;
}

/** The files of all parts in order, provided that they are what the app has sent, from the first byte to the last. */
function findParts(db: Database, { id, size }: Upload, sent: SentPart[]): string[] {
  const parts = db.all<{ partNumber: number } & StoredFile>(
    `SELECT * FROM videoPart JOIN storedFile ON name = fileName
     WHERE uploadId = ? AND etag IS NOT NULL ORDER BY partNumber`,
    id,
  );
  // An ETag header carries quotes and the stored value doesn't, so they are dropped. Of a number
  // listed twice the last tag counts.
  const tags = new Map(sent.map(({ PartNumber, ETag }) => [PartNumber, ETag.replaceAll('"', '')]));
  // Parts 1 and 3 fail even if the app lists both: the second row has index 1 and must be number
  // 2. For a size of 9, parts of 5 and 4 bytes pass, 5 and 3 don't.
  const isComplete =
    parts.length === tags.size &&
    parts.every(({ partNumber, etag }, index) => partNumber === index + 1 && tags.get(partNumber) === etag) &&
    parts.reduce((sum, part) => sum + part.size, 0) === size;
  if (!isComplete) throw new Refusal(400, 'Parts of the video are missing or have changed.');
  return parts.map(({ name }) => name);
}

/** The app waits meanwhile: a second name takes no time, and the system's copy a tenth of what streams take. */
async function joinFiles([first, ...others]: string[], target: string): Promise<void> {
  // The await belongs to the return: without it a failed link would escape the catch and never get
  // to the copy.
  try {
    if (!others.length) return await link(first, target);
  } catch {
    // This disk knows no second names.
  }
  await copyFile(first, target);
  // Opens a file only when the one before it is read to its end.
  const rest = async function* () {
    for (const file of others) yield* createReadStream(file);
  };
  // Appends, since the default flag would wipe the first part just copied. `flush` brings the data
  // to disk before the file is closed.
  await pipeline(rest, createWriteStream(target, { flags: 'a', flush: true }));
}

/** Type and length of a video that a browser can show and whose clips can be cut, or nothing. */
async function readVideo(path: string): Promise<{ type: string; seconds: number } | undefined> {
  const { FilePathSource, Input, MATROSKA, MP4, Mp4OutputFormat, QTFF, WEBM } = await import('mediabunny');
  const input = new Input({ formats: [MP4, QTFF, WEBM, MATROSKA], source: new FilePathSource(path) });
  try {
    const codec = (await input.getPrimaryVideoTrack())?.codec;
    // Without a video track, or with a codec that isn't recognised, there is no codec here. The
    // caller turns undefined into a 400.
    if (!codec || !new Mp4OutputFormat().getSupportedVideoCodecs().includes(codec)) return undefined;
    return { type: (await input.getFormat()).mimeType, seconds: await input.computeDuration() };
  } catch {
    return undefined;
  } finally {
    // Lets go of the file on every way out, before the caller may delete it.
    input.dispose();
  }
}

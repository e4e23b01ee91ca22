/*
 * Stores uploaded pictures in the `images` folder and serves them from there. An upload is judged
 * by its first bytes and not by the name or type that the client states, and it gets a random name
 * with the ending that fits.
 */
import multipart from '@fastify/multipart';
import { existsSync, mkdirSync } from 'node:fs';
import { rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { FastifyRequest } from 'fastify';
import type { Backend } from '../backend';
import { randomName } from '../object-storage';
import { Refusal } from '../refusal';

const MAX_SIZE = 10 * 1024 * 1024;
/** File endings by the first bytes of the content, written in Latin-1. */
const imageTypes: [string, RegExp][] = [
  ['jpg', /^\xff\xd8\xff/],
  ['png', /^\x89PNG/],
  ['webp', /^RIFF[^]{4}WEBP/],
];

export function imageRoutes({ app, settings }: Backend): void {
  const folder = join(settings.dataFolder, 'images');
  mkdirSync(folder, { recursive: true });

  app.get<{ Params: { filename: string } }>('/images/:filename', async (request, reply) => {
    const { filename } = request.params;
    // One dot between word characters leaves no room for a slash or `..`, so the path stays inside
    // the folder.
    if (!/^\w+\.\w+$/.test(filename) || !existsSync(join(folder, filename))) {
      throw new Refusal(404, 'This picture does not exist.');
    }
    // A changed picture gets a new name, so browsers may keep this one for a year.
    return reply.sendFile(filename, folder, { immutable: true, maxAge: '365d' });
  });

  // The plugin scope of its own keeps the multipart parser away from the other routes.
  app.register(async (uploads) => {
    await uploads.register(multipart, { limits: { fileSize: MAX_SIZE, files: 1 } });
    uploads.post('/images', { config: { access: 'user' } }, async (request) => {
      const content = await readPicture(request);
      // Latin-1 turns each byte into one character, as the patterns need. Twelve are enough for
      // the longest: RIFF, four bytes of any value, WEBP.
      const start = content?.toString('latin1', 0, 12) ?? '';
      const type = imageTypes.find(([, pattern]) => pattern.test(start));
      if (!content || !type) {
        throw new Refusal(400, 'Please choose a JPEG, PNG or WebP picture.');
      }
      const filename = `${randomName()}.${type[0]}`;
      const path = join(folder, filename);
      try {
        // `flush` brings the data to the disk before the name is given out.
        await writeFile(path, content, { flush: true });
      } catch (error) {
        await rm(path, { force: true }); // what a full disk has taken of it
        throw error;
      }
      return { filename };
    });
  });
}

/** The whole content of the field `image`, or nothing when it is missing, too large or broken off. */
async function readPicture(request: FastifyRequest): Promise<Buffer | undefined> {
  try {
    const image = await request.file();
    // `toBuffer` throws above the size limit, and the `catch` turns that into the same empty
    // result as a missing file, which the caller answers with 400.
    const content = await image?.toBuffer();
    return image?.fieldname === 'image' && !image.file.truncated ? content : undefined;
  } catch {
    return undefined;
  }
}

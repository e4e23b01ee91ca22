/*
 * Delivers stored files by name and takes uploads under the same address, where the type sent with
 * an upload is handed to the storage along with the data.
 */
import type { Backend } from '../backend';
import { Refusal } from '../refusal';

/** Types that a browser may show. Anything else, a page with scripts above all, is only saved. */
const SHOWN_TYPES = /^(video\/[\w.+-]+|audio\/[\w.+-]+|image\/(png|jpeg|webp|gif)|application\/pdf)$/;

export function fileRoutes({ app, storage, clips }: Backend): void {
  app.get<{ Params: { name: string } }>('/files/:name', async (request, reply) => {
    const file = storage.find(request.params.name);
    if (!file) throw new Refusal(404, 'This file does not exist.');
    // Must finish before the file is sent, because a clip is only cut once somebody asks for it.
    await clips.provide(file.name);
    const isShown = SHOWN_TYPES.test(file.type);
    reply.header('X-Content-Type-Options', 'nosniff').type(isShown ? file.type : 'application/octet-stream');
    if (!isShown) reply.header('Content-Disposition', 'attachment');
    // Without `contentType: false` the type would be set from the file's name and replace the one
    // chosen above.
    return reply.sendFile(file.name, storage.pathOf(''), { contentType: false });
  });

  app.register(async (uploads) => {
    // Parsers belong to the scope of a plugin, so the other routes keep theirs.
    uploads.removeAllContentTypeParsers();
    // Leaves the body unread, so that `receive` gets the raw stream and a large video isn't
    // collected in memory.
    uploads.addContentTypeParser('*', (_request, _content, done) => done(null));
    uploads.put<{ Params: { name: string } }>('/files/:name', async (request, reply) => {
      // Drops parameters: "Video/MP4; codecs=avc1" becomes "video/mp4".
      const type = request.headers['content-type']?.split(';')[0].trim().toLowerCase() ?? '';
      const etag = await storage.receive(request.params.name, type, request.raw);
      return reply.header('ETag', `"${etag}"`).code(200).send();
    });
  });
}

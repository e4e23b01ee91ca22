/*
 * Puts the whole server together and returns it before it listens. Database, tokens, storage and
 * clip cutter are built once and handed to the route functions as one `Backend`. A request passes
 * the onRequest hooks in the order they were added: origins, then the switches for tests, then
 * access, which leaves the user on the request for the handler. What is thrown on the way ends in
 * `answerError`, and a path that neither a route nor a file answers ends in the not-found handler.
 */
import fastifyStatic from '@fastify/static';
import Fastify, { type FastifyError, type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import { createAddRoute, type Backend } from './backend';
import { ClipCutter } from './clips/clip-cutter';
import { claimFolder, Database } from './database';
import { createDemo } from './demo';
import { ObjectStorage } from './object-storage';
import { Outbox } from './outbox';
import { gamePush } from './push';
import { Refusal } from './refusal';
import { authorize, checkEmbedToken } from './rights';
import { accountRoutes } from './routes/accounts';
import { adminRoutes } from './routes/admin';
import { clipRoutes } from './routes/clips';
import { collectionRoutes } from './routes/collections';
import { fileRoutes } from './routes/files';
import { gameSystemRoutes } from './routes/game-systems';
import { gameRoutes } from './routes/games';
import { imageRoutes } from './routes/images';
import { myTeamRoutes } from './routes/my-team';
import { publicGameRoutes } from './routes/public-games';
import { registrationRoutes } from './routes/registration';
import { seasonRoutes } from './routes/seasons';
import { statisticsRoutes } from './routes/statistics';
import { teamRoutes } from './routes/teams';
import { testRoutes } from './routes/test';
import { videoRoutes } from './routes/videos';
import type { Settings } from './settings';
import { Tokens } from './tokens';

/**
 * In bytes, 33554432, for bodies whose route sets no limit of its own.
 */
const JSON_LIMIT = 32 * 1024 * 1024;
/** Paths that never belong to the app. */
const BACK_END_PATHS = /^\/(api|my-team-api|socket\.io|images|files|test)(\/|$)/;
/** Built files whose name changes with what is in them. Browsers ask for any other one before they use it again. */
const HASHED_FILES = /^\/(media\/)?[\w-]+-[A-Z0-9]{8}\.\w+$/;

/** App, API, pictures and files on one origin. The caller makes it listen. */
export async function createServer(settings: Settings): Promise<FastifyInstance> {
  // Path parameters above Fastify's usual 100 characters would not match their route without
  // `maxParamLength`. `forceCloseConnections` lets the server close without waiting for
  // connections that browsers keep open.
  const app = Fastify({
    logger: { level: 'error' },
    bodyLimit: JSON_LIMIT,
    forceCloseConnections: true,
    routerOptions: {
      maxParamLength: 1000,
      // Of a key that comes twice the last value counts, so that every value is a text.
      querystringParser: (text) => Object.fromEntries(new URLSearchParams(text)),
    },
    frameworkErrors: answerError,
    ajv: { customOptions: { removeAdditional: 'all', coerceTypes: true, strictNumbers: false } },
  });
  // Comes before the database and the storage, so a folder that another server uses is refused
  // before anything in it is touched.
  const claim = claimFolder(settings.dataFolder);
  const db = new Database(settings.dataFolder);
  const tokens = new Tokens(db, settings.accessTokenSeconds);
  const outbox = new Outbox(settings.dataFolder);
  const storage = new ObjectStorage(db, settings.dataFolder);
  // No request is served and no clip is cut yet, so a half-written file can only come from an
  // earlier run.
  storage.removeLeftovers();
  const clips = new ClipCutter(db, storage);
  const backend: Backend = { app, settings, db, tokens, outbox, storage, clips, route: createAddRoute(app, db) };
  // Goes on while the routes are added and is awaited at the end, so the caller can't listen
  // before the demo data is there.
  const demo = createDemo(db, storage, clips, settings.demoPassword);

  // Cutting still needs the database, so it stops first. The claim goes last: another server may
  // have the folder only once the database is closed.
  app.addHook('onClose', async () => {
    await clips.stop();
    db.close();
    claim.close();
  });
  // Ahead of the other hooks: a preflight carries no token and has to be answered before the
  // access check, and a refusal needs these headers too, or the app shell can't read it.
  allowOrigins(app, settings.allowedOrigins);
  if (settings.testRoutes) testRoutes(backend);
  checkAccess(backend);
  app.setErrorHandler(answerError);
  await serveApp(app, settings.appFolder);

  registrationRoutes(backend);
  accountRoutes(backend);
  adminRoutes(backend);
  teamRoutes(backend);
  seasonRoutes(backend);
  gameSystemRoutes(backend);
  gameRoutes(backend);
  publicGameRoutes(backend);
  statisticsRoutes(backend);
  clipRoutes(backend);
  collectionRoutes(backend);
  videoRoutes(backend);
  fileRoutes(backend);
  imageRoutes(backend);
  myTeamRoutes(backend);
  gamePush(backend);
  await demo;
  return app;
}

/**
 * Runs before the body is read, so the body of a refused request isn't parsed.
 */
function checkAccess({ app, db, tokens }: Backend): void {
  app.addHook('onRequest', async (request) => {
    // A route that names no access is as open as a public one. The app's own files rely on this,
    // so a new route has to name its access.
    const access = request.routeOptions.config.access;
    if (!access || access === 'public') return;
    const params = request.params as Record<string, string>;
    // Browsers take "." and ".." out of an address: a record of that name leaves a gap.
    if (Object.values(params).includes('')) throw new Refusal(400, 'Something is missing in this address.');
    const { iframeToken } = request.query as Record<string, string | undefined>;
    // Only for statistics does this token take the place of a sign-in. `request.user` then stays
    // unset, and such handlers can't count on it.
    if (access === 'readStatistics' && iframeToken) return checkEmbedToken(db, Number(params['aid']), iframeToken);
    const user = tokens.readUser(request.headers.authorization?.replace(/^Bearer /, '') ?? '');
    if (!user) throw new Refusal(401, 'Please sign in.');
    // Throws if the user lacks the right, so the handler gets a user only after this check.
    authorize(db, user, access, params);
    request.user = user;
  });
}

/**
 * A refusal keeps its status. Other errors from 400 to 499 leave as 400: a body above the limit is
 * a 413 for Fastify and a 400 here. The rest is logged, and the client learns no details.
 */
function answerError(error: FastifyError | Refusal, request: FastifyRequest, reply: FastifyReply): FastifyReply {
  if (error instanceof Refusal) return reply.code(error.statusCode).send({ message: error.message });
  if (error.statusCode && error.statusCode < 500) {
    return reply.code(400).send({ message: `This request can't be read: ${error.message}.` });
  }
  request.log.error(error);
  return reply.code(500).send({ message: 'Something went wrong on the server.' });
}

/** Every path that isn't a file or the API's is a page of the app. */
async function serveApp(app: FastifyInstance, root: string): Promise<void> {
  await app.register(fastifyStatic, { root });
  // Bound to status 200, since a missing file remembered for a year would stay missing in that
  // browser. 31536000 seconds are 365 days.
  app.addHook('onSend', async ({ url }, reply) => {
    if (reply.statusCode === 200 && HASHED_FILES.test(url))
      reply.header('cache-control', 'max-age=31536000, immutable');
  });
  app.setNotFoundHandler((request, reply) => {
    // Without the query, whose dots could pass for a file ending.
    const path = request.url.split('?')[0];
    if (BACK_END_PATHS.test(path)) return reply.code(501).send({ message: 'The server does not offer this yet.' });
    // A dot in the last segment means a file: `/gone.js` gets a 404, while `/account/5` goes on to
    // the app.
    if (request.method !== 'GET' || /\.[^/]+$/.test(path)) return reply.code(404).send({ message: 'Not found.' });
    return reply.sendFile('index.html');
  });
}

/**
 * Requests from an origin that isn't listed are still handled, but without these headers, and the
 * browser then withholds the answer from the page.
 */
function allowOrigins(app: FastifyInstance, origins: string[]): void {
  if (!origins.length) return;
  app.addHook('onRequest', async (request, reply) => {
    const { origin } = request.headers;
    if (!origin || !origins.includes(origin)) return;
    reply.headers({
      'Access-Control-Allow-Origin': origin,
      'Access-Control-Allow-Headers': 'Authorization, Content-Type, X-Vel-App-Version, prevent-auth, ngsw-bypass',
      'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
      'Access-Control-Expose-Headers': 'Total-Count, ETag',
      Vary: 'Origin',
    });
    // Ends the request here, so a preflight needs no route of its own.
    if (request.method === 'OPTIONS') return reply.code(204).send();
  });
}

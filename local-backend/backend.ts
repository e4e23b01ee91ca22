import type { FastifyInstance, FastifyReply, FastifyRequest, HTTPMethods } from 'fastify';
import type { ClipCutter } from './clips/clip-cutter';
import type { Database } from './database';
import type { ObjectStorage } from './object-storage';
import type { Outbox } from './outbox';
import { Refusal } from './refusal';
import type { Access } from './rights';
import type { Settings } from './settings';
import type { SignedInUser, Tokens } from './tokens';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** A route without it is open to everybody. */
    access?: Access;
  }
  interface FastifyRequest {
    /** Set on every route that isn't public. */
    user: SignedInUser;
  }
}

/** What the route files work with. */
export interface Backend {
  app: FastifyInstance;
  settings: Settings;
  db: Database;
  tokens: Tokens;
  outbox: Outbox;
  storage: ObjectStorage;
  clips: ClipCutter;
  route: AddRoute;
}

export interface Call<Body> {
  user: SignedInUser;
  body: Body;
  query: Record<string, string | undefined>;
  params: Record<string, string>;
  /** An id in the path. */
  id(name: string): number;
  reply: FastifyReply;
}

/**
 * Adds a route whose handler runs in one transaction. What it returns is the answer, nothing is a 204. Handlers that
 * have to wait for something are added with `app.route` and `config: { access }`, and call `db.transaction` themselves.
 */
export type AddRoute = <Body = undefined>(
  method: HTTPMethods,
  url: string,
  access: Access,
  handler: (call: Call<Body>) => unknown,
  body?: object,
) => void;

export function createAddRoute(app: FastifyInstance, db: Database): AddRoute {
  return <Body>(
    method: HTTPMethods,
    url: string,
    access: Access,
    handler: (call: Call<Body>) => unknown,
    body?: object,
  ) =>
    app.route({
      method,
      url,
      config: { access },
      schema: body && { body },
      handler: async (request, reply) => {
        const answer = db.transaction(() => handler(toCall<Body>(request, reply)));
        return answer === undefined ? reply.code(204).send() : answer;
      },
    });
}

function toCall<Body>(request: FastifyRequest, reply: FastifyReply): Call<Body> {
  const params = request.params as Record<string, string>;
  return {
    user: request.user,
    body: request.body as Body,
    query: request.query as Record<string, string | undefined>,
    params,
    id: (name) => readId(params[name]),
    reply,
  };
}

function readId(text: string): number {
  if (!/^\d{1,15}$/.test(text)) throw new Refusal(400, `"${text}" is not an id.`);
  return Number(text);
}

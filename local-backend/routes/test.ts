import { setTimeout as wait } from 'node:timers/promises';
import type { Backend } from '../backend';
import { Refusal } from '../refusal';
import { record, text, whole } from '../schemas';

/*
 * Switches for tests, there only with VELMORA_TEST=1. None needs a sign-in.
 *
 * GET  /test/outbox                                  mails and transfers, oldest first: [{kind, ...}]; a mail has
 *                                                    `to`, `subject` and `link`, a path of the app
 * POST /test/next {method?, path, status?, delay?}   the next request whose address contains `path` waits `delay`
 *                                                    milliseconds, and fails with `status` if there is one
 * GET  /test/embed-token/:aid                        {token}: opens the statistics of a team account without sign-in
 * POST /test/refuse-token {token}                    an access token gets a 401 from now on, a refresher renews nothing
 */

interface Next {
  method?: string;
  path: string;
  status?: number;
  delay?: number;
}

export function testRoutes({ app, db, route, outbox, tokens }: Backend): void {
  const planned: Next[] = [];
  const refused = new Set<string>();

  app.addHook('onRequest', async (request, reply) => {
    // Neither the app's own files nor a renewal take notice of the access token.
    const needsToken = !/^\/assets\/|\/loginwithrefresher$/.test(request.url);
    if (needsToken && refused.has(request.headers.authorization ?? '')) throw new Refusal(401, 'Please sign in.');
    const index = planned.findIndex(
      ({ method, path }) => request.url.includes(path) && (!method || method === request.method),
    );
    if (index < 0) return;
    const [{ status, delay }] = planned.splice(index, 1);
    await wait(delay ?? 0);
    if (status) return reply.code(status).send({ message: 'A test asked for this failure.' });
  });

  route('GET', '/test/outbox', 'public', () => outbox.list());
  route('GET', '/test/embed-token/:aid', 'public', ({ id }) =>
    db.get('SELECT embedToken AS token FROM accountEquipo WHERE id = ?', id('aid')),
  );
  route<Next>(
    'POST',
    '/test/next',
    'public',
    ({ body }) => void planned.push(body),
    record({ method: text, path: text, status: whole, delay: whole }, ['path']),
  );
  route<{ token: string }>(
    'POST',
    '/test/refuse-token',
    'public',
    ({ body }) => {
      refused.add(`Bearer ${body.token}`);
      tokens.revoke(body.token);
    },
    record({ token: text }, ['token']),
  );
}

/*
 * Runs a real back end inside the test process and gives tests a small client for it.
 * `startBackend` makes a temporary data folder, starts the server and returns an object whose
 * methods talk to it over HTTP. They share `running`, which `restart` replaces, so calls go to the
 * current server. A test has to call `stop` at the end, or the server and its folder remain.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TokenPair } from '../src/app/api/model/registration.model';
import { createServer } from './server';
import { readSettings, type Settings } from './settings';

export const PASSWORD = 'handball7';

interface Answer<T = unknown> {
  status: number;
  body: T;
  headers: Headers;
}

export interface RunningBackend {
  address: string;
  dataFolder: string;
  call<T = unknown>(method: string, path: string, body?: unknown, accessToken?: string): Promise<Answer<T>>;
  /** Signs in one of the demo users. */
  signIn(email: string, password?: string): Promise<TokenPair>;
  /** The code in the last mail to this address. */
  lastCode(to: string): Promise<string>;
  /** At the same address, as a device expects it. */
  restart(): Promise<void>;
  stop(): Promise<void>;
}

/** A back end on a free port with a fresh data folder and the test switches. */
export async function startBackend(changes: Partial<Settings> = {}): Promise<RunningBackend> {
  const dataFolder = mkdtempSync(join(tmpdir(), 'velmora-'));
  // `changes` comes last, so a test can override any setting, even the folder and the password.
  const settings = { ...readSettings({ VELMORA_TEST: '1' }), dataFolder, demoPassword: PASSWORD, ...changes };
  // Port 0 lets the system pick a free one, so back ends can run side by side.
  const start = async (port = 0) => {
    const server = await createServer(settings);
    return { server, address: await server.listen({ host: '127.0.0.1', port }) };
  };
  let running = await start();

  const backend: RunningBackend = {
    dataFolder: settings.dataFolder,
    // A getter, since a copied value would not follow `running`.
    get address() {
      return running.address;
    },
    async call<T>(method: string, path: string, body?: unknown, accessToken?: string) {
      const response = await fetch(running.address + path, {
        method,
        headers: {
          ...(accessToken && { authorization: `Bearer ${accessToken}` }),
          ...(body !== undefined && { 'content-type': 'application/json' }),
        },
        body: body === undefined ? undefined : JSON.stringify(body),
      });
      // Read as text first, because an empty answer such as a 204 can't be parsed as JSON.
      const text = await response.text();
      return {
        status: response.status,
        headers: response.headers,
        body: (text && response.headers.get('content-type')?.includes('json') ? JSON.parse(text) : text) as T,
      };
    },
    async signIn(email, password = PASSWORD) {
      const path = '/api/v1/registration/login/tenant/velmora';
      const { status, body } = await backend.call<TokenPair>('POST', path, { email, password });
      if (status !== 200) throw new Error(`${email} can't sign in: ${status}`);
      return body;
    },
    async lastCode(to) {
      const { body } = await backend.call<{ to: string; link: string }[]>('GET', '/test/outbox');
      // Takes the newest mail, and what follows "code=" in its link: "?code=1234" gives "1234".
      // Without a mail to this address it throws.
      return body
        .filter((mail) => mail.to === to)
        .at(-1)!
        .link.split('code=')[1];
    },
    async restart() {
      await running.server.close();
      // The former server is closed by now, so its port can be taken again. The settings are the
      // same, so the data folder is too.
      running = await start(Number(new URL(running.address).port));
      // Meanwhile this process notices that its connections to the former server are gone.
      await fetch(running.address).catch(() => undefined);
    },
    async stop() {
      await running.server.close();
      // Only after the server has closed, as it may use the files until then.
      rmSync(dataFolder, { recursive: true });
    },
  };
  return backend;
}

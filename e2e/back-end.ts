import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import type { StoredGameDto } from '../src/app/api/model/game.model';
import type { TokenPair } from '../src/app/api/model/registration.model';

/** A local back end with a data folder of its own, on a free port. It may be stopped twice. */
export class BackEnd {
  private constructor(
    readonly address: string,
    readonly stop: () => Promise<void>,
  ) {}

  static async start(appFolder = 'dist'): Promise<BackEnd> {
    const data = await mkdtemp(join(tmpdir(), 'velmora-'));
    const server = fork('local-backend/main.ts', {
      execArgv: ['--import', 'tsx'],
      env: { ...process.env, VELMORA_PORT: '0', VELMORA_DATA: data, VELMORA_APP: appFolder, VELMORA_TEST: '1' },
      stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
    });
    const ended = once(server, 'exit');
    const stop = async () => {
      server.kill();
      await ended;
      await rm(data, { recursive: true, force: true });
    };
    for await (const line of createInterface(server.stdout!)) {
      const address = line.match(/ready: (\S+)/)?.[1];
      if (!address) continue;
      server.stdout!.pipe(process.stderr); // its errors
      return new BackEnd(address, stop);
    }
    throw new Error('The back end did not start.');
  }

  signIn(email: string, password = 'handball7'): Promise<TokenPair> {
    return this.post('/api/v1/registration/login/tenant/velmora', { email, password });
  }

  /** From now on this access token is expired, or this refresher renews nothing. */
  refuseToken(token: string): Promise<void> {
    return this.post('/test/refuse-token', { token });
  }

  /** The link in the last mail to somebody. */
  async mailedLink(to: string): Promise<string> {
    const response = await fetch(`${this.address}/test/outbox`);
    const mails = (await response.json()) as { to: string; link: string }[];
    return mails.filter((mail) => mail.to === to).at(-1)!.link;
  }

  /** The game as everybody can read it who has its share link. */
  async followGame(shareLink: string): Promise<StoredGameDto> {
    const [gameId, hash] = shareLink.split('/').slice(-2);
    const response = await fetch(`${this.address}/api/v1/games/${gameId}/token/${hash}`);
    return response.json();
  }

  private async post<T>(path: string, body: object): Promise<T> {
    const response = await fetch(this.address + path, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(`${path}: ${response.status} ${text}`);
    return JSON.parse(text || 'null');
  }
}

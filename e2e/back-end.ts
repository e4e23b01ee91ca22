import { execFile, fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { promisify } from 'node:util';
import { makeVideo } from '../local-backend/video.fixture';
import type { AccountEquipo } from '../src/app/api/model/account.model';
import type { StoredGameDto } from '../src/app/api/model/game.model';
import type { TokenPair } from '../src/app/api/model/registration.model';

/** What a developer has set for a back end of his own is not meant for this one. */
const environment = Object.fromEntries(Object.entries(process.env).filter(([name]) => !name.startsWith('VELMORA_')));

/** A local back end with a data folder of its own, on a free port. It may be stopped twice. */
export class BackEnd {
  private constructor(
    readonly address: string,
    private readonly dataFolder: string,
    readonly stop: () => Promise<void>,
  ) {}

  static async start(appFolder = 'dist'): Promise<BackEnd> {
    const data = await mkdtemp(join(tmpdir(), 'velmora-'));
    const server = fork('local-backend/main.ts', {
      execArgv: ['--import', 'tsx'],
      env: { ...environment, VELMORA_PORT: '0', VELMORA_DATA: data, VELMORA_APP: appFolder, VELMORA_TEST: '1' },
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
      return new BackEnd(address, data, stop);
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
    const mails = await this.outbox();
    return mails.filter((mail) => mail.to === to).at(-1)!.link!;
  }

  /** The game as everybody can read it who has its share link. */
  async followGame(shareLink: string): Promise<StoredGameDto> {
    const [gameId, hash] = shareLink.split('/').slice(-2);
    const response = await fetch(`${this.address}/api/v1/games/${gameId}/token/${hash}`);
    return response.json();
  }

  /** The game as its team account has it. */
  async readGame(gameId: number): Promise<StoredGameDto> {
    const { accessToken } = await this.signIn('coach@albanord.example');
    return this.call('GET', `/api/v1/account-equipos/user/1/account-equipo/1/game/${gameId}`, undefined, accessToken);
  }

  /** Ten minutes, which somebody has recorded beside the court. */
  async uploadVideo(gameId: number): Promise<void> {
    const { accessToken } = await this.signIn('coach@albanord.example');
    const path = `/api/v1/account-equipos/user/1/account-equipo/1/game/${gameId}/video`;
    const ask = <T>(step: string, body: object) => this.call<T>('POST', `${path}/${step}`, body, accessToken);
    const body = await makeVideo(600);
    const { videoUploadId: uploadId } = await ask<{ videoUploadId: string }>('start-upload', { size: body.length });
    const { videoUploadUrl } = await ask<{ videoUploadUrl: string }>(`${uploadId}/1`, {});
    const { headers } = await fetch(this.address + videoUploadUrl, { method: 'PUT', body });
    await ask('confirm-upload', { uploadId, parts: [{ ETag: headers.get('ETag'), PartNumber: 1 }] });
  }

  /** As the results of its games tell; the newest one is 6. */
  async goalsOfAlbaNord(gameIds = [6, 5, 4, 3, 2, 1]): Promise<string> {
    const games = await Promise.all(gameIds.map((id) => this.readGame(id)));
    const goals = games.map(({ home, goalsHome, goalsVisitor }) => (home === 'Alba Nord' ? goalsHome : goalsVisitor));
    return String(goals.reduce((sum, number) => sum + number, 0));
  }

  /** Stores other statistics with a game that has ended. */
  async changeStatistics(gameId: number, change: (game: StoredGameDto) => void): Promise<void> {
    const { accessToken } = await this.signIn('coach@albanord.example');
    const game = await this.readGame(gameId);
    change(game);
    const { goalsHome, goalsVisitor, playerStatsDto, teamStatsDto } = game;
    const result = { gameEnded: true, goalsHome, goalsVisitor, playerStatsDto, teamStatsDto };
    const path = `/api/v1/account-equipos/user/1/account-equipo/1/game/${gameId}/result`;
    await this.call('POST', path, result, accessToken);
  }

  /** From now on Alba Nord plays in a new season. */
  async startSeason(seasonName: string): Promise<void> {
    const { accessToken } = await this.signIn('coach@albanord.example');
    const path = '/api/v1/account-equipos/user/1/account-equipo/1/season';
    await this.call('POST', path, { seasonName, accountEquipoId: 1, isCurrent: true }, accessToken);
  }

  /** Who belongs to a team account of the coach's, and what he may do there. */
  async members(accountEquipoId: number): Promise<AccountEquipo['users']> {
    const { accessToken } = await this.signIn('coach@albanord.example');
    const path = '/api/v1/accounts/user/1/account/1/equipos';
    const accountEquipos = await this.call<AccountEquipo[]>('GET', path, undefined, accessToken);
    return accountEquipos.find(({ id }) => id === accountEquipoId)!.users;
  }

  /** Takes somebody out of a team account of the coach's. */
  async removeMember(accountEquipoId: number, email: string): Promise<void> {
    const { accessToken } = await this.signIn('coach@albanord.example');
    const users = (await this.members(accountEquipoId)).filter(({ userEmail }) => userEmail !== email);
    await this.call('PUT', `/api/v1/accounts/user/1/account/1/equipo/${accountEquipoId}`, { users }, accessToken);
  }

  /** As its administrator does on another device. */
  async deleteTeamAccount(accountEquipoId: number): Promise<void> {
    const { accessToken } = await this.signIn('coach@albanord.example');
    const path = `/api/v1/accounts/user/1/account/1/equipo/${accountEquipoId}`;
    await this.call('PUT', path, { deleted: true }, accessToken);
  }

  /** The team account can send its games to XPS, and is reminded of it. */
  async connectXps(): Promise<void> {
    const [coach, admin] = await Promise.all(
      ['coach@albanord.example', 'admin@velmora.example'].map((it) => this.signIn(it)),
    );
    await this.call('PUT', '/api/v1/accounts/user/1/account/1/equipo/1', { xpsToken: 'secret' }, coach.accessToken);
    await this.call('PUT', '/api/v1/accounts/1', { xpsReminder: true }, admin.accessToken);
  }

  /** Where a website finds the dashboard of a team, as the developers' command prints it. */
  async embedAddress(team: string): Promise<string> {
    const env = { ...environment, VELMORA_PORT: new URL(this.address).port, VELMORA_DATA: this.dataFolder };
    const command = ['--import', 'tsx', 'local-backend/embed.ts'];
    const { stdout } = await promisify(execFile)(process.execPath, command, { env });
    return stdout
      .split('\n')
      .find((line) => line.startsWith(`${team}: `))!
      .slice(team.length + 2);
  }

  /** Fails the next request whose address contains this. */
  failNext(path: string): Promise<void> {
    return this.post('/test/next', { path, status: 500 });
  }

  /** Mails, and games that went to XPS. */
  outbox(): Promise<{ kind: string; to?: string; link?: string; game?: StoredGameDto }[]> {
    return this.call('GET', '/test/outbox');
  }

  private post<T>(path: string, body: object): Promise<T> {
    return this.call('POST', path, body);
  }

  private async call<T>(method: string, path: string, body?: object, accessToken?: string): Promise<T> {
    const response = await fetch(this.address + path, {
      method,
      headers: {
        ...(body && { 'Content-Type': 'application/json' }),
        ...(accessToken && { Authorization: `Bearer ${accessToken}` }),
      },
      body: JSON.stringify(body),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(`${path}: ${response.status} ${text}`);
    return JSON.parse(text || 'null');
  }
}

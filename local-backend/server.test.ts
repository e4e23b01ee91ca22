import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startBackend } from './backend.fixture';

test('one origin: app pages, files, API, and app shells from allowed origins', async () => {
  const appFolder = mkdtempSync(join(tmpdir(), 'velmora-app-'));
  writeFileSync(join(appFolder, 'index.html'), 'the app');
  writeFileSync(join(appFolder, 'main.js'), 'code');
  const backend = await startBackend({ appFolder, allowedOrigins: ['https://shell.example'] });
  for (const [method, path, status, body] of [
    ['GET', '/', 200, 'the app'],
    ['GET', '/main.js', 200, 'code'],
    ['GET', '/account/5/team/select?x=a.b', 200, 'the app'],
    ['GET', '/gone.js', 404, { message: 'Not found.' }],
    ['GET', '/my-team-api/user/1', 501, { message: 'The server does not offer this yet.' }],
    ['POST', '/api/v1/registration/login/tenant/velmora', 400, { message: expect.stringContaining('body') as string }],
  ] as const) {
    expect([path, await backend.call(method, path)]).toMatchObject([path, { status, body }]);
  }

  const preflight = async (origin: string) =>
    (await fetch(`${backend.address}/api/v1/x`, { method: 'OPTIONS', headers: { origin } })).headers.get(
      'access-control-allow-origin',
    );
  expect(await preflight('https://shell.example')).toBe('https://shell.example');
  expect(await preflight('https://other.example')).toBeNull();

  await backend.call('POST', '/test/next', { path: '/main', status: 500 });
  expect((await backend.call('GET', '/main.js')).status).toBe(500);
  expect((await backend.call('GET', '/main.js')).status).toBe(200);
  await backend.stop();
  rmSync(appFolder, { recursive: true });
});

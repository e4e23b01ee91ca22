/*
 * Checks the server as a whole over HTTP: which answer each kind of path gets, and what the app's
 * operations give to someone without rights. Two tests walk through the tables of operations
 * instead of keeping a list, calling them with made-up ids and empty bodies, so an operation added
 * to those tables is covered without a change here. Each test starts and stops a backend of its
 * own.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Operation } from '../src/app/api/operation';
import * as operations from '../src/app/api/operations';
import { startBackend } from './backend.fixture';
import { createServer } from './server';
import { readSettings } from './settings';

const all = Object.values(operations).flatMap((table) => Object.entries<Operation>(table));

test('one origin: app pages, files, API, and app shells from allowed origins', async () => {
  const appFolder = mkdtempSync(join(tmpdir(), 'velmora-app-'));
  writeFileSync(join(appFolder, 'index.html'), 'the app');
  // One name with a hash of eight characters and two without, for the caching checks below.
  for (const name of ['main.js', 'chunk-7Z7BK7ZZ.js', 'ngsw.json']) writeFileSync(join(appFolder, name), '{}');
  const backend = await startBackend({ appFolder, allowedOrigins: ['https://shell.example'] });
  // The dot in `x=a.b` belongs to the query and must not make the page look like a missing file.
  for (const [method, path, status, body] of [
    ['GET', '/', 200, 'the app'],
    ['GET', '/main.js', 200, '{}'],
    ['GET', '/account/5/team/select?x=a.b', 200, 'the app'],
    ['GET', '/gone.js', 404, { message: 'Not found.' }],
    ['GET', '/my-team-api/user/1', 501, { message: 'The server does not offer this yet.' }],
    ['POST', '/api/v1/registration/login/tenant/velmora', 400, { message: expect.stringContaining('body') as string }],
  ] as const) {
    expect([path, await backend.call(method, path)]).toMatchObject([path, { status, body }]);
  }

  const cachingOf = async (path: string) => (await backend.call('GET', path)).headers.get('cache-control');
  expect(await cachingOf('/chunk-7Z7BK7ZZ.js')).toContain('immutable');
  // The last one looks hashed but is a 404, which a browser must not keep for a year.
  for (const path of ['/', '/account/5', '/ngsw.json', '/gone-7Z7BK7ZZ.js']) {
    expect([path, await cachingOf(path)]).toEqual([path, expect.toBeOneOf(['public, max-age=0', null])]);
  }

  const preflight = async (origin: string) =>
    (await fetch(`${backend.address}/api/v1/x`, { method: 'OPTIONS', headers: { origin } })).headers.get(
      'access-control-allow-origin',
    );
  expect(await preflight('https://shell.example')).toBe('https://shell.example');
  expect(await preflight('https://other.example')).toBeNull();

  // Used up by the first request that matches, so the second one gets the file again.
  await backend.call('POST', '/test/next', { path: '/main', status: 500 });
  expect((await backend.call('GET', '/main.js')).status).toBe(500);
  expect((await backend.call('GET', '/main.js')).status).toBe(200);
  await backend.stop();
  rmSync(appFolder, { recursive: true });
});

test('a stranger gets nothing from any operation of the app', async () => {
  const backend = await startBackend();
  const { accessToken: guest } = await backend.signIn('guest@albanord.example');
  for (const [name, { verb, path, query, body, isPublic }] of all) {
    if (isPublic || name === 'accountHandlerControllerCreateAccountForUser') continue;
    const address = path.replace(/{(\w+)}/g, (_, place) => (place === 'uid' ? '3' : '1'));
    // With an iframeToken the server would check that one instead of the guest's sign-in.
    const keys = query.filter((key) => key !== 'iframeToken').map((key) => `${key}=1`);
    const answer = await backend.call(verb, `${address}?${keys.join('&')}`, body && {}, guest);
    // An operation with a body gets `{}`, yet 400 is not among the answers allowed: rights have to
    // be checked before the body is. A 200 passes only with an empty list.
    expect([name, answer.status === 200 ? answer.body : answer.status]).toEqual([
      name,
      expect.toBeOneOf([403, 501, []]),
    ]);
  }
  await backend.stop();
});

test('no operation of the app reaches what belongs to another team account', async () => {
  const backend = await startBackend();
  const { accessToken: coach } = await backend.signIn('coach@albanord.example');
  for (const [name, { verb, path, query, body }] of all) {
    // Takes operations that name something besides the account, by a further place or by a word
    // with Id, also in the query: `/x/{aid}/game/{gid}` is tested, `/x/{aid}` alone is not.
    if (!/{aid}.*({|Id)/.test(path + query)) continue;
    // In the name of his second one. Whatever else has the id 1 belongs to the first.
    const address = path.replace(/{(\w+)}/g, (_, place) => (place === 'aid' ? '2' : '1'));
    const keys = query.filter((key) => key !== 'iframeToken').map((key) => `${key}=1`);
    const answer = await backend.call(verb, `${address}?${keys.join('&')}`, body && {}, coach);
    // A 403 fails here: the coach may act in account 2, so the answer has to come from the record
    // not being found there.
    expect([name, answer.status === 200 ? answer.body : answer.status]).toEqual([
      name,
      expect.toBeOneOf([400, 404, 501, []]),
    ]);
  }
  await backend.stop();
});

test('a data folder serves one server at a time', async () => {
  const backend = await startBackend();
  // Fails on claiming the folder, before a second connection to the database is opened.
  await expect(createServer({ ...readSettings({}), dataFolder: backend.dataFolder })).rejects.toThrow('locked');
  await backend.stop();
});

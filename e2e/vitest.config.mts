import { defineConfig } from 'vitest/config';
import { findBrowser } from '../tools/browser.mjs';
import { buildApp } from '../tools/built-app.mjs';

buildApp();

/** Journeys of a user in a real browser, against the built app and a back end of their own. */
export default defineConfig({
  test: {
    globals: true,
    include: ['e2e/**/*.test.ts'],
    env: { VELMORA_BROWSER: findBrowser() },
    maxWorkers: 4,
    testTimeout: 120_000, // on a busy machine a journey takes ten times as long
    hookTimeout: 120_000,
    retry: 1, // `npm test` names the journeys that needed it
    expect: { poll: { timeout: 10_000 } },
  },
});

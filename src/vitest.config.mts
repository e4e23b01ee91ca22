import { defineConfig } from 'vitest/config';

// Dates are expected as an English device writes them, whatever the language of the machine.
process.env['LC_ALL'] = 'en_US.UTF-8';
// Newer versions of Node.js have a `localStorage` of their own, which would take the place of the page's.
const NO_STORAGE = '--no-experimental-webstorage';

/** For `ng test`. What loads late takes its time on a busy machine. */
export default defineConfig({
  test: {
    execArgv: process.allowedNodeEnvironmentFlags.has(NO_STORAGE) ? [NO_STORAGE] : [],
    isolate: true, // a page, a database and modules of its own for each file
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 30_000 } },
  },
});

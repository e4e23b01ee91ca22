import { defineConfig } from 'vitest/config';

/** For `ng test`. What loads late takes its time on a busy machine. */
export default defineConfig({
  test: {
    isolate: true, // a page, a database and modules of its own for each file
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 30_000 } },
  },
});

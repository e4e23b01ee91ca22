import { defineConfig } from 'vitest/config';

/** Tests that need no browser-like page: statistics and the local back end. */
export default defineConfig({
  test: {
    globals: true,
    environment: 'node',
    // Many tests start a back end of their own, which takes its time on a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    include: ['src/app/stats-{library,consumers}/**/*.test.ts', 'local-backend/**/*.test.ts'],
  },
});

import { defineConfig } from 'vitest/config';

/** For `ng test`. What loads late takes its time on a busy machine. */
export default defineConfig({
  test: {
    testTimeout: 30_000,
    expect: { poll: { timeout: 10_000 } },
  },
});

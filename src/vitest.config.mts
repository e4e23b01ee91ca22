import { defineConfig } from 'vitest/config';

// Dates are expected as an English device writes them, whatever the language of the machine.
process.env['LC_ALL'] = 'en_US.UTF-8';

/** For `ng test`. What loads late takes its time on a busy machine. */
export default defineConfig({
  test: {
    isolate: true, // a page, a database and modules of its own for each file
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 30_000 } },
  },
});

import { defineConfig } from 'vitest/config';

/** One file after the other, so that none disturbs another's figures. */
export default defineConfig({
  test: {
    root: `${import.meta.dirname}/..`,
    include: ['bench/**/*.bench.ts'],
    globalSetup: 'backend/testing/global-setup.ts',
    fileParallelism: false,
    // People use the built page, without the checks that slow down one being written.
    env: { NODE_ENV: 'production' },
    disableConsoleIntercept: true,
    testTimeout: 300_000,
    hookTimeout: 60_000,
  },
});

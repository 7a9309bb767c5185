import { defineConfig } from 'vitest/config';

/** One file after the other, so that none disturbs another's figures. */
export default defineConfig({
  test: {
    root: `${import.meta.dirname}/..`,
    include: ['bench/**/*.bench.ts'],
    globalSetup: 'backend/testing/global-setup.ts',
    fileParallelism: false,
    disableConsoleIntercept: true,
    testTimeout: 300_000,
    hookTimeout: 60_000,
  },
});

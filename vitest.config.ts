/*
 * Splits the tests into three projects by file name, each with its own setup and time limits. The
 * unit pattern also matches *.db.test.ts files, so that project excludes them; otherwise they
 * would run there too, without the global setup of the database project.
 */
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'unit',
          include: ['{src,backend,desktop}/**/*.test.{ts,tsx}'],
          exclude: ['**/*.db.test.ts'],
        },
      },
      {
        test: {
          name: 'database',
          include: ['{src,backend}/**/*.db.test.ts'],
          globalSetup: 'backend/testing/global-setup.ts',
          testTimeout: 30_000,
          hookTimeout: 60_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['e2e/**/*.e2e.ts'],
          globalSetup: 'e2e/global-setup.ts',
          testTimeout: 90_000,
          hookTimeout: 90_000,
          // As patient as with what a page shows: speed is for the bench to judge.
          expect: { poll: { timeout: 20_000 } },
        },
      },
    ],
  },
});

/*
 * Renders the TypeScript types of a test project's database, passes them to Biome's formatter over
 * stdin and compares the result with the stored `database.types.ts`. A schema change without newly
 * written types therefore fails here.
 */
import { execFileSync } from 'node:child_process';
import { afterAll, expect, test } from 'vitest';
import { openTestProject } from '../../backend/testing/project';
import { describeDatabase } from './describe-database';

const project = await openTestProject('organization');
afterAll(project.close);

// `npm run types` runs this test and lets it write the file.
test('the types of the database say what its scripts make', async () => {
  // Formatted the way Biome would format the stored file, so a difference in the snapshot is one
  // of content and not of layout.
  const types = execFileSync(
    process.execPath,
    ['node_modules/@biomejs/biome/bin/biome', 'format', '--stdin-file-path=database.types.ts'],
    { input: await describeDatabase(project.sql), encoding: 'utf8' },
  );
  await expect(types).toMatchFileSnapshot('../data/database.types.ts');
});

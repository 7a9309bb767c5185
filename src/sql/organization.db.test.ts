/*
 * Opens a test project and reads `profiles` without signing in; an empty list without an error
 * shows that the table exists.
 */
import { afterAll, expect, test } from 'vitest';
import { openTestProject } from '../../backend/testing/project';

const project = await openTestProject('organization');
afterAll(project.close);

test('a new database has its tables', async () => {
  const { data, error } = await project.asAnyone().from('profiles').select('id');
  expect({ data, error }).toEqual({ data: [], error: null });
});

/*
 * Feeds a four-entry list through a step that records what it sees: the number 1 is the first
 * fault, so 2 and 3 are never looked at.
 */
import { expect, test } from 'vitest';
import { z } from 'zod';
import type { Call } from './call';
import { readJson } from './json-body';

test('a list is read no further than to its first fault', async () => {
  const read: unknown[] = [];
  const line = z.preprocess((value) => {
    read.push(value);
    return value;
  }, z.string());
  const call = { readBody: async () => Buffer.from('["rice", 1, 2, 3]') } as unknown as Call;
  await expect(readJson(call, z.array(line))).rejects.toThrow('Unable to validate');
  expect(read).toEqual(['rice', 1]);
});

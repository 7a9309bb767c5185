/*
 * Checks that a waited-for read rejects while TanStack Query believes it is offline, where a
 * default read would pause and stay pending.
 */
import { onlineManager } from '@tanstack/react-query';
import { expect, test } from 'vitest';
import { readNow } from './read-now';

test('a read that somebody waits for fails without a connection', async () => {
  onlineManager.setOnline(false);
  const read = readNow({
    queryKey: ['balances'],
    queryFn: () => Promise.reject(new TypeError('Failed to fetch')),
    retry: false,
  });
  await expect(read).rejects.toThrow('Failed to fetch');
});

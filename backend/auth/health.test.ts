import { statfs } from 'node:fs/promises';
import { expect, test, vi } from 'vitest';
import { BrokenLine } from '../http/answers';
import type { Call } from '../http/call';
import { type AuthSettings, authArea } from './area';

vi.mock('node:fs/promises', async (load) => ({ ...(await load<object>()), statfs: vi.fn() }));

const MB = 1024 * 1024;

test('nobody hears a backend whose disk is full, so that registers and kitchen say that orders wait', async () => {
  const said = vi.spyOn(console, 'error').mockReturnValue();
  const ask = (freeBytes: number) => {
    vi.mocked(statfs).mockResolvedValue({ bavail: freeBytes / 4096, bsize: 4096 } as never);
    const area = authArea({ databaseFolder: 'postgres' } as AuthSettings);
    return area({ method: 'GET', path: 'health' } as Call);
  };
  await expect(ask(15 * MB)).rejects.toThrow(BrokenLine);
  await expect(ask(15 * MB)).rejects.toThrow(BrokenLine);
  expect(said).toHaveBeenCalledOnce();
  expect(await ask(17 * MB)).toMatchObject({ status: 200 });
});

import { expect, test } from 'vitest';
import { takeTurns } from './turns';

test('who floods the line waits for himself, and nobody else', async () => {
  const takeTurn = takeTurns();
  const served: string[] = [];
  const ask = (sender: string) =>
    takeTurn(sender, async () => {
      served.push(sender);
    }).catch((error) => error.status);
  const flood = Array.from({ length: 150 }, () => ask('flood'));
  await ask('owner');
  expect(served.slice(0, 3)).toEqual(['flood', 'flood', 'owner']);
  const refused = (await Promise.all(flood)).filter((status) => status === 429);
  expect(refused.length).toBeGreaterThan(130);
  expect(await ask('flood')).toBeUndefined();
});

test('the line goes on after work that fails', async () => {
  const takeTurn = takeTurns();
  const failing = takeTurn('a', () => Promise.reject(new Error('No')));
  const next = takeTurn('a', async () => 'served');
  await expect(failing).rejects.toThrow('No');
  expect(await next).toBe('served');
});

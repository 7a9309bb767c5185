import { expect, test } from 'vitest';
import { limitAttempts } from './attempts';

test('a password that could not be compared is not counted as a wrong one', async () => {
  const whileAway = () => Promise.reject(new Error('The database is away'));
  for (let attempt = 0; attempt < 10; attempt++) {
    await expect(limitAttempts('ana', whileAway)).rejects.toThrow('away');
  }
  const wrong = async () => undefined;
  for (let attempt = 0; attempt < 10; attempt++) await limitAttempts('ana', wrong);
  await expect(limitAttempts('ana', wrong)).rejects.toThrow('rate limit');
});

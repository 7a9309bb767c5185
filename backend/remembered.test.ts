/*
 * Checks when `remembered` asks again and when it reuses an answer.
 */
import { expect, test, vi } from 'vitest';
import { remembered } from './remembered';

test('an answer is asked for once, unless it failed or was forgotten', async () => {
  const ask = vi.fn().mockRejectedValueOnce(new Error('away')).mockResolvedValue('here');
  const answers = remembered(ask);
  const subject = {};
  await expect(answers.of(subject)).rejects.toThrow('away');
  // Both calls share one promise, so the count is two: the failed question and this one.
  expect(await Promise.all([answers.of(subject), answers.of(subject)])).toEqual(['here', 'here']);
  expect(ask).toHaveBeenCalledTimes(2);
  answers.forget(subject);
  await answers.of(subject);
  expect(ask).toHaveBeenCalledTimes(3);
});

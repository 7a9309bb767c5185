import { expect, test } from 'vitest';
import { describeFailure } from './describe-failure';

test('nobody reads what programs say about a lost connection or a deleted record', () => {
  const tell = (message: string, code?: string) => describeFailure({ message, code }, (key) => key);
  expect(tell('AbortError: Failed to fetch')).toBe('Errors.connectionFailed');
  expect(tell('Cannot coerce the result', 'PGRST116')).toBe('Errors.recordGone');
  expect(tell('PIN must be exactly 4 digits')).toBe('PIN must be exactly 4 digits');
});

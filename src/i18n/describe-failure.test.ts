import { expect, test } from 'vitest';
import { describeFailure } from './describe-failure';

test('nobody reads what the browser says about a lost connection', () => {
  const tell = (message: string) => describeFailure({ message }, (key) => key);
  expect(tell('AbortError: Failed to fetch')).toBe('Errors.connectionFailed');
  expect(tell('PIN must be exactly 4 digits')).toBe('PIN must be exactly 4 digits');
});

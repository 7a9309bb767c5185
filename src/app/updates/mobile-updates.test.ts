import { expect, test } from 'vitest';
import { isNewerVersion } from './mobile-updates';

test.each([
  ['1.2.10', '1.2.9', true],
  ['1.3', '1.3.0', false],
  ['1.2.3.1', '1.2.3', false],
  ['1.10.0', '2.0.0', false],
])('%s offered to %s: %s', (candidate, running, isNewer) => {
  expect(isNewerVersion(candidate, running)).toBe(isNewer);
});

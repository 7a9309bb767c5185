import { expect, test } from 'vitest';
import { isTabletUserAgent } from './use-device';

test.each([
  ['Mozilla/5.0 (Linux; Android 14; SM-X200) Chrome/130 Safari/537.36', true],
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8) Chrome/130 Mobile Safari/537.36', false],
  ['Mozilla/5.0 (iPad; CPU OS 16_0 like Mac OS X) Mobile/15E148', true],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 16_0 like Mac OS X) Mobile/15E148', false],
  ['Mozilla/5.0 (X11; Linux x86_64) Chrome/130 Safari/537.36', false],
])('%s is a tablet: %s', (userAgent, isTablet) => {
  expect(isTabletUserAgent(userAgent)).toBe(isTablet);
});

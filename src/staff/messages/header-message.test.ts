import { expect, test } from 'vitest';
import { type HeaderMessage, sortHeaderMessages } from './header-message';

test('the makers before the managers, urgent before the rest, then the newest', () => {
  const message = (id: string, source: HeaderMessage['source'], isUrgent: boolean, hour: number) =>
    ({ id, source, isUrgent, createdAt: new Date(2026, 11, 24, hour) }) as HeaderMessage;
  const sorted = sortHeaderMessages([
    message('closing early', 'organization', false, 9),
    message('no water', 'organization', true, 12),
    message('new version', 'platform', false, 7),
    message('party tonight', 'organization', false, 11),
    message('maintenance', 'platform', true, 6),
  ]);
  expect(sorted.map(({ id }) => id)).toEqual([
    'maintenance',
    'new version',
    'no water',
    'party tonight',
    'closing early',
  ]);
});

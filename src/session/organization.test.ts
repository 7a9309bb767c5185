/*
 * Pins down how the session code cleans values from outside: currencies, closed days, opening
 * hours and the state that an older version left on the device.
 */
import { expect, test } from 'vitest';
import { migrateAuthState } from './auth-store';
import { formatCurrency, normalizeCurrencyCode } from './currency';
import {
  normalizeTimeOfDay,
  sanitizeClosedDates,
  sanitizeClosedWeekdays,
} from './reservation-rules';

// As a binary number 1.005 lies just below its decimal value, so `Math.round(amount * 100)` would
// lose a cent. The last row has an unknown code, which is written in colones.
test.each([
  [1234.5, 'CRC', '₡1,234.50'],
  [-50, 'CRC', '₡-50.00'],
  [1.005, 'USD', '$1.01'],
  [0, 'USD', '$0.00'],
  [5, 'EUR', '₡5.00'],
])('%d in %s reads %s', (amount, code, text) => {
  expect(formatCurrency(amount, code)).toBe(text);
});

// Normalizing differs from formatting: "EUR" becomes USD here, but is shown in colones above.
test('only colones are colones', () => {
  expect([' crc ', 'EUR', null].map(normalizeCurrencyCode)).toEqual(['CRC', 'USD', 'USD']);
});

// "3" and 3 are one weekday, and 7 is out because they run from 0 to 6. 2026 is no leap year, so
// its February 29 is dropped.
test('closed days are real ones, once each, in order', () => {
  expect(sanitizeClosedWeekdays(['3', 3, 7, -1, 1.5, 0])).toEqual([0, 3]);
  expect(sanitizeClosedWeekdays([])).toBeNull();
  expect(sanitizeClosedDates([' 2026-01-05', '2026-02-29', '2026-01-05', 5])).toEqual([
    '2026-01-05',
  ]);
});

test('opening hours are read in the forms that people and databases write', () => {
  expect(['9:05', '22:00:00', '24:00', '9', null].map(normalizeTimeOfDay)).toEqual([
    '09:05',
    '22:00',
    null,
    null,
    null,
  ]);
});

test('the PIN user whom an older version remembers goes on working', () => {
  const simpleUser = { id: 'b', username: 'Beto', role: 'manager', permission_overrides: {} };
  expect(migrateAuthState({ simpleUser, isInWaitingScreen: 1 })).toEqual({
    isInWaitingScreen: true,
    activeOperator: {
      type: 'simple_user',
      id: 'b',
      username: 'Beto',
      role: 'manager',
      permissionOverrides: {},
    },
  });
});

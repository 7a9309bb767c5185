/*
 * Runs the menu for four operators and compares the whole result as one string, so a missing,
 * extra or misplaced link fails the test.
 */
import { expect, test } from 'vitest';
import { getOfficeMenu, splitOffSettings } from './office-menu';

test.each([
  [
    'an admin',
    'admin',
    false,
    'sales cash | products ingredients | clients | reservations | providers | logs messages settings',
  ],
  [
    'a manager with a PIN',
    'manager',
    true,
    'sales cash | products ingredients | clients | reservations | providers | settings',
  ],
  [
    'a cashier',
    'cashier',
    true,
    'sales cash | products ingredients | clients | reservations | settings',
  ],
  ['an accountant', 'accountant', false, 'sales cash | settings'],
] as const)('the office of %s', (_, role, isSimpleUser, expected) => {
  // Spaces join the links of a group and bars join the groups: the accountant's two groups give
  // "sales cash | settings".
  const groups = getOfficeMenu(role, isSimpleUser);
  const names = groups.map(({ links }) => links.map(({ path }) => path.slice(1)).join(' '));
  expect(names.join(' | ')).toBe(expected);
});

// The admin group holds just the settings for an accountant, so it goes too, with its label.
test('a group that held the settings alone has no place on the sidebar', () => {
  const { groups, settings } = splitOffSettings(getOfficeMenu('accountant', false));
  expect(groups.map(({ label }) => label)).toEqual(['Navigation.money']);
  expect(settings?.path).toBe('/settings');
});

/*
 * Checks that `loadMigrations` sorts by the value of the number, not digit by digit, and puts
 * `15_rooms` ahead of `15_rooms_of_old`.
 */
import { expect, test } from 'vitest';
import { loadMigrations } from './run-scripts';

test('scripts run in the order of their numbers, a name before a longer one', () => {
  const files = ['100_last', '15_rooms_of_old', '15_rooms', '99_rights', '2_first'];
  const scripts = Object.fromEntries(files.map((name) => [`./migrations/${name}.sql`, '']));
  expect(loadMigrations(scripts).map(({ name }) => name)).toEqual([
    '2_first',
    '15_rooms',
    '15_rooms_of_old',
    '99_rights',
    '100_last',
  ]);
});

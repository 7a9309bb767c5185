import { expect, test } from 'vitest';
import { describeFailure } from './describe-failure';

test('nobody reads what programs say, and the database least of all', () => {
  const tell = (message: string, code?: string) => describeFailure({ message, code }, (key) => key);
  expect(tell('AbortError: Failed to fetch')).toBe('Errors.connectionFailed');
  expect(tell('Cannot coerce the result', 'PGRST116')).toBe('Errors.recordGone');
  const refusal = 'on table "providers" violates foreign key constraint';
  expect(tell(`update or delete ${refusal}`, '23503')).toBe('Errors.stillUsed');
  expect(tell(`insert or update ${refusal}`, '23503')).toBe('Errors.recordGone');
  expect(tell('duplicate key value violates unique constraint', '23505')).toBe(
    'Errors.alreadyThere',
  );
  expect(tell('permission denied for table products', '42501')).toBe('Errors.actionNotAllowed');
  expect(tell('value too long for type character varying(20)', '22001')).toBeUndefined();
  expect(tell('PIN must be exactly 4 digits')).toBe('PIN must be exactly 4 digits');
});

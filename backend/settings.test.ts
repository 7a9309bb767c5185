import { expect, test } from 'vitest';
import { readSettings } from './settings';

test('an answer may not be shorter than a page of sales, or totals would end there', () => {
  expect(readSettings({ ROW_LIMIT: '1000' }).rowLimit).toBe(1000);
  expect(() => readSettings({ ROW_LIMIT: '999' })).toThrow('ROW_LIMIT');
});

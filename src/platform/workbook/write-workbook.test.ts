import { strFromU8, unzipSync } from 'fflate';
import { readSheet } from 'read-excel-file/node';
import { expect, test } from 'vitest';
import type { Sheet } from './workbook';
import { writeWorkbook } from './write-workbook';

const sheets: Sheet[] = [
  {
    name: 'Día & noche',
    widths: Array.from({ length: 28 }, () => 10),
    merges: ['A1:AB1'],
    frozenRows: 1,
    rows: [
      { cells: [{ v: 'Ana <"Anita"> \u0001Mora' }, { v: 12.5 }] },
      { cells: [undefined, { v: 'line\nbreak', link: "#'Second'!A1", s: { bold: true } }] },
    ],
  },
  { name: 'Second', widths: [10], rows: [{ cells: [{ v: 0 }] }] },
];

test('a workbook gives back what was written, without what would make it unreadable', async () => {
  const bytes = Buffer.from(await writeWorkbook('Soda', sheets).arrayBuffer());
  expect((await readSheet(bytes)).map((row) => row.slice(0, 2))).toEqual([
    ['Ana <"Anita"> Mora', 12.5],
    [null, 'line\nbreak'],
  ]);
  expect(await readSheet(bytes, 'Second')).toEqual([[0]]);

  const first = strFromU8(unzipSync(bytes)['xl/worksheets/sheet1.xml'] as Uint8Array);
  expect(first).toContain('<mergeCell ref="A1:AB1"/>');
  expect(first).toContain('<hyperlink ref="B2" location="\'Second\'!A1"/>');
});

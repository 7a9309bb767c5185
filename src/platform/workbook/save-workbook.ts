import { saveOrShareFile } from '../save-file';
import type { Sheet } from './workbook';

/** For workbooks of some rows; one of thousands is written in a worker. */
export async function saveWorkbook(creator: string, sheets: Iterable<Sheet>, fileName: string) {
  const { writeWorkbook } = await import('./write-workbook');
  await saveOrShareFile(writeWorkbook(creator, sheets), fileName);
}

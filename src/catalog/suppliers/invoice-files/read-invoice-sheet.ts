import { askWorker } from '../../../platform/ask-worker';
import type { ImportedInvoice } from './imported-invoice';

/** A spreadsheet of one kilobyte can hold millions of empty cells. */
const PATIENCE_MS = 10_000;

export function parseSupplierInvoiceExcel(file: Blob) {
  const worker = new Worker(new URL('./invoice-sheet.worker.ts', import.meta.url), {
    type: 'module',
  });
  return askWorker<ImportedInvoice>(worker, file, PATIENCE_MS);
}

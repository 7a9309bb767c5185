import { parseTimestamp } from '../../i18n/dates';
import type { DispatchPrintTab, DispatchReprintRecord } from './dispatch-print';

/** Both copies, on the device and in the backend, keep times as texts. */
export const readPrintData = (stored: DispatchPrintTab): DispatchPrintTab => ({
  ...stored,
  createdAt: parseTimestamp(stored.createdAt) ?? new Date(),
  items: stored.items.map((item) => ({ ...item, createdAt: parseTimestamp(item.createdAt) })),
});

export const readReprintRecord = (
  stored: Omit<DispatchReprintRecord, 'createdAt'> & { createdAt: string | Date },
): DispatchReprintRecord => ({
  ...stored,
  printData: readPrintData(stored.printData),
  createdAt: parseTimestamp(stored.createdAt) ?? new Date(),
});

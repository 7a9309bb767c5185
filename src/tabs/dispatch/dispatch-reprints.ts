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

/** The backend's orders of a tab, and those that only this device has yet. */
export function addUnsent(stored: DispatchReprintRecord[], kept: DispatchReprintRecord[]) {
  const orderedAt = ({ printData }: DispatchReprintRecord) => printData.createdAt.getTime();
  const times = new Set(stored.map(orderedAt));
  return [...stored, ...kept.filter((record) => !times.has(orderedAt(record)))];
}

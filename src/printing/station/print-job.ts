/*
 * Checks a row of unknown shape and rebuilds it as a print job. `fieldsOf` opens the row, its
 * template and its metadata without throwing, and `validatePrintJob` copies just the fields it
 * knows.
 */
import { parseTimestamp } from '../../i18n/dates';
import { PRINT_DOCUMENT_TYPES, type PrintTemplate } from '../documents/print-template';
import { PRINTER_DUTIES } from '../printers/printer-profile';

export type PrintJob = { id: string; printerId: string; status: string; template: PrintTemplate };

type Fields = Record<string, unknown>;
/**
 * `typeof null` is 'object', hence the second test. Whatever is no object becomes `{}`, whose
 * undefined fields then fail the checks below.
 */
const fieldsOf = (value: unknown) => (typeof value === 'object' && value ? value : {}) as Fields;
const isOneOf = (values: readonly string[], value: unknown) =>
  typeof value === 'string' && values.includes(value);

/** A job as another device left it, perhaps with another version; none when it can't be printed. */
export function validatePrintJob(row: unknown): PrintJob | undefined {
  const { id, printer_id: printerId, duty, status, template } = fieldsOf(row);
  const { commands, metadata } = fieldsOf(template);
  const { type, timestamp } = fieldsOf(metadata);
  if (typeof id !== 'string' || typeof printerId !== 'string') return undefined;
  if (!isOneOf(PRINTER_DUTIES, duty) || !isOneOf(PRINT_DOCUMENT_TYPES, type)) return undefined;
  if (!Array.isArray(commands)) return undefined;
  // A status that is no string counts as 'pending', and an unreadable timestamp becomes the
  // present time, so neither makes a job unprintable.
  return {
    id,
    printerId,
    status: typeof status === 'string' ? status : 'pending',
    template: {
      commands,
      metadata: {
        type: type as PrintTemplate['metadata']['type'],
        timestamp: (typeof timestamp === 'string' && parseTimestamp(timestamp)) || new Date(),
      },
    },
  };
}

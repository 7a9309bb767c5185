import type { Translator } from '../i18n/translate';
import { notify } from '../ui/notify';
import {
  NoCashierPrinter,
  NotPrinted,
  PrintStationOffline,
  PrintStationOutOfReach,
} from './printers/print-errors';
import type { Paper } from './printers/print-to-duty';

const reasonOf = (cause: unknown) => {
  if (cause instanceof NoCashierPrinter) return 'noCashierPrinter';
  if (cause instanceof PrintStationOutOfReach) return 'stationOutOfReach';
  return cause instanceof PrintStationOffline ? 'stationOffline' : 'savedButNotPrinted';
};

/** Which printers are to be looked after, and for whom paper is missing. */
export function describePrintFailure(
  error: unknown,
  missing: { papers: Paper[]; names: string },
  translator: Translator,
) {
  const reason = reasonOf(error instanceof NotPrinted ? error.cause : error);
  const printers = new Set(missing.papers.map(({ printerName }) => printerName));
  return {
    title: [translator(`printer.error.${reason}`), [...printers].join(', ')]
      .filter(Boolean)
      .join(': '),
    description: `${missing.names}: ${translator(`printer.error.${reason}Description`)}`,
  };
}

/** Tells whoever wanted paper why there is none. What was written stays written. */
export function explainPrintFailure(error: unknown, names: string, translator: Translator) {
  const papers = error instanceof NotPrinted ? error.papers : [];
  const { title, description } = describePrintFailure(error, { papers, names }, translator);
  notify.error(title, { description, duration: 10_000 });
}

import type { Translator } from '../i18n/translate';
import { notify } from '../ui/notify';
import { takeInterruptedTickets } from './interrupted-tickets';
import { NoCashierPrinter, PrintStationOffline } from './printers/print-errors';

/** Tells whoever wanted paper why there is none. What was written stays written. */
export function explainPrintFailure(error: unknown, translator: Translator) {
  const reason =
    error instanceof NoCashierPrinter
      ? 'noCashierPrinter'
      : error instanceof PrintStationOffline
        ? 'stationOffline'
        : 'savedButNotPrinted';
  notify.error(translator(`printer.error.${reason}`), {
    description: translator(`printer.error.${reason}Description`),
    // Nobody in the kitchen misses a ticket that never came: it has to be read here.
    duration: 10_000,
  });
}

export function explainInterruptedTickets(translator: Translator) {
  for (const name of takeInterruptedTickets()) {
    notify.warning(translator('printer.error.interrupted', { name }), {
      description: translator('printer.error.interruptedDescription'),
      duration: 20_000,
    });
  }
}

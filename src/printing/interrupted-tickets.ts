import { readStorageJson, writeStorageJson } from '../platform/storage';

const KEY = 'ticketsBeingPrinted';

function readNames() {
  const names = readStorageJson(KEY, 'session');
  return Array.isArray(names) ? names.map(String) : [];
}
const keepNames = (names: string[]) => writeStorageJson(KEY, names, 'session');

/** Whose tickets a reload of this window has cut off: it has printed none itself yet. */
const interrupted = readNames();

/** Marks an order as on its way to the printers, until the returned function is called. */
export function noteTicket(customerName: string) {
  keepNames([...readNames(), customerName]);
  return () => {
    const names = readNames();
    const place = names.lastIndexOf(customerName);
    if (place >= 0) keepNames(names.toSpliced(place, 1));
  };
}

/**
 * To be told, once. They are not printed again by themselves: a printer may have got them all the
 * same, and the kitchen would cook twice.
 */
export function takeInterruptedTickets() {
  keepNames(readNames().slice(interrupted.length));
  return interrupted.splice(0);
}

import type { PrintTemplate } from '../documents/print-template';
import { printViaPrintStation } from '../station/print-via-station';
import { NotPrinted } from './print-errors';
import { printOnPrinter } from './print-on-printer';
import type { PrinterDuty } from './printer-profile';
import { getPrintersHere, isAtStation, type PrinterHere } from './printers-here';

/** A document for one printer. What is missing can be kept, and printed there again. */
export type Paper = {
  template: PrintTemplate;
  duty: PrinterDuty;
  backend: PrinterHere['backend'];
  printerId: string;
  printerName: string;
  /** Without it, the printer's own setting decides. */
  openCashDrawer?: boolean;
  /** Printed once more; the paper says so at its top. */
  isReprint?: boolean;
};

export const toPaper = (
  template: PrintTemplate,
  duty: PrinterDuty,
  { backend, profile }: PrinterHere,
): Paper => ({ template, duty, backend, printerId: profile.id, printerName: profile.name });

/**
 * Prints each document on its printer, and says whether any came out. One that fails keeps no other
 * from being printed: what is missing is thrown at the end.
 */
export async function printPapers(papers: Paper[]): Promise<boolean> {
  const outcomes = await Promise.allSettled(papers.map(printPaper));
  const missing = papers.filter((_, place) => outcomes[place]?.status === 'rejected');
  const failure = outcomes.find(({ status }) => status === 'rejected');
  if (failure?.status === 'rejected') throw new NotPrinted(missing, failure.reason);
  return outcomes.some((outcome) => outcome.status === 'fulfilled' && outcome.value);
}

async function printPaper(paper: Paper) {
  const { template, backend, printerId, openCashDrawer } = paper;
  if (isAtStation(backend)) return printViaPrintStation(paper);
  return printOnPrinter(backend, template, printerId, { openCashDrawer });
}

/**
 * Prints a document wherever a duty is served: callers never name a printer. False when nothing
 * printed it, for want of a printer; throws when a printer failed.
 */
export async function printToDuty(template: PrintTemplate, duty: PrinterDuty): Promise<boolean> {
  const printers = getPrintersHere(duty);
  if (printers.length === 0) console.warn(`No printer backend configured for duty: ${duty}`);
  return printPapers(printers.map((printer) => toPaper(template, duty, printer)));
}

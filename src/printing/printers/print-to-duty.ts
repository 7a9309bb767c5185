import { getCachedCurrentOrganization } from '../../session/organization-cache';
import type { PrintTemplate } from '../documents/print-template';
import { printJobsService } from '../station/print-jobs-service';
import { PrintStationFailed, PrintStationOffline } from './print-errors';
import { printToBackendDuty } from './print-on-printer';
import type { PrinterDuty } from './printer-profile';
import { getBackendsForDuty, getStationPrintersForDuty } from './printers-here';

/**
 * Prints a document wherever a duty is served: callers never name a printer. False when nothing
 * printed it, for want of a printer; throws when a printer failed.
 */
export async function printToDuty(template: PrintTemplate, duty: PrinterDuty): Promise<boolean> {
  const backends = getBackendsForDuty(duty);
  const hasStation = getStationPrintersForDuty(duty).length > 0;
  if (backends.length === 0 && !hasStation) {
    console.warn(`No printer backend configured for duty: ${duty}`);
    return false;
  }
  let isPrinted = false;
  for (const backend of backends) {
    if (await printToBackendDuty(backend, template, duty)) isPrinted = true;
  }
  if (hasStation) isPrinted = (await printViaPrintStation(template, duty)) || isPrinted;
  return isPrinted;
}

/** Leaves a job for the computer that has the printer, and waits until it came out. */
export async function printViaPrintStation(template: PrintTemplate, duty: PrinterDuty) {
  const printers = getStationPrintersForDuty(duty);
  const organizationId = getCachedCurrentOrganization()?.id;
  if (printers.length > 0 && !organizationId) throw new PrintStationOffline();
  for (const { id: printerId } of printers) {
    if (!organizationId || !(await printJobsService.isStationOnline(organizationId, printerId))) {
      throw new PrintStationOffline();
    }
    const job = await printJobsService.create({ organizationId, printerId, duty, template });
    const outcome = await printJobsService.waitFor(job);
    if (outcome === 'failed') throw new PrintStationFailed();
    if (outcome !== 'printed') throw new PrintStationOffline();
  }
  return printers.length > 0;
}

/*
 * Hands a print to a station through the database and turns the outcome into `true` or an error;
 * it does not answer false. `leaveJob` looks for a station, creates the job and polls it, and
 * `printViaPrintStation` translates what comes back.
 */
import { isNetworkError } from '../../platform/failures';
import { getCachedCurrentOrganization } from '../../session/organization-cache';
import type { PrintTemplate } from '../documents/print-template';
import {
  PrintStationFailed,
  PrintStationOffline,
  PrintStationOutOfReach,
} from '../printers/print-errors';
import type { PrinterDuty } from '../printers/printer-profile';
import { printJobsService } from './print-jobs-service';

type Job = { template: PrintTemplate; duty: PrinterDuty; printerId: string };

/** Leaves a job for the computer that has the printer, and waits until it came out. */
export async function printViaPrintStation({ template, duty, printerId }: Job) {
  const organizationId = getCachedCurrentOrganization()?.id;
  if (!organizationId) throw new PrintStationOffline();
  // Only network errors are replaced; others reach the caller unchanged.
  const outcome = await leaveJob({ organizationId, printerId, duty, template }).catch((error) => {
    throw isNetworkError(error) ? new PrintStationOutOfReach() : error;
  });
  if (outcome === 'failed') throw new PrintStationFailed();
  // Covers 'offline', where no job was created, and 'timeout', where one was.
  if (outcome !== 'printed') throw new PrintStationOffline();
  return true;
}

async function leaveJob(job: Job & { organizationId: string }) {
  const { organizationId, printerId } = job;
  // Asked before creating, so that no job is left for a printer nobody serves.
  if (!(await printJobsService.isStationOnline(organizationId, printerId))) return 'offline';
  return printJobsService.waitFor(await printJobsService.create(job));
}

import type { Json } from '../../data/database.types';
import { untilAnswered } from '../../data/register-write';
import { getBackendClient } from '../../data/tenant-service';
import { delay } from '../../platform/patience';
import { generateUuid } from '../../platform/uuid';
import type { PrintTemplate } from '../documents/print-template';
import type { PrinterDuty } from '../printers/printer-profile';

/** Three heartbeats: one may get lost. */
export const PRINT_STATION_ONLINE_WINDOW_MS = 45_000;
export const PRINT_JOB_POLL_TIMEOUT_MS = 8_000;
export const PRINT_JOB_POLL_INTERVAL_MS = 400;

type NewPrintJob = {
  organizationId: string;
  printerId: string;
  duty: PrinterDuty;
  template: PrintTemplate;
};

/**
 * The side that has something to print, and no printer. A lost answer is asked for again: told that
 * nothing was printed, people print once more what is on its way.
 */
export const printJobsService = {
  /** Whether some station that was seen lately has the printer. */
  async isStationOnline(organizationId: string, printerId: string) {
    const since = new Date(Date.now() - PRINT_STATION_ONLINE_WINDOW_MS).toISOString();
    const { data } = await untilAnswered(() =>
      getBackendClient()
        .from('print_stations')
        .select('printer_ids')
        .eq('organization_id', organizationId)
        .gt('last_seen_at', since)
        .throwOnError(),
    );
    return data.some(({ printer_ids }) => printer_ids.includes(printerId));
  },

  async create({ organizationId, printerId, duty, template }: NewPrintJob) {
    const job = {
      id: generateUuid(),
      organization_id: organizationId,
      printer_id: printerId,
      duty,
      status: 'pending' as const,
      template: template as unknown as Json,
    };
    await untilAnswered(() =>
      getBackendClient()
        .from('print_jobs')
        .upsert(job, { onConflict: 'id', ignoreDuplicates: true })
        .throwOnError(),
    );
    return job.id;
  },

  /** "timeout" when no station finished it while a person is willing to wait. */
  async waitFor(jobId: string): Promise<'printed' | 'failed' | 'timeout'> {
    const deadline = Date.now() + PRINT_JOB_POLL_TIMEOUT_MS;
    while (Date.now() <= deadline) {
      const { data } = await untilAnswered(() =>
        getBackendClient()
          .from('print_jobs')
          .select('status')
          .eq('id', jobId)
          .maybeSingle()
          .throwOnError(),
      );
      if (data?.status === 'printed' || data?.status === 'failed') return data.status;
      if (Date.now() + PRINT_JOB_POLL_INTERVAL_MS > deadline) break;
      await delay(PRINT_JOB_POLL_INTERVAL_MS);
    }
    return 'timeout';
  },
};

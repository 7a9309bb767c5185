import { untilAnswered } from '../../data/register-write';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';

type PrintJobRow = Row<'print_jobs'>;

const RETENTION_MS = 24 * 60 * 60_000;
const MAX_ERROR_LENGTH = 500;

/** The side that has the printers. */
export const printStationService = {
  async sendHeartbeat(organizationId: string, deviceId: string, printerIds: string[]) {
    await getBackendClient()
      .from('print_stations')
      .upsert(
        {
          organization_id: organizationId,
          device_id: deviceId,
          printer_ids: printerIds,
          last_seen_at: new Date().toISOString(),
        },
        { onConflict: 'organization_id,device_id' },
      )
      .throwOnError();
  },

  async purgeOldJobs(organizationId: string) {
    await getBackendClient()
      .from('print_jobs')
      .delete()
      .eq('organization_id', organizationId)
      .lt('created_at', new Date(Date.now() - RETENTION_MS).toISOString())
      .throwOnError();
  },

  async expireStaleJobs(organizationId: string) {
    await getBackendClient()
      .rpc('expire_stale_print_jobs', { p_organization_id: organizationId })
      .throwOnError();
  },

  async listFreshJobs(organizationId: string): Promise<PrintJobRow[]> {
    const { data } = await getBackendClient()
      .rpc('list_fresh_print_jobs', { p_organization_id: organizationId })
      .throwOnError();
    return data;
  },

  /** Of all stations only one gets a job; false for the others, and when it is too old. */
  async claimJob(jobId: string, deviceId: string) {
    const { data } = await getBackendClient()
      .rpc('claim_print_job', { p_job_id: jobId, p_device_id: deviceId })
      .throwOnError();
    return data.length > 0;
  },

  async markJob(jobId: string, outcome: { status: 'printed' | 'failed'; error?: string }) {
    const error = outcome.error?.slice(0, MAX_ERROR_LENGTH) ?? null;
    // Unmarked, it would count as not printed where somebody waits for it.
    await untilAnswered(() =>
      getBackendClient()
        .from('print_jobs')
        .update({ status: outcome.status, error })
        .eq('id', jobId)
        .throwOnError(),
    );
  },

  /** Tells of each new job, and whether it hears of them at all. */
  watchJobs(
    organizationId: string,
    onJob: (row: unknown) => void,
    onListening: (isListening: boolean, error?: Error) => void,
  ) {
    const client = getBackendClient();
    let isWatching = true;
    const channel = client
      .channel(`print-jobs-${organizationId}`)
      .on(
        'postgres_changes',
        {
          event: 'INSERT',
          schema: 'public',
          table: 'print_jobs',
          filter: `organization_id=eq.${organizationId}`,
        },
        ({ new: row }) => onJob(row),
      )
      .subscribe((status, error) => {
        // Closing it by ourselves is reported as well.
        if (isWatching) onListening(status === 'SUBSCRIBED', error);
      });
    return () => {
      isWatching = false;
      void client.removeChannel(channel);
    };
  },
};

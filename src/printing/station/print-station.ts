/*
 * Runs the side that has the printers: it announces them by heartbeat, takes jobs from the
 * database and prints them. Jobs come from the change feed, from a look at startup and on
 * subscribing, or from polling while the feed is down, and they all go through `processPrintJob`,
 * which checks, claims, prints and marks in that order. `startPrintStation` owns the timers and
 * the subscription, and its `isStopped` flag keeps unfinished steps from going on after the stop.
 */
import { readStorageJson, writeStorageJson } from '../../platform/storage';
import { generateUuid } from '../../platform/uuid';
import { listWindowsPrinters, printOnPrinter } from '../printers/print-on-printer';
import { getPrintersConfig } from '../printers/printer-settings';
import { type PrintJob, validatePrintJob } from './print-job';
import { printStationService } from './print-station-service';

/**
 * Goes with the 45-second window in which a station counts as online: 45 / 15 gives three beats,
 * and a slower beat would leave less room for a lost one.
 */
const HEARTBEAT_MS = 15_000;
const REALTIME_FALLBACK_MS = 5_000;
const POLL_INTERVAL_MS = 3_000;
const DEVICE_ID_KEY = 'mokara.printStationDeviceId';

/**
 * Kept in storage so that a reload renews the same station row, which is keyed by organization and
 * device, instead of adding another.
 */
function getDeviceId() {
  const stored = readStorageJson(DEVICE_ID_KEY);
  if (typeof stored === 'string' && stored) return stored;
  const id = generateUuid();
  writeStorageJson(DEVICE_ID_KEY, id);
  return id;
}

/** The profiles whose printers are plugged into this computer. */
async function getStationPrinterIds() {
  const { enabled, printers } = getPrintersConfig('usb_windows');
  // The heartbeat still goes out with an empty list, so senders stop finding this station for its
  // printers.
  if (!enabled) return [];
  const installed = new Set((await listWindowsPrinters()).map(({ name }) => name));
  return printers
    .filter(({ printerName }) => printerName.trim() && installed.has(printerName))
    .map(({ id }) => id);
}

/**
 * Prints a job that another device left, if its printer is here. The claim in the database, and
 * nothing in this page, keeps a job from being printed twice: it may be offered more than once.
 */
export async function processPrintJob(row: unknown, deviceId: string) {
  const job = validatePrintJob(row);
  // Also ends here for a row that failed validation, as `undefined` is not 'pending'.
  if (job?.status !== 'pending') return;
  try {
    // Comes before the claim: a station without the printer would otherwise take the job from the
    // one that has it.
    if (!(await getStationPrinterIds()).includes(job.printerId)) {
      const reason = `this PC does not have USB printer ${job.printerId}`;
      console.warn(`Print station skipped job ${job.id}; ${reason}`);
      return;
    }
    // Claimed before printing, so a claim that is lost or fails prints nothing. `print` turns
    // failures into an outcome instead of rejecting, so a claimed job goes on to be marked.
    if (await printStationService.claimJob(job.id, deviceId)) {
      await printStationService.markJob(job.id, await print(job));
    }
  } catch (error) {
    console.warn('Print station failed to print job', error);
  }
}

async function print({ template, printerId }: PrintJob) {
  try {
    const isPrinted = await printOnPrinter('usb_windows', template, printerId);
    if (!isPrinted) throw new Error('USB printer did not accept the job');
    return { status: 'printed' } as const;
  } catch (error) {
    const reason = (error instanceof Error && error.message) || 'Print failed';
    return { status: 'failed', error: reason } as const;
  }
}

/** Prints for the other devices of a restaurant until the returned function is called. */
export function startPrintStation(organizationId: string) {
  const deviceId = getDeviceId();
  const timers = new Set<ReturnType<typeof setInterval>>();
  let polling: ReturnType<typeof setInterval> | undefined;
  let isStopped = false;

  // Runs the steps in order and skips the rest after a failure. If the startup heartbeat fails,
  // nothing is expired or picked up in that run; later timers and the feed try again.
  const attempt = async (what: string, ...steps: (() => Promise<unknown>)[]) => {
    try {
      for (const step of steps) {
        if (isStopped) return;
        await step();
      }
    } catch (error) {
      if (!isStopped) console.warn(`Print station ${what} failed`, error);
    }
  };
  const heartbeat = async () =>
    printStationService.sendHeartbeat(organizationId, deviceId, await getStationPrinterIds());
  const purge = () => printStationService.purgeOldJobs(organizationId);
  const pickUp = async () => {
    // One job at a time, in the order of the list, with a look at `isStopped` before each.
    for (const job of await printStationService.listFreshJobs(organizationId)) {
      if (isStopped) return;
      await processPrintJob(job, deviceId);
    }
  };

  const every = (ms: number, action: () => unknown) => {
    const timer = setInterval(action, ms);
    timers.add(timer);
    return timer;
  };
  const stopPolling = () => {
    // Unset as well as cleared, because `poll` does nothing while `polling` has a value and must
    // be able to start again.
    clearInterval(polling);
    polling = undefined;
  };
  /** Without the change feed tickets still come out, a little later. */
  const poll = () => {
    // The feed can report trouble repeatedly, and the fallback timer may fire too; only one
    // interval may run.
    if (isStopped || polling) return;
    console.warn('Print station realtime is down; checking for fresh tickets every 3 seconds');
    polling = every(POLL_INTERVAL_MS, () => attempt('pickup', pickUp));
    void attempt('pickup', pickUp);
  };

  // The heartbeat goes first so that senders find the station early, and expiring precedes the
  // pickup so that stale tickets are not printed.
  void attempt(
    'startup',
    heartbeat,
    () => printStationService.expireStaleJobs(organizationId),
    pickUp,
    purge,
  );
  every(HEARTBEAT_MS, () => attempt('heartbeat', heartbeat, purge));
  // Covers a subscription that reports nothing at all within 5 seconds.
  const fallback = setTimeout(poll, REALTIME_FALLBACK_MS);
  const stopWatching = printStationService.watchJobs(
    organizationId,
    (row) => void processPrintJob(row, deviceId),
    (isListening, error) => {
      if (!isListening) {
        console.warn('Print station realtime not subscribed', error);
        poll();
        return;
      }
      clearTimeout(fallback);
      stopPolling();
      // The feed tells only of jobs from now on: those since the last look are read.
      void attempt('pickup', pickUp);
    },
  );

  return () => {
    // Set before the rest, so running steps end at their next check. A job already in
    // `processPrintJob` is still printed and marked.
    isStopped = true;
    clearTimeout(fallback);
    for (const timer of timers) clearInterval(timer);
    stopWatching();
  };
}

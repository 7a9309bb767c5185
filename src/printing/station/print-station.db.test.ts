/*
 * Runs the station and the device that prints through it in one process, against the database of a
 * test restaurant. The printer is a stub that notes its name in `printed` and then answers as
 * `printer` says. Tests replace `printer` to make printing fail and set `project.switches` to lose
 * or refuse requests, then compare what came out with what the job row says.
 */
import { afterAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { openRestaurant } from '../../tabs/testing/restaurant';
import { createTemplate, line } from '../documents/print-template';
import { printToDuty } from '../printers/print-to-duty';
import { setPrinters } from '../testing/printers';
import { printJobsService } from './print-jobs-service';
import { processPrintJob, startPrintStation } from './print-station';
import { printStationService } from './print-station-service';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;
const ticket = createTemplate('dispatch_order', line('1 x Casado'));

const printed: string[] = [];
let printer: () => Promise<boolean>;

// One page plays both sides: not on Windows itself, it prints through the station that it also runs.
beforeEach(async () => {
  // Switches, rows and `printed` outlive a test, as all tests share one restaurant. A job left
  // behind could be picked up by the next test's station.
  project.switches.clear();
  await project.sql('truncate print_jobs, print_stations');
  printed.length = 0;
  printer = async () => true;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal('desktopBridge', {
    isDesktop: true,
    platform: 'linux',
    // Has to equal the `printerName` of the profile below exactly, or the station would not count
    // the printer as its own.
    listWindowsPrinters: async () => [{ name: 'EPSON TM-T20' }],
    printEscposWindowsRaw: ({ printerName }: { printerName: string }) => {
      printed.push(printerName);
      return printer();
    },
  });
  setPrinters(
    { usb_windows: [{ id: 'grill', duties: ['kitchen'], printerName: 'EPSON TM-T20' }] },
    { id: organizationId },
  );
});

/**
 * Waits for the first heartbeat, since `printToDuty` rejects while no station with the printer has
 * been seen. The stop function goes to `onTestFinished`, so the station also ends when an
 * assertion fails.
 */
const start = async () => {
  onTestFinished(startPrintStation(organizationId));
  await vi.waitFor(async () =>
    expect(await printJobsService.isStationOnline(organizationId, 'grill')).toBe(true),
  );
};
/**
 * Creates the row without asking whether a station is online, so a test can have a job with no
 * station running.
 */
const addJob = () =>
  printJobsService.create({
    organizationId,
    printerId: 'grill',
    duty: 'kitchen',
    template: ticket,
  });
const jobs = () => project.sql('select status, error from print_jobs');

test('a tablet prints on the printer of the computer at the counter', async () => {
  await start();
  expect(await printToDuty(ticket, 'kitchen')).toBe(true);
  expect(printed).toEqual(['EPSON TM-T20']);
  expect(await jobs()).toEqual([{ status: 'printed', error: null }]);
});

test('what came out once is reported as printed, whichever answer got lost', async () => {
  await start();
  for (const method of ['POST', 'GET', 'PATCH']) {
    // POST creates the job, GET asks for its status and PATCH marks it: a lost answer at each of
    // these steps must not lead to a second print.
    project.switches.set(`${method} /rest/v1/print_jobs`, 'drop answer');
  }
  expect(await printToDuty(ticket, 'kitchen')).toBe(true);
  expect(printed).toHaveLength(1);
});

test('without the change feed it takes a moment longer', async () => {
  project.switches.set('/realtime/v1/websocket', 'refuse', 'every');
  await start();
  const looks = () => project.switches.count('POST /rest/v1/rpc/list_fresh_print_jobs');
  // Startup looks once and polling looks once as it begins. After these two the ticket waits for
  // the next interval, about 3 of the 8 seconds that its sender allows.
  await vi.waitFor(() => expect(looks()).toBe(2));
  expect(await printToDuty(ticket, 'kitchen')).toBe(true);
  expect(printed).toEqual(['EPSON TM-T20']);
});

test('no job is left where no station has the printer', async () => {
  await expect(printToDuty(ticket, 'kitchen')).rejects.toThrow('Print station is offline');
  expect(await jobs()).toEqual([]);
});

test('what the printer said reaches the tablet', async () => {
  // The message has 621 characters, 21 before the 600 x's, so it must be cut to the 500 that are
  // stored.
  printer = () => Promise.reject(new Error(`WritePrinter failed: ${'x'.repeat(600)}`));
  await start();
  await expect(printToDuty(ticket, 'kitchen')).rejects.toThrow('Print station failed');
  const [job] = await jobs();
  expect(job).toMatchObject({ status: 'failed', error: expect.stringMatching(/^WritePrinter/) });
  expect(String(job?.error)).toHaveLength(500);
});

test('a job that is offered to two stations, twice to each, is printed once', async () => {
  await addJob();
  const [row] = await printStationService.listFreshJobs(organizationId);
  // All four calls hold the same pending row and run at once, so only the claim in the database
  // can decide between them.
  await Promise.all(
    ['counter', 'office', 'counter', 'office'].map((id) => processPrintJob(row, id)),
  );
  expect(printed).toHaveLength(1);
});

test('a job whose claim was not answered is not printed behind the back of its waiter', async () => {
  await addJob();
  const [row] = await printStationService.listFreshJobs(organizationId);
  project.switches.set('POST /rest/v1/rpc/claim_print_job', 'drop answer');
  // The first call never learns the result of its claim and stops in its catch. The second offers
  // the job again, which must not print it either.
  await processPrintJob(row, 'counter');
  await processPrintJob(row, 'counter');
  expect(printed).toEqual([]);
});

test('a station that comes late leaves old tickets alone', async () => {
  await addJob();
  // Ten seconds is more than the 8 a sender waits, so nobody expects this ticket any more.
  await project.sql("update print_jobs set created_at = now() - interval '10 seconds'");
  await start();
  await vi.waitFor(async () =>
    expect(await jobs()).toEqual([{ status: 'expired', error: 'Ticket is too old to print' }]),
  );
  expect(printed).toEqual([]);
});

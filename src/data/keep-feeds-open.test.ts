/*
 * Runs keepFeedsOpen and the connectivity monitor on a fake clock, against a realtime object and a
 * fetch that can each fall silent. A test changes the state of the line, lets time pass and counts
 * how often the line was given up or opened anew. The clock is faked before the two start, because
 * keepFeedsOpen reads the time and sets its interval at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startConnectivityMonitor } from '../platform/reachability';
import type { BackendClient } from './backend-client';
import { keepFeedsOpen } from './keep-feeds-open';
import { tenantService } from './tenant-service';

/** The client library's line to the backend, and what becomes of it. */
const line = {
  isOpen: true,
  isAlive: true,
  pendingHeartbeatRef: null as string | null,
  givenUp: vi.fn(),
  openedAnew: vi.fn(),
};
const realtime = {
  getChannels: () => ['tabs'],
  isConnected: () => line.isOpen,
  get pendingHeartbeatRef() {
    return line.pendingHeartbeatRef;
  },
  sendHeartbeat: async () => {
    if (line.pendingHeartbeatRef) line.givenUp();
    line.pendingHeartbeatRef = 'asked';
    const answer = () => {
      line.pendingHeartbeatRef = null;
    };
    if (line.isAlive) setTimeout(answer, 50);
  },
  disconnect: async () => {},
  connect: line.openedAnew,
};
let backendAnswers = true;
let stop = () => {};

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  Object.assign(line, { isOpen: true, isAlive: true, pendingHeartbeatRef: null });
  backendAnswers = true;
  vi.stubGlobal('window', new EventTarget());
  const page = { visibilityState: 'visible', getElementById: () => null };
  vi.stubGlobal('document', Object.assign(new EventTarget(), page));
  vi.stubGlobal('fetch', async () => {
    if (!backendAnswers) throw new TypeError('Failed to fetch');
    return new Response();
  });
  tenantService.activate({
    slug: 'soda',
    config: { url: '', anonKey: '' },
    client: { realtime } as unknown as BackendClient,
  });
  const stops = [startConnectivityMonitor(), keepFeedsOpen()];
  stop = () => {
    for (const end of stops) end();
  };
});
afterEach(() => {
  stop();
  tenantService.disconnect();
  vi.useRealTimers();
});

// The line dies at 60 s, and the answer to that moment's pulse still arrives. The pulse at 61.5 s
// asks in vain, and the one at 63 s finds the same question open.
test('feeds whose line is dead are given up within five seconds, and others never', async () => {
  await vi.advanceTimersByTimeAsync(60_000);
  expect(line.givenUp).not.toHaveBeenCalled();
  line.isAlive = false;
  await vi.advanceTimersByTimeAsync(5_000);
  expect(line.givenUp).toHaveBeenCalled();
});

// Only the date jumps, the timers stay. The next pulse sees a gap above 4.5 s and sends two
// heartbeats in a row, which gives the line up once.
test('a device that slept does not trust its line', async () => {
  vi.setSystemTime(Date.now() + 60_000);
  await vi.advanceTimersByTimeAsync(2_000);
  expect(line.givenUp).toHaveBeenCalledOnce();
});

// The line stays closed even after connect, so a second opening would be counted. The first one
// renews lastOpened, which holds the pulses back for 8 s.
test('feeds are opened anew as soon as the backend answers again', async () => {
  Object.assign(line, { isOpen: false });
  backendAnswers = false;
  await vi.advanceTimersByTimeAsync(20_000);
  expect(line.openedAnew).not.toHaveBeenCalled();
  backendAnswers = true;
  await vi.advanceTimersByTimeAsync(2_000);
  expect(line.openedAnew).toHaveBeenCalledOnce();
});

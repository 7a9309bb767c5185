import { delay } from '../platform/patience';
import {
  checkConnection,
  isBackendReachable,
  subscribeReachability,
} from '../platform/reachability';
import type { BackendClient } from './backend-client';
import { getBackendClient, tenantService } from './tenant-service';

type Feeds = BackendClient['realtime'];

const PULSE_MS = 1_500;
/** A pulse that comes so late was held back: the device slept, or the page was hidden. */
const ASLEEP_MS = 3 * PULSE_MS;
/** Opening takes four times the delay of a slow line. */
const OPENING_PATIENCE_MS = 8_000;

/**
 * Opens the change feeds anew once their line is dead. Nobody tells a device that its wifi was away
 * for a moment, and the client library believes in the old line for up to a minute, in which guests
 * are charged what their bill was before. An opened feed has everything read that was missed.
 */
export function keepFeedsOpen() {
  let lastLook = Date.now();
  /** When the feeds were last opened, or an attempt to open them began. */
  let lastOpened = Date.now();
  let isLooking = false;

  const openAnew = async (feeds: Feeds) => {
    lastOpened = Date.now();
    await feeds.disconnect();
    feeds.connect();
  };

  const look = async (feeds: Feeds) => {
    const start = Date.now();
    const wasAsleep = start - lastLook > ASLEEP_MS;
    if (!feeds.isConnected()) {
      const isAnswered = await checkConnection();
      if (isAnswered && Date.now() - lastOpened > OPENING_PATIENCE_MS) await openAnew(feeds);
      return;
    }
    lastOpened = start;
    if (wasAsleep) return giveUp(feeds);
    const unanswered = feeds.pendingHeartbeatRef;
    if (!unanswered) return feeds.sendHeartbeat();
    // On a slow line the feeds may take as long again as this answer.
    if (await checkConnection()) await delay(Date.now() - start);
    if (feeds.pendingHeartbeatRef === unanswered) await giveUp(feeds);
  };

  const pulse = async () => {
    const feeds = currentFeeds();
    // The library opens nothing for a hidden page.
    if (!feeds || isLooking || document.visibilityState === 'hidden') return;
    isLooking = true;
    await look(feeds).finally(() => {
      isLooking = false;
      lastLook = Date.now();
    });
  };

  const timer = setInterval(pulse, PULSE_MS);
  document.addEventListener('visibilitychange', pulse);
  const unsubscribe = subscribeReachability(() => {
    const feeds = currentFeeds();
    // An attempt from before would stay without an answer.
    if (isBackendReachable() && feeds && !feeds.isConnected()) void openAnew(feeds);
  });
  return () => {
    clearInterval(timer);
    document.removeEventListener('visibilitychange', pulse);
    unsubscribe();
  };
}

function currentFeeds(): Feeds | undefined {
  if (!tenantService.isConnected()) return;
  const { realtime } = getBackendClient();
  return realtime.getChannels().length > 0 ? realtime : undefined;
}

/** The library ends a line, and opens another, when a second sign of life is due before an answer. */
async function giveUp(feeds: Feeds) {
  if (!feeds.pendingHeartbeatRef) await feeds.sendHeartbeat();
  await feeds.sendHeartbeat();
}

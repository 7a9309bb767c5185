import { queryClient } from '../data/query-client';
import { replayPosOutbox } from '../outbox/unsent-writes';

/** Continues what was left unsent when the page closed, and reads everything anew. */
export async function resumeOfflineWrites() {
  // After a power failure all windows open anew: the kitchen's leaves this to the one that shows the tabs.
  if (window.location.pathname !== '/kitchen') await replayPosOutbox();
  await queryClient.invalidateQueries();
}

import { queryClient } from '../data/query-client';
import { replayPosOutbox } from '../outbox/unsent-writes';

/** Continues what was left unsent when the page closed, and reads everything anew. */
export async function resumeOfflineWrites() {
  await replayPosOutbox();
  await queryClient.invalidateQueries();
}

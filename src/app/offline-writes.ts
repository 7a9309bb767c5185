import { queryClient } from '../cache/query-client';
import { replayPosOutbox } from '../pos/offline/unsent-writes';

/** Continues what was left unsent when the page closed, and reads everything anew. */
export async function resumeOfflineWrites() {
  await replayPosOutbox();
  await queryClient.invalidateQueries();
}

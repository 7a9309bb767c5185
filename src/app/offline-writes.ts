import { queryClient } from '../cache/query-client';
import { registerOfflineMutationDefaults, replayPosOutbox } from '../pos/offline/unsent-writes';

/** Once at start, before anything can be written. */
export const installOfflineWrites = () => registerOfflineMutationDefaults(queryClient);

/** Continues what was left unsent when the page closed, and reads everything anew. */
export async function resumeOfflineWrites() {
  await replayPosOutbox();
  await queryClient.invalidateQueries();
}

import { queryClient } from '../data/query-client';
import { replayPosOutbox } from '../outbox/unsent-writes';
import { currentPath } from '../platform/navigation';

/** The desktop program begins without a path. */
const REGISTER_PATHS = ['', '/', '/tabs'];

/** Continues what was left unsent when the page closed, and reads everything anew. */
export async function resumeOfflineWrites() {
  // After a power failure all windows open anew, and without a connection only the register shows them.
  if (REGISTER_PATHS.includes(currentPath())) await replayPosOutbox();
  await queryClient.invalidateQueries();
}

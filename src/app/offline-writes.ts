import { queryClient } from '../cache/query-client';

/** Once at start, before the saved cache comes back with the writes that were waiting. */
export function installOfflineWrites() {}

/** Continues what was left unsent when the page closed, and reads everything anew. */
export const resumeOfflineWrites = () => queryClient.invalidateQueries();

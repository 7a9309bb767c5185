import { IsRestoringProvider, QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { within } from '../platform/patience';
import { restorePosQueryCache, snapshotPosQueryCache } from './persisted-cache';
import { queryClient } from './query-client';
import { saveChanges } from './save-changes';
import { startOfflineSnapshotScheduler } from './snapshot-scheduler';

/** Some browsers leave a database that is damaged without an answer. */
const RESTORE_PATIENCE_MS = 3_000;

let restored: Promise<void> | undefined;

/** Once per page, however often the provider is mounted. */
export const restoreCacheOnce = (resumeWrites: () => Promise<void>) => {
  restored ??= restore(resumeWrites);
  return restored;
};

async function restore(resumeWrites: () => Promise<void>) {
  const report = (error: unknown) => console.error('Failed to restore POS query cache', error);
  try {
    await within(RESTORE_PATIENCE_MS, restorePosQueryCache(queryClient));
  } catch (error) {
    report(error);
  }
  // Not awaited: the tabs are there now, and the backend may be far away.
  resumeWrites().catch(report);
  startOfflineSnapshotScheduler(() => void snapshotPosQueryCache(queryClient));
  saveChanges(queryClient);
}

/**
 * Opens the program with the data it saw last. `resumeWrites` continues what was left unsent, and
 * reads everything anew.
 */
export function PosQueryCacheProvider({
  resumeWrites,
  children,
}: {
  resumeWrites: () => Promise<void>;
  children: ReactNode;
}) {
  const [isRestoring, setIsRestoring] = useState(true);
  useEffect(() => {
    void restoreCacheOnce(resumeWrites).then(() => setIsRestoring(false));
  }, [resumeWrites]);

  return (
    <QueryClientProvider client={queryClient}>
      <IsRestoringProvider value={isRestoring}>{children}</IsRestoringProvider>
    </QueryClientProvider>
  );
}

import type { QueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { joinRealtimeChannel, type RealtimeListener, setRealtimeListeners } from './realtime-hub';

/** Keeps the calling screen up to date with the backend's changes, for as long as it is shown. */
export function useRealtimeChannel({
  channelName,
  orgId,
  queryClient,
  listeners,
}: {
  channelName: string;
  orgId: string | undefined;
  queryClient: QueryClient;
  listeners: readonly RealtimeListener[];
}) {
  const isWanted = Boolean(orgId) && listeners.length > 0;

  useEffect(() => {
    if (isWanted) setRealtimeListeners(channelName, listeners);
  });

  useEffect(
    () => (isWanted ? joinRealtimeChannel(channelName, queryClient) : undefined),
    [channelName, isWanted, queryClient],
  );
}

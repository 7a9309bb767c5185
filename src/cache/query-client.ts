import { QueryClient } from '@tanstack/react-query';

/** Register data must outlive a long evening offline; see the persisted cache. */
export const CACHE_MAX_AGE_MS = 14 * 24 * 60 * 60 * 1000;

/** The one cache of server data in the page. */
export const queryClient = new QueryClient();

import { queryOptions, useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useRealtimeChannel } from '../../data/use-realtime-channel';
import { useOrganizationContext } from '../../session/organization-context';
import { withFreshSession } from '../../session/refresh-session';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { reservationsService } from './reservations-service';

/** From the start on, and before the end. */
export const reservationsQuery = (start: Date, end: Date) => (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.reservations(organizationId, start.toISOString(), end.toISOString()),
    queryFn: () =>
      withFreshSession(() => reservationsService.getReservations(organizationId, start, end)),
  });

/** While other days load, those before stay on screen. */
export const useReservations = (start: Date, end: Date) =>
  useOrganizationQuery((organizationId) =>
    queryOptions({
      ...reservationsQuery(start, end)(organizationId),
      placeholderData: (shown, query) =>
        query?.queryKey[1] === organizationId ? shown : undefined,
    }),
  );

/** Brings what other devices and the guests themselves book. */
export function useReservationsFeed() {
  const orgId = useOrganizationContext().currentOrganization?.id;
  useRealtimeChannel({
    channelName: `reservations-${orgId}`,
    orgId,
    queryClient: useQueryClient(),
    listeners: [
      {
        config: {
          event: '*',
          schema: 'public',
          table: 'reservations',
          filter: `organization_id=eq.${orgId}`,
        },
        // A form may be open on another day than the calendar.
        invalidateKeys: orgId ? queryKeys.reservationsAll(orgId) : [],
      },
    ],
  });
}

import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { queryKeys } from '../../data/query-keys';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { generateUuid } from '../../platform/uuid';
import { useAuthStore } from '../../session/auth-store';
import type { Organization } from '../../session/organization';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { assertOpenAt, RefusedStart } from './check-start';
import type { Reservation, ReservationInput } from './reservation';
import { reservationsService } from './reservations-service';

const duration = 5_000;

/** Says how it ended, and reads the calendar again. */
function useReservationWrite<Variables>(
  done: TranslationKey,
  write: (organization: Organization, variables: Variables) => Promise<unknown>,
) {
  const translator = useTranslator();
  const client = useQueryClient();
  const { currentOrganization: organization } = useOrganizationContext();
  return useMutation({
    mutationFn: async (variables: Variables) => {
      if (!organization) throw new Error('No organization selected');
      await write(organization, variables);
    },
    onSuccess: () => notify.success(translator(done), { duration }),
    onError: (error) => {
      if (!(error instanceof RefusedStart)) {
        const description = describeFailure(error, translator);
        notify.error(translator('Errors.unexpectedError'), { description, duration });
      } else if (error.refusal === 'CLOSED_DAY') {
        notify.error(translator('Reservations.closedDay'), { duration });
      } else {
        const description = translator('Reservations.outsideHoursDescription', {
          opens: organization?.reservationOpensAt ?? '',
          closes: organization?.reservationClosesAt ?? '',
        });
        notify.error(translator('Reservations.outsideHours'), { description, duration });
      }
    },
    onSettled: () =>
      void client.invalidateQueries({
        queryKey: queryKeys.reservationsAll(organization?.id ?? ''),
      }),
  });
}

/** Records a new reservation, or the changes of a stored one. */
export function useSaveReservation(stored?: Reservation) {
  const userId = useAuthStore((state) => state.user?.id);
  // Pressed again after a lost answer, it is still the same reservation.
  const [newId] = useState(generateUuid);
  return useReservationWrite(
    stored ? 'Reservations.updated' : 'Reservations.created',
    (organization, input: ReservationInput) => {
      assertOpenAt(input.startsAt, organization, stored);
      if (stored) return reservationsService.updateReservation(stored, input);
      return reservationsService.createReservation({
        ...input,
        id: newId,
        organizationId: organization.id,
        createdBy: userId ?? null,
      });
    },
  );
}

export const useDeleteReservation = () =>
  useReservationWrite('Reservations.deleted', (_, id: string) =>
    reservationsService.deleteReservation(id),
  );

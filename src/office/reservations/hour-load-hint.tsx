import { addDays, startOfDay } from 'date-fns';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { paxOverLimit, sumPaxInHour } from './hour-load';
import type { Reservation } from './reservation';
import { reservationsQuery } from './use-reservations';

type HourLoadProps = {
  startsAt: Date;
  pax: number;
  max: number | undefined;
  /** The one that is being changed doesn't count. */
  reservation?: Reservation;
};

/** How full the hour is. Staff may book beyond the limit, but not without knowing. */
export function HourLoad({ startsAt, pax, max, reservation }: HourLoadProps) {
  const translator = useTranslator();
  const day = startOfDay(startsAt);
  // Of its own: the calendar may show another month, and no guests are not the same as unknown ones.
  const { data: reservations } = useOrganizationQuery(reservationsQuery(day, addDays(day, 1)));
  if (!reservations) return <p className="min-h-5" />;
  const booked = sumPaxInHour(reservations, startsAt, reservation?.id);
  const over = paxOverLimit(booked, pax, max);
  const numbers = { booked: String(booked), over: String(over), max: String(max) };
  return (
    <div className="grid gap-1 text-sm">
      <p className="min-h-5 text-muted-foreground">
        {translator(
          max === undefined ? 'Reservations.capacityHintUnlimited' : 'Reservations.capacityHint',
          numbers,
        )}
      </p>
      {over > 0 && (
        <p role="status" className="text-destructive">
          {translator('Reservations.capacityOverLimit', numbers)}
        </p>
      )}
    </div>
  );
}

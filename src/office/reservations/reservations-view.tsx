/*
 * Shows the reservations of a month or of a shorter span in a calendar, and opens the dialogs to
 * book, view and change them. The date and the view give the range to read, and the rows found
 * feed both the calendar and the dialogs. A single state says which dialog is open, so opening one
 * replaces another: from an hour to a reservation, and from there to its form. New bookings go
 * through book, whether they start from the button, the calendar or an hour's dialog.
 */
import { startOfHour } from 'date-fns';
import { Plus, Settings } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Organization } from '../../session/organization';
import { useOrganizationContext } from '../../session/organization-context';
import { usePermissions } from '../../session/use-permissions';
import { Button } from '../../ui/button';
import { useDateLocale } from '../../ui/date-locale';
import { notify } from '../../ui/notify';
import { OfficePage } from '../../ui/office-page';
import { PageLoading } from '../../ui/page-loading';
import { Panel } from '../../ui/panel';
import { ReadFailure } from '../../ui/read-failure';
import { RestrictedAccess } from '../../ui/restricted-access';
import { type CalendarView, getCalendarRange } from './calendar-days';
import { CalendarLeaf, CalendarViews } from './calendar-toolbar';
import { isClosedOn } from './closed-days';
import { groupByHour } from './hour-load';
import { HourReservationsDialog } from './hour-reservations-dialog';
import { HoursCalendar } from './hours-calendar';
import { MonthCalendar } from './month-calendar';
import { getNextBookableTime } from './opening-hours';
import type { Reservation } from './reservation';
import { ReservationDetails } from './reservation-details';
import { ReservationForm } from './reservation-form';
import { ReservationSettingsDialog } from './rules/reservation-settings-dialog';
import { useReservations, useReservationsFeed } from './use-reservations';

const ROLES = ['admin', 'manager', 'cashier'] as const;

/** Who comes when. */
export function ReservationsView() {
  const { hasAnyRole } = usePermissions();
  const { currentOrganization } = useOrganizationContext();
  // The role is checked first, so somebody without access doesn't wait for the organization to
  // load.
  if (!hasAnyRole(ROLES)) return <RestrictedAccess />;
  if (!currentOrganization) return <PageLoading />;
  // A component of its own, since hooks may not follow the early returns above; the page can count
  // on having an organization.
  return <ReservationsPage organization={currentOrganization} />;
}

/** The one dialog over the calendar. */
type Opened =
  | { dialog: 'create'; start: Date }
  | { dialog: 'edit' | 'view'; reservation: Reservation }
  | { dialog: 'hour'; hour: Date }
  | { dialog: 'settings' };

function ReservationsPage({ organization }: { organization: Organization }) {
  const translator = useTranslator();
  const locale = useDateLocale();
  const [date, setDate] = useState(() => new Date());
  const [view, setView] = useState<CalendarView>('week');
  // An hour is kept as its time alone, and its reservations are looked up on each render. The
  // details show the latest copy, or the one they were opened with if it is no longer among the
  // rows. The edit form keeps the copy it got on opening, so a reload doesn't shift the start it
  // compares with.
  const [opened, setOpened] = useState<Opened | null>(null);
  const { start, end } = getCalendarRange(date, view, locale);
  const shownDays = useReservations(start, end);
  // Rows already read stay visible even if a later read fails. Without rows, the loading page
  // shows only until the first failure; after that errorUpdateCount keeps the failure on screen
  // during a retry, with its button marked as busy.
  const { data: reservations, refetch } = shownDays;
  useReservationsFeed();

  // Both calendars take the same props, so the element below serves either.
  const Calendar = view === 'month' ? MonthCalendar : HoursCalendar;
  const close = () => setOpened(null);
  /** As another device may have changed it meanwhile. */
  const latest = (shown: Reservation) => reservations?.find(({ id }) => id === shown.id) ?? shown;
  // Opens the form for the hour of a moment, or reports that the day is closed. With opening at
  // 12:00, a click at 07:05 is cut to 07:00, and the form proposes 12:00 of that day.
  const book = (moment: Date) => {
    const hour = startOfHour(moment);
    // The closed day is reported before any form opens, so nobody fills one in for nothing.
    if (isClosedOn(hour, organization)) notify.error(translator('Reservations.closedDay'));
    else setOpened({ dialog: 'create', start: getNextBookableTime(hour, organization) });
  };
  return (
    <OfficePage
      title={translator('Reservations.title')}
      views={<CalendarViews view={view} onChange={setView} />}
      actions={
        <>
          <Button
            variant="outline"
            size="icon"
            aria-label={translator('Reservations.capacitySettings')}
            title={translator('Reservations.capacitySettings')}
            onClick={() => setOpened({ dialog: 'settings' })}
          >
            <Settings />
          </Button>
          <Button onClick={() => book(getNextBookableTime(new Date(), organization))}>
            <Plus />
            {translator('Reservations.create')}
          </Button>
        </>
      }
      filters={<CalendarLeaf date={date} view={view} onChange={setDate} />}
    >
      {reservations ? (
        <Panel flush>
          <Calendar
            date={date}
            view={view}
            reservations={reservations}
            rules={organization}
            onSelectTime={book}
            onSelectHour={(hour) => setOpened({ dialog: 'hour', hour })}
          />
        </Panel>
      ) : shownDays.errorUpdateCount === 0 && !shownDays.isError ? (
        <PageLoading />
      ) : (
        <ReadFailure
          title={translator('Reservations.loadError')}
          onRetry={refetch}
          isRetrying={shownDays.isFetching}
        />
      )}
      {opened?.dialog === 'hour' && (
        <HourReservationsDialog
          hour={opened.hour}
          reservations={
            groupByHour(reservations ?? []).find((each) => +each.start === +opened.hour)
              ?.reservations ?? []
          }
          onSelect={(reservation) => setOpened({ dialog: 'view', reservation })}
          onCreate={() => book(opened.hour)}
          onClose={close}
        />
      )}
      {opened?.dialog === 'view' && (
        <ReservationDetails
          reservation={latest(opened.reservation)}
          onEdit={() => setOpened({ dialog: 'edit', reservation: latest(opened.reservation) })}
          onClose={close}
        />
      )}
      {opened?.dialog === 'edit' && (
        <ReservationForm
          reservation={opened.reservation}
          start={opened.reservation.startsAt}
          rules={organization}
          onClose={close}
        />
      )}
      {opened?.dialog === 'create' && (
        <ReservationForm start={opened.start} rules={organization} onClose={close} />
      )}
      {opened?.dialog === 'settings' && (
        <ReservationSettingsDialog organization={organization} onClose={close} />
      )}
    </OfficePage>
  );
}

/*
 * Shows one dialog for booking a table and for changing a booking. The fields live as text in a
 * single state object; on each render the start and the number of guests are read out of that text
 * and passed to refusalOf and the hour's load, so hints follow the typing. Saving goes through
 * submit, which checks the name and the guests, and hands the values to the mutation. The dialog
 * closes when the mutation succeeds, so what was typed is still there after a failure.
 */
import { format } from 'date-fns';
import { type ReactNode, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { Button } from '../../ui/button';
import { DateTimePicker } from '../../ui/date-time-picker';
import { DATE_TIME_PATTERN, readDateTime } from '../../ui/date-time-value';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { parseInputNumber } from '../../ui/input-number';
import { Textarea } from '../../ui/textarea';
import { refusalOf } from './check-start';
import { HourLoad } from './hour-load-hint';
import { isWithinOpeningHours, roundToHalfHour } from './opening-hours';
import type { Reservation, ReservationRules } from './reservation';
import { useSaveReservation } from './use-reservation-writes';

type ReservationFormProps = {
  /** Missing for a new one. */
  reservation?: Reservation;
  /** What the form proposes. */
  start: Date;
  rules: ReservationRules;
  onClose: () => void;
};

export function ReservationForm({ reservation, start, rules, onClose }: ReservationFormProps) {
  const translator = useTranslator();
  const { formatDate } = useDateFormatter();
  // Filled once, when the form mounts: a reservation that changes later doesn't overwrite what is
  // being typed. Without a reservation it starts with two guests and the proposed time.
  const [form, setForm] = useState({
    customerName: reservation?.customerName ?? '',
    phone: reservation?.phone ?? '',
    pax: String(reservation?.pax ?? 2),
    startsAt: format(start, DATE_TIME_PATTERN),
    allergies: reservation?.allergies ?? '',
  });
  const [error, setError] = useState('');
  const { mutate, isPending } = useSaveReservation(reservation);
  // Merges into the form of this render, so fields that change together belong in one call.
  const change = (changes: Partial<typeof form>) => setForm({ ...form, ...changes });

  // Guests book themselves at any minute. Whoever corrects their phone number doesn't move them.
  const isMoved = form.startsAt !== format(start, DATE_TIME_PATTERN);
  // An untouched time keeps the original Date: a booking for 19:07 stays at 19:07 when only the
  // phone changes. A chosen 18:14 becomes 18:00, and 18:45 becomes 19:00. Picking the original
  // time again counts as not moved, and text that can't be read falls back to the present,
  // rounded.
  const startsAt = isMoved
    ? roundToHalfHour(readDateTime(form.startsAt)?.date ?? new Date())
    : start;
  // Text that gives no number counts as 0 guests, which submit turns down.
  const pax = parseInputNumber(form.pax, true) ?? 0;
  // The stored reservation goes along because it may stay on its own day even if that day has been
  // closed since.
  const refusal = refusalOf(startsAt, rules, reservation);

  const submit = () => {
    // Does nothing while a save is running or the start is refused, the same conditions that
    // disable the save button.
    if (isPending || refusal) return;
    const customerName = form.customerName.trim();
    // A name of spaces alone passes the required attribute of the input, so the trimmed text is
    // checked here.
    if (!customerName) return setError(translator('Reservations.nameRequired'));
    if (pax < 1) return setError(translator('Reservations.paxRequired'));
    setError('');
    // The spread comes first: after it, the trimmed name, the numeric pax and the Date replace the
    // texts of the form.
    mutate({ ...form, customerName, pax, startsAt }, { onSuccess: onClose });
  };
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator(reservation ? 'Reservations.edit' : 'Reservations.create')}
      description={translator('Reservations.formDescription')}
      onSubmit={submit}
      footer={
        <>
          <Button type="button" variant="outline" disabled={isPending} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={isPending || refusal !== null}>
            {translator(isPending ? 'Global.saving' : 'Global.save')}
          </Button>
        </>
      }
    >
      <Field id="reservation-name" label={translator('Reservations.name')}>
        <Input
          id="reservation-name"
          required
          maxLength={255}
          autoComplete="off"
          value={form.customerName}
          onChange={({ target }) => change({ customerName: target.value })}
        />
      </Field>
      <div className="grid grid-cols-[minmax(0,1fr)_7rem] items-end gap-4">
        <Field id="reservation-phone" label={translator('Reservations.phone')}>
          <Input
            id="reservation-phone"
            type="tel"
            maxLength={50}
            autoComplete="off"
            value={form.phone}
            onChange={({ target }) => change({ phone: target.value })}
          />
        </Field>
        <Field id="reservation-pax" label={translator('Reservations.pax')}>
          <Input
            id="reservation-pax"
            type="number"
            integer
            min={1}
            className="text-right"
            value={form.pax}
            onChange={({ target }) => change({ pax: target.value })}
          />
        </Field>
      </div>
      <DateTimePicker
        label={translator('Global.date')}
        value={form.startsAt}
        onChange={(chosen) => change({ startsAt: chosen })}
      />
      <Field id="reservation-allergies" label={translator('Reservations.allergies')}>
        <Textarea
          id="reservation-allergies"
          rows={2}
          value={form.allergies}
          onChange={({ target }) => change({ allergies: target.value })}
        />
      </Field>
      <HourLoad
        startsAt={startsAt}
        pax={pax}
        max={rules.reservationMaxPaxPerHour}
        reservation={reservation}
      />
      {!isWithinOpeningHours(startsAt, rules) && (
        <Problem>
          {translator('Reservations.outsideHoursDescription', {
            opens: rules.reservationOpensAt,
            closes: rules.reservationClosesAt,
          })}
        </Problem>
      )}
      {refusal === 'CLOSED_DAY' && (
        <Problem>
          {translator('Reservations.closedDayDescription', { date: formatDate(startsAt, 'PP') })}
        </Problem>
      )}
      {error && <Problem>{error}</Problem>}
    </FormDialog>
  );
}

/**
 * The alert role lets screen readers announce the message when it appears.
 */
const Problem = ({ children }: { children: ReactNode }) => (
  <p role="alert" className="text-destructive text-sm">
    {children}
  </p>
);

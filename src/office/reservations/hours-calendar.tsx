/*
 * Draws a grid of days and clock hours in which a cell holds either a booked hour or an empty
 * button that proposes its time. Reservations are grouped by hour first, because the groups both
 * widen the range of rows and fill the cells. Labels and cells come out as one flat list that the
 * grid wraps into rows, so each hour must yield exactly one label and one cell per day.
 */
import { addHours, format } from 'date-fns';
import { COLUMN_HEAD } from '../../ui/column-head';
import { useDateLocale } from '../../ui/date-locale';
import { BookedHourButton } from './booked-hour-button';
import { getShownDays } from './calendar-days';
import { CALENDAR_CELL, type CalendarProps, isClosedDay } from './calendar-parts';
import { type BookedHour, groupByHour } from './hour-load';
import { getOpenHours } from './opening-hours';
import type { ReservationRules } from './reservation';

/** Whoever was booked before the opening hours changed still comes. */
function getShownHours(rules: ReservationRules, booked: BookedHour[]) {
  const [from, to] = getOpenHours(rules);
  const hours = booked.map(({ start }) => start.getHours());
  // Opening from 17:00 to 22:00 gives 17 and 23, the end excluded. A booking at 15:30 moves the
  // first row to 15, one at 23:00 moves the end to 24. One such booking adds its rows to every day
  // shown.
  const [first, last] = [Math.min(from, ...hours), Math.max(to, ...hours.map((hour) => hour + 1))];
  return Array.from({ length: last - first }, (_, index) => first + index);
}

/** A week or a day, with a row for each hour. */
export function HoursCalendar({
  date,
  view,
  reservations,
  rules,
  onSelectTime,
  onSelectHour,
}: CalendarProps) {
  const locale = useDateLocale();
  // Undefined leaves the data-closed attribute out. React would write false as the text "false",
  // and the style that asks only whether the attribute exists would hatch open days too.
  const days = getShownDays(date, view, locale).map((day) => ({
    day,
    isClosed: isClosedDay(day, rules) || undefined,
  }));
  const today = new Date().toDateString();
  const booked = groupByHour(reservations);
  // Keyed by milliseconds, since a Map compares Date objects by identity and would not find an
  // equal one.
  const byStart = new Map(booked.map((hour) => [+hour.start, hour]));
  const columns = { gridTemplateColumns: `3.25rem repeat(${days.length}, minmax(0, 1fr))` };
  return (
    <div className="-mr-px text-sm">
      <div className={`${COLUMN_HEAD} grid`} style={columns}>
        <div className="border-r" />
        {days.map(({ day }) => (
          <div
            key={+day}
            className="border-r p-1.5 text-center capitalize aria-[current]:font-semibold aria-[current]:text-primary"
            aria-current={day.toDateString() === today ? 'date' : undefined}
          >
            {/* The days of a week are all on one line, or all on two. */}
            <span
              className={days.length > 1 ? 'mx-auto @max-[50rem]:block @max-[50rem]:w-min' : ''}
            >
              {format(day, 'EEE d', { locale })}
            </span>
          </div>
        ))}
      </div>
      <div className="-mt-px grid" style={columns}>
        {getShownHours(rules, booked).flatMap((hour) => [
          <div
            key={hour}
            className="border-t border-r px-1.5 py-0.5 text-right text-muted-foreground text-xs"
          >
            {String(hour).padStart(2, '0')}:00
          </div>,
          ...days.map(({ day, isClosed }) => {
            const start = addHours(day, hour);
            // Groups are stored under the start of their clock hour, so a guest who comes at 19:15
            // is found in the cell of 19:00.
            const bookedHour = byStart.get(+start);
            return (
              <div key={+start} className={`${CALENDAR_CELL} min-h-12`} data-closed={isClosed}>
                {bookedHour ? (
                  <BookedHourButton
                    hour={bookedHour}
                    onSelect={onSelectHour}
                    isColumn={view === 'week'}
                  />
                ) : (
                  <button
                    type="button"
                    className="hover:bg-accent/60"
                    aria-label={format(start, 'PPPP HH:mm', { locale })}
                    onClick={() => onSelectTime(start)}
                  />
                )}
              </div>
            );
          }),
        ])}
      </div>
    </div>
  );
}

/*
 * Draws a month as whole weeks, seven day cells to a row, with the earliest booked hours in each
 * cell and a popover for days that have more. Reservations are grouped into hours once, and each
 * cell picks out those of its day. Pressing a day reports its noon through onSelectTime; pressing
 * a booked hour, in the cell or in the popover, goes through onSelectHour.
 */
import { format, isSameDay, isSameMonth, setHours } from 'date-fns';
import { useTranslator } from '../../i18n/language-context';
import { COLUMN_HEAD } from '../../ui/column-head';
import { useDateLocale } from '../../ui/date-locale';
import { Popover, PopoverContent, PopoverTrigger } from '../../ui/popover';
import { BookedHourButton } from './booked-hour-button';
import { getShownDays } from './calendar-days';
import { CALENDAR_CELL, type CalendarProps, isClosedDay } from './calendar-parts';
import { type BookedHour, groupByHour } from './hour-load';

/**
 * With five booked hours a cell shows three and a button that counts the other 2; with exactly
 * three there is no button.
 */
const HOURS_IN_CELL = 3;

export function MonthCalendar({
  date,
  view,
  reservations,
  rules,
  onSelectTime,
  onSelectHour,
}: CalendarProps) {
  const locale = useDateLocale();
  // Includes the days of neighbouring months that complete the first and last week. They are
  // marked with data-other, but can be pressed and show bookings like the rest. The first seven
  // also give the column heads, which therefore begin the week as the language does.
  const days = getShownDays(date, view, locale);
  // Already in order of time, which the cells rely on: they cut off the first hours of a day
  // without sorting again.
  const booked = groupByHour(reservations);
  return (
    <div className="-mr-px text-sm">
      <div className={`${COLUMN_HEAD} grid grid-cols-7`}>
        {days.slice(0, 7).map((day) => (
          <div key={+day} className="border-r p-1.5 text-center capitalize">
            {format(day, 'EEE', { locale })}
          </div>
        ))}
      </div>
      <div className="-mt-px grid grid-cols-7">
        {days.map((day) => {
          const hours = booked.filter(({ start }) => isSameDay(start, day));
          return (
            <div
              key={+day}
              className={`${CALENDAR_CELL} relative isolate min-h-24 content-start data-other:text-muted-foreground`}
              data-closed={isClosedDay(day, rules) || undefined}
              data-other={!isSameMonth(day, date) || undefined}
            >
              <button
                type="button"
                // The whole day can be pressed, not only its number.
                className="min-h-7 px-1.5 text-right after:absolute after:inset-0 after:-z-1 hover:after:bg-accent/60 aria-[current]:font-semibold aria-[current]:text-primary"
                aria-label={format(day, 'PPPP', { locale })}
                aria-current={isSameDay(day, new Date()) ? 'date' : undefined}
                onClick={() => onSelectTime(setHours(day, 12))}
              >
                {format(day, 'd')}
              </button>
              {hours.slice(0, HOURS_IN_CELL).map((hour) => (
                <BookedHourButton key={+hour.start} hour={hour} onSelect={onSelectHour} isColumn />
              ))}
              {hours.length > HOURS_IN_CELL && (
                <MoreHours day={day} hours={hours} onSelect={onSelectHour} />
              )}
            </div>
          );
        })}
      </div>
    </div>
  );
}

type MoreHoursProps = { day: Date; hours: BookedHour[]; onSelect: (hour: Date) => void };

/**
 * Needs all hours of the day, not just the hidden ones: the popover repeats those in the cell so
 * that the day can be read as a whole, and the count subtracts them.
 */
function MoreHours({ day, hours, onSelect }: MoreHoursProps) {
  const translator = useTranslator();
  const locale = useDateLocale();
  const count = String(hours.length - HOURS_IN_CELL);
  return (
    <Popover>
      <PopoverTrigger className="min-h-7 truncate px-1.5 text-left font-medium text-primary text-xs max-sm:px-0 max-sm:text-center">
        {translator('Reservations.showMore', { count })}
      </PopoverTrigger>
      <PopoverContent className="grid w-72 gap-1 p-3">
        <p className="mb-1 font-medium text-sm first-letter:uppercase">
          {format(day, 'PPPP', { locale })}
        </p>
        {hours.map((hour) => (
          <BookedHourButton key={+hour.start} hour={hour} onSelect={onSelect} showTime />
        ))}
      </PopoverContent>
    </Popover>
  );
}

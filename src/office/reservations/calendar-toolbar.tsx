/*
 * Holds the two controls above the calendar: the choice of view, and the buttons that move through
 * time beside a heading for the period shown. Neither keeps state; both get the current date or
 * view from the parent and report the new one through onChange. The heading of a week is computed
 * from the same days that the calendar draws, so the two agree.
 */
import { format, type Locale } from 'date-fns';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { useDateLocale } from '../../ui/date-locale';
import { SegmentedControl } from '../../ui/segmented-control';
import { CALENDAR_VIEWS, type CalendarView, getShownDays, leaf } from './calendar-days';

type CalendarViewsProps = { view: CalendarView; onChange: (view: CalendarView) => void };

/**
 * An empty value from the control is ignored, so there is always one view chosen.
 */
export function CalendarViews({ view, onChange }: CalendarViewsProps) {
  const translator = useTranslator();
  return (
    <SegmentedControl.Root
      aria-label={translator('Global.date')}
      value={view}
      onValueChange={(chosen) => chosen && onChange(chosen as CalendarView)}
    >
      {CALENDAR_VIEWS.map((choice) => (
        <SegmentedControl.Item key={choice} value={choice}>
          {translator(`Reservations.${choice}`)}
        </SegmentedControl.Item>
      ))}
    </SegmentedControl.Root>
  );
}

/**
 * LLLL is the name of a month standing alone, which some languages write differently within a
 * date. For a week, formatRange writes shared parts once: in American English 3 to 9 March 2025
 * becomes "Mar 3 – 9, 2025".
 */
function describePeriod(date: Date, view: CalendarView, locale: Locale) {
  if (view === 'month') return format(date, 'LLLL yyyy', { locale });
  if (view === 'day') return format(date, 'PPPP', { locale });
  const days = getShownDays(date, view, locale);
  const last = days.at(-1) ?? days[0];
  return new Intl.DateTimeFormat(locale.code, {
    day: 'numeric',
    month: 'short',
    year: 'numeric',
  }).formatRange(days[0], last);
}

/**
 * The date is any moment within the period, not its beginning: "today" reports the current time as
 * it is.
 */
type CalendarLeafProps = { date: Date; view: CalendarView; onChange: (date: Date) => void };

/** Leafs through the calendar. */
export function CalendarLeaf({ date, view, onChange }: CalendarLeafProps) {
  const translator = useTranslator();
  const locale = useDateLocale();
  return (
    <>
      <Button variant="outline" onClick={() => onChange(new Date())}>
        {translator('Global.today')}
      </Button>
      <Button
        variant="ghost"
        size="icon"
        aria-label={translator('Reservations.previous')}
        onClick={() => onChange(leaf(date, view, -1))}
      >
        <ChevronLeft />
      </Button>
      <Button
        variant="ghost"
        size="icon"
        aria-label={translator('Reservations.next')}
        onClick={() => onChange(leaf(date, view, 1))}
      >
        <ChevronRight />
      </Button>
      <h2 className="min-w-0 font-semibold text-base first-letter:uppercase">
        {describePeriod(date, view, locale)}
      </h2>
    </>
  );
}

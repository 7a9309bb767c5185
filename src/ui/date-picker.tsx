import { format } from 'date-fns';
import { CalendarDays } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../i18n/language-context';
import { Button } from './button';
import { Calendar } from './calendar';
import { useDateLocale } from './date-locale';
import { MonthPicker } from './month-picker';
import { Popover, PopoverContent, PopoverTrigger } from './popover';

/** Not by the calendar itself: a dialog around the picker takes the focus back until it has opened. */
function focusChosenDay(event: Event) {
  const panel = event.currentTarget as HTMLElement;
  const day = panel.querySelector<HTMLElement>('[role=grid] [tabindex="0"]');
  if (!day) return;
  event.preventDefault();
  day.focus();
}

type DatePickerProps = {
  selectedDate: Date;
  /** Receives local midnight: of the day, or of the month's first day. */
  setSelectedDate: (date: Date) => void;
  formatString?: string;
  /** "year" picks a month of a year, instead of a day. */
  view?: 'year';
  /** Pressing the chosen day again keeps it, and closes the calendar as another day does. */
  closesOnChosenDay?: boolean;
  className?: string;
  /** What the date is for, to those who don't see what stands around it. */
  label?: string;
};

export function DatePicker({
  selectedDate,
  setSelectedDate,
  formatString = 'PPP',
  view,
  closesOnChosenDay = false,
  className,
  label,
}: DatePickerProps) {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);
  const locale = useDateLocale();

  const choose = (date: Date | undefined) => {
    // Without a date the chosen day was pressed again.
    if (date) setSelectedDate(date);
    if (date || closesOnChosenDay) setIsOpen(false);
  };

  const date = format(selectedDate, view === 'year' ? 'yyyy-MM' : formatString, { locale });

  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger asChild>
        <Button
          type="button"
          variant="outline"
          className={className}
          aria-label={`${label ?? translator('Global.date')}: ${date}`}
        >
          <CalendarDays />
          {date}
        </Button>
      </PopoverTrigger>
      <PopoverContent align="end" className="w-auto p-0" onOpenAutoFocus={focusChosenDay}>
        {view === 'year' ? (
          <MonthPicker selectedDate={selectedDate} onSelect={choose} locale={locale} />
        ) : (
          <Calendar
            mode="single"
            selected={selectedDate}
            defaultMonth={selectedDate}
            onSelect={choose}
            locale={locale}
          />
        )}
      </PopoverContent>
    </Popover>
  );
}

type DateRangePickerProps = {
  from: Date;
  to: Date;
  setFrom: (date: Date) => void;
  setTo: (date: Date) => void;
  formatString?: string;
};

/** Two days. Both are midnights, so a report "to" a day ends with that day, not at its start. */
export function DateRangePicker({ from, to, setFrom, setTo, formatString }: DateRangePickerProps) {
  const translator = useTranslator();
  return (
    <div className="flex items-center gap-2 max-md:grow max-md:[&_button]:grow">
      <DatePicker
        label={translator('Global.from')}
        selectedDate={from}
        setSelectedDate={setFrom}
        formatString={formatString}
      />
      <span className="text-muted-foreground"> {translator('Global.to')}</span>
      <DatePicker
        label={translator('Global.to')}
        selectedDate={to}
        setSelectedDate={setTo}
        formatString={formatString}
      />
    </div>
  );
}

import { format, isSameMonth, type Locale } from 'date-fns';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../i18n/language-context';
import { Button } from './button';

const MONTHS = Array.from({ length: 12 }, (_, month) => month);

/** "mar." in a Spanish sentence is "Mar" on a button. */
function shortMonthName(month: Date, locale: Locale) {
  const name = format(month, 'MMM', { locale }).replaceAll('.', '');
  return name.charAt(0).toUpperCase() + name.slice(1);
}

type MonthPickerProps = {
  selectedDate?: Date;
  onSelect: (firstDay: Date) => void;
  locale: Locale;
};

export function MonthPicker({ selectedDate, onSelect, locale }: MonthPickerProps) {
  const translator = useTranslator();
  const [year, setYear] = useState(() => (selectedDate ?? new Date()).getFullYear());
  return (
    <div className="w-72 p-3">
      <div className="mb-2 flex items-center justify-between">
        <Button
          type="button"
          variant="ghost"
          size="icon"
          aria-label={translator('Global.previousYear')}
          onClick={() => setYear(year - 1)}
        >
          <ChevronLeft />
        </Button>
        <span className="font-medium text-sm">{year}</span>
        <Button
          type="button"
          variant="ghost"
          size="icon"
          aria-label={translator('Global.nextYear')}
          onClick={() => setYear(year + 1)}
        >
          <ChevronRight />
        </Button>
      </div>
      <div className="grid grid-cols-3 gap-2">
        {MONTHS.map((month) => {
          const firstDay = new Date(year, month, 1);
          const isChosen = selectedDate !== undefined && isSameMonth(firstDay, selectedDate);
          return (
            <Button
              key={month}
              type="button"
              variant={isChosen ? 'default' : 'ghost'}
              aria-pressed={isChosen}
              onClick={() => onSelect(firstDay)}
            >
              {shortMonthName(firstDay, locale)}
            </Button>
          );
        })}
      </div>
    </div>
  );
}

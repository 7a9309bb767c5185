import { addMonths } from 'date-fns';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { DayPicker, type DayPickerProps } from 'react-day-picker';
import { useTranslator } from '../i18n/language-context';
import { Button } from './button';
import { cn } from './cn';

const cell = 'size-9 pointer-coarse:size-11';

const look: DayPickerProps['classNames'] = {
  month_caption: 'flex h-10 items-center justify-center font-medium text-sm capitalize',
  month_grid: 'border-collapse',
  weekday: 'w-9 pb-1 font-normal text-muted-foreground text-xs pointer-coarse:w-11',
  day: `${cell} p-0 text-center text-sm`,
  day_button: `${cell} rounded-md hover:bg-accent hover:text-accent-foreground disabled:pointer-events-none`,
  today: '[&>button]:border [&>button]:border-primary/50 [&>button]:font-semibold',
  selected:
    '[&>button]:bg-primary [&>button]:font-semibold [&>button]:text-primary-foreground [&>button]:hover:bg-primary/90 [&>button]:hover:text-primary-foreground',
  disabled: 'text-muted-foreground opacity-50',
  range_middle:
    'bg-accent [&>button]:bg-transparent! [&>button]:font-normal! [&>button]:text-accent-foreground!',
  range_end: 'rounded-r-md bg-accent',
  hidden: 'invisible',
};

/** One month of days, and the way to the others. */
export function Calendar({
  className,
  classNames,
  defaultMonth,
  onMonthChange,
  ...props
}: DayPickerProps) {
  const translator = useTranslator();
  const [month, setMonth] = useState(() => defaultMonth ?? new Date());

  const show = (next: Date) => {
    setMonth(next);
    onMonthChange?.(next);
  };

  return (
    <div className={cn('w-fit p-3', className)}>
      <nav className="flex items-center justify-between gap-1">
        <Button
          type="button"
          variant="ghost"
          size="icon"
          aria-label={translator('Global.previousMonth')}
          onClick={() => show(addMonths(month, -1))}
        >
          <ChevronLeft />
        </Button>
        <Button
          type="button"
          variant="ghost"
          aria-label={translator('Global.goToToday')}
          onClick={() => show(new Date())}
        >
          {translator('Global.today')}
        </Button>
        <Button
          type="button"
          variant="ghost"
          size="icon"
          aria-label={translator('Global.nextMonth')}
          onClick={() => show(addMonths(month, 1))}
        >
          <ChevronRight />
        </Button>
      </nav>
      <DayPicker
        hideNavigation
        month={month}
        onMonthChange={show}
        classNames={{ ...look, ...classNames }}
        {...props}
      />
    </div>
  );
}

/*
 * Lets the user pick one day or a range, and hands each choice to the owner as a period. The owner
 * keeps the period; only the mode and the look of the dates are settled here. Changing the mode
 * also reports a period, so the owner hears of it before a date is picked.
 */
import { endOfDay, isSameDay, startOfDay, startOfMonth } from 'date-fns';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { DatePicker, DateRangePicker } from '../../ui/date-picker';
import { SegmentedControl } from '../../ui/segmented-control';
import { useIsPhoneWidth } from '../../ui/use-device';
import type { LogPeriod } from './log-period';

export const wholeDay = (day: Date): LogPeriod => ({ from: startOfDay(day), to: endOfDay(day) });

type PeriodFieldProps = { period: LogPeriod; onChange: (period: LogPeriod) => void };

/** One day, or the days between two. */
export function PeriodField({ period, onChange }: PeriodFieldProps) {
  const translator = useTranslator();
  const [mode, setMode] = useState('single');
  const formatString = useIsPhoneWidth() ? 'P' : 'PPP';
  const { from, to } = period;

  const changeMode = (chosen: string) => {
    // An empty choice is ignored, so one of the two modes stays selected.
    if (!chosen) return;
    setMode(chosen);
    // The last day of the range is the one that is kept: 1 to 7 March becomes 7 March.
    if (chosen === 'single') onChange(wholeDay(to));
    else {
      const today = new Date();
      const thisMonth = { from: startOfMonth(today), to: endOfDay(today) };
      // A single day makes a poor range, so it becomes the current month up to today, even if that
      // day was in another month. A period of several days is kept.
      onChange(isSameDay(from, to) ? thisMonth : period);
    }
  };
  return (
    <>
      <SegmentedControl.Root
        className="max-md:grow"
        aria-label={translator('Global.date')}
        value={mode}
        onValueChange={changeMode}
      >
        <SegmentedControl.Item value="range">{translator('Sales.range')}</SegmentedControl.Item>
        <SegmentedControl.Item value="single">{translator('Sales.single')}</SegmentedControl.Item>
      </SegmentedControl.Root>
      {mode === 'single' ? (
        <DatePicker
          selectedDate={to}
          setSelectedDate={(day) => onChange(wholeDay(day))}
          formatString={formatString}
          className="max-md:grow"
        />
      ) : (
        <DateRangePicker
          from={from}
          to={to}
          setFrom={(day) => onChange({ ...period, from: day })}
          setTo={(day) => onChange({ ...period, to: day })}
          formatString={formatString}
        />
      )}
    </>
  );
}

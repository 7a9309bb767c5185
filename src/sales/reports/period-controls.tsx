import { useTranslator } from '../../i18n/language-context';
import { DatePicker, DateRangePicker } from '../../ui/date-picker';
import { useIsPhoneWidth } from '../../ui/use-device';
import { ModeControl } from './mode-control';
import { changeDateMode, onDay, type SalesPeriod } from './sales-period';

type PeriodControlsProps = { period: SalesPeriod; onChange: (period: SalesPeriod) => void };

/** One business day, or all from one to another. */
export function PeriodControls({ period, onChange }: PeriodControlsProps) {
  const translator = useTranslator();
  const formatString = useIsPhoneWidth() ? 'P' : 'PPP';
  return (
    <>
      <ModeControl
        className="max-md:grow xl:ml-auto"
        label={translator('Global.date')}
        modes={{ range: translator('Sales.range'), single: translator('Sales.single') }}
        value={period.mode}
        onChange={(mode) => onChange(changeDateMode(period, mode))}
      />
      {period.mode === 'range' ? (
        <DateRangePicker
          from={period.from}
          to={period.to}
          setFrom={(from) => onChange({ ...period, from })}
          setTo={(to) => onChange({ ...period, to })}
          formatString={formatString}
        />
      ) : (
        <DatePicker
          selectedDate={period.to}
          setSelectedDate={(day) => onChange(onDay(day))}
          formatString={formatString}
          className="max-md:grow"
        />
      )}
    </>
  );
}

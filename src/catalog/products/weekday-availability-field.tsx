import { useTranslator } from '../../i18n/language-context';
import { SwitchRow } from '../../ui/switch-row';
import { WeekdayToggles } from './weekday-toggles';

type WeekdayAvailabilityFieldProps = {
  limitWeekdays: boolean;
  availableWeekdays: readonly number[];
  onToggleLimitWeekdays: (limit: boolean) => void;
  onAvailableWeekdaysChange: (days: number[]) => void;
  weekdaysInvalid: boolean;
};

export function WeekdayAvailabilityField({
  limitWeekdays,
  availableWeekdays,
  onToggleLimitWeekdays,
  onAvailableWeekdaysChange,
  weekdaysInvalid,
}: WeekdayAvailabilityFieldProps) {
  const translator = useTranslator();
  return (
    <div className="grid gap-3">
      <SwitchRow
        id="limit-weekdays"
        label={translator('Products.limitSaleDays')}
        note={translator('Products.limitSaleDaysDesc')}
        checked={limitWeekdays}
        onCheckedChange={onToggleLimitWeekdays}
      />
      {limitWeekdays && (
        <WeekdayToggles
          label={translator('Products.saleDaysLabel')}
          days={availableWeekdays}
          onChange={onAvailableWeekdaysChange}
          className="border-destructive/40 text-destructive data-[state=on]:border-success data-[state=on]:bg-success/12 data-[state=on]:text-success"
        />
      )}
      {weekdaysInvalid && (
        <p className="text-destructive text-xs">
          {translator('Products.weekdaysSelectAtLeastOne')}
        </p>
      )}
    </div>
  );
}

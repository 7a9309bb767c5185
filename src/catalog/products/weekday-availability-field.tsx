import { useTranslator } from '../../i18n/language-context';
import { SettingRow } from '../../ui/setting-row';
import { Switch } from '../../ui/switch';
import { ToggleGroup, ToggleGroupItem } from '../../ui/toggle-group';
import { WEEKDAY_LABEL_KEYS, WEEKDAY_ORDER } from './weekdays';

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
      <SettingRow
        id="limit-weekdays"
        label={translator('Products.limitSaleDays')}
        note={translator('Products.limitSaleDaysDesc')}
      >
        <Switch
          id="limit-weekdays"
          checked={limitWeekdays}
          onCheckedChange={onToggleLimitWeekdays}
        />
      </SettingRow>
      {limitWeekdays && (
        <ToggleGroup
          type="multiple"
          aria-label={translator('Products.saleDaysLabel')}
          className="grid grid-cols-7 gap-1.5"
          value={availableWeekdays.map(String)}
          onValueChange={(days: string[]) => onAvailableWeekdaysChange(days.map(Number))}
        >
          {WEEKDAY_ORDER.map((day) => (
            <ToggleGroupItem
              key={day}
              value={String(day)}
              className="min-w-0 border border-destructive/40 px-0 text-destructive data-[state=on]:border-success data-[state=on]:bg-success/12 data-[state=on]:text-success"
            >
              {translator(WEEKDAY_LABEL_KEYS[day])}
            </ToggleGroupItem>
          ))}
        </ToggleGroup>
      )}
      {weekdaysInvalid && (
        <p className="text-destructive text-xs">
          {translator('Products.weekdaysSelectAtLeastOne')}
        </p>
      )}
    </div>
  );
}

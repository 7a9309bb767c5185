import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { ToggleGroup, ToggleGroupItem } from '../../ui/toggle-group';
import { WEEKDAY_LABEL_KEYS, WEEKDAY_ORDER } from './weekdays';

type WeekdayTogglesProps = {
  label: string;
  days: readonly number[];
  onChange: (days: number[]) => void;
  /** How a day looks, chosen and not. */
  className: string;
};

export function WeekdayToggles({ label, days, onChange, className }: WeekdayTogglesProps) {
  const translator = useTranslator();
  return (
    <ToggleGroup
      type="multiple"
      aria-label={label}
      className="grid grid-cols-7 gap-1.5"
      value={days.map(String)}
      onValueChange={(chosen: string[]) => onChange(chosen.map(Number))}
    >
      {WEEKDAY_ORDER.map((day) => (
        <ToggleGroupItem
          key={day}
          value={String(day)}
          className={cn('min-w-0 border px-0', className)}
        >
          {translator(WEEKDAY_LABEL_KEYS[day])}
        </ToggleGroupItem>
      ))}
    </ToggleGroup>
  );
}

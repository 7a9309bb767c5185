/*
 * Edits a date and time held as one text, through a calendar, two lists and an AM/PM switch. The
 * text is the only state: each render reads it into parts with readDateTime, and each change
 * writes one new part together with the other shown parts back through writeDateTime. The caller
 * must pass the reported text back as value, or the controls keep showing the old time.
 */
import { useId } from 'react';
import { useTranslator } from '../i18n/language-context';
import { DatePicker } from './date-picker';
import { type Period, readDateTime, type TimeOfDay, writeDateTime } from './date-time-value';
import { Field } from './field';
import { Label } from './label';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select';
import { ToggleGroup, ToggleGroupItem } from './toggle-group';

type DateTimePickerProps = {
  /** "2026-03-07T19:30", or empty: then it shows now, and reports nothing before it is touched. */
  value: string;
  onChange: (value: string) => void;
  label?: string;
};

export function DateTimePicker({ value, onChange, label }: DateTimePickerProps) {
  const translator = useTranslator();
  // Where the value yields no date and time, nothing is drawn at all.
  const shown = readDateTime(value);
  if (!shown) return null;
  return (
    <div className="grid gap-3">
      <fieldset className="grid gap-2">
        <legend className="mb-2 font-medium text-sm leading-none">
          {label ?? translator('Global.date')}
        </legend>
        <DatePicker
          className="w-full justify-start font-normal"
          closesOnChosenDay
          label={label}
          selectedDate={shown.date}
          setSelectedDate={(day) => onChange(writeDateTime(day, shown))}
        />
      </fieldset>
      <TimeOfDaySelector
        time={shown}
        onChange={(change) => onChange(writeDateTime(shown.date, { ...shown, ...change }))}
      />
    </div>
  );
}

/**
 * Texts without a leading zero, from "1" to "12". Choice compares texts, so an hour of "07" would
 * match none of them.
 */
const HOURS = Array.from({ length: 12 }, (_, index) => String(index + 1));
const MINUTES = ['00', '30'];

/**
 * Reports only the part that was changed. At 7:30 PM, picking 8 sends { hour: "8" }, which the
 * caller lays over the shown time to get 8:30 PM. Pressing the active period again gives an empty
 * text, which is ignored, so that one of AM and PM stays chosen.
 */
function TimeOfDaySelector({
  time,
  onChange,
}: {
  time: TimeOfDay;
  onChange: (change: Partial<TimeOfDay>) => void;
}) {
  const translator = useTranslator();
  const periodId = useId();
  return (
    <div className="grid grid-cols-3 gap-3">
      <Choice
        label={translator('Messages.hour')}
        value={time.hour}
        choices={HOURS}
        onChange={(hour) => onChange({ hour })}
      />
      <Choice
        label={translator('Messages.minutes')}
        value={time.minute}
        choices={MINUTES}
        onChange={(minute) => onChange({ minute })}
      />
      <div className="grid content-start gap-2">
        <Label id={periodId}>AM/PM</Label>
        <ToggleGroup
          type="single"
          variant="outline"
          aria-labelledby={periodId}
          value={time.period}
          onValueChange={(period) => period && onChange({ period: period as Period })}
        >
          <ToggleGroupItem value="AM" className="grow px-1">
            AM
          </ToggleGroupItem>
          <ToggleGroupItem value="PM" className="grow px-1">
            PM
          </ToggleGroupItem>
        </ToggleGroup>
      </div>
    </div>
  );
}

/**
 * A list of fixed texts that can also show a value outside them. For the minutes "45" the select
 * gets an empty value and "45" as its placeholder, so the real time stays readable and changes
 * only when "00" or "30" is picked.
 */
function Choice({
  label,
  value,
  choices,
  onChange,
}: {
  label: string;
  value: string;
  choices: string[];
  onChange: (value: string) => void;
}) {
  // Ties the field's label to the trigger, and differs for each list, so several can stand in one
  // form.
  const id = useId();
  return (
    <Field id={id} label={label}>
      {/* Minutes such as 45 are none of the choices: nothing is chosen until one is picked. */}
      <Select
        value={choices.includes(value) ? value : ''}
        onValueChange={(choice) => choice && onChange(choice)}
      >
        <SelectTrigger id={id}>
          <SelectValue placeholder={value} />
        </SelectTrigger>
        <SelectContent>
          {choices.map((choice) => (
            <SelectItem key={choice} value={choice}>
              {choice}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </Field>
  );
}

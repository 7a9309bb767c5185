/*
 * Edits the weekdays and the single dates on which a restaurant is closed. It keeps no state: the
 * values come from the form of the parent, and every edit goes back through onChange. The date
 * being chosen lives there too, so the parent can save it even if nobody pressed the button to add
 * it.
 */
import { X } from 'lucide-react';
import { WeekdayToggles } from '../../../catalog/products/weekday-toggles';
import { parseLocalDate } from '../../../i18n/dates';
import { useTranslator } from '../../../i18n/language-context';
import { useDateFormatter } from '../../../i18n/use-date-formatter';
import { Button } from '../../../ui/button';
import { Field } from '../../../ui/field';
import { Input } from '../../../ui/input';
import { type RulesForm, withDate } from './read-reservation-rules';

type ClosedDays = Pick<RulesForm, 'closedWeekdays' | 'closedDates' | 'newDate'>;
/**
 * A call carries just the fields that change, and the parent merges them. Lists are handed over as
 * new arrays and not altered in place, as the parent may still hold the earlier ones.
 */
type ClosedDaysEditorProps = ClosedDays & { onChange: (changes: Partial<ClosedDays>) => void };

export function ClosedDaysEditor({
  closedWeekdays,
  closedDates,
  newDate,
  onChange,
}: ClosedDaysEditorProps) {
  const translator = useTranslator();
  const add = () => {
    const dates = withDate(closedDates, newDate);
    // withDate returns the very same array for text that is no date, and then the field keeps its
    // text. A date already in the list gives a new array with equal content, so nothing is doubled
    // and the field is emptied.
    if (dates !== closedDates) onChange({ closedDates: dates, newDate: '' });
  };
  return (
    <>
      <div className="grid gap-2">
        <p className="font-medium text-sm leading-none">
          {translator('Reservations.closedWeekdaysLabel')}
        </p>
        <WeekdayToggles
          label={translator('Reservations.closedWeekdaysLabel')}
          days={closedWeekdays}
          onChange={(days) => onChange({ closedWeekdays: days.toSorted((a, b) => a - b) })}
          className="border-input data-[state=on]:border-destructive data-[state=on]:bg-destructive/12 data-[state=on]:text-destructive"
        />
        <p className="text-muted-foreground text-xs">
          {translator('Reservations.closedWeekdaysHint')}
        </p>
      </div>
      <Field
        id="closed-date"
        label={translator('Reservations.closedDatesLabel')}
        note={translator('Reservations.closedDatesHint')}
      >
        <div className="flex gap-2">
          <Input
            id="closed-date"
            type="date"
            value={newDate}
            onChange={({ target }) => onChange({ newDate: target.value })}
            onKeyDown={(event) => {
              if (event.key !== 'Enter') return;
              // Enter in an input would otherwise submit the dialog's form and save the rules,
              // instead of adding the date.
              event.preventDefault();
              add();
            }}
          />
          <Button type="button" variant="outline" disabled={!newDate.trim()} onClick={add}>
            {translator('Reservations.closedDateAdd')}
          </Button>
        </div>
      </Field>
      {closedDates.length === 0 ? (
        <p className="text-muted-foreground text-sm">
          {translator('Reservations.closedDatesEmpty')}
        </p>
      ) : (
        <ul className="flex flex-wrap gap-2">
          {closedDates.map((date) => (
            <ClosedDate
              key={date}
              date={date}
              onRemove={() =>
                onChange({ closedDates: closedDates.filter((each) => each !== date) })
              }
            />
          ))}
        </ul>
      )}
    </>
  );
}

function ClosedDate({ date, onRemove }: { date: string; onRemove: () => void }) {
  const translator = useTranslator();
  const { formatDate } = useDateFormatter();
  // Read as a local day: new Date('2026-12-25') would mean midnight in UTC, which is still the
  // 24th in the Americas.
  const day = parseLocalDate(date);
  // Text that can't be read as a date is shown as it is, so it can still be seen and removed.
  const shown = day ? formatDate(day, 'PP') : date;
  return (
    <li className="flex items-center gap-1 rounded-md bg-muted py-1 pr-1 pl-3 text-sm">
      <time dateTime={date}>{shown}</time>
      <button
        type="button"
        className="touch-area relative grid size-7 place-items-center rounded-sm text-muted-foreground hover:text-foreground"
        aria-label={`${translator('Reservations.removeClosedDate')}: ${shown}`}
        onClick={onRemove}
      >
        <X className="size-4" />
      </button>
    </li>
  );
}

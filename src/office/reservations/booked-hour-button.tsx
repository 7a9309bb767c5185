import { format } from 'date-fns';
import { Users } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { useDateLocale } from '../../ui/date-locale';
import { guestsText } from './guests-text';
import type { BookedHour } from './hour-load';

type BookedHourButtonProps = {
  hour: BookedHour;
  onSelect: (hour: Date) => void;
  /** Among six others, a column of a small screen has room for the number of guests alone. */
  isColumn?: boolean;
  /** Where the place in the calendar doesn't tell it. */
  showTime?: boolean;
};

/** Everybody who comes in one clock hour. */
export function BookedHourButton({ hour, onSelect, isColumn, showTime }: BookedHourButtonProps) {
  const translator = useTranslator();
  const locale = useDateLocale();
  const pax = String(hour.reservations.reduce((sum, reservation) => sum + reservation.pax, 0));
  const count = String(hour.reservations.length);
  const booked = translator(count === '1' ? 'Reservations.countOne' : 'Reservations.countMany', {
    count,
  });
  // A number stays beside what it counts.
  const title = `${booked} · ${guestsText(pax, translator)}`.replace(/(\d) /g, '$1\u00a0');
  return (
    <button
      type="button"
      className={cn(
        'm-px min-h-7 min-w-0 rounded-md bg-primary px-1.5 py-1 text-left text-primary-foreground text-xs leading-4 hover:bg-primary/90',
        isColumn && '@max-[50rem]:px-0.5',
      )}
      aria-label={`${format(hour.start, 'PPPP HH:mm', { locale })}: ${title}`}
      onClick={() => onSelect(hour.start)}
    >
      <span className={isColumn ? '@max-[50rem]:hidden' : undefined}>
        {showTime && `${format(hour.start, 'HH:mm')} · `}
        {title}
      </span>
      {isColumn && (
        <span className="@min-[50rem]:hidden flex flex-wrap items-center justify-center gap-0.5 font-semibold">
          <Users aria-hidden className="size-3" />
          {pax}
        </span>
      )}
    </button>
  );
}

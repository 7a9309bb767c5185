/*
 * Lists the reservations of one hour by name and number of guests, and lets staff open one or add
 * another. It holds no state: the parent supplies the hour and its reservations and decides what
 * follows a choice. The dialog is open for as long as it is rendered, so onClose has to make the
 * parent stop rendering it.
 */
import { ChevronRight } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { guestsText } from './guests-text';
import type { Reservation } from './reservation';

type HourReservationsDialogProps = {
  hour: Date;
  /**
   * May be empty: then no row is drawn and the button for a new reservation is disabled. The rows
   * keep the order given here.
   */
  reservations: Reservation[];
  onSelect: (reservation: Reservation) => void;
  onCreate: () => void;
  onClose: () => void;
};

/** Everybody who comes in one clock hour. */
export function HourReservationsDialog({
  hour,
  reservations,
  onSelect,
  onCreate,
  onClose,
}: HourReservationsDialogProps) {
  const translator = useTranslator();
  const { formatTime } = useDateFormatter();
  // The title names the time of the first reservation in the list: if that guest comes at 19:15,
  // it says so, though the hour begins at 19:00. The hour itself is used only for an empty list,
  // so the order of the list matters here too.
  const time = formatTime(reservations[0]?.startsAt ?? hour);
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{translator('Reservations.slotListTitle', { time })}</DialogTitle>
          <DialogDescription>{translator('Reservations.slotListDescription')}</DialogDescription>
        </DialogHeader>
        <ul className="-mx-2 grid grid-cols-1 divide-y">
          {reservations.map((reservation) => (
            <li key={reservation.id}>
              <button
                type="button"
                className="flex min-h-12 w-full items-center gap-3 rounded-md px-2 text-left hover:bg-accent"
                onClick={() => onSelect(reservation)}
              >
                <span className="min-w-0 grow truncate font-medium">
                  {reservation.customerName}
                </span>
                <span className="whitespace-nowrap text-muted-foreground text-sm">
                  {guestsText(String(reservation.pax), translator)}
                </span>
                <ChevronRight aria-hidden className="size-4 text-muted-foreground" />
              </button>
            </li>
          ))}
        </ul>
        <DialogFooter>
          <Button disabled={reservations.length === 0} onClick={onCreate}>
            {translator('Reservations.create')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

/*
 * Shows one reservation in a dialog, from which it can be edited or deleted. Editing is left to
 * the parent through onEdit. Deleting happens here in two steps: the button only opens a question,
 * and confirming that starts the write. The parent decides whether the dialog exists, as it is
 * open whenever it is rendered.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '../../ui/dialog';
import type { Reservation } from './reservation';
import { useDeleteReservation } from './use-reservation-writes';

type ReservationDetailsProps = {
  reservation: Reservation;
  onEdit: () => void;
  onClose: () => void;
};

export function ReservationDetails({ reservation, onEdit, onClose }: ReservationDetailsProps) {
  const translator = useTranslator();
  const { formatDateTime } = useDateFormatter();
  // While the deletion runs, isPending disables both buttons, so it can't be started again or
  // crossed by an edit from here.
  const { mutate: remove, isPending } = useDeleteReservation();
  const [isAsking, setAsking] = useState(false);
  // Pairs of label and value. The label is also the React key of its row, so no two facts may
  // share one. A value left empty, such as the allergies, is shown as the text for no data.
  const facts = [
    [translator('Reservations.name'), reservation.customerName],
    [translator('Reservations.phone'), reservation.phone],
    [translator('Reservations.pax'), reservation.pax],
    [translator('Reservations.dateTime'), formatDateTime(reservation.startsAt)],
    [translator('Reservations.allergies'), reservation.allergies],
  ];
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>{translator('Reservations.view')}</DialogTitle>
        </DialogHeader>
        <dl className="grid grid-cols-[auto_minmax(0,1fr)] gap-x-4 gap-y-3 text-sm">
          {facts.map(([label, value]) => (
            <div key={label} className="contents">
              <dt className="text-muted-foreground">{label}:</dt>
              <dd className="whitespace-pre-wrap break-words">
                {value || translator('Global.noData')}
              </dd>
            </div>
          ))}
        </dl>
        <DialogFooter>
          <Button variant="destructive" disabled={isPending} onClick={() => setAsking(true)}>
            {translator('Global.delete')}
          </Button>
          <Button disabled={isPending} onClick={onEdit}>
            {translator('Global.edit')}
          </Button>
        </DialogFooter>
        <ConfirmDialog
          open={isAsking}
          onOpenChange={setAsking}
          title={translator('Reservations.deleteTitle')}
          description={translator('Reservations.deleteDescription')}
          confirmLabel={translator('Global.delete')}
          confirmVariant="destructive"
          cancelLabel={translator('Global.cancel')}
          onConfirm={() => {
            // The question goes away at once, before the result is known; the details stay behind
            // it with their buttons disabled.
            setAsking(false);
            // The details close only on success. After a failure they stay open with the
            // reservation still shown, and deleting can be tried again.
            remove(reservation.id, { onSuccess: onClose });
          }}
        />
      </DialogContent>
    </Dialog>
  );
}

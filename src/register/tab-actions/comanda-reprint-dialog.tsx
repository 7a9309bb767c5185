/*
 * Lists dispatch records by time and content, and hands the ticked ones to onConfirm. The ticked
 * ids are its only state of its own; the records, the busy flag and the closing belong to the
 * parent. During a reprint the checkboxes and both buttons are disabled, so the selection cannot
 * change under it.
 */
import { useState } from 'react';
import { formatWeight, isWeighedItem } from '../../catalog/amounts/weights';
import { formatTime } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import type { DispatchReprintRecord } from '../../tabs/dispatch/dispatch-print';
import { Button } from '../../ui/button';
import { Checkbox } from '../../ui/checkbox';
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '../../ui/dialog';
import { Spinner } from '../../ui/spinner';

/**
 * Joins the items of a record into one line of text. Weighed items show their formatted weight and
 * others their count, so two beers and one soup read "2x Beer, 1x Soup".
 */
const describeDispatchRecord = ({ printData }: DispatchReprintRecord) =>
  printData.items
    .map((item) => {
      // An item without a product still shows its weight or count, with no name after it.
      const name = item.product?.name ?? '';
      return isWeighedItem(item)
        ? `${formatWeight(item.weightKg)} ${name}`
        : `${item.quantity}x ${name}`;
    })
    .join(', ');

type ComandaReprintDialogProps = {
  records: DispatchReprintRecord[];
  /**
   * Also makes the dialog ignore requests to close, for instance by the Escape key.
   */
  isReprinting: boolean;
  /**
   * Gets the records in the order of the list, not of the ticking: ticking the third and then the
   * first passes the first, then the third.
   */
  onConfirm: (records: DispatchReprintRecord[]) => void;
  /**
   * The dialog is rendered as open throughout, so it goes away only when the parent stops
   * rendering it.
   */
  onClose: () => void;
};

/** Which of a tab's orders to print again. */
export function ComandaReprintDialog({
  records,
  isReprinting,
  onConfirm,
  onClose,
}: ComandaReprintDialogProps) {
  const { translator, userLanguage } = useLanguage();
  const [tickedIds, setTickedIds] = useState<string[]>([]);
  // Works from the latest ids, so two quick ticks do not overwrite each other.
  const tick = (id: string, isTicked: boolean) =>
    setTickedIds((ids) => (isTicked ? [...ids, id] : ids.filter((other) => other !== id)));

  return (
    <Dialog open onOpenChange={() => !isReprinting && onClose()}>
      <DialogContent aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>{translator('Tabs.reprintComandaModalTitle')}</DialogTitle>
        </DialogHeader>
        <ul className="max-h-[50vh] overflow-y-auto">
          {records.map((record) => (
            <li key={record.id}>
              <label
                htmlFor={record.id}
                className="flex min-h-11 items-center gap-3 rounded-md px-2 hover:bg-accent"
              >
                <Checkbox
                  id={record.id}
                  disabled={isReprinting}
                  checked={tickedIds.includes(record.id)}
                  onCheckedChange={(checked) => tick(record.id, checked === true)}
                />
                <span className="font-medium">{formatTime(record.createdAt, userLanguage)}</span>
                <span className="truncate text-muted-foreground">
                  {describeDispatchRecord(record)}
                </span>
              </label>
            </li>
          ))}
        </ul>
        <DialogFooter>
          <Button variant="outline" disabled={isReprinting} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button
            disabled={isReprinting || tickedIds.length === 0}
            onClick={() => onConfirm(records.filter(({ id }) => tickedIds.includes(id)))}
          >
            {isReprinting && <Spinner />}
            {translator('Tabs.reprintComandaConfirm')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

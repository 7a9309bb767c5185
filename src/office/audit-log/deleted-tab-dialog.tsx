/*
 * Shows the lines and the sums of a deleted tab in a dialog, from a snapshot that has already been
 * parsed. Nothing is calculated again: the amounts appear as they were stored, even where they
 * don't add up. The lines go into a table, one component each, and the sums into a list below it,
 * where those of zero are mostly left out.
 */
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from '../../ui/table';
import type { ItemsSnapshot, ItemsSnapshotLine } from './items-snapshot';

type DeletedTabDialogProps = {
  customerName: string;
  snapshot: ItemsSnapshot;
  /**
   * The dialog is open for as long as it is rendered, so the owner has to stop rendering it when
   * this is called.
   */
  onClose: () => void;
};

/** What a tab held when it was deleted. */
export function DeletedTabDialog({ customerName, snapshot, onClose }: DeletedTabDialogProps) {
  const translator = useTranslator();
  // The list can be empty, since a snapshot with no lines still parses; one row across the three
  // columns then says so.
  const { items } = snapshot;
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-h-[85vh] overflow-y-auto">
        <DialogHeader>
          <DialogTitle>{translator('Logs.deletedTabDetails')}</DialogTitle>
          <DialogDescription>{customerName}</DialogDescription>
        </DialogHeader>
        <Table className="table-fixed">
          <TableHeader>
            <TableRow>
              <TableHead>{translator('Global.product')}</TableHead>
              <TableHead className="w-20 text-right">{translator('Global.quantity')}</TableHead>
              <TableHead className="w-30 text-right">{translator('Global.total')}</TableHead>
            </TableRow>
          </TableHeader>
          <TableBody>
            {items.length === 0 && (
              <TableRow>
                <TableCell colSpan={3} className="text-center text-muted-foreground">
                  {translator('Global.noRecordsFound')}
                </TableCell>
              </TableRow>
            )}
            {items.map((line, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and its lines have no ids.
              <SnapshotLine key={index} line={line} />
            ))}
          </TableBody>
        </Table>
        <SnapshotTotals snapshot={snapshot} />
      </DialogContent>
    </Dialog>
  );
}

/**
 * The line total already has the line's discount taken off, so the percentage is only a remark,
 * shown when it is above zero.
 */
function SnapshotLine({ line }: { line: ItemsSnapshotLine }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  return (
    <TableRow>
      <TableCell>
        <p className="line-clamp-2 break-words sm:line-clamp-1" title={line.productName}>
          {line.productName}
        </p>
        {line.discount > 0 && (
          <p className="text-muted-foreground text-xs">
            {translator('Global.discount')} {line.discount}%
          </p>
        )}
      </TableCell>
      <TableCell className="text-right">{line.quantity}</TableCell>
      <TableCell className="whitespace-nowrap text-right">{formatAmount(line.lineTotal)}</TableCell>
    </TableRow>
  );
}

function SnapshotTotals({ snapshot }: { snapshot: ItemsSnapshot }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  // Figures that could not be read arrive as 0, so an optional row is then missing, while the
  // subtotal and the total show zero.
  const { subtotal, discountPercent, discountAmount, serviceCharge, iva, total } = snapshot;
  const discountLabel = `${translator('Global.discount')} (${discountPercent}%)`;
  // A condition that fails leaves false in the list, and the filter takes it out before the rows
  // are destructured. With a subtotal of 2000, a 10% discount of 200, no service charge, no iva
  // and a total of 1800, three rows remain: 2000, -200 and 1800. The total has to stay last, as
  // the last row is the one in bold, and the labels have to differ, as they are the keys.
  const rows = [
    [translator('Global.subTotal'), formatAmount(subtotal)],
    discountAmount > 0 && [discountLabel, `-${formatAmount(discountAmount)}`],
    serviceCharge > 0 && [translator('Global.serviceCharge'), formatAmount(serviceCharge)],
    iva > 0 && [translator('iva.label'), formatAmount(iva)],
    [translator('Global.total'), formatAmount(total)],
  ].filter((row) => row !== false);
  return (
    <dl className="grid gap-2 px-4 text-sm">
      {rows.map(([label, amount], index) => (
        <div
          key={label}
          className={cn(
            'flex justify-between gap-3',
            index === rows.length - 1 ? 'font-semibold' : 'text-muted-foreground',
          )}
        >
          <dt>{label}</dt>
          <dd className="whitespace-nowrap">{amount}</dd>
        </div>
      ))}
    </dl>
  );
}

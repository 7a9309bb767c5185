/*
 * Breaks one charge, the tips or the service charge, down by seller, with a total row and a
 * download of the same rows. The field chooses both the function that groups the sales and the
 * texts, so one component serves both charges. The dialog is rendered as always open: the parent
 * mounts it to show it and has to unmount it in onClose.
 */
import { isSameDay } from 'date-fns';
import { sumBy } from '../../../catalog/amounts/sum-by';
import { formatLongDate } from '../../../i18n/dates';
import { useLanguage } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../../ui/dialog';
import type { Sale } from '../../sale';
import { DownloadReportButton } from '../download-report-button';
import { SELLER_CHARGE_TEXTS, type SellerChargeField } from '../seller-charge-texts';
import { getServiceChargeBySeller, getTipsBySeller } from '../seller-sales';
import { exportSellerChargesReport } from '../workbooks/seller-charges-report';

type SellerChargesDialogProps = {
  field: SellerChargeField;
  sales: Sale[];
  startDate: Date;
  endDate: Date;
  /**
   * Runs when the dialog is dismissed and also when the download reports that it is done.
   */
  onClose: () => void;
};

/**
 * A field added to SellerChargeField needs an entry here too, with rows of the same shape, since
 * the table and the report read them without asking which charge they hold.
 */
const ROWS = { tip: getTipsBySeller, serviceCharge: getServiceChargeBySeller };

/** Who collected the tips, or the service charge. */
export function SellerChargesDialog(props: SellerChargesDialogProps) {
  const { field, sales, startDate, endDate, onClose } = props;
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  // Table, totals and download all use this one result, so they cannot disagree.
  const rows = ROWS[field](sales, startDate, endDate);
  const texts = SELLER_CHARGE_TEXTS[field];
  // isSameDay ignores the time, so a start at 00:00 and an end at 23:59 of one date name that day
  // once. Two different days are both written, joined by a dash.
  const dates = isSameDay(startDate, endDate) ? [startDate] : [startDate, endDate];
  const period = dates.map((day) => formatLongDate(day, userLanguage)).join(' - ');

  // As open is fixed, the only change the dialog can ask for is to close, so onClose takes the
  // place of the handler and ignores its argument. Without rows the totals are 0 and the download
  // is disabled.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-h-[90dvh] overflow-y-auto">
        <DialogHeader>
          <DialogTitle>{translator(texts.title)}</DialogTitle>
          <DialogDescription>
            {translator('Sales.excelPeriod')}: {period}
          </DialogDescription>
        </DialogHeader>
        <table className="w-full text-sm [&_tr>*+*]:pl-3 [&_td]:py-2.5 [&_th]:py-2 [&_tr>*:nth-child(2)]:text-center [&_tr>*:nth-child(3)]:whitespace-nowrap [&_tr>*:nth-child(3)]:text-right">
          <thead className="border-b text-left text-muted-foreground text-xs">
            <tr>
              <th scope="col">{translator('Sales.soldBy')}</th>
              <th scope="col">{translator('Sales.transactions')}</th>
              <th scope="col">{translator(texts.amount)}</th>
            </tr>
          </thead>
          <tbody className="divide-y">
            {rows.map(({ id, name, salesCount, totalAmount }) => (
              <tr key={id}>
                <td className="break-words">{name}</td>
                <td>{salesCount}</td>
                <td>{formatAmount(totalAmount)}</td>
              </tr>
            ))}
          </tbody>
          <tfoot className="border-t font-semibold">
            <tr>
              <td>{translator(texts.total)}</td>
              <td>{sumBy(rows, ({ salesCount }) => salesCount)}</td>
              <td>{formatAmount(sumBy(rows, ({ totalAmount }) => totalAmount))}</td>
            </tr>
          </tfoot>
        </table>
        <DialogFooter className="flex-row justify-end">
          <DownloadReportButton
            report="seller charge report"
            disabled={rows.length === 0}
            write={(frame) =>
              exportSellerChargesReport({ field, data: rows, startDate, endDate }, frame)
            }
            onDone={onClose}
          />
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

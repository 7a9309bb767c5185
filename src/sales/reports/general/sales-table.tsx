import { formatShortDate, formatTime } from '../../../i18n/dates';
import { useLanguage } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { cn } from '../../../ui/cn';
import { type RecordColumn, RecordTable } from '../../../ui/record-table';
import { Status } from '../../../ui/status';
import { isCreditNoteId } from '../../invoicing/credit-note-id';
import type { Sale } from '../../sale';
import type { PaymentMethodBreakdownRow } from '../payment-method-rows';
import { getSellerDisplayName } from '../seller-sales';
import { PaymentBadges } from './payment-badges';

type SalesTableProps = {
  sales: Sale[];
  methods: PaymentMethodBreakdownRow[];
  showDate: boolean;
  onSaleClick: (sale: Sale) => void;
};

export function SalesTable({ sales, methods, showDate, onSaleClick }: SalesTableProps) {
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  const timeOf = ({ saleDate }: Sale) => formatTime(saleDate, userLanguage);
  const dateOf = ({ saleDate }: Sale) => formatShortDate(saleDate, userLanguage);
  const total = (sale: Sale) => {
    const isAnnulled = isCreditNoteId(sale.invoiceId);
    return (
      <span className="inline-grid justify-items-end gap-0.5">
        <b className={cn('whitespace-nowrap font-semibold', isAnnulled && 'text-destructive')}>
          {formatAmount(sale.total)}
        </b>
        {isAnnulled && <Status tone="destructive">{translator('Invoices.creditNote')}</Status>}
      </span>
    );
  };
  const columns: RecordColumn<Sale>[] = [
    { id: 'time', header: translator('Global.time'), cell: timeOf },
    {
      id: 'customer',
      header: translator('Global.customer'),
      cell: ({ customerName }) => <span className="break-words font-medium">{customerName}</span>,
    },
    {
      id: 'methods',
      header: translator('Global.paymentMethod'),
      cell: (sale) => <PaymentBadges sale={sale} methods={methods} />,
    },
    {
      id: 'seller',
      header: translator('Sales.soldBy'),
      cell: (sale) => <Status>{getSellerDisplayName(sale)}</Status>,
    },
    {
      id: 'subtotal',
      header: translator('Global.subTotal'),
      cell: ({ subtotal }) => (
        <span className="text-muted-foreground">{formatAmount(subtotal)}</span>
      ),
      align: 'right',
    },
    {
      id: 'discount',
      header: translator('Global.discount'),
      cell: ({ discount }) => (discount > 0 ? <Status tone="warning">{discount}%</Status> : '-'),
      align: 'right',
    },
    { id: 'total', header: translator('Global.total'), cell: total, align: 'right' },
  ];
  if (showDate) columns.push({ id: 'date', header: 'Date', cell: dateOf, align: 'right' });

  return (
    <RecordTable
      rows={sales}
      getRowKey={({ id }) => id}
      onRowClick={onSaleClick}
      tableFrom={showDate ? 880 : 780}
      columns={columns}
      renderNarrow={(sale) => (
        <div className="grid gap-1">
          <div className="flex items-start justify-between gap-3 text-base">
            <span className="min-w-0 break-words font-medium">{sale.customerName}</span>
            {total(sale)}
          </div>
          <div className="flex flex-wrap items-center justify-between gap-x-3 gap-y-1">
            <span className="text-muted-foreground">
              {[
                showDate && dateOf(sale),
                timeOf(sale),
                getSellerDisplayName(sale),
                sale.discount > 0 && `−${sale.discount}%`,
              ]
                .filter(Boolean)
                .join(' · ')}
            </span>
            <PaymentBadges sale={sale} methods={methods} />
          </div>
        </div>
      )}
    />
  );
}

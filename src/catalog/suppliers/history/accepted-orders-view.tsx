import { queryOptions } from '@tanstack/react-query';
import { format } from 'date-fns';
import { History } from 'lucide-react';
import { useState } from 'react';
import { queryKeys } from '../../../data/query-keys';
import { useTranslator } from '../../../i18n/language-context';
import { formatCurrency } from '../../../session/currency';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { Button } from '../../../ui/button';
import { DatePicker } from '../../../ui/date-picker';
import { PageLoading } from '../../../ui/page-loading';
import { Panel } from '../../../ui/panel';
import { ReadFailure } from '../../../ui/read-failure';
import { type RecordColumn, RecordTable } from '../../../ui/record-table';
import { StateMessage } from '../../../ui/state-message';
import { Status } from '../../../ui/status';
import { AcceptedOrderDetailsDialog } from './accepted-order-details-dialog';
import { type AcceptedOrder, acceptedOrdersService, ORDER_DATE } from './accepted-orders-service';

const acceptedOrdersQuery = (month: string) => (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.acceptedOrdersHistory(organizationId, month),
    queryFn: () => acceptedOrdersService.getOrdersHistory(organizationId, month),
  });

/** The deliveries of a month. */
export function AcceptedOrdersHistoryView() {
  const translator = useTranslator();
  const [month, setMonth] = useState(() => new Date());
  const [shown, setShown] = useState<AcceptedOrder>();
  return (
    <>
      <div className="flex items-center justify-end gap-2 text-sm">
        {translator('Products.filterByMonth')}:
        <DatePicker
          view="year"
          className="bg-card"
          selectedDate={month}
          setSelectedDate={setMonth}
        />
      </div>
      <OrderList month={format(month, 'yyyy-MM')} onShow={setShown} />
      {shown && <AcceptedOrderDetailsDialog order={shown} onClose={() => setShown(undefined)} />}
    </>
  );
}

type OrderListProps = { month: string; onShow: (order: AcceptedOrder) => void };

function OrderList({ month, onShow }: OrderListProps) {
  const translator = useTranslator();
  const columns = useColumns(onShow);
  const { data: orders, isPending, refetch } = useOrganizationQuery(acceptedOrdersQuery(month));
  if (isPending) return <PageLoading />;
  if (!orders) return <ReadFailure onRetry={refetch} />;
  if (orders.length === 0) {
    return <StateMessage icon={<History />} title={translator('Products.noImportHistory')} />;
  }
  return (
    <Panel flush>
      <RecordTable
        columns={columns}
        rows={orders}
        getRowKey={(order) => order.id}
        onRowClick={onShow}
      />
    </Panel>
  );
}

function useColumns(onShow: (order: AcceptedOrder) => void): RecordColumn<AcceptedOrder>[] {
  const translator = useTranslator();
  return [
    {
      id: 'provider',
      header: translator('Products.provider'),
      cell: (order) => order.providerName,
    },
    {
      id: 'date',
      header: translator('Products.date'),
      cell: (order) => format(order.importedAt, ORDER_DATE),
    },
    {
      id: 'items',
      header: translator('Products.itemsList'),
      cell: (order) => (
        <Button
          variant="link"
          className="h-auto p-0"
          onClick={(event) => {
            event.stopPropagation();
            onShow(order);
          }}
        >
          {order.items.length} {translator(order.items.length > 1 ? 'Global.items' : 'Global.item')}
        </Button>
      ),
    },
    {
      id: 'user',
      header: translator('Products.importedBy'),
      cell: (order) => <Status>{order.importedBy}</Status>,
    },
    { id: 'order', header: translator('Products.orderNumber'), cell: (order) => order.orderId },
    {
      id: 'total',
      header: translator('Global.total'),
      align: 'right',
      cell: ({ items }) => (
        <span className="font-semibold">
          {formatCurrency(
            items.reduce((sum, { cost, stock }) => sum + cost * stock, 0),
            'CRC',
          )}
        </span>
      ),
    },
  ];
}

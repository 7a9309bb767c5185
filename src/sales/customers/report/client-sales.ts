import type { Row } from '../../../data/rows';

export type ReportClient = Pick<Row<'clients'>, 'id' | 'name' | 'identification'>;
export type ReportSale = Pick<Row<'sales'>, 'customer_name' | 'total' | 'sale_date'>;

export type ClientSalesReportRow = {
  clientName: string;
  /** Empty without one. */
  identification: string;
  totalSales: number;
  transactionCount: number;
  lastPurchaseDate: Date;
};

/** A sale belongs to the saved customer whose name, or else whose identification, it was made out to. */
export function addUpClientSales(clients: ReportClient[], sales: ReportSale[]) {
  const byName = new Map(clients.map((client) => [client.name, client]));
  const byIdentification = new Map(
    clients.flatMap((client) => (client.identification ? [[client.identification, client]] : [])),
  );
  const rows = new Map<string, ClientSalesReportRow>();
  for (const { customer_name: customer, total, sale_date } of sales) {
    const client = byName.get(customer) ?? byIdentification.get(customer);
    if (!client) continue;
    const row = rows.get(client.id) ?? {
      clientName: client.name,
      identification: client.identification ?? '',
      totalSales: 0,
      transactionCount: 0,
      lastPurchaseDate: new Date(0),
    };
    const date = new Date(sale_date ?? 0);
    row.totalSales += Number(total ?? 0);
    row.transactionCount += 1;
    if (date > row.lastPurchaseDate) row.lastPurchaseDate = date;
    rows.set(client.id, row);
  }
  return [...rows.values()].sort((one, other) => other.totalSales - one.totalSales);
}

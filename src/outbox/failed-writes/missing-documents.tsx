/*
 * Lists the sales without an electronic document and lets the user create one for each, or for
 * several at once. The ids come from the parent, the details from a query of its own, and only
 * sales found in both are shown. Sales whose document is unclear are kept out of the joint action,
 * because their own button starts with a question.
 */
import { queryOptions } from '@tanstack/react-query';
import { useState } from 'react';
import { queryKeys } from '../../data/query-keys';
import { formatDateTime } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { InvoiceForm } from '../../sales/invoicing/invoice-form';
import { useMissingTickets } from '../../sales/invoicing/use-missing-tickets';
import { useSalesInvoiceActions } from '../../sales/invoicing/use-sales-invoice-actions';
import type { Sale } from '../../sales/sale';
import { salesService } from '../../sales/sales-service';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { Spinner } from '../../ui/spinner';
import { UnrecordedRow } from './unrecorded-row';

/**
 * Uses the bare key, which is the prefix of the one under which the parent keeps the ids.
 */
const salesWithoutDocumentQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.salesWithoutDocument(organizationId),
    queryFn: () => salesService.getSalesWithoutDocument(organizationId),
  });

/** The sales that should have an electronic document by now, and have none. */
export function MissingDocuments({ ids }: { ids: string[] }) {
  const { data, isLoading, refetch } = useOrganizationQuery(salesWithoutDocumentQuery);
  if (isLoading) return <PageLoading />;
  // Past the loading state, no data means that the read failed. An empty list is still data and
  // passes on.
  if (!data) return <ReadFailure onRetry={refetch} />;
  const sales = data.filter(({ id }) => ids.includes(id));
  // Of those that were sent before, somebody has to say whether they exist.
  const neverSent = sales.filter(({ isDocumentUnclear }) => !isDocumentUnclear);
  // The joint button needs at least two sales that were never sent, since a single one has its own
  // button. Of three sales with one unclear, the button takes two, and the list shows all three.
  return (
    <>
      {neverSent.length > 1 && <AllTicketsButton sales={neverSent} />}
      <ul>
        {sales.map((sale) => (
          <MissingDocumentRow key={sale.id} sale={sale} />
        ))}
      </ul>
    </>
  );
}

/**
 * Gets only sales that were never sent. The button stays locked while tickets are being issued, so
 * a second press cannot start another round.
 */
function AllTicketsButton({ sales }: { sales: Sale[] }) {
  const { translator } = useLanguage();
  const { isIssuing, issueAll } = useMissingTickets(sales);
  return (
    <Button variant="secondary" className="mt-2 w-full" disabled={isIssuing} onClick={issueAll}>
      {isIssuing && <Spinner />}
      {translator('Invoices.createAllTickets')}
    </Button>
  );
}

const texts = {
  missing: { reason: 'Invoices.documentNotIssued', action: 'Invoices.createTicket' },
  /** The same action begins with this question. */
  unclear: { reason: 'Invoices.documentUnanswered', action: 'Invoices.documentUnclearTitle' },
} as const;

/**
 * Offers two ways to a document: the form for an invoice to a customer, or a ticket straight away.
 * Both buttons lock while either is processed by the hook, and the question the hook may have is
 * rendered inside the row.
 */
function MissingDocumentRow({ sale }: { sale: Sale }) {
  const { translator, userLanguage } = useLanguage();
  const [isForCustomer, setIsForCustomer] = useState(false);
  // The row goes once there is one.
  const { isProcessing, handleAction, createTicket, question } = useSalesInvoiceActions({ sale });
  const { reason, action } = sale.isDocumentUnclear ? texts.unclear : texts.missing;
  // The amount includes the tip: a total of 1000 with a tip of 100 shows 1100, and a missing tip
  // counts as 0.
  return (
    <UnrecordedRow
      title={sale.customerName}
      amount={sale.total + (sale.tip ?? 0)}
      facts={[formatDateTime(sale.saleDate, userLanguage)]}
      reason={translator(reason)}
    >
      <Button variant="ghost" disabled={isProcessing} onClick={() => setIsForCustomer(true)}>
        {translator('Invoices.createDigitalInvoice')}
      </Button>
      <Button
        variant="secondary"
        disabled={isProcessing}
        onClick={() => handleAction(createTicket)}
      >
        {isProcessing && <Spinner />}
        {translator(action)}
      </Button>
      {question}
      {isForCustomer && <InvoiceForm sale={sale} onClose={() => setIsForCustomer(false)} />}
    </UnrecordedRow>
  );
}

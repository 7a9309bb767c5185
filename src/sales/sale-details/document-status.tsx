/*
 * Shows the type and status of a sale's electronic document, with a button that asks for the
 * status again until it is accepted. The record and its refetch come from the caller, so nothing
 * is loaded or kept here.
 */
import { RefreshCw } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Badge } from '../../ui/badge';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { Spinner } from '../../ui/spinner';
import { getInvoiceStatusClass, getInvoiceTypeLabel } from '../invoicing/invoice-labels';
import type { useInvoiceRecord } from './use-invoice-record';

/** What the tax authority says of the sale's document. */
export function DocumentStatus({
  document: { data: record, isLoading, isFetching, refetch },
}: {
  document: ReturnType<typeof useInvoiceRecord>;
}) {
  const translator = useTranslator();
  const refresh = translator('Invoices.refreshInvoiceStatus');
  // Only isLoading hides the whole row; during a refetch the known status stays visible while the
  // button is disabled and its icon spins.
  if (isLoading) return <Spinner />;
  // Without a record the badge says unknown and the button is still offered, since a missing
  // status isn't 'aceptada' either.
  return (
    <div className="flex flex-wrap items-center gap-2 text-sm">
      <span>{getInvoiceTypeLabel(record?.type, translator)}:</span>
      <Badge className={cn('border-transparent uppercase', getInvoiceStatusClass(record?.status))}>
        {record?.status || translator('Invoices.invoiceStatusUnknown')}
      </Badge>
      {record?.status?.toLowerCase() !== 'aceptada' && (
        <Button
          variant="ghost"
          size="icon"
          aria-label={refresh}
          title={refresh}
          disabled={isFetching}
          onClick={() => refetch()}
        >
          <RefreshCw className={cn(isFetching && 'animate-spin')} />
        </Button>
      )}
    </div>
  );
}

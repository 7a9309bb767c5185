/*
 * Puts the details of one sale in a dialog: its facts, document, payments, lines and summary. The
 * sale passed in is overlaid with an invoice id and payments that can change while the dialog is
 * open, and the sections, the reprint and the invoice menu work from that merged sale. A newly
 * created invoice flows back through setInvoiceId, which renews the merged sale and the document
 * record.
 */
import { Printer } from 'lucide-react';
import { type ReactNode, useId } from 'react';
import { sumBy } from '../../catalog/amounts/sum-by';
import { formatLongDate, formatTime } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import {
  PAYMENT_METHOD_CARD,
  PAYMENT_METHOD_SINPE_MOVIL,
} from '../../tabs/payments/payment-method';
import { Button } from '../../ui/button';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import { Spinner } from '../../ui/spinner';
import { Status } from '../../ui/status';
import { InvoiceActionsMenu } from '../invoicing/invoice-actions-menu';
import { getSellerDisplayName } from '../reports/seller-sales';
import type { Sale } from '../sale';
import { DocumentStatus } from './document-status';
import { SaleLines } from './sale-lines';
import { SalePaymentRows } from './sale-payment-rows';
import { SaleSummary } from './sale-summary';
import { SinpePhoto } from './sinpe-photo';
import { useFollowing } from './use-following';
import { useInvoiceRecord } from './use-invoice-record';
import { useReprint } from './use-reprint';
import { useSalePayments } from './use-sale-payments';

type SaleDetailsDialogProps = { sale: Sale; onClose: () => void };

/** Everything about one sale, with its electronic document. Shown for as long as it is open. */
export function SaleDetailsDialog({ sale: given, onClose }: SaleDetailsDialogProps) {
  const { translator, userLanguage } = useLanguage();
  const { currentOrganization: organization } = useOrganizationContext();
  // Held apart from the given sale so that the invoice menu can set it. A new document then
  // replaces the warning at once, without waiting for the parent to pass another sale.
  const [invoiceId, setInvoiceId] = useFollowing(given.invoiceId);
  // Takes the given sale, not the merged one, because the merged one is built from its result.
  const payment = useSalePayments(given);
  // The spread has to come first, or the given invoice id and payments would overwrite the current
  // ones.
  const sale = { ...given, invoiceId, paymentMethods: payment.payments };
  // A hook can't be called conditionally, so this also runs while there is no invoice id. The
  // status is shown only with an id and digital invoices enabled, but the invoice menu gets the
  // record in either case.
  const document = useInvoiceRecord(invoiceId);
  const { isPrinting, reprint } = useReprint(sale);
  // Compares the default kind, not the method's own id or name. One matching payment is enough, so
  // a sale split between card and SINPE can show both the card digits and the photo.
  const wasPaidBy = (kind: number) =>
    sale.paymentMethods.some(({ paymentMethod }) => paymentMethod.defaultPaymentMethodId === kind);
  // Adds up quantities, not lines: one line of 2 and one of 1 give 3 items. Weighed lines count by
  // their quantity here too, not by their weight.
  const itemCount = sumBy(sale.items, ({ quantity }) => quantity);

  // The dialog is permanently open while mounted, so the parent has to unmount it when onClose is
  // called. The header stays in place while the grid below scrolls, which needs min-h-0 there:
  // without it the grid wouldn't shrink below its content and the end would be cut off by
  // overflow-hidden.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="block max-w-4xl overflow-hidden p-0 max-md:h-dvh max-md:max-w-none max-md:rounded-none max-md:border-0 md:max-h-[calc(100dvh-4rem)]">
        <div className="flex max-h-[inherit] flex-col max-md:h-full">
          <header className="grid gap-1.5 border-b py-4 pr-16 pl-5">
            <DialogTitle className="leading-6">{translator('Sales.saleDetails')}</DialogTitle>
            <DialogDescription>{translator('Sales.detailedViewOfSale')}</DialogDescription>
          </header>
          <div className="grid min-h-0 grow content-start gap-4 overflow-y-auto overscroll-contain p-5 md:grid-cols-2">
            <div className="grid min-w-0 content-start gap-4">
              <Section title={translator('Sales.saleInformation')}>
                <Fact label={translator('Global.customer')}>{sale.customerName}</Fact>
                <Fact label={translator('Global.date')}>
                  {formatLongDate(sale.saleDate, userLanguage)} -{' '}
                  {formatTime(sale.saleDate, userLanguage)}
                </Fact>
                <Fact label={translator('Sales.soldBy')}>
                  <Status>{getSellerDisplayName(sale)}</Status>
                </Fact>
                {organization?.digitalInvoicesEnabled && invoiceId && (
                  <DocumentStatus document={document} />
                )}
                {sale.needsDocument && !invoiceId && (
                  <p className="text-sm text-warning">
                    {translator(
                      sale.isDocumentUnclear
                        ? 'Invoices.documentUnanswered'
                        : 'Invoices.documentNotIssued',
                    )}
                  </p>
                )}
                <div className="flex flex-wrap gap-2">
                  <Button
                    variant="outline"
                    disabled={isPrinting || sale.paymentMethods.length === 0}
                    onClick={reprint}
                  >
                    {isPrinting ? <Spinner /> : <Printer />}
                    {translator('Invoices.printReceipt')}
                  </Button>
                  <InvoiceActionsMenu
                    sale={sale}
                    record={document.data}
                    onInvoiceCreated={setInvoiceId}
                  />
                </div>
              </Section>
              {/* What was given away has none. */}
              {sale.paymentMethods.length > 0 && (
                <Section title={translator('Global.paymentMethod')}>
                  <SalePaymentRows payment={payment} />
                </Section>
              )}
              {wasPaidBy(PAYMENT_METHOD_SINPE_MOVIL) && sale.sinpePhotoUrl && (
                <Section title={translator('Sales.sinpeTransaction')}>
                  <SinpePhoto path={sale.sinpePhotoUrl} />
                </Section>
              )}
              {wasPaidBy(PAYMENT_METHOD_CARD) && sale.cardLastFourDigits && (
                <Section title={translator('Tabs.cardLastFourDigits')}>
                  <p className="text-sm tabular-nums">**** **** **** {sale.cardLastFourDigits}</p>
                </Section>
              )}
            </div>
            <div className="grid min-w-0 content-start gap-4">
              <Section
                title={translator('Sales.itemsDetails')}
                note={`${itemCount} ${translator(itemCount === 1 ? 'Global.item' : 'Global.items')}`}
              >
                <SaleLines items={sale.items} />
              </Section>
              <Section title={translator('Sales.summary')}>
                <SaleSummary sale={sale} />
              </Section>
            </div>
          </div>
        </div>
      </DialogContent>
    </Dialog>
  );
}

/**
 * A titled block of the dialog. The optional note, such as the item count, stands beside the
 * heading and is left out when empty.
 */
function Section({ title, note, children }: { title: string; note?: string; children: ReactNode }) {
  // Several sections are on the page at once, so each needs its own id to be named by its own
  // heading.
  const id = useId();
  return (
    <section aria-labelledby={id} className="grid gap-3 rounded-lg bg-muted/60 p-4">
      <div className="flex items-center justify-between gap-3">
        <h3 id={id} className="font-semibold text-sm">
          {title}
        </h3>
        {note && <Status>{note}</Status>}
      </div>
      {children}
    </section>
  );
}

/**
 * A label with its value on the right. min-w-0 lets a long value, such as a customer name, shrink
 * and break over lines instead of widening the row.
 */
const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex justify-between gap-3 text-sm">
    <span className="text-muted-foreground">{label}</span>
    <span className="min-w-0 break-words text-right">{children}</span>
  </div>
);

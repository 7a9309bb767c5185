import { type KeyboardEvent, type MouseEvent, useEffect, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useLocalStorageState } from '../../platform/use-local-storage-state';
import { hasPrinterForDuty } from '../../printing/printers/printers-here';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import type { Tab } from '../../tabs/tab';
import { Button } from '../../ui/button';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import { AmountToPay, BillBreakdown } from './bill-summary';
import { hideChange } from './change-notice';
import { PaymentOptions } from './payment-options';
import { PaymentSplitSection } from './payment-split-section';
import { RemainingAmountLine } from './remaining-amount-line';
import { useBillCheck } from './use-bill-check';
import { useCloseTab } from './use-close-tab';
import { useInvoiceWish } from './use-invoice-wish';
import { usePayment } from './use-payment';

type PaymentFormProps = { tab: Tab; paymentMethods: PaymentMethod[] };

/** Begins anew for every tab: nothing that one guest paid goes along to the next. */
export function PaymentForm({ tab, paymentMethods }: PaymentFormProps) {
  const translator = useTranslator();
  const payment = usePayment(tab, paymentMethods);
  const invoice = useInvoiceWish(payment);
  const { handleCloseTab } = useCloseTab();
  const isBillUpToDate = useBillCheck(tab, payment.discount.isOffered);
  const { isProcessing, handleAction } = useProcessingGuard();
  const [photoPath, setPhotoPath] = useState<string>();
  const [prints, setPrints] = useLocalStorageState<boolean>('printReceiptPreference', true);
  const { billedTab, payments, tip, discount, isPaid } = payment;

  useEffect(hideChange, []);

  const completeButton = useRef<HTMLButtonElement>(null);
  const methodsInUse = payments.map(({ methodId }) => methodId).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: after every choice, Enter pays.
  useEffect(() => completeButton.current?.focus(), [methodsInUse]);
  // It takes no focus before enough money is typed.
  useEffect(() => {
    const isFocusFree = document.activeElement === document.body;
    if (isFocusFree) completeButton.current?.focus();
  });

  /** Enter in a field ends the typing; only the next one pays, with the change in sight. */
  const leaveField = (event: KeyboardEvent) => {
    const { key, target } = event;
    if (key !== 'Enter' || !(target instanceof HTMLInputElement)) return;
    // The rest of this key press would go to the button that has the focus now.
    event.preventDefault();
    target.blur();
    completeButton.current?.focus();
  };

  /**
   * Enter would press it once more: too much change would go out for a note, and an invoice that was
   * asked for would be off again. Whoever presses it with the keyboard stays on it.
   */
  const leaveButton = ({ detail, target, currentTarget }: MouseEvent<HTMLElement>) => {
    const isByPointer = detail > 0;
    const { activeElement } = document;
    const isHere = target instanceof Node && currentTarget.contains(target);
    if (isByPointer && isHere && activeElement instanceof HTMLButtonElement) activeElement.blur();
  };

  const complete = async () => {
    if (!(await isBillUpToDate()) || !discount.save()) return;
    await handleCloseTab(billedTab, {
      payments,
      tip,
      isInvoiceWanted: invoice.isOn,
      print: prints && hasPrinterForDuty('cashier'),
      sinpePhotoUrl: payment.takesSinpe ? photoPath : undefined,
    });
  };

  return (
    <>
      <div className="grid min-h-0 grow content-start overflow-y-auto overscroll-contain md:grid-cols-[1fr_20rem] md:grid-rows-[auto_1fr] md:content-stretch">
        <div className="bg-muted/50 px-5 pt-4 pb-3 md:col-start-2 md:border-l">
          <AmountToPay total={payment.totals.total} />
        </div>
        {/* biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of the fields inside. */}
        <div
          className="min-w-0 space-y-3 p-5 md:col-start-1 md:row-span-2 md:row-start-1"
          onKeyDown={leaveField}
          onClick={leaveButton}
        >
          <PaymentSplitSection payment={payment} />
          <PaymentOptions
            tab={tab}
            payment={payment}
            invoice={invoice}
            photoPath={photoPath}
            onPhoto={setPhotoPath}
            prints={prints}
            onPrintsChange={setPrints}
          />
        </div>
        <div className="bg-muted/50 px-5 py-4 md:col-start-2 md:border-l">
          <BillBreakdown totals={payment.totals} />
        </div>
      </div>
      <footer className="grid shrink-0 gap-3 border-t p-4">
        <RemainingAmountLine remainingAmount={payment.remaining} />
        <Button
          ref={completeButton}
          variant="ternary"
          className="h-14 w-full text-base"
          disabled={isProcessing || tab.items.length === 0 || !isPaid || !discount.isValid}
          // A key held down on the button before must not pay as well.
          onKeyDown={(event) => event.repeat && event.preventDefault()}
          onClick={() => handleAction(complete)}
        >
          {translator(isProcessing ? 'Tabs.processing' : 'Tabs.completeTransaction')}
        </Button>
      </footer>
    </>
  );
}

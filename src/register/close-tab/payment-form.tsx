import { useEffect, useRef, useState } from 'react';
import { useProcessingGuard } from '../../cash/use-processing-guard';
import { useTranslator } from '../../i18n/language-context';
import { useLocalStorageState } from '../../platform/use-local-storage-state';
import type { PaymentMethod } from '../../pos/payment-method';
import type { Tab } from '../../pos/tab';
import { Button } from '../../ui/button';
import { printers } from '../print-seam';
import { BillSummary } from './bill-summary';
import { PaymentOptions } from './payment-options';
import { PaymentSplitSection } from './payment-split-section';
import { RemainingAmountLine } from './remaining-amount-line';
import { useCloseTab } from './use-close-tab';
import { usePayment } from './use-payment';

type PaymentFormProps = { tab: Tab; paymentMethods: PaymentMethod[] };

/** Begins anew for every tab: nothing that one guest paid goes along to the next. */
export function PaymentForm({ tab, paymentMethods }: PaymentFormProps) {
  const translator = useTranslator();
  const payment = usePayment(tab, paymentMethods);
  const { handleCloseTab } = useCloseTab();
  const { isProcessing, handleAction } = useProcessingGuard();
  const [photoPath, setPhotoPath] = useState<string>();
  const [prints, setPrints] = useLocalStorageState<boolean>('printReceiptPreference', true);
  const { billedTab, payments, tip, discount, isPaid } = payment;

  const completeButton = useRef<HTMLButtonElement>(null);
  useEffect(() => completeButton.current?.focus(), []);

  const complete = async () => {
    if (!discount.save()) return;
    await handleCloseTab(billedTab, {
      payments,
      tip,
      print: printers !== null && prints,
      sinpePhotoUrl: payment.takesSinpe ? photoPath : undefined,
    });
  };

  return (
    <>
      <div className="flex min-h-0 grow flex-col overflow-y-auto overscroll-contain md:flex-row-reverse">
        <div className="shrink-0 border-b bg-muted/50 p-5 md:w-80 md:border-b-0 md:border-l">
          <BillSummary totals={payment.totals} />
        </div>
        <div className="min-w-0 grow space-y-3 p-5">
          <PaymentSplitSection payment={payment} />
          <PaymentOptions
            tab={tab}
            payment={payment}
            photoPath={photoPath}
            onPhoto={setPhotoPath}
            prints={prints}
            onPrintsChange={setPrints}
          />
        </div>
      </div>
      <footer className="grid shrink-0 gap-3 border-t p-4">
        <RemainingAmountLine remainingAmount={payment.remaining} />
        <Button
          ref={completeButton}
          variant="ternary"
          className="h-14 w-full text-base"
          disabled={isProcessing || !isPaid || !discount.isValid}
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

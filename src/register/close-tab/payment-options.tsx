/*
 * Lists the switches that go with a payment, each only where it applies. Most of the state belongs
 * to the form above: payment, invoice wish, photo and print preference come in as props, and
 * changes go back through their callbacks. The service charge is the exception, as its switch
 * changes the tab itself.
 */
import { useLayoutEffect } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { hasPrinterForDuty } from '../../printing/printers/printers-here';
import { useCurrency } from '../../session/use-organization';
import type { Tab } from '../../tabs/tab';
import { Input } from '../../ui/input';
import { shieldTap } from '../../ui/tap-shield';
import { useTabSettings } from '../tab-actions/use-tab-settings';
import { useTabTotals } from '../workspace/use-tab-totals';
import { OptionSwitch } from './option-switch';
import { SinpeProof } from './sinpe-proof';
import type { InvoiceWish } from './use-invoice-wish';
import type { PaymentState } from './use-payment';
import type { QuickSaleDiscount } from './use-quick-sale-discount';

type PaymentOptionsProps = {
  tab: Tab;
  payment: PaymentState;
  invoice: InvoiceWish;
  /**
   * Stays with the form even when this option goes away; the form sends it along only while the
   * payment takes SINPE.
   */
  photoPath: string | undefined;
  onPhoto: (path: string) => void;
  /**
   * Only the preference: the form also asks for a cashier printer before it prints.
   */
  prints: boolean;
  onPrintsChange: (prints: boolean) => void;
};

export function PaymentOptions({
  tab,
  payment,
  invoice,
  photoPath,
  onPhoto,
  prints,
  onPrintsChange,
}: PaymentOptionsProps) {
  const translator = useTranslator();
  // This switch works the other way round: on means that the tab is charged no service.
  const { toggleServiceCharge } = useTabSettings();
  const { getServiceChargeSettings } = useTabTotals();
  // isForStaff locks the service charge switch. Its position is read from payment.billedTab, while
  // a change goes to the tab that came in as a prop.
  const { takesSinpe, canTip, discount, isForStaff } = payment;
  // Not every way to pay takes an invoice: without it, the switches below move up under the finger.
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever that option comes or goes.
  useLayoutEffect(shieldTap, [invoice.isOffered]);
  return (
    <div className="divide-y">
      {takesSinpe && <SinpeProof tabId={tab.id} photoPath={photoPath} onPhoto={onPhoto} />}
      {discount.isOffered && <DiscountOption discount={discount} />}
      {canTip && <TipOption payment={payment} />}
      {invoice.isOffered && (
        <OptionSwitch
          label={translator('Invoices.createDigitalInvoice')}
          description={translator('Invoices.createDigitalInvoiceAfterTransaction')}
          checked={invoice.isOn}
          onCheckedChange={invoice.turn}
        />
      )}
      {getServiceChargeSettings().enabled && (
        <OptionSwitch
          label={translator('serviceCharge.disableForThisTab')}
          description={translator('serviceCharge.disableDescription')}
          checked={payment.billedTab.serviceChargeDisabled}
          disabled={isForStaff}
          onCheckedChange={(isDisabled) => toggleServiceCharge(tab, isDisabled)}
        />
      )}
      {hasPrinterForDuty('cashier') && (
        <OptionSwitch
          label={translator('Invoices.printReceipt')}
          description={translator('Invoices.sendReceipt')}
          checked={prints}
          onCheckedChange={onPrintsChange}
        />
      )}
    </div>
  );
}

/**
 * A tipText of null means no tip, and an empty one means that the switch is on with nothing typed
 * yet. Testing for mere emptiness would hide the field as soon as it is switched on. Switching off
 * sets null, which drops what was typed.
 */
function TipOption({ payment: { tip, tipText, setTipText } }: { payment: PaymentState }) {
  const translator = useTranslator();
  const { currencySymbol } = useCurrency();
  // The field shows the number in tip but hands back text: an amount of 1500 is stored as '1500'.
  return (
    <OptionSwitch
      label={translator('Tabs.addTip')}
      description={translator('Tabs.tipDescription')}
      checked={tipText !== null}
      onCheckedChange={(isOn) => setTipText(isOn ? '' : null)}
    >
      {tipText !== null && (
        <Input
          type="number"
          isMoney
          min={0}
          hideZero
          autoFocus
          aria-label={translator('Tabs.tip')}
          placeholder={`${currencySymbol}0.00`}
          className="w-32 text-right"
          value={tip}
          onValueChange={(amount) => setTipText(String(amount))}
        />
      )}
    </OptionSwitch>
  );
}

/**
 * Enter saves here, then travels up to leaveField in the form, which blurs the field and so saves
 * once more. Completing the payment saves again, so save has to bear being repeated.
 */
function DiscountOption({ discount }: { discount: QuickSaleDiscount }) {
  const translator = useTranslator();
  // While isValid is false the form keeps its button to pay disabled, and the alert below names
  // the limit.
  const { isOn, isValid, text } = discount;
  // The max of a number field doesn't stop anybody from typing more, hence the alert. Only an
  // empty field takes the focus, so a discount that is already there doesn't draw it away.
  return (
    <OptionSwitch
      label={`${translator('Tabs.applyDiscount')} (%)`}
      description={translator('Tabs.applyDiscountDescription')}
      checked={isOn}
      onCheckedChange={discount.turn}
    >
      {isOn && (
        <Input
          type="number"
          min={0}
          max={discount.maxAllowed}
          autoFocus={text === ''}
          aria-label={translator('Global.discount')}
          aria-invalid={!isValid || undefined}
          className="w-24 text-right"
          value={text}
          onChange={(event) => discount.setText(event.target.value)}
          onBlur={discount.save}
          onKeyDown={(event) => event.key === 'Enter' && discount.save()}
        />
      )}
      {!isValid && (
        <p role="alert" className="order-last w-full text-destructive text-sm">
          {translator('Tabs.maxDiscountAllowed')} {discount.maxAllowed}%
        </p>
      )}
    </OptionSwitch>
  );
}

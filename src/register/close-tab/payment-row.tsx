/*
 * Draws one way of paying: its method, the amount received and, for cash, the notes to tap. A sole
 * row shows all methods openly, while one of several folds them behind a button with its name. It
 * keeps no state: amounts, folding and the choice of method come from the caller and go back
 * through callbacks.
 */
import { ChevronDown, X } from 'lucide-react';
import { useId } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import { PaymentMethodIcon } from '../../tabs/payments/payment-method-icon';
import { isCashMethod, isDollarPaymentMethod } from '../../tabs/payments/payments';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { Label } from '../../ui/label';
import { CashNotes } from './cash-notes';
import { MethodTiles } from './method-tiles';
import { ReceivedAmountInput } from './received-amount-input';

type PaymentRowProps = {
  method: PaymentMethod;
  methods: PaymentMethod[];
  /**
   * In the money of the method, as is due: dollars for a dollar method, otherwise the current
   * currency.
   */
  amount: number;
  due: number;
  /** One of several: it shows its method by name, and can go again. */
  isPart: boolean;
  /**
   * Has no effect on a sole row, whose tiles are always open.
   */
  isExpanded: boolean;
  onExpand: () => void;
  onChooseMethod: (method: PaymentMethod) => void;
  /**
   * Gets undefined when the button with the amount due is tapped in CashNotes, which clears the
   * count.
   */
  onEnter: (amount: number | undefined) => void;
  onTyping: (isTyping: boolean) => void;
  onRemove: () => void;
};

export function PaymentRow({
  method,
  methods,
  amount,
  due,
  isPart,
  isExpanded,
  onExpand,
  onChooseMethod,
  onEnter,
  onTyping,
  onRemove,
}: PaymentRowProps) {
  const translator = useTranslator();
  const { currentCurrency } = useCurrency();
  // Several rows can be on screen, so each needs its own id to tie the label to its field.
  const amountId = useId();
  // Also picks the notes: USD offers 1 to 50, any other currency 1000 to 20 000.
  const currency = isDollarPaymentMethod(method) ? 'USD' : currentCurrency;
  // Made once for two places that exclude each other: above the amount in a sole row, below it in
  // an expanded part.
  const tiles = (
    <MethodTiles
      label={translator('Global.paymentMethod')}
      methods={methods}
      chosenId={method.id}
      onChoose={onChooseMethod}
    />
  );
  // The key on CashNotes starts a new count for another method. Within one method, a first tap on
  // 5000 replaces the amount and a second makes it 10 000; a count kept from before could make the
  // first note add instead.
  return (
    <li className={cn('grid min-w-0 gap-3', isPart && 'rounded-lg border p-2')}>
      {!isPart && tiles}
      <div className={cn('flex items-center gap-1', isPart && '@max-md:flex-wrap')}>
        {isPart && (
          <Button
            variant="ghost"
            className="min-w-0 shrink px-2"
            aria-expanded={isExpanded}
            onClick={onExpand}
          >
            <PaymentMethodIcon {...method} />
            <span className="truncate">{method.name}</span>
            <ChevronDown className={cn('transition-transform', isExpanded && 'rotate-180')} />
          </Button>
        )}
        <Label
          htmlFor={amountId}
          className={cn('mr-auto text-muted-foreground', isPart && 'sr-only')}
        >
          {translator('Tabs.receivedAmount')}
        </Label>
        {isPart && <span className="grow" />}
        <ReceivedAmountInput
          id={amountId}
          // A phone and an upright tablet have no room for it beside the method and the button to remove it.
          className={isPart ? '@max-md:order-1 @max-md:w-full' : undefined}
          amount={amount}
          currency={currency}
          onChange={onEnter}
          onTyping={onTyping}
        />
        {isPart && (
          <Button
            variant="ghost"
            size="icon"
            className="text-muted-foreground"
            aria-label={`${translator('Global.delete')} ${method.name}`}
            onClick={onRemove}
          >
            <X />
          </Button>
        )}
      </div>
      {isPart && isExpanded && tiles}
      {isCashMethod(method) && (
        <CashNotes
          key={method.id}
          currency={currency}
          amount={amount}
          due={due}
          onCount={onEnter}
        />
      )}
    </li>
  );
}

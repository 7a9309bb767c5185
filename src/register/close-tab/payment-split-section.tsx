import { useLayoutEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { shieldTap } from '../../ui/tap-shield';
import { MethodTiles } from './method-tiles';
import { PaymentRow } from './payment-row';
import { addRow, changeMethod, dueOf, enterAmount, methodOf, removeRow } from './payment-rows';
import type { PaymentState } from './use-payment';

function showRest(rest: HTMLElement | null) {
  rest?.scrollIntoView({ block: 'nearest' });
}

/** What the guests pay with; as long as something is missing, another way to pay can be added. */
export function PaymentSplitSection({ payment }: { payment: PaymentState }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const [expandedId, setExpandedId] = useState<string>();
  const [isTyping, setIsTyping] = useState(false);
  const { money, offered, payments, remaining, totals, changeRows } = payment;
  // What follows moves under the finger: a double tap on a method would switch off the IVA as well.
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever a row comes, goes or folds.
  useLayoutEffect(shieldTap, [payments.length, expandedId]);

  if (offered.length === 0) {
    return (
      <div>
        <p className="font-medium text-sm">{translator('Global.paymentMethod')}</p>
        <p className="mt-1 text-muted-foreground text-sm">{translator('Tabs.noPaymentMethods')}</p>
      </div>
    );
  }

  // While an amount is typed, the rest changes with every digit.
  const isShort = remaining > 0 && !isTyping;
  return (
    <ul
      className="@container grid grid-cols-[minmax(0,1fr)] gap-3"
      aria-label={translator('Global.paymentMethod')}
    >
      {payments.map((row) => {
        const method = methodOf(row, money);
        return (
          method && (
            <PaymentRow
              key={row.id}
              method={method}
              methods={offered}
              amount={row.amount}
              due={dueOf(row, payments, totals.total, money)}
              isPart={payments.length > 1}
              isExpanded={expandedId === row.id}
              onExpand={() => setExpandedId(expandedId === row.id ? undefined : row.id)}
              onChooseMethod={(chosen) => {
                setExpandedId(undefined);
                changeRows((rows) => changeMethod(rows, row.id, chosen, totals.total, money));
              }}
              onEnter={(amount) => changeRows((rows) => enterAmount(rows, row.id, amount))}
              onTyping={setIsTyping}
              onRemove={() => changeRows((rows) => removeRow(rows, row.id))}
            />
          )
        );
      })}
      {isShort && (
        <li ref={showRest} className="grid gap-3 rounded-lg border border-dashed p-3">
          <p className="flex justify-between text-muted-foreground text-sm">
            {translator('Tabs.remaining')} <span>{formatAmount(remaining)}</span>
          </p>
          <MethodTiles
            label={translator('Tabs.remaining')}
            methods={offered}
            onChoose={(method) => changeRows((rows) => addRow(rows, method))}
          />
        </li>
      )}
    </ul>
  );
}

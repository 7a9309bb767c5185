import { Info } from 'lucide-react';
import { useEffect, useState } from 'react';
import { readMoney } from '../../catalog/amounts/read-money';
import { useTranslator } from '../../i18n/language-context';
import { afterPaint } from '../../platform/after-paint';
import { formatCurrency } from '../../session/currency';
import { useCurrency } from '../../session/use-organization';
import type { CountStore } from './use-count-texts';

type DepositProps = { texts: CountStore; isDollarsApart: boolean; topUpNotice: string };

/** What goes to the bank; or what somebody adds, when more stays than was counted. */
export function Deposit({ texts: store, isDollarsApart, topUpNotice }: DepositProps) {
  // Who types looks at the difference: that one comes first.
  const [texts, setTexts] = useState(store.getState);
  useEffect(() => store.subscribe((typed) => afterPaint(() => setTexts(typed))), [store]);
  const translator = useTranslator();
  const { formatAmount, currentCurrency: currency } = useCurrency();
  const deposit = (readMoney(texts.cash) ?? 0) - (readMoney(texts.left) ?? 0);
  return (
    <div className="grid gap-3 border-y py-3">
      {deposit < 0 ? (
        <Sum
          label={translator('Cash.amountToContribute')}
          help={translator('Cash.amountToContributeHelp')}
          amount={formatAmount(-deposit)}
        />
      ) : (
        <Sum
          label={
            isDollarsApart
              ? translator('Cash.amountToDepositLocal', { currency })
              : translator('Cash.amountToDeposit')
          }
          help={translator('Cash.amountToDepositHelp')}
          amount={formatAmount(deposit)}
        />
      )}
      {isDollarsApart && (
        <Sum
          label={translator('Cash.amountToDepositUsd')}
          help={translator('Cash.amountToDepositUsdHelp', { currency })}
          amount={formatCurrency(readMoney(texts.dollars) ?? 0, 'USD')}
        />
      )}
      {deposit < 0 && (
        <p className="flex gap-2 text-muted-foreground text-sm">
          <Info aria-hidden className="size-4 shrink-0 translate-y-0.5" />
          {topUpNotice}
        </p>
      )}
    </div>
  );
}

const Sum = ({ label, help, amount }: { label: string; help: string; amount: string }) => (
  <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-1">
    <div className="min-w-0 flex-1 basis-32">
      <p className="font-medium text-sm">{label}</p>
      <p className="text-muted-foreground text-xs">{help}</p>
    </div>
    <p className="ml-auto whitespace-nowrap font-semibold text-xl tabular-nums">{amount}</p>
  </div>
);

import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { formatCurrency } from '../../session/currency';
import { useCurrency } from '../../session/use-organization';
import type { CashSummary } from '../summary/cash-summary';
import { DetailRow } from './detail-row';
import { VARIANT_TEXTS, type Variant } from './variant-texts';

type CashDetailsProps = {
  summary: CashSummary;
  variant: Variant;
  isDollarsApart: boolean;
  isExpectedShown: boolean;
  onWithdrawalsClick: () => void;
};

/** What the expected cash adds up from. Whoever must not know it sees only the opening float. */
export const CashDetails = memo(function CashDetails({
  summary,
  variant,
  isDollarsApart,
  isExpectedShown,
  onWithdrawalsClick,
}: CashDetailsProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const texts = VARIANT_TEXTS[variant];
  const { openingCash, withdrawalsTotal, withdrawalsCount, shiftFloatAdjustment } = summary;
  return (
    <>
      {openingCash > 0 && (
        <DetailRow label={translator(texts.openingCash)} amount={formatAmount(openingCash)} />
      )}
      {isExpectedShown && (
        <>
          {isDollarsApart ? <SalesInTwoPiles summary={summary} /> : <CashSales summary={summary} />}
          {(withdrawalsTotal > 0 || withdrawalsCount > 0) && (
            <DetailRow
              label={`${translator(texts.withdrawals)} (${withdrawalsCount})`}
              amount={`-${formatAmount(withdrawalsTotal)}`}
              onClick={onWithdrawalsClick}
            />
          )}
          {variant === 'day' && shiftFloatAdjustment !== 0 && (
            <DetailRow
              label={translator('Cash.shiftFloatAdjustment')}
              amount={`${shiftFloatAdjustment < 0 ? '-' : ''}${formatAmount(Math.abs(shiftFloatAdjustment))}`}
            />
          )}
        </>
      )}
    </>
  );
});

function CashSales({ summary: { cashSales, dollarCashReceived } }: { summary: CashSummary }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const dollars = formatCurrency(dollarCashReceived, 'USD');
  return (
    <DetailRow
      label={translator('Cash.cashSales')}
      note={dollarCashReceived > 0 && translator('Cash.includesUsdCash', { amount: dollars })}
      amount={formatAmount(cashSales)}
    />
  );
}

function SalesInTwoPiles({ summary }: { summary: CashSummary }) {
  const translator = useTranslator();
  const { formatAmount, currentCurrency } = useCurrency();
  const { localCashSales, changeOnDollarPayments: change, dollarCashReceived } = summary;
  return (
    <>
      <DetailRow
        label={translator('Cash.localCashSales', { currency: currentCurrency })}
        amount={formatAmount(localCashSales)}
      />
      {change !== 0 && (
        <DetailRow
          label={translator('Cash.changeOnDollarPayments')}
          amount={`${change > 0 ? '-' : ''}${formatAmount(Math.abs(change))}`}
        />
      )}
      <DetailRow
        label={translator('Cash.dollarsReceived')}
        amount={formatCurrency(dollarCashReceived, 'USD')}
      />
    </>
  );
}

import { Banknote, CreditCard, type LucideIcon, WalletCards } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { formatCurrency } from '../../session/currency';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { Panel } from '../../ui/panel';
import { Status } from '../../ui/status';
import { formatSigned } from '../money';
import { Notice } from '../notice';
import type { CashSummary, ChangeSinceClose } from '../summary/cash-summary';
import { CashDetails } from './cash-details';
import { CountedAmountRow, type CountField } from './counted-amount-row';
import type { CountTexts } from './counted-amounts';
import { DetailRow } from './detail-row';
import type { Variant } from './variant-texts';

type PaymentMethodsBreakdownProps = {
  summary: CashSummary;
  variant: Variant;
  isDollarsApart: boolean;
  isExpectedShown: boolean;
  fieldOf: (name: keyof CountTexts) => CountField;
  onWithdrawalsClick: () => void;
  /** Holds a recorded count against the corrected amounts. */
  onCompareCorrected?: () => void;
};

/** Cash and card against what was counted, and all other payments to look at. */
export function PaymentMethodsBreakdown(props: PaymentMethodsBreakdownProps) {
  const translator = useTranslator();
  const { formatAmount, currentCurrency } = useCurrency();
  const { fieldOf, onCompareCorrected, ...details } = props;
  const { summary, isDollarsApart, isExpectedShown } = details;
  return (
    <Panel
      title={translator('Cash.paymentMethodsBreakdown')}
      description={translator('Cash.paymentMethodsBreakdownDesc')}
    >
      {isExpectedShown && summary.changeSinceClose && (
        <SinceClose change={summary.changeSinceClose} onCompareCorrected={onCompareCorrected} />
      )}
      <CountSection icon={Banknote} title={translator('Cash.cash')}>
        <CashDetails {...details} />
        <CountedAmountRow
          label={
            isDollarsApart
              ? translator('Cash.countedLocalCash', { currency: currentCurrency })
              : translator('Cash.countedCash')
          }
          expected={isDollarsApart ? summary.expectedCashLocal : summary.expectedCash}
          currency={currentCurrency}
          caption={isDollarsApart && currentCurrency}
          {...fieldOf('cash')}
        />
        {isDollarsApart && <CountedDollars summary={summary} {...fieldOf('dollars')} />}
      </CountSection>
      <CountSection icon={CreditCard} title={translator('Cash.card')}>
        {isExpectedShown && (
          <>
            <DetailRow
              label={translator('Cash.cardAmount')}
              amount={formatAmount(summary.cardSales)}
            />
            <DetailRow
              label={translator('Cash.tipsAmount')}
              amount={formatAmount(summary.cardTips)}
            />
          </>
        )}
        <CountedAmountRow
          label={translator('Cash.terminalTotal')}
          expected={summary.expectedCard}
          currency={currentCurrency}
          {...fieldOf('card')}
        />
      </CountSection>
      {summary.referencePayments.length > 0 && <OtherMethods summary={summary} />}
      {isExpectedShown && (
        <div className="flex items-center justify-between gap-4 border-t pt-4">
          <div>
            <p className="font-medium text-sm">{translator('Cash.totalCollected')}</p>
            <p className="text-muted-foreground text-xs">{translator('Cash.totalCollectedDesc')}</p>
          </div>
          <p className="whitespace-nowrap font-semibold text-xl tabular-nums">
            {formatAmount(summary.totalCollected)}
          </p>
        </div>
      )}
    </Panel>
  );
}

type SinceCloseProps = { change: ChangeSinceClose; onCompareCorrected?: () => void };

function SinceClose({ change, onCompareCorrected }: SinceCloseProps) {
  const translator = useTranslator();
  const { currentCurrency } = useCurrency();
  const changes = [
    ['Cash.cash', change.cash, currentCurrency] as const,
    ['Cash.cash', change.dollars, 'USD'] as const,
    ['Cash.card', change.card, currentCurrency] as const,
  ]
    .filter(([, amount]) => amount !== 0)
    .map(([label, amount, currency]) => {
      const signed = formatSigned(amount, (value) => formatCurrency(value, currency));
      // The word joiner keeps the sign and its amount on one line.
      return `${translator(label)} ${signed.replace(/^[+-]/, '$&\u2060')}`;
    });
  return (
    <Notice>
      {translator('Cash.changedSinceClose', { changes: changes.join(', ') })}
      {onCompareCorrected && (
        <Button variant="outline" size="sm" className="mt-2 flex" onClick={onCompareCorrected}>
          {translator('Cash.compareCorrected')}
        </Button>
      )}
    </Notice>
  );
}

type CountSectionProps = { icon: LucideIcon; title: string; children: ReactNode };

const CountSection = ({ icon: Icon, title, children }: CountSectionProps) => (
  <section aria-label={title} className="grid gap-2 border-t pt-4">
    <h3 className="flex items-center gap-2 font-semibold text-sm">
      <Icon aria-hidden className="size-4 text-muted-foreground" />
      {title}
    </h3>
    {children}
  </section>
);

function CountedDollars({ summary, ...field }: { summary: CashSummary } & CountField) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { exchangeRate: rate } = summary;
  return (
    <CountedAmountRow
      label={translator('Cash.countedDollars')}
      expected={summary.expectedCashUsd}
      currency="USD"
      caption={
        rate > 0
          ? `USD · ${translator('Cash.exchangeRatePerDollar', { rate: formatAmount(rate) })}`
          : 'USD'
      }
      {...field}
    />
  );
}

function OtherMethods({ summary }: { summary: CashSummary }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  return (
    <CountSection icon={WalletCards} title={translator('Cash.salesByPaymentMethod')}>
      {summary.referencePayments.map(({ name, amount, excludedFromRevenue }) => (
        <DetailRow
          key={`${name} ${amount}`}
          label={name}
          note={
            <Status>
              {translator(excludedFromRevenue ? 'Cash.excludedFromRevenue' : 'Cash.referenceOnly')}
            </Status>
          }
          amount={formatAmount(amount)}
        />
      ))}
    </CountSection>
  );
}

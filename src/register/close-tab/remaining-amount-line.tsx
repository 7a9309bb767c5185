import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';

/** The smallest coin is five colones. */
export const smallestChange = (currency: string) => (currency === 'USD' ? 0.01 : 5);

/** What is missing, or what the guest gets back: the figure that both sides of the counter look at. */
export function RemainingAmountLine({ remainingAmount }: { remainingAmount: number }) {
  const translator = useTranslator();
  const { currentCurrency, formatAmount } = useCurrency();
  const amount = Math.abs(remainingAmount);
  if (amount < smallestChange(currentCurrency)) return null;
  const isChange = remainingAmount < 0;
  return (
    <p
      role="status"
      className={cn(
        'flex items-baseline justify-between gap-4 font-semibold',
        isChange ? 'text-success' : 'text-destructive',
      )}
    >
      {translator(isChange ? 'Tabs.change' : 'Tabs.remaining')}
      <span className="text-4xl tracking-tight">{formatAmount(amount)}</span>
    </p>
  );
}

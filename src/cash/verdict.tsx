import { useTranslator } from '../i18n/language-context';
import type { TranslationKey } from '../i18n/translate';
import { formatCurrency } from '../session/currency';
import { Status } from '../ui/status';
import { formatSigned, getDifferenceColorClass, judgeDifference } from './money';

/** The verdict on a count: balanced, too much or too little. */
export function Verdict({ difference }: { difference: number }) {
  const translator = useTranslator();
  const { label, tone } = judgeDifference(difference);
  return <Status tone={tone}>{translator(label)}</Status>;
}

type DifferenceChipProps = { label: TranslationKey; currency: string; difference: number };

/** "Cash -₡500.00 Shortage" */
export function DifferenceChip({ label, currency, difference }: DifferenceChipProps) {
  const translator = useTranslator();
  return (
    <span className="flex items-center gap-2 whitespace-nowrap">
      {translator(label)}
      <span className={getDifferenceColorClass(difference)}>
        {formatSigned(difference, (amount) => formatCurrency(amount, currency))}
      </span>
      <Verdict difference={difference} />
    </span>
  );
}

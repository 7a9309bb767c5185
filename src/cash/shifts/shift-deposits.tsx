import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';
import { DetailRow } from '../close-out/detail-row';
import { formatSigned, getDifferenceColorClass } from '../money';
import type { CountedShiftMoney } from '../summary/cash-summary';
import { useCountSettings } from '../use-count-settings';

/** What the shifts took out of the drawer before the day was closed, and what they were short of. */
export function ShiftDeposits({ shifts }: { shifts: CountedShiftMoney[] }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { isExpectedShown } = useCountSettings();
  if (shifts.length === 0) return null;
  return (
    <div className="grid gap-2 border-b pb-3">
      {shifts.map(({ shiftNumber, cashDifference, deposited }) => (
        <DetailRow
          key={shiftNumber}
          label={translator(deposited < 0 ? 'Cash.addedByShift' : 'Cash.depositedByShift', {
            number: String(shiftNumber),
          })}
          note={
            isExpectedShown &&
            cashDifference !== 0 && (
              <span className={cn('whitespace-nowrap', getDifferenceColorClass(cashDifference))}>
                {formatSigned(cashDifference, formatAmount)}
              </span>
            )
          }
          amount={formatAmount(Math.abs(deposited))}
        />
      ))}
    </div>
  );
}

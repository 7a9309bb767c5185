import { roundMoney } from '../../catalog/amounts/prices';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Panel } from '../../ui/panel';
import type { ShiftClosure } from '../cash-day';
import { Notice } from '../notice';
import type { CashDay } from '../summary/cash-summary';
import { useCountSettings } from '../use-count-settings';
import { DifferenceChip, Verdict } from '../verdict';
import { ShiftName } from './shift-item';
import { hasCashSinceLastCount, hasPendingShift } from './shift-summaries';

type ShiftClosuresStatusProps = { day: CashDay; onGoToShiftClosures: () => void };

/** How the shifts stand, before the day is closed. */
export function ShiftClosuresStatus({ day, onGoToShiftClosures }: ShiftClosuresStatusProps) {
  const translator = useTranslator();
  const { shifts } = day;
  return (
    <Panel
      title={translator('Cash.shiftClosuresStatusTitle')}
      description={translator('Cash.shiftClosuresStatusDesc')}
      actions={
        <Button variant="outline" onClick={onGoToShiftClosures}>
          {translator('Cash.goToShiftClosures')}
        </Button>
      }
    >
      <ul className="divide-y text-sm">
        {shifts.map((shift) => (
          <li key={shift.id} className="flex flex-wrap items-center justify-between gap-2 py-2">
            <ShiftName shift={shift} />
            <Outcome shift={shift} />
          </li>
        ))}
      </ul>
      {hasPendingShift(shifts) && (
        <p className="text-muted-foreground text-sm">
          {translator('Cash.finishPendingShiftsHint')}
        </p>
      )}
      {hasCashSinceLastCount(day) && <Notice>{translator('Cash.cashSinceLastShift')}</Notice>}
    </Panel>
  );
}

function Outcome({ shift }: { shift: ShiftClosure }) {
  const translator = useTranslator();
  const { isExpectedShown, currency } = useCountSettings();
  if (!shift.balancedAt) {
    return <span className="text-muted-foreground">{translator('Cash.shiftNotClosed')}</span>;
  }
  const cash = roundMoney(shift.cashDifference);
  const card = roundMoney(shift.cardDifference);
  if (cash === 0 && card === 0) return <Verdict difference={0} />;
  if (!isExpectedShown) return null;
  return (
    <span className="flex flex-wrap gap-x-4 gap-y-1">
      {cash !== 0 && <DifferenceChip label="Cash.cash" currency={currency} difference={cash} />}
      {card !== 0 && <DifferenceChip label="Cash.card" currency={currency} difference={card} />}
    </span>
  );
}

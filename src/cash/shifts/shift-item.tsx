import { useId, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { AccordionContent, AccordionItem, AccordionTrigger } from '../../ui/accordion';
import { Status } from '../../ui/status';
import { SwitchRow } from '../../ui/switch-row';
import type { ShiftClosure } from '../cash-day';
import { BalanceForm } from '../close-out/balance-form';
import type { CountedAmounts } from '../close-out/counted-amounts';
import { Notice } from '../notice';
import type { CashSummary } from '../summary/cash-summary';
import { useOperatorName } from '../use-operator-name';
import type { CountedShift } from './shift-summaries';

type ShiftItemProps = {
  counted: CountedShift;
  canEdit: boolean;
  canCloseDay: boolean;
  openTabsCount: number;
  onRecord: (
    shift: ShiftClosure,
    amounts: CountedAmounts,
    expected: CashSummary,
    closesDay: boolean,
  ) => Promise<boolean>;
  onWithdrawalsClick: () => void;
};

/** One shift, with the form that counts its money. */
export function ShiftItem(props: ShiftItemProps) {
  const { counted, canEdit, canCloseDay, onRecord } = props;
  const { shift, end, summary } = counted;
  const translator = useTranslator();
  const { formatDateTime } = useDateFormatter();
  const operatorName = useOperatorName();
  const [wantsToCloseDay, setWantsToCloseDay] = useState(false);
  const closesDay = canCloseDay && wantsToCloseDay;
  return (
    <AccordionItem value={shift.id} className="border-b-0">
      <AccordionTrigger className="rounded-lg border bg-card px-4 py-3">
        <ShiftName shift={shift} />
      </AccordionTrigger>
      <AccordionContent className="pt-4 pb-0">
        <BalanceForm
          key={String(shift.balancedAt?.getTime())}
          id={shift.id}
          variant="shift"
          subtitle={`${translator('Cash.startTime')}: ${formatDateTime(shift.startTime)} · ${translator('Cash.endTime')}: ${formatDateTime(end)}`}
          summary={summary}
          recorded={shift.balancedAt ? shift : undefined}
          personName={shift.closedByName || operatorName}
          canEdit={canEdit || !shift.balancedAt}
          onRecord={(amounts, expected) => onRecord(shift, amounts, expected, closesDay)}
          onWithdrawalsClick={props.onWithdrawalsClick}
          submitLabel={closesDay ? translator('Cash.recordShiftAndDayClosure') : undefined}
          confirmNote={closesDay ? translator('Cash.closeDayFromShiftConfirmNote') : undefined}
        >
          {canCloseDay && (
            <CloseDaySwitch
              isOn={wantsToCloseDay}
              onChange={setWantsToCloseDay}
              openTabsCount={props.openTabsCount}
            />
          )}
        </BalanceForm>
      </AccordionContent>
    </AccordionItem>
  );
}

/** With whether its money was counted. */
export function ShiftName({ shift }: { shift: ShiftClosure }) {
  const translator = useTranslator();
  return (
    <span className="flex flex-wrap items-center gap-2 font-medium text-sm">
      {translator('Cash.shiftClosure')} #{shift.shiftNumber}
      <Status tone={shift.balancedAt ? 'success' : 'neutral'}>
        {translator(shift.balancedAt ? 'Cash.completed' : 'Cash.pending')}
      </Status>
    </span>
  );
}

type CloseDaySwitchProps = {
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  openTabsCount: number;
};

function CloseDaySwitch({ isOn, onChange, openTabsCount }: CloseDaySwitchProps) {
  const translator = useTranslator();
  const id = useId();
  return (
    <div className="grid gap-2">
      <SwitchRow
        id={id}
        label={translator('Cash.closeDayFromShift')}
        note={translator('Cash.closeDayFromShiftHelp')}
        checked={isOn}
        onCheckedChange={onChange}
      />
      {isOn && openTabsCount > 0 && (
        <Notice>
          {translator('Cash.closeDayFromShiftOpenTabs', { count: String(openTabsCount) })}
        </Notice>
      )}
    </div>
  );
}

import { useEffect, useRef, useState } from 'react';
import { MoneyField } from '../../catalog/amounts/money-field';
import { roundMoney } from '../../catalog/amounts/prices';
import { readMoney } from '../../catalog/amounts/read-money';
import { formatLongDate, parseLocalDate } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { openRegisterWithFeedback } from '../../printing/printers/open-register';
import { hasPrinterForDuty } from '../../printing/printers/printers-here';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { Field } from '../../ui/field';
import { onEnter } from '../../ui/on-enter';
import { Textarea } from '../../ui/textarea';
import { SAME_PRESS_MS, useProcessingGuard } from '../../ui/use-processing-guard';
import { formatSigned, getDifference, getDifferenceColorClass } from '../money';
import type { DayOpeningStatus } from './use-day-opening-status';
import { useOpenDay } from './use-open-day';

type OpenDayDialogProps = { status: DayOpeningStatus; onClose: () => void };

/** The float that the last close left is confirmed, or counted anew. */
export function OpenDayDialog({ status, onClose }: OpenDayDialogProps) {
  const { translator } = useLanguage();
  const { isFirstOpening, expectedCash, isCreating } = status;
  const openDay = useOpenDay(status);
  const [isAdjusting, setIsAdjusting] = useState(isFirstOpening);
  const [text, setText] = useState('');
  const [notes, setNotes] = useState('');

  const counted = readMoney(text);

  const drawer = useProcessingGuard({ delay: SAME_PRESS_MS });
  const hasOpenedDrawer = useRef(false);
  useEffect(() => {
    if (hasOpenedDrawer.current) return;
    hasOpenedDrawer.current = true;
    void openRegisterWithFeedback(translator, { silentSuccess: true });
  }, [translator]);

  const record = async (cash: number | null) => {
    if (cash !== null && !isCreating && (await openDay(cash, notes))) onClose();
  };

  // Only a drawer on a printer opens by itself.
  const confirmDescription = hasPrinterForDuty('cashier')
    ? 'Cash.openDayConfirmDescription'
    : 'Cash.openDayCountDescription';

  return (
    <Dialog open onOpenChange={() => !isCreating && onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{translator('Cash.openDayTitle')}</DialogTitle>
          <DialogDescription>
            {translator(
              isFirstOpening
                ? 'Cash.openDayFirstDescription'
                : isAdjusting
                  ? 'Cash.openDayAdjustDescription'
                  : confirmDescription,
            )}
          </DialogDescription>
        </DialogHeader>
        {!isFirstOpening && <ExpectedFloat status={status} />}
        {isAdjusting && (
          <CountedFloat
            label={translator(
              isFirstOpening ? 'Cash.openDayFirstFloat' : 'Cash.openDayCountedFloat',
            )}
            text={text}
            onChange={setText}
            onSubmit={() => record(counted)}
            difference={
              isFirstOpening || counted === null ? null : getDifference(counted, expectedCash)
            }
          />
        )}
        <Field id="opening-notes" label={translator('Cash.openDayNotes')}>
          <Textarea
            id="opening-notes"
            maxLength={500}
            placeholder={translator('Cash.openDayNotesPlaceholder')}
            value={notes}
            onChange={(event) => setNotes(event.target.value)}
          />
        </Field>
        <Button
          variant="outline"
          size="sm"
          disabled={drawer.isProcessing}
          onClick={() => drawer.handleAction(() => openRegisterWithFeedback(translator))}
        >
          {translator('Cash.openDayOpenDrawerAgain')}
        </Button>
        <DialogFooter>
          <Button variant="ghost" disabled={isCreating} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          {isAdjusting ? (
            <Button disabled={isCreating || counted === null} onClick={() => record(counted)}>
              {translator(isFirstOpening ? 'Cash.openDayStart' : 'Cash.openDaySaveAdjusted')}
            </Button>
          ) : (
            <>
              <Button variant="outline" disabled={isCreating} onClick={() => setIsAdjusting(true)}>
                {translator('Cash.openDayAdjustFloat')}
              </Button>
              <Button
                autoFocus
                disabled={isCreating}
                onClick={() => record(roundMoney(expectedCash))}
              >
                {translator('Cash.openDayConfirmFloat')}
              </Button>
            </>
          )}
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

function ExpectedFloat({ status }: { status: DayOpeningStatus }) {
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  const { latestCashBalance, expectedCash } = status;
  const date = parseLocalDate(latestCashBalance?.date ?? '');
  return (
    <div className="rounded-lg bg-muted px-4 py-3">
      <p className="text-muted-foreground text-sm">{translator('Cash.openDayExpectedFloat')}</p>
      <p className="font-semibold text-3xl tracking-tight">{formatAmount(expectedCash)}</p>
      {latestCashBalance && (
        <p className="text-muted-foreground text-sm">
          {translator('Cash.openDayLeftBy', {
            name: latestCashBalance.balancedByName,
            date: date && formatLongDate(date, userLanguage),
          })}
        </p>
      )}
    </div>
  );
}

type CountedFloatProps = {
  label: string;
  text: string;
  onChange: (text: string) => void;
  onSubmit: () => void;
  /** Null when there is nothing to compare with. */
  difference: number | null;
};

function CountedFloat({ label, text, onChange, onSubmit, difference }: CountedFloatProps) {
  const { translator } = useLanguage();
  const { formatAmount } = useCurrency();
  return (
    <div className="grid gap-1">
      <MoneyField
        autoFocus
        label={label}
        text={text}
        onTextChange={onChange}
        onKeyDown={onEnter(onSubmit)}
      />
      {difference !== null && (
        <p className={cn('text-sm', getDifferenceColorClass(difference))}>
          {translator('Cash.openDayDifference')}: {formatSigned(difference, formatAmount)}
        </p>
      )}
    </div>
  );
}

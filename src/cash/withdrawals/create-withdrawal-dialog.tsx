import { useState } from 'react';
import { MoneyField } from '../../catalog/amounts/money-field';
import { readMoney } from '../../catalog/amounts/read-money';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { notify } from '../../ui/notify';
import { Textarea } from '../../ui/textarea';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import { toLocalDate } from '../close-out-dates';
import { useOperatorName } from '../use-operator-name';
import { useCreateWithdrawal } from './use-withdrawals';

const MAX_LENGTH = 500;

/** Takes cash out of the drawer, with the reason why. */
export function CreateWithdrawalDialog({ date, onClose }: { date: string; onClose: () => void }) {
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  const operatorName = useOperatorName();
  const { mutateAsync, isPending } = useCreateWithdrawal(date);
  const { isProcessing, handleAction } = useProcessingGuard();
  const [amountText, setAmountText] = useState('');
  const [justification, setJustification] = useState('');
  const isReady = amountText !== '' && justification.trim() !== '';

  const [isAsking, setIsAsking] = useState(false);

  const record = (amount: number, allowsClosedDay: boolean) =>
    // The mutation has told why it failed; the dialog stays, with what was typed.
    mutateAsync({ amount, justification: justification.trim(), allowsClosedDay }).then(
      (isRecorded) => (isRecorded ? onClose() : setIsAsking(true)),
      () => {},
    );

  const create = () => {
    if (isPending || !isReady) return;
    const amount = readMoney(amountText);
    if (!amount) {
      notify.error(translator('Withdrawals.error'), {
        description: translator('Withdrawals.invalidAmount'),
      });
      return;
    }
    void handleAction(() => record(amount, false));
  };

  return (
    <FormDialog
      open
      onOpenChange={() => !isPending && onClose()}
      title={translator('Withdrawals.newCashWithdrawal')}
      description={`${translator('Withdrawals.enterWithdrawalDetails')} ${formatShortDate(toLocalDate(date))}`}
      onSubmit={create}
      footer={
        <>
          <Button type="button" variant="outline" disabled={isPending} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={isProcessing || !isReady}>
            {translator(isPending ? 'Global.creating' : 'Withdrawals.createWithdrawal')}
          </Button>
        </>
      }
    >
      <MoneyField
        autoFocus
        label={translator('Withdrawals.amount')}
        text={amountText}
        onTextChange={setAmountText}
      />
      <Field
        id="withdrawal-reason"
        label={translator('Withdrawals.justification')}
        note={`${justification.length}/${MAX_LENGTH} ${translator('Global.characters')}`}
      >
        <Textarea
          id="withdrawal-reason"
          rows={3}
          maxLength={MAX_LENGTH}
          placeholder={translator('Withdrawals.enterJustification')}
          value={justification}
          onChange={(event) => setJustification(event.target.value)}
        />
      </Field>
      <div className="flex justify-between gap-4 text-sm">
        <span className="text-muted-foreground">{translator('Withdrawals.withdrawnBy')}</span>
        <span>{operatorName}</span>
      </div>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setIsAsking}
        title={translator('Withdrawals.dayClosedTitle', {
          date: formatShortDate(toLocalDate(date)),
        })}
        description={translator('Withdrawals.dayClosedDescription')}
        cancelLabel={translator('Global.cancel')}
        confirmLabel={translator('Withdrawals.recordOnClosedDay')}
        isConfirming={isPending}
        onConfirm={() => !isPending && record(readMoney(amountText) ?? 0, true)}
      />
    </FormDialog>
  );
}

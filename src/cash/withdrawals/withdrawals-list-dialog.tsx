import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '../../ui/dialog';
import { RecordTable } from '../../ui/record-table';
import { StateMessage } from '../../ui/state-message';
import type { CashWithdrawal } from '../cash-day';
import { toLocalDate } from '../close-out-dates';
import type { CashDay } from '../summary/cash-summary';
import { useDeleteWithdrawal } from './use-withdrawals';

/** What was taken out of the drawer on a business date. */
export function WithdrawalsListDialog({ day, onClose }: { day: CashDay; onClose: () => void }) {
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  const [deletedId, setDeletedId] = useState<string | null>(null);
  const withdrawals = day.withdrawals.filter(({ date }) => date === day.date);
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent aria-describedby={undefined} className="max-w-3xl">
        <DialogHeader>
          <DialogTitle>
            {translator('Cash.withdrawalsFor')} {formatShortDate(toLocalDate(day.date))}
          </DialogTitle>
        </DialogHeader>
        {withdrawals.length === 0 ? (
          <StateMessage title={translator('Withdrawals.noWithdrawals')} />
        ) : (
          <WithdrawalsTable withdrawals={withdrawals} onDelete={setDeletedId} />
        )}
        {deletedId && <DeleteWithdrawalDialog id={deletedId} onClose={() => setDeletedId(null)} />}
      </DialogContent>
    </Dialog>
  );
}

type WithdrawalsTableProps = { withdrawals: CashWithdrawal[]; onDelete: (id: string) => void };

function WithdrawalsTable({ withdrawals, onDelete }: WithdrawalsTableProps) {
  const translator = useTranslator();
  const { formatDateTime } = useDateFormatter();
  const { formatAmount } = useCurrency();
  const amountOf = ({ amount }: CashWithdrawal) => (
    <span className="whitespace-nowrap font-medium text-destructive">-{formatAmount(amount)}</span>
  );
  const deleteButton = ({ id }: CashWithdrawal) => (
    <Button
      variant="ghost"
      size="icon"
      aria-label={translator('Withdrawals.deleteWithdrawal')}
      onClick={() => onDelete(id)}
    >
      <Trash2 />
    </Button>
  );
  return (
    <RecordTable
      rows={withdrawals}
      getRowKey={({ id }) => id}
      columns={[
        {
          id: 'time',
          header: translator('Global.time'),
          cell: ({ withdrawnAt }) => (
            <span className="whitespace-nowrap">{formatDateTime(withdrawnAt)}</span>
          ),
        },
        {
          id: 'amount',
          header: translator('Withdrawals.amount'),
          align: 'right',
          cell: amountOf,
        },
        {
          id: 'justification',
          header: translator('Withdrawals.justification'),
          cell: ({ justification }) => (
            <p className="max-w-56 truncate" title={justification}>
              {justification}
            </p>
          ),
        },
        {
          id: 'person',
          header: translator('Withdrawals.withdrawnBy'),
          cell: ({ withdrawnByName }) => withdrawnByName,
        },
        { id: 'actions', header: translator('Global.actions'), align: 'right', cell: deleteButton },
      ]}
      renderNarrow={(withdrawal) => (
        <div className="flex items-start gap-2">
          <div className="grid min-w-0 grow gap-1">
            <p className="break-words font-medium">{withdrawal.justification}</p>
            <p className="text-muted-foreground">
              {formatDateTime(withdrawal.withdrawnAt)} · {withdrawal.withdrawnByName}
            </p>
          </div>
          <div className="flex shrink-0 items-center gap-1">
            {amountOf(withdrawal)}
            {deleteButton(withdrawal)}
          </div>
        </div>
      )}
    />
  );
}

function DeleteWithdrawalDialog({ id, onClose }: { id: string; onClose: () => void }) {
  const translator = useTranslator();
  const { mutate, isPending } = useDeleteWithdrawal();
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={translator('Withdrawals.deleteWithdrawal')}
      description={translator('Withdrawals.deleteConfirmation')}
      cancelLabel={translator('Global.cancel')}
      confirmLabel={translator(isPending ? 'Global.deleting' : 'Global.delete')}
      confirmVariant="destructive"
      isConfirming={isPending}
      onConfirm={() => !isPending && mutate(id, { onSuccess: onClose })}
    />
  );
}

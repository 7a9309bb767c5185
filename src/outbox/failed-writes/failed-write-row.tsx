import { useState } from 'react';
import { formatDateTime } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Spinner } from '../../ui/spinner';
import { findWaitingPayment } from '../obstacles';
import type { PosOutboxEntry } from '../outbox';
import { discardUnsentWrite, retryUnsentWrite } from '../unsent-writes';
import { describeWrite } from './describe-write';
import { canSucceedAgain, explainFailure, isForGoneTab } from './explain-failure';
import { NewTabButton } from './new-tab-button';

export function FailedWriteRow({ write }: { write: PosOutboxEntry }) {
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  const [isDiscarding, setIsDiscarding] = useState(false);
  const { title, amount, lines } = describeWrite(write, translator);
  const isTrying = !write.failure;

  return (
    <li className="grid gap-2 border-b py-4 last:border-0">
      <div className="flex justify-between gap-4 font-medium">
        <h3 className="min-w-0 break-words">{title}</h3>
        {amount !== undefined && <span>{formatAmount(amount)}</span>}
      </div>
      <p className="text-muted-foreground text-sm">
        {formatDateTime(new Date(write.submittedAt), userLanguage)}
        {lines.length > 0 && ` · ${lines.join(', ')}`}
      </p>
      <p className="text-sm">
        {isTrying ? translator('Offline.tryingAgain') : explainFailure(write, translator)}{' '}
        {findWaitingPayment(write) && translator('Offline.paymentWaits')}
      </p>
      <div className="flex flex-wrap justify-end gap-2">
        <Button variant="ghost" disabled={isTrying} onClick={() => setIsDiscarding(true)}>
          {translator('Offline.discard')}
        </Button>
        {isForGoneTab(write) ? (
          <NewTabButton order={write} />
        ) : (
          canSucceedAgain(write) && (
            <Button variant="secondary" disabled={isTrying} onClick={() => retryUnsentWrite(write)}>
              {isTrying && <Spinner />}
              {translator('Global.retry')}
            </Button>
          )
        )}
      </div>
      <ConfirmDialog
        open={isDiscarding}
        onOpenChange={setIsDiscarding}
        title={translator('Offline.discardTitle')}
        description={translator('Offline.discardDescription', { name: title })}
        confirmLabel={translator('Offline.discard')}
        cancelLabel={translator('Global.cancel')}
        confirmVariant="destructive"
        onConfirm={() => discardUnsentWrite(write)}
      />
    </li>
  );
}

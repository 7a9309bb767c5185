import { useState } from 'react';
import { formatDateTime } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import type { PosOutboxEntry } from '../outbox';
import { discardUnsentWrite, retryUnsentWrite } from '../unsent-writes';
import { describeWrite, explainFailure } from './describe-write';

export function FailedWriteRow({ write }: { write: PosOutboxEntry }) {
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  const [isDiscarding, setIsDiscarding] = useState(false);
  const { title, amount, lines } = describeWrite(write, translator);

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
      <p className="text-sm">{explainFailure(write, translator)}</p>
      <div className="flex justify-end gap-2">
        <Button variant="ghost" onClick={() => setIsDiscarding(true)}>
          {translator('Offline.discard')}
        </Button>
        <Button variant="secondary" onClick={() => retryUnsentWrite(write)}>
          {translator('Global.retry')}
        </Button>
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

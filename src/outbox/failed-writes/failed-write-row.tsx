/*
 * Shows one unsent write with its reason and its ways out. The state of the write decides the
 * buttons: an order for a gone tab is offered a new one, others are offered a retry if they can
 * succeed again, and discarding is there for all of them. Discarding only opens a question first;
 * the write goes when that is confirmed.
 */
import { useState } from 'react';
import { formatDateTime } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Spinner } from '../../ui/spinner';
import { findWaitingPayment } from '../obstacles';
import type { PosOutboxEntry } from '../outbox';
import { discardUnsentWrite, retryUnsentWrite } from '../unsent-writes';
import { describeWrite } from './describe-write';
import { canSucceedAgain, explainFailure, isForGoneTab } from './explain-failure';
import { NewTabButton } from './new-tab-button';
import { UnrecordedRow } from './unrecorded-row';

export function FailedWriteRow({ write }: { write: PosOutboxEntry }) {
  const { translator, userLanguage } = useLanguage();
  const [isDiscarding, setIsDiscarding] = useState(false);
  const { title, amount, lines } = describeWrite(write, translator);
  // An entry without a failure counts as being tried. That locks both discard and retry, so
  // neither is started from here while the write is on its way, and it keeps explainFailure from
  // being asked about a failure that is not there.
  const isTrying = !write.failure;

  return (
    <UnrecordedRow
      title={title}
      amount={amount}
      facts={[formatDateTime(new Date(write.submittedAt), userLanguage), ...lines]}
      reason={
        <>
          {isTrying ? translator('Offline.tryingAgain') : explainFailure(write, translator)}{' '}
          {findWaitingPayment(write) && translator('Offline.paymentWaits')}
        </>
      }
    >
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
    </UnrecordedRow>
  );
}

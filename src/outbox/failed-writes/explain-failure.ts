/*
 * Chooses the sentence that tells the user why a write failed, and decides which ways out it has.
 * The checks run from special causes to the general refusal, and the first match wins.
 */
import { describeFailure } from '../../i18n/describe-failure';
import type { Translator } from '../../i18n/translate';
import { TAB_ALREADY_PAID, TAB_GONE } from '../failures';
import type { PosOutboxEntry } from '../outbox';
import type { FailedOrder } from '../unsent-writes';

type Failed = Pick<PosOutboxEntry, 'kind' | 'failure' | 'isHandedOver'>;

const isOrder = ({ kind }: Failed) => kind === 'addItemsToTab';

/** What it names was deleted for good. */
export const canSucceedAgain = (write: Failed) =>
  !(isOrder(write) && write.failure?.code === '23503');

export const isForGoneTab = (write: PosOutboxEntry): write is FailedOrder =>
  write.kind === 'addItemsToTab' && write.failure?.name === TAB_GONE;

export function explainFailure(write: Failed, translator: Translator) {
  const { failure, isHandedOver } = write;
  // Tested before the failure itself, so a write that was handed over gets this reason whatever
  // its failure says.
  if (isHandedOver) return translator('Offline.reasonTicketUnsure');
  if (failure?.name === TAB_GONE) return translator('Offline.reasonTabGone');
  if (failure?.name === TAB_ALREADY_PAID) return translator('Offline.reasonAlreadyPaid');
  if (!canSucceedAgain(write)) return translator('Offline.reasonProductGone');
  // A refusal of lines that carries a code falls through to the general text below, except 23503,
  // which has returned already.
  if (isOrder(write) && failure?.name === 'LINES_REFUSED' && !failure.code) {
    return translator('Offline.reasonChoicesChanged');
  }
  return translator('Offline.reasonRefused', {
    message: describeFailure(failure, translator) ?? translator('Errors.unexpectedError'),
  });
}

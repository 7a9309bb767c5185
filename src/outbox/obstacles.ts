import { type PosOutboxEntry, useOutbox } from './outbox';
import { type OfflineKind, queuesOf } from './writes';

/** Recorded without these, a payment would lack its lines, and a tax ticket its sale. */
const NEEDED: Partial<Record<OfflineKind, OfflineKind[]>> = {
  recordSaleAndCloseTab: ['createTab', 'addItemsToTab'],
  createElectronicTicket: ['recordSaleAndCloseTab'],
};

/** An earlier write that this one needs, and that has failed: a person has to decide about it first. */
function findObstacle(write: PosOutboxEntry) {
  const needed = NEEDED[write.kind];
  if (!needed) return undefined;
  const queues = queuesOf(write);
  const { entries } = useOutbox.getState();
  const place = entries.findIndex(({ id }) => id === write.id);
  return entries
    .slice(0, Math.max(place, 0))
    .find(
      (entry) => needed.includes(entry.kind) && queuesOf(entry).some((q) => queues.includes(q)),
    );
}

export const isHeldUp = (entry: PosOutboxEntry) => findObstacle(entry) !== undefined;

export const untilFree = (entry: PosOutboxEntry) =>
  new Promise<void>((resolve) => {
    const stop = useOutbox.subscribe(check);
    function check() {
      if (isHeldUp(entry)) return;
      stop();
      resolve();
    }
    check();
  });

/** The payment that waits for this write, if there is one. */
export const findWaitingPayment = ({ id }: PosOutboxEntry) =>
  useOutbox
    .getState()
    .entries.find(
      (entry) => entry.kind === 'recordSaleAndCloseTab' && findObstacle(entry)?.id === id,
    );

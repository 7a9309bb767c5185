import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { commitNow } from '../../platform/commit-now';
import { holdWindow, isWindowOpen, windowId } from '../../platform/open-windows';
import type { Paper } from '../printers/print-to-duty';

/** What an order still has to get onto paper. */
export type Ticket = {
  id: string;
  customerName: string;
  paper: Paper;
  /** Kept before its order was accepted: it is due once the order shows this moment of its acceptance. */
  awaits?: { orderId: string; acceptedAt: string };
};

type KeptTicket = Ticket & { windowId: string };

interface TicketsDatabase extends DBSchema {
  tickets: { key: string; value: KeptTicket };
}

let database: Promise<IDBPDatabase<TicketsDatabase>> | undefined;

/** Nothing when the device can't: the tickets are printed all the same. */
async function onDevice<Result>(action: (db: IDBPDatabase<TicketsDatabase>) => Promise<Result>) {
  try {
    await holdWindow();
    database ??= openDB<TicketsDatabase>('mokara-tickets', 1, {
      upgrade: (db) => void db.createObjectStore('tickets', { keyPath: 'id' }),
      terminated: () => {
        database = undefined;
      },
    });
    return await action(await database);
  } catch (error) {
    database = undefined;
    console.error('The device does not keep which tickets are being printed:', error);
    return undefined;
  }
}

/** Kept on the device, they outlive the window that prints them. */
export const ticketsOnTheWay = {
  keep: (ticket: Ticket) =>
    onDevice((db) => {
      const transaction = db.transaction('tickets', 'readwrite');
      return commitNow(transaction, transaction.store.put({ ...ticket, windowId }));
    }),

  forget: ({ id }: Ticket) => onDevice((db) => db.delete('tickets', id)),

  /** Those of orders of which this device doesn't know whether they were accepted. */
  awaiting: async () =>
    ((await onDevice((db) => db.getAll('tickets'))) ?? []).filter(({ awaits }) => awaits),

  /** Whether this window prints it: of all that hear of the acceptance, the first does. */
  claim: async ({ awaits, ...ticket }: Ticket) => {
    if (!awaits) return true;
    const isFirst = await onDevice(async (db) => {
      const { store, done } = db.transaction('tickets', 'readwrite');
      const isAwaiting = (await store.get(ticket.id))?.awaits !== undefined;
      if (isAwaiting) await store.put({ ...ticket, windowId });
      await done;
      return isAwaiting;
    });
    return isFirst !== false;
  },

  /** What closed windows have left is this one's from now on. */
  takeOver: async () => {
    const left: Ticket[] = [];
    await onDevice(async (db) => {
      for (const ticket of await db.getAll('tickets')) {
        if (ticket.awaits || ticket.windowId === windowId) continue;
        if (await isWindowOpen(ticket.windowId)) continue;
        const { store, done } = db.transaction('tickets', 'readwrite');
        // A third window may have been faster.
        const isLeft = (await store.get(ticket.id))?.windowId === ticket.windowId;
        if (isLeft) await store.put({ ...ticket, windowId });
        await done;
        if (isLeft) left.push(ticket);
      }
    });
    return left;
  },
};

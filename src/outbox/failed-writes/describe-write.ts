import type { Translator } from '../../i18n/translate';
import type { PosOutboxEntry } from '../outbox';

type Description = { title: string; amount?: number; lines: string[] };

/** What somebody needs to know to enter it by hand, if it comes to that. */
export function describeWrite(write: PosOutboxEntry, translator: Translator): Description {
  switch (write.kind) {
    case 'createTab': {
      const { customerName: name } = write.variables;
      return { title: translator('Offline.failedOpening', { name }), lines: [] };
    }
    case 'addItemsToTab': {
      const { items, dispatchReprint } = write.variables;
      const name = dispatchReprint?.customerName;
      return {
        title: translator('Offline.failedOrder', { name }),
        lines: items.map(({ quantity, product }) => `${quantity} × ${product.name}`),
      };
    }
    case 'recordSaleAndCloseTab': {
      const { customerName: name, total, tip = 0 } = write.variables;
      return {
        title: translator('Offline.failedPayment', { name }),
        amount: total + tip,
        lines: [],
      };
    }
    case 'createElectronicTicket':
      return { title: translator('Offline.failedTicket'), lines: [] };
    case 'mailAdmins':
      return { title: translator('Offline.failedMail'), lines: [] };
    default:
      // A move or a change that was refused is taken back at once, and never waits here.
      return { title: write.kind, lines: [] };
  }
}

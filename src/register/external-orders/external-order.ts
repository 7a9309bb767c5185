import type { Tab } from '../../tabs/tab';

/** What guests order through other programs, and how far it is. */
export type ExternalOrderStatus =
  'pending' | 'accepted' | 'preparing' | 'ready' | 'completed' | 'cancelled';

/** Whoever wants an invoice in their name. */
type InvoiceBuyer = {
  identification?: string;
  name?: string;
  email?: string;
  identificationType?: string;
  activityCode?: string;
  address?: { province?: string; canton?: string; district?: string; other?: string };
  phone?: { countryCode?: string; number?: string };
};

/** What the other program tells beside the lines; it may keep more here than is known. */
export type ExternalOrderMetadata = {
  customer_phone?: string;
  orderType?: 'pickup' | 'delivery';
  /** Anything but "counter" was paid in the other program. */
  paymentLocation?: string;
  invoice?: InvoiceBuyer;
  acceptedAt?: string;
  estimatedPrepMinutes?: number;
};

export type ExternalOrder = Tab & {
  externalOrderStatus: ExternalOrderStatus;
  externalOrderId?: string;
  externalMetadata: ExternalOrderMetadata;
};

/** Until it is accepted, an order from outside concerns neither the kitchen nor the bar. */
export const awaitsAcceptance = (tab: Tab) =>
  'externalOrderStatus' in tab && tab.externalOrderStatus === 'pending';

export const hasCompleteInvoiceData = (buyer?: InvoiceBuyer) =>
  [buyer?.identification, buyer?.name, buyer?.email].every((text) => Boolean(text?.trim()));

const COSTA_RICA_OFFSET_MS = 6 * 60 * 60 * 1000;

/** The wall clock of Costa Rica, which knows no summer time. */
export const formatCostaRicaTimestamp = (moment: Date) =>
  new Date(moment.getTime() - COSTA_RICA_OFFSET_MS).toISOString().replace('Z', '-06:00');

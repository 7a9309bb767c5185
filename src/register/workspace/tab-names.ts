import { format } from 'date-fns';
import { plainText } from '../../i18n/plain-text';
import { currentTime } from '../../platform/clock';
import type { Tab } from '../../tabs/tab';

/** In every language: a quick sale may have been opened on another device. */
export const QUICK_SALE_NAME_PREFIXES = ['Quick Sale', 'Venta Rápida'];

/** "21/12 6:07 PM", which tells apart tabs that nobody has named. */
export const nameStamp = (time = currentTime()) => format(time, 'dd/MM h:mm a');

export const isQuickSaleName = (name: string | null | undefined, extraPrefix?: string) =>
  [...QUICK_SALE_NAME_PREFIXES, extraPrefix].some((prefix) => prefix && name?.startsWith(prefix));

/** Tabs from before quick sales were marked are known by their name. */
export const isQuickSaleTab = (
  tab: Pick<Tab, 'isQuickSale' | 'customerName'> | null | undefined,
  extraPrefix?: string,
) => (tab ? (tab.isQuickSale ?? isQuickSaleName(tab.customerName, extraPrefix)) : false);

/** The database keeps no more letters: a tab with a longer name would never be recorded. */
export const LONGEST_TAB_NAME = 255;

export const isNonBlankName = (name: string) => name.trim() !== '';

/** "José  Mora" and "jose mora" are one customer to whoever reads the list. */
const compared = (name: string) => plainText(name).replace(/\s+/g, ' ').trim();

export const hasOpenTabWithCustomerName = (
  name: string,
  tabs: Pick<Tab, 'customerName' | 'isOpen'>[],
) => tabs.some((tab) => tab.isOpen && compared(tab.customerName) === compared(name));

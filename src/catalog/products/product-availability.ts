import { currentTime } from '../../platform/clock';
import type { Product } from './product';

/** Whether the register offers a product: it is on sale, and its category is shown there. */
export const isForSale = ({ isEnabled, productCategory }: Product) =>
  isEnabled !== false && (productCategory?.showInSales ?? true);

const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

const formatters = new Map<string, Intl.DateTimeFormat>();

/** Making one takes longer than filtering the whole menu with it. */
function weekdayFormatter(timeZone: string) {
  const known = formatters.get(timeZone);
  if (known) return known;
  const formatter = new Intl.DateTimeFormat('en-US', { weekday: 'long', timeZone });
  formatters.set(timeZone, formatter);
  return formatter;
}

/** The weekday at the restaurant, 0 for Sunday, wherever the device thinks it is. */
export function getOrganizationWeekday(timeZone: string | undefined, now = currentTime()) {
  if (!timeZone?.trim()) return now.getUTCDay();
  try {
    return WEEKDAYS.indexOf(weekdayFormatter(timeZone.trim()).format(now));
  } catch (error) {
    console.error('Error getting organization weekday:', error);
    return now.getUTCDay();
  }
}

export const isAvailableOnWeekday = (
  { availableWeekdays }: Pick<Product, 'availableWeekdays'>,
  timeZone: string | undefined,
  now = currentTime(),
) => !availableWeekdays || availableWeekdays.includes(getOrganizationWeekday(timeZone, now));

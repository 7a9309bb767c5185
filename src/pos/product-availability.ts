import type { Product } from './product';

/** Whether the register offers a product: it is on sale, and its category is shown there. */
export const isForSale = ({ isEnabled, productCategory }: Product) =>
  isEnabled !== false && (productCategory?.showInSales ?? true);

const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** The weekday at the restaurant, 0 for Sunday, wherever the device thinks it is. */
export function getOrganizationWeekday(timeZone: string | undefined, now = new Date()) {
  if (!timeZone?.trim()) return now.getUTCDay();
  try {
    const name = now.toLocaleDateString('en-US', { weekday: 'long', timeZone: timeZone.trim() });
    return WEEKDAYS.indexOf(name);
  } catch (error) {
    console.error('Error getting organization weekday:', error);
    return now.getUTCDay();
  }
}

export const isAvailableOnWeekday = (
  { availableWeekdays }: Pick<Product, 'availableWeekdays'>,
  timeZone: string | undefined,
  now = new Date(),
) => !availableWeekdays || availableWeekdays.includes(getOrganizationWeekday(timeZone, now));

import { endOfDay, isSameDay, startOfDay, startOfMonth } from 'date-fns';
import { currentTime } from '../../platform/clock';
import { toBusinessDay } from '../../tabs/business-day';

export type SalesDateMode = 'single' | 'range';

/** The days that the page shows, the first and the last one included. */
export type SalesPeriod = { mode: SalesDateMode; from: Date; to: Date };

export const onDay = (day: Date): SalesPeriod => ({
  mode: 'single',
  from: startOfDay(day),
  to: endOfDay(day),
});

export function today(now = currentTime()): SalesPeriod {
  const to = toBusinessDay(now);
  return { ...onDay(to), to };
}

/** A single day becomes the month until that day; a range leaves its last day. */
export function changeDateMode(period: SalesPeriod, mode: SalesDateMode, now = currentTime()) {
  if (mode === period.mode) return period;
  if (mode === 'single') return onDay(period.to);
  const isOneDay = isSameDay(period.from, period.to);
  return { ...period, mode, from: isOneDay ? startOfMonth(toBusinessDay(now)) : period.from };
}

const ofDevice = new Intl.DateTimeFormat(undefined, { dateStyle: 'long' });

/** "3 de diciembre de 2026 - 5 de diciembre de 2026", by default as the device writes dates. */
export const describePeriod = (
  { mode, from, to }: SalesPeriod,
  write: (day: Date) => string = (day) => ofDevice.format(day),
) => (mode === 'range' ? `${write(from)} - ${write(to)}` : write(from));

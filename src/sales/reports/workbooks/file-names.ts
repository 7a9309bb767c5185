/*
 * Writes dates for reports: day keys in file names, day/month/year in the sheets.
 */
import { format } from 'date-fns';
import { toDayKey } from '../sales-range';

export const reportFileName = (prefix: string, from: Date, to: Date, ending = 'xlsx') =>
  `${prefix}_${toDayKey(from)}_${toDayKey(to)}.${ending}`;

export const dayText = (day: Date) => format(day, 'dd/MM/yyyy');

/**
 * Names both ends, even when they are the same day.
 */
export const periodText = (from: Date, to: Date) => `${dayText(from)} - ${dayText(to)}`;

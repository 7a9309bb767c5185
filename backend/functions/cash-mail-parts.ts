import { z } from 'zod';
import { formatSigned } from '../../src/cash/money';
import { formatLongDate, parseLocalDate } from '../../src/i18n/dates';
import { formatCurrency } from '../../src/session/currency';
import type { Tone } from './mail-page';

export const text = z.string().max(10_000);
export const maybeText = text.nullish();
export const amount = z.number().nullish();

/** What the mails of a close-out and of an opening both say. */
export const common = {
  /** Whoever got no answer sends the same mail again. */
  id: z.uuid().optional(),
  date: text,
  organizationName: text,
  recipientEmails: z.array(z.email().max(300)).min(1).max(100),
};

export const toneOf = (difference: number): Tone =>
  difference === 0 ? 'good' : difference > 0 ? 'high' : 'low';

export const signed = (value: number, currency?: string | null) =>
  formatSigned(value, (size) => formatCurrency(size, currency));

export const dayName = (date: string) => {
  const day = parseLocalDate(date);
  return day ? formatLongDate(day, 'es') : date;
};

export const noteOf = (label: string, note: string | null | undefined): [string, string][] =>
  note?.trim() ? [[label, note.trim()]] : [];

import { differenceInCalendarDays, format, isValid, parseISO } from 'date-fns';
import { enUS, es } from 'date-fns/locale';

type Language = string;

const inLanguage = <T>(language: Language, choices: { es: T; en: T }) =>
  language === 'es' ? choices.es : choices.en;

export const formatDateLocalized = (date: Date, pattern: string, language: Language) =>
  format(date, pattern, { locale: inLanguage(language, { es, en: enUS }) });

const formatter = (patterns: { es: string; en: string }) => (date: Date, language: Language) =>
  formatDateLocalized(date, inLanguage(language, patterns), language);

export const formatShortDate = formatter({ es: 'dd/MM/yyyy', en: 'MM/dd/yyyy' });
export const formatLongDate = formatter({ es: "d 'de' MMMM 'de' yyyy", en: 'MMMM d, yyyy' });
export const formatDateTime = formatter({ es: 'dd/MM/yyyy HH:mm', en: 'MM/dd/yyyy HH:mm' });
export const formatTime = formatter({ es: 'HH:mm', en: 'HH:mm' });

const NEARBY_DAYS = {
  '-1': { es: 'Ayer', en: 'Yesterday' },
  '0': { es: 'Hoy', en: 'Today' },
  '1': { es: 'Mañana', en: 'Tomorrow' },
};

export function formatRelativeDay(date: Date, language: Language) {
  const days = String(differenceInCalendarDays(date, new Date()));
  return days in NEARBY_DAYS
    ? inLanguage(language, NEARBY_DAYS[days as keyof typeof NEARBY_DAYS])
    : formatShortDate(date, language);
}

const validOrNone = (date: Date) => (isValid(date) ? date : undefined);

// Without this test a lone "20" would read as the year 2000.
const readIso = (text: string) =>
  /^\d{4}-\d{2}-\d{2}/.test(text) ? validOrNone(parseISO(text)) : undefined;

/** Reads a stored time, in the backend's own form too ("2024-05-01 10:00:00+00"). */
export function parseTimestamp(value: string | Date | null | undefined) {
  if (!value) return undefined;
  return value instanceof Date ? validOrNone(value) : readIso(value.trim());
}

/** Reads a date as midnight here; `new Date` would give midnight UTC, which is yesterday in Costa Rica. */
export function parseLocalDate(value: string) {
  const text = value.trim();
  const date = /^(\d{4})(-?)(\d{2})\2(\d{2})$/.exec(text);
  return date ? new Date(Number(date[1]), Number(date[3]) - 1, Number(date[4])) : readIso(text);
}

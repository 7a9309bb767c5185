import type { DayPickerLocale } from 'react-day-picker';
import { enUS } from 'react-day-picker/locale/en-US';
import { es } from 'react-day-picker/locale/es';
import { useLanguage } from '../i18n/language-context';

/** How the person's language writes dates, and what it calls the parts of a calendar. */
export const useDateLocale = (): DayPickerLocale =>
  useLanguage().userLanguage === 'es' ? es : enUS;

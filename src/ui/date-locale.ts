import type { Locale } from 'date-fns';
import { enUS } from 'date-fns/locale/en-US';
import { es } from 'date-fns/locale/es';
import { useLanguage } from '../i18n/language-context';

/** How the person's language writes dates. */
export const useDateLocale = (): Locale => (useLanguage().userLanguage === 'es' ? es : enUS);

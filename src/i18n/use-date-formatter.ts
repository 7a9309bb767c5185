/*
 * Binds the functions of ./dates to the current userLanguage, so that callers pass only the date,
 * and a pattern for formatDate. The bundle is memoized on that language: its functions keep their
 * identity from render to render and are replaced together when the language changes.
 */
import { useMemo } from 'react';
import {
  formatDateLocalized,
  formatDateTime,
  formatLongDate,
  formatRelativeDay,
  formatShortDate,
  formatTime,
} from './dates';
import { useLanguage } from './language-context';

/** Dates and times as people write them in the language of the screens. */
export function useDateFormatter() {
  const { userLanguage } = useLanguage();
  return useMemo(
    () => ({
      formatDate: (date: Date, pattern: string) => formatDateLocalized(date, pattern, userLanguage),
      formatShortDate: (date: Date) => formatShortDate(date, userLanguage),
      formatLongDate: (date: Date) => formatLongDate(date, userLanguage),
      formatDateTime: (date: Date) => formatDateTime(date, userLanguage),
      formatTime: (date: Date) => formatTime(date, userLanguage),
      formatRelativeDate: (date: Date) => formatRelativeDay(date, userLanguage),
    }),
    [userLanguage],
  );
}

import { formatDateLocalized, formatDateTime } from '../../i18n/dates';
import type { Language } from '../../i18n/languages';
import type { Translator } from '../../i18n/translate';
import type { AttendanceEvent, AttendanceMark } from './attendance-log';

export const formatMarkTime = (time: Date, language: Language) =>
  formatDateLocalized(time, language === 'es' ? 'hh:mm aaaa' : 'hh:mm a', language);

export const eventKey = (event: AttendanceEvent) =>
  event === 'clock_in' ? 'Logs.clockIn' : 'Logs.clockOut';

const KIND_KEYS = {
  biometric: 'Logs.biometricMarkBadge',
  pin: 'Logs.pinMarkBadge',
  manual: 'Logs.manualMarkBadge',
} as const;

/** How somebody proved that they were there; "manual" if an admin said so. */
export function getMarkKind(mark: AttendanceMark): keyof typeof KIND_KEYS {
  if (mark.verificationMethod === 'pin') return 'pin';
  const isEntered = mark.editedBy !== null && mark.confidenceScore === null;
  return mark.verificationMethod === null && isEntered ? 'manual' : 'biometric';
}

export const markKindKey = (mark: AttendanceMark) => KIND_KEYS[getMarkKind(mark)];

/** Who changed a mark, when, from which time, and why. */
export function describeMarkEdit(mark: AttendanceMark, translator: Translator, language: Language) {
  const { deletedAt, editedByName, editedAt, eventTime, originalEventTime, editNote } = mark;
  const name = editedByName || translator('Global.unknown');
  return [
    translator(deletedAt ? 'Logs.deletedByTooltip' : 'Logs.editedByTooltip', { name }),
    editedAt && formatDateTime(editedAt, language),
    // The database's times are finer than ours: it also keeps one of which only the type was corrected.
    originalEventTime &&
      originalEventTime.getTime() !== eventTime.getTime() &&
      translator('Logs.originalTimeTooltip', { time: formatMarkTime(originalEventTime, language) }),
    editNote && translator('Logs.editReasonTooltip', { reason: editNote }),
  ]
    .filter(Boolean)
    .join(' · ');
}

export const describeDeletedMark = (
  mark: AttendanceMark,
  translator: Translator,
  language: Language,
) => {
  const time = formatMarkTime(mark.eventTime, language);
  const edit = describeMarkEdit(mark, translator, language);
  return `${translator(eventKey(mark.eventType))} ${time} · ${edit}`;
};

/*
 * Builds attendance logs for tests, by default verified by face and unedited; the fields in
 * changed are spread last and so win.
 */
import type { AttendanceEvent, AttendanceLog } from './attendance-log';

/**
 * Rises with each call, so ids differ between marks: mark-1, mark-2.
 */
let number = 0;

/** A mark of Ana's, at a local time such as "2026-12-21 08:00". */
export const markAt = (
  time: string,
  eventType: AttendanceEvent,
  changed: Partial<AttendanceLog> = {},
): AttendanceLog => ({
  id: `mark-${++number}`,
  eventType,
  eventTime: new Date(time.replace(' ', 'T')),
  confidenceScore: 99,
  verificationMethod: 'face',
  editedBy: null,
  editedAt: null,
  editNote: null,
  originalEventTime: null,
  deletedAt: null,
  person: { kind: 'member', id: 'ana' },
  personName: 'Ana',
  ...changed,
});

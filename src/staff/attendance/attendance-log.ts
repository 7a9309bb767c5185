import type { Row } from '../../data/rows';
import type { Person } from '../person';

export type AttendanceEvent = 'clock_in' | 'clock_out';

/** One clock-in or clock-out, with what was done to it since. */
export interface AttendanceMark {
  id: string;
  eventType: AttendanceEvent;
  eventTime: Date;
  /** How sure the face service was, in percent. */
  confidenceScore: number | null;
  /** Null for a mark that was entered by hand. */
  verificationMethod: 'face' | 'pin' | null;
  editedBy: string | null;
  editedByName?: string;
  editedAt: Date | null;
  editNote: string | null;
  /** When the mark was really taken, if its time was corrected. */
  originalEventTime: Date | null;
  deletedAt: Date | null;
}

export interface AttendanceLog extends AttendanceMark {
  person: Person;
  /** Empty when it cannot be found. */
  personName: string;
}

const toDate = (value: string | null) => (value === null ? null : new Date(value));

type LogRow = Row<'attendance_logs'> & { simple_user?: { username: string } | null };

export const toAttendanceLog = (
  row: LogRow,
  names: ReadonlyMap<string, string>,
): AttendanceLog => ({
  id: row.id,
  eventType: row.event_type === 'clock_out' ? 'clock_out' : 'clock_in',
  eventTime: new Date(row.event_time),
  confidenceScore: row.confidence_score === null ? null : Number(row.confidence_score),
  verificationMethod: row.verification_method as AttendanceMark['verificationMethod'],
  editedBy: row.edited_by,
  editedByName: names.get(row.edited_by ?? ''),
  editedAt: toDate(row.edited_at),
  editNote: row.edit_note,
  originalEventTime: toDate(row.original_event_time),
  deletedAt: toDate(row.deleted_at),
  person: row.user_id
    ? { kind: 'member', id: row.user_id }
    : { kind: 'simple', id: row.simple_user_id ?? 'unknown' },
  personName: (row.user_id ? names.get(row.user_id) : row.simple_user?.username) ?? '',
});

import { readAllPages } from '../../data/read-all-pages';
import { getProfilesMapByIds } from '../../data/read-names';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { getUserAgent } from '../../platform/environment';
import { type Person, personColumn, personColumns } from '../person';
import { type AttendanceEvent, type AttendanceLog, toAttendanceLog } from './attendance-log';

export interface ClockEvent {
  /** Made by the device: sent again after a lost answer, it is still one mark. */
  id: string;
  person: Person;
  eventType: AttendanceEvent;
  verificationMethod: 'face' | 'pin';
  /** Of a face; a PIN has none. */
  confidenceScore?: number;
}

export interface MarkChange {
  id: string;
  eventType: AttendanceEvent;
  eventTime: Date;
  note: string;
}

export interface ManualMark extends MarkChange {
  person: Person;
}

const RECORDED_ALREADY = '23505';

class NotApplied extends Error {
  /** Row security hides what it forbids; the code is that of an open refusal. */
  readonly code = '42501';
}

type LogRow = Row<'attendance_logs'>;

const withNames = async (rows: LogRow[]): Promise<AttendanceLog[]> => {
  const ids = rows.flatMap(({ user_id, edited_by }) => [user_id, edited_by]);
  const names = await getProfilesMapByIds([...new Set(ids)].filter((id) => id !== null));
  return rows.map((row) => toAttendanceLog(row, names));
};

async function changed(what: string, rows: LogRow[]): Promise<AttendanceLog> {
  const [log] = await withNames(rows);
  if (log) return log;
  throw new NotApplied(`Attendance log ${what} was not applied`);
}

/** Clock-ins and clock-outs. None is ever removed: a deleted one stays, and says who deleted it. */
export const attendanceLogsService = {
  /** The newest first, deleted ones too. `onProgress` hears how many have arrived so far. */
  async getLogs(
    organizationId: string,
    from: Date,
    to: Date,
    onProgress?: (count: number) => void,
  ): Promise<AttendanceLog[]> {
    const rows = await readAllPages((start, end) => {
      onProgress?.(start);
      return getBackendClient()
        .from('attendance_logs')
        .select('*, simple_user:simple_users(username)')
        .eq('organization_id', organizationId)
        .gte('event_time', from.toISOString())
        .lte('event_time', to.toISOString())
        .order('event_time', { ascending: false })
        .order('id', { ascending: false })
        .range(start, end);
    });
    return withNames(rows);
  },

  async getLastLog(organizationId: string, person: Person) {
    const { data } = await getBackendClient()
      .from('attendance_logs')
      .select('event_type, event_time')
      .eq('organization_id', organizationId)
      .eq(personColumn(person), person.id)
      .is('deleted_at', null)
      .order('event_time', { ascending: false })
      .limit(1)
      .throwOnError();
    const [last] = data;
    if (!last) return null;
    return {
      eventType: last.event_type as AttendanceEvent,
      eventTime: new Date(last.event_time),
    };
  },

  /** The backend's clock gives the time: a tablet's may be wrong, or set wrong. */
  async logEvent(organizationId: string, event: ClockEvent) {
    const { error } = await getBackendClient()
      .from('attendance_logs')
      .insert({
        id: event.id,
        organization_id: organizationId,
        ...personColumns(event.person),
        event_type: event.eventType,
        verification_method: event.verificationMethod,
        confidence_score:
          event.verificationMethod === 'face' ? (event.confidenceScore ?? null) : null,
        user_agent: getUserAgent(),
      });
    if (error && error.code !== RECORDED_ALREADY) throw error;
  },

  async deleteLog(organizationId: string, mark: { id: string; note: string }) {
    const note = mark.note.trim();
    const logs = () => getBackendClient().from('attendance_logs');
    const { data: deleted } = await logs()
      .update({ deleted_at: new Date().toISOString(), edit_note: note })
      .eq('id', mark.id)
      .eq('organization_id', organizationId)
      .is('deleted_at', null)
      .select()
      .throwOnError();
    if (deleted.length > 0) return changed('deletion', deleted);
    // Deleted before with this very note: only the answer was lost.
    const { data: before } = await logs()
      .select()
      .match({ id: mark.id, organization_id: organizationId, edit_note: note })
      .not('deleted_at', 'is', null)
      .throwOnError();
    return changed('deletion', before);
  },

  async updateLog(organizationId: string, { id, eventType, eventTime, note }: MarkChange) {
    const { data } = await getBackendClient()
      .from('attendance_logs')
      .update({
        event_type: eventType,
        event_time: eventTime.toISOString(),
        edit_note: note.trim(),
      })
      .eq('id', id)
      .eq('organization_id', organizationId)
      .select()
      .throwOnError();
    return changed('update', data);
  },

  async addManualLog(organizationId: string, editedBy: string, mark: ManualMark) {
    const client = getBackendClient();
    const { error } = await client.from('attendance_logs').insert({
      id: mark.id,
      organization_id: organizationId,
      ...personColumns(mark.person),
      event_type: mark.eventType,
      event_time: mark.eventTime.toISOString(),
      edited_by: editedBy,
      edit_note: mark.note.trim(),
      user_agent: getUserAgent(),
    });
    // Its answer was lost, and it may have been corrected since.
    if (error?.code === RECORDED_ALREADY) {
      return attendanceLogsService.updateLog(organizationId, mark);
    }
    if (error) throw error;
    const { data } = await client.from('attendance_logs').select().eq('id', mark.id).throwOnError();
    return changed('addition', data);
  },
};

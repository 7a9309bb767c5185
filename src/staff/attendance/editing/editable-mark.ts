import { format } from 'date-fns';
import { generateUuid } from '../../../platform/uuid';
import type { AttendanceEvent, AttendanceMark } from '../attendance-log';

/** A row of the editor: a mark as it will be, beside what is recorded. */
export interface EditableMark {
  /** Of the mark itself, also of one still to be recorded: saved twice, it is there once. */
  id: string;
  eventType: AttendanceEvent;
  /** "2026-12-21" and "08:00". */
  dateStr: string;
  timeStr: string;
  /** What these two were written from, with its seconds. */
  openedAt: Date;
  /** None for a new mark. */
  recorded?: AttendanceMark;
  isMarkedForDeletion: boolean;
}

const writeTime = (time: Date) => ({
  dateStr: format(time, 'yyyy-MM-dd'),
  timeStr: format(time, 'HH:mm'),
});

export const toEditableMark = (mark: AttendanceMark): EditableMark => ({
  id: mark.id,
  eventType: mark.eventType,
  ...writeTime(mark.eventTime),
  openedAt: mark.eventTime,
  recorded: mark,
  isMarkedForDeletion: false,
});

export const newMark = (eventType: AttendanceEvent, time: Date): EditableMark => ({
  id: generateUuid(),
  eventType,
  ...writeTime(time),
  openedAt: time,
  isMarkedForDeletion: false,
});

/** Null for what no calendar or clock shows, such as the 30th of February. */
export function parseStrictDateTime(dateStr: string, timeStr: string): Date | null {
  const date = /^(\d{4})-(\d\d)-(\d\d)$/.exec(dateStr);
  const time = /^(\d\d):(\d\d)$/.exec(timeStr);
  if (!date || !time) return null;
  const [year = 0, month = 0, day = 0] = date.slice(1).map(Number);
  const [hour = 0, minute = 0] = time.slice(1).map(Number);
  if (hour > 23 || minute > 59) return null;
  const parsed = new Date(year, month - 1, day, hour, minute);
  return parsed.getMonth() === month - 1 && parsed.getDate() === day ? parsed : null;
}

function isTimeTyped({ openedAt, dateStr, timeStr }: EditableMark) {
  const initial = writeTime(openedAt);
  return dateStr !== initial.dateStr || timeStr !== initial.timeStr;
}

export const isTimeChanged = (mark: EditableMark) => !mark.recorded || isTimeTyped(mark);

export const isChanged = (mark: EditableMark) =>
  mark.isMarkedForDeletion || isTimeChanged(mark) || mark.eventType !== mark.recorded?.eventType;

/** An untouched time keeps its seconds: within one minute, they tell what came first. */
export const resolveMarkTime = (mark: EditableMark): Date | null =>
  isTimeTyped(mark) ? parseStrictDateTime(mark.dateStr, mark.timeStr) : mark.openedAt;

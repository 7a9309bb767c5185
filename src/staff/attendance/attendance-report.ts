import { endOfDay, startOfDay } from 'date-fns';
import type { Person } from '../person';
import type { AttendanceLog, AttendanceMark } from './attendance-log';

/** One stay at work. Somebody who forgot to mark lacks one of the sides. */
export interface AttendanceSession {
  clockIn: AttendanceMark | null;
  clockOut: AttendanceMark | null;
  /** Whole minutes; 0 while a side is missing. */
  durationMinutes: number;
  isIncomplete: boolean;
  /** It went on past midnight. */
  isNextDay: boolean;
}

interface Worker {
  person: Person;
  userName: string;
  totalMinutes: number;
}

export interface AttendanceUserTotal extends Worker {
  incompleteSessions: number;
}

export interface AttendanceDayUser extends Worker {
  sessions: AttendanceSession[];
  incompleteCount: number;
  deletedMarks: AttendanceMark[];
}

export interface AttendanceDay {
  date: Date;
  users: AttendanceDayUser[];
}

export interface AttendanceReport {
  /** The newest first. */
  days: AttendanceDay[];
  userTotals: AttendanceUserTotal[];
}

const MINUTE_MS = 60_000;

function toSession(clockIn: AttendanceMark | null, clockOut: AttendanceMark | null) {
  const isComplete = clockIn !== null && clockOut !== null;
  const worked = isComplete ? clockOut.eventTime.getTime() - clockIn.eventTime.getTime() : 0;
  return {
    clockIn,
    clockOut,
    durationMinutes: Math.floor(worked / MINUTE_MS),
    isIncomplete: !isComplete,
    isNextDay: isComplete && startOfDay(clockOut.eventTime) > startOfDay(clockIn.eventTime),
  };
}

/** Pairs each clock-in with the clock-out that follows it. The marks come in the order of time. */
function pairMarks(marks: AttendanceMark[]): AttendanceSession[] {
  const sessions: AttendanceSession[] = [];
  let open: AttendanceMark | null = null;
  for (const mark of marks) {
    if (mark.eventType === 'clock_in') {
      if (open) sessions.push(toSession(open, null));
      open = mark;
    } else {
      sessions.push(toSession(open, mark));
      open = null;
    }
  }
  if (open) sessions.push(toSession(open, null));
  return sessions;
}

const byName = (one: Worker, other: Worker) => one.userName.localeCompare(other.userName);

/**
 * The hours of everybody in a period. The logs reach a day further on each side: a night shift that
 * began the evening before would otherwise seem to lack its clock-in.
 */
export function buildAttendanceReport(
  logs: AttendanceLog[],
  from: Date,
  to: Date,
  unknownName: string,
): AttendanceReport {
  const [start, end] = [startOfDay(from), endOfDay(to)];
  const isInside = (time: Date) => time >= start && time <= end;
  // Marks of the same moment keep the order in which they were read.
  const inOrder = logs.toSorted((a, b) => a.eventTime.getTime() - b.eventTime.getTime());
  const people = new Map<string, AttendanceLog[]>();
  for (const log of inOrder) {
    const own = people.get(log.person.id);
    if (own) own.push(log);
    else people.set(log.person.id, [log]);
  }
  const days = new Map<number, AttendanceDayUser[]>();
  const userTotals: AttendanceUserTotal[] = [];

  for (const personLogs of people.values()) {
    const [{ person, personName }] = personLogs as [AttendanceLog];
    const who = { person, userName: personName || unknownName };
    const ownDays = new Map<number, AttendanceDayUser>();
    const dayOf = (time: Date) => {
      const day = startOfDay(time).getTime();
      const known = ownDays.get(day);
      if (known) return known;
      const fresh = { ...who, sessions: [], totalMinutes: 0, incompleteCount: 0, deletedMarks: [] };
      ownDays.set(day, fresh);
      days.set(day, [...(days.get(day) ?? []), fresh]);
      return fresh;
    };

    const live = personLogs.filter(({ deletedAt }) => deletedAt === null);
    const sessions = pairMarks(live).filter((session) => isInside(beginOf(session)));
    for (const session of sessions) {
      const day = dayOf(beginOf(session));
      day.sessions.push(session);
      day.totalMinutes += session.durationMinutes;
      if (session.isIncomplete) day.incompleteCount += 1;
    }
    for (const log of personLogs) {
      if (log.deletedAt && isInside(log.eventTime)) dayOf(log.eventTime).deletedMarks.push(log);
    }
    if (sessions.length === 0) continue;
    userTotals.push({
      ...who,
      totalMinutes: sessions.reduce((sum, session) => sum + session.durationMinutes, 0),
      incompleteSessions: sessions.filter(({ isIncomplete }) => isIncomplete).length,
    });
  }
  return {
    days: [...days]
      .sort(([one], [other]) => other - one)
      .map(([day, users]) => ({ date: new Date(day), users: users.sort(byName) })),
    userTotals: userTotals.sort(byName),
  };
}

/** A session belongs to the day on which it began. */
const beginOf = ({ clockIn, clockOut }: AttendanceSession) =>
  (clockIn ?? clockOut)?.eventTime ?? new Date(0);

/** The marks of a person's day, in the order of time. */
export const getSessionLogs = ({ sessions }: AttendanceDayUser): AttendanceMark[] =>
  sessions
    .flatMap(({ clockIn, clockOut }) => [clockIn, clockOut])
    .filter((mark) => mark !== null)
    .sort((a, b) => a.eventTime.getTime() - b.eventTime.getTime());

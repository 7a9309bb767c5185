import { endOfDay, isSameDay, set, startOfDay } from 'date-fns';
import type { AttendanceEvent } from '../attendance-log';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

interface TimedMark {
  id: string;
  eventType: AttendanceEvent;
  time: Date;
}

/** The side that a session lacks, and when it may have been. */
export interface MissingMarkSuggestion {
  /** The side that is there. */
  anchor: TimedMark;
  missingType: AttendanceEvent;
  suggestedTime: Date;
}

/** 23:59:00, the last minute that a time field can show. */
const lastMinuteOf = (day: Date) => set(endOfDay(day), { seconds: 0, milliseconds: 0 }).getTime();

/** As near to the wanted time as the neighbours leave room; without room, at the anchor itself. */
function within(lower: number, upper: number, wanted: number, anchor: Date, now: Date) {
  const time = lower <= upper ? Math.min(Math.max(wanted, lower), upper) : anchor.getTime();
  return new Date(Math.min(time, now.getTime()));
}

/** A clock-in an hour before a clock-out that has none. */
function clockInBefore(anchor: Date, previous: Date | undefined, now: Date) {
  const dayStart = startOfDay(anchor).getTime();
  const lower = previous ? Math.max(dayStart, previous.getTime() + MINUTE_MS) : dayStart;
  const upper = Math.max(dayStart, anchor.getTime() - MINUTE_MS);
  return within(lower, upper, anchor.getTime() - HOUR_MS, anchor, now);
}

/** A clock-out an hour after a clock-in that has none. */
function clockOutAfter(anchor: Date, next: Date | undefined, now: Date) {
  const dayEnd = lastMinuteOf(anchor);
  const upper = next ? Math.min(dayEnd, next.getTime() - MINUTE_MS) : dayEnd;
  return within(anchor.getTime() + MINUTE_MS, upper, anchor.getTime() + HOUR_MS, anchor, now);
}

/** The marks come in the order of time. */
export function suggestMissingMarks(marks: TimedMark[], now: Date): MissingMarkSuggestion[] {
  const suggestions: MissingMarkSuggestion[] = [];
  const missClockOut = (anchor: TimedMark, next?: TimedMark) =>
    suggestions.push({
      anchor,
      missingType: 'clock_out',
      suggestedTime: clockOutAfter(anchor.time, next?.time, now),
    });

  let open: TimedMark | null = null;
  for (const [index, mark] of marks.entries()) {
    if (mark.eventType === 'clock_in') {
      if (open) missClockOut(open, mark);
      open = mark;
    } else if (open) open = null;
    else {
      suggestions.push({
        anchor: mark,
        missingType: 'clock_in',
        suggestedTime: clockInBefore(mark.time, marks[index - 1]?.time, now),
      });
    }
  }
  if (open) missClockOut(open);
  return suggestions;
}

/** The next mark of a day on which none is missing. */
export function proposeMark(day: Date, latest: TimedMark | undefined, now: Date) {
  const eventType: AttendanceEvent = latest?.eventType === 'clock_in' ? 'clock_out' : 'clock_in';
  const usual = () => {
    if (isSameDay(day, now)) return now.getTime();
    if (!latest) return set(day, { hours: 8, minutes: 0, seconds: 0, milliseconds: 0 }).getTime();
    return Math.min(latest.time.getTime() + HOUR_MS, lastMinuteOf(latest.time));
  };
  return { eventType, time: new Date(Math.min(usual(), now.getTime())) };
}

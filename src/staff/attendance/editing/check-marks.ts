import type { AttendanceEvent } from '../attendance-log';
import { type EditableMark, isTimeChanged, resolveMarkTime } from './editable-mark';
import { suggestMissingMarks } from './suggest-marks';

/** What the marks of a day would be if they were saved now, and what speaks against it. */
export function checkMarks(marks: EditableMark[], now: Date) {
  const kept = marks.filter(({ isMarkedForDeletion }) => !isMarkedForDeletion);
  const inOrder = kept
    .flatMap((mark) => {
      const time = resolveMarkTime(mark);
      return time
        ? { id: mark.id, eventType: mark.eventType, time, isSet: isTimeChanged(mark) }
        : [];
    })
    .sort((a, b) => a.time.getTime() - b.time.getTime());
  const hasTwice = (event: AttendanceEvent) =>
    inOrder.some(
      ({ eventType }, at) => eventType === event && inOrder[at - 1]?.eventType === event,
    );
  return {
    inOrder,
    isInvalid: inOrder.length < kept.length,
    isInFuture: inOrder.some(({ time, isSet }) => isSet && time > now),
    /** Two of a kind in a row leave the day incomplete, and can be saved all the same. */
    hasTwoClockIns: hasTwice('clock_in'),
    hasTwoClockOuts: hasTwice('clock_out'),
    suggestions: suggestMissingMarks(inOrder, now),
  };
}

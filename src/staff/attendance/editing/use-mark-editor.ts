/*
 * Keeps a draft of one person's marks for a day and writes it out mark by mark on save. The draft
 * is filled once from the session logs; each render then runs checkMarks over it, and the result
 * steers both the suggestions and canSave. Additions, whether accepted or proposed, pass through
 * insert, which also moves the focus. Saving replaces or removes each mark as soon as its write
 * succeeds, so the draft shrinks to what is still unsaved.
 */
import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import type { AttendanceDayUser } from '../attendance-report';
import { getSessionLogs } from '../attendance-report';
import { useAddMark, useDeleteMark, useUpdateMark } from '../use-attendance-changes';
import { checkMarks } from './check-marks';
import { buildEditNote } from './edit-note';
import {
  type EditableMark,
  isChanged,
  newMark,
  resolveMarkTime,
  toEditableMark,
} from './editable-mark';
import { type MissingMarkSuggestion, proposeMark } from './suggest-marks';

/** The marks of one person's day, until they are saved. */
export function useMarkEditor(day: Date, user: AttendanceDayUser, onSaved: () => void) {
  const translator = useTranslator();
  // The initializer runs on mount only. Another user or day needs a fresh mount, or the old draft
  // stays.
  const [marks, setMarks] = useState(() => getSessionLogs(user).map(toEditableMark));
  const [deletedMarks, setDeletedMarks] = useState(user.deletedMarks);
  const [reason, setReason] = useState('');
  const [isSaving, setIsSaving] = useState(false);
  // The present is held in state and renewed on changes and insertions, so a mark is judged
  // against the moment it was last touched.
  const [now, setNow] = useState(() => new Date());
  /** The one that was added last: its time is asked for. */
  const [focusedId, setFocusedId] = useState('');
  const updateMark = useUpdateMark();
  const deleteMark = useDeleteMark();
  const addMark = useAddMark();

  const checks = checkMarks(marks, now);
  const canSave =
    !isSaving &&
    marks.some(isChanged) &&
    !checks.isInvalid &&
    !checks.isInFuture &&
    reason.trim() !== '';

  const change = (id: string, changed: Partial<EditableMark>) => {
    // The updater form matters during saveAll, which runs across several awaits: each call builds
    // on the latest marks, not on those of the render in which saving began.
    setMarks((known) => known.map((mark) => (mark.id === id ? { ...mark, ...changed } : mark)));
    setNow(new Date());
  };
  const forget = (id: string) => setMarks((known) => known.filter((mark) => mark.id !== id));

  const insert = (mark: EditableMark, at: number) => {
    // The index was found in this render's marks, so the same array is spliced.
    setMarks(marks.toSpliced(at, 0, mark));
    setFocusedId(mark.id);
    setNow(new Date());
  };
  const accept = ({ anchor, missingType, suggestedTime }: MissingMarkSuggestion) => {
    const place = marks.findIndex(({ id }) => id === anchor.id);
    insert(newMark(missingType, suggestedTime), missingType === 'clock_in' ? place : place + 1);
  };
  const add = () => {
    // proposeMark expects a day on which nothing is missing, so a gap is filled first, one for
    // each press.
    const [missing] = checks.suggestions;
    if (missing) {
      accept(missing);
      return;
    }
    const { eventType, time } = proposeMark(day, checks.inOrder.at(-1), new Date());
    // A mark without a readable time counts as 0 and is passed over. With marks at 08:00 and
    // 12:00, a new one at 10:00 goes to index 1; without a later mark it goes to the end.
    const next = marks.findIndex((mark) => (resolveMarkTime(mark) ?? 0) > time);
    insert(newMark(eventType, time), next < 0 ? marks.length : next);
  };

  /** One after another. What is saved counts as saved, so that after a failure only the rest is sent. */
  const saveAll = async () => {
    const changed = marks.filter(isChanged);
    const note = (mark: EditableMark) => buildEditNote(mark, reason.trim(), translator);
    for (const mark of changed.filter(({ isMarkedForDeletion }) => isMarkedForDeletion)) {
      const deleted = await deleteMark({ id: mark.id, note: note(mark) });
      forget(mark.id);
      setDeletedMarks((known) => [...known, deleted]);
    }
    const kept = changed.filter(({ isMarkedForDeletion }) => !isMarkedForDeletion);
    // Corrections of recorded marks are sent before new ones, and both after the deletions.
    for (const mark of [...kept.filter(({ recorded }) => recorded), ...kept.filter(isNew)]) {
      const eventTime = resolveMarkTime(mark);
      if (!eventTime) continue;
      const { id, eventType } = mark;
      const values = { id, eventType, eventTime, note: note(mark) };
      const saved = isNew(mark)
        ? await addMark({ ...values, person: user.person })
        : await updateMark(values);
      // The mark is looked up by its draft id before the saved values, including their id, replace
      // it.
      change(id, toEditableMark(saved));
    }
  };
  const save = async () => {
    if (!canSave) return;
    setIsSaving(true);
    try {
      // After success isSaving stays true, so the same draft cannot be saved again.
      await saveAll();
      onSaved();
    } catch {
      setIsSaving(false); // The write has told what went wrong.
    }
  };

  return {
    marks,
    deletedMarks,
    reason,
    setReason,
    focusedId,
    checks,
    isSaving,
    canSave,
    change,
    forget,
    accept,
    add,
    save,
  };
}

const isNew = ({ recorded }: EditableMark) => !recorded;

export type MarkEditor = ReturnType<typeof useMarkEditor>;

import type { Translator } from '../../../i18n/translate';
import { eventKey } from '../describe-mark';
import type { EditableMark } from './editable-mark';

/** The reason of a change, with what it would otherwise hide: the old type and the old reason. */
export function buildEditNote(mark: EditableMark, reason: string, translator: Translator) {
  const { recorded, eventType, isMarkedForDeletion } = mark;
  const hasNewType = recorded && !isMarkedForDeletion && recorded.eventType !== eventType;
  const earlier = recorded?.editNote?.trim();
  return [
    reason,
    hasNewType &&
      translator('Logs.typeChangedNote', {
        from: translator(eventKey(recorded.eventType)),
        to: translator(eventKey(eventType)),
      }),
    earlier && translator('Logs.previousReasonNote', { reason: earlier }),
  ]
    .filter(Boolean)
    .join(' · ');
}

import { useTranslator } from '../../../i18n/language-context';
import { ChoiceField } from '../../../ui/choice-field';
import { Field } from '../../../ui/field';
import { Input } from '../../../ui/input';
import type { AttendanceEvent } from '../attendance-log';
import { eventKey } from '../describe-mark';
import type { EditableMark } from './editable-mark';

type MarkEditorFieldsProps = {
  idPrefix: string;
  mark: EditableMark;
  latestDate: string;
  disabled: boolean;
  hasFocus: boolean;
  onChange: (changed: Partial<EditableMark>) => void;
};

const EVENTS: AttendanceEvent[] = ['clock_in', 'clock_out'];

export function MarkEditorFields({
  idPrefix,
  mark,
  latestDate,
  disabled,
  hasFocus,
  onChange,
}: MarkEditorFieldsProps) {
  const translator = useTranslator();
  return (
    <div className="grid grid-cols-2 items-end gap-3 sm:grid-cols-3">
      <ChoiceField
        id={`${idPrefix}-type`}
        label={translator('Logs.eventType')}
        className="max-sm:col-span-2"
        value={mark.eventType}
        disabled={disabled}
        onChange={(eventType) => onChange({ eventType: eventType as AttendanceEvent })}
        options={EVENTS.map((event) => ({ value: event, label: translator(eventKey(event)) }))}
      />
      <Field id={`${idPrefix}-date`} label={translator('Global.date')}>
        <Input
          id={`${idPrefix}-date`}
          type="date"
          max={latestDate}
          disabled={disabled}
          value={mark.dateStr}
          onChange={({ target }) => onChange({ dateStr: target.value })}
        />
      </Field>
      <Field id={`${idPrefix}-time`} label={translator('Global.time')}>
        <Input
          id={`${idPrefix}-time`}
          type="time"
          autoFocus={hasFocus}
          disabled={disabled}
          value={mark.timeStr}
          onChange={({ target }) => onChange({ timeStr: target.value })}
        />
      </Field>
    </div>
  );
}

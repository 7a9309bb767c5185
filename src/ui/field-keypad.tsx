/*
 * Holds a draft while the keypad is open and hands it over only on confirmation, so cancelling
 * leaves the field as it was.
 */
import { useState } from 'react';
import { useTranslator } from '../i18n/language-context';
import { KeypadLayer } from './keypad-layer';
import { NumericKeypad } from './numeric-keypad';

type FieldKeypadProps = {
  start: string;
  title?: string;
  isMoney?: boolean;
  onAccept: (text: string) => void;
  onCancel: () => void;
};

/** The keypad that a number field opens on a tablet, in place of the system's keyboard. */
export function FieldKeypad({ start, title, isMoney, onAccept, onCancel }: FieldKeypadProps) {
  const translator = useTranslator();
  // Undefined until something is typed: the starting text then shows as selected, and confirming
  // returns it as it is. A draft that was emptied is not undefined, so `??` keeps it.
  const [text, setText] = useState<string>();
  return (
    <KeypadLayer>
      <NumericKeypad
        value={text ?? start}
        isMoney={isMoney}
        isSelected={text === undefined}
        onChange={setText}
        onConfirm={() => onAccept(text ?? start)}
        onCancel={onCancel}
        translator={translator}
        title={title ?? translator('Global.amount')}
      />
    </KeypadLayer>
  );
}

import { type ChangeEvent, type FocusEvent, useEffect, useRef, useState } from 'react';
import {
  clampToBounds,
  type FieldValue,
  isSameNumber,
  parseInputNumber,
  parseMoney,
} from './input-number';

type NumberField = {
  value: FieldValue;
  onValueChange: ((value: number) => void) | undefined;
  integer: boolean;
  isMoney: boolean;
  min: FieldValue;
  max: FieldValue;
  hideZero: boolean;
};

/** Half the keypads here type a comma for the decimals; screens read a point. */
function writeDecimalPoint(field: HTMLInputElement) {
  if (!field.value.includes(',')) return;
  const caret = field.selectionStart;
  field.value = field.value.replace(',', '.');
  field.setSelectionRange(caret, caret);
}

/**
 * What a person types and the number it stands for are two things: "5." is on its way to 5.2, and an
 * empty field is a number about to be written. The typed text stays until the field is left or the
 * number changes under it.
 */
export function useNumberField({
  value,
  onValueChange,
  integer,
  isMoney,
  min,
  max,
  hideZero,
}: NumberField) {
  const read = isMoney ? parseMoney : (text: string) => parseInputNumber(text, integer);
  const isControlled = value !== undefined || onValueChange !== undefined;
  const [pendingText, setPendingText] = useState<string>();
  const [lastValue, setLastValue] = useState(value);
  const valueAtFocus = useRef(value);
  const hasTyped = useRef(false);

  if (!Object.is(value, lastValue)) {
    setLastValue(value);
    if (pendingText !== undefined && !isSameNumber(pendingText, value, read)) {
      setPendingText(undefined);
    }
  }
  useEffect(() => {
    if (!hasTyped.current) valueAtFocus.current = value;
  }, [value]);

  const emit = (number: number) => {
    if (number !== value) onValueChange?.(number);
  };
  const emitClamped = (number: number) => emit(clampToBounds(number, min, max));

  const shownValue = () => {
    if (!isControlled) return undefined;
    return pendingText ?? (hideZero && value === 0 ? '' : (value ?? ''));
  };

  return {
    shown: shownValue(),

    type(event: ChangeEvent<HTMLInputElement>) {
      // In money it may separate thousands.
      if (!isMoney) writeDecimalPoint(event.target);
      const text = event.target.value;
      if (isControlled) setPendingText(text);
      if (!onValueChange) return;
      hasTyped.current = true;
      const number = read(text);
      if (number !== null && clampToBounds(number, min, max) === number) emit(number);
    },

    focus() {
      valueAtFocus.current = value;
    },

    leave(event: FocusEvent<HTMLInputElement>) {
      if (onValueChange && hasTyped.current) {
        hasTyped.current = false;
        const number = read(event.target.value);
        if (number !== null) emitClamped(number);
        else if (typeof valueAtFocus.current === 'number') emit(valueAtFocus.current);
      }
      setPendingText(undefined);
    },

    accept(text: string) {
      setPendingText(undefined);
      const number = read(text);
      if (onValueChange && number !== null) emitClamped(number);
    },

    clear: () => setPendingText(undefined),
  };
}

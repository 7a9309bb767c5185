/*
 * Renders the field in which an employee types a PIN or a password. The parent owns the value and
 * the open state of the keypad, and this component reports changes and the confirmation back.
 * Device and kind decide between the on-screen PinKeypad and ordinary typing. Both ways lead to
 * the same onChange and onConfirm.
 */
import { useEffect, useRef } from 'react';
import { useTranslator } from '../i18n/language-context';
import { Field } from '../ui/field';
import { Input } from '../ui/input';
import { useIsPhoneWidth, useTouch } from '../ui/use-device';
import { PinKeypad, toPin } from './pin-keypad';

type EmployeeSecretInputProps = {
  id: string;
  /** A PIN user has four digits, a member a password. */
  kind: 'simple' | 'member';
  value: string;
  onChange: (text: string) => void;
  onConfirm: () => void;
  keyboardOpen: boolean;
  onKeyboardOpenChange: (open: boolean) => void;
  disabled?: boolean;
};

export function EmployeeSecretInput({
  id,
  kind,
  value,
  onChange,
  onConfirm,
  keyboardOpen,
  onKeyboardOpenChange,
  disabled = false,
}: EmployeeSecretInputProps) {
  const translator = useTranslator();
  const isPhone = useIsPhoneWidth();
  // The keypad is for PINs on touch devices wider than a phone. Phones keep their own keyboard,
  // and passwords need letters.
  const hasKeypad = useTouch() && !isPhone && kind === 'simple';
  const field = useRef<HTMLInputElement>(null);

  // A disabled field loses the focus; after a wrong PIN the next one is typed at once.
  useEffect(() => {
    // Runs on the first render too, so an enabled field has the focus from the start.
    if (!disabled) field.current?.focus();
  }, [disabled]);

  // Spread last on the input, so that for a PIN its autoComplete replaces the one for passwords.
  // With the keypad the field is read-only, which keeps the device's own keyboard closed; the
  // digits then arrive through the keypad's onChange.
  const pinField = {
    inputMode: 'numeric',
    pattern: isPhone ? '[0-9]*' : undefined,
    autoComplete: 'one-time-code',
    placeholder: '––––',
    readOnly: hasKeypad,
    className: 'h-14 text-center text-2xl tracking-[0.5em] md:text-2xl',
  } as const;

  return (
    <Field
      id={id}
      label={translator(kind === 'simple' ? 'FastSwitch.pinLabel' : 'FastSwitch.passwordLabel')}
    >
      <Input
        ref={field}
        id={id}
        type="password"
        autoComplete="current-password"
        value={value}
        disabled={disabled}
        onChange={({ target }) => onChange(kind === 'simple' ? toPin(target.value) : target.value)}
        onClick={() => hasKeypad && onKeyboardOpenChange(true)}
        onKeyDown={(event) => {
          if (event.key !== 'Enter') return;
          // Enter would otherwise also submit a surrounding form, next to the confirmation.
          event.preventDefault();
          onConfirm();
        }}
        {...(kind === 'simple' && pinField)}
      />
      {hasKeypad && keyboardOpen && !disabled && (
        <PinKeypad
          value={value}
          onChange={onChange}
          onConfirm={onConfirm}
          onClose={() => onKeyboardOpenChange(false)}
        />
      )}
    </Field>
  );
}

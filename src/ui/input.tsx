import { X } from 'lucide-react';
import { type ChangeEvent, type ComponentProps, type InputEvent, useState } from 'react';
import { useTranslator } from '../i18n/language-context';
import { cn } from './cn';
import { FieldKeypad } from './field-keypad';
import { fieldLook } from './field-look';
import { isTabletDevice } from './use-device';
import { useNumberField } from './use-number-field';

type InputProps = Omit<ComponentProps<'input'>, 'value'> & {
  value?: number | string | null;
  /** With type "number": reports numbers inside the bounds, instead of texts. */
  onValueChange?: (value: number) => void;
  integer?: boolean;
  /** With type "number": money that people count or hand over, where 30.000 is thirty thousand. */
  isMoney?: boolean;
  hideZero?: boolean;
  clearable?: boolean;
  /** On tablets a number field opens the keypad, in place of the system's keyboard. */
  showcustomNumPadKeyboard?: boolean;
};

const refuseAll = (refused: RegExp) => (event: InputEvent<HTMLInputElement>) => {
  if (refused.test(event.data ?? '')) event.preventDefault();
};
const refuseLetters = refuseAll(/[^\d.,+-]/);
const refuseSigns = refuseAll(/[^\d.,]/);

/** The one text field of every screen, and the one for numbers. */
export function Input({
  className,
  type,
  value,
  onValueChange,
  onChange,
  onClick,
  onFocus,
  onBlur,
  integer = false,
  isMoney = false,
  hideZero = false,
  clearable = false,
  showcustomNumPadKeyboard = true,
  readOnly,
  ...props
}: InputProps) {
  const translator = useTranslator();
  const isNumber = type === 'number';
  const field = useNumberField({
    value,
    onValueChange: isNumber ? onValueChange : undefined,
    integer,
    isMoney,
    min: props.min,
    max: props.max,
    hideZero,
  });
  const [isKeypadOpen, setIsKeypadOpen] = useState(false);
  const hasKeypad = isNumber && showcustomNumPadKeyboard && isTabletDevice();
  const canWrite = !props.disabled && !readOnly;

  const shown = isNumber ? field.shown : value === null ? '' : value;
  const hasText = shown !== undefined && shown !== '';

  const report = (text: string) => {
    const target = { id: props.id, name: props.name, value: text };
    onChange?.({ target, currentTarget: target } as ChangeEvent<HTMLInputElement>);
  };

  const input = (
    <input
      // Browsers hide a number that is not finished yet ("2," or "5.") from the page, so it is a text.
      type={isNumber ? 'text' : type}
      {...(isNumber && {
        inputMode: integer ? 'numeric' : 'decimal',
        autoComplete: 'off',
        onBeforeInput: Number(props.min) >= 0 ? refuseSigns : refuseLetters,
      })}
      className={cn(fieldLook, 'h-control text-base md:text-sm', clearable && 'pr-10', className)}
      value={shown}
      readOnly={readOnly || hasKeypad}
      onChange={(event) => {
        if (isNumber) field.type(event);
        onChange?.(event);
      }}
      onClick={(event) => {
        onClick?.(event);
        if (hasKeypad && canWrite) setIsKeypadOpen(true);
      }}
      onFocus={(event) => {
        field.focus();
        onFocus?.(event);
      }}
      onBlur={(event) => {
        field.leave(event);
        onBlur?.(event);
      }}
      {...props}
    />
  );

  return (
    <>
      {clearable ? (
        <div className="relative w-full">
          {input}
          {canWrite && (
            <button
              type="button"
              aria-label={translator('Global.clear')}
              className={cn(
                'touch-area absolute top-1/2 right-2 -translate-y-1/2 rounded-sm p-1 text-muted-foreground hover:text-foreground',
                // Not taken away: the first digit would make the browser lay out the page anew.
                !hasText && 'invisible',
              )}
              onClick={() => {
                field.clear();
                report('');
              }}
            >
              <X className="size-4" />
            </button>
          )}
        </div>
      ) : (
        input
      )}
      {isKeypadOpen && (
        <FieldKeypad
          key={String(value)}
          start={String(value ?? '') || '0'}
          isMoney={isMoney}
          onCancel={() => setIsKeypadOpen(false)}
          onAccept={(text) => {
            field.accept(text);
            report(text);
            setIsKeypadOpen(false);
          }}
        />
      )}
    </>
  );
}

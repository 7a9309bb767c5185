import { useTranslator } from '../i18n/language-context';
import { KeypadLayer } from '../ui/keypad-layer';
import { NumericKeypad } from '../ui/numeric-keypad';

export const PIN_LENGTH = 4;

export const toPin = (text: string) => text.replace(/\D/g, '').slice(0, PIN_LENGTH);

/** For a dialog that asks for a PIN: on a tablet it moves out of the keypad's way. */
export const besidePinKeypad = 'max-w-sm md:max-xl:right-80';

const DOT = '•';

type PinKeypadProps = {
  value: string;
  onChange: (pin: string) => void;
  onConfirm: () => void;
  onClose: () => void;
};

/** The keypad gets dots in place of the digits, so that nobody reads them over a shoulder. */
export function PinKeypad({ value, onChange, onConfirm, onClose }: PinKeypadProps) {
  const translator = useTranslator();
  return (
    <KeypadLayer>
      <div data-employee-secret-keyboard="">
        <NumericKeypad
          title="PIN"
          allowLeadingZeroes
          // Nothing typed would show as a zero.
          value={DOT.repeat(value.length) || ' '}
          onChange={(text) => {
            const kept = text.split(DOT).length - 1;
            onChange(toPin(value.slice(0, kept) + text));
          }}
          onConfirm={onConfirm}
          onCancel={onClose}
          translator={translator}
        />
      </div>
    </KeypadLayer>
  );
}

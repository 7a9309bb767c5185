/*
 * Lets the quantity of a staged line be changed by buttons or by entering a number. On touch
 * devices the number is a button that opens a keypad, elsewhere a text field; both write straight
 * to the staged products store, and the new quantity comes back through the `line` prop. A
 * quantity of 0 removes the line there, so the two entries treat empty input differently.
 */
import { Minus, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { OrderLine } from '../../tabs/order-line';
import { Button } from '../../ui/button';
import { FieldKeypad } from '../../ui/field-keypad';
import { shieldTap } from '../../ui/tap-shield';
import { useTouch } from '../../ui/use-device';
import { useStagedProductsStore } from './staged-products-store';

const numberLook =
  'touch-area h-9 w-10 rounded-md text-center font-semibold text-base hover:bg-accent';

/**
 * The store never replaces its actions, so they can be taken once, and using them subscribes to
 * nothing.
 */
const { decreaseQuantity, increaseQuantity, setQuantity } = useStagedProductsStore.getState();

/** One more, one less, or any number. */
export function StagedQuantity({ line: { id: lineId, quantity, product } }: { line: OrderLine }) {
  const translator = useTranslator();
  const isTouch = useTouch();
  return (
    <div className="flex items-center">
      <Button
        variant="outline"
        size="icon"
        aria-label={`${translator('Losses.decrease')} ${product.name}`}
        onClick={() => {
          // The line goes, and the next one would lose a unit to the second tap of a double tap.
          if (quantity === 1) shieldTap();
          decreaseQuantity(lineId);
        }}
      >
        <Minus />
      </Button>
      {isTouch ? (
        <TouchedNumber lineId={lineId} quantity={quantity} />
      ) : (
        <TypedNumber lineId={lineId} quantity={quantity} />
      )}
      <Button
        variant="outline"
        size="icon"
        aria-label={`${translator('Losses.increase')} ${product.name}`}
        onClick={() => increaseQuantity(lineId)}
      >
        <Plus />
      </Button>
    </div>
  );
}

type NumberProps = { lineId: string; quantity: number };

function TouchedNumber({ lineId, quantity }: NumberProps) {
  const translator = useTranslator();
  const [isKeypadOpen, setIsKeypadOpen] = useState(false);
  return (
    <>
      <button
        type="button"
        aria-label={`${translator('Global.quantity')}: ${quantity}`}
        className={numberLook}
        onClick={() => setIsKeypadOpen(true)}
      >
        {quantity}
      </button>
      {isKeypadOpen && (
        <FieldKeypad
          start={String(quantity)}
          onCancel={() => setIsKeypadOpen(false)}
          onAccept={(text) => {
            // Rounds to whole units: 2.6 gives 3, while 0.4, an empty text or one that is no
            // number gives 0 and removes the line.
            setQuantity(lineId, Math.round(Number(text)) || 0);
            setIsKeypadOpen(false);
          }}
        />
      )}
    </>
  );
}

function TypedNumber({ lineId, quantity }: NumberProps) {
  const translator = useTranslator();
  // Null shows the quantity of the store; a string is what is being typed, so the field can be
  // empty for a moment.
  const [text, setText] = useState<string | null>(null);
  const type = (typed: string) => {
    if (!/^\d*$/.test(typed)) return;
    setText(typed);
    // An empty field or 0 is not passed on, as it would remove the line in the middle of typing.
    // Going from 3 to 12 by way of an empty field leaves 3, then sets 1, then 12.
    if (Number(typed) > 0) setQuantity(lineId, Number(typed));
  };
  return (
    <input
      inputMode="numeric"
      aria-label={translator('Global.quantity')}
      className={numberLook}
      value={text ?? quantity}
      onFocus={(event) => event.currentTarget.select()}
      onChange={(event) => type(event.target.value)}
      onBlur={() => setText(null)}
      onKeyDown={(event) => {
        // Leaving the field drops the typed text; Escape undoes nothing, as the numbers were
        // stored while typing.
        if (event.key === 'Enter' || event.key === 'Escape') event.currentTarget.blur();
      }}
    />
  );
}

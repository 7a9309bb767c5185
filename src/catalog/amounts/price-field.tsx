/*
 * Edits a net price and, when the organization adds charges, shows the final price beside it. The
 * parent owns the net price alone: the final one is worked out from it, or turned back into it
 * when somebody types there. The last typed final text is remembered together with the net price
 * it gave, so that formatting doesn't rewrite the field during typing.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { finalPriceText, netPriceText } from './price-text';
import { useChargeRates } from './use-charge-rates';

type PriceFieldProps = {
  id: string;
  /** The net price, as text. */
  price: string;
  onPriceChange: (price: string) => void;
  perKg?: boolean;
  disabled?: boolean;
};

/** The net price, and beside it what the guest pays: either can be typed, the other one follows. */
export function PriceField({ id, price, onPriceChange, perKg = false, disabled }: PriceFieldProps) {
  const translator = useTranslator();
  const { chargeRates, hasCharges } = useChargeRates();
  // With 13% and 10%, typing 1500 gives a net price of 1219.5122, which would read back as
  // 1500.00. The field goes on showing 1500 until it loses focus or the net price changes.
  const [typed, setTyped] = useState<{ final: string; price: string } | null>(null);
  const note = useChargesNote();

  const netField = (label: string) => (
    <Field id={id} label={`${label} *`}>
      <Input
        id={id}
        type="number"
        isMoney
        placeholder="0.00"
        className="text-right"
        disabled={disabled}
        value={price}
        onChange={(event) => onPriceChange(event.target.value)}
      />
    </Field>
  );
  // The hooks stand above this return, since React needs the same ones called on each render, with
  // or without charges.
  if (!hasCharges) return netField(translator(perKg ? 'Products.pricePerKg' : 'Global.price'));

  const typeFinal = (final: string) => {
    // Text that is no price, such as an emptied field, keeps the present net price instead of
    // clearing it.
    const net = netPriceText(final, chargeRates) ?? price;
    // Needed even when the net price stays the same; otherwise the field would jump back to the
    // worked out text.
    setTyped({ final, price: net });
    if (net !== price) onPriceChange(net);
  };
  // What was typed stays for as long as the net price is the one that it gave.
  const shownFinal = typed?.price === price ? typed.final : finalPriceText(price, chargeRates);
  return (
    <div className="grid gap-2 rounded-md bg-muted/60 p-3">
      <div className="grid grid-cols-2 items-end gap-3">
        {netField(translator(perKg ? 'Products.netPricePerKg' : 'Products.netPrice'))}
        <Field
          id={`${id}-final`}
          label={translator(perKg ? 'Products.finalPricePerKg' : 'Products.finalPrice')}
        >
          <Input
            id={`${id}-final`}
            type="number"
            isMoney
            placeholder="0.00"
            className="text-right font-semibold"
            disabled={disabled}
            value={shownFinal}
            onChange={(event) => typeFinal(event.target.value)}
            onBlur={() => setTyped(null)}
          />
        </Field>
      </div>
      <p className="text-muted-foreground text-xs">
        {note}. {translator('Products.priceEitherField')}
      </p>
    </div>
  );
}

function useChargesNote() {
  const translator = useTranslator();
  const { chargeRates, isIvaApplicable, includesService } = useChargeRates();
  const iva = String(chargeRates.ivaRate);
  const service = String(chargeRates.serviceChargeRate);
  if (isIvaApplicable && includesService) {
    return translator('Products.finalPriceBoth', { iva, service });
  }
  // With neither charge this would give the service text, but `PriceField` has returned by then
  // without using the note.
  return isIvaApplicable
    ? translator('Products.finalPriceIva', { rate: iva })
    : translator('Products.finalPriceService', { rate: service });
}

/*
 * The code and tax fields of a category, where the code can be typed or picked from a search that
 * opens in a popover. The values live in the parent, which receives partial changes; the only
 * state here is whether the popover is open. Code and tax are kept in step: picking an entry sets
 * both, typing a code empties the tax, and the tax can also be edited alone.
 */
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Field } from '../../ui/field';
import { HelpPopover } from '../../ui/help-popover';
import { Input } from '../../ui/input';
import { Popover, PopoverContent, PopoverTrigger } from '../../ui/popover';
import { CabysCodeSearch } from './cabys-code-search';

/**
 * Both are text as the inputs hold it, so an empty string stands for no value.
 */
type Cabys = { cabysCode: string; cabysTax: string };

type CabysFieldsProps = Cabys & { onChange: (change: Partial<Cabys>) => void };

/** What electronic invoices say of a category's products: typed, or found by their description. */
export function CabysFields({ cabysCode, cabysTax, onChange }: CabysFieldsProps) {
  const translator = useTranslator();
  // Held here instead of inside the popover, because choosing a code has to close it.
  const [isSearching, setSearching] = useState(false);
  return (
    <div className="grid grid-cols-[minmax(0,1fr)_7rem] gap-3">
      <Field
        id="cabys-code"
        label={
          <span className="flex items-center gap-1">
            {translator('Products.cabysCode')}
            <InvoicesOnly />
          </span>
        }
      >
        <Popover open={isSearching} onOpenChange={setSearching}>
          <div className="flex gap-2">
            <Input
              id="cabys-code"
              inputMode="numeric"
              placeholder={translator('Products.providerCodePlaceholder')}
              maxLength={50}
              autoComplete="off"
              value={cabysCode}
              // The tax belongs to the code that was there.
              onChange={(event) => onChange({ cabysCode: event.target.value, cabysTax: '' })}
            />
            <PopoverTrigger asChild>
              <Button
                type="button"
                variant="outline"
                size="icon"
                aria-label={`${translator('Global.search')}: ${translator('Products.cabysCode')}`}
              >
                <ChevronDown />
              </Button>
            </PopoverTrigger>
          </div>
          <PopoverContent align="end" className="w-[min(26rem,calc(100vw-2rem))] p-0">
            <CabysCodeSearch
              chosen={cabysCode}
              onChoose={({ codigo, impuesto }) => {
                // One change for both fields, so the code is never shown with the tax of another.
                // A tax of 13 becomes '13' and 0 becomes '0', because ?? only replaces a missing
                // value, which gives ''.
                onChange({ cabysCode: codigo, cabysTax: String(impuesto ?? '') });
                setSearching(false);
              }}
            />
          </PopoverContent>
        </Popover>
      </Field>
      <Field id="cabys-tax" label={`${translator('Products.tax')} (%)`}>
        <Input
          id="cabys-tax"
          type="number"
          className="text-right"
          placeholder="0"
          value={cabysTax}
          onChange={(event) => onChange({ cabysTax: event.target.value })}
        />
      </Field>
    </div>
  );
}

/**
 * The text serves twice, as the label of the help button and as what the popover says.
 */
function InvoicesOnly() {
  const translator = useTranslator();
  const text = translator('Products.cabysCodeTooltip');
  return (
    <HelpPopover label={text} side="top" className="text-sm">
      {text}
    </HelpPopover>
  );
}
